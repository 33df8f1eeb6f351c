/*
 * Builds the category tabs of a workshop panel and, for the chosen tab, its list of recipes.
 * CreateTabs makes one button per category and gives the segment a callback that turns a button's
 * index back into its category. That callback and RefreshRecipes both end in selectCategory, which
 * stores the tab, so a later refresh lists the same one without asking for a scroll reset.
 */
#include "production/cooking/CookingPanel.h"

#include "engine/scene/Copy.h"
#include "production/workshop/RecipeCell.h"

namespace ZQ {

DESCRIBE_LAYOUT(CookingPanel, WorkshopPanel,
                FIELDS(categoryTabsSegment, tabTemplate, cookingRecipesTableView, emptyText, tabInnerImgs), ACTIONS())

void CookingPanel::CreateTabs() {
    std::vector<EUIGoodsCategory> tabs{EUIGoodsCategory::AllCooking};
    for (auto tab : ProductionService::Instance().UICategories(category))
        if (tab != EUIGoodsCategory::Error) tabs.push_back(tab);

    std::vector<Ref<SegmentBtn>> buttons;
    for (auto tab : tabs) {
        const auto button = engine::Instantiate(tabTemplate, *categoryTabsSegment->node);
        // The picture goes by distance from AllCooking, and a distance past the end is cut to the
        // last one: with 6 pictures, tab 9999 takes index 5. The list needs at least one entry, or
        // at() throws.
        const auto index = std::size_t(int(tab) - int(EUIGoodsCategory::AllCooking));
        const std::string& picture = tabInnerImgs.at(std::min(index, tabInnerImgs.size() - 1));
        button->node->name = engine::Format("Tab{0}", int(tab));
        button->node->SetActive(true);
        button->Initialize(false, picture, picture, nullptr);
        button->SetText(Localized(engine::Format("GoodsCategoryName_{0}", int(tab))));
        buttons.push_back(button);
    }
    categoryTabsSegment->SetButtons(buttons);
    // The lambda keeps its own copy of tabs, since the local is gone when a tap comes; buttons and
    // tabs share one order.
    categoryTabsSegment->OnEvent = [this, tabs](int index) { selectCategory(tabs.at(std::size_t(index)), true); };
    categoryTabsSegment->Refresh();
}

void CookingPanel::selectCategory(EUIGoodsCategory tab, bool isResetScrollBar) {
    currCategory = tab;
    const auto fits = [this, tab](const MGoods& goods) {
        if (tab == EUIGoodsCategory::AllCooking) return goods.category == category;
        if (tab == IntermediateItemCategory) return goods.category == category && goods.is_intermediate_material;
        return goods.ui_category == tab;
    };
    const auto cells = RecipeCellData::List(fits, [this](auto recipe) { onSelectedRecipe(recipe); });
    emptyText->SetActive(cells.empty());
    cookingRecipesTableView->SetData(cells, isResetScrollBar);
}

}  // namespace ZQ
