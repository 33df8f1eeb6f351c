/*
 * Spawns a character with a state machine for each configured dweller, then in each frame passes
 * on the conditions that units have left behind, counts the crossings between the banks and picks
 * the motion that suits the state. Callbacks on the states of the machines count visits and end
 * meetings. The path manager is created before the first dweller is spawned and is driven from the
 * fixed update.
 */
#include "debug/samples/Brook.h"

#include "ai/pathfinding/PathFindingMananger.h"
#include "ai/pathfinding/fixed/FixedPointMoveAgent.h"
#include "ai/scene/Framer.h"
#include "debug/pathfinding/CreateMapFromImage.h"
#include "debug/pathfinding/CrowdControllers.h"
#include "debug/pathfinding/SimpleDemo.h"
#include "engine/scene/ComponentTypes.h"
#include "engine/scene/Copy.h"
#include "master/Localized.h"
#include "townsfolk/control/UnitSpawnService.h"
#include "townsfolk/fsm/TownUnitAI.h"
#include "townsfolk/unit/UnitAnimation.h"
#include "townsfolk/unit/UnitWidgets.h"

namespace ZQ::Demo {

using Graywick::AI::TownUnitAI;
using Graywick::PathFinding::PathFindingMananger;
using State = TownUnitAI::State;

DESCRIBE(BrookDweller, charaId, fsmId, position)
DESCRIBE_LAYOUT(Brook, Component, FIELDS(dwellers, status, balloon, gridView), ACTIONS(OnToggleGrid))

void RegisterPathDemos() {
    using namespace Graywick::PathFinding;
    engine::The<engine::ComponentTypes>()
        .Add<Brook, FixedPoint::SimpleDemo, Float::PathController, Float::AgentPoolController, Float::RVOController,
             Float::DynamicNode, Float::CameraFollow, Float::CreateMapFromImage>();
}

void Brook::OnStart() {
    node->GetOrAdd<Graywick::SceneControl::Framer>();
    PathFindingMananger::NewInstance();
    for (const auto& dweller : dwellers) Spawn(dweller);
}

void Brook::Spawn(const BrookDweller& dweller) {
    const auto character = UnitSpawnService::CreateCharacter(dweller.charaId, {dweller.position, {0, 180, 0}, 1});
    if (!character) return;
    const auto unit = character->Get<UnitCore>();
    unit->navMeshAgent->SetEnabled(false);
    const auto brain = character->Add<TownUnitAI>();
    brain->targetFSMId = dweller.fsmId;
    character->SetActive(true);
    unit->SetSpeed(320);

    Node& own = balloon->Parent()->AddChild(engine::Copy(*balloon));
    own.SetActive(true);
    (unit->unitHeadUI = own.Get<Graywick::AI::UnitHeadUI>())->SetUnitCore(unit);

    auto& machine = brain->Machine();
    // This relies on the order of the enum: a state from NormalFun upwards counts as a visit when
    // it is entered.
    for (const State state : machine.stateNameList())
        if (state >= State::NormalFun) machine.GetState(state)->onEnter = [self = Ref(this)](auto&) { ++self->visits; };
    machine.GetState(State::Meet)->onExit = [self = Ref(this), unit](auto&) { self->EndMeeting(*unit); };
    // The starting side is stored here, so that a dweller who begins in the east is not counted as
    // having crossed on the first frame.
    actors.push_back({unit, {}, dweller.position.x > 0});
}

void Brook::EndMeeting(UnitCore& unit) {
    meetings += bool(unit.meetUnit);
    // Both partners are put in the list before either UnMeet runs, so the second is still reached
    // should that call clear meetUnit. A unit without a partner gives a null entry, which is
    // skipped.
    for (const auto& one : {Ref(unit), Ref(unit.meetUnit)}) {
        if (!one) continue;
        one->UnMeet();
        one->arriveMeetingArea = false;
        one->node->Get<TownUnitAI>()->SetCondition(one->conditionAfterMoveDone, false);
    }
}

void Brook::OnFixedUpdate() { PathFindingMananger::Single().OnUpdate(); }

void Brook::OnUpdate() {
    for (auto& actor : actors) {
        UnitCore& unit = *actor.unit;
        // The flag is taken down as it is read, so each finished move sets its condition once and
        // not in every frame.
        if (std::exchange(unit.hasConditionAfterMoveDone, false))
            unit.node->Get<TownUnitAI>()->SetCondition(unit.conditionAfterMoveDone, true);
        const bool isEast = unit.node->Position().x > 0;
        // The exchange yields the side of the frame before: going from x = -1 to x = 2 compares
        // false with true and adds one.
        crossings += std::exchange(actor.isEast, isEast) != isEast;
        Animate(actor);
    }
    // The status shows only whether a thing has happened yet, not how often.
    const auto tick = [](int count) { return count ? "○" : "－"; };
    status->text = Localized("BrookStatus", tick(visits), tick(crossings), tick(meetings));
}

void Brook::Animate(Actor& actor) {
    const UnitCore& unit = *actor.unit;
    const State state = unit.node->Get<TownUnitAI>()->Machine().CurrentState();
    const bool isWalking = !unit.moveAgent->IsMoveDone() && !unit.moveAgent->IsWaiting();
    std::string motion = isWalking ? "walk" : "";
    // The later line wins: a meeting overrides walking, and a state from NormalFun upwards
    // overrides both.
    if (state == State::Meet) motion = "wave_hands";
    if (state >= State::NormalFun) motion = unit.normalFunAnimation;
    // The animator is touched only when the motion changes; the new one is stored in the same
    // step.
    if (std::exchange(actor.motion, motion) == motion) return;
    const auto animator = unit.unitAnimation->UnitAnimator();
    // Only the first move whose name ends in an underscore and the motion, such as "_walk", is
    // switched on, and the others are switched off. With an empty motion isWanted starts as false,
    // so all go off.
    for (bool isWanted = !motion.empty(); const auto& move : animator->controller.any)
        animator->SetBool(move.to, move.to.ends_with('_' + motion) && std::exchange(isWanted, false));
}

void Brook::OnToggleGrid() {
    gridView->SetActive(!gridView->IsActiveSelf());
    if (gridView->IsActiveSelf()) PathFindingMananger::Single().DrawDevelopmentView(*gridView);
}

}  // namespace ZQ::Demo
