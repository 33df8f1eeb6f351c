// Cooking and furniture on the layout engine: eight slots, a list of recipes, and the page of one recipe, each a panel
// over the dialog. It is a draft that sends no request: the game's workshops are in production/. What is still open in
// it writes to the to-do log and shows fixed values.
#pragma once
#include <array>

#include "layoutui/dialogs/ZQDialogFactory.h"
#include "layoutui/dialogs/ZQDialog_Freestyle.h"
#include "layoutui/items/OrvelUI_DialogWithBindings.h"
#include "master/RecipeRows.h"
#include "master/Row.h"
#include "production/ProductionInfo.h"

namespace ZQ {

class ZQDialog_Production : public OrvelUI::OrvelUI_DialogWithBindings {
  public:
    static constexpr std::size_t recipeSlotCount = 8, maxIngredientCount = 6, unlockedSlotCount = 3;

    // COOKING or FURNITURE; before Init.
    void SetType(ZQDialog type);
    // Those that run, in the order of their slots. Without any, all slots are free.
    void SetActiveProduction(std::vector<ProductionInfo> productions);

    std::string Name() const override { return "PRODUCTION"; }
    void Cleanup() override;

  private:
    using Flag = Reactive<bool>;
    using Words = Reactive<std::string>;
    using Icon = Reactive<engine::SpritePtr>;
    static Flag NewFlag() { return OrvelUI::MakeReactive(false); }
    static Words NewWords() { return OrvelUI::MakeReactive<std::string>(); }
    static Icon NewIcon() { return OrvelUI::MakeReactive<engine::SpritePtr>(); }

    struct Slot {
        Flag isActive = NewFlag(), isLocked = NewFlag(), isAvailable = NewFlag();
        Icon sprite = NewIcon();
        Words status = NewWords();
    };
    struct Ingredient {
        Flag exists = NewFlag();
        Icon sprite = NewIcon();
        Words inventoryCount = NewWords(), requiredCount = NewWords();
    };

    void BeforeInit() override;
    void AfterInit() override;
    void BindCommands();

    // In place of the one that is open.
    Task<> ShowPanel(std::string name);
    Task<> closeActivePanel();
    void tappedRecipeSlot(Uint n);
    void selectRecipe(const Row<MRecipe>& recipe);

    ZQDialog_Freestyle& DialogAbout(ZQDialog kind, const ProductionInfo& production, std::string text);
    void showProductionUnderwayDialog(const ProductionInfo& production);
    void showProductionCompleteDialog(const ProductionInfo& production);
    void confirmCancelProduction(const ProductionInfo& production);
    void unlockSlot(Uint n);

    std::array<Slot, recipeSlotCount> slots;
    std::array<Ingredient, maxIngredientCount> ingredients;
    Words headlineText = NewWords(), topPanelMessage = NewWords();
    Words selectedRecipeName = NewWords(), selectedRecipeDuration = NewWords();
    Flag isCookingDialog = NewFlag(), isFurnitureDialog = NewFlag(), canStartSelectedRecipe = NewFlag();
    Icon availableSlotIcon = NewIcon(), selectedRecipeIcon = NewIcon();
    Row<MRecipe> selectedRecipe;
    std::vector<Row<MRecipe>> availableRecipeList;
    std::vector<ProductionInfo> activeProduction;
    std::unique_ptr<Scope> countdowns;
    std::string activePanel, wantedPanel;
    Task<> closing = engine::Finished();  // of the panel before
};

}  // namespace ZQ
