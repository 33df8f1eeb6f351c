/*
 * Drives the furniture catalogue and the floating menu of a placed piece inside a room
 * application. The catalogue is filled from bags of owned goods and read back through the labels
 * of its cells; the menu is judged by where its panel stands on the screen and by a simulated
 * press on it. Screen checks come after some frames, because the menu follows and closes as frames
 * pass.
 */
#include "content/Res.h"
#include "engine/canvas/Input.h"
#include "engine/world/Camera.h"
#include "layoutui/LayoutEngine.h"
#include "room/RoomApp.h"
#include "room/catalogue/CatalogueContainers.h"
#include "room/decorate/FloatingFurnitureMenu.h"
#include "room/decorate/FurnitureUIController.h"

using Texts = std::vector<std::string>;

// Makes one entry for each pair, in the order given, which is the order the cells are expected to
// show.
static ZQ::Room::RoomDataManagerBase::Bag BagOf(std::initializer_list<std::pair<int, int>> goodsAndCounts) {
    ZQ::Room::RoomDataManagerBase::Bag bag;
    for (const auto& [goods, count] : goodsAndCounts) {
        auto& entry = *bag.emplace_back(std::make_shared<PlayerGoodsInfo>());
        entry.MId = goods, entry.Count = count;
    }
    return bag;
}

TEST(Catalogue, AShorterListTakesOverTheCellsOfALongerOne) {
    RoomApp app({{1, RoomApp::Chair, 205, 0, 805}});
    app.Room().roomDataManager->playerFloors = BagOf({{235, 16}, {236, 4}, {237, 9}});
    app.Room().roomDataManager->playerWallpapers = BagOf({{245, 2}});
    const auto catalogue = Nuvo::Res::Instantiate("Prefabs/Myroom/FurnitureCatalogue");
    catalogue->Get<UIFurnitureCatalogueContainer>()->Init(*FurnitureUIController::Instance());
    auto& list = *catalogue->Get<UIFurnitureGroupContainer>();
    list.Init();
    const auto grid = catalogue->FindDeep("furnitureGrid");
    // Reads the cells afresh on each call, so it reflects the list displayed last.
    const auto counts = [&] {
        Texts shown;
        for (const auto& cell : grid->GetAllInChildren<UIFurnitureItem>())
            shown.push_back(cell->node->FindDeep("txt_item_num")->Get<engine::Label>()->text);
        return shown;
    };

    list.DisplayFloor();
    EXPECT_EQ(counts(), (Texts{"16", "4", "9"}));
    list.DisplayWall();
    EXPECT_EQ(counts(), Texts{"2"});
    list.DisplayFurniture();
    EXPECT_EQ(counts(), Texts{});
    // The three cells made for the floors stay as children of the grid even when the list is
    // empty. They are kept for reuse, and counts has to pass over the spare ones.
    EXPECT_EQ(grid->Children().size(), 3u);
}

TEST(FloatingMenu, TheOneMenuStaysOverItsPieceWhileTheViewMoves) {
    RoomApp app({{1, RoomApp::Chair, 205, 0, 805}});
    const auto room = app.Room().node;
    const auto camera = engine::Camera::Main();
    const auto menu = room->Get<FloatingFurnitureMenu>();
    // Shown twice without closing in between; the second call's offset of 120 is the one that must
    // hold.
    for (const float up : {0.f, 120.f}) Go(menu->ShowFloorWallMenu(app.Get(1), {0, up}));
    app.Frames(30);
    // Moving the camera shifts the piece on the screen, and the panel has to follow until it is
    // again within one unit of the piece plus 120.
    camera->node->SetPosition(camera->node->Position() + engine::Vec3{0.5f, 0, -0.5f});
    app.Frames(2);
    const auto panel = OrvelUI::LayoutEngine::Current().FindPanel("MYROOM_CTRL_WALL_NEW");
    const auto piece = camera->ToScreen(app.Get(1)->node->Position());
    EXPECT_LT((panel->ScreenPosition() - piece - engine::Vec2{0, 120}).Length(), 1);

    auto& input = engine::The<engine::Input>();
    input.Press(panel->Items[0]->ScreenPosition());
    app.Frames(2);
    input.Release(panel->Items[0]->ScreenPosition());
    app.Frames(30);
    // Pressing an item closes the menu. Finding no panel of that name also shows that the first
    // call left no second one behind.
    EXPECT_FALSE(OrvelUI::LayoutEngine::Current().FindPanel("MYROOM_CTRL_WALL_NEW"));
}
