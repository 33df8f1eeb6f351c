/*
 * Fills the icon of one costume pattern and the pooled list of costumes belonging to a pattern.
 * Both draw through IconPlace, and both are refilled by calling SetPattern or Show again.
 */
#include "production/costume/CostumeIcons.h"

#include "content/GoodsLookups.h"

namespace ZQ {

DESCRIBE_LAYOUT(CostumeProductionPatternIcon, Nuvo::UI::UIComponent, FIELDS(icon, selectMask), ACTIONS())
DESCRIBE_LAYOUT(CostumeList, Nuvo::UI::PoolComponent, FIELDS(costumeTemplate), ACTIONS())

void CostumeProductionPatternIcon::SetPattern(Row<MCostumeRecipe> pattern,
                                              std::function<void(CostumeProductionPatternIcon&)> tapHandler) {
    Pattern = std::move(pattern);
    // The count is read once, here; it goes stale when the holding changes, until SetPattern runs
    // again.
    Amount = ZQResource{EResourceType::Recipe, Pattern->m_recipe_id}.HaveAmount();
    icon->Show(EResourceType::Recipe, Pattern->m_recipe_id,
               {.amount = Amount, .onTap = [this, tapHandler] { tapHandler(*this); }});
}

void CostumeList::Show(const Row<MCostumeRecipe>& pattern) {
    // A null pattern gives an empty list, which still clears the icons shown before.
    Show(pattern ? CsvClassExtensions::CostumesInSet(*pattern) : std::vector<Row<MGoods>>());
}

void CostumeList::Show(const std::vector<Row<MGoods>>& goods) {
    Clean<IconPlace>();
    for (auto& one : goods) Get(costumeTemplate, node)->ShowWithDetail(EResourceType::Goods, one->id);
}

}  // namespace ZQ
