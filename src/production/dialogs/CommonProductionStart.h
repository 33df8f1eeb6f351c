// Asks before a dish is cooked or a piece of furniture built.
#pragma once
#include "production/dialogs/StartDialog.h"

namespace ZQ {

struct CommonProductionStartDC : Nuvo::DataController<CommonProductionStartDC> {
    Row<ZQ::MGoodsRecipe> MGoodsRecipe;
};

class CommonProductionStart final : public StartDialog {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    void FitTo(int cells);

    Ref<IconPlace> iconPosition;
    Ref<engine::Label> productionMessageText;
    Ref<engine::Rect> productionStarMaterialsArea, productionStartWindow;
    float lineHeight = 66, materialsAreaPadding = 32, windowBaseHeight = 574;
    int columnItemCoount = 3;
};

}  // namespace ZQ
