/*
 * Runs the two halves of the furniture catalogue. The menu's Init ties its buttons into one group
 * and starts the room's expansion from one of them. The list shows one of two backgrounds and
 * fills a grid of cells from the bags that TheRoom().roomDataManager holds, so those must have
 * been split before a Display method has anything to show. A click on a furniture cell goes back
 * through CreateNewFurniture to the furniture controller, while cells of floors and wallpapers
 * take no click.
 */
#include "room/catalogue/CatalogueContainers.h"

#include "engine/scene/Copy.h"
#include "frame/log/GDebug.h"
#include "room/decorate/FurnitureUIController.h"
#include "room/furniture/FurnitureController.h"
#include "room/scene/RoomController.h"
#include "ui/hub/Hub.h"

using ZQ::Room::TheRoom;

DESCRIBE_LAYOUT(UIFurnitureCatalogueContainer, Component,
                FIELDS(containerCatalogue, btnClose, groupItemCreat, groupItemCatalogueFurniture,
                       groupItemCatalogueFloor, groupItemCatalogueWall),
                ACTIONS())
DESCRIBE_LAYOUT(UIFurnitureGroupContainer, Component,
                FIELDS(mContainerFurniture, mContainerFurnitureBack, mContainerFloorBack, furnitureItemTemplate,
                       furnitureGrid, btnDropAll, txtNum),
                ACTIONS(DisplayFurniture, DisplayFloor, DisplayWall, UnDisplay))

// ---- the menu ----

void UIFurnitureCatalogueContainer::Init(FurnitureUIController& furnitureUIController) {
    // The group outlives this method because each item added to it keeps a shared pointer to it.
    const auto group = std::make_shared<UIFunitureButtonGroup>();
    for (const auto& item :
         {groupItemCreat, groupItemCatalogueFurniture, groupItemCatalogueFloor, groupItemCatalogueWall})
        group->Add(*item);
    groupItemCatalogueFurniture->onClick = [](int) { GDebug::Log("btnCatalogueFurniture"); };
    groupItemCatalogueFloor->onClick = [](int) { GDebug::Log("btnCatalogueFloor"); };
    groupItemCatalogueWall->onClick = [](int) { GDebug::Log("btnCatalogueWall"); };
    groupItemCreat->onClick = [self = Ref(this)](int) { Go(self->Expand()); };
    // The close button is optional. This return must stay behind the wiring of the other buttons,
    // or a layout without it would lose them too.
    if (!btnClose) return;
    // The controller is captured by reference, so it must live as long as this button can be
    // clicked.
    btnClose->onClick.AddListener(furnitureUIController, [&furnitureUIController] {
        furnitureUIController.ToggleFurnitureEdit();
        engine::The<ZQ::HubHooks>().setPanelActive(true);
    });
}

// Tells the room that it has grown only after the request has succeeded; a refusal is logged and
// changes nothing here.
Task<> UIFurnitureCatalogueContainer::Expand() {
    if (!TheRoom().roomDataManager->CheckExpandable()) co_return;
    if (co_await TheRoom().roomDataManager->ExpandRoomSize())
        TheRoom().OnExpanded();
    else
        GDebug::Log("Expand Fail");
}

// ---- the list ----

void UIFurnitureGroupContainer::Init() {
    if (btnDropAll)
        btnDropAll->onClick.AddListener(*this, [] { Go(TheRoom().furnitureController->DropAllFurnitures()); });
}

void UIFurnitureGroupContainer::UnDisplay() {
    for (const auto& part : {mContainerFurniture, mContainerFurnitureBack, mContainerFloorBack}) part->SetActive(false);
}

// Keeps just one of the two backgrounds active. Display alone switches on the outer container and
// leaves both as they were.
void UIFurnitureGroupContainer::ShowBackground(bool isFurniture) {
    Display();
    mContainerFurnitureBack->SetActive(isFurniture);
    mContainerFloorBack->SetActive(!isFurniture);
}

void UIFurnitureGroupContainer::DisplayFurniture() {
    ShowBackground(true);
    const auto group = std::make_shared<UIFunitureButtonGroup>();
    const auto items = mContainerFurnitureBack->GetAllInChildren<UIFurnitureGroupItem>(engine::Inactive::Include);
    for (const auto& item : items) {
        // The new group does not know which button an earlier call left on and could not switch it
        // off, so all start off.
        item->Off();
        group->Add(*item);
        item->onClick = [self = Ref(this)](int groupId) { self->InitFurnitureItems(groupId); };
    }
    // Select also runs onClick, which fills the list, so the handlers must be set by now. With no
    // buttons the list is filled directly, as for group 1.
    items.empty() ? InitFurnitureItems(1) : items.front()->Select();
}

void UIFurnitureGroupContainer::DisplayFloor() {
    ShowBackground(false);
    // With an empty handler the cells show their goods but ignore clicks.
    InitFurnitureItems(TheRoom().roomDataManager->playerFloors, nullptr);
}

void UIFurnitureGroupContainer::DisplayWall() {
    ShowBackground(false);
    InitFurnitureItems(TheRoom().roomDataManager->playerWallpapers, nullptr);
}

// Any id other than 1, 3 and 4, for example 0 or 2, falls to the large furniture.
void UIFurnitureGroupContainer::InitFurnitureItems(int groupId) {
    const auto& data = *TheRoom().roomDataManager;
    InitFurnitureItems(groupId == 1   ? data.playerAllFurnitures
                       : groupId == 3 ? data.playerSmallFurnitures
                       : groupId == 4 ? data.playerApplianceFurnitures
                                      : data.playerLargeFurnitures,
                       [self = Ref(this)](ZQ::Room::Goods goods) { self->CreateNewFurniture(goods); });
}

// The index may be at most the number of cells, as each call adds no more than one. With 3 cells
// and 5 entries, 0 to 2 are reused, and 3 and 4 are made. If 2 entries follow, all 5 cells are
// hidden first and two are shown again.
UIFurnitureItem& UIFurnitureGroupContainer::Cell(std::size_t index) {
    if (index == mFurnitureItems.size())
        mFurnitureItems.push_back(furnitureGrid->AddChild(engine::Copy(*furnitureItemTemplate)).Get<UIFurnitureItem>());
    mFurnitureItems[index]->node->SetActive(true);
    return *mFurnitureItems[index];
}

void UIFurnitureGroupContainer::CreateNewFurniture(ZQ::Room::Goods goods) {
    if (!TheRoom().roomDataManager->CheckFurniturePlaceable()) return;
    currentGoods = goods;
    Go(TheRoom().furnitureController->CreateFurniture(goods));
}

void UIFurnitureGroupContainer::SetFurnitureNum(int current, int max) {
    if (txtNum) txtNum->text = engine::Format("{0}/{1}", current, max);
}
