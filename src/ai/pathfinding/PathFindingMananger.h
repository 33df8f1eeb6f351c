// The town's path grid, its search, and the move agents that walk on it. The town makes a new one whenever it is set
// up, and ticks it in each fixed step.
#pragma once
#include "ai/pathfinding/fixed/NodeEnableUtility.h"

namespace Graywick::PathFinding {

namespace FixedPoint {
class FixedPointPathAgent;
struct FixedPointTransform;
}  // namespace FixedPoint

class PathFindingMananger {
  public:
    using Vector = FixedPoint::FixedPointVector3;
    using MoveAgent = std::shared_ptr<FixedPoint::FixedPointMoveAgent>;
    static constexpr int X_COUNT = 120, Z_COUNT = 120;
    static constexpr float NODE_WIDTH = 0.5f;

    // Made on first use.
    static PathFindingMananger& Single();
    static bool HasInstance();
    // Takes the place of the one before, whose agents stand still from now on. Only the colliders that are there now
    // mark its grid; that is built when somebody first needs it, so a scene without agents pays nothing.
    static void NewInstance();

    // Each has the right of way over those that come later.
    MoveAgent CreateMoveAgent(std::shared_ptr<FixedPoint::FixedPointTransform> transform,
                              FixedPoint::FixedPoint64 speed);
    void RemoveMoveAgent(const MoveAgent& agent);
    void OnUpdate();

    const std::shared_ptr<FixedPoint::FixedPointPathAgent>& PathAgent();
    FixedPoint::FixedPointGrid& Grid();
    FixedPoint::FixedPointNode* GetNode(Vector position) { return Grid().GetNode(position); }
    FixedPoint::FixedPointNode* GetValidNode(Vector position) { return Grid().GetValidNode(position); }
    // Empty where there is no way.
    FixedPoint::FixedPointPath Find(Vector start, Vector end);
    FixedPoint::FixedPointPath Find(engine::Vec3 start, engine::Vec3 end);

    // The navigation mesh is not this class's business: it only says so.
    static void InitNavPathFinding();
    void DrawDevelopmentView(engine::Node& into);

  private:
    void InitAStarPathFinding();

    FixedPoint::NodeEnableUtility::Colliders colliders = FixedPoint::NodeEnableUtility::SceneColliders();
    std::shared_ptr<FixedPoint::FixedPointPathAgent> mPathAgent;
    std::vector<MoveAgent> mMoveAgentList;
};

}  // namespace Graywick::PathFinding
