/*
 * Makes the catalogue's buttons and cells react to clicks and show their goods. A group button
 * reports to its shared group, which switches the former button off, and then calls its own
 * handler. A goods cell registers one listener when it is created and looks up its goods and
 * handler at the click, so a cell can be refilled any number of times.
 */
#include "room/catalogue/CatalogueItems.h"

#include "content/ImagePathFactory.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "master/Localized.h"
#include "room/scene/RoomController.h"

using engine::Image;
using engine::Inactive;
using engine::Label;

DESCRIBE_LAYOUT(UIFurnitureGroupItem, Component, FIELDS(on, off, onColor, offColor, groupId), ACTIONS(Select))
DESCRIBE_LAYOUT(UIFurnitureItem, Component, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(UICharacterItem, Component, FIELDS(), ACTIONS())

void UIFunitureButtonGroup::Add(UIFurnitureGroupItem& item) { item.furnitureButtonGroup = shared_from_this(); }

void UIFunitureButtonGroup::OnGroupSelect(UIFurnitureGroupItem& item) {
    // Without this return, a second click on the current button would switch it on and then off
    // again as its own predecessor.
    if (mCurrentFurnitureGroupItem == &item) return;
    item.On();
    // With A current and B chosen, B is stored and A comes back to be switched off. At the first
    // choice nothing comes back.
    if (const auto before = std::exchange(mCurrentFurnitureGroupItem, item)) before->Off();
}

void UIFurnitureGroupItem::OnCreate() {
    node->Get<engine::Button>()->onClick.AddListener(*this, [this] { Select(); });
}

void UIFurnitureGroupItem::Select() {
    if (furnitureButtonGroup) furnitureButtonGroup->OnGroupSelect(*this);
    if (onClick) onClick(groupId);
}

void UIFurnitureGroupItem::Show(const std::string& sprite, engine::Color color) {
    node->Get<Image>()->SetSprite(sprite);
    const auto label = node->GetInChildren<Label>(Inactive::Include);
    label->color = color;
    label->outline = 0;
}

void UIFurnitureItem::OnCreate() {
    Button()->onClick.AddListener(*this, [this] {
        if (onItemClick) onItemClick(mMItem);
    });
}

void UIFurnitureItem::ShowText(std::string_view name, std::string text, bool isShown) {
    const auto place = Button()->node->Find(name);
    place->Get<Label>()->text = std::move(text);
    place->SetActive(isShown);
}

// The goods must not be null, as their name is read in either mode.
void UIFurnitureItem::SetItemInfo(ZQ::Room::Goods goods, Click onClick) {
    mMItem = std::move(goods);
    onItemClick = std::move(onClick);
    const bool isLocalMode = ZQ::Room::TheRoom().IsLocalMode();
    ShowText("txt_item", Localized(mMItem->name), isLocalMode);
    if (!isLocalMode) Button()->node->Get<Image>()->SetSprite(ZQ::ImagePathFactory::GoodsIcon(mMItem->id));
}

void UIFurnitureItem::SetItemInfo(const std::shared_ptr<PlayerGoodsInfo>& record, Click onClick) {
    SetItemInfo(record->MGoods(), std::move(onClick));
    // Outside local mode the call above has just hidden the name, so it must be shown again after
    // it.
    ShowText("txt_item", Localized(mMItem->name), true);
    ShowText("txt_item_num", std::to_string(record->Count), true);
}

void UICharacterItem::SetCharacterId(int charaId, std::function<void(int)> onClick) {
    mCharaId = charaId;
    const auto button = node->GetInChildren<engine::Button>(Inactive::Include);
    if (!button) return;
    // Reads the member at the click instead of capturing charaId, so listeners from earlier calls
    // follow the change.
    if (onClick) button->onClick.AddListener(*this, [this, onClick] { onClick(mCharaId); });
    node->GetInChildren<Label>(Inactive::Include)->text = std::to_string(charaId);
}
