// Shows what was bought for coins, glass or tickets, and how many of it the player has now.
#pragma once
#include "production/icons/IconPlace.h"
#include "shop/Catalogue.h"
#include "shop/dialogs/BeforeAfter.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ::Shop {

class ShopResultDialog : public Nuvo::UI::DialogPanel {
  public:
    // Right after the server's answer.
    static void Show(const MShopInfo& bought, std::function<void()> closeAction);
    void OnShow() override;
    void OnReturnBtn() override;
    DESCRIBED

  private:
    Ref<IconPlace> icon;
    Ref<engine::Label> description;
    Ref<BeforeAfter> holdings;
};

}  // namespace ZQ::Shop
