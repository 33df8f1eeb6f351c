// The actions between characters: meeting, bumping into each other, and following the room's main character or making
// way for it.
#include "ai/scene/Layers.h"
#include "engine/navigation/NavMesh.h"
#include "engine/world/Collider.h"
#include "frame/log/GDebug.h"
#include "townsfolk/control/RoomMainCharacter.h"
#include "townsfolk/fsm/MeetCheckAction.h"
#include "townsfolk/unit/UnitAnimation.h"

namespace Graywick::AI::FSM {
namespace {

using engine::Quat;
using engine::Vec3;

// Once both have arrived they face each other for a while, and then hand something over.
class MeetAction : public UnitAction {
  public:
    // Whoever arrives second finds the partner's flag already set, and asks for the angry motion
    // on behalf of both. The first only raises its own flag and turns round.
    void OnEnter() override {
        UnitAction::OnEnter();
        Motion("UnRun");
        mUnitCore->arriveMeetingArea = true;
        if (const auto partner = mUnitCore->meetUnit) {
            Face(*GO, partner->node->Position());
            if (partner->arriveMeetingArea) Motion("Angry"), partner->unitAnimation->Request("Angry");
        }
        mRemainMeetDuration = mMeetDuration, mRemainHandOver = 0;
    }
    // Two countdowns run one after the other, and neither moves until both have arrived. First
    // come 240 updates of facing the partner, then 240 / 2 = 120 of handing over, with the closing
    // motion asked for when 20 are left. At 0 the Meet condition is cleared.
    void OnUpdate() override {
        UnitAction::OnUpdate();
        const auto partner = mUnitCore->meetUnit;
        if (!partner || !partner->arriveMeetingArea) return;
        if (mRemainHandOver) {
            if (--mRemainHandOver == 20) Motion("UnHand_Over");
            if (mRemainHandOver == 0) SetCondition(Condition::Meet, false);
        } else if (mRemainMeetDuration < 1) {
            mRemainHandOver = mMeetDuration / 2;
            ResetMotions();
            Motion("Hand_Over");
        } else {
            Face(*GO, partner->node->Position());
            --mRemainMeetDuration;
        }
    }

  private:
    static constexpr int mMeetDuration = 240;  // updates
    int mRemainMeetDuration = 0, mRemainHandOver = 0;
};

// Stops and gets angry at whoever it bumps into, and then at nobody for a while.
class CheckCollisionEnterAction : public UnitAction {
  public:
    void OnUpdate() override {
        UnitAction::OnUpdate();
        // The time is compared first, so no overlap query is made during the cooldown. OnEnter
        // does not reset that time, so leaving the state and coming back does not shorten the
        // wait.
        const auto other = RealTime() >= mNextActiveTime ? CheckCollision() : nullptr;
        if (!other) return;
        GDebug::Log(other->node->name);
        SetCondition(Condition::Run, false), SetCondition(Condition::Walk, false), SetCondition(Condition::Angry, true);
        mNextActiveTime = RealTime() + mCooldown;
        Face(*GO, other->node->Position());
        Face(*other->node, GO->Position());
    }
    void OnExit() override { SetCondition(Condition::Avoid, false); }

  private:
    Ref<UnitCore> CheckCollision() const {
        const int characters = SceneLayer::Mask(SceneLayer::Character);
        // The unit's own collider can lie in the sphere too, hence the comparison with itself.
        // With several others near, the first in the query's order is taken, not the closest.
        for (const auto& near : engine::OverlapSphere(GO->Position(), mUnitCore->charaRadius, characters))
            if (const auto unit = near->node->Get<UnitCore>(); unit && unit != mUnitCore) return unit;
        return nullptr;
    }

    static constexpr double mCooldown = 20;
    double mNextActiveTime = 0;
};

// ---- around the main character; without one they do nothing ----

struct FollowerAction : UnitAction {
    // Looked up at every call and not kept, since it is null while there is no main character.
    static engine::Node* Leader() { return ZQ::RoomMainCharacter().Get(); }
    float DistanceTo(Vec3 point) const { return (point - GO->Position()).Length(); }
    // False without a leader, so code behind a true answer may use Leader() without asking again.
    bool IsLeaderBeyond(float distance) const { return Leader() && DistanceTo(Leader()->Position()) > distance; }
};

struct FollowCheckAction : FollowerAction {
    static constexpr double mContinueDuration = 1;
    double mExitTime = 0;

    // The first look comes one second of game time after entering, and the later ones at least a
    // second apart. A leader more than 2 away then raises both Run and Follow.
    void OnEnter() override { UnitAction::OnEnter(), mExitTime = GameTime() + mContinueDuration; }
    void OnUpdate() override {
        UnitAction::OnUpdate();
        if (mExitTime >= GameTime()) return;
        if (IsLeaderBeyond(2)) SetCondition(Condition::Run, true), SetCondition(Condition::Follow, true);
        mExitTime = GameTime() + mContinueDuration;
    }
};

// Aims behind the nearer of its shoulders.
struct FollowOnMovingAction : FollowerAction {
    void OnEnter() override { UnitAction::OnEnter(), CheckTargetPos(); }
    void OnUpdate() override { UnitAction::OnUpdate(), CheckTargetPos(); }
    void OnExit() override { SetCondition(Condition::Follow, false); }

    void CheckTargetPos() {
        // Within 1 of the leader the old target stands, so the follower does not shuffle about at
        // every small step.
        if (!IsLeaderBeyond(1)) return;
        // The yaw counts from the leader's own heading. For a leader facing along z, 135 gives
        // about (1.06, 0, -1.06) from it and 225 the mirror image, both 1.5 away.
        const auto behind = [](float yaw) {
            return Leader()->Position() + Leader()->Rotation() * Quat::Euler({0, yaw, 0}) * Vec3{0, 0, 1.5f};
        };
        const Vec3 left = behind(225), right = behind(135);
        if (const auto ground =
                engine::The<engine::NavMesh>().Nearest(DistanceTo(right) < DistanceTo(left) ? right : left))
            mUnitCore->moveTargetPos = *ground;
    }
};

struct AvoidCheckAction : FollowerAction {
    void OnUpdate() override {
        UnitAction::OnUpdate();
        // The main character may run this action as well, and must not make way for itself.
        if (!Leader() || Leader() == GO.Get() || DistanceTo(Leader()->Position()) >= 1) return;
        const Vec3 away = (GO->Position() - Leader()->Position()).Unit();
        // Steps aside at right angles to the line from the leader, the turn depending on whether
        // the unit is behind it or in front. With the leader at the origin facing along z and the
        // unit at (0, 0, 0.5), `away` is (0, 0, 1), the turn is -90 and the target (-1, 0, 0.5).
        const float turn = Dot(away, engine::Forward(*Leader())) <= 0 ? 90 : -90;
        mUnitCore->moveTargetPos = GO->Position() + Quat::Euler({0, turn, 0}) * away;
        SetCondition(Condition::Avoid, true), SetCondition(Condition::Run, true);
    }
};

struct AvoidAction : UnitAction {
    // RunAction sets the plain run speed when it is entered, so in a state that has both, the one
    // entered last decides.
    void OnEnter() override { UnitAction::OnEnter(), Agent().speed = mUnitCore->runSpeed * 1.5f; }
    void OnExit() override { SetCondition(Condition::Avoid, false); }
};

// Comes to look the way the main character does.
struct ForwardNeliaAction : FollowerAction {
    void OnUpdate() override {
        UnitAction::OnUpdate();
        if (!Leader()) return;
        // A part of the remaining difference in each frame: at 0.05 seconds a frame it is 0.15.
        // The cap keeps a frame longer than a third of a second from turning past the leader's
        // heading.
        const float share = std::min(3 * FrameTime(), 1.0f);
        GO->SetRotation(engine::LookRotation(Mix(engine::Forward(*GO), engine::Forward(*Leader()), share)));
    }
};

}  // namespace

void AddCompanyActions(FSMActionTypes& types) {
    types.Add<MeetCheckAction>("MeetCheckAction");
    types.Add<MeetAction>("MeetAction");
    types.Add<CheckCollisionEnterAction>("CheckCollisionEnterAction");
    types.Add<FollowCheckAction>("FollowCheckAction");
    types.Add<FollowOnMovingAction>("FollowOnMovingAction");
    types.Add<AvoidCheckAction>("AvoidCheckAction");
    types.Add<AvoidAction>("AvoidAction");
    types.Add<ForwardNeliaAction>("ForwardNeliaAction");
}

}  // namespace Graywick::AI::FSM
