// Going to bed. The character's own body is hidden while it sleeps; the bed shows a sleeper in its place.
#pragma once
#include "townsfolk/actions/SitActions.h"

namespace ZQ {

class UsableFurniture;

class JHGoBedAction : public JHErrandAction {
  protected:
    void OnExit() override;
};

class JHSleepAction : public JHUnitAction {
  public:
    static constexpr const char* SleepClip = "010971_sleep";
    void Cancel() override;

  protected:
    void OnEnter() override;
    void OnFrame(float seconds) override;
    void OnExit() override;

  private:
    bool ShowOwnBed(UsableFurniture& bed);
    void LayInto(UsableFurniture& bed);
    void WakeUp();

    float t = 0, endT = 0;
    std::optional<engine::Vec3> bedside;  // while it sleeps
    Ref<Node> sleeper, emptyBed;
};

}  // namespace ZQ
