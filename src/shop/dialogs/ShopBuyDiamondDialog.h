// Shows the glass that was bought for money: how much of it is paid and how much a gift, and the purse before and
// after.
#pragma once
#include "production/icons/IconPlace.h"
#include "shop/Catalogue.h"
#include "shop/dialogs/BeforeAfter.h"
#include "ui/panels/ParentPanel.h"

namespace ZQ::Shop {

class ShopBuyDiamondDialog : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Ref<IconPlace> icon;
    Ref<engine::Label> description, diamondHaveNumTxt, freeDiamondHaveNumTxt;
    Ref<BeforeAfter> purse;
};

struct ShopBuyDiamondDialogData : Nuvo::UI::ChildData<ShopBuyDiamondDialog> {
    // Right after the server's answer.
    explicit ShopBuyDiamondDialogData(const MShopProductInfo& credited);
    int total = 0, paid = 0, free = 0, held = 0;
};

}  // namespace ZQ::Shop
