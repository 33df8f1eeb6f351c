/*
 * Builds one button for each pattern and keeps at most one of them marked. A button decides from
 * the held amount whether it can be tapped, and passes its recipe to the dialog. The dialog writes
 * the choice into its data, where the opener can read it, and then marks the buttons.
 */
#include "production/old/CostumePatternSelectDialog.h"

#include "content/ZQResource.h"
#include "engine/scene/Copy.h"

namespace ZQ {

DESCRIBE_LAYOUT(CostumePatternOptionButton, Nuvo::UI::UIComponent,
                FIELDS(icon, count, selectedText, overlay, disabled, selected), ACTIONS(HandleClick))
DESCRIBE_LAYOUT(CostumePatternSelectDialog, Nuvo::UI::ChildPanel, FIELDS(patternsContainer, optionTemplate), ACTIONS())

void CostumePatternOptionButton::SetCostumeRecipe(Row<MCostumeRecipe> pattern) {
    Recipe = std::move(pattern);
    const int held = ZQResource{EResourceType::Recipe, Recipe->m_recipe_id}.HaveAmount();
    isTappable = held > 0;
    icon->Show(EResourceType::Recipe, Recipe->m_recipe_id);
    selectedText->SetActive(false);
    // One overlay serves two looks. For a held pattern the colour is prepared here but stays
    // hidden until it is selected.
    overlay->color = isTappable ? selected : disabled;
    overlay->node->SetActive(!isTappable);
    count->text = std::to_string(held);
    // Hides the parent, so that whatever surrounds the number goes with it.
    count->node->Parent()->SetActive(isTappable);
}

void CostumePatternOptionButton::SetSelected(bool isSelected) {
    // Without this, deselecting would hide the overlay that darkens a pattern not held.
    if (!isTappable) return;
    selectedText->SetActive(isSelected);
    overlay->node->SetActive(isSelected);
}

void CostumePatternOptionButton::HandleClick() {
    if (isTappable && onClickHandler) onClickHandler(Recipe);
}

void CostumePatternSelectDialog::OnShow() {
    for (auto& pattern : Data<CostumePatternSelectChildData>().patterns) {
        auto& button = *buttons.emplace_back(engine::Instantiate(optionTemplate, *patternsContainer));
        button.SetCostumeRecipe(pattern);
        button.onClickHandler = [this](Row<MCostumeRecipe> recipe) { tappedRecipe(recipe); };
    }
}

void CostumePatternSelectDialog::tappedRecipe(Row<MCostumeRecipe> recipe) {
    auto& data = Data<CostumePatternSelectChildData>();
    // Stored before the flag changes, so an observer of the flag already finds the choice.
    data.selectedPattern = recipe;
    data.isNoneSelected->Set(false);
    // Goes through all buttons, which clears the earlier mark and sets the new one in one pass.
    for (auto& button : buttons) button->SetSelected(button->Recipe == recipe);
}

}  // namespace ZQ
