/*
 * Lists furniture recipes under two filters at once, category and series. CreateTabs fills both
 * rows of buttons from the recipes in master data; each row's callback stores its own choice and
 * then calls RefreshRecipe, which applies the two together. The stored choices also serve
 * RefreshRecipes, which lists again without asking for a scroll reset. The file's local helpers
 * gather the values for the rows and make the buttons.
 */
#include "production/craft/CraftProductionPanel.h"

#include "content/GoodsLookups.h"
#include "content/ImagePathFactory.h"
#include "engine/scene/Copy.h"
#include "frame/log/GDebug.h"
#include "master/MasterDataManage.h"
#include "production/FurnitureUtility.h"
#include "production/ProductionActions.h"
#include "production/workshop/RecipeCell.h"
#include "protocol/TimeUtility.h"
#include "ui/texts/Ellipsis.h"

namespace ZQ {

DESCRIBE_LAYOUT(CraftProductionPanel, WorkshopPanel,
                FIELDS(recipesTableView, emptyText, currentCategoryTxt, categorySegment, seriesSegment,
                       categoryTemplate, seriesTemplate, categoryScrollRect, seriesScrollRect, allSeriesIcon),
                ACTIONS())

namespace {

// What `of` gives for the furniture that has a recipe, ascending and each once, after the values given. 0 is left out.
std::vector<int> Gather(std::vector<int> first, const std::function<int(const MGoodsRecipe&, const MGoods&)>& of) {
    // The set does the sorting and drops repeats: found values 3, 0, 1, 3 after a first of {0,
    // 9999} give {0, 9999, 1, 3}. A recipe whose goods are missing is logged and passed over, so
    // one bad row doesn't cost the whole row of tabs.
    std::set<int> found;
    for (auto& recipe : MasterDataManage::GetList<MGoodsRecipe>())
        if (const auto goods = CsvClassExtensions::MGoods(*recipe); !goods)
            GDebug::Error.LogFormat("Not Find MGoods.id == {0}", recipe->m_goods_id);
        else if (goods->category == EProductionCategory::Furniture)
            found.insert(of(*recipe, *goods));
    // Only the 0 that was found goes; a 0 in `first`, such as AllCategories, stays because it is
    // joined afterwards.
    found.erase(0);
    first.insert(first.end(), found.begin(), found.end());
    return first;
}

// The intermediate value is not one of the furniture types, so it must be caught before the cast
// to EFurnitureType.
std::string CategoryIcon(int category, EFurnitureTypeIcon icon) {
    return category == CraftProductionPanel::IntermediateItemCategory
               ? ImagePathFactory::GetFunitureIntermediateItemIconPath(icon)
               : ImagePathFactory::GetFurnitureTypeIconPath(EFurnitureType(category), icon);
}

Ref<SegmentInnerImgBtn> AddButton(const Ref<SegmentInnerImgBtn>& original, SegmentController& row, std::string name) {
    const auto button = engine::Instantiate(original, *row.node);
    button->node->name = std::move(name);
    button->node->SetActive(true);
    return button;
}

}  // namespace

void CraftProductionPanel::CreateTabs() {
    initCategoryTabs();
    initSeriesBtns();
}

void CraftProductionPanel::initCategoryTabs() {
    // The two fixed tabs lead the row, so index 0 stands for all categories.
    const auto categories = Gather({AllCategories, IntermediateItemCategory},
                                   [](auto&, const MGoods& goods) { return int(goods.ui_category); });
    std::vector<Ref<SegmentBtn>> buttons;
    for (const int value : categories) {
        const auto button = AddButton(categoryTemplate, *categorySegment, engine::Format("Tab{0}", value));
        // buttons is still empty only for the first tab, so that one alone gets true, matching the
        // initial selectCategory.
        button->Initialize(buttons.empty(), CategoryIcon(value, EFurnitureTypeIcon::ON),
                           CategoryIcon(value, EFurnitureTypeIcon::OFF), nullptr);
        buttons.push_back(button);
    }
    categorySegment->SetButtons(buttons);
    // The callback holds its own copy of categories, whose order must stay that of the buttons for
    // the index to fit.
    categorySegment->OnEvent = [this, categories](int index) {
        selectCategory = categories.at(std::size_t(index));
        RefreshRecipe(true);
    };
}

void CraftProductionPanel::initSeriesBtns() {
    const auto series = Gather({AllSeries}, [](const MGoodsRecipe& recipe, const MGoods& goods) {
        const bool isOffered = TimeUtility::IsRange(recipe.start_at, recipe.end_at);
        // Returning 0 makes Gather leave the value out. That happens for a recipe outside its
        // start and end times and for a taste without a master row; a series gets its button as
        // soon as one of its recipes is on offer.
        return isOffered && MasterDataManage::Get<MGoodsTaste>(goods.m_goods_taste_id) ? goods.m_goods_taste_id : 0;
    });
    std::vector<Ref<SegmentBtn>> buttons;
    for (const int id : series) {
        const auto button = AddButton(seriesTemplate, *seriesSegment, engine::Format("Series{0}", id));
        // AllSeries is not the id of a taste, so its icon comes from the layout field instead.
        const std::string icon = id == AllSeries ? allSeriesIcon : ImagePathFactory::TasteIcon(id);
        button->Initialize(buttons.empty(), icon, icon, nullptr);
        button->SetText(SeriesLabel(id));
        buttons.push_back(button);
    }
    seriesSegment->SetButtons(buttons);
    seriesSegment->OnEvent = [this, series](int index) {
        selectSeries = series.at(std::size_t(index));
        RefreshRecipe(true);
    };
}

std::string CraftProductionPanel::SeriesLabel(int seriesId) {
    // AllSeries and a taste with an empty name both end up with the general label.
    std::string name = seriesId == AllSeries ? "" : Localized(FurnitureUtility::GetTasteName(seriesId));
    if (name.empty()) name = Localized("FurnitureTasteName_ALL");
    // SERIES_TEXT_LENGHT is 14, so a name that a cut at 13 leaves unchanged is returned whole. Any
    // other is cut at 14 and gets the localized ending.
    if (StringUtility::ToEllipsis(name, SERIES_TEXT_LENGHT - 1, "") == name) return name;
    return StringUtility::ToEllipsis(name, SERIES_TEXT_LENGHT, "") + Localized("FurnitureLimitCharacterTxt");
}

void CraftProductionPanel::ResetRecipes() {
    categorySegment->SelectedFirst();
    seriesSegment->SelectedFirst(true);
    categoryScrollRect->SetNormalizedPosition({0, 1});
    seriesScrollRect->SetNormalizedPosition({0, 1});
}

void CraftProductionPanel::RefreshRecipe(bool isScrollReset) {
    const auto fits = [this](const MGoods& goods) {
        // The series test comes first and holds for every category: with series 5 and
        // AllCategories, only goods of this workshop's category with taste 5 remain.
        if (selectSeries != AllSeries && goods.m_goods_taste_id != selectSeries) return false;
        if (selectCategory == AllCategories) return goods.category == category;
        if (selectCategory == IntermediateItemCategory)
            return goods.category == category && goods.is_intermediate_material;
        // For an ordinary tab ui_category alone decides; goods.category is not looked at.
        return int(goods.ui_category) == selectCategory;
    };
    const auto cells = RecipeCellData::List(fits, [this](auto recipe) { onSelectedRecipe(recipe); });
    // Despite its name, this label shows the full name of the series, which the button may have
    // shortened; it is blank for AllSeries.
    currentCategoryTxt->text = selectSeries == AllSeries ? "" : Localized(FurnitureUtility::GetTasteName(selectSeries));
    emptyText->SetActive(cells.empty());
    recipesTableView->SetData(cells, isScrollReset);
}

void CraftProductionPanel::OnProductionCanceled() { ProductionActions::Instance().PlayFanfareSoon(); }

}  // namespace ZQ
