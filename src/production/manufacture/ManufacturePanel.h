// A facility of the town as the first lessons show it: a row of slots above a plain list of materials.
#pragma once
#include "production/manufacture/ManufactureDragHandler.h"
#include "production/manufacture/ManufactureScreen.h"

namespace ZQ {

class ManufacturePanel final : public ManufactureScreen {
  public:
    void OnInit() override;
    void OnShow() override;
    void OnHide() override;
    // Opens the list of materials.
    void OnOpenButton();
    DESCRIBED

  private:
    void onTappedOpenSlot() override { OnOpenButton(); }
    Task<> claimProduction(Ref<SlotWidget> slot) override;
    SpendQuestion::Screens Between() override;
    OrderItemListData ListData();

    Ref<engine::Label> upperWindowTitle;
    Ref<Node> onEventTab;
    Ref<ManufactureDragHandler> dragHandler;
};

}  // namespace ZQ
