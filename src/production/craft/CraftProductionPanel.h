// The carpenter's bench: the plans for furniture by kind and by series, and what is being built.
#pragma once
#include "production/workshop/WorkshopPanel.h"
#include "ui/lists/TableView.h"

namespace ZQ {

class CraftProductionPanel final : public WorkshopPanel {
  public:
    // Beside the kinds of furniture: all of them, and what is only built to go into other pieces.
    static constexpr int AllCategories = 0, IntermediateItemCategory = 9999;
    static constexpr int AllSeries = 0;
    static constexpr int SERIES_TEXT_LENGHT = 14;

    static std::string SeriesLabel(int seriesId);
    void RefreshRecipe(bool isScrollReset);
    DESCRIBED

  private:
    void CreateTabs() override;
    void ResetRecipes() override;
    void RefreshRecipes() override { RefreshRecipe(false); }
    void OnProductionCanceled() override;
    void initCategoryTabs();
    void initSeriesBtns();

    Ref<TableView> recipesTableView;
    Ref<Node> emptyText;
    Ref<engine::Label> currentCategoryTxt;
    Ref<SegmentController> categorySegment, seriesSegment;
    Ref<SegmentInnerImgBtn> categoryTemplate, seriesTemplate;
    Ref<engine::ScrollView> categoryScrollRect, seriesScrollRect;
    std::string allSeriesIcon;
    int selectCategory = AllCategories, selectSeries = AllSeries;
};

}  // namespace ZQ
