// A character's behaviour as states, each with actions and a machine of its own. Transitions between them wait for
// conditions, which are the only levers on it.
#pragma once
#include "ai/fsm/FSMState.h"

namespace Graywick::AI::FSM {

class FiniteStateMachine {
  public:
    using State = FiniteStateConstant;
    using Condition = FiniteConditionConstant;

    explicit FiniteStateMachine(Ref<engine::Node> character) : GO(std::move(character)) {}
    FiniteStateMachine(const FiniteStateMachine&) = delete;

    const Ref<engine::Node> GO;
    // For whoever looks on.
    int FSMId = 0;  // of its configuration
    std::string name;
    bool isActive = true;
    FSMState* parentFSMState = nullptr;

    // ---- conditions ----
    // One that is declared already keeps its value.
    std::shared_ptr<BoolVar> AddCondition(Condition key, bool value = false);
    // None, and no effect, for one that is not declared.
    std::shared_ptr<BoolVar> GetCondition(Condition key) const;
    void SetCondition(Condition key, bool value);
    void ResetConditionToDefault();
    const std::map<Condition, std::shared_ptr<BoolVar>>& ConditionDic() const { return mConditionDic; }

    // ---- building; adding to a state makes it ----
    FSMState& TryAddState(State state);
    void AddAction(State state, std::shared_ptr<FSMAction> action);
    // One that leads back to the state is refused.
    void AddTransition(State state, FSMTransition transition);
    void AddState(State state, std::vector<std::shared_ptr<FSMAction>> actions, std::vector<FSMTransition> transitions);
    // From any state, after that state's own.
    void AddCommonTransition(FSMTransition transition) { mCommonTransitions.push_back(std::move(transition)); }
    std::deque<FSMTransition>& CommonTransitions() { return mCommonTransitions; }

    bool HasState(State state) const { return mStateDic.contains(state); }
    // None, and an error in the log, for one that it lacks.
    FSMState* GetState(State state);
    // In the order in which they were made.
    const std::vector<State>& stateNameList() const { return stateNames; }
    // Only noted.
    void SetDefaultState(State state) { mDefaultState = GetState(state); }
    FSMState* DefaultState() const { return mDefaultState; }

    // ---- running ----
    // The current one is not left by this.
    void EnterState(State state);
    // The one that was made first.
    void EnterDefaultState();
    void OnUpdate();
    State CurrentState() const { return mCurrentState ? mCurrentState->state : State(); }
    // So many states were left while being entered that they must lead in a circle. It goes on in the next update.
    bool IsRacing() const { return entering > 2 * stateNames.size(); }

  private:
    std::map<Condition, std::shared_ptr<BoolVar>> mConditionDic;
    std::map<State, FSMState> mStateDic;
    std::vector<State> stateNames;
    std::deque<FSMTransition> mCommonTransitions;
    FSMState *mCurrentState = nullptr, *mDefaultState = nullptr;
    std::size_t entering = 0;
};

// Runs its node's main machine in every frame.
class FiniteStateMachineBehaviour : public Component {
  public:
    // An empty one until it is filled.
    FiniteStateMachine& MainFiniteStateMachine();
    void SetMainFiniteStateMachine(std::shared_ptr<FiniteStateMachine> machine) { mFinalStateMachine = machine; }

    void OnUpdate() override;
    DESCRIBED

  private:
    std::shared_ptr<FiniteStateMachine> mFinalStateMachine;
};

}  // namespace Graywick::AI::FSM
