// Walks its node along a path of the floating-point grid, the same distance in every frame.
#pragma once
#include "ai/pathfinding/float/Grid.h"

namespace Graywick::PathFinding::Float {

class MoveAgent : public Component {
  public:
    float movePerFrame = 0.8f;
    bool movable = true;

    // In place of the one that it is on.
    void Move(const Path& cells);
    bool IsMoveDone() const { return mCurrentIndex >= path.size(); }

    void OnUpdate() override;
    DESCRIBED

  private:
    std::vector<engine::Vec3> path;
    std::size_t mCurrentIndex = 0;
};

}  // namespace Graywick::PathFinding::Float
