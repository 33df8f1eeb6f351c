// Materials on the layout engine: one is dragged onto a free slot to be made, and tapped there when it is done.
#pragma once
#include "layoutui/dialogs/BuilderDialog.h"
#include "layoutui/items/OrvelUI_DialogWithBindings.h"
#include "production/ProductionService.h"

namespace ZQ {

// Keeps a set of reactive values for each slot and each recipe icon, which the layout reads by
// row, beside the list of productions that fills them. The category has to be set before Init,
// since the materials are chosen from it there. Later changes go into the existing values, so what
// the layout is bound to stays the same.
class ZQDialog_MakeMaterials : public OrvelUI::OrvelUI_DialogWithBindings {
  public:
    static constexpr int customItemId_slot = 3;
    // Slots from index 3 on are locked, and three running productions are also the limit for
    // starting another.
    static constexpr std::size_t recipeIconCount = 12, enabledRecipeCount = 2, unlockedSlotCount = 3;

    // Before Init.
    void SetCategory(EProductionCategory of) { category = of; }

    std::string Name() const override { return "MAKE MATERIALS"; }
    void Cleanup() override;

  private:
    struct Slot {
        Reactive<bool> isFinished = OrvelUI::MakeReactive(false), isUnlocked = OrvelUI::MakeReactive(false),
                       isDropTarget = OrvelUI::MakeReactive(false);
        Reactive<std::string> status = OrvelUI::MakeReactive<std::string>();
        Reactive<engine::SpritePtr> sprite = OrvelUI::Defaults::DEFAULT_SPRITE();
    };
    struct Recipe {
        Reactive<bool> isEnabled;
        Reactive<std::string> tooltip;
    };

    void BeforeInit() override;
    void AfterInit() override;
    void updateStatuses();
    void setSlotStartIndicator(bool dragging);
    Task<> RefreshAfterClaims();
    Task<> startRecipe(Uint n);
    void claimRecipe(Uint n);
    void unlockSlot(Uint n);

    EProductionCategory category = EProductionCategory::None;
    std::vector<Row<MMaterial>> ingredientItems;
    std::vector<Recipe> recipes;
    std::vector<Slot> slots;
    // Entry i belongs to slots[i].
    Productions userRecipes;
    std::unique_ptr<Scope> watchers;  // the countdowns
    // It starts out finished, so that the first claim can start a refresh.
    Task<> refresh = engine::Finished();
    Reactive<bool> canStartRecipe = OrvelUI::MakeReactive(false), isDragging = OrvelUI::MakeReactive(false);
};

}  // namespace ZQ
