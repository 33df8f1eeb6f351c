/*
 * Runs the shop's screen: upper tabs, a row of category buttons for the chosen tab, and the list
 * of offers. ShowAt leaves the wanted place in ShopDataController::firstTab, and OnShow takes it
 * from there, builds the buttons and lists the category. Offers from the tables are listed at
 * once, whereas the store's products are asked for through ShopIAP and listed when
 * PurchaserSubject fires. Closing a purchase's result lists the current category again.
 */
#include "shop/ShopPanel.h"

#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "production/slots/SlotWidget.h"
#include "shop/ShopDataController.h"
#include "shop/ShopIAP.h"
#include "shop/ShopLawDlg.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Shop {

DESCRIBE_LAYOUT(ShopPanel, Nuvo::UI::DialogPanel,
                FIELDS(UpperTabController, categories, m_PoolCategorySegBtn, pool, offerList, storeNote),
                ACTIONS(OnTransactionLaw, OnSettlementLaw))

namespace {

using Offers = std::vector<std::shared_ptr<ShopItemData>>;

// By ShopType.
constexpr struct {
    EShopCategory category;
    // The number of the category is put in with two digits, so category 2 of the first tab reads
    // ShopPaymentCategoryBtn_02.
    const char* labelKey;
} Tabs[] = {{EShopCategory::PaymentItem, "ShopPaymentCategoryBtn_{0:D2}"},
            {EShopCategory::PumoCoin, "ShopPumoCoinCategoryBtn_{0:D2}"},
            {EShopCategory::GameItems, "ShopInsideitemsCategoryBtn_{0:D2}"}};

// The button of that category; the first one where there is none.
int IndexOf(ShopType type, int subCategory) {
    // A negative number is logged and then treated as 0.
    if (subCategory < 0) GDebug::Error.LogFormat("サブカテゴリーが0以下で設定されていました。:: {0}", subCategory);
    const auto all = GetSubCategories(Tabs[int(type)].category);
    const auto found = std::ranges::find(all, std::max(subCategory, 0));
    // The first tab has the store's button in front of the table's categories. If these are 1 and
    // 2, category 2 is found at 1 and its button is at 2. Category 0 is the store, at button 0.
    return found == all.end() ? 0 : int(found - all.begin()) + (type == ShopType::NuvoDiamond);
}

}  // namespace

Task<> ShopPanel::ShowAt(ShopType type, int subCategory) {
    // Set before the panel comes up, because OnShow reads it.
    ShopDataController::Instance().firstTab = {type, subCategory};
    co_await ComeToFront();
}

Task<> ShopPanel::ShowFor(EResourceType type, int id) {
    // Takes the first match in the order of the tabs, among the rows on sale now and by the first
    // item of each group. Without a match the store is opened.
    for (int tab = 0; tab < std::ssize(Tabs); ++tab)
        for (const int subCategory : GetSubCategories(Tabs[tab].category))
            for (auto& offer : GetMShopTabCategoryList(Tabs[tab].category, subCategory))
                if (offer.mShopItems->res_type == type && offer.mShopItems->res_id == id)
                    return ShowAt(ShopType(tab), subCategory);
    return ShowAt(ShopType::NuvoDiamond, 0);
}

Task<> ShopPanel::ComeToFront() {
    if (!PanelController::IsOnTop<ShopPanel>()) co_await PanelController::ShowTask<ShopPanel>();
}

bool ShopPanel::IsShown() {
    const auto shop = PanelController::Get<ShopPanel>();
    // The panel may not exist yet, or exist without being set up or active; each of these counts
    // as not shown.
    return shop && shop->isInitialize && shop->node->IsActiveSelf();
}

void ShopPanel::OnAwake() {
    auto& shop = ShopDataController::Instance();
    shop.PurchaserSubject.Connect(*this, [this] { setBillingSystemTableView(); });
    shop.BuyAfterSetTableVewSubject.Connect(*this, [this] { ListCategory(false); });
    UpperTabController->OnEvent = [this](int index) {
        // The first tab returns to the category last chosen there; the others start at their first
        // button.
        setUpperTabs(ShopType(index), ShopType(index) == ShopType::NuvoDiamond ? glassCategoryIndex : 0);
    };
    categories->OnEvent = [this](int index) {
        if (shopType == ShopType::NuvoDiamond) glassCategoryIndex = index;
        ListCategory(true);
    };
}

void ShopPanel::OnShowApiReq() {
    if (!isReturn()) Go(ShopDataController::Instance().FetchCounts());
}

void ShopPanel::OnShow() {
    // Coming back to the panel keeps the tab, the category and the list as they were.
    if (isReturn()) return;
    SlotWidget::HideFinishEffectAllResIcon();
    // The wish is taken out as it is read, so it counts for one opening only. Without one the shop
    // opens at the store.
    const auto [type, subCategory] =
        std::exchange(ShopDataController::Instance().firstTab, std::nullopt).value_or(ShopDataController::FirstTab());
    const int index = IndexOf(type, subCategory);
    // Set before the tabs are shown, since their handler reads it.
    glassCategoryIndex = type == ShopType::NuvoDiamond ? index : 0;
    UpperTabController->Show(int(type));
    setUpperTabs(type, index);
}

// The player stays where they are.
Task<> ShopPanel::Refresh() {
    // The counts come first, because listing the offers reads them.
    co_await ShopDataController::Instance().FetchCounts();
    ListCategory(false);
}

void ShopPanel::setUpperTabs(ShopType type, int categoryIndex) {
    shopType = type;
    subCategories = GetSubCategories(Tabs[int(type)].category);
    // Puts in the store as category 0, which the table does not give; IndexOf adds one for the
    // same reason, so the two must be changed together.
    if (type == ShopType::NuvoDiamond) subCategories.insert(subCategories.begin(), 0);
    // The old buttons go back before new ones are taken from the pool.
    pool->Clean<SegmentBtn>();
    std::vector<Ref<SegmentBtn>> buttons;
    for (const int subCategory : subCategories) {
        const bool hasLabel = subCategory != 0 || type == ShopType::NuvoDiamond;
        buttons.push_back(pool->Get(m_PoolCategorySegBtn, categories->node));
        buttons.back()->SetText(hasLabel ? Localized(engine::Format(Tabs[int(type)].labelKey, subCategory)) : "");
    }
    categories->SetButtons(std::move(buttons));
    // The button has to be chosen before ListCategory, which reads the index from the categories.
    categories->Show(categoryIndex);
    ListCategory(true);
}

void ShopPanel::ListCategory(bool isResetScroll) {
    storeNote->SetActive(IsStoreChosen());
    // The store's products arrive later through a signal, so the offers of the category before are
    // cleared now. A tab without categories stays empty, and its missing buttons are never used as
    // an index.
    if (IsStoreChosen() || subCategories.empty()) offerList->SetData(Offers(), true);
    if (IsStoreChosen())
        ShopIAP::Instance().OnInit();
    else if (!subCategories.empty())
        settableView(
            GetMShopTabCategoryList(Tabs[int(shopType)].category, subCategories[std::size_t(categories->Index())]),
            isResetScroll);
}

void ShopPanel::settableView(std::vector<MShopInfo> offers, bool isResetScroll) {
    if (offers.empty()) GDebug::Trace.Log(" _mShopInfoList does not exist");
    // Rows with the same order_index keep the order in which the catalogue gave them.
    std::ranges::stable_sort(offers, {}, [](auto& offer) { return offer.mShop->order_index; });
    Offers listed;
    for (auto& offer : offers)
        if (auto data = ShopItemData::Of(offer)) listed.push_back(std::move(data));
    offerList->SetData(listed, isResetScroll);
}

void ShopPanel::setBillingSystemTableView() {
    // The store may answer after the player has moved to another category, whose list must not be
    // overwritten.
    if (!IsStoreChosen()) return;
    Offers listed;
    for (auto& id : ShopDataController::Instance().ShopProductionIdsList)
        if (auto data = ShopItemData::Of(MShopProductInfo(id, Nuvo::Platform::DeployTarget)))
            listed.push_back(std::move(data));
    if (listed.empty()) GDebug::Trace.Log("_shopDataList does not exist");
    // The product rows can be read here, as Of has already left out each product without
    // IsSuccess.
    std::ranges::stable_sort(listed, {}, [](auto& data) { return data->mShopProductInfo->mMShopProduct->order_index; });
    offerList->SetData(listed, true);
}

void ShopPanel::OnTransactionLaw() { ShopLawDlg::Open(ETerms::TransactionLaw); }
void ShopPanel::OnSettlementLaw() { ShopLawDlg::Open(ETerms::SettlementLaw); }

}  // namespace ZQ::Shop
