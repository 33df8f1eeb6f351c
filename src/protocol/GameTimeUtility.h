// The times of day that the town's light and some missions follow. The server says when the first begins and how many
// hours each lasts.
#pragma once
#include "engine/core/Describe.h"

namespace ZQ {

enum class EGameTimeScale { Error, Morning, Noon, Evening, Night };
DESCRIBED_ENUM(EGameTimeScale)

class GameTimeUtility {
  public:
    static constexpr int EGameTimeScaleLength = 4;  // steps in a cycle

    // Whole hours since the first step began, from 0 to 23.
    static int GameTimeAt();
    static EGameTimeScale GetTimeScaleNow();
    // From 0 up to 1. It counts from midnight, UTC.
    static float GetTimeScaleProgress();
};

}  // namespace ZQ
