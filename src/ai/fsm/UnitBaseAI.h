// The brain of a character that lives by a state machine: it builds the configured one when it is created, starts it in
// StandBy, and steers it by its conditions.
#pragma once
#include "ai/fsm/FiniteStateMachine.h"

namespace Graywick::AI::FSM {

class UnitBaseAI : public Component {
  public:
    using State = FiniteStateConstant;
    using Condition = FiniteConditionConstant;

    int targetFSMId = 1;

    void InitFinalStatusMachine(int id);
    FiniteStateMachine& Machine() const {
        return node->GetOrAdd<FiniteStateMachineBehaviour>()->MainFiniteStateMachine();
    }
    // One that the machine does not declare is left alone.
    void SetCondition(Condition condition, bool value) { Machine().SetCondition(condition, value); }
    void SetCondition(int conditionId, bool value) { SetCondition(Condition(conditionId), value); }
    void ResetConditions() { Machine().ResetConditionToDefault(); }

    void OnCreate() override { InitFinalStatusMachine(targetFSMId); }
    void OnUpdate() override { OnAIUpdate(); }
    DESCRIBED

  protected:
    virtual void OnAIUpdate() {}
};

// Fills a machine for a unit, without starting it.
class BaseUnitAIFSMInitService {
  public:
    virtual ~BaseUnitAIFSMInitService() = default;
    // From its configuration, with StandBy as its default state.
    virtual void InitFiniteStateMachine(FiniteStateMachine& finiteStateMachine, int targetAIId);
};

}  // namespace Graywick::AI::FSM
