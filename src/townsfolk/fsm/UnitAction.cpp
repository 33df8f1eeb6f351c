/*
 * Gives the character actions their step timers and their access to motions, speech and
 * navigation. Entering a state sets both timers to a step in the future, and each update compares
 * them with the current step, so a derived class must call the base OnEnter and OnUpdate. One that
 * wants another one-time step sets it after the base OnEnter. The motion helpers put up with a
 * missing unit, while Say and Agent need one.
 */
#include "townsfolk/fsm/UnitAction.h"

#include "ai/scene/Framer.h"
#include "engine/world/Geometry.h"
#include "townsfolk/unit/UnitAnimation.h"
#include "townsfolk/unit/UnitWidgets.h"

namespace Graywick::AI::FSM {

using engine::Clock;
using engine::The;

void RegisterUnitActions() {
    // This has to run before a machine is built, since actions are created from this registry by
    // name.
    for (const auto add : {AddMoveActions, AddRoamActions, AddCompanyActions, AddPoseActions})
        add(The<FSMActionTypes>());
}

void UnitAction::OnEnter() {
    mNextExcuteTimeLong = CurrentFrame() + loopInterval;
    mOneTimeExcuteTimeLong = CurrentFrame() + oneTimeExcuteInterval;
}

void UnitAction::OnUpdate() {
    // The comparison is strict: with an interval of 10 and entry at step 100, the loop event first
    // comes at step 111 and next at 122.
    if (CurrentFrame() > mNextExcuteTimeLong) {
        if (mLoopEventAction) mLoopEventAction();
        mNextExcuteTimeLong = CurrentFrame() + loopInterval;
    }
    if (CurrentFrame() > mOneTimeExcuteTimeLong && mOneTimeEventAction) mOneTimeEventAction();
}

std::int64_t UnitAction::CurrentFrame() { return SceneControl::Framer::CurrentFrame(); }
double UnitAction::GameTime() { return The<Clock>().Scaled(); }
double UnitAction::RealTime() { return The<Clock>().Unscaled(); }
float UnitAction::FrameTime() { return float(The<Clock>().Delta()); }

void UnitAction::Motion(std::string_view motion) const {
    if (mUnitCore && mUnitCore->unitAnimation) mUnitCore->unitAnimation->Request(motion);
}

void UnitAction::ResetMotions() const {
    if (mUnitCore && mUnitCore->unitAnimation) mUnitCore->unitAnimation->ResetParameters();
}

void UnitAction::Say(const std::string& text) const {
    if (mUnitCore->unitHeadUI) mUnitCore->unitHeadUI->ShowTextDialog(text, 2);
}

engine::NavMeshAgent& UnitAction::Agent() const {
    // The agent is also stored in the unit, so that others who read navMeshAgent there find the
    // same one.
    return *(mUnitCore->navMeshAgent = GO->GetOrAdd<engine::NavMeshAgent>());
}

void UnitAction::Face(engine::Node& character, engine::Vec3 point) {
    point.y = character.Position().y;
    // A point straight above or below gives no direction once it is levelled, so the character
    // keeps the way it looks.
    if (point != character.Position()) engine::LookAt(character, point);
}

}  // namespace Graywick::AI::FSM
