// The actions that carry a character, over the navigation mesh or the path grid, and those that hold it up or set it
// going again.
#include "ai/pathfinding/fixed/FixedPointMoveAgent.h"
#include "ai/scene/Framer.h"
#include "engine/navigation/NavMesh.h"
#include "townsfolk/actions/Progress.h"
#include "townsfolk/config/InGameConfig.h"
#include "townsfolk/fsm/UnitAction.h"
#include "townsfolk/navigation/NavMeshManager.h"
#include "townsfolk/navigation/PathManager.h"
#include "townsfolk/unit/UnitAnimation.h"

namespace Graywick::AI::FSM {
namespace {

using engine::The;
using engine::Vec3;
using Math::FixedPoint::FixedPointVector3;
using Math::FixedPoint::ToFixedPointVector3;

// ---- on the navigation mesh ----

// To the unit's move target, also when that moves; there, or where it gets no nearer, it clears its condition. With a
// way-point path it never arrives.
class MoveAction : public UnitAction {
  public:
    explicit MoveAction(std::optional<Condition> goesWhile = {}) : condition(goesWhile) {}

    void OnAwake() override {
        UnitAction::OnAwake();
        Agent().avoidance = engine::Avoidance::Low;
        oneTimeExcuteInterval = 500;
        mOneTimeEventAction = [this] { SetGoing(true); };
    }
    void OnEnter() override {
        UnitAction::OnEnter();
        Agent().SetEnabled(true);
        Agent().isStopped = false;
        if (const auto ground = The<engine::NavMesh>().Nearest(GO->Position())) GO->SetPosition(*ground);
        Aim();
        mIndex = 0;
        Agent().avoidancePriority += Yielding;
    }
    void OnUpdate() override {
        UnitAction::OnUpdate();
        if (mUnitCore->MoveTargetPos() != mTargetPos) Aim();
        Agent().isStopped = false;
        const float rest = Agent().RemainingDistance();
        const bool isVain = progress.VainTime(rest, FrameTime()) >= ZQ::Progress::LongestVainTime;
        if (rest > Agent().stoppingDistance && !isVain) return;
        const auto points = mUnitCore->pathContainer ? mUnitCore->pathContainer->GetPathPoints() : std::vector<Vec3>();
        if (points.empty()) return SetGoing(false);
        mUnitCore->moveTargetPos = points[++mIndex % points.size()];
        Aim();
    }
    void OnExit() override {
        mUnitCore->StopMove();
        Agent().avoidancePriority -= Yielding;
    }

  private:
    static constexpr int Yielding = 20;
    void Aim() {
        Agent().SetDestination(mTargetPos = mUnitCore->MoveTargetPos());
        progress = {};
    }
    void SetGoing(bool isGoing) {
        if (condition) SetCondition(*condition, isGoing);
    }

    std::optional<Condition> condition;
    Vec3 mTargetPos;
    ZQ::Progress progress;
    std::size_t mIndex = 0;
};

struct RunAction : MoveAction {
    RunAction() : MoveAction(Condition::Run) {}
    void OnEnter() override {
        MoveAction::OnEnter();
        Motion("Run");
        Agent().isStopped = true;  // until the first update
        Agent().speed = mUnitCore->runSpeed;
    }
    void OnExit() override { MoveAction::OnExit(), Motion("UnRun"); }
};

struct WalkAction : MoveAction {
    WalkAction() : MoveAction(Condition::Walk) {}
    void OnEnter() override {
        MoveAction::OnEnter();
        Motion("Walk");
        Agent().speed = mUnitCore->walkSpeed;
    }
    void OnExit() override { MoveAction::OnExit(), Motion("StopWalk"); }
};

// Has the mesh built anew, but only so often for all characters together.
struct NavCalculateAction : UnitAction {
    struct Shared {
        Ref<SceneControl::Framer> countedBy;  // the next scene counts from 0 again
        std::int64_t mNextUpdateFrame = 0;
    };
    void OnEnter() override {
        UnitAction::OnEnter();
        auto& shared = The<Shared>();
        if (const auto framer = SceneControl::Framer::Instance(); framer != shared.countedBy) shared = {framer};
        if (shared.mNextUpdateFrame >= CurrentFrame()) return;
        shared.mNextUpdateFrame = CurrentFrame() + ZQ::Config::InGameConfig::Single().unitNavCalculateInterval;
        if (const auto manager = ZQ::NavMeshManager::Instance()) manager->UpdateNavMesh();
    }
};

// ---- on the path grid; a unit without a move agent stays where it is ----

struct AStarMoveAction : UnitAction {
    void OnEnter() override {
        UnitAction::OnEnter();
        Motion("Run");
        if (const auto agent = mUnitCore->moveAgent)
            agent->SetDestination(ToFixedPointVector3(mUnitCore->MoveTargetPos()), mUnitCore->onMoveDone);
    }
    void OnExit() override {
        Motion("UnRun");
        if (mUnitCore->moveAgent) mUnitCore->moveAgent->Stop();
    }
};

// Round and round the scene's first way-point path; every other one of these goes the other way.
class AStarMultiPointMoveAction : public UnitAction {
  public:
    void OnAwake() override {
        UnitAction::OnAwake();
        mUnitCore->pathContainer = The<engine::World>().Find<ZQ::PathManager>();
        if (mUnitCore->pathContainer)
            for (const Vec3 point : mUnitCore->pathContainer->GetPathPoints())
                mTargetMovePosList.push_back(ToFixedPointVector3(point));
        if (++The<Made>().count % 2) std::ranges::reverse(mTargetMovePosList);
    }
    void OnEnter() override {
        UnitAction::OnEnter();
        if (const auto agent = mUnitCore->moveAgent) {
            agent->onMove = [animation = mUnitCore->unitAnimation] { animation->Request("Walk"); };
            agent->onStop = [animation = mUnitCore->unitAnimation] { animation->Request("StopWalk"); };
        }
        GoOn();
    }
    void OnUpdate() override {
        UnitAction::OnUpdate();
        if (*hasArrived || !hasSetOut) GoOn();
    }
    void OnExit() override {
        Motion("StopWalk");
        if (mUnitCore->moveAgent) mUnitCore->moveAgent->Stop();
    }

  private:
    struct Made {
        unsigned count = 0;
    };
    // Never from within the arrival: points that share a node would follow each other without end. A point without a
    // way is passed over.
    void GoOn() {
        if (!mUnitCore->moveAgent || mTargetMovePosList.empty()) return;
        if (std::exchange(*hasArrived, false)) ++mCurrentIndex;
        const auto onNext = [hasArrived = hasArrived] { *hasArrived = true; };
        hasSetOut = true;
        if (!mUnitCore->moveAgent->SetDestination(mTargetMovePosList[mCurrentIndex % mTargetMovePosList.size()],
                                                  onNext))
            onNext();
    }

    std::vector<FixedPointVector3> mTargetMovePosList;
    std::size_t mCurrentIndex = 0;
    bool hasSetOut = false;  // a first state is entered before the unit has its agent
    std::shared_ptr<bool> hasArrived = std::make_shared<bool>();
};

// ---- pauses ----

struct HoldonAction : UnitAction {
    void OnAwake() override {
        UnitAction::OnAwake();
        oneTimeExcuteInterval = 120;
        mOneTimeEventAction = [this] { SetCondition(Condition::Holdon, false); };
    }
    void OnEnter() override {
        UnitAction::OnEnter();
        ResetMotions();
        mUnitCore->StopMove();
    }
};

struct RepathAction : UnitAction {
    static constexpr int mRepathInterval = 120;  // updates
    int mRepathFrame = 0;

    void OnEnter() override { UnitAction::OnEnter(), mRepathFrame = mRepathInterval; }
    void OnUpdate() override {
        UnitAction::OnUpdate();
        if (mRepathFrame >= 1)
            --mRepathFrame;
        else
            SetCondition(Condition::Run, true);
    }
};

}  // namespace

void AddMoveActions(FSMActionTypes& types) {
    types.Add<MoveAction>("MoveAction");
    types.Add<RunAction>("RunAction");
    types.Add<WalkAction>("WalkAction");
    types.Add<NavCalculateAction>("NavCalculateAction");
    types.Add<AStarMoveAction>("AStarMoveAction");
    types.Add<AStarMultiPointMoveAction>("AStarMultiPointMoveAction");
    types.Add<HoldonAction>("HoldonAction");
    types.Add<RepathAction>("RepathAction");
}

}  // namespace Graywick::AI::FSM
