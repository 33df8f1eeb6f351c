// Shows developers what a path grid knows: a small cube for each node. Red cannot be walked on, blue lacks links, green
// is open ground, yellow a road and white a bridge.
#pragma once
#include "ai/pathfinding/fixed/FixedPointGrid.h"

namespace Graywick::PathFinding::FixedPoint {

class FixedPointGridDebuger {
  public:
    explicit FixedPointGridDebuger(FixedPointGrid& grid) : mFixedPointGrid(grid) {}

    engine::Color ColorOf(const FixedPointNode& node) const;
    // As the grid is now, in the mesh of a node that stands at the origin.
    void DrawDevelopmentView(engine::Node& into) const;

  private:
    FixedPointGrid& mFixedPointGrid;
};

}  // namespace Graywick::PathFinding::FixedPoint
