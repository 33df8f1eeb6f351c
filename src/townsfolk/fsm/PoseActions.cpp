// The actions that hold a character in a pose: standing by, sitting, fitting, being carried, and its expressions.
#include "ai/pathfinding/fixed/FixedPointMoveAgent.h"
#include "frame/log/GDebug.h"
#include "townsfolk/config/InGameConfig.h"
#include "townsfolk/fsm/UnitAction.h"
#include "townsfolk/furniture/Seat.h"
#include "townsfolk/unit/UnitAsset.h"

namespace Graywick::AI::FSM {
namespace {

using engine::Vec3;

// Asks for one motion when it is entered, and for another when it is left.
class MotionAction : public UnitAction {
  public:
    // An empty name asks for no motion, so a derived or registered action can leave out either
    // end.
    explicit MotionAction(std::string onEnter = {}, std::string onExit = {}) : entering(onEnter), leaving(onExit) {}
    void OnEnter() override {
        UnitAction::OnEnter();
        if (!entering.empty()) Motion(entering);
    }
    void OnExit() override {
        if (!leaving.empty()) Motion(leaving);
    }

  private:
    std::string entering, leaving;
};

struct StandByAction : MotionAction {
    StandByAction() : MotionAction("Idle") {}
    void OnEnter() override {
        MotionAction::OnEnter();
        if (!mUnitCore) return;
        mUnitCore->StopMove();
        // A zero offset, in place of the one that HoldUp gives a character while it is carried.
        if (mUnitCore->unitAsset) mUnitCore->unitAsset->Lift({});
    }
};

// ---- off the navigation mesh ----

struct OffMeshAction : MotionAction {
    using MotionAction::MotionAction;
    // With the agent off, the seat actions can place the node themselves. OnExit switches it on
    // again, so an override of either must call this one too.
    void OnEnter() override {
        MotionAction::OnEnter();
        mUnitCore->StopMove();
        Agent().SetEnabled(false);
    }
    void OnExit() override { Agent().SetEnabled(true), MotionAction::OnExit(); }
};

// Its state's sub-machine does the sitting down, step by step.
struct SitDownToChairAction : OffMeshAction {
    explicit SitDownToChairAction(std::string onEnter = "SitDownToChair", std::string onExit = {})
        : OffMeshAction(onEnter, onExit) {}
    // Gives back what sitting took: the agent, then the seat, then the shadow, which
    // SitDownExcuteAction or ForceSitChairAction has hidden.
    void OnExit() override {
        OffMeshAction::OnExit();
        mUnitCore->SitUp();
        mUnitCore->unitAsset->DOShowShadow();
    }
};

// Puts the character on the seat at once, without the steps. The base gets no entering motion,
// because the sitting one is asked for only after the node has been placed.
struct ForceSitChairAction : SitDownToChairAction {
    ForceSitChairAction() : SitDownToChairAction({}, "SitUpFromChair") {}
    void OnEnter() override {
        SitDownToChairAction::OnEnter();
        const auto seat = mUnitCore->Seat();
        // By now the agent is off already; the character stays where it is, without a sitting
        // motion, until OnExit switches the agent on.
        if (!seat) return GDebug::Error.Log("mUnitCore.Seat is null.");
        GO->SetPosition(seat->GetForceSeatPos());
        GO->SetRotation(seat->node->Rotation());
        mUnitCore->unitAsset->DOHideShadow();
        Motion("ForceSitToChair");
    }
};

// Where the body is, whatever its usual height.
void HoldUp(UnitAsset& asset) {
    // The usual height is taken off so that differing models are held equally high: for a drag
    // height of 1, a default of 0.25 gives a lift of 0.75, and a default of 0 gives 1.
    asset.Lift({0, ZQ::Config::InGameConfig::Single().dragOffsetHeight - asset.defaultOffsetHeight, 0});
}

struct PinchAction : OffMeshAction {
    PinchAction() : OffMeshAction("Pinch", "UnPinch") {}
    void OnEnter() override {
        OffMeshAction::OnEnter();
        mUnitCore->SitUp();
        HoldUp(*mUnitCore->unitAsset);
    }
};

// The same for one on the path grid.
struct NormalPinchAction : MotionAction {
    NormalPinchAction() : MotionAction("Pinch", "UnPinch") {}
    void OnEnter() override {
        // Goes first, so that it cannot take back the Pinch which the base asks for next.
        ResetMotions();
        MotionAction::OnEnter();
        HoldUp(*mUnitCore->unitAsset);
        if (mUnitCore->moveAgent) mUnitCore->moveAgent->Stop();
    }
};

// ---- the steps of sitting down ----

// Takes one of the unit's durations, with a seat or without, and then raises the next step's condition.
class SitDownStep : public UnitAction {
  public:
    // The duration is a pointer to a member, read from the unit at each update, so every unit can
    // have its own pace.
    SitDownStep(float UnitCore::*duration, Condition next) : duration(duration), next(next) {}
    void OnEnter() override {
        UnitAction::OnEnter();
        t = 0;
        // May still be up from an earlier sitting, and would then let the machine move on before
        // this step has run.
        SetCondition(next, false);
        Begin();
    }
    void OnUpdate() override {
        UnitAction::OnUpdate();
        t += FrameTime();
        const float whole = (*mUnitCore).*duration;
        // At 0.2 of 0.5 seconds the share is 0.4. A duration of 0 gives 1 at once and is never
        // divided by. Without a seat nothing is moved, but the time runs on and the next condition
        // still comes.
        if (mUnitCore->Seat()) Place(*mUnitCore->Seat(), t < whole ? t / whole : 1);
        if (t >= whole) SetCondition(next, true);
    }

  private:
    virtual void Begin() = 0;
    // The share runs from 0 to 1 over the whole step, so an override works from what Begin has
    // stored, not from the last frame.
    virtual void Place(const ZQ::Seat& seat, float share) = 0;

    float UnitCore::*duration;
    Condition next;
    float t = 0;
};

// The steps hand over by conditions: turning raises SitDownSubMoveBack, moving back raises
// SitDownSubExcute, and rising onto the seat raises SitDownSubIdle.
struct SitDownRotateAction : SitDownStep {
    SitDownRotateAction() : SitDownStep(&UnitCore::sitRotateDuration, Condition::SitDownSubMoveBack) {}
    void Begin() override { from = GO->Rotation(); }
    void Place(const ZQ::Seat& seat, float share) override {
        GO->SetRotation(engine::Quat::Slerp(from, seat.node->Rotation(), share));
    }
    engine::Quat from;
};

struct SitDownMoveBackAction : SitDownStep {
    SitDownMoveBackAction() : SitDownStep(&UnitCore::sitMoveBackDuration, Condition::SitDownSubExcute) {}
    void Begin() override { from = GO->Position(); }
    void Place(const ZQ::Seat& seat, float share) override {
        GO->SetPosition(Mix(from, seat.BeforeSitDownPos1(), share));
    }
    Vec3 from;
};

struct SitDownExcuteAction : SitDownStep {
    SitDownExcuteAction() : SitDownStep(&UnitCore::sitJumpDuration, Condition::SitDownSubIdle) {}
    void Begin() override {
        body = mUnitCore->unitAsset->meshRoot;
        // Only the body rises, while the unit's node stays at its place on the floor. For a seat
        // height of 0.4, a share of 0.5 puts the body 0.2 above where it began.
        if (body) from = body->Position();
        mUnitCore->unitAsset->DOHideShadow();
    }
    void Place(const ZQ::Seat& seat, float share) override {
        if (body) body->SetPosition(from + Vec3{0, seat.SeatHeight() * share, 0});
    }
    Ref<engine::Node> body;
    Vec3 from;
};

// ---- poses that end by themselves ----

class FittingPoseAction : public MotionAction {
  public:
    FittingPoseAction(Condition own, double seconds, std::string onEnter = {}, std::string onExit = {})
        : MotionAction(onEnter, onExit), own(own), seconds(seconds) {}
    void OnEnter() override { MotionAction::OnEnter(), mExitTime = GameTime() + seconds; }
    void OnUpdate() override {
        UnitAction::OnUpdate();
        // Clears the very condition it was registered with, and does so at each update until the
        // state is left.
        if (mExitTime < GameTime()) SetCondition(own, false);
    }

  private:
    Condition own;
    double seconds, mExitTime = 0;
};

// It knows one mood so far.
struct RandomMoodAction : MotionAction {
    static constexpr double mDuration = 3;
    double mExitTime = 0;

    RandomMoodAction() : MotionAction("jump") {}
    // Counted in real time, whereas the fitting poses go by game time.
    void OnEnter() override { MotionAction::OnEnter(), mExitTime = RealTime() + mDuration; }
    void OnUpdate() override {
        UnitAction::OnUpdate();
        // The condition that CheckCollisionEnterAction raises after a bump. It falls after 3
        // seconds; if the state is still running half a second later, the motions are reset as
        // well.
        if (mExitTime < RealTime()) SetCondition(Condition::Angry, false);
        if (mExitTime + 0.5 < RealTime()) ResetMotions();
    }
    void OnExit() override { ResetMotions(); }
};

}  // namespace

// One class can serve under several names, as the arguments after the name go to its constructor.
// KneelAction and SitDownToGroundAction ask for the same motion, but only the latter takes the
// character off the navigation mesh.
void AddPoseActions(FSMActionTypes& types) {
    types.Add<StandByAction>("StandByAction");
    types.Add<SitDownToChairAction>("SitDownToChairAction");
    types.Add<SitDownRotateAction>("SitDownRotateAction");
    types.Add<SitDownMoveBackAction>("SitDownMoveBackAction");
    types.Add<SitDownExcuteAction>("SitDownExcuteAction");
    types.Add<ForceSitChairAction>("ForceSitChairAction");
    types.Add<OffMeshAction>("SitDownToGroundAction", "SitDownToGround");
    types.Add<MotionAction>("KneelAction", "SitDownToGround");
    types.Add<MotionAction>("FittingIdleAction", "Idle");
    types.Add<MotionAction>("FittingExcuteAction", "Fitting01");
    // No motion is named here, so this one only keeps the time; FittingExcuteAction is the one
    // that asks for Fitting01.
    types.Add<FittingPoseAction>("Fitting01Action", FiniteConditionConstant::Fitting01, 5.0);
    types.Add<FittingPoseAction>("Fitting02Action", FiniteConditionConstant::Fitting02, 7.0, "Fitting02",
                                 "UnFitting02");
    types.Add<PinchAction>("PinchAction");
    types.Add<NormalPinchAction>("NormalPinchAction");
    types.Add<RandomMoodAction>("RandomMoodAction");
    // An expression lasts until whoever has raised its condition clears it.
    for (const std::string expression : {"Delight", "Angry", "FeelDown", "HaveSMA", "Incline", "Jump", "Secure",
                                         "Release01", "Release02", "Release03", "Release04", "SitEar"})
        types.Add<MotionAction>(expression + "Action", expression, "Un" + expression);
    // These only give a state something to be made of.
    for (const char* name : {"SitDownIdleAction", "SearchSeatAction", "FittingAction", "EvadeAction", "GachaAction",
                             "SkillAction", "FlyUpAction", "FlyDownAction"})
        types.Add<UnitAction>(name);
}

}  // namespace Graywick::AI::FSM
