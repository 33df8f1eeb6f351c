// Asks before an offer is bought for coins, glass or tickets, or says that the player has too little.
#pragma once
#include <optional>

#include "production/icons/IconPlace.h"
#include "shop/Catalogue.h"
#include "shop/dialogs/BeforeAfter.h"
#include "ui/panels/PanelKinds.h"
#include "ui/widgets/Buttons.h"

namespace ZQ::Shop {

class ShopBuyDialog : public Nuvo::UI::DialogPanel {
  public:
    static void Show(const MShopInfo& offer);
    void OnShow() override;
    DESCRIBED

  private:
    void OnBuy();
    void OnCancel();

    Ref<IconPlace> icon, costIcon;
    Ref<engine::Label> description, shortBy;
    Ref<BeforeAfter> purse;
    Ref<LabelButton> Buy;
    Ref<Node> Cancel, Close;
    std::optional<MShopInfo> offer;  // none once the player has answered
};

}  // namespace ZQ::Shop
