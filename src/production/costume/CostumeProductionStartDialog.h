// Asks before a costume is sewn, and lets the player choose among the patterns of its set.
#pragma once
#include "production/costume/CostumeIcons.h"
#include "production/dialogs/StartDialog.h"

namespace ZQ {

struct CostumeProductionStartDialogDC : Nuvo::DataController<CostumeProductionStartDialogDC> {
    int mCostumeCategoryId = 0;
    std::function<void()> GoToDressupEvent;  // none jumps to the wardrobe
};

class CostumeProductionStartDialog final : public StartDialog {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    void OnQuickCollected(const ProductionYield& yield) override;
    void selectRecipe(Ref<CostumeProductionPatternIcon> chosen);

    Ref<engine::Label> PatternSelectMessage;
    Ref<Node> PatternIconsContainer;
    Ref<CostumeProductionPatternIcon> patternTemplate;
    Ref<CostumeList> CostumeIconsContainer;
    std::vector<Ref<CostumeProductionPatternIcon>> patterns;
    Row<MCostumeRecipe> selectedRecipe;
};

}  // namespace ZQ
