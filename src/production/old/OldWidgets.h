// The small parts of the screen for one category.
#pragma once
#include "content/ZQResource.h"
#include "master/RecipeRows.h"
#include "production/icons/IconPlace.h"
#include "ui/widgets/Buttons.h"

namespace ZQ {

// One ingredient: how many are held, and how many needed.
class IngredientDisplay final : public Nuvo::UI::UIComponent {
  public:
    void SetResource(const ZQResource& resource);
    DESCRIBED

  private:
    Ref<IconPlace> Icon;
    Ref<engine::Label> HaveAmount, NeedAmount;
    std::optional<engine::Color> plainColor;
};

class RecipeScrollListItem final : public Nuvo::UI::UIComponent {
  public:
    void SetRecipe(Row<MRecipe> recipe);
    void ExecuteTap();

    Row<MRecipe> mRecipe;
    std::function<void()> OnTap;
    DESCRIBED

  private:
    Ref<IconPlace> iconImage;
    Ref<Node> disabledOverlay;
    Ref<engine::Button> buttonComponent;
};

// A button that is the banner of a set of costumes.
class CostumeSetButton final : public Nuvo::UI::Nuvo_Button {
  public:
    void SetCostumeSet(int mCostumeCategoryId);
    DESCRIBED
};

}  // namespace ZQ
