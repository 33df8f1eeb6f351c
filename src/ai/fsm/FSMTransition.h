// The way from one state to another, and the conditions under which it is taken.
#pragma once
#include <memory>
#include <vector>

#include "ai/fsm/FiniteConstants.h"

namespace Graywick::AI::FSM {

class FiniteStateMachine;

// A condition's variable, shared by its machine and all transitions that look at it.
struct BoolVar {
    bool value = false;
    bool defaultValue = false;
};

struct ConditionKeyValue {
    std::shared_ptr<const BoolVar> boolVar;  // none never holds
    bool targetValue = false;
};

class FSMTransition {
  public:
    explicit FSMTransition(FiniteStateConstant to) : toState(to) {}
    // With one of the machine's conditions as its first.
    FSMTransition(const FiniteStateMachine& machine, FiniteConditionConstant condition, bool targetValue,
                  FiniteStateConstant to);

    FiniteStateConstant fromState{}, toState;
    double transitionDuration = 0;  // seconds of game time in which the character is in neither state
    std::vector<ConditionKeyValue> conditions;
    bool IsEnable = true;
    bool isFinish = false;  // its target has been entered

    void AddCondition(std::shared_ptr<const BoolVar> boolVar, bool targetValue) {
        conditions.push_back({std::move(boolVar), targetValue});
    }
    // All its conditions hold, and it has some.
    bool Validate() const;
    // The share of its duration that is left.
    double CurrentProgress() const;

    void Begin();
    bool IsDue() const;

  private:
    double mTransitionExitTime = 0;
};

}  // namespace Graywick::AI::FSM
