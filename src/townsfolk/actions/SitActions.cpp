/*
 * Takes a character through sitting as a chain of actions: the walk, the turn and the sitting,
 * where each of the first two adds the next one when it exits. Cancelling one of them adds nothing
 * and frees the booked seat. The turn and the sitting look for the seat in each frame and cancel
 * themselves once it is gone.
 */
#include "townsfolk/actions/SitActions.h"

#include "engine/navigation/NavMeshObstacle.h"
#include "engine/world/Geometry.h"
#include "townsfolk/animation/JHUnitAnimation.h"
#include "townsfolk/furniture/Seat.h"
#include "townsfolk/unit/UnitAsset.h"

namespace ZQ {

using namespace engine;

// ---- the way there ----

void JHErrandAction::OnAwake() {
    JHMoveAction::OnAwake();
    SetKind(Chooser().RandomWalkOrRun());
}

float JHErrandAction::GetRandomMoveTime() { return Chooser().GetRunTime(); }

void JHSitDownAction::OnExit() {
    const Vec3 rest = mTargetPos - node->Position();
    // The walk can end short of its target, and then the character must not turn or sit.
    if (std::hypot(rest.x, rest.z) > 0.1f) return Cancel();
    JHMoveAction::OnExit();
    AddUnitAction<JHSitDownRotateAction>(*node);
}

void JHSitDownAction::Cancel() {
    JHMoveAction::Cancel();
    mUnitCore->SitUp();
}

// ---- turning ----

void JHSitDownRotateAction::OnEnter() {
    if (!mUnitCore->Seat()) return Cancel();
    mStarQuaternion = node->Rotation();
    // Measured on the floor alone. The angle only sets how long the turn takes, a quarter turn
    // adding 0.5 to sitRotateDuration; the rotation it ends in is the seat's own. The clamp keeps
    // rounding from pushing acos out of its domain.
    const Vec3 away = (node->Position() - mUnitCore->seatTrans->Position()) * Vec3{1, 0, 1};
    const float angle = std::acos(std::clamp(Dot(Forward(*node), away.Unit()), -1.f, 1.f)) / Degree;
    mRotateDuration = angle / 180 + mUnitCore->sitRotateDuration;
    Chooser().ForceWalk();
}

void JHSitDownRotateAction::OnFrame(float seconds) {
    if (!mUnitCore->Seat()) return Cancel();
    t += seconds;
    node->SetRotation(
        Quat::Slerp(mStarQuaternion, mUnitCore->seatTrans->Rotation(), std::min(t / mRotateDuration, 1.f)));
    if (t >= mRotateDuration) Exit();
}

void JHSitDownRotateAction::OnExit() {
    JHUnitAction::OnExit();
    AddUnitAction<JHSitDownMoveBackAction>(*node);
}

void JHSitDownRotateAction::Cancel() {
    JHUnitAction::Cancel();
    Chooser().Reset();
    mUnitCore->SitUp();
}

// ---- sitting ----

// Nobody walks through a sitter, but the next seat of a sofa can still be reached.
static constexpr float SitterRadius = 0.45f;

void JHSitDownMoveBackAction::OnEnter() {
    mStartPos = node->Position();
    // Switched off first, since OnFrame sets the position itself.
    Agent().SetEnabled(false);
    node->Add<NavMeshObstacle>()->radius = SitterRadius;
    Chooser().SitDown();
    mUnitCore->unitAsset->DOHideShadow();
    sitDownTime = Chooser().GetSitDownTime() + mUnitCore->sitMoveBackDuration;
}

// The unit stays on the floor, and its body hops onto the cushion.
void JHSitDownMoveBackAction::OnFrame(float seconds) {
    constexpr float Hop = 0.45f;
    const auto seat = mUnitCore->Seat();
    if (!seat) return Cancel();
    t += seconds;
    node->SetPosition(Mix(mStartPos, seat->BeforeSitDownPos1(), std::min(t / mUnitCore->sitMoveBackDuration, 1.f)));
    const float up = std::min(t / mUnitCore->sitJumpDuration, 1.f);
    auto& art = *mUnitCore->unitAsset;
    const Vec3 onCushion = node->ToLocal(seat->SeatPos()) - Vec3{0, art.defaultOffsetHeight, 0};
    // The parabola is 0 at both ends and 1 halfway, so at up = 0.5 the body is 0.45 above the
    // straight line to the cushion.
    art.Lift(onCushion * up + Vec3{0, Hop * 4 * up * (1 - up), 0});
    if (t >= sitDownTime) Exit();
}

void JHSitDownMoveBackAction::GetUp() {
    // The obstacle stands on the character's own spot, so it goes before the agent returns.
    if (const auto obstacle = node->Get<NavMeshObstacle>()) obstacle->Destroy();
    mUnitCore->SitUp();
    Chooser().UnSitDown();
    mUnitCore->unitAsset->DOShowShadow();
    Agent().SetEnabled(true);
    mUnitCore->unitAsset->Glide();
}

void JHSitDownMoveBackAction::OnExit() {
    JHUnitAction::OnExit();
    GetUp();
}

void JHSitDownMoveBackAction::Cancel() {
    JHUnitAction::Cancel();
    GetUp();
}

}  // namespace ZQ
