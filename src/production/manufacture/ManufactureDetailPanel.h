// One material before it is ordered: its time and its amount, with and without the deck's help, and its limit.
#pragma once
#include "frame/single/DataController.h"
#include "production/dialogs/Clocks.h"
#include "production/manufacture/ManufactureDialogs.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ {

struct ManufactureDetailDC : Nuvo::DataController<ManufactureDetailDC> {
    // What the deck makes of the time and the amount is asked anew whenever it is shown.
    void SetData(int mMaterialId, std::function<int()> seconds, std::function<int()> amount,
                 std::function<void()> production, std::function<void()> quickProduction);

    Row<ZQ::MMaterial> MMaterial;
    std::function<int()> TimeCorrectionValue, NumCorrectionValue;
    std::function<void()> ProductionBtnEvent, QuickProductionBtnEvent;
};

class ManufactureDetailPanel final : public Nuvo::UI::DialogPanel {
  public:
    void OnShow() override;
    void OnTapProduction();
    void OnTapQuickProduction();
    DESCRIBED

  private:
    Ref<engine::Label> MaterialNameText;
    Ref<IconPlace> MaterialIconPosition;
    Ref<CorrectedValue> durationObj, amountObj;
    Ref<engine::Image> timeIcon, amountIcon;
    Ref<ManufactureLimitMark> limitIcon;
    std::function<void()> productionBtnEvent, quickProductionBtnEvent;
};

}  // namespace ZQ
