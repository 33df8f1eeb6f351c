/*
 * Works through a constant table of commands by the unscaled clock. When a command is due, the one
 * before it is withdrawn, the target is set and the new condition is raised. The count of commands
 * begun is also the index of the next one, so the one in progress is at begun - 1. The node must
 * already have a UnitCore and a RoomUnitAI.
 */
#include "townsfolk/fsm/UnitCommandListExcutor.h"

#include "townsfolk/fsm/RoomUnitAI.h"
#include "townsfolk/unit/UnitCore.h"

namespace Graywick::AI {

DESCRIBE_LAYOUT(UnitCommandListExcutor, Component, FIELDS(), ACTIONS())

namespace {

using enum FSM::FiniteConditionConstant;

constexpr Command Show(FSM::FiniteConditionConstant condition) { return {int(condition), {}, 2}; }
constexpr Command there{int(Run), {6.7f, 0, 4}, 4}, back{int(Run), {9.2f, 0, 4.2f}, 4};
constexpr Command commands[] = {
    Show(StandBy),   there,           Show(StandBy),   back,          Show(StandBy), Show(SitEar),  Show(Release04),
    Show(Release03), Show(Release02), Show(Release01), Show(StandBy), there,         Show(StandBy), back};

double RealTime() { return engine::The<engine::Clock>().Unscaled(); }

}  // namespace

void UnitCommandListExcutor::InitActingPlayFiniteStateMachine() {
    node->GetOrAdd<FSM::FiniteStateMachineBehaviour>()->SetMainFiniteStateMachine(
        std::make_shared<FSM::FiniteStateMachine>(node));
}

void UnitCommandListExcutor::OnStart() { mNextCommandTime = RealTime() + 2; }

void UnitCommandListExcutor::OnUpdate() {
    if (begun == std::size(commands) || RealTime() < mNextCommandTime) return;
    if (begun) Give(commands[begun - 1], false);
    const Command& command = commands[begun++];
    // The target is in place before the condition is raised, as a run needs it.
    node->Get<UnitCore>()->moveTargetPos = command.targetPos;
    Give(command, true);
    // The next time counts from now and not from the planned time, so a late update delays all
    // that follows instead of shortening it.
    mNextCommandTime = RealTime() + command.duration;
}

void UnitCommandListExcutor::Give(const Command& command, bool isOn) {
    RoomUnitAI& brain = *node->Get<RoomUnitAI>();
    // An id of 0 clears all conditions both when it begins and when it ends.
    command.conditionId ? brain.SetCondition(command.conditionId, isOn) : brain.StandBy();
}

}  // namespace Graywick::AI
