/*
 * Checks how furniture is loaded from records, placed on the floor and walls, measured against its
 * tables, and snapped to a lattice. Rooms are built from short lists of records, and pieces are
 * then lifted, moved and cancelled through the furniture controller. Most expectations concern
 * what must stay untouched: the other pieces when one is broken, or the old place when a move is
 * cancelled. One test walks the real goods table, so new furniture is measured without a new test.
 */
#include "master/IMasterDataManager.h"
#include "room/RoomApp.h"
#include "room/freedrag/Grids.h"
#include "room/freedrag/ItemDrag.h"

using engine::Vec3;
using Lumeria::IMaster::IMasterDataManager;
using enum RoomApp::Goods;

// The last number of a record is the piece it stands on: the mug stands on the table and the table
// on the jetty, though they are listed the other way round.
TEST(RoomLoading, ParentsComeFirstAtAnyDepthAndWhatIsBrokenCostsOnlyItself) {
    RoomApp app({{1, Mug, 55, 0, 55, 0, 2},
                 {2, Table, 205, 0, 205, 0, 3},
                 {3, Jetty},
                 {4, 99999},
                 {5, Jetty, 205, 0, 205, 0, 6},  // these two stand on each other
                 {6, Jetty, 205, 0, 205, 0, 5},
                 {7, Mug, 1005, 0, 105, 0, 77}});
    EXPECT_NEAR(app.Get(1)->node->Position().y, 1.4, 0.001);
    // Its parent 77 isn't among the records, so it lands on the floor grid instead of being lost.
    EXPECT_EQ(app.Get(7)->mainGrid, &app.Grid(0));
    // Of the seven records only the one with the unknown goods 99999 is left out. Pieces 5 and 6,
    // which name each other as parent, are both placed.
    EXPECT_EQ(app.Pieces().placedFurnitures.size(), 6u);
    app.Pieces().FollowRecords();
    // Following the same records a second time must not report the broken one again.
    EXPECT_EQ(app.reports.size(), 1u);

    app.Pieces().Drop(app.Get(3));
    // Dropping the jetty takes the table and the mug on it along, so 5, 6 and 7 remain and the
    // floor beneath is free again.
    EXPECT_EQ(app.Pieces().placedFurnitures.size(), 3u);
    EXPECT_TRUE(app.Grid(0).CenterNode().IsFree());
}

TEST(RoomLoading, APictureNearTheCornerStaysOnItsWall) {
    RoomApp app({{1, Picture, 0, 262, 605, 1}, {2, Picture, 0, 262, 80, 1}, {3, Picture, 80, 62, 0, 3}});
    for (const auto& [id, wall] : {std::pair{1, 1}, {2, 1}, {3, 2}}) {
        const auto piece = app.Get(id);
        EXPECT_EQ(piece->mainGrid->gridId, wall);
        // The height may shift by up to one unit when the picture is fitted to the grid, but the
        // angle must come back exactly, or the picture would hang on the other wall.
        EXPECT_NEAR(piece->Pose().PosY, piece->record.PosY, 1);
        EXPECT_EQ(piece->Pose().RotateAngle, piece->record.RotateAngle);
    }
}

TEST(Placing, WhoIsInWhoseWay) {
    RoomApp app({{1, Rug, 305, 0, 305},
                 {2, Table, 905, 0, 905},
                 {3, Picture, 0, 137, 880, 1},
                 {4, Chair, 1105, 0, 105},
                 {5, Rug, 905, 0, 405},
                 {6, Jetty, 305, 0, 805}});
    const struct {
        // The piece that is lifted, the corner it is moved to, and whether it may stand there. The
        // chair at 9, 9 runs into the table, and one rug may not lie on the other.
        int lifted;
        Vec3 corner;
        bool may;
    } cases[] = {
        {4, {3, 0, 3}, true},   {4, {9, 0, 9}, false}, {5, {7, 0, 7}, true},
        {5, {2, 0, 2}, false},  {6, {7, 0, 7}, true},  {4, {0, 0, 8.5f}, false},  // under a low picture
        {4, {40, 0, -9}, true},                                                   // held inside the room
    };
    for (const auto& c : cases) {
        const RoomFurniture before = app.Get(c.lifted)->Pose();
        app.Pieces().SetFurniture(app.Get(c.lifted));
        app.Pieces().SetNode(app.Grid(0), c.corner);
        EXPECT_EQ(app.Pieces().isPlaceable.Value(), c.may) << "case " << &c - cases;
        // Puts the piece back, so each case starts from the same room.
        app.Pieces().Cancel();
        EXPECT_EQ(app.Get(c.lifted)->Pose().PosX, before.PosX);
    }
}

TEST(Placing, ANewPieceTriesTheOtherWallAndItsCancelTakesNothingElseAlong) {
    RoomApp app({{1, Table}, {2, Mug, 55, 0, 55, 0, 1}});
    app.Pieces().ToggleFurnitureEdit();
    app.Seconds(0.4);
    // One wall is closed and the other opened, in turn. 3 - closedWall names the open one: 2 when
    // 1 is closed and 1 when 2 is.
    for (const int closedWall : {1, 2}) {
        for (const int wall : {1, 2}) app.Grid(wall).EnableOrDisableNodesArea({0, 48}, wall != closedWall);
        Go(app.Pieces().CreateFurniture(IMasterDataManager::Get<ZQ::MGoods>(int(Picture))));
        app.Frames(8);
        EXPECT_EQ(app.Pieces().currentFurniture->mainGrid->gridId, 3 - closedWall);
        EXPECT_TRUE(app.Pieces().isPlaceable.Value());
        app.Pieces().Cancel();
        // Cancelling removes only the new picture; the table and the mug on it are still there.
        EXPECT_EQ(app.Pieces().placedFurnitures.size(), 2u);
    }
}

// What is seen is what is touched and what takes room; and whoever sits down can get there.
TEST(FurnitureTables, EveryPieceFitsItsBoxAndHasItsSeatsInReach) {
    RoomApp app;
    int count = 0;
    for (const auto& goods : IMasterDataManager::GetList<ZQ::MGoods>()) {
        if (goods->category != ZQ::EProductionCategory::Furniture || ZQ::Room::IsTile(*goods)) continue;
        const auto piece = Furniture::Create(goods, *app.Room().node);
        const auto seen = engine::MeshBounds(*piece->node);
        ASSERT_TRUE(seen) << goods->id;
        const engine::Bounds box = piece->node->Get<engine::BoxCollider>()->WorldBounds();
        // Compares the lowest and the highest corners, so a box that is too small is noticed as
        // well as one that is too large. Each axis may differ by less than 0.45.
        for (const Vec3 off : {seen->Min() - box.Min(), seen->Max() - box.Max()})
            EXPECT_LT(std::max({std::abs(off.x), std::abs(off.y), std::abs(off.z)}), 0.45f) << goods->id;
        // The place where someone stands before sitting down has to be at least 0.35 in front of
        // the piece's edge: with a depth of 1 that means z of 0.85 or more.
        for (const auto& seat : piece->seats)
            EXPECT_GE(seat->BeforeSitDownPos().z - piece->FurnitureSize.z / 2, 0.35f) << goods->id;
        const auto sizes = IMasterDataManager::Get<ZQ::MFurnitureDetail>(goods->m_furniture_detail_id);
        const float margin = std::max(sizes->unwalkable_collider_size_x - sizes->mesh_collider_size_x,
                                      sizes->unwalkable_collider_size_z - sizes->mesh_collider_size_z);
        EXPECT_LE(margin, 0) << goods->id;  // it would shut people in between two pieces
        ++count;
    }
    // Guards against an empty or shortened table, with which the loop would pass without having
    // checked much.
    EXPECT_GE(count, 40);
    EXPECT_EQ(app.reports, std::vector<std::string>());
}

TEST(FreeDrag, PanelsKnowWhatStandsOnThemAndThingsSnapToTheirLattice) {
    RoomApp app;
    Node& panel = app.Room().node->AddChild("Panel");
    panel.SetActive(false);
    panel.Add<engine::BoxCollider>()->size = {0.4f, 0.1f, 0.4f};
    const auto grids = app.Room().node->AddChild("Panels").Add<Grids>();
    grids->GridPanelRef = panel;
    // Three rows of two columns make six panels, so index 5 is the last one. Panel 4 serves as the
    // neighbour that must not notice the bed.
    grids->rowCount = 3, grids->colCount = 2, grids->left = 1, grids->top = 5, grids->tickbase = 0.5f;
    Node& bed = app.Room().node->AddChild("Bed");
    // The tag is what makes the panel report a bed; the node carries no other furniture data.
    bed.tag = "NELIAROOM_FURNITURE_BED";
    bed.SetPosition({2.6f, 0, 6});
    bed.Add<engine::BoxCollider>();
    app.Frames(4);
    EXPECT_EQ(grids->panels[5]->furniture, FurnitureTypeEnum::BED);
    EXPECT_EQ(grids->panels[4]->furniture, FurnitureTypeEnum::NONE);
    bed.SetActive(false);
    app.Frames(3);
    // Panels keep looking, so a bed that is switched off no longer counts as standing there.
    EXPECT_EQ(grids->panels[5]->furniture, FurnitureTypeEnum::NONE);

    bed.SetActive(true);
    bed.Add<SnappingtoTile>();
    const auto finger = engine::Camera::Main()->ToScreen(bed.Position());
    // The new component gets a frame before the press, and a frame passes between press and
    // release so that both are noticed.
    app.Frames(1);
    engine::The<engine::Input>().Press(finger), app.Frames(1);
    engine::The<engine::Input>().Release(finger), app.Frames(2);
    // Letting go moves the bed from 2.6 to 3 along x, while z already lies on the lattice and
    // stays.
    EXPECT_EQ(bed.Position(), (Vec3{3, 0, 6}));
    // With an offset of 0.5 the results lie at halves: 2.2 goes to 2.5, and 2.0, midway between
    // 1.5 and 2.5, takes the lower one.
    EXPECT_EQ(SnappingtoTile::offsetRound(2.2f, 0.5f), 2.5f);
    EXPECT_EQ(SnappingtoTile::offsetRound(2.0f, 0.5f), 1.5f);
}
