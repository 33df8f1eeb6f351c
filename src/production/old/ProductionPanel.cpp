/*
 * Runs one window as a small state machine. ChangeState() hides every section, resizes the frame
 * and then opens the section of the new state. A tap on an open slot leads to a choice of recipe,
 * Confirm() fills in the question, and Start() sends the recipe that was kept there. Taps on other
 * slots lead to a detail dialog, to collecting, or to buying a slot. The slots are built again
 * from the player's state after a request succeeds, so no handler changes a slot by itself.
 */
#include "production/old/ProductionPanel.h"

#include "content/GoodsLookups.h"
#include "engine/scene/Copy.h"
#include "frame/log/GDebug.h"
#include "master/MasterDataManage.h"
#include "production/Hooks.h"
#include "production/ProductionActions.h"
#include "production/old/CostumePatternSelectDialog.h"
#include "production/old/OldDialogs.h"
#include "production/workshop/RecipeCell.h"
#include "protocol/UserService.h"
#include "ui/Hooks.h"
#include "ui/dialogs/DialogController.h"
#include "ui/notices/JumpController.h"

namespace ZQ {

using enum EBtnSprite;

DESCRIBE_LAYOUT(ProductionPanel, Nuvo::UI::ViewPanel,
                FIELDS(Frame, normalFrameSize, categorySelectSize, pool, RecipeList, CategorySelect, RecipeConfirm,
                       RecipeScrollList, LargeCategoryButtonsContainer, IngredientsContainer, RecipeScrollListContent,
                       tabs, CategoryTabItem, CostumeSetButtonItem, IngredientDisplayItem, RecipeItem,
                       CostumeOptionsContainer, headlineText, messageText, recipeConfirmTitle, confirmNewRecipeTime,
                       headerText, character, characters),
                ACTIONS(Back, StartSelectedProduction))

namespace {

// By category, from cooking on.
struct Texts {
    const char *header, *recipes, *slots, *slotsMessage, *confirm, *confirmMessage;
};
// Read at the category's number less one, so the rows must stay in the order of the enum. None has
// no row and must be turned away before the table is read.
constexpr Texts texts[] = {
    {"title_cooking", "料理のレシピ", "ネリアのクッキングレシピ", "何を作ろうかな？", "ネリアのクッキング",
     "この料理を作りますか？"},
    {"title_furniture", "家具の設計図", "家具制作リスト", "どれを制作しますか？", "家具制作", "この家具を作りますか？"},
    {"costume_production_title", "衣装制作", "ルサネちゃんの衣装制作リスト", "どんな衣装を作りましょうか？", "衣装制作",
     "この衣装を作りますか？"}};

}  // namespace

// ---- its sections ----

void ProductionPanel::OnInit() {
    RecipeList->onTapped = [this](SlotWidget& slot) { OnTappedSlot(slot); };
    CreateTabs();
}

// The category is taken over only when the panel was hidden. If it is shown again while still in
// use, it keeps its category and section, and only the slots are brought up to date.
void ProductionPanel::OnShow() {
    if (state == State::Hidden) {
        category = ProductionPanelDC::Instance().Category;
        if (category != EProductionCategory::None) ShowHeader();
        Go(ChangeState(State::CurrentProductionList));
    }
    ShowSlots();
}

void ProductionPanel::ShowHeader() {
    const auto index = std::size_t(int(category) - 1);
    // at() throws if there is no picture for the category, whereas the table of texts below is
    // read without a check.
    character->SetSprite(characters.at(index));
    const auto header = engine::The<ProductionHooks>().atlasSprite(texts[index].header);
    // Without a sprite the header is switched off, and its size is left alone because there is no
    // picture to measure.
    headerText->node->SetActive(bool(header));
    headerText->SetPicture(header);
    if (header) headerText->SetNativeSize();
}

// Both choices of a recipe, CategorySelect and RecipeScrollList, share the last case: the recipes'
// headline and an empty message.
void ProductionPanel::ShowTexts() {
    if (category == EProductionCategory::None) return;
    const Texts& own = texts[int(category) - 1];
    const bool isSlots = state == State::CurrentProductionList, isConfirm = state == State::ConfirmStartProduction;
    headlineText->text = isSlots ? own.slots : isConfirm ? own.confirm : own.recipes;
    messageText->text = isSlots ? own.slotsMessage : isConfirm ? own.confirmMessage : "";
}

// A locked one offers the next for sale too.
void ProductionPanel::ShowSlots() {
    // Build() goes first, because entering a state makes a locked slot untappable. The loop then
    // undoes that, so a tap on a locked slot also reaches OnTappedSlot().
    RecipeList->Build({category});
    for (auto& slot : RecipeList->Slots()) slot->Button()->SetInteractable(true);
}

auto ProductionPanel::Choice() const -> State {
    return category == EProductionCategory::Costume ? State::CategorySelect : State::RecipeScrollList;
}

// The new state is set before the first wait, so that a call which comes in during the resize can
// be told apart from this one afterwards.
Task<> ProductionPanel::ChangeState(State next) {
    state = next;
    // Indexed by the state's number, so the order must match ProductionPanelState. Hidden has no
    // section and holds the null entry, which the loop steps over.
    const Ref<Node> sections[] = {nullptr, RecipeList->node, CategorySelect, RecipeConfirm, RecipeScrollList};
    for (auto& section : sections)
        if (section) section->SetActive(false);
    ShowTexts();
    // Only CategorySelect has a size of its own. By the default sizes, leaving it for the slots
    // grows the frame from 1484 x 862 to 1500 x 945, while a change between two other sections
    // finds equal sizes and skips the tween.
    const engine::Vec2 from = Frame->Size(), to = next == State::CategorySelect ? categorySelectSize : normalFrameSize;
    if (from != to)
        co_await engine::Tween::Of(*this, 0.1, [=, this](float t) {
            Frame->SetSize(engine::Mix(from, to, t));
        }).SetEase(engine::Ease::InOutExpo);
    // Another call may have changed the state during the tween. This one then stops, or two
    // sections would be open at once.
    if (state != next) co_return;
    sections[int(next)]->SetActive(true);
    if (next == State::CategorySelect) tabs->Refresh();
    if (next == State::RecipeScrollList) ShowRecipes();
    if (next == State::CurrentProductionList) ShowSlots();
}

// Goes one step back. For a costume that is from the question to the sets, then to the slots, then
// out. The question is tested first because its number, too, lies above CurrentProductionList and
// would otherwise skip the choice of a recipe.
void ProductionPanel::Back() {
    if (state == State::ConfirmStartProduction) return Go(ChangeState(Choice()));
    if (state > State::CurrentProductionList) return Go(ChangeState(State::CurrentProductionList));
    // Hidden makes the next OnShow() read the category anew and start from the slots.
    state = State::Hidden;
    // The base class is named outright: a plain OnReturnBtn() would come back to Back() and never
    // end.
    ViewPanel::OnReturnBtn();
}

// ---- choosing a recipe ----

void ProductionPanel::ShowRecipes() {
    // Items of the last listing go back to the pool first; otherwise the new ones would be added
    // behind them.
    pool->Clean<RecipeScrollListItem>();
    for (auto& offer : RecipeCellData::List([this](auto& goods) { return goods.category == category; }, nullptr)) {
        const auto item = pool->Get(RecipeItem, RecipeScrollListContent);
        item->SetRecipe(MasterDataManage::Get<MRecipe>(offer->MGoodsRecipe->m_recipe_id));
        // The handler outlives the list of offers, which is gone after the loop, so it keeps the
        // recipe row itself and not the offer.
        item->OnTap = [this, recipe = offer->MGoodsRecipe] {
            const auto goods = CsvClassExtensions::MGoods(*recipe);
            // Confirm() does not set the title, so each way into it has to do so beforehand.
            recipeConfirmTitle->text = Localized(goods->name);
            Confirm(*recipe, {goods});
        };
    }
}

void ProductionPanel::CreateTabs() {
    const std::vector<int> categories = ProductionService::CostumeProductionCategories();
    std::vector<Ref<SegmentBtn>> buttons;
    for (const int id : categories)
        buttons.emplace_back(engine::Instantiate(CategoryTabItem, *tabs->node))
            ->SetText(Localized(engine::Format("CostumeRecipeCategory{0}", id)));
    tabs->SetButtons(buttons);
    // The handler keeps its own copy of the ids, in the order the buttons were made: index 1
    // stands for the second id. Sorting either alone would open the wrong category.
    tabs->OnEvent = [this, categories](int index) { ShowCostumeSets(categories.at(std::size_t(index))); };
}

void ProductionPanel::ShowCostumeSets(int costumeCategory) {
    pool->Clean<CostumeSetButton>();
    for (const int setId : ProductionService::CostumeSetsInCategory(costumeCategory)) {
        const auto button = pool->Get(CostumeSetButtonItem, LargeCategoryButtonsContainer);
        button->SetCostumeSet(setId);
        // A button from the pool may still carry the listener of the set it showed before. If that
        // stayed, one tap would open the patterns of both sets.
        button->onClick.RemoveAllListeners();
        button->onClick.AddListener(*this, [this, setId] { ChoosePattern(setId); });
    }
}

void ProductionPanel::ChoosePattern(int setId) {
    const auto set = MasterDataManage::Get<MCostumeRecipeCategory>(setId);
    recipeConfirmTitle->text = set ? Localized(set->name) : "";
    // Shared by the dialog and the button's handler, so the handler reads the pattern that is
    // selected when it is pressed, not the one at opening.
    const auto choice = std::make_shared<CostumePatternSelectChildData>(ProductionService::CostumeRecipesInSet(setId));
    DialogController::Show(
        recipeConfirmTitle->text, choice,
        {ParentBtn(CLOSE),
         ParentBtn(PINK, Localized("ProducitionFinishCostumeCreate"), [self = Ref<ProductionPanel>(this), choice] {
             // The pattern is dereferenced without a test. What guards it is that the button stays
             // disabled while none is selected.
             self->Confirm(*choice->selectedPattern, CsvClassExtensions::CostumesInSet(*choice->selectedPattern));
         }).DisabledWhile(choice->isNoneSelected)});
}

// Serves goods recipes and costume recipes alike, since it needs only an id, a time in minutes and
// what Ingredients() accepts. The section is filled before ChangeState() opens it.
template <class TRecipe>
void ProductionPanel::Confirm(const TRecipe& recipe, const std::vector<Row<MGoods>>& outcomes) {
    // Kept for Start(), which sends it together with the category; the id alone does not tell
    // which kind of recipe it is.
    selectedRecipe = recipe.id;
    const int minutes = recipe.production_time_minutes;
    // 135 minutes give 135 / 60 = 2 hours and a rest of 15, shown as "02 : 15 : 00". Seconds are
    // fixed, as recipes count in whole minutes.
    confirmNewRecipeTime->text = engine::Format("{0:D2} : {1:D2} : 00", minutes / 60 % 24, minutes % 60);
    CostumeOptionsContainer->Show(outcomes);
    pool->Clean<IngredientDisplay>();
    for (auto& ingredient : CsvClassExtensions::Ingredients(recipe))
        pool->Get(IngredientDisplayItem, IngredientsContainer)->SetResource(ingredient);
    Go(ChangeState(State::ConfirmStartProduction));
}

// Does nothing unless the question is open, since only then does selectedRecipe belong to what the
// player sees.
void ProductionPanel::StartSelectedProduction() {
    if (state == State::ConfirmStartProduction) Go(Start());
}

// Returns to the slots only if the request succeeds; otherwise the question stays open with the
// same recipe.
Task<> ProductionPanel::Start() {
    if (co_await ProductionActions::Instance().Start({{category}, selectedRecipe}))
        co_await ChangeState(State::CurrentProductionList);
}

// ---- the slots ----

void ProductionPanel::OnTappedSlot(SlotWidget& slot) {
    GDebug::Log("ProductionListItem.OnPointerClick()");
    switch (slot.State()) {
        case ProductionSlotState::Open:
            return Go(ChangeState(Choice()));
        case ProductionSlotState::Current:
            return ShowDetail(slot.ProductionInfo());
        case ProductionSlotState::Finished:
            return Go(Collect(slot.ProductionInfo()));
        // Locked and Purchasable both end here, and both ask about the line's next slot, whichever
        // of them was tapped.
        default:
            return AskToBuySlot();
    }
}

// Takes requests whose only outcome here is a change of the slots. If the answer is false, the
// slots stay as they are.
Task<> ProductionPanel::Await(Task<bool> request) {
    if (co_await request) ShowSlots();
}

void ProductionPanel::AskToBuySlot() {
    const SlotLine line{category};
    // Without a price the next slot is not for sale, and the tap passes without a dialog.
    if (!line.Price()) return;
    DialogController::Show(Localized("ProductionPanelPopUpBuySolt"),
                           std::to_string(*line.Price()) + Localized("ProductionPanelPopUpBuyDiamond"),
                           {ParentBtn(GOLD, Localized("ProductionPanelCansel")),
                            ParentBtn(PINK, Localized("ProductionPanelBuy"), [self = Ref<ProductionPanel>(this), line] {
                                Go(self->Await(ProductionActions::Instance().ExpandSlot(line)));
                            })});
}

void ProductionPanel::ShowDetail(const Production& production) {
    const Ref<ProductionPanel> self = this;
    // Turns true when this production ends while the dialog is open, which disables cancelling and
    // quick finishing.
    const auto hasEnded = std::make_shared<Observable<bool>>(false);
    ProductionService::Instance().FinishedProduction(
        *this, [production, weak = std::weak_ptr(hasEnded)](auto& finished) {
            // The subscription holds the flag weakly, so it does not keep it alive. Once the flag
            // is gone, a late notice does nothing.
            if (const auto flag = weak.lock(); flag && finished == production) flag->Set(true);
        });
    // Chosen once, at opening. Holding 50 at a cost of 50 is enough for the quick finish; with 49
    // the button leads to the shop instead, and stays usable after the production has ended.
    const ParentBtn hurry = UserService::Instance().TotalCurrencyAmount() < production->CurrentFinishCost()
                                ? ParentBtn(PINK, Localized("GotoShop"),
                                            [] {
                                                GDebug::Log("openShopCallback");
                                                engine::The<UiHooks>().openShop(EResourceType::Diamond, 0);
                                            })
                                : ParentBtn(PINK, Localized("ProductionQuickFinish"), [self, production] {
                                      Go(self->Await(ProductionActions::Instance().FinishNow(production)));
                                  }).DisabledWhile(hasEnded);
    DialogController::Show(
        "", std::make_shared<ProductionDetailDialogData>(production),
        {ParentBtn(CLOSE),
         ParentBtn(GOLD, Localized("ProductionNotFinish"), [self, production] { self->AskToCancel(production); })
             .DisabledWhile(hasEnded),
         hurry},
        {.titleWidth = 0});
}

void ProductionPanel::AskToCancel(const Production& production) {
    DialogController::Show(
        Localized("ProductionNotFinish"), Localized("ProductionQuitConfirmDescription"),
        {ParentBtn(GOLD, Localized("ProductionFinishNoBtn")),
         ParentBtn(PINK, Localized("ProductionFinishYesBtn"), [self = Ref<ProductionPanel>(this), production] {
             Go(self->Await(ProductionActions::Instance().Cancel(production)));
         })});
}

// The production is taken by value because the coroutine waits for an answer, and the slot it came
// from may meanwhile be given other content.
Task<> ProductionPanel::Collect(Production production) {
    if (!co_await ProductionActions::Instance().CollectGoods(production)) co_return;
    DialogController::Buttons buttons{ParentBtn(CLOSE)};
    // Only a costume adds the button that jumps to the change of clothes; other goods can just be
    // closed.
    if (category == EProductionCategory::Costume)
        buttons.emplace_back(PINK, Localized("ProductionFinishToCostumeChangeBtn"), [] {
            GDebug::Log("toCostumeChangeCallback");
            JumpController::Jump(EJump::ChangeCostume);
        });
    DialogController::Show(Localized("ProductionFinishPopText"),
                           std::make_shared<ProductionCompleteDialogData>(production), buttons);
    ShowSlots();
}

}  // namespace ZQ
