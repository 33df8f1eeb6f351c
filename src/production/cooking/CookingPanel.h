// The kitchen: the recipes by kind of dish, and what is on the stove.
#pragma once
#include "production/workshop/WorkshopPanel.h"
#include "ui/lists/TableView.h"

namespace ZQ {

class CookingPanel final : public WorkshopPanel {
  public:
    // The tab of what is only cooked to go into other dishes.
    static constexpr auto IntermediateItemCategory = EUIGoodsCategory(9999);

    void selectCategory(EUIGoodsCategory tab, bool isResetScrollBar = false);
    DESCRIBED

  private:
    void CreateTabs() override;
    void RefreshRecipes() override { selectCategory(currCategory); }

    Ref<SegmentController> categoryTabsSegment;
    Ref<SegmentInnerImgBtn> tabTemplate;
    Ref<TableView> cookingRecipesTableView;
    Ref<Node> emptyText;
    std::vector<std::string> tabInnerImgs;  // from AllCooking on; the last is that of the intermediate tab
    EUIGoodsCategory currCategory = EUIGoodsCategory::AllCooking;
};

}  // namespace ZQ
