// Keeps the screen awake where the player only watches, and says when the player leaves and comes back.
#pragma once
#include "engine/core/Scope.h"

namespace ZQ {

class AppPauseController {
  public:
    AppPauseController();
    // Wherever the player is; a movie raises it.
    void SetNeverSleep(bool on);

    Scope scope;

  private:
    void ApplySleep();
    bool isNeverSleep = false;
};

}  // namespace ZQ
