#include "townsfolk/actions/MeetActions.h"

#include "engine/navigation/NavMesh.h"
#include "engine/world/Geometry.h"
#include "master/IMasterDataManager.h"
#include "townsfolk/actions/StrollActions.h"
#include "townsfolk/animation/JHUnitAnimation.h"

namespace ZQ {

using namespace engine;
using Graywick::AI::Meet;

// ---- every step ----

// The partner's side of the meeting, for as long as it takes part.
static const Meet* PartnersSide(const UnitCore& unit) {
    const auto partner = unit.meet ? unit.meet->mUnitCore : nullptr;
    if (!partner || partner->IsDying() || !partner->node->IsActive()) return nullptr;
    return partner->meet && partner->meet->mUnitCore == &unit ? &*partner->meet : nullptr;
}

void JHMeetStep::OnFrame(float seconds) {
    if (const Meet* partners = PartnersSide(*mUnitCore))
        Step(seconds, *partners);
    else
        Resume();
}

void JHMeetStep::Resume() {
    const auto interrupted = mUnitCore->meet ? mUnitCore->meet->mLastLogicAction : ELogicAction::Unknown;
    JHMeetStep::Cancel();
    JHStrollAction::Begin(*node, interrupted);
}

void JHMeetStep::Cancel() {
    SetEnabled(false);
    mUnitCore->StopMove();
    mUnitCore->UnMeet();
    Chooser().ForceUnMeet();
    JHUnitAction::Cancel();
}

// The direction to the partner, without its height.
static Quat FacingPartner(const UnitCore& unit) {
    const Vec3 way = unit.meet->mUnitCore->node->Position() - unit.node->Position();
    return LookRotation({way.x, 0, way.z});
}

// ---- stepping aside ----

void JHMeetMoveAction::OnAwake() {
    Agent().avoidance = Avoidance::Low;
    velocity = Agent().Velocity();
    mUnitCore->StopMove();
}

bool JHMeetMoveAction::KnowsPartner() const {
    const auto related = [](int a, int b) {
        return Lumeria::IMaster::IMasterDataManager::Get<MCharacterRelation>(Format("{0}_{1}", a, b)) != nullptr;
    };
    const int own = mUnitCore->unitId, other = mUnitCore->meet->mUnitCore->unitId;
    return related(own, other) || related(other, own);
}

void JHMeetMoveAction::OnEnter() {
    if (!PartnersSide(*mUnitCore) || !KnowsPartner()) return Resume();
    Agent().SetEnabled(true);
    Agent().SetDestination(mUnitCore->meet->meetTargetPos = MeetingSpot());
    Chooser().ForcePlay(mUnitCore->meet->mLastLogicAction, false);  // it may have been held up, and stood
    Agent().isStopped = false;
}

// At the side of the way, level with the middle between the two.
Vec3 JHMeetMoveAction::MeetingSpot() const {
    const bool isAlongX = std::abs(velocity.x) > std::abs(velocity.z);
    const Vec3 side = isAlongX ? Vec3{0, 0, 1} : Vec3{velocity.z > 0 ? 1.f : -1.f, 0, 0};
    const Vec3 own = node->Position(), toMiddle = (mUnitCore->meet->mUnitCore->node->Position() - own) * 0.5f;
    const Vec3 edge = The<NavMesh>().NearestEdge(own + side * 0.5f).value_or(own);
    return edge + (isAlongX ? Vec3{toMiddle.x, 0, 0} : Vec3{0, 0, toMiddle.z});
}

// Both may have the same spot, and then each gets only as far as the other.
void JHMeetMoveAction::Step(float seconds, const Meet&) {
    constexpr float Patience = 0.5f, WhenJostled = 1;
    const float remaining = Agent().RemainingDistance();
    if (remaining <= Agent().stoppingDistance || progress.StandingTime(node->Position(), seconds) >= Patience ||
        progress.VainTime(remaining, seconds) >= WhenJostled)
        AddUnitAction<JHMeetRotateAction>(*node);
}

void JHMeetMoveAction::OnExit() {
    JHUnitAction::OnExit();
    mUnitCore->StopMove();
}

// ---- turning to each other ----

void JHMeetRotateAction::Step(float seconds, const Meet&) {
    // From where it is now: while the partner moves, the shorter way round may become the longer one.
    const float left = meetRotateDuration - t, share = seconds < left ? seconds / left : 1;
    node->SetRotation(Quat::Slerp(node->Rotation(), FacingPartner(*mUnitCore), share));
    t += seconds;
    if (t >= mUnitCore->sitRotateDuration) Exit();
}

void JHMeetRotateAction::OnExit() {
    JHUnitAction::OnExit();
    AddUnitAction<JHMeetAction>(*node);
}

// ---- waving ----

void JHMeetAction::OnEnter() {
    endT = Chooser().ClipLength([](const std::string& name) { return name.find("_wave_hands") != name.npos; });
    Chooser().Reset();
    if (mUnitCore->meet) mUnitCore->meet->isReady = true;
}

void JHMeetAction::Step(float seconds, const Meet& partners) {
    // The partner may still be on its way.
    node->SetRotation(Quat::Slerp(node->Rotation(), FacingPartner(*mUnitCore), std::min(seconds * 8, 1.f)));
    if (!isPlayMeetAnim && !partners.isReady) return;
    if (!std::exchange(isPlayMeetAnim, true)) Chooser().ForceMeet();
    if ((t += seconds) >= endT) Exit();
}

void JHMeetAction::OnExit() {
    JHUnitAction::OnExit();
    Resume();
}

}  // namespace ZQ
