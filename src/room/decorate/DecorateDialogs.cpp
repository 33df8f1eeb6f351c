/*
 * Fills the contents of three edit mode dialogs when they are shown. The detail and expansion
 * dialogs read the data object they were opened with, while the drop dialog needs only a fixed
 * text.
 */
#include "room/decorate/DecorateDialogs.h"

#include "content/PlayerState.h"

namespace ZQ {

using engine::Format;
using Nuvo::UI::ChildPanel;

DESCRIBE_LAYOUT(FurnitureDetailSimpleChild, ChildPanel, FIELDS(icon, nameText, flavorText), ACTIONS())
DESCRIBE_LAYOUT(FurnitureDropSimpleChild, ChildPanel, FIELDS(message), ACTIONS())
DESCRIBE_LAYOUT(ExpandRoomSimpleChild, ChildPanel,
                FIELDS(currentRoomSize, newRoomSize, currentFurnitureCount, newFurnitureCount, haveDiamonds,
                       resultDiamonds, message, insufficientMessage),
                ACTIONS())

void FurnitureDetailSimpleChild::OnShow() {
    const MGoods& goods = *Data<FurnitureDetailChildData>().MGoods;
    GoodsIconData shown(goods.id, 0);
    // The icon is given an amount of 0, which must not appear as a count.
    shown.Param.IsAmount = false;
    icon->Set(shown);
    nameText->text = Localized(goods.name);
    flavorText->text = Localized(goods.description);
}

void FurnitureDropSimpleChild::OnShow() { message->text = Localized("DropFurnitureDialog"); }

int ExpandRoomChildData::Diamonds() { return PlayerProfile().FreeDiamond + PlayerProfile().Diamond; }

// Both rows must be set. At the largest size there is no next row, so that has to be ruled out
// before this dialog is opened.
void ExpandRoomSimpleChild::OnShow() {
    const auto& data = Data<ExpandRoomChildData>();
    const auto size = [](const MRoomFloor& floor) { return Format("{0}x{1}", floor.width, floor.length); };
    constexpr const char* before = "{0} <sprite name=triangle>";
    currentRoomSize->text = Format(before, size(*data.now));
    newRoomSize->text = size(*data.next);
    currentFurnitureCount->text = Format(before, data.now->max_furniture_count);
    newFurnitureCount->text = std::to_string(data.next->max_furniture_count);
    // The inner call groups the digits, so 12345 becomes 12,345, and the outer one adds the
    // triangle.
    haveDiamonds->text = Format(before, Format("{0:N0}", data.Diamonds()));
    resultDiamonds->text = Format("{0:N0}", data.DiamondsLeft());
    message->text = Localized("ROOM_EXPAND_MESSAGE", Format("{0:N0}", data.next->free_dia_cost));
    insufficientMessage->text = Localized("ROOM_EXPAND_INSUFFICIENT_MESSAGE");
    // With 300 diamonds and a cost of 500, -200 are left and the warning shows; exactly 0 left is
    // enough.
    insufficientMessage->node->SetActive(data.DiamondsLeft() < 0);
}

}  // namespace ZQ
