// One state of a machine: its actions, its ways out, and a machine of its own that runs while it is the current one.
#pragma once
#include <deque>

#include "ai/fsm/FSMAction.h"
#include "ai/fsm/FSMTransition.h"

namespace Graywick::AI::FSM {

class FSMState {
  public:
    FSMState(FiniteStateMachine& owner, FiniteStateConstant id);
    ~FSMState();

    const FiniteStateConstant state;
    engine::Vec3 statePosition;  // in the graph of whoever has drawn the machine
    std::vector<std::shared_ptr<FSMAction>> actions;
    std::deque<FSMTransition> transitions;  // tried in this order
    // Each runs last in its step.
    std::function<void(FSMState&)> onEnter, onUpdate, onExit;

    void AddAction(std::shared_ptr<FSMAction> action);
    // Always there, if without states.
    FiniteStateMachine& SubFiniteStateMachine() const { return *mSubFiniteStateMachine; }
    bool HasSubState() const;

    void OnEnter();
    void OnUpdate();
    // The sub-machine is not left; it stands still, and begins anew the next time.
    void OnExit();

  private:
    FSMTransition* ValidTransition();
    void ValidateTransitions();
    void EnterTargetWhenDue();

    FiniteStateMachine& mFiniteStateMachine;
    std::unique_ptr<FiniteStateMachine> mSubFiniteStateMachine;
    FSMTransition* mCurrentTransition = nullptr;  // by which it is being left
};

}  // namespace Graywick::AI::FSM
