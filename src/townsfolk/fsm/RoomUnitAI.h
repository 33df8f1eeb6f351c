// The state-machine brain of a character in the room. It only sets and clears conditions; the machine's actions do the
// moving. The room's own characters live by their choosers instead.
#pragma once
#include "ai/fsm/UnitBaseAI.h"
#include "engine/core/Signal.h"

namespace Graywick::AI {

class UnitCore;

class RoomUnitAI : public FSM::UnitBaseAI {
  public:
    State GetCurrentState() const { return Machine().CurrentState(); }
    void StandBy() { ResetConditions(); }
    void ForceStandBy() { ResetConditions(); }
    // That condition, and no other.
    void Expression(Condition condition) { ResetConditions(), SetCondition(condition, true); }
    void Expression(int conditionId) { Expression(Condition(conditionId)); }

    // ---- to the floor under the finger, if there is any ----
    void StartWalk() { StartTo(Condition::Walk); }
    void StartRun() { StartTo(Condition::Run); }
    // It walks one time in three.
    void StartMove();
    // Whatever it is doing.
    void HandleStartRun();

    void Walk(engine::Vec3 pos);
    void ResetToNavMesh();

    // ---- sitting ----
    // Where it stands.
    void SitDown();
    // From now on it gets up again after eight seconds.
    void SetDownAndSitUp();
    void ForceSitChair() { Expression(Condition::ForceSitChair); }
    void SitUp() { SetCondition(Condition::SitDownToChair, false), SetCondition(Condition::ForceSitChair, false); }
    void KneelDown() { SetCondition(Condition::SitDownToChair, true); }
    void KneelUp() { SetCondition(Condition::SitDownToChair, false); }
    void OnDoubleTouched();

    void BeginPinch() { SetCondition(Condition::Pinch, true); }
    void EndPinch() { SetCondition(Condition::Pinch, false); }

    void Fitting() { Expression(Condition::Fitting); }
    void FittingExcute() { SetFittingPose(true); }
    void BreakFittingExcute() { SetFittingPose(false); }

    void OnCreate() override;
    void OnDisable() override;
    void OnDestroy() override;
    DESCRIBED

  private:
    void StartTo(Condition gait);
    void SetFittingPose(bool isOn);

    Ref<UnitCore> mUnitCore;
    Ref<engine::Node> seatMarker;
    engine::Connection gettingUp;
};

using RoomUnitAIFSMInitService = FSM::BaseUnitAIFSMInitService;

}  // namespace Graywick::AI
