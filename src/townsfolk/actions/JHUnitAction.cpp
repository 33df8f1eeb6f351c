/*
 * Maps the component's life cycle onto the action's own steps, and calls the onEnter, onUpdate and
 * onExit callbacks after them.
 */
#include "townsfolk/actions/JHUnitAction.h"

#include "townsfolk/animation/JHUnitAnimation.h"

namespace ZQ {

void JHUnitAction::ExitUnitAction(Node& unit) {
    if (const auto action = unit.Get<JHUnitAction>()) action->Exit();
}

void JHUnitAction::CancelUnitAction(Node& unit) {
    if (const auto action = unit.Get<JHUnitAction>()) action->Cancel();
}

void JHUnitAction::Exit() {
    if (!IsEnabled() || IsDying()) return;
    // Disabled first, so that an OnExit which adds the next action through AddUnitAction does not
    // end this one twice.
    SetEnabled(false);
    OnExit();
}

void JHUnitAction::OnCreate() {
    mUnitCore = node->Get<UnitCore>();
    OnAwake();
}

void JHUnitAction::OnStart() {
    if (IsDying()) return;
    OnEnter();
    if (onEnter) onEnter();
}

void JHUnitAction::OnUpdate() {
    OnFrame(float(engine::The<engine::Clock>().Delta()));
    if (onUpdate) onUpdate();
}

void JHUnitAction::OnExit() {
    Destroy();
    if (onExit) onExit();
}

JHUnitAnimation& JHUnitAction::Chooser() const { return *mUnitCore->unitAnimationNew; }

engine::NavMeshAgent& JHUnitAction::Agent() const {
    // The agent is kept in the UnitCore, so a unit's later actions share it.
    if (!mUnitCore->navMeshAgent) mUnitCore->navMeshAgent = node->GetOrAdd<engine::NavMeshAgent>();
    return *mUnitCore->navMeshAgent;
}

}  // namespace ZQ
