/*
 * Checks the grid path searches against a plain cheapest-first search on random fields, then one
 * behaviour at a time on small hand-made grids. A field marks its obstacles on a grid, an agent
 * returns a vector of node pointers, and the field walks that path again to add up its cost, so a
 * way that cuts a corner fails even when its cost looks right. The float grid and its agent are
 * components on scene nodes, while the fixed-point agents share one grid that is made without a
 * scene.
 */
#include <queue>
#include <random>

#include "SceneApp.h"
#include "ai/pathfinding/GridView.h"
#include "ai/pathfinding/fixed/FixedPointPathAgent.h"
#include "ai/pathfinding/float/MoveAgent.h"
#include "ai/pathfinding/float/PathAgent.h"
#include "ai/pathfinding/int/PathAgent.h"

using namespace Graywick::PathFinding;
using namespace FixedPoint;

namespace {

// A field of obstacles, and the plain way through it.
struct Field {
    static constexpr int Width = 14, Depth = 9;
    bool blocked[Width][Depth];

    Field(std::mt19937& chance, unsigned percent) {
        // The test seeds the generator and draws from it in a fixed order, so each run sees the
        // same fields. With 0 percent nothing is blocked, since no remainder is below 0.
        for (auto& column : blocked)
            for (bool& cell : column) cell = chance() % 100 < percent;
    }
    bool IsFree(int x, int z) const { return x >= 0 && x < Width && z >= 0 && z < Depth && !blocked[x][z]; }
    // The length check refuses both standing still and jumps. A diagonal step also needs the two
    // cells beside it, so no corner is cut: from (2, 2) to (3, 3) both (3, 2) and (2, 3) must be
    // free.
    bool CanStep(int x, int z, int dx, int dz) const {
        return std::max(std::abs(dx), std::abs(dz)) == 1 && IsFree(x + dx, z + dz) && IsFree(x + dx, z) &&
               IsFree(x, z + dz);
    }
    // The least cost; -1 without a way.
    int Cheapest(int x0, int z0, int x1, int z1, int straight, int diagonal) const {
        // The set serves as a priority queue, because tuples compare by cost first. A cell can
        // wait in it several times; its cheapest entry comes out first and the rest are dropped by
        // way of done. The start is not checked here, so the caller has to make sure that it is
        // free.
        std::set<std::tuple<int, int, int>> open{{0, x0, z0}};
        std::set<std::pair<int, int>> done;
        while (!open.empty()) {
            const auto [cost, x, z] = open.extract(open.begin()).value();
            if (x == x1 && z == z1) return cost;
            if (!done.emplace(x, z).second) continue;
            for (int dx = -1; dx <= 1; ++dx)
                for (int dz = -1; dz <= 1; ++dz)
                    if (CanStep(x, z, dx, dz)) open.emplace(cost + (dx && dz ? diagonal : straight), x + dx, z + dz);
        }
        return -1;
    }
    template <class Grid>
    void Mark(Grid& grid) const {
        for (auto& node : grid.NodeList()) node.IsBlock = blocked[node.x][node.z];
        grid.CalculateNeighbors();
    }
    // Its cost; -1 for none. It must lead from the one to the other by steps that are allowed.
    template <class N>
    int Walk(const std::vector<N*>& path, int x0, int z0, int x1, int z1, int straight, int diagonal) const {
        // No way is an empty path. When start and end are the same cell, the path is one node and
        // costs 0, which is a success.
        if (path.empty()) return -1;
        EXPECT_TRUE(path.front()->x == x0 && path.front()->z == z0 && path.back()->x == x1 && path.back()->z == z1);
        int cost = 0;
        for (std::size_t i = 1; i < path.size(); ++i) {
            const int dx = path[i]->x - path[i - 1]->x, dz = path[i]->z - path[i - 1]->z;
            EXPECT_TRUE(CanStep(path[i - 1]->x, path[i - 1]->z, dx, dz));
            cost += dx && dz ? diagonal : straight;
        }
        return cost;
    }
};

std::shared_ptr<FixedPointGrid> OpenGrid(int xCount, int zCount) {
    const auto grid = std::make_shared<FixedPointGrid>();
    grid->Init({.xCount = xCount, .zCount = zCount});
    for (auto& node : grid->NodeList()) node.Enable = true;
    return grid;
}

struct FloatScene : SceneApp {
    FloatScene(int xCount, int yCount) {
        grid = scene.AddChild("Grid").Add<Float::Grid>();
        grid->xCount = xCount, grid->yCount = yCount;
        grid->Init();
        agent = scene.AddChild("Agent").Add<Float::PathAgent>();
        Frames();
    }
    Ref<Float::Grid> grid;
    Ref<Float::PathAgent> agent;
};

}  // namespace

TEST(PathSearch, AllThreeFindAWayExactlyWhereAPlainSearchDoes) {
    FloatScene app(Field::Width, Field::Depth);
    // Walk accepts only steps to adjacent cells, and a smoothed path leaves out the cells along a
    // straight run.
    app.agent->isSmooth = false;
    const auto fixedGrid = OpenGrid(Field::Width, Field::Depth);
    FixedPointPathAgent fixedAgent(fixedGrid), secondAgent(fixedGrid);
    const auto intGrid = app.scene.Add<Int::Grid>();
    intGrid->Init({.xCount = Field::Width, .zCount = Field::Depth});
    Int::PathAgent intAgent(intGrid);

    std::mt19937 chance(3);
    int found = 0, lost = 0;
    for (unsigned round = 0; round < 80; ++round) {
        // The 80 rounds go through densities of 0 to 44 percent and then 0 to 34, which yields
        // both open fields and goals that are cut off.
        const Field field(chance, round % 45);
        field.Mark(*fixedGrid), field.Mark(*intGrid), field.Mark(*app.grid);
        for (int i = 0; i < 8; ++i) {
            const int x0 = int(chance() % Field::Width), z0 = int(chance() % Field::Depth);
            const int x1 = int(chance() % Field::Width), z1 = int(chance() % Field::Depth);
            if (!field.IsFree(x0, z0)) continue;
            const auto walk = [&](const auto& path, int straight = 1, int diagonal = 1) {
                return field.Walk(path, x0, z0, x1, z1, straight, diagonal);
            };
            const int steps = field.Cheapest(x0, z0, x1, z1, 1, 1), cost = field.Cheapest(x0, z0, x1, z1, 100, 140);
            ++(steps < 0 ? lost : found);
            auto *from = fixedGrid->GetNode(x0, z0), *to = fixedGrid->GetNode(x1, z1);
            EXPECT_EQ(walk(secondAgent.StartFindFast(from, to)), steps);
            const int costs[] = {
                walk(fixedAgent.StartFind(from, to), 100, 140),
                walk(intAgent.StartFind(intGrid->GetNode(x0, z0), intGrid->GetNode(x1, z1)), 100, 140),
                walk(app.agent->StartFind(app.grid->GetNode(x0, z0), app.grid->GetNode(x1, z1)), 100, 140)};
            for (const int got : costs) {
                EXPECT_EQ(got < 0, cost < 0);
                // A way with the fewest steps costs at most 140 for each of them, and the cheapest
                // way costs at least 100 for as many, so the fewest steps stay within 1.4 times
                // the least cost. With a least cost of 240, results from 240 to 336 pass.
                EXPECT_TRUE(cost < 0 || (got >= cost && got <= cost * 1.4)) << got << " for " << cost;
            }
        }
    }
    EXPECT_GT(found, 200);
    EXPECT_GT(lost, 50);
}

TEST(PathSearch, TheFixedPointSearchGoesRoundRoadsAndEndsButNeverBeginsOffTheGround) {
    TestApp app;
    const auto grid = OpenGrid(3, 3);
    FixedPointPathAgent agent(grid);
    auto *west = grid->GetNode(0, 1), *middle = grid->GetNode(1, 1), *east = grid->GetNode(2, 1);
    EXPECT_EQ(agent.StartFind(west, east), (FixedPointPath{west, middle, east}));
    middle->consumeRoadSizePlus = 4;
    EXPECT_NE(agent.StartFind(west, east).at(1), middle);
    auto slow = agent.StartFindSlowly(west->pos, east->pos);
    app.Frames(2);
    EXPECT_FALSE(slow.Ready());
    app.Frames(9);
    EXPECT_EQ(slow.Result(), agent.StartFind(west, east));

    east->Enable = false;
    EXPECT_EQ(agent.StartFind(west, east).back(), east);
    EXPECT_TRUE(agent.StartFind(east, west).empty());
    EXPECT_TRUE(agent.StartFind(west->pos, {9, 0, 9}).empty());
    middle->IsBlock = true;
    EXPECT_EQ(agent.GetAvailableNode(*east), grid->GetNode(2, 0));
}

TEST(PathSearch, PlacesLeadToTheirNodes) {
    SceneApp app;
    FixedPointGrid town;
    town.Init({.nodeWidth = 0.5, .xCount = 120, .zCount = 120});
    EXPECT_EQ(town.GetNode(0, 0)->pos, FixedPointVector3(-29.75, 0, -29.75));
    // Node 0 sits at -29.75 and the nodes are 0.5 apart, so the origin lies 59.5 nodes along and
    // 0.5 lies 60.5 along. Both belong to 60, as when halves are rounded to the even number. The
    // place 30 lies at 119.5, which becomes 120, one past the last index.
    EXPECT_EQ(town.GetNode(FixedPointVector3::zero), town.GetNode(60, 60));
    EXPECT_EQ(town.GetNode(FixedPointVector3(0.5, 0, 0.5)), town.GetNode(60, 60));
    EXPECT_EQ(town.GetNode(FixedPointVector3(30, 0, 30)), nullptr);
    EXPECT_EQ(town.GetNearestNodes({30, 0, 30}, 2, 3).front(), town.GetNode(118, 117));
    EXPECT_EQ(town.GetValidNode({}), nullptr);
    town.GetNode(63, 58)->Enable = town.GetNode(50, 60)->Enable = true;
    EXPECT_EQ(town.GetValidNode({}), town.GetNode(63, 58));

    const auto whole = app.scene.Add<Int::Grid>();
    whole->Init();
    EXPECT_EQ(whole->GetNode(Int::Vector3Int{150, 0, 250}), whole->GetNode(1, 2));
    EXPECT_EQ(whole->GetNearestNode({-5, 0, 99999}), whole->GetNode(0, 49));

    const auto view = app.scene.AddChild("View").Add<GridView>();
    view->InitGridView();
    // The first place falls into cell (10, 0). The second lies outside, and (19, 10) is where a
    // clamp to the edge of 20 columns would have put it, so that cell must keep its colour.
    view->BlockNodes({{0.5f, 0, -9.5f}, {11, 0, 0}});
    EXPECT_EQ(view->Alpha(), 0);
    EXPECT_EQ(view->ColorOf(10, 0), view->blockColor);
    EXPECT_EQ(view->ColorOf(19, 10), view->normalColor);
}

TEST(PathSearch, AStraightenedPathStaysClearOfObstacles) {
    FloatScene app(9, 9);
    EXPECT_EQ(app.agent->StartFind(app.grid->GetNode(0, 0), app.grid->GetNode(4, 0)),
              Float::Path{app.grid->GetNode(4, 0)});
    // The box covers column 4 from row 0 to row 5, so the way from column 3 to column 5 has to
    // lead round by row 6.
    app.Box({4.5f, 0, 3}, {1, 2, 6}, Float::Grid::blockLayer);
    app.grid->recalculateBlocks = true;
    app.Frames();
    EXPECT_EQ(app.grid->Raycast(*app.grid->GetNode(0, 2), *app.grid->GetNode(8, 2)), app.grid->GetNode(4, 2));
    EXPECT_TRUE(app.grid->GetNearest(app.grid->GetNode(4, 2), 3).empty());

    const auto legs = app.agent->node->Add<Float::MoveAgent>();
    legs->movePerFrame = 0.2f;
    for (const bool isRaycast : {false, true}) {
        app.agent->node->SetPosition({3.5f, 0, 0.5f});
        app.agent->pathModifier.isRaycast = isRaycast;
        legs->Move(app.agent->StartFind({5.5f, 0, 0.5f}));
        // The way round is at most about 14 long, or 70 frames at 0.2 each. The cell is checked in
        // each frame, because a leg between two free cells can still cross a blocked one.
        for (int i = 0; i < 200; ++i) {
            app.Frames();
            ASSERT_FALSE(app.agent->CurrentNode()->IsBlock);
        }
        EXPECT_AT(app.agent->node->Position(), 5.5f, 0, 0.5f);
    }
}

TEST(PathSearch, TheNearestCellsAreNeverBehindAWallThatCameAfterTheLinks) {
    FloatScene app(5, 1);
    // The neighbours are not calculated again after this, so GetNearest has to look at the flag
    // itself. Otherwise cells 3 and 4 would be reached through the old links.
    app.grid->GetNode(2, 0)->IsBlock = true;
    EXPECT_EQ(app.grid->GetNearest(app.grid->GetNode(1, 0), 3), Float::Path{app.grid->GetNode(0, 0)});
}

TEST(PathSearch, ThePoolBeginsNoSearchOnceItsBudgetIsSpent) {
    FloatScene app(20, 20);
    auto& pool = Float::PathAgentPool::GetInstance();
    EXPECT_EQ(&pool, &Float::PathAgentPool::GetInstance());
    pool.maxSearchNodePerFrame = 20;
    std::string done;
    const auto ask = [&](char name) {
        return pool.StartFind(app.agent, app.grid->GetNode(0, 0), app.grid->GetNode(19, 19),
                              [&, name](auto) { done += name; });
    };
    // The way from corner to corner has at least 20 nodes, so the first search uses up the budget
    // of 20 but is still finished in its frame. The second request is withdrawn before its turn,
    // and the third waits for the next frame.
    ask('a'), pool.Remove(ask('b')), ask('c');
    app.Frames();
    EXPECT_EQ(done, "a");
    app.Frames();
    EXPECT_EQ(done, "ac");
}
