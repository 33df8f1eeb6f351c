/*
 * Offers the patterns of one costume set and turns the chosen one into the offer that StartDialog
 * shows. OnShow reads the set's id from the data controller, rebuilds the icons and picks one of
 * them. That choice and every tap go through selectRecipe, which keeps the marks, the costume
 * list, the message and the offer in step.
 */
#include "production/costume/CostumeProductionStartDialog.h"

#include "content/GoodsLookups.h"
#include "content/picturebook/PictureBookDataController.h"
#include "master/MasterDataManage.h"

namespace ZQ {

using PatternIcon = CostumeProductionPatternIcon;

DESCRIBE_LAYOUT(CostumeProductionStartDialog, StartDialog,
                FIELDS(PatternSelectMessage, PatternIconsContainer, patternTemplate, CostumeIconsContainer), ACTIONS())

// Also after a return: a quick start that failed half way has used up its materials.
void CostumeProductionStartDialog::OnShow() {
    const int setId = CostumeProductionStartDialogDC::Instance().mCostumeCategoryId;
    const auto set = MasterDataManage::Get<MCostumeRecipeCategory>(setId);
    windowTitle->text = set ? Localized(set->name) : "";

    pool->Clean<PatternIcon>();
    patterns.clear();
    for (auto& recipe : ProductionService::CostumeRecipesInSet(setId)) {
        const auto icon = patterns.emplace_back(pool->Get(patternTemplate, PatternIconsContainer));
        // The icon is already in the vector here, so the names count from Pattern1.
        icon->node->name = engine::Format("Pattern{0}", patterns.size());
        icon->SetPattern(recipe, [this](PatternIcon& tapped) { selectRecipe(tapped); });
    }
    // On a return the pattern chosen before is looked for; selectedRecipe outlives the rebuilt
    // icons and makes that possible. Otherwise the first pattern held wins: amounts 0, 0, 2 choose
    // the third. If nothing matches, the first icon is taken, and with no icons at all, null.
    const auto chosen = std::ranges::find_if(
        patterns, [this](auto& icon) { return isReturn() ? icon->Pattern == selectedRecipe : icon->Amount > 0; });
    selectRecipe(chosen != patterns.end() ? *chosen : patterns.empty() ? nullptr : patterns.front());
}

// Accepts null, which unmarks every icon, empties the costume list and withdraws the offer.
void CostumeProductionStartDialog::selectRecipe(Ref<PatternIcon> chosen) {
    selectedRecipe = chosen ? chosen->Pattern : nullptr;
    for (auto& icon : patterns) icon->SetSelectIcon(icon == chosen);
    CostumeIconsContainer->Show(selectedRecipe);
    // This looks only at whether any of the pattern is held, not at whether recipe_amount is
    // reached.
    PatternSelectMessage->text = Localized(chosen && chosen->Amount ? "CostumeProductionStartDialogMessage"
                                                                    : "CostumeProductionStartDialogNoRecipe");
    if (!selectedRecipe) return ShowOffer(std::nullopt);

    const auto& recipe = *selectedRecipe;
    const auto materials = CsvClassExtensions::RequiredMaterials(recipe);
    // The pattern stands both for the product and for the recipe item of the offer, since the
    // order names a recipe and not one costume.
    const ZQResource pattern{EResourceType::Recipe, recipe.m_recipe_id, recipe.recipe_amount};
    ShowOffer(Offer{.order = {{EProductionCategory::Costume}, recipe.id},
                    .product = pattern,
                    .recipeItem = pattern,
                    .materials = materials,
                    .minutes = recipe.production_time_minutes,
                    .eventGroupId = recipe.m_event_group_id,
                    .cluster = recipe.goods_cluster});
    // Choosing a pattern is enough to mark its materials as seen in the picture book, even if
    // nothing is started.
    for (auto& material : materials)
        PictureBook::PictureBookDataController::Instance().SetSee(material.type, material.id);
}

void CostumeProductionStartDialog::OnQuickCollected(const ProductionYield& yield) {
    ProductionActions::ShowCollected(yield, CostumeProductionStartDialogDC::Instance().GoToDressupEvent);
}

}  // namespace ZQ
