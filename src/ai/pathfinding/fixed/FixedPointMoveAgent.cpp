/*
 * Walks an agent along mPath tick by tick and settles who goes first through marks on the shared
 * nodes and bridges. Follow starts a route; after that OnUpdate first looks whether a wait is
 * over, then DoMove spends the tick's distance and calls MoveToNextPoint at each node reached,
 * which books the next. IsWayFree settles meetings on open ground, CheckUpOnBridge those at
 * bridges. Bookings, places and bridge entries have to be given back, which LeaveGrid does in one
 * go.
 */
#include "ai/pathfinding/fixed/FixedPointMoveAgent.h"

#include "ai/pathfinding/fixed/FixedPointBridge.h"
#include "ai/pathfinding/fixed/FixedPointPathAgent.h"
#include "ai/scene/Framer.h"
#include "engine/world/Geometry.h"

namespace Graywick::PathFinding::FixedPoint {

static std::int64_t Now() { return SceneControl::Framer::CurrentFrame(); }

// By a copy: whoever is called may put another in its place.
template <class Callback, class... A>
static void Tell(Callback callback, const A&... args) {
    if (callback) callback(args...);
}

void FixedPointMoveAgent::Carry(Ref<engine::Node> node) {
    onPositionChange = [node](const FixedPointTransform& now) {
        if (node) node->SetPosition(now.position.ToVector3());
    };
    onNodeChange = [node](const FixedPointTransform& now) {
        if (!node) return;
        node->SetPosition(now.position.ToVector3());
        node->SetRotation(engine::LookRotation(now.forward.ToVector3()));
    };
}

// ---- routes ----

FixedPointMoveAgent::Route FixedPointMoveAgent::Plan(const std::vector<FixedPointVector3>& points) const {
    Route route;
    FixedPointVector3 from = transform->position;
    for (const auto& to : points) {
        const auto leg = paths->StartFind(from, to);
        if (leg.size() < 2) continue;
        // A leg begins on the node where the one before ended, so that node is skipped: A B C and
        // C D give A B C D, with the stops C and D.
        route.nodes.insert(route.nodes.end(), leg.begin() + !route.nodes.empty(), leg.end());
        route.stops.push_back(leg.back());
        from = to;
    }
    return route;
}

bool FixedPointMoveAgent::SetDestination(FixedPointVector3 targetPos, PathMoveAction onMoveDone) {
    auto path = paths->StartFind(transform->position, targetPos);
    if (path.empty()) return false;
    SetPath(std::move(path), std::move(onMoveDone));
    return true;
}

void FixedPointMoveAgent::SetDestination(const std::vector<FixedPointVector3>& points, PathMoveAction onMoveDone) {
    Follow(Plan(points), std::move(onMoveDone));
}

void FixedPointMoveAgent::SetPath(FixedPointPath nodes, PathMoveAction onMoveDone) {
    Route route{std::move(nodes)};
    if (!route.nodes.empty()) route.stops = {route.nodes.back()};
    Follow(std::move(route), std::move(onMoveDone));
}

void FixedPointMoveAgent::ReDestination() {
    std::vector<FixedPointVector3> points;
    for (const auto* stop : stops) points.push_back(stop->pos);
    if (points.size() == 1)
        SetDestination(points.front(), mOnMoveDone);
    else if (Route route = Plan(points); !route.nodes.empty())
        Follow(std::move(route), mOnMoveDone);
}

void FixedPointMoveAgent::Follow(Route route, PathMoveAction onMoveDone) {
    // This reads mPath at mCurrentIndex, so it must come before either changes.
    EndBridgeWait();
    squeezedPast.reset();
    mPath = std::move(route.nodes), stops = std::move(route.stops);
    mOnMoveDone = std::move(onMoveDone);
    mCurrentIndex = 0;
    mIsMoving = true;
    if (!mPath.empty()) Tell(onMove);
    // onMove may have stopped the agent. An empty or one-node path ends within this call and
    // reports onMoveDone at once.
    if (mIsMoving) MoveToNextPoint();
}

void FixedPointMoveAgent::Stop() {
    EndBridgeWait();
    mPath.clear();
    mIsMoving = false;
}

void FixedPointMoveAgent::LeaveGrid() {
    // The destructor comes here too. Without these steps a node's count would stay raised and a
    // bridge would keep a bare pointer to a dead agent.
    Stop();
    Unbook();
    StandOn(nullptr);
    LeaveBridge();
}

// ---- walking ----

void FixedPointMoveAgent::OnUpdate() {
    if (mIsWaitBridge) {
        if (TryEnterBridge()) EndBridgeWait(), Tell(onMove);
    } else if (mIsBlocked) {
        WaitForOther();
    }
    if (mIsMoving) DoMove();
}

void FixedPointMoveAgent::DoMove() {
    // At 6 a second mSpeed is 0.1, so an agent alone covers 0.05 a tick, and one that booked the
    // node as the second covers 0.1 / 3. The share is fixed on booking; later arrivals do not
    // change it.
    FixedPoint64 budget = mSpeed / mUnitCountWhenEnterNode;
    int moves = 0;
    while (budget > 0 && moves < MAX_MOVE_COUNT && mIsMoving && !IsWaiting()) {
        // This does not spin: on false the agent is either blocked, which ends the loop, or has
        // gone round with mNextAvoid in the future, which lets the next check pass.
        if (!IsWayFree()) continue;
        const FixedPoint64 rest = FixedPointVector3::Distance(transform->position, mPath[mCurrentIndex]->pos);
        const FixedPoint64 step = std::min(budget, rest);
        transform->position += transform->forward * step;
        budget -= step;
        if (step == rest) MoveToNextPoint();
        StandOn(paths->Grid().GetNode(transform->position));
        ++moves;
    }
    if (!moves) return;
    heldTicks = 0;
    Tell(onPositionChange, *transform);
}

void FixedPointMoveAgent::MoveToNextPoint() {
    // Asked first, so that an agent held at a bridge keeps its booking of this node.
    if (!CheckUpOnBridge()) return;
    // The last stop stays, so that ReDestination still has a goal.
    if (stops.size() > 1 && mPath[mCurrentIndex] == stops.front()) stops.pop_front();
    Unbook();
    if (++mCurrentIndex >= mPath.size()) {
        mIsMoving = false;
        return Tell(mOnMoveDone);
    }
    mCurrentBookNode = mPath[mCurrentIndex];
    mCurrentBookNode->moveAgent = weak_from_this();
    mUnitCountWhenEnterNode = ++mCurrentBookNode->unitCount + 1;
    transform->forward = (mCurrentBookNode->pos - transform->position).normalized();
    Tell(onNodeChange, *transform);
}

void FixedPointMoveAgent::Unbook() {
    if (mCurrentBookNode) --std::exchange(mCurrentBookNode, nullptr)->unitCount;
}

void FixedPointMoveAgent::StandOn(FixedPointNode* node) {
    if (currentNode) currentNode->moveAgent.reset();
    currentNode = node;
    if (currentNode) currentNode->moveAgent = weak_from_this();
}

// ---- other agents ----

// Where somebody has booked one of the next nodes, the faster of the two goes round and the other waits.
bool FixedPointMoveAgent::IsWayFree() {
    if (Now() < mNextAvoid || mPath[mCurrentIndex]->isBridge()) return true;
    const auto next = mPath.begin() + std::ptrdiff_t(mCurrentIndex) + 1;
    const std::span ahead(next, next + std::min<std::ptrdiff_t>(MIN_AVOID_COUNT, mPath.end() - next));
    for (const auto* node : ahead) {
        const auto other = node->unitCount > 0 ? node->moveAgent.lock() : nullptr;
        if (!other || other.get() == this || other == squeezedPast.lock()) continue;
        mNextAvoid = Now() + AVOID_INTERVAL;
        // At equal speed, priorities 0 and -1 send the first round and make the second wait.
        if (std::pair(other->mSpeed, other->priority) < std::pair(mSpeed, priority))
            GoRound(*other, {ahead.begin(), ahead.end()});
        else
            Block(*other);
        return false;
    }
    return true;
}

void FixedPointMoveAgent::GoRound(FixedPointMoveAgent& other, FixedPointPath ahead) {
    constexpr int Toll = 10;
    if (other.currentNode) ahead.push_back(other.currentNode);
    // The toll steers the search to other nodes yet leaves these open where there is no other way.
    // The list is a copy, as ReDestination replaces mPath.
    for (auto* node : ahead) node->consumeRoadSizePlus += Toll;
    ReDestination();
    for (auto* node : ahead) node->consumeRoadSizePlus -= Toll;
    other.Block(*this);
}

void FixedPointMoveAgent::Block(FixedPointMoveAgent& waitFor) {
    mWaitingMoveAgent = waitFor.weak_from_this();
    blockedAt = Now();
    mIsBlocked = true;
    Tell(onStop);
}

void FixedPointMoveAgent::WaitForOther() {
    // Ticks count only while there is a path to walk, and DoMove clears them once it gets on, so
    // waits in a row add up towards Patience.
    heldTicks += mIsMoving;
    if (Now() - blockedAt <= WaitTime) return;
    const auto other = mWaitingMoveAgent.lock();
    // Up to Patience it waits on while the other is alive and within 2 units. Beyond that it
    // ignores this agent for the rest of the path, and everybody for 20 ticks.
    if (heldTicks > Patience)
        squeezedPast = other, mNextAvoid = Now() + AVOID_INTERVAL;  // it gets on, whoever else is there
    else if (other && FixedPointVector3::Distance(transform->position, other->transform->position) <= 2)
        return;
    mIsBlocked = false;
    if (currentNode) currentNode->IsBlock = false;
    Tell(onMove);
}

// ---- bridges ----

// At each node. False holds it back.
bool FixedPointMoveAgent::CheckUpOnBridge() {
    if (mPath.empty()) return true;
    FixedPointNode& here = *mPath[mCurrentIndex];
    // At the end of the path this is the same node as here, so a bridge node there passes before
    // TryEnterBridge would read the node after it.
    const FixedPointNode& next = *mPath[std::min(mCurrentIndex + 1, mPath.size() - 1)];
    // The bridge is given back on its last node already, before the agent steps off.
    if (!next.isBridge()) return LeaveBridge(), true;
    if (here.isBridge() || TryEnterBridge()) return true;
    GDebug::Log("Stop");
    mIsWaitBridge = true;
    here.tempBlockMoveAgent = weak_from_this();
    // It arrives here once more when the bridge is free, also from a start beside the node's middle.
    transform->forward = (here.pos - transform->position).normalized();
    Tell(onStop);
    return false;
}

bool FixedPointMoveAgent::TryEnterBridge() {
    const FixedPointNode &here = *mPath[mCurrentIndex], &next = *mPath[mCurrentIndex + 1];
    if (!next.bridge || next.bridge == bridge) return true;
    const FixedPointVector3 direction = (next.pos - here.pos).normalized();
    // Both are directions of a single step and must be equal: while somebody who came in along +x
    // is on it, a diagonal entry waits just like one from the far side.
    if (next.bridge->isBridgeUsed() && next.bridge->forward != direction) return false;
    LeaveBridge();
    bridge = next.bridge;
    bridge->forward = direction;
    bridge->EnterBridge(*this);
    return true;
}

void FixedPointMoveAgent::LeaveBridge() {
    if (const auto left = std::exchange(bridge, nullptr)) left->OutBridge(*this);
}

void FixedPointMoveAgent::EndBridgeWait() {
    if (std::exchange(mIsWaitBridge, false)) mPath[mCurrentIndex]->tempBlockMoveAgent.reset();
}

}  // namespace Graywick::PathFinding::FixedPoint
