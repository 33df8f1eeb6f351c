// The shop: three tabs, a row of categories for each, and the offers of the chosen one. The first category of the first
// tab is the store's.
#pragma once
#include "shop/ShopItemData.h"
#include "ui/lists/TableView.h"
#include "ui/panels/PanelKinds.h"
#include "ui/widgets/PoolComponent.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ::Shop {

class ShopPanel : public Nuvo::UI::DialogPanel {
  public:
    // Opens it at that category, or at the first one where the tab has none of that number. Within the shop, the wish
    // is kept for the next time.
    static Task<> ShowAt(ShopType type, int subCategory);
    // Opens it where it sells that; where it does not, and for glass, at the store's counter.
    static Task<> ShowFor(EResourceType type, int id);
    // It may lie under other screens, which a return leads back to.
    static Task<> ComeToFront();
    // Also while one of its dialogs lies over it.
    static bool IsShown();

    void OnAwake() override;
    void OnShowApiReq() override;
    void OnShow() override;
    Task<> Refresh() override;
    DESCRIBED

  private:
    void setUpperTabs(ShopType type, int categoryIndex);
    void ListCategory(bool isResetScroll);
    void settableView(std::vector<MShopInfo> offers, bool isResetScroll);
    void setBillingSystemTableView();
    bool IsStoreChosen() const { return shopType == ShopType::NuvoDiamond && categories->Index() == 0; }
    void OnTransactionLaw();
    void OnSettlementLaw();

    Ref<SegmentController> UpperTabController, categories;
    Ref<SegmentBtn> m_PoolCategorySegBtn;
    Ref<Nuvo::UI::PoolComponent> pool;
    Ref<TableView> offerList;
    Ref<Node> storeNote;

    ShopType shopType = ShopType::NuvoDiamond;
    std::vector<int> subCategories;  // of the buttons in the row
    int glassCategoryIndex = 0;      // the first tab keeps its choice
};

}  // namespace ZQ::Shop
