// A unit's statistics, and how tiredness slows it down.
#pragma once
#include <algorithm>

#include "ai/fixedpoint/FixedPoint64.h"

namespace Graywick::AI {

enum class MoveSpeed { Run, Walk };

struct UnitAttribute {
    using FixedPoint64 = Math::FixedPoint::FixedPoint64;

    FixedPoint64 currentHealth, maxHealth, currentAttack, maxAttack, currentDefence, maxDefence;
    FixedPoint64 runSpeed, walkSpeed, currentStrength, maxStrength;

    // From the whole speed down to half of it.
    FixedPoint64 CurrentSpeed(MoveSpeed moveSpeed) const {
        const FixedPoint64 half = (moveSpeed == MoveSpeed::Run ? runSpeed : walkSpeed) / 2;
        return half + half * std::max(currentStrength, FixedPoint64::One) / std::max(maxStrength, FixedPoint64::One);
    }
    void OnRun() { currentStrength -= 0.005; }
    void OnAction() { currentStrength -= 0.01; }
};

}  // namespace Graywick::AI
