// A costume that is being sewn: its pattern, and what may come of it.
#pragma once
#include "production/costume/CostumeIcons.h"
#include "production/dialogs/RunningProductionDialog.h"

namespace ZQ {

struct CostumeProductionStatusDialogDC : Nuvo::DataController<CostumeProductionStatusDialogDC> {
    Production ProductionInfo;
};

class CostumeProductionStatusDialog final : public RunningProductionDialog {
  public:
    DESCRIBED

  private:
    Production Input() const override { return CostumeProductionStatusDialogDC::Instance().ProductionInfo; }
    void ShowProduct(const PlayerProductionInfo& shown) override;

    Ref<IconPlace> RecipeIconLocation;
    Ref<CostumeList> CostumeListContainer;
};

}  // namespace ZQ
