// Knows whether a finger is on the room itself, and keeps long presses and buttons from following each other at once.
#pragma once
#include "frame/single/Singletons.h"

namespace ZQ::Room {

class RoomButtonTimeLimiter : public SimpleSingleComponent<RoomButtonTimeLimiter> {
  public:
    float waitTime = 1;  // seconds

    bool IsTouching() const { return isTouching; }
    void TouchBegin() { isTouching = true; }
    void TouchEnd() { isTouching = false; }
    // No button was pressed of late.
    bool MayLongPress() const;
    // Counts as a press of a button, after which the next one waits longer.
    void WaitForTime();
    DESCRIBED

  private:
    bool isTouching = false;
};

}  // namespace ZQ::Room
