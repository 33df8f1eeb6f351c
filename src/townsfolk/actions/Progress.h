// Tells how long a walker has not got any further.
#pragma once
#include "engine/core/Math.h"

namespace ZQ {

class Progress {
  public:
    // Even a move without a time limit ends then: two who want to stand on the same spot would push for ever.
    static constexpr float LongestVainTime = 5;

    // Once a frame. The seconds since it last moved by a hundredth of a unit.
    float StandingTime(engine::Vec3 position, float seconds) {
        if ((position - currentSelfPos).Length() < 0.01f) return situTime += seconds;
        currentSelfPos = position;
        return situTime = 0;
    }
    // Once a frame. The seconds since it was nearer to its goal than ever: one who is jostled moves, but in vain.
    float VainTime(float remaining, float seconds) {
        if (remaining > nearest - 0.05f) return vainTime += seconds;
        nearest = remaining;
        return vainTime = 0;
    }
    // Once a frame. It has hardly got anywhere for a moment, though it may be jostled; that it gets on shows sooner.
    bool IsHeldUp(engine::Vec3 position, float seconds) {
        constexpr float Moment = 0.25f, Standing = 0.04f, Walking = 0.06f;  // seconds, and units in them
        const float way = (position - lookedAt).Length();
        if ((sinceLook += seconds) < Moment && way < Walking) return isHeldUp;
        isHeldUp = way < (isHeldUp ? Walking : Standing);
        lookedAt = position, sinceLook = 0;
        return isHeldUp;
    }

  private:
    engine::Vec3 currentSelfPos, lookedAt;
    float situTime = 0, vainTime = 0, nearest = 1e9f, sinceLook = 0;
    bool isHeldUp = false;
};

}  // namespace ZQ
