/*
 * Runs a walk or a run and holds back its end until the character has turned, if its heading calls
 * for that. The actual end, the base class's OnExit or Cancel, is passed on as the callback of a
 * MoveRotate.
 */
#include "townsfolk/actions/StrollActions.h"

#include "townsfolk/animation/JHUnitAnimation.h"

namespace ZQ {

void JHStrollAction::Begin(Node& unit, ELogicAction kind) {
    if (kind == ELogicAction::Run) AddUnitAction<JHRunAction>(unit);
    if (kind == ELogicAction::Walk) AddUnitAction<JHWalkAction>(unit);
}

void JHStrollAction::OnAwake() {
    JHMoveAction::OnAwake();
    SetKind(Kind());
    // A sleeper that has woken may still hold its bed.
    mUnitCore->SitUp();
}

void JHStrollAction::OnExit() {
    AfterTurningRound([this] { JHMoveAction::OnExit(); });
}

void JHStrollAction::Cancel() {
    AfterTurningRound([this] { JHMoveAction::Cancel(); });
}

void JHStrollAction::AfterTurningRound(std::function<void()> end) {
    // IsInside is true when the heading lies outside the range to stop in.
    if (!Chooser().IsInside()) return end();
    mUnitCore->StopMove();
    FreeAgent();  // while its feet still move
    SetEnabled(true);
    moveRotate.emplace(*node, Chooser().GetRandomStopEulerAngle(), std::move(end));
}

float JHWalkAction::GetRandomMoveTime() { return Chooser().GetWalkTime(); }
float JHRunAction::GetRandomMoveTime() { return Chooser().GetRunTime(); }

void JHRunAction::OnAwake() {
    JHStrollAction::OnAwake();
    Go(CheckProgress());
}

Task<> JHRunAction::CheckProgress() {
    engine::Vec3 lastSecondPosition;
    do {
        lastSecondPosition = node->Position();
        co_await engine::Seconds{seconds, engine::TimeKind::Scaled};
    } while ((node->Position() - lastSecondPosition).Length() >= DistanceRate);
    // Straight to the base class, without the turn.
    if (!IsDying()) JHMoveAction::Cancel();
}

}  // namespace ZQ
