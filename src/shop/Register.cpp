/*
 * Ties the shop to the rest of the program. RegisterShop gives each panel and dialog its template
 * path, adds the smaller components by type, and fills the hooks through which jumps, the hub and
 * other screens open the shop or ask about it. It has to run before one of these is used. The ways
 * into the shop end in ShopPanel, while the hub's question about an unfinished purchase goes to
 * ShopCheckRestoreIAP.
 */
#include "shop/Register.h"

#include "content/TemplatePaths.h"
#include "shop/ShopDataController.h"
#include "shop/ShopIAP.h"
#include "shop/ShopItem.h"
#include "shop/ShopLawDlg.h"
#include "shop/ShopPanel.h"
#include "shop/dialogs/ShopBirthdayDialog.h"
#include "shop/dialogs/ShopBuyDialog.h"
#include "shop/dialogs/ShopBuyDiamondDialog.h"
#include "shop/dialogs/ShopDrumRollScroll.h"
#include "shop/dialogs/ShopResultDialog.h"
#include "shop/dialogs/SideDialogs.h"
#include "shop/store/PretendStore.h"
#include "ui/Hooks.h"
#include "ui/hub/Hub.h"
#include "ui/notices/JumpController.h"
#include "ui/panels/PanelController.h"

using namespace ZQ;
using namespace ZQ::Shop;

static constexpr int CoinsForGlass = 2;  // the category of the first tab

// A number that is no tab leaves the choice to the shop.
static Task<> JumpToShop(int type, int subCategory) {
    // The valid numbers run from 0 to 2, so the -1 that the hub's shop button passes falls through
    // to ComeToFront.
    if (type >= int(ShopType::NuvoDiamond) && type <= int(ShopType::Item))
        co_await ShopPanel::ShowAt(ShopType(type), subCategory);
    else
        co_await ShopPanel::ComeToFront();
}

void RegisterShop() {
    TemplatePaths::Add<ShopPanel>("Shop/ShopPanel");
    TemplatePaths::Add<ShopBuyDialog>("Shop/ShopBuyDialog");
    TemplatePaths::Add<ShopResultDialog>("Shop/ShopResultDialog");
    TemplatePaths::Add<ShopBuyDiamondDialog>("Shop/ShopBuyDiamondDialog");
    TemplatePaths::Add<ShopBirthdayDialog>("Shop/ShopBirthdayDialog");
    TemplatePaths::Add<ShopLawDlg>("Shop/ShopLawDlg");
    TemplatePaths::Add<ShopDetailDialog>("Shop/ShopDetailDialog");
    TemplatePaths::Add<ShopExtensionDialog>("Shop/ShopExtensionDialog");
    TemplatePaths::Add<ShopBoxExtensionDialog>("Shop/ShopBoxExtensionDialog");
    TemplatePaths::Add<Nuvo::IAP::PretendStoreSheet>("Shop/PretendStoreSheet");
    engine::The<engine::ComponentTypes>().Add<ShopItem, BeforeAfter, ShopDrumRollItem, ShopDrumRollScroll>();

    JumpController::Register(EJump::Shop, JumpToShop);
    engine::The<UiHooks>().openShop = [](EResourceType type, int id) { Go(ShopPanel::ShowFor(type, id)); };
    auto& hub = engine::The<HubHooks>();
    hub.open[EMainMenuButton::Shop] = [] { Go(JumpToShop(-1, 0)); };
    hub.open[EMainMenuButton::Diamond] = [] { Go(ShopPanel::ShowAt(ShopType::NuvoDiamond, 0)); };
    // Also the first tab, but at category 2 instead of the store, which is category 0 there.
    hub.open[EMainMenuButton::Coin] = [] { Go(ShopPanel::ShowAt(ShopType::NuvoDiamond, CoinsForGlass)); };
    hub.isShopShown = ShopPanel::IsShown;
    // This clears IsReStore and raises it again only when the store reports a purchase, so
    // hasPurchaseToRestore tells something only after this check has been started and answered.
    hub.startRestoreCheck = [] { ShopCheckRestoreIAP::Instance().OnInit(); };
    hub.hasPurchaseToRestore = [] { return ShopCheckRestoreIAP::Instance().IsReStore; };
}
