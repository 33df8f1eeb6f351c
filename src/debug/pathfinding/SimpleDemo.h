// Tries the fixed-point search: a tap on the ground leaves a marker and searches the way there from the target.
#pragma once
#include "ai/pathfinding/fixed/FixedPointMoveAgent.h"
#include "engine/scene/Node.h"

namespace Graywick::PathFinding::FixedPoint {

class SimpleDemo : public Component {
  public:
    Ref<engine::Node> target;  // where searches begin
    FixedPointPath lastPath;

    // Has a new capsule walk it, from the origin.
    void DoMove(const FixedPointPath& searchComplete);
    void OnWalk() { DoMove(lastPath); }
    std::shared_ptr<FixedPointMoveAgent> CreateMoveAgent();

    // After the scene's camera and its obstacles.
    void OnCreate() override;
    void OnUpdate() override;
    void OnFixedUpdate() override;
    DESCRIBED

  private:
    std::shared_ptr<FixedPointPathAgent> mPathAgent;
    std::shared_ptr<FixedPointMoveAgent> mMoveAgent;
};

}  // namespace Graywick::PathFinding::FixedPoint
