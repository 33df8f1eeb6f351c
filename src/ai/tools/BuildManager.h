// The beginnings of a scene in which buildings are placed: a path grid that knows what is taken, its view, and which
// building is under the finger.
#pragma once
#include "ai/pathfinding/fixed/FixedPointGrid.h"
#include "frame/single/Singletons.h"

namespace Graywick {

class BuildManager : public SimpleSingleComponent<BuildManager> {
  public:
    static constexpr int GridId = 99;

    double nodeWidth = 1, diagonalPlus = 1;
    int xCount = 60, zCount = 30;
    bool IsControllable = false;

    PathFinding::FixedPoint::FixedPointGrid& Grid() { return mFixedPointGrid; }
    // What is under the finger; the last one stays when there is none.
    void Select();
    const Ref<engine::Node>& SelectedBuilding() const { return mSelectedBuilding; }
    // Without effect so far.
    void Create() {}
    void Place() {}
    void Cancel() {}

    // After the scene's camera and its buildings.
    void OnCreate() override;
    DESCRIBED

  private:
    PathFinding::FixedPoint::FixedPointGrid mFixedPointGrid;
    Ref<engine::Node> mSelectedBuilding;
};

}  // namespace Graywick
