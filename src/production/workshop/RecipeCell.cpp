/*
 * Builds the sorted list of recipes open to the player and shows one of them in each cell. List()
 * filters and orders the rows and puts the caller's action into each entry; tableViewCell() keeps
 * the entry it was given, and a tap hands that entry's recipe to the action.
 */
#include "production/workshop/RecipeCell.h"

#include "content/GoodsLookups.h"
#include "content/PlayerState.h"
#include "content/ResName.h"
#include "master/MasterDataManage.h"
#include "production/dialogs/Clocks.h"
#include "protocol/TimeUtility.h"

namespace ZQ {

DESCRIBE_LAYOUT(RecipeCell, Nuvo::UI::UIComponent,
                FIELDS(recipeName, durationText, expText, iconPosition, uiBlackMask, expPattern),
                ACTIONS(OnViewRecipeButton))

std::vector<std::shared_ptr<RecipeCellData>> RecipeCellData::List(const std::function<bool(const MGoods&)>& fits,
                                                                  const Action& onSelected) {
    std::vector<std::shared_ptr<RecipeCellData>> cells;
    for (auto& recipe : MasterDataManage::GetList<ZQ::MGoodsRecipe>()) {
        if (recipe->unlock_at_rank > PlayerProfile().Rank) continue;
        const auto goods = CsvClassExtensions::MGoods(*recipe);
        if (!goods || !fits(*goods) || !TimeUtility::IsRange(recipe->start_at, recipe->end_at)) continue;
        // This refers to the entry itself, not to its pointer in the vector, so growing the vector
        // does not disturb it.
        auto& cell = *cells.emplace_back(std::make_shared<RecipeCellData>());
        cell.MGoodsRecipe = recipe;
        // Worked out once for the list; the shading changes only when a new list is built.
        cell.canProduce = CsvClassExtensions::CanProduce(*recipe);
        cell.pButtonCallback = onSelected;
    }
    std::ranges::sort(cells, {}, [](auto& cell) {
        // False sorts before true, so the negation puts what can be made first: (false, 20, 7)
        // comes before (true, 10, 3). The id settles equal order_index values, as this sort does
        // not keep the order of equals.
        return std::tuple(!cell->canProduce, cell->MGoodsRecipe->order_index, cell->MGoodsRecipe->id);
    });
    return cells;
}

void RecipeCell::tableViewCell(int, const Nuvo::UI::CellData& cellData) {
    data = std::dynamic_pointer_cast<RecipeCellData>(cellData);
    // Data of another kind leaves data empty, and a tap then does nothing.
    if (!data) return;
    const auto& recipe = *data->MGoodsRecipe;
    recipeName->text = ResName::Goods(recipe.m_goods_id);
    durationText->text = DurationText(recipe.production_time_minutes * 60);
    expText->text = engine::Format(expPattern, recipe.get_exp);
    iconPosition->Show(EResourceType::Goods, recipe.m_goods_id, {.isFrame = false});
    uiBlackMask->SetActive(!data->canProduce);
}

void RecipeCell::OnViewRecipeButton() {
    // The copy keeps the entry alive while the action runs, even if the action rebuilds the list
    // and this cell gets other data.
    if (const auto chosen = data; chosen && chosen->pButtonCallback) chosen->pButtonCallback(chosen->MGoodsRecipe);
}

}  // namespace ZQ
