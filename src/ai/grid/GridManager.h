// Makes a scene's grids and finds them again. Their ids count from 0 in the order of making, and are never given twice.
#pragma once
#include "ai/grid/Grid.h"
#include "frame/single/Singletons.h"

namespace Graywick::AI {

class GridManager : public SimpleSingleComponent<GridManager> {
  public:
    static constexpr float MIN_CLOSE_HEIGHT = 0.25f;
    std::vector<GridSetting> gridSettings;

    // Forgets the grids that there are, and makes those of the settings.
    void InitGrids();
    Ref<Grid> CreateGrid(const GridSetting& gridSetting);
    Ref<Grid> GetGrid(int gridId) const;
    // Its node is left to the caller.
    void RemoveGrid(Ref<Grid> grid) { std::erase(gridList, grid); }
    // Those whose plane the box touches.
    std::vector<Ref<Grid>> GetClosedGrid(const engine::Bounds& bounds) const;
    const std::vector<Ref<Grid>>& Grids() const { return gridList; }
    int GridCount() const { return int(gridList.size()); }
    static bool IsOnGrid(int targetLayers, int gridLayer) {
        return unsigned(targetLayers) >> ((gridLayer - 1) & 31) & 1;
    }
    DESCRIBED

  private:
    std::vector<Ref<Grid>> gridList;
    int mGridIndex = 0;
};

}  // namespace Graywick::AI
