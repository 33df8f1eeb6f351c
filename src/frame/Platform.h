// The platforms that the game knows.
#pragma once
#include "engine/core/Describe.h"

namespace Nuvo {

enum class EPlatform { None = 0, iOS = 1, Android = 2, WebGL = 3, StandardOSX = 4, StandardWindows = 5, Editor = 99 };
DESCRIBED_ENUM(EPlatform)

struct Platform {
    static constexpr EPlatform DeployTarget = EPlatform::None;  // a Linux desktop is none of them
};

}  // namespace Nuvo
