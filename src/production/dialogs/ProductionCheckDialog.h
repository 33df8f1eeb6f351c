// A dish or a piece of furniture that is being made.
#pragma once
#include "production/dialogs/Clocks.h"
#include "production/dialogs/RunningProductionDialog.h"
#include "production/icons/IconPlace.h"

namespace ZQ {

struct ProductionCheckDialogDC : Nuvo::DataController<ProductionCheckDialogDC> {
    Production ProductionInfo;
};

class ProductionCheckDialog final : public RunningProductionDialog {
  public:
    DESCRIBED

  private:
    Production Input() const override { return ProductionCheckDialogDC::Instance().ProductionInfo; }
    void ShowProduct(const PlayerProductionInfo& shown) override;

    Ref<IconPlace> iconPosition;
    Ref<CategoryClock> clock;
};

}  // namespace ZQ
