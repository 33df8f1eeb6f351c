// What every character carries: it ties together its art, its legs and what chooses for it, and keeps where it is
// going, whom it meets and where it sits.
#pragma once
#include <memory>
#include <optional>

#include "ai/fixedpoint/FixedPoint64.h"
#include "ai/fsm/FiniteConstants.h"
#include "engine/navigation/NavMeshAgent.h"
#include "engine/scene/Node.h"
#include "townsfolk/animation/ELogicAction.h"

namespace ZQ {
class JHICharacterReactionService;
class JHUnitAnimation;
class MoveTarget;
class PathManager;
class Seat;
}  // namespace ZQ

namespace Graywick::PathFinding::FixedPoint {
class FixedPointMoveAgent;
struct FixedPointTransform;
}  // namespace Graywick::PathFinding::FixedPoint

namespace Graywick::AI {

class UnitAnimation;
class UnitArrowUI;
class UnitAsset;
class UnitCore;
class UnitDataModel;
class UnitHeadUI;
struct UnitAttribute;

// One side of a meeting.
struct Meet {
    Ref<UnitCore> mUnitCore;              // the partner
    ZQ::ELogicAction mLastLogicAction{};  // the move that it has interrupted
    engine::Vec3 meetTargetPos;
    bool isReady = false;  // it has arrived and turned
};

class UnitCore : public Component {
  public:
    using FixedPoint64 = Math::FixedPoint::FixedPoint64;

    int unitId = 0;  // the character's
    Ref<UnitAnimation> unitAnimation;
    Ref<ZQ::JHUnitAnimation> unitAnimationNew;
    Ref<UnitAsset> unitAsset;
    std::shared_ptr<UnitAttribute> unitAttribute;
    Ref<UnitDataModel> unitDataModel;
    Ref<UnitHeadUI> unitHeadUI;
    Ref<UnitArrowUI> unitArrowUI;
    Ref<engine::NavMeshAgent> navMeshAgent;
    std::shared_ptr<ZQ::JHICharacterReactionService> characterReactionService;
    std::shared_ptr<ZQ::MoveTarget> moveTarget;
    bool isEditor = false;  // it is posed for the room's fitting

    // Finds its parts. A unit that is put together before it is shown needs that by hand.
    virtual void Init();

    // ---- moving ----
    float walkSpeed = 0, runSpeed = 0, charaRadius = 0.5f;
    Ref<ZQ::PathManager> pathContainer;  // that it follows through the town
    Ref<engine::Node> moveTargetTrans;
    engine::Vec3 moveTargetPos;
    engine::Vec3 MoveTargetPos() const { return moveTargetTrans ? moveTargetTrans->Position() : moveTargetPos; }
    FixedPoint64 Speed() const { return mSpeed; }
    void SetSpeed(FixedPoint64 hundredths);
    // It keeps its path.
    void StopMove();
    void ReleaseMove();

    // ---- under a state machine ----
    std::shared_ptr<PathFinding::FixedPoint::FixedPointMoveAgent> moveAgent;  // on the town's path grid
    std::shared_ptr<PathFinding::FixedPoint::FixedPointTransform> fixedPointTransform;
    std::function<void()> onMoveDone;
    // Raises the condition Run of its AI.
    void MoveTo(engine::Vec3 targetPos, std::function<void()> onDone);
    FSM::FiniteConditionConstant conditionForMove{}, conditionAfterMoveDone{};
    // The little scene that it plays at the place to which it goes.
    FSM::FiniteConditionConstant normalFunCondition{};
    std::string normalFunAnimation, normalFunDialog;
    int normalFunWaiting = 0;  // in sixties of fixed steps

    // ---- meeting ----
    static constexpr double MEET_INTERVAL = 20;  // seconds
    std::optional<AI::Meet> meet;
    Ref<UnitCore> meetUnit;  // the partner of a meeting that has no record
    bool hasConditionAfterMoveDone = false, arriveMeetingArea = false;
    bool isBusy = true;      // with a meeting, or it has not walked yet
    bool IsMeetable = true;  // under a state machine: it walks, and is free for a meeting
    void Meet(AI::Meet with);
    void Meet(Ref<UnitCore> unit);
    void UnMeet();
    double NextMeetTime() const { return mNextMeetTime; }

    // ---- sitting ----
    float sitRotateDuration = 0.5f, sitMoveBackDuration = 1.2f, sitJumpDuration = 0.5f;
    Ref<engine::Node> seatTrans;
    const Ref<ZQ::Seat>& Seat() const { return mSeat; }
    // Gives back the one that it has.
    void SetSeat(Ref<ZQ::Seat> seat);
    void SitUp() { SetSeat(nullptr); }

    // In pixels, by the main camera.
    engine::Vec2 ScreenPosition() const;
    bool IsInScreen() const;

    void OnCreate() override { Init(); }
    void OnDestroy() override;
    DESCRIBED

  private:
    void SetMeeting(bool isMeeting);

    FixedPoint64 mSpeed;
    double mNextMeetTime = 0;
    Ref<ZQ::Seat> mSeat;
};

}  // namespace Graywick::AI

namespace ZQ {
using Graywick::AI::UnitCore;
}
