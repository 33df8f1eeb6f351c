#include "townsfolk/unit/UnitCore.h"

#include "engine/core/Clock.h"
#include "engine/world/Camera.h"
#include "townsfolk/furniture/Seat.h"
#include "townsfolk/unit/UnitAnimation.h"
#include "townsfolk/unit/UnitAsset.h"
#include "townsfolk/unit/UnitWidgets.h"

namespace Graywick::AI {

DESCRIBE_LAYOUT(UnitCore, Component, FIELDS(unitId, walkSpeed, runSpeed, charaRadius), ACTIONS())

void UnitCore::Init() {
    navMeshAgent = node->Get<engine::NavMeshAgent>();
    unitAnimation = node->GetOrAdd<UnitAnimation>();
    unitAsset = node->GetOrAdd<UnitAsset>();
}

void UnitCore::OnDestroy() {
    SitUp();
    if (unitArrowUI) unitArrowUI->node->Destroy();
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
    IsMeetable = hasConditionAfterMoveDone = isMeeting;
    mNextMeetTime = engine::The<engine::Clock>().Scaled() + MEET_INTERVAL;
}

void UnitCore::SetSeat(Ref<ZQ::Seat> seat) {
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
