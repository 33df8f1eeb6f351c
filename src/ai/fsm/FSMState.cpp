/*
 * Runs a state's life: entering starts its actions and its sub-machine, updating drives both and
 * then looks for a way out, and leaving stops them. A transition is chosen by the conditions its
 * machine shares with it. Once chosen, the state is left at once, but the target is entered only
 * when the duration has passed and the machine is not racing. Until then the state keeps receiving
 * updates, which do nothing but wait and call its hook.
 */
#include "ai/fsm/FSMState.h"

#include "ai/fsm/FiniteStateMachine.h"
#include "engine/core/Clock.h"

namespace Graywick::AI::FSM {

void FSMAction::SetCondition(Condition condition, bool value) { finiteStateMachine->SetCondition(condition, value); }

// ---- transitions ----

static double GameTime() { return engine::The<engine::Clock>().Scaled(); }

FSMTransition::FSMTransition(const FiniteStateMachine& machine, FiniteConditionConstant condition, bool targetValue,
                             FiniteStateConstant to)
    : toState(to), conditions{{machine.GetCondition(condition), targetValue}} {}

bool FSMTransition::Validate() const {
    // Without the check for emptiness, a transition with no conditions would always hold, as
    // all_of is true for an empty list.
    return !conditions.empty() && std::ranges::all_of(conditions, [](const ConditionKeyValue& condition) {
        return condition.boolVar && condition.boolVar->value == condition.targetValue;
    });
}

void FSMTransition::Begin() {
    isFinish = false;
    mTransitionExitTime = GameTime() + transitionDuration;
}

bool FSMTransition::IsDue() const { return mTransitionExitTime <= GameTime(); }

double FSMTransition::CurrentProgress() const {
    // This counts down from one to zero: with a duration of 2 begun at 10, the time 10.5 gives
    // 0.75. The first test also avoids dividing by a zero duration.
    return transitionDuration <= 0 || IsDue() ? 0 : (mTransitionExitTime - GameTime()) / transitionDuration;
}

// ---- states ----

FSMState::FSMState(FiniteStateMachine& owner, FiniteStateConstant id)
    : state(id), mFiniteStateMachine(owner), mSubFiniteStateMachine(std::make_unique<FiniteStateMachine>(owner.GO)) {
    mSubFiniteStateMachine->isActive = false;
    mSubFiniteStateMachine->parentFSMState = this;
}

// Defined here because the unique_ptr needs the complete machine type to delete it, and the header
// only declares that type.
FSMState::~FSMState() = default;

bool FSMState::HasSubState() const { return !mSubFiniteStateMachine->stateNameList().empty(); }

void FSMState::AddAction(std::shared_ptr<FSMAction> action) {
    action->GO = mFiniteStateMachine.GO;
    action->finiteStateMachine = &mFiniteStateMachine;
    // The action is already in the list when its OnAwake runs.
    actions.emplace_back(std::move(action))->OnAwake();
}

// It may be left before its sub-machine is entered; that and its hook follow all the same.
void FSMState::OnEnter() {
    mCurrentTransition = nullptr;
    mSubFiniteStateMachine->ResetConditionToDefault();
    for (auto& action : actions)
        if (action->IsEnable) action->IsExcute = true, action->OnEnter();
    ValidateTransitions();
    mSubFiniteStateMachine->isActive = true;
    mSubFiniteStateMachine->EnterDefaultState();
    if (onEnter) onEnter(*this);
}

void FSMState::OnUpdate() {
    if (mCurrentTransition) {
        EnterTargetWhenDue();
    } else {
        for (auto& action : actions) {
            // The exchange clears the flag as it reads it, so an action disabled midway gets its
            // OnExit once and not again on each update.
            if (!action->IsEnable && std::exchange(action->IsExcute, false)) action->OnExit();
            if (action->IsEnable) action->OnUpdate();
        }
        mSubFiniteStateMachine->OnUpdate();
        // Comes after the actions, so a condition they have just set counts in this same update.
        ValidateTransitions();
    }
    if (onUpdate) onUpdate(*this);
}

void FSMState::OnExit() {
    for (auto& action : actions)
        if (action->IsEnable) action->IsExcute = false, action->OnExit();
    mSubFiniteStateMachine->isActive = false;
    if (onExit) onExit(*this);
}

// A common transition that leads here holds the state against those after it.
FSMTransition* FSMState::ValidTransition() {
    // The state's own ways out come before the common ones, and the first that holds wins. Both
    // lists are deques, so the pointer handed out survives transitions being appended.
    for (auto* list : {&transitions, &mFiniteStateMachine.CommonTransitions()})
        for (auto& transition : *list)
            if (transition.IsEnable && transition.Validate())
                return transition.toState == state ? nullptr : &transition;
    return nullptr;
}

void FSMState::ValidateTransitions() {
    mCurrentTransition = ValidTransition();
    if (!mCurrentTransition) return;
    // Written anew each time, since a common transition can start from different states.
    mCurrentTransition->fromState = state;
    OnExit();
    mCurrentTransition->Begin();
    // With no duration, the target is entered within this very call.
    EnterTargetWhenDue();
}

void FSMState::EnterTargetWhenDue() {
    // Held as a reference because entering the target can lead back to this state, whose OnEnter
    // clears mCurrentTransition.
    FSMTransition& transition = *mCurrentTransition;
    // Nothing is lost by returning: mCurrentTransition stays set, and the next OnUpdate tries
    // again.
    if (!transition.IsDue() || mFiniteStateMachine.IsRacing()) return;
    mFiniteStateMachine.EnterState(transition.toState);
    transition.isFinish = true;
}

}  // namespace Graywick::AI::FSM
