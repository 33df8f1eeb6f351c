/*
 * Keeps states and conditions in maps and runs one current state at a time. Adding an action or a
 * transition makes the state it belongs to. Conditions are shared variables, so SetCondition
 * changes the very object that GetCondition handed out. EnterState chooses the current state and
 * OnUpdate passes on to it; before the first entry OnUpdate does nothing.
 */
#include "ai/fsm/FiniteStateMachine.h"

#include "frame/log/GDebug.h"

namespace Graywick::AI::FSM {

using engine::NameOf;

#define FSM_NAME(name, value) engine::EnumName{#name, value},
// Both enums are made from the same list, so one table serves them both.
static constexpr engine::EnumName names[] = {FSM_CONSTANTS(FSM_NAME)};
engine::EnumNames NamesOf(FiniteStateConstant) { return names; }
engine::EnumNames NamesOf(FiniteConditionConstant) { return names; }

// ---- conditions ----

std::shared_ptr<BoolVar> FiniteStateMachine::AddCondition(Condition key, bool value) {
    // A declared key keeps its variable, so pointers handed out earlier stay in use.
    return mConditionDic.try_emplace(key, std::make_shared<BoolVar>(BoolVar{value})).first->second;
}

std::shared_ptr<BoolVar> FiniteStateMachine::GetCondition(Condition key) const {
    const auto found = mConditionDic.find(key);
    return found == mConditionDic.end() ? nullptr : found->second;
}

void FiniteStateMachine::SetCondition(Condition key, bool value) {
    if (const auto variable = GetCondition(key)) variable->value = value;
}

void FiniteStateMachine::ResetConditionToDefault() {
    for (auto& [key, variable] : mConditionDic) variable->value = variable->defaultValue;
}

// ---- building ----

FSMState& FiniteStateMachine::TryAddState(State state) {
    // A map does not move its elements when it grows, so references to states and mCurrentState
    // stay valid.
    const auto [place, isNew] = mStateDic.try_emplace(state, *this, state);
    if (isNew) stateNames.push_back(state);
    return place->second;
}

void FiniteStateMachine::AddAction(State state, std::shared_ptr<FSMAction> action) {
    // A null action is dropped before TryAddState, so it makes no state.
    if (action) TryAddState(state).AddAction(std::move(action));
}

void FiniteStateMachine::AddTransition(State state, FSMTransition transition) {
    const std::string from = NameOf(state), to = NameOf(transition.toState);
    if (state == transition.toState) return GDebug::Error.LogFormat("StartStateId:{0} == targetState:{1}", from, to);
    if (transition.conditions.empty()) GDebug::Warning.LogFormat("there is no condition for {0} -> {1}.", from, to);
    transition.fromState = state;
    // Only the state it leaves is made here; the target must be added as well before EnterState
    // accepts it.
    TryAddState(state).transitions.push_back(std::move(transition));
}

void FiniteStateMachine::AddState(State state, std::vector<std::shared_ptr<FSMAction>> actions,
                                  std::vector<FSMTransition> transitions) {
    for (auto& action : actions) AddAction(state, std::move(action));
    for (auto& transition : transitions) AddTransition(state, std::move(transition));
}

FSMState* FiniteStateMachine::GetState(State state) {
    if (HasState(state)) return &mStateDic.at(state);
    GDebug::Error.LogFormat("{0} is not exsiting.", NameOf(state));
    return nullptr;
}

// ---- running ----

void FiniteStateMachine::EnterState(State state) {
    if (!HasState(state)) return GDebug::Error.LogFormat("EnterState:{0} is not ", NameOf(state));
    // Counts the EnterState calls that lie within one another through OnEnter, and counts down
    // even if one throws. With 3 states IsRacing turns true at the 7th.
    struct Depth {
        std::size_t& count;
        ~Depth() { --count; }
    } depth{++entering};
    // Set before OnEnter, so that an EnterState call from there has the last word.
    mCurrentState = &mStateDic.at(state);
    mCurrentState->OnEnter();
}

void FiniteStateMachine::EnterDefaultState() {
    if (!stateNames.empty()) EnterState(stateNames.front());
}

void FiniteStateMachine::OnUpdate() {
    if (mCurrentState) mCurrentState->OnUpdate();
}

// ---- the driver ----

DESCRIBE_LAYOUT(FiniteStateMachineBehaviour, Component, FIELDS(), ACTIONS())

FiniteStateMachine& FiniteStateMachineBehaviour::MainFiniteStateMachine() {
    if (!mFinalStateMachine) mFinalStateMachine = std::make_shared<FiniteStateMachine>(node);
    return *mFinalStateMachine;
}

// An action may put another machine in the place of its own.
void FiniteStateMachineBehaviour::OnUpdate() {
    // The copy keeps the running machine alive until its update returns.
    if (const auto running = mFinalStateMachine) running->OnUpdate();
}

}  // namespace Graywick::AI::FSM
