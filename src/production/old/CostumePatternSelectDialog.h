// The patterns of one set, of which the player chooses one. Only those that are held can be chosen.
#pragma once
#include "master/RecipeRows.h"
#include "production/icons/IconPlace.h"
#include "ui/panels/ParentPanel.h"

namespace ZQ {

// One pattern as a button. SetCostumeRecipe must come first, since it decides whether the later
// calls have any effect.
class CostumePatternOptionButton final : public Nuvo::UI::UIComponent {
  public:
    void SetCostumeRecipe(Row<MCostumeRecipe> pattern);
    void SetSelected(bool isSelected);
    void HandleClick();

    // The dialog compares this with the tapped recipe to find the button to mark.
    Row<MCostumeRecipe> Recipe;
    std::function<void(Row<MCostumeRecipe>)> onClickHandler;
    DESCRIBED

  private:
    Ref<IconPlace> icon;
    Ref<engine::Label> count;
    Ref<Node> selectedText;
    // Darkens a pattern that is not held, or tints the selected one.
    Ref<engine::Image> overlay;
    engine::Color disabled{0.35f, 0.26f, 0.2f, 0.4f}, selected{1, 0.79f, 0.36f, 0.5f};
    bool isTappable = true;
};

class CostumePatternSelectDialog final : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    void tappedRecipe(Row<MCostumeRecipe> recipe);

    Ref<Node> patternsContainer;
    // Copied into the container once for each pattern.
    Ref<CostumePatternOptionButton> optionTemplate;
    std::vector<Ref<CostumePatternOptionButton>> buttons;
};

// Carries the patterns in and the choice out, so the opener keeps hold of it while the dialog is
// shown.
struct CostumePatternSelectChildData final : Nuvo::UI::ChildData<CostumePatternSelectDialog> {
    explicit CostumePatternSelectChildData(std::vector<Row<MCostumeRecipe>> ofSet) : patterns(std::move(ofSet)) {
        OverrideSize = {1150, 702};
        OverridePosition = {0, -22};
    }
    std::vector<Row<MCostumeRecipe>> patterns;
    // Null until the first tap. After that it changes with each choice and is not cleared again.
    Row<MCostumeRecipe> selectedPattern;
    // The condition for the button that confirms.
    const std::shared_ptr<Observable<bool>> isNoneSelected = std::make_shared<Observable<bool>>(true);
};

}  // namespace ZQ
