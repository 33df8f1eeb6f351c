/*
 * Checks the building grid: which cells a box covers, who blocks a cell, where free room is found,
 * and how the manager numbers its grids. GridApp lets the manager build two grids from its
 * settings, and the tests work mostly on the first, the floor. Its cells are a quarter of a unit
 * wide, 20 each way, and blocking them is what the searches and rays then run into.
 */
#include "ai/SceneApp.h"
#include "ai/grid/GridManager.h"

using engine::Bounds;
using Graywick::AI::Grid;
using Graywick::AI::GridManager;
using Graywick::AI::GridView;

namespace {

struct GridApp : SceneApp {
    GridApp() {
        // The settings must be there before InitGrids reads them. The second grid is tilted by 90
        // degrees and stands as a wall.
        manager->gridSettings = {{}, {.eulerAngles = {-90, 0, 0}}};
        manager->InitGrids();
        floor = manager->GetGrid(0);
    }
    Ref<GridManager> manager = scene.AddChild("Grids").Add<GridManager>();
    Ref<Grid> floor;
    Node &chair = scene.AddChild("Chair"), &rug = scene.AddChild("Rug");
};

Bounds Flat(float x0, float z0, float x1, float z1) { return Bounds::Between({x0, 0, z0}, {x1, 1, z1}); }

}  // namespace

TEST(Grid, Footprints) {
    GridApp app;
    // A box from 1 to 1.5 covers two cells each way, so 4, and its middle at 1.25 lies in cell 5.
    // A box that sticks out gets an anchor at which it would fit: 4 to 5.5 is six cells wide, and
    // around 17 they are 14 to 19.
    const struct {
        Bounds box;
        int cells;  // -1: beyond the grid
        bool isOut;
        const char* anchor;
    } cases[] = {
        {Flat(1, 1, 1.5f, 1.5f), 4, false, "5-5"},     {Flat(0.99996f, 1, 1.49996f, 1.5f), 4, false, "4-5"},
        {Flat(1.05f, 1, 1.2f, 1.5f), 0, false, "4-5"}, {Flat(4.55f, 0, 5.05f, 0.25f), 2, false, "19-0"},
        {Flat(4, 1, 5.5f, 1.25f), -1, true, "17-4"},   {Flat(-0.25f, 1, 0.75f, 1.25f), -1, true, "2-4"},
    };
    for (const auto& c : cases) {
        const auto cells = app.floor->GetNodeWithBound(c.box);
        // A box beyond the grid gets no list at all, while one that fits no cell gets an empty
        // list.
        EXPECT_EQ(cells ? int(cells->size()) : -1, c.cells) << c.anchor;
        EXPECT_EQ(app.floor->IsOutOfGrid(c.box), c.isOut) << c.anchor;
        EXPECT_EQ(app.floor->GetNearestNode(c.box)->ToString(), c.anchor);
    }
    // The far edge belongs to no cell: 5 / 0.25 is 20, and the last index is 19.
    EXPECT_FALSE(app.floor->GetNode(engine::Vec3{5, 0, 1}));
    EXPECT_EQ(app.floor->GetNearestNode(engine::Vec3{5, 0, 1}).x, 19);
    // Straight to two places this would be 0.12; 0.13 is what 0.125 rounds up to.
    EXPECT_FLOAT_EQ(Grid::RoundPosition(0.12496f), 0.13f);
    // Before the grid the last index is -1, and behind it the first one is, so neither end names a
    // cell there.
    for (const auto& [v, first, last] : {std::tuple{-0.1f, 0, -1}, {0.3f, 1, 1}, {5.1f, -1, 19}}) {
        EXPECT_EQ(app.floor->GetMinXIndex(v), first);
        EXPECT_EQ(app.floor->GetMaxZIndex(v), last);
    }
}

TEST(Grid, ACellIsFreeWhenItsLastBlockerHasLeftAndKeepsItsStateWhenTheGridGrows) {
    GridApp app;
    Grid& grid = *app.floor;
    auto* cell = grid.GetNode(2, 3);
    const auto color = [&] { return grid.View().ColorOf(2, 3); };
    // The chair blocks twice but leaves with a single unblocking, after which the rug still holds
    // the cell.
    for (Node* go : {&app.rug, &app.chair, &app.chair}) grid.BlockNodes({cell}, *go, true, false);
    grid.UnBlockNodes({cell}, app.chair, false);
    grid.ChangeSize(24, 24);
    EXPECT_EQ(grid.GetNode(2, 3)->blockGo, &app.rug);
    // Uses the pointer from before ChangeSize, so growing has to leave the old cells where they
    // are.
    grid.HoverNodes({cell});
    EXPECT_EQ(color(), GridView::blockColor);
    grid.UnBlockNodes({cell}, app.rug, false);
    grid.HoverNodes({cell});
    EXPECT_EQ(color(), GridView::hoverColor);

    grid.EnableOrDisableNodesArea({2, 1}, false);
    grid.BlockNodes({cell}, app.chair, true, false);
    EXPECT_FALSE(cell->IsBlock);
    grid.BlockNodes({cell, grid.GetNode(2, 4)}, app.chair, true, true);
    // The chair stands on two cells and is counted once.
    EXPECT_EQ(grid.CheckIfFurnitureOnGrid({0, 5}).size(), 1u);
}

TEST(Grid, FindsTheFreePlaceNearestToItsMiddle) {
    GridApp app;
    Grid& grid = *app.floor;
    // Blocks the columns 0 to 13 and leaves six free, 14 to 19.
    grid.BlockNodes(*grid.GetNodeWithBound(Flat(0, 0, 3.5f, 5)), app.chair, true, false);
    EXPECT_EQ(grid.GetFreeNodeNearCenter().ToString(), "14-10");
    // Four columns fit as 14 to 17 around 16; seven do not fit into six.
    for (const auto& [width, found] : {std::pair{4, "16-10"}, {7, "none"}}) {
        auto search = grid.GetFreeNodeNearCenterByRange(width, 3, [](auto& cell) { return cell.IsFree(); });
        app.Frames(3);
        ASSERT_TRUE(search.Done());
        EXPECT_EQ(search.Result() ? search.Result()->ToString() : "none", found);
    }
    EXPECT_EQ(grid.GetNearest(*grid.GetNode(14, 0), 2)[1]->ToString(), "14-1");
    // Looking left from column 19, the ray stops at the first blocked cell, in column 13.
    EXPECT_EQ(grid.Raycast(*grid.GetNode(19, 0), *grid.GetNode(0, 0))->ToString(), "13-0");
}

TEST(Grid, IsTouchedOverAllItsCellsAndEndsAtTheLastFade) {
    GridApp app;
    EXPECT_TRUE(engine::Raycast({{4.9f, 1, 4.9f}, {0, -1, 0}}, 1 << 14));
    // The hiding is still under way when the showing starts, and it must not have the last word.
    app.floor->View().DOHideGrid(), app.floor->View().DOShowGrid(), app.Seconds(0.6);
    EXPECT_EQ(app.floor->View().Alpha(), 1);
}

TEST(GridManager, NumbersGridsOnceAndTellsWhichABoxTouches) {
    GridApp app;
    // The settings took the numbers 0 and 1, and this grid takes 2. Its number is not given out
    // again, so the next one is 3.
    app.manager->RemoveGrid(app.manager->CreateGrid({}));
    EXPECT_FALSE(app.manager->GetGrid(2));
    EXPECT_EQ(app.manager->CreateGrid({.position = {0, 9, 0}})->node->name, "Grid-3");
    // The box at 0.3 is near enough to the floor and at 0.4 no longer is. The last one reaches
    // below the floor and close to the wall, so it touches both.
    for (const auto& [low, near, count] : {std::tuple{0.3f, 1.f, 1u}, {0.4f, 1.f, 0u}, {-0.5f, 0.1f, 2u}})
        EXPECT_EQ(app.manager->GetClosedGrid(Bounds::Between({1, low, near}, {2, 2, 2})).size(), count);
}
