// What a motion stands for.
#pragma once
#include "engine/core/Describe.h"

namespace ZQ {

enum class ELogicAction {
    Unknown,
    Walk,
    Run,
    Pinched,
    SitDown,
    Sleep,
    Meet,
    fitting01,
    fitting02,
    fitting03,
    fitting04
};
DESCRIBED_ENUM(ELogicAction)

}  // namespace ZQ
