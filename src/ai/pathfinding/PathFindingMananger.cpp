/*
 * Keeps the one current instance in a unique pointer and sends searches, node lookups and new move
 * agents through a single path agent. That agent and its grid are built on the first call of
 * PathAgent, from the colliders gathered when the instance was made. Move agents stay in a list in
 * the order of their creation, which sets both their priority and their turn in OnUpdate.
 */
#include "ai/pathfinding/PathFindingMananger.h"

#include "ai/pathfinding/fixed/FixedPointGridDebuger.h"
#include "ai/pathfinding/fixed/FixedPointMoveAgent.h"
#include "ai/pathfinding/fixed/FixedPointPathAgent.h"

namespace Graywick::PathFinding {

using namespace FixedPoint;

static auto& Current() { return engine::The<std::unique_ptr<PathFindingMananger>>(); }

PathFindingMananger& PathFindingMananger::Single() {
    if (!Current()) NewInstance();
    return *Current();
}

bool PathFindingMananger::HasInstance() { return bool(Current()); }
void PathFindingMananger::NewInstance() { Current() = std::make_unique<PathFindingMananger>(); }

// ---- the grid ----

void PathFindingMananger::InitAStarPathFinding() {
    GDebug::Log("InitAStarPathFinding");
    const auto grid = std::make_shared<FixedPointGrid>();
    grid->Init({.nodeWidth = NODE_WIDTH, .xCount = X_COUNT, .zCount = Z_COUNT});
    // The exchange leaves the member empty. PathAgent comes here only while mPathAgent is null, so
    // the colliders are needed just once.
    NodeEnableUtility::BlockForTown(grid, std::exchange(colliders, {}));
    mPathAgent = std::make_shared<FixedPointPathAgent>(grid);
}

void PathFindingMananger::InitNavPathFinding() { GDebug::Error.Log("使ってない"); }

const std::shared_ptr<FixedPointPathAgent>& PathFindingMananger::PathAgent() {
    if (!mPathAgent) InitAStarPathFinding();
    return mPathAgent;
}

FixedPointGrid& PathFindingMananger::Grid() { return PathAgent()->Grid(); }
FixedPointPath PathFindingMananger::Find(Vector start, Vector end) { return PathAgent()->StartFind(start, end); }

FixedPointPath PathFindingMananger::Find(engine::Vec3 start, engine::Vec3 end) {
    return Find(ToFixedPointVector3(start), ToFixedPointVector3(end));
}

void PathFindingMananger::DrawDevelopmentView(engine::Node& into) {
    FixedPointGridDebuger(Grid()).DrawDevelopmentView(into);
}

// ---- the agents ----

PathFindingMananger::MoveAgent PathFindingMananger::CreateMoveAgent(std::shared_ptr<FixedPointTransform> transform,
                                                                    FixedPoint64 speed) {
    const auto agent = std::make_shared<FixedPointMoveAgent>(PathAgent(), std::move(transform));
    agent->SetSpeed(speed);
    // Three agents get the priorities 0, -1 and -2. Counting on from the last in the list, not
    // from its size, keeps them falling after removals.
    if (!mMoveAgentList.empty()) agent->priority = mMoveAgentList.back()->priority - 1;
    return mMoveAgentList.emplace_back(agent);
}

void PathFindingMananger::RemoveMoveAgent(const MoveAgent& agent) {
    if (!agent) return;
    // The caller may still hold the agent, so its destructor cannot be relied on to give back its
    // node and bridge now.
    agent->LeaveGrid();
    std::erase(mMoveAgentList, agent);
}

// An agent's callbacks may add and remove agents, itself too.
void PathFindingMananger::OnUpdate() {
    // The copied pointer keeps an agent alive through its own tick even if it is removed, and an
    // index survives the list's growth.
    for (std::size_t i = 0; i < mMoveAgentList.size(); ++i) MoveAgent(mMoveAgentList[i])->OnUpdate();
}

}  // namespace Graywick::PathFinding
