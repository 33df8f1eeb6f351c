// Walks a path on the fixed-point grid, a little in each fixed step. It books the node that it goes to, gives way to
// other agents and takes turns with them on bridges. It moves only a record; its owner shows that through the
// callbacks.
#pragma once
#include <deque>
#include <functional>

#include "ai/pathfinding/fixed/FixedPointGrid.h"

namespace Graywick::PathFinding::FixedPoint {

class FixedPointPathAgent;

struct FixedPointTransform {
    FixedPointVector3 position, eulerAngles, forward;
};

using PathMoveAction = std::function<void()>;

// Always owned by a shared pointer.
class FixedPointMoveAgent : public std::enable_shared_from_this<FixedPointMoveAgent> {
  public:
    static constexpr int AVOID_INTERVAL = 20;  // ticks between two decisions about others
    static constexpr int MIN_AVOID_COUNT = 2;  // nodes that it looks ahead
    static constexpr int MAX_MOVE_COUNT = 3;   // nodes in a tick
    static constexpr int WaitTime = 40;        // ticks that it waits at least
    static constexpr int Patience = 300;       // and at most: then it squeezes past

    FixedPointMoveAgent(std::shared_ptr<FixedPointPathAgent> pathAgent, std::shared_ptr<FixedPointTransform> moved)
        : transform(std::move(moved)), paths(std::move(pathAgent)) {}
    ~FixedPointMoveAgent() { LeaveGrid(); }

    std::shared_ptr<FixedPointTransform> transform;
    int priority = 0;  // of two that are equally fast, the lower one waits

    PathMoveAction onMove, onStop;  // it sets out or goes on; it is made to wait
    std::function<void(const FixedPointTransform&)> onPositionChange, onNodeChange;
    // Lets the two last ones place and turn the node.
    void Carry(Ref<engine::Node> node);

    // It is given for a second of 60 ticks and read for one. Each who has booked the next node, and one more, share it:
    // alone it makes half of it.
    void SetSpeed(FixedPoint64 perSecond) { mSpeed = perSecond / 60; }
    FixedPoint64 Speed() const { return mSpeed; }

    // False where there is no way: then nothing changes, and nobody is called.
    bool SetDestination(FixedPointVector3 targetPos, PathMoveAction onMoveDone);
    // Through all the points. Legs without a way are left out.
    void SetDestination(const std::vector<FixedPointVector3>& points, PathMoveAction onMoveDone);
    // It stands on the first node.
    void SetPath(FixedPointPath nodes, PathMoveAction onMoveDone);
    // Plans anew, through the points that are still ahead.
    void ReDestination();
    // It keeps its place among the others.
    void Stop();
    // Stops, and gives up that place too.
    void LeaveGrid();
    void Block(FixedPointMoveAgent& waitFor);

    bool IsMoveDone() const { return !mIsMoving; }
    bool IsWaiting() const { return mIsBlocked || mIsWaitBridge; }
    FixedPointNode* CurrentNode() const { return currentNode; }

    void OnUpdate();

  private:
    struct Route {
        FixedPointPath nodes;
        std::deque<FixedPointNode*> stops;  // the ends of its legs
    };
    Route Plan(const std::vector<FixedPointVector3>& points) const;
    void Follow(Route route, PathMoveAction onMoveDone);
    void MoveToNextPoint();
    void DoMove();
    void Unbook();
    void StandOn(FixedPointNode* node);

    bool IsWayFree();
    void GoRound(FixedPointMoveAgent& other, FixedPointPath ahead);
    void WaitForOther();

    bool CheckUpOnBridge();
    bool TryEnterBridge();
    void LeaveBridge();
    void EndBridgeWait();

    std::shared_ptr<FixedPointPathAgent> paths;
    FixedPoint64 mSpeed;

    FixedPointPath mPath;
    std::deque<FixedPointNode*> stops;
    PathMoveAction mOnMoveDone;
    std::size_t mCurrentIndex = 0;  // of the node that it goes to
    bool mIsMoving = false;

    FixedPointNode *currentNode = nullptr, *mCurrentBookNode = nullptr;
    int mUnitCountWhenEnterNode = 1;

    bool mIsBlocked = false, mIsWaitBridge = false;
    std::weak_ptr<FixedPointMoveAgent> mWaitingMoveAgent;
    std::weak_ptr<FixedPointMoveAgent> squeezedPast;  // is not in its way for the rest of this path
    std::int64_t blockedAt = 0, mNextAvoid = 0;
    int heldTicks = 0;             // since it has last got on; one wait may follow another at once
    Ref<FixedPointBridge> bridge;  // that it is on
};

}  // namespace Graywick::PathFinding::FixedPoint
