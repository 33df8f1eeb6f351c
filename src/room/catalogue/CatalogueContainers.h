// The two halves of the furniture catalogue: its menu, and the list of what the bag holds. No screen opens them.
#pragma once
#include "engine/canvas/Label.h"
#include "room/catalogue/CatalogueItems.h"

class FurnitureUIController;

class UIFurnitureCatalogueContainer : public Component {
  public:
    void Init(FurnitureUIController& furnitureUIController);
    void Display() { containerCatalogue->SetActive(true); }
    void UnDisplay() { containerCatalogue->SetActive(false); }
    DESCRIBED

  private:
    Task<> Expand();

    Ref<Node> containerCatalogue;
    Ref<engine::Button> btnClose;
    Ref<UIFurnitureGroupItem> groupItemCreat, groupItemCatalogueFurniture, groupItemCatalogueFloor,
        groupItemCatalogueWall;
};

class UIFurnitureGroupContainer : public Component {
  public:
    void Init();
    void Display() { mContainerFurniture->SetActive(true); }
    void UnDisplay();
    void DisplayFurniture();
    void DisplayFloor();
    void DisplayWall();
    void SetFurnitureNum(int current, int max);
    void InitFurnitureItems(int groupId);

    // Of bag entries or of goods. Cells are made as they are needed, and kept.
    template <class Entries>
    void InitFurnitureItems(const Entries& entries, const UIFurnitureItem::Click& onClick) {
        for (const auto& cell : mFurnitureItems) cell->node->SetActive(false);
        std::size_t i = 0;
        for (const auto& entry : entries) Cell(i++).SetItemInfo(entry, onClick);
    }
    ZQ::Room::Goods currentGoods;  // that were last put into the room from here
    DESCRIBED

  private:
    UIFurnitureItem& Cell(std::size_t index);
    void ShowBackground(bool isFurniture);
    void CreateNewFurniture(ZQ::Room::Goods goods);

    Ref<Node> mContainerFurniture, mContainerFurnitureBack, mContainerFloorBack, furnitureItemTemplate, furnitureGrid;
    Ref<engine::Button> btnDropAll;
    Ref<engine::Label> txtNum;
    std::vector<Ref<UIFurnitureItem>> mFurnitureItems;
};
