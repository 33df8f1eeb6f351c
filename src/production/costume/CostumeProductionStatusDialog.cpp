/*
 * Shows a running costume production by its pattern's icon and name and the costumes belonging to
 * it.
 */
#include "production/costume/CostumeProductionStatusDialog.h"

#include "content/ResName.h"

namespace ZQ {

DESCRIBE_LAYOUT(CostumeProductionStatusDialog, RunningProductionDialog,
                FIELDS(RecipeIconLocation, CostumeListContainer), ACTIONS())

void CostumeProductionStatusDialog::ShowProduct(const PlayerProductionInfo& shown) {
    // Without a pattern, id 0 goes to icon and title, and the costume list is emptied.
    const auto pattern = shown.MCostumeRecipe();
    const int recipeId = pattern ? pattern->m_recipe_id : 0;
    RecipeIconLocation->Show(EResourceType::Recipe, recipeId);
    windowTitle->text = ResName::Recipe(recipeId);
    CostumeListContainer->Show(pattern);
}

}  // namespace ZQ
