/*
 * Holds what a character needs to move, meet and sit, and changes values that belong together in
 * one place. Speeds come in as hundredths and go on to the grid agent if there is one. Both forms
 * of Meet, and UnMeet, end in SetMeeting, which also restarts the wait for the next meeting. Seats
 * change through SetSeat, which destruction uses too, so that a seat is given back.
 */
#include "townsfolk/unit/UnitCore.h"

#include "ai/fsm/UnitBaseAI.h"
#include "ai/pathfinding/PathFindingMananger.h"
#include "ai/pathfinding/fixed/FixedPointMoveAgent.h"
#include "engine/core/Clock.h"
#include "engine/world/Camera.h"
#include "townsfolk/fsm/ActorViever.h"
#include "townsfolk/furniture/Seat.h"
#include "townsfolk/unit/UnitAnimation.h"
#include "townsfolk/unit/UnitAsset.h"
#include "townsfolk/unit/UnitWidgets.h"

namespace Graywick::AI {

DESCRIBE_LAYOUT(UnitCore, Component,
                FIELDS(unitId, walkSpeed, runSpeed, charaRadius, unitDataModel, unitHeadUI, unitArrowUI,
                       moveTargetTrans),
                ACTIONS())

void UnitCore::Init() {
    navMeshAgent = node->Get<engine::NavMeshAgent>();
    unitAnimation = node->GetOrAdd<UnitAnimation>();
    unitAsset = node->GetOrAdd<UnitAsset>();
}

void UnitCore::OnDestroy() {
    SitUp();
    using PathFinding::PathFindingMananger;
    // HasInstance is asked first, so that tearing down does not call on a manager that is not
    // there.
    if (moveAgent && PathFindingMananger::HasInstance()) PathFindingMananger::Single().RemoveMoveAgent(moveAgent);
    if (unitArrowUI) unitArrowUI->node->Destroy();
}

void UnitCore::SetSpeed(FixedPoint64 hundredths) {
    // 150 hundredths become a speed of 1.5. It is kept even without an agent, so Speed() still
    // answers.
    mSpeed = hundredths / 100;
    if (moveAgent) moveAgent->SetSpeed(mSpeed);
}

void UnitCore::MoveTo(engine::Vec3 targetPos, std::function<void()> onDone) {
    // The node must already carry a UnitBaseAI. A callback left from an earlier move is replaced
    // without being called.
    node->Get<FSM::UnitBaseAI>()->SetCondition(FSM::FiniteConditionConstant::Run, true);
    moveTargetPos = targetPos;
    onMoveDone = std::move(onDone);
}

void UnitCore::StopMove() {
    if (navMeshAgent && navMeshAgent->IsActive()) navMeshAgent->isStopped = true;
}

void UnitCore::ReleaseMove() {
    if (navMeshAgent) navMeshAgent->isStopped = false;
}

void UnitCore::Meet(AI::Meet with) {
    meet = std::move(with);
    SetMeeting(true);
}

void UnitCore::Meet(Ref<UnitCore> unit) {
    meetUnit = unit;
    SetMeeting(true);
}

void UnitCore::UnMeet() {
    meet.reset();
    meetUnit = nullptr;
    SetMeeting(false);
}

void UnitCore::SetMeeting(bool isMeeting) {
    isBusy = hasConditionAfterMoveDone = isMeeting;
    // False at the end of a meeting as well as at its start, so UnMeet alone does not make the
    // unit meetable again.
    IsMeetable = false;
    if (isMeeting) {
        conditionForMove = FSM::FiniteConditionConstant::MoveToMeet;
        conditionAfterMoveDone = FSM::FiniteConditionConstant::Meet;
    }
    mNextMeetTime = engine::The<engine::Clock>().Scaled() + MEET_INTERVAL;
}

void UnitCore::SetSeat(Ref<ZQ::Seat> seat) {
    // The old seat is released only if it still names this node, so that another sitter is not
    // turned out. Setting the same seat again leaves it occupied.
    if (mSeat && mSeat != seat && mSeat->targetUnit == node) mSeat->SitUp();
    mSeat = seat;
    seatTrans = seat ? seat->node : nullptr;
}

engine::Vec2 UnitCore::ScreenPosition() const {
    const auto camera = engine::Camera::Main();
    return camera ? camera->ToScreen(node->Position()) : engine::Vec2();
}

bool UnitCore::IsInScreen() const {
    const auto camera = engine::Camera::Main();
    return camera && engine::Box{{}, camera->PixelSize()}.Contains(ScreenPosition());
}

}  // namespace Graywick::AI
