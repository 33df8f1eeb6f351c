// Senders for the screens of production, which skip the steps about hurrying when the work has finished by itself.
#pragma once
#include "tutorial/overlay/TutorialTargetSender.h"

namespace ZQ::Tutorial {

// On a slot.
class TutorialTargetSenderProductionSlot : public TutorialTargetSender {
  public:
    ETutorialStep skipStep = ETutorialStep::TS_End;
    void DestroyMe() override { EndStep(CanSkipStep(), skipStep); }
    bool CanSkipStep() const;
    DESCRIBED
};

// On the button that closes the dialog about a running production. When that finishes, it takes the place of the
// step's other target.
class TutorialTargetSenderProductionClose : public TutorialTargetSender {
  public:
    ETutorialStep skipStep = ETutorialStep::TS_End;
    void OnUpdate() override {}
    void DestroyMe() override { EndStep(isCreated, skipStep); }
    DESCRIBED

  private:
    void OnLessonsRunning() override;
    Task<> WatchCountdown();
    bool isWatching = false, isCreated = false;
};

}  // namespace ZQ::Tutorial
