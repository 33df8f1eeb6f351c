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

  private:
    engine::Vec3 currentSelfPos;
    float situTime = 0, vainTime = 0, nearest = 1e9f;
};

}  // namespace ZQ
