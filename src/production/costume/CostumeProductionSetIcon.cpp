/*
 * Holds the data of one costume set and draws it as a table cell. The data object looks up the set
 * and its recipes once, when it is built, and carries the handler for taps. The cell keeps a
 * shared pointer to the data it was last given, so that OnTap can pass that same set to the
 * handler.
 */
#include "production/costume/CostumeProductionSetIcon.h"

#include "content/GoodsLookups.h"
#include "content/ImagePathFactory.h"
#include "content/ResEnable.h"
#include "master/MasterDataManage.h"
#include "production/ProductionService.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ {

using Nuvo::UI::Utility::ImageUtility;

DESCRIBE_LAYOUT(CostumeProductionSetIcon, Nuvo::UI::UIComponent,
                FIELDS(textMesh, featureCostumeImage, iconsImage, mask, recipeIconParent), ACTIONS(OnTap))

CostumeProductionSetData::CostumeProductionSetData(int mCostumeCategoryId, Handler handler)
    : MCostumeCategoryId(mCostumeCategoryId),
      mCostumeRecipeCategory(MasterDataManage::Get<MCostumeRecipeCategory>(mCostumeCategoryId)),
      mCostumeRecipeList(ProductionService::CostumeRecipesInSet(mCostumeCategoryId)),
      pTapHandler(std::move(handler)) {}

// One recipe that passes is enough, and an empty list gives false. Each material is compared on
// its own: with 3 and 2 needed, holding 5 and 1 fails on the second. Holdings are read anew at
// each call.
bool CostumeProductionSetData::IsAvailable() const {
    return std::ranges::any_of(mCostumeRecipeList, [](auto& recipe) {
        return ResEnable::IsRecipe(recipe->m_recipe_id, recipe->recipe_amount) &&
               std::ranges::all_of(CsvClassExtensions::RequiredMaterials(*recipe),
                                   [](const ZQResource& needed) { return needed.HaveAmount() >= needed.amount; });
    });
}

void CostumeProductionSetIcon::tableViewCell(int, const Nuvo::UI::CellData& data) {
    setData = std::dynamic_pointer_cast<CostumeProductionSetData>(data);
    // Data of another type leaves setData null, so the cell keeps its old looks and a tap does
    // nothing.
    if (!setData) return;
    const int id = setData->MCostumeCategoryId;
    textMesh->text = setData->mCostumeRecipeCategory ? Localized(setData->mCostumeRecipeCategory->name) : "";
    ImageUtility::LoadAsync(featureCostumeImage, ImagePathFactory::CostumeRecipeBanner(id), false, true);
    ImageUtility::LoadAsync(iconsImage, ImagePathFactory::CostumeRecipePackage(id), false, true);
    mask->SetInteractable(setData->IsAvailable());

    const auto& recipes = setData->mCostumeRecipeList;
    // The recipe icon is drawn only for a set of exactly one recipe whose costume_weight_1 is not
    // 0. Otherwise it must be hidden, as the cell may have shown one for earlier data.
    if (recipes.size() == 1 && recipes[0]->costume_weight_1 != 0)
        recipeIconParent->Show(EResourceType::Recipe, recipes[0]->m_recipe_id);
    else
        recipeIconParent->Hide();
}

void CostumeProductionSetIcon::OnTap() {
    // The local copy keeps the data alive while its handler runs, even if the handler gives this
    // cell other data.
    if (const auto tapped = setData; tapped && tapped->pTapHandler) tapped->pTapHandler(*tapped);
}

}  // namespace ZQ
