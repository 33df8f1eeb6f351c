// Places its children in cells of one size.
#pragma once
#include "engine/canvas/Layout.h"

namespace engine {

class GridGroup : public LayoutGroup {
  public:
    Vec2 cellSize{100, 100}, spacing;
    int constraintCount = 0;  // cells in a line; 0: as many as fit
    bool vertical = false;    // lines are columns, filled downward
    bool evenLines = false;   // where three fit, four stand as two and two
    void Measure(Places& all, int me, int axis) override;
    void Apply(Places& all, int me, int axis) override;
    DESCRIBED

  private:
    int PerLine(const Placed& me, int count) const;
};

}  // namespace engine
