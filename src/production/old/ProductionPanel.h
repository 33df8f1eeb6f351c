// All of one category's production in one window: its slots, the choice of a recipe, and the question before the
// start. No screen leads here; the workshops have taken its place.
#pragma once
#include "production/costume/CostumeIcons.h"
#include "production/old/OldWidgets.h"
#include "production/slots/SlotRow.h"
#include "ui/panels/PanelKinds.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ {

struct ProductionPanelDC : Nuvo::DataController<ProductionPanelDC> {
    EProductionCategory Category = EProductionCategory::None;
};

enum class ProductionPanelState {
    Hidden,
    CurrentProductionList,
    CategorySelect,
    ConfirmStartProduction,
    RecipeScrollList
};

class ProductionPanel final : public Nuvo::UI::ViewPanel {
  public:
    void OnInit() override;
    void OnShow() override;
    void OnReturnBtn() override { Back(); }
    void Back();
    void StartSelectedProduction();
    void OnTappedSlot(SlotWidget& slot);
    DESCRIBED

  private:
    using State = ProductionPanelState;

    Task<> ChangeState(State next);
    // Where a free slot leads.
    State Choice() const;
    void ShowHeader();
    void ShowTexts();
    void ShowSlots();
    void ShowRecipes();
    void CreateTabs();
    void ShowCostumeSets(int costumeCategory);
    void ChoosePattern(int setId);
    // Before the start; `outcomes` are what may come of it.
    template <class TRecipe>
    void Confirm(const TRecipe& recipe, const std::vector<Row<MGoods>>& outcomes);
    void AskToBuySlot();
    void ShowDetail(const Production& production);
    void AskToCancel(const Production& production);
    Task<> Start();
    Task<> Collect(Production production);
    // The slots follow its answer.
    Task<> Await(Task<bool> request);

    Ref<engine::Rect> Frame;
    engine::Vec2 normalFrameSize{1500, 945}, categorySelectSize{1484, 862};
    Ref<Nuvo::UI::PoolComponent> pool;
    Ref<SlotRow> RecipeList;
    Ref<Node> CategorySelect, RecipeConfirm, RecipeScrollList, LargeCategoryButtonsContainer, IngredientsContainer,
        RecipeScrollListContent;
    Ref<SegmentController> tabs;
    Ref<SegmentBtn> CategoryTabItem;
    Ref<CostumeSetButton> CostumeSetButtonItem;
    Ref<IngredientDisplay> IngredientDisplayItem;
    Ref<RecipeScrollListItem> RecipeItem;
    Ref<CostumeList> CostumeOptionsContainer;
    Ref<engine::Label> headlineText, messageText, recipeConfirmTitle, confirmNewRecipeTime;
    Ref<engine::Image> headerText, character;
    std::vector<std::string> characters;  // cooking, furniture, costume

    State state = State::Hidden;
    EProductionCategory category = EProductionCategory::None;
    int selectedRecipe = 0;  // a costume's or a goods recipe, as the category has it
};

}  // namespace ZQ
