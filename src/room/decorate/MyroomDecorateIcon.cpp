/*
 * Fills a list cell from its data and keeps that data, so that a later tap can hand the goods to
 * the callback.
 */
#include "room/decorate/MyroomDecorateIcon.h"

namespace ZQ {

DESCRIBE_LAYOUT(MyroomDecorateIcon, Nuvo::UI::UIComponent, FIELDS(icon, countText, button), ACTIONS(OnTap))

void MyroomDecorateIcon::tableViewCell(int, const Nuvo::UI::CellData& data) {
    shown = std::static_pointer_cast<MyroomDecorateIconData>(data);
    node->name = engine::Format("Goods{0}", shown->MGoods->id);
    GoodsIconData goods(shown->MGoods->id, 0);
    goods.Param.IsAmount = false;
    goods.Param.IsDisable = shown->remainder < 1;
    icon->Set(goods);
    countText->text = engine::Format("{0}/{1}", shown->remainder, shown->count);
    // Goods that are owned but used up, such as 0/3, still take presses; OnTap is what ignores
    // them.
    button->SetInteractable(shown->count > 0);
}

void MyroomDecorateIcon::OnTap() {
    if (shown && shown->remainder > 0) shown->Callback(shown->MGoods);
}

}  // namespace ZQ
