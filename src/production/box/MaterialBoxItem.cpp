/*
 * Builds the data behind the places of the box and draws a place from it. SetInfo makes a filled
 * one and counts how many of its pieces stand in the room; SetFree makes one without an entry, and
 * that lack is what marks it as free. The owner sets IsSellMode afterwards, before the list draws.
 * Since a cell is reused for other data, drawing sets each part anew, and a tap hands on the data
 * drawn last.
 */
#include "production/box/MaterialBoxItem.h"

#include "content/PlayerState.h"
#include "ui/Hooks.h"

namespace ZQ {

namespace MaterialBox {

DESCRIBE_LAYOUT(MaterialBoxItem, Nuvo::UI::UIComponent,
                FIELDS(FreePocket, AddPocketIcon, NotForSale, roomSettingParent, addCostTxt, m_IconParent,
                       SelecteButton),
                ACTIONS(OnBtnClick))

MaterialBoxItemData::Pointer MaterialBoxItemData::SetInfo(Entry info, Callback callback,
                                                          const std::vector<FloorWallTileInfo>& tiles) {
    auto data = std::make_shared<MaterialBoxItemData>();
    data->iconData = std::make_shared<ResIconData>(info->MResourceId, info->MId, info->Count);
    if (info->MResourceId == EResourceType::Goods) {  // a material may have the number of a piece of furniture
        // Each placed piece is an element of its own, so the matches are the number placed.
        const auto pieces = std::ranges::count(*PlayerState().PlayerRoomBuilding, info->MId,
                                               [](auto& piece) { return piece->MGoodsId; });
        // The tiles count only when no piece matched; an id found on 4 tiles gives 4.
        data->SettingCount = int(pieces > 0 ? pieces : std::ranges::count(tiles, info->MId, &FloorWallTileInfo::MId));
        data->IsSettingRoom = data->SettingCount > 0 && info->Category() == EProductionCategory::Furniture;
    }
    // Moved last, because the lines above still read it.
    data->materialInfo = std::move(info);
    data->m_Callback = std::move(callback);
    return data;
}

MaterialBoxItemData::Pointer MaterialBoxItemData::SetFree(bool isAdd, int cost, Callback callback) {
    auto data = std::make_shared<MaterialBoxItemData>();
    data->IsAdd = isAdd;
    data->AddCost = cost;
    data->m_Callback = std::move(callback);
    return data;
}

void MaterialBoxItem::tableViewCell(int, const Nuvo::UI::CellData& data) {
    // Data of another kind leaves this null; the cell then keeps its look, and a tap runs no
    // callback.
    m_ItemData = std::dynamic_pointer_cast<MaterialBoxItemData>(data);
    if (!m_ItemData) return;
    const auto& item = *m_ItemData;
    item.IsFree() ? m_IconParent->Hide() : m_IconParent->Show(item.iconData);
    FreePocket->SetActive(item.IsFree());
    AddPocketIcon->SetActive(item.IsAdd);
    addCostTxt->text = item.IsAdd ? Localized("MaterialBoxPanelAddSlot", item.AddCost) : "";

    // IsSellable reads the entry, so the test for a free place must come first. With 3 held and 3
    // in the room the item is kept; with 2 in the room it can be tapped.
    const bool isKept = item.IsSellMode && !item.IsFree() && !item.IsSellable();
    roomSettingParent->SetActive(item.IsSellMode && item.IsSettingRoom);
    NotForSale->SetActive(isKept);
    SelecteButton->SetInteractable(!isKept);
}

void MaterialBoxItem::OnBtnClick() {
    engine::The<UiHooks>().playSound("se_common_positive");
    // The copy keeps the data alive if the callback redraws the list and this cell is given other
    // data.
    if (const auto tapped = m_ItemData; tapped && tapped->m_Callback) tapped->m_Callback(tapped);
}

}  // namespace MaterialBox

}  // namespace ZQ
