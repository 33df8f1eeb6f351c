#include "townsfolk/actions/JHMoveAction.h"

#include "townsfolk/animation/JHUnitAnimation.h"

namespace ZQ {

using namespace engine;

static constexpr int MovingPriority = 50, RestingPriority = 1;

void JHMoveAction::OnAwake() {
    Agent().avoidance = Avoidance::Low;
    if (!Chooser().isRoom()) jHCheckMeet.emplace(*this);
    stopTime = The<Clock>().Scaled() + double(GetRandomMoveTime());
}

void JHMoveAction::SetKind(ELogicAction walkOrRun) {
    eLogicAction = walkOrRun;
    Agent().speed = walkOrRun == ELogicAction::Run ? mUnitCore->runSpeed : mUnitCore->walkSpeed;
}

void JHMoveAction::OnEnter() {
    Agent().SetEnabled(true);
    Agent().isStopped = true;
    Agent().avoidancePriority = MovingPriority;
    const Vec3 own = node->Position(), target = mUnitCore->MoveTargetPos(), way = target - own;
    GoTo(std::abs(way.x) > std::abs(way.z) ? Vec3{target.x, target.y, own.z} : Vec3{own.x, target.y, target.z});
    Chooser().ForceWalk();
}

void JHMoveAction::GoTo(Vec3 point) {
    mTargetPos = point;
    progress = {};
    Agent().SetDestination(point);
}

void JHMoveAction::PlayMoveAnim() {
    if (eLogicAction == ELogicAction::Run) Chooser().ForceRun();
}

void JHMoveAction::OnFrame(float seconds) {
    if (jHCheckMeet) jHCheckMeet->OnUpdate();
    if (mUnitCore->meet) return;
    if (!moveRotate) {
        const auto& corners = Agent().Corners();
        moveRotate = MoveRotate::Towards(*node, corners.size() > 1 ? corners[1] : node->Position());
    }
    if (moveRotate->Rotate(rotateDuration) || IsDying()) return;
    if (!std::exchange(isGOFlg, true)) PlayMoveAnim();
    Advance(seconds);
}

// The way to a seat or a bed has no time limit, and waits for those who block it.
void JHMoveAction::Advance(float seconds) {
    const bool isStroll = Chooser().ExecuteLogicAction <= ELogicAction::Run;
    if (isStroll && The<Clock>().Scaled() > stopTime + rotateDuration) return Cancel();
    auto& agent = Agent();
    agent.isStopped = false;
    if (agent.RemainingDistance() <= agent.stoppingDistance)
        return mTargetPos == mUnitCore->MoveTargetPos() ? Exit() : GoTo(mUnitCore->MoveTargetPos());
    Wait(progress.IsHeldUp(node->Position(), seconds));
    const float standingTime = progress.StandingTime(node->Position(), seconds);
    if (standingTime > noMoveTime / 3) agent.squeezes = true;  // or others would shut it in
    if ((standingTime >= noMoveTime && isStroll) ||
        progress.VainTime(agent.RemainingDistance(), seconds) >= Progress::LongestVainTime)
        Cancel();
}

// Whoever is held up stands, however it is jostled, and walks again once there is way.
void JHMoveAction::Wait(bool isHeldUp) {
    if (std::exchange(isWaiting, isHeldUp) == isHeldUp) return;
    Agent().keepsHeading = isHeldUp;
    if (isHeldUp) return Chooser().Reset();
    Chooser().ForceWalk();
    PlayMoveAnim();
}

void JHMoveAction::Halt() {
    if (std::exchange(isHalted, true)) return;
    FreeAgent();
    Agent().avoidancePriority = RestingPriority;
    mUnitCore->StopMove();
    Agent().SetDestination(node->Position());
    Chooser().Reset();
}

// Takes back what only a walk asks of its agent.
void JHMoveAction::FreeAgent() {
    Agent().squeezes = false;
    Agent().keepsHeading = false;
}

void JHMoveAction::OnExit() {
    Halt();
    JHUnitAction::OnExit();
}

void JHMoveAction::Cancel() {
    SetEnabled(false);
    Halt();
    JHUnitAction::Cancel();
}

// It may be destroyed without either end. A meeting that has taken its place has the legs now.
void JHMoveAction::OnDestroy() {
    if (!mUnitCore || mUnitCore->IsDying()) return;
    if (node->Get<JHUnitAction>())
        FreeAgent();
    else
        Halt();
}

}  // namespace ZQ
