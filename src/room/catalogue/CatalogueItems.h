// The buttons and cells of the furniture catalogue, an older way to browse the bag that no screen opens.
#pragma once
#include "engine/canvas/Button.h"
#include "protocol/BoxRecords.h"
#include "room/data/RoomGoods.h"

class UIFurnitureGroupItem;

// Of its buttons, one is on.
class UIFunitureButtonGroup : public std::enable_shared_from_this<UIFunitureButtonGroup> {
  public:
    void Add(UIFurnitureGroupItem& item);
    void OnGroupSelect(UIFurnitureGroupItem& item);

  private:
    Ref<UIFurnitureGroupItem> mCurrentFurnitureGroupItem;
};

class UIFurnitureGroupItem : public Component {
  public:
    std::string on, off;  // sprites
    engine::Color onColor, offColor;
    int groupId = 0;
    std::function<void(int groupId)> onClick;  // also when it is on already
    std::shared_ptr<UIFunitureButtonGroup> furnitureButtonGroup;

    void Select();
    void On() { Show(on, onColor); }
    void Off() { Show(off, offColor); }
    void OnCreate() override;
    DESCRIBED

  private:
    void Show(const std::string& sprite, engine::Color color);
};

// One kind of goods: its icon, or in local mode its name.
class UIFurnitureItem : public Component {
  public:
    using Click = std::function<void(ZQ::Room::Goods)>;
    void SetItemInfo(ZQ::Room::Goods goods, Click onClick);
    // With how many the player owns.
    void SetItemInfo(const std::shared_ptr<PlayerGoodsInfo>& record, Click onClick);
    void OnCreate() override;
    DESCRIBED

  private:
    Ref<engine::Button> Button() const { return node->GetInChildren<engine::Button>(engine::Inactive::Include); }
    void ShowText(std::string_view name, std::string text, bool isShown);
    Click onItemClick;
    ZQ::Room::Goods mMItem;
};

// Stands for a character.
class UICharacterItem : public Component {
  public:
    // Each call adds a listener; all hear the latest id.
    void SetCharacterId(int charaId, std::function<void(int)> onClick);
    DESCRIBED

  private:
    int mCharaId = 0;
};
