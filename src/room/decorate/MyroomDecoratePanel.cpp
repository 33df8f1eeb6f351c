/*
 * Runs the edit screen: it picks which areas are visible, switches the room between furniture and
 * tiles, and fills the list for the chosen tab. Presses on the item control are emitted to
 * listeners first and then carried out by the furniture controller, which calls back here with the
 * piece that is still lifted. The mode itself lives in the room's furniture controller, so panel,
 * grids and controllers all read the same flag.
 */
#include "room/decorate/MyroomDecoratePanel.h"

#include "content/PlayerState.h"
#include "room/decorate/DecorateItemControl.h"
#include "room/decorate/FurnitureUIController.h"
#include "room/decorate/MyroomDecorateIcon.h"
#include "room/furniture/FurnitureController.h"
#include "room/scene/RoomController.h"
#include "room/scene/RoomGrids.h"
#include "room/tiles/FloorWallController.h"
#include "ui/Hooks.h"
#include "ui/lists/TableView.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ {

using Category = EUIGoodsCategory;
using State = EDecoratePanelState;
using Room::TheRoom;

DESCRIBE_LAYOUT(MyroomDecoratePanel, Nuvo::UI::ViewPanel,
                FIELDS(decorateItemControl, categoryButtonsArea, iconsContentArea, panelBackground, tapMessage,
                       iconsTableView, objectCategoryTabs, wallFloorCategoryTabs, expandButton, iconsListMessage,
                       placedFurnitureCount, bategoryChangeButtons),
                ACTIONS(CategoryButton_Object, CategoryButton_Floor, CategoryButton_Wall, CategoryChangeButton,
                        CloseButton, BackButton, StoreAllButton, ExpandButton))

namespace {

constexpr int decorateTips = 18;
constexpr int floorTab = 7, wallTab = 8;  // they follow the seven tabs of furniture, in a row of their own

Build::FurnitureController& Pieces() { return *TheRoom().furnitureController; }

// Tab 0 gathers all six kinds of furniture. Tabs 1 to 6 count on from Table, so tab 3 is Table +
// 2, and the enum has to keep the order of the tabs.
std::vector<Category> CategoriesOfTab(int index) {
    if (index == floorTab) return {Category::Floor};
    if (index == wallTab) return {Category::Wall};
    if (index > 0) return {Category(int(Category::Table) + index - 1)};
    return {Category::Bed,   Category::Closet,     Category::Sofa,
            Category::Table, Category::Knicknacks, Category::Electronics};
}

}  // namespace

DecorateItemControl& MyroomDecoratePanel::ItemControl() const { return *decorateItemControl; }

void MyroomDecoratePanel::OnInit() {
    objectCategoryTabs->OnEvent = [this](int index) { selectedCategoryTab(index); };
    // The second row counts from 0 as well, so it is shifted: its 0 becomes 7, the floor, and its
    // 1 becomes 8, the wall.
    wallFloorCategoryTabs->OnEvent = [this](int index) { selectedCategoryTab(floorTab + index); };
    decorateItemControl->OnPerformedAction = [this](EDecorateAction action) {
        DecorateActions.Emit(action);
        if (const auto controller = FurnitureUIController::Instance()) controller->OnDecorateAction(action);
    };
}

void MyroomDecoratePanel::OnShow() {
    if (!Room::RoomController::Instance()) return;  // the scene has changed under it, and it is on its way out
    // Coming back from another panel only refreshes the list; the mode, the tab and the lifted
    // piece stay.
    if (isReturn()) return updateListIcons();
    Begin();
    engine::The<UiHooks>().showTips(decorateTips, false, nullptr);
}

// The panel outlives the room, so nothing of its last time is kept.
void MyroomDecoratePanel::Begin() {
    counting.Disconnect();
    // The count belongs to this room's furniture controller, so the observer is tied anew each
    // time the panel begins.
    counting = Pieces().placedCount.Observe(*this, [this](int) { updatePlacedFurnitureCount(); });
    decorateItemControl->AttachToFurniture(nullptr);
    ShowTapMessage(false);
    ShowModeButtons();
    // With nothing remembered, the first tab chosen counts as a different list and starts from the
    // top.
    selectedCategories.clear();
    // Tile mode begins with the panel hidden. Furniture mode begins with the control if a piece is
    // already lifted, and with the list if not.
    Pieces().isFloorWallMode ? HideDecoratePanel() : HaveSelectedFurnitureUI(Pieces().currentFurniture);
}

void MyroomDecoratePanel::CloseButton() {
    CancelEdit();
    OnReturnBtn();
}

// Takes the same callback as the item control, so listeners hear of this cancel too. With no piece
// lifted in furniture mode, the controller ignores it.
void MyroomDecoratePanel::CancelEdit() { decorateItemControl->OnPerformedAction(EDecorateAction::Cancel); }

// ---- what is seen ----

void MyroomDecoratePanel::setState(State state) {
    panelBackground->SetActive(state != State::Hidden);
    expandButton->node->SetActive(state != State::Hidden);
    // Checked at each change of state, so the button goes dead once the largest floor has been
    // reached.
    expandButton->SetInteractable(bool(TheRoom().roomDataManager->GetNextRoomFloor()));
    categoryButtonsArea->SetActive(state == State::CategorySelect);
    iconsContentArea->SetActive(state == State::IconsAndCategoryTabs || state == State::IconsOnly);
    objectCategoryTabs->node->SetActive(state == State::IconsAndCategoryTabs);
    // IconsOnly hides just the furniture tabs; the row for floor and wall is shown in their place.
    wallFloorCategoryTabs->node->SetActive(state == State::IconsOnly);
}

void MyroomDecoratePanel::HaveSelectedFurnitureUI(Ref<Furniture> furniture) {
    decorateItemControl->AttachToFurniture(furniture);
    furniture ? HideDecoratePanel() : CategoryButton_Object();
}

void MyroomDecoratePanel::OnDragFurnitureUI() {
    decorateItemControl->AttachToFurniture(nullptr);
    HideDecoratePanel();
}

void MyroomDecoratePanel::updatePlacedFurnitureCount() {
    const auto& data = *TheRoom().roomDataManager;
    // Without the player's floor data the text stays empty and the limit is not read. With 12
    // pieces and a limit of 40 it reads 12/40.
    placedFurnitureCount->text = data.GetUserFloor() ? engine::Format("{0:N0}/{1:N0}", Pieces().placedCount.Value(),
                                                                      data.GetRoomFloor()->max_furniture_count)
                                                     : "";
}

// ---- furniture or tiles ----

void MyroomDecoratePanel::CategoryChangeButton() {
    Pieces().isFloorWallMode ? CategoryButton_Object() : ShowSurface(true);
}

void MyroomDecoratePanel::SetFloorWallMode(bool on) {
    // This also ends a loop: cancelling a lifted piece leads back through HaveSelectedFurnitureUI
    // to this method, which then finds the mode unchanged.
    if (Pieces().isFloorWallMode == on) return;
    // Must come before the flag changes, because the controller uses the flag to decide whether a
    // cancel goes to the piece or to the tiles.
    CancelEdit();
    Pieces().isFloorWallMode = on;
    auto& grids = *TheRoom().grids;
    grids.ShowOrHideViewGrids(!on, false);
    grids.ShowOrHideFurnitureGrids(!on);
    Pieces().ShowOrHideFurnitureGridViews(!on);
    if (!on) grids.ShowOrHideViewGrids(false, true);
    ShowModeButtons();
}

void MyroomDecoratePanel::ShowModeButtons() {
    bategoryChangeButtons[0]->SetActive(!Pieces().isFloorWallMode);
    bategoryChangeButtons[1]->SetActive(Pieces().isFloorWallMode);
}

// The mode is switched before the state is set, since the cancel inside the switch may set a state
// of its own.
void MyroomDecoratePanel::CategoryButton_Object() {
    SetFloorWallMode(false);
    setState(State::IconsAndCategoryTabs);
    objectCategoryTabs->SelectedFirst(true);
}

void MyroomDecoratePanel::ShowSurface(bool isFloor) {
    SetFloorWallMode(true);
    setState(State::IconsOnly);
    // Floor is the first tab of its row and wall the last, in line with floorTab and wallTab.
    isFloor ? wallFloorCategoryTabs->SelectedFirst(true) : wallFloorCategoryTabs->SelectedLast(true);
}

// ---- the list ----

void MyroomDecoratePanel::selectedCategoryTab(int index) {
    auto categories = CategoriesOfTab(index);
    // Stores the new categories and compares the old ones with them in one step.
    const bool isOther = std::exchange(selectedCategories, categories) != categories;
    updateListIcons(isOther);  // the same list stays where it was
    // Only the surface tabs reach the tile controller: 7 passes true for the floor, 8 false for
    // the wall.
    if (index >= floorTab) TheRoom().floorWallController->OnSwitchFloorWallMode(index == floorTab);
}

// Rebuilds the cells from the default tiles and the player's goods, keeping those whose category
// is selected.
void MyroomDecoratePanel::updateListIcons(bool isFromTop) {
    std::vector<std::shared_ptr<MyroomDecorateIconData>> cells;
    const auto add = [&](const Room::Goods& goods, std::pair<int, int> counts) {
        // Goods that could not be found are dropped here, before their category is read.
        if (!goods || !std::ranges::count(selectedCategories, goods->ui_category)) return;
        auto& cell = *cells.emplace_back(std::make_shared<MyroomDecorateIconData>());
        cell.MGoods = goods;
        std::tie(cell.remainder, cell.count) = counts;
        cell.Callback = [this](Room::Goods tapped) { tappedGoodsIcon(std::move(tapped)); };
    };
    for (const bool isFloor : {true, false})
        add(Room::DefaultGoods::Get(isFloor), TheRoom().floorWallController->GetDefaultCount(isFloor));
    // The default tiles were added above with counts of their own, so their entries in the box are
    // skipped and do not show twice.
    for (const auto& entry : PlayerState().PlayerGoodsBox)
        if (!Room::DefaultGoods::IsDefault(entry->MId)) add(entry->MGoods(), {entry->RemainderCount, entry->Count});
    iconsTableView->SetData(cells, isFromTop);
    iconsListMessage->text = Localized("NO_FURNITURE_ITEMS_MESSAGE");
    iconsListMessage->node->SetActive(cells.empty());
}

}  // namespace ZQ
