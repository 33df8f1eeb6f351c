// The buttons of the box's two rows of filters. The layout says what each lets through.
#pragma once
#include "production/box/BoxFilter.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ {

namespace MaterialBox {

class MaterialBoxPanelSegmentItem final : public SegmentBtn {
  public:
    EProductionCategory filterCategory = EProductionCategory::None;  // the tab that shows it; none for all
    EMaterialType filterMaterialType = EMaterialType::All;
    bool isRecipe = false;

    bool IsShownFor(EProductionCategory tab) const {
        return filterCategory == EProductionCategory::None || filterCategory == tab;
    }
    DESCRIBED
};

class MaterialBoxPanelGoodsSegmentItem final : public SegmentBtn {
  public:
    EProductionCategory productionCategory = EProductionCategory::None;
    EGoodsSelectedDetailType goodsSelectedDetailType = EGoodsSelectedDetailType::None;
    EUIGoodsCategory filterCategory = EUIGoodsCategory::Error;

    bool IsShownFor(EProductionCategory tab) const;
    void SetIconActive(bool isOn);
    DESCRIBED

  private:
    void m_ChangeRes(bool on) override;
    Ref<Node> iconOnImage, iconOffImage;
};

}  // namespace MaterialBox

}  // namespace ZQ
