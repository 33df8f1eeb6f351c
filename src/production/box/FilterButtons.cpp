/*
 * Decides which buttons of the goods filter row appear under a tab, and swaps each button's two
 * icons along with its selected state. The rules read the fields that the layout fills in, not the
 * button's position.
 */
#include "production/box/FilterButtons.h"

namespace ZQ {

namespace MaterialBox {

DESCRIBE_LAYOUT(MaterialBoxPanelSegmentItem, SegmentBtn, FIELDS(filterCategory, filterMaterialType, isRecipe),
                ACTIONS())
DESCRIBE_LAYOUT(MaterialBoxPanelGoodsSegmentItem, SegmentBtn,
                FIELDS(productionCategory, goodsSelectedDetailType, filterCategory, iconOnImage, iconOffImage),
                ACTIONS())

bool MaterialBoxPanelGoodsSegmentItem::IsShownFor(EProductionCategory tab) const {
    using enum EGoodsSelectedDetailType;
    // The caller passes this result to SetActive, so such a button stays as it was.
    if (goodsSelectedDetailType == MiddleGoods && productionCategory == EProductionCategory::Cooking)
        return node->IsActiveSelf();  // as the layout has it
    return goodsSelectedDetailType == AllGoods || productionCategory == tab;
}

void MaterialBoxPanelGoodsSegmentItem::SetIconActive(bool isOn) {
    // Either icon may be missing from a button's layout.
    if (iconOnImage) iconOnImage->SetActive(isOn);
    if (iconOffImage) iconOffImage->SetActive(!isOn);
}

void MaterialBoxPanelGoodsSegmentItem::m_ChangeRes(bool on) {
    SegmentBtn::m_ChangeRes(on);
    SetIconActive(on);
}

}  // namespace MaterialBox

}  // namespace ZQ
