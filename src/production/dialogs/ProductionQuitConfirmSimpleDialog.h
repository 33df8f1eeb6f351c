// The question before a production is cancelled, and the notice once it has been.
#pragma once
#include "production/ProductionService.h"
#include "production/dialogs/Clocks.h"
#include "production/icons/IconPlace.h"
#include "ui/panels/ParentPanel.h"

namespace ZQ {

class ProductionQuitConfirmSimpleDialog final : public Nuvo::UI::ChildPanel {
  public:
    // Check asks and counts down; Complete states that the cancel is done and shows the recipe's
    // full time.
    enum class Mode { Check = 0, Complete = 1 };
    void OnShow() override;
    DESCRIBED

  private:
    Ref<IconPlace> iconPosition;
    Ref<engine::Label> m_text_1, m_text_2, recipeName, countdown;
    Ref<CategoryClock> clock;
};

struct ProductionQuitConfirmSimpleDialogData final : Nuvo::UI::ChildData<ProductionQuitConfirmSimpleDialog> {
    using Mode = ProductionQuitConfirmSimpleDialog::Mode;
    // The production must not be null, since OnShow dereferences it untested. The category has to
    // fit it, because it chooses between the costume recipe and the goods recipe; the callers pass
    // the production's own.
    ProductionQuitConfirmSimpleDialogData(Production info, EProductionCategory category, Mode mode)
        : ProductionInfo(std::move(info)), ProductionCategory(category), TextMode(mode) {}
    Production ProductionInfo;
    EProductionCategory ProductionCategory;
    Mode TextMode;
};

}  // namespace ZQ
