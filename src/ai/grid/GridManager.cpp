/*
 * Turns each setting into a child node that carries a Grid, and answers lookups by walking the
 * list of them.
 */
#include "ai/grid/GridManager.h"

namespace Graywick::AI {

DESCRIBE_LAYOUT(GridManager, Component, FIELDS(gridSettings), ACTIONS())

void GridManager::InitGrids() {
    // Only the list is emptied: the old grids' nodes stay, and mGridIndex counts on.
    gridList.clear();
    for (const GridSetting& setting : gridSettings) CreateGrid(setting);
}

Ref<Grid> GridManager::CreateGrid(const GridSetting& gridSetting) {
    const std::string& name = gridSetting.gridName;
    const auto grid = node->AddChild(name.empty() ? engine::Format("Grid-{0}", mGridIndex) : name).Add<Grid>();
    grid->InitGrid(mGridIndex++, gridSetting);
    return gridList.emplace_back(grid);
}

Ref<Grid> GridManager::GetGrid(int gridId) const {
    // A listed grid may be gone already, so the reference is tested before its id is read.
    const auto found = std::ranges::find_if(gridList, [&](auto& grid) { return grid && grid->gridId == gridId; });
    return found == gridList.end() ? nullptr : *found;
}

std::vector<Ref<Grid>> GridManager::GetClosedGrid(const engine::Bounds& bounds) const {
    std::vector<Ref<Grid>> touched;
    for (const auto& grid : gridList)
        if (grid && grid->IsClosedGrid(bounds)) touched.push_back(grid);
    return touched;
}

}  // namespace Graywick::AI
