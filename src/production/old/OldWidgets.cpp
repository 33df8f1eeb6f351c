/*
 * Fills small widgets from game data: an ingredient display sets the held amount against the
 * needed one, a list item shows a recipe's icon and passes its tap to the handler it was given,
 * and a button loads a costume banner as its picture.
 */
#include "production/old/OldWidgets.h"

#include "content/ImagePathFactory.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ {

DESCRIBE_LAYOUT(IngredientDisplay, Nuvo::UI::UIComponent, FIELDS(Icon, HaveAmount, NeedAmount), ACTIONS())
DESCRIBE_LAYOUT(RecipeScrollListItem, Nuvo::UI::UIComponent, FIELDS(iconImage, disabledOverlay, buttonComponent),
                ACTIONS(ExecuteTap))
DESCRIBE_LAYOUT(CostumeSetButton, Nuvo::UI::Nuvo_Button, FIELDS(), ACTIONS())

void IngredientDisplay::SetResource(const ZQResource& resource) {
    constexpr engine::Color insufficientAmountColor{1, 98 / 255.0f, 98 / 255.0f, 1};
    // The label's own color is taken once, before the first overwrite; read again later, it could
    // be the red of a shortage.
    if (!plainColor) plainColor = HaveAmount->color;
    const int held = resource.HaveAmount();
    Icon->Show(resource.type, resource.id, {.isFrame = false});
    NeedAmount->text = std::to_string(resource.amount);
    HaveAmount->text = std::to_string(held);
    // Holding 3 of 5 turns red; 5 of 5 keeps the plain color.
    HaveAmount->color = held < resource.amount ? insufficientAmountColor : *plainColor;
}

void RecipeScrollListItem::SetRecipe(Row<MRecipe> recipe) {
    mRecipe = std::move(recipe);
    if (mRecipe) iconImage->Show(EResourceType::Recipe, mRecipe->id);
    disabledOverlay->SetActive(false);
    buttonComponent->SetInteractable(true);
}

void RecipeScrollListItem::ExecuteTap() {
    if (OnTap) OnTap();
}

void CostumeSetButton::SetCostumeSet(int mCostumeCategoryId) {
    Nuvo::UI::Utility::ImageUtility::LoadAsync(node->Get<engine::Image>(),
                                               ImagePathFactory::CostumeRecipeBanner(mCostumeCategoryId));
}

}  // namespace ZQ
