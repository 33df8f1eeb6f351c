// Colours as tables write them: "#ff8800", "ff8800" or a name. What cannot be read is white.
#pragma once
#include <string_view>

#include "engine/core/Math.h"

namespace Nuvo::UI::Utility {

struct ColorUtility {
    static engine::Color ToColor(std::string_view hexColor);
};

}  // namespace Nuvo::UI::Utility
