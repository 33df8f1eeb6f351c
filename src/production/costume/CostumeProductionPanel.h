// The sewing table: the sets of costumes by kind, and what is under the needle.
#pragma once
#include "production/workshop/WorkshopPanel.h"
#include "ui/lists/TableView.h"

namespace ZQ {

class CostumeProductionPanel final : public WorkshopPanel {
  public:
    DESCRIBED

  private:
    void CreateTabs() override;
    void ResetRecipes() override { categoryTabsSegment->SelectedFirst(true); }
    void RefreshRecipes() override { ShowSets(false); }
    void ShowSets(bool isResetScrollBar);
    void showStartRecipeDialog(int mCostumeCategoryId);

    Ref<SegmentController> categoryTabsSegment;
    Ref<SegmentBtn> tabTemplate;
    Ref<TableView> costumeSetsTableView;
    Ref<Node> emptyText;
    int selectedCategory = 0;
};

}  // namespace ZQ
