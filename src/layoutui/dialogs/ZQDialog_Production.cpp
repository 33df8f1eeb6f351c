/*
 * Drives the cooking and furniture dialog, whose slot overview, recipe list and recipe page are
 * panels opened one at a time. SetType and SetActiveProduction fill the reactive values that
 * BeforeInit binds to the layout's ids. A tap on a slot leads either to the recipe list or to a
 * dialog about the production in it, and choosing a recipe leads to its page. ShowPanel and
 * closeActivePanel share activePanel, wantedPanel and closing, so that a new panel waits until the
 * one before it has closed.
 */
#include "layoutui/dialogs/ZQDialog_Production.h"

#include "content/GoodsLookups.h"
#include "layoutui/dialogs/GameLayout.h"
#include "layoutui/dialogs/TemplateData.h"
#include "master/MasterDataManage.h"

namespace ZQ {

using namespace OrvelUI;

namespace {

// The injector is registered and unregistered under this same id.
constexpr int RecipeListId = 5;
constexpr char ProductionSelect[] = "PRODUCTION_SELECT", RecipeSelect[] = "RECIPE_SELECT",
               RecipeConfirm[] = "RECIPE_CONFIRM";

constexpr char QuickFinishQuestion[] =
    "<size=32><sprite "
    "name=\"crystal\"><color=#ff6262><size=40>500<size=32><color=#876f3a><space=1>使ってすぐに完成させますか？\n"
    "<space=5>所持数<sprite name=\"crystal\">650 → <sprite name=\"crystal\"><color=#ff6262>150";
constexpr char CancelWarning[] =
    "<size=32>途中で作るのをやめても\n"
    "<color=#ff6262>使用した素材は戻ってきません！\n"
    "<size=40><color=#876f3a>本当に制作をやめますか？";
constexpr char ExpansionQuestion[] =
    "<size=40>クリスタルを使って枠を増やしますか？\n"
    "<size=32>所持数<sprite name=\"crystal\"><size=40>650 → <size=32><sprite "
    "name=\"crystal\"><size=40><color=#ff6262>150";
constexpr char ShortageNotice[] =
    "<size=40>クリスタルを使って枠を増やしますか？\n"
    "<size=32>所持数<sprite name=\"crystal\"><size=40><color=#ff6262>650\n"
    "クリスタルが足りません";

SpritePtr IconOf(const Row<MRecipe>& recipe) {
    // A recipe that was not found gives a null sprite, so callers can pass on the result of a
    // lookup unchecked.
    return recipe ? LayoutIcon(CsvClassExtensions::GetIconPath(recipe)) : nullptr;
}
SpritePtr IconOf(const ProductionInfo& production) {
    return IconOf(MasterDataManage::Get<MRecipe>(production.MRecipeId));
}

// With blanks around its colons.
TextStream WideCountdown(const ProductionInfo& production) {
    // The production is copied into the stream, which may be run after the caller's reference has
    // gone.
    return [production](std::function<void(const std::string&)> show) {
        return production.RemainingTimeDisplay([show](const std::string& time) {
            std::string wide;
            // For example, "12:34:56" becomes "12 : 34 : 56".
            for (const char c : time) wide += c == ':' ? " : " : std::string(1, c);
            show(wide);
        });
    };
}

ZQDialog_Freestyle& Freestyle(ZQDialog kind) { return *LayoutEngine::Current().CreateDialog<ZQDialog_Freestyle>(kind); }

}  // namespace

// ---- its values ----

void ZQDialog_Production::SetType(ZQDialog type) {
    // Another kind leaves the texts, flags and recipes as they were.
    if (type != ZQDialog::COOKING && type != ZQDialog::FURNITURE) return;
    const bool cooks = type == ZQDialog::COOKING;
    const auto category = cooks ? EProductionCategory::Cooking : EProductionCategory::Furniture;
    headlineText->Set(cooks ? "ネリアのクッキング" : "家具制作");
    topPanelMessage->Set(cooks ? "何を作ろうかな？" : "どれを制作しますか？");
    (cooks ? isCookingDialog : isFurnitureDialog)->Set(true);
    availableRecipeList =
        MasterDataManage::GetList<MRecipe>([&](const MRecipe& row) { return row.category == category; });
    // One icon serves all free slots, since it depends only on the kind of dialog.
    availableSlotIcon->Set(
        LayoutEngine::Current().GetAtlasSprite(cooks ? "item200-cooking_slot_open" : "item200-furniture_slot_open"));
}

void ZQDialog_Production::SetActiveProduction(std::vector<ProductionInfo> productions) {
    activeProduction = std::move(productions);
    // Replacing the scope ends the countdowns of the previous list before new ones write to the
    // same slots.
    countdowns = std::make_unique<Scope>();
    const engine::InScope untilReplaced(*countdowns);
    for (std::size_t i = 0; i < slots.size(); ++i) {
        const Slot& slot = slots[i];
        const bool isActive = i < activeProduction.size();
        // Exactly one of the three flags is on for each slot. With one production, slot 0 is
        // active, 1 and 2 are available, and 3 to 7 are locked. A running production goes before
        // the lock: with five of them, slots 3 and 4 are active too.
        slot.isActive->Set(isActive);
        slot.isLocked->Set(!isActive && i >= unlockedSlotCount);
        slot.isAvailable->Set(!isActive && i < unlockedSlotCount);
        slot.sprite->Set(isActive ? IconOf(activeProduction[i]) : nullptr);
        slot.status->Set({});
        // The lambda holds its own handle to the status value, so it does not depend on the loop's
        // slot reference.
        if (isActive)
            Go(activeProduction[i].RemainingTimeDisplay([status = slot.status](auto& time) { status->Set(time); }));
    }
}

void ZQDialog_Production::BeforeInit() {
    // PerRow picks the value by the row that the layout asks for, while Always gives the same
    // value for every row.
    BoolMap = {{1, PerRow(slots, &Slot::isActive)},
               {2, PerRow(slots, &Slot::isLocked)},
               {3, PerRow(ingredients, &Ingredient::exists)},
               {5, Always(canStartSelectedRecipe)},
               {6, Always(isCookingDialog)},
               {7, Always(isFurnitureDialog)},
               {8, PerRow(slots, &Slot::isAvailable)}};
    SpriteMap = {{1, PerRow(slots, &Slot::sprite)},
                 {2, PerRow(ingredients, &Ingredient::sprite)},
                 {3, Always(selectedRecipeIcon)},
                 {4, Always(availableSlotIcon)}};
    StringMap = {{1, PerRow(slots, &Slot::status)},
                 {2, Always(selectedRecipeName)},
                 {3, PerRow(ingredients, &Ingredient::requiredCount)},
                 {4, PerRow(ingredients, &Ingredient::inventoryCount)},
                 {5, Always(selectedRecipeDuration)},
                 {6, Always(headlineText)},
                 {7, Always(topPanelMessage)}};
    BindCommands();
    // The list is filled when the scroll view asks for it, from the recipes that SetType has
    // chosen. The registration holds a reference to this dialog, so Cleanup has to take it back.
    LayoutEngine::Current().RegisterScrollDataInjector(RecipeListId, [self = Ref(*this)](OrvelUI_ScrollView& list) {
        FillList<MRecipeTemplateData>(list, "RECIPE_LIST_ITEM", {{50, 50}, {33, 33}, 5, 150}, self->availableRecipeList,
                                      [self](const Row<MRecipe>& recipe) {
                                          // A list item can be tapped after the dialog has gone,
                                          // so the reference is checked first.
                                          if (self) self->selectRecipe(recipe);
                                      });
    });
}

void ZQDialog_Production::BindCommands() {
    const auto traced = [](const char* pattern) {
        // Only the pointer to the pattern is captured, so the argument has to be a string literal
        // or something else that lasts as long as the command.
        return [pattern](const IOrvelUICommand& cmd) { GDebug::Trace.LogFormat(pattern, cmd.Param); };
    };
    CommandMap = {{1, [this](auto& cmd) { tappedRecipeSlot(cmd.Param); }},
                  {3, [this](auto& cmd) { unlockSlot(cmd.Param); }},
                  {4, traced("ZQDialog_Production.showRecipeDetail( {0} )")},
                  {5, [this](auto&) { Go(ShowPanel(ProductionSelect)); }},
                  {6, traced("ZQDialog_Production.startRecipe()")},
                  {7, traced("ZQDialog_Production.quickRecipe()")},
                  {8, traced("ZQDialog_Production.showIngredientInfo( {0} )")},
                  {99, [this](auto&) { Close(); }}};
}

void ZQDialog_Production::AfterInit() {
    GDebug::Trace.Log("ZQDialog_Production.AfterInit()");
    ListenToCommands();
    // The delayed call is tied to the dialog's disposables, so that it goes with the dialog.
    engine::After(Disposables(), 0.2, [this] { Go(ShowPanel(ProductionSelect)); });
    // Even if the caller set no productions, this gives the slots their flags: the first three
    // become available and the rest locked. The argument is copied, so passing the member itself
    // does no harm.
    SetActiveProduction(activeProduction);
}

void ZQDialog_Production::Cleanup() {
    // A ShowPanel that is still waiting for a panel to close finds the name empty when it goes on,
    // and opens nothing over the closed dialog. This has to come before the close below.
    wantedPanel.clear();
    Go(closeActivePanel());
    countdowns = nullptr;
    LayoutEngine::Current().UnregisterScrollDataInjector(RecipeListId);
    OrvelUI_DialogWithBindings::Cleanup();
}

// ---- its panels ----

// Of those that are asked for while one closes, the last opens.
Task<> ZQDialog_Production::ShowPanel(std::string name) {
    // The name is stored before the wait, so a later call can overwrite it. If B and then C are
    // asked for while A closes, both calls wait; the first to go on opens C and empties the name,
    // and the second finds it empty and stops.
    wantedPanel = std::move(name);
    co_await closeActivePanel();
    if (wantedPanel.empty()) co_return;
    activePanel = std::exchange(wantedPanel, {});
    auto& layouts = LayoutEngine::Current();
    // The opening is not awaited; the panel is looked up right after the call so that it can be
    // moved to its depth over the dialog.
    Go(layouts.OpenPanel(activePanel, Data->CoordSpace, {}, SortingOrder(), Ref(*this)));
    if (const auto panel = layouts.FindPanel(activePanel)) panel->MoveInWorld(PanelDepthOffset());
}

Task<> ZQDialog_Production::closeActivePanel() {
    auto& layouts = LayoutEngine::Current();
    // The name is taken out before the lookup, so a second call no longer names the closing panel
    // and returns the task of the close that is already under way.
    if (const auto open = layouts.FindPanel(std::exchange(activePanel, {}))) closing = layouts.ClosePanel(open);
    return closing;
}

void ZQDialog_Production::tappedRecipeSlot(Uint n) {
    GDebug::Trace.LogFormat("ZQDialog_Production.tappedRecipeSlot( {0} )", n);
    // Slot numbers count from 1. With two productions, 1 and 2 lead to their dialogs, and 3 or
    // more opens the recipe list.
    if (n < 1 || n > activeProduction.size()) return Go(ShowPanel(RecipeSelect));
    const auto& production = activeProduction[n - 1];
    production.IsFinished() ? showProductionCompleteDialog(production) : showProductionUnderwayDialog(production);
}

void ZQDialog_Production::selectRecipe(const Row<MRecipe>& recipe) {
    GDebug::Trace.LogFormat("ZQDialog_Production.selectRecipe( {0} )", recipe->id);
    // The recipe's values are set before its panel is asked for, so that the page opens with them
    // in place.
    selectedRecipe = recipe;
    selectedRecipeName->Set("????");
    selectedRecipeIcon->Set(IconOf(recipe));
    GDebug::ToDo.Log("制作時間を動的に取得");
    selectedRecipeDuration->Set("12 : 34 : 56");
    GDebug::ToDo.Log("レシピ制作可能かどうかを計算");
    canStartSelectedRecipe->Set(recipe->id % 2 != 0);
    GDebug::Trace.Log("ZQDialog_Production.checkSelectedRecipeIngredients()");
    Go(ShowPanel(RecipeConfirm));
}

// ---- its questions ----

ZQDialog_Freestyle& ZQDialog_Production::DialogAbout(ZQDialog kind, const ProductionInfo& production,
                                                     std::string text) {
    // This uses up string 1 and sprites 1 and 2. The first value for an id stays, so callers can
    // add only under other ids, such as the countdown as string 2; the callbacks are all theirs.
    return Freestyle(kind)
        .SetString(std::move(text), 1)
        .SetSprite(LayoutEngine::Current().GetAtlasSprite("item200-furniture_icon_frame"), 1)
        .SetSprite(IconOf(production), 2);
}

void ZQDialog_Production::showProductionUnderwayDialog(const ProductionInfo& production) {
    GDebug::Trace.Log("ZQDialog_Production.showProductionUnderwayDialog()");
    // The callback keeps a copy of the production, because the reference points into
    // activeProduction, which SetActiveProduction may replace while the dialog is open.
    Go(DialogAbout(ZQDialog::PRODUCTION_UNDERWAY, production, QuickFinishQuestion)
           .SetString(WideCountdown(production), 2)
           .SetCallback([] { GDebug::Important.Log("ZQDialog_Production.finishProduction"); }, 1)
           .SetCallback([self = Ref(*this), production] { self->confirmCancelProduction(production); }, 2)
           .Open());
}

void ZQDialog_Production::showProductionCompleteDialog(const ProductionInfo& production) {
    GDebug::Trace.Log("ZQDialog_Production.showProductionCompleteDialog()");
    GDebug::ToDo.Log("受け取るAPIを呼ぶ");
    // The callback goes through ShowPanel, so the recipe list takes the place of the panel that is
    // open.
    Go(DialogAbout(ZQDialog::PRODUCTION_COMPLETE, production, "????")
           .SetCallback([self = Ref(*this)] { Go(self->ShowPanel(RecipeSelect)); }, 1)
           .Open());
}

void ZQDialog_Production::confirmCancelProduction(const ProductionInfo& production) {
    GDebug::Important.Log("ZQDialog_Production.confirmCancelProduction");
    // The warning takes string 1 through DialogAbout, and the countdown goes on running beside it
    // as string 2.
    Go(DialogAbout(ZQDialog::PRODUCTION_CANCEL_CONFIRM, production, CancelWarning)
           .SetString(WideCountdown(production), 2)
           .SetCallback([] { GDebug::Important.Log("ZQDialog_Production.cancelProduction"); }, 1)
           .Open());
}

void ZQDialog_Production::unlockSlot(Uint n) {
    GDebug::Trace.LogFormat("ZQDialog_Production.unlockSlot( {0} )", n);
    GDebug::ToDo.Log("水晶が足りるかチェック");
    if (n % 2 == 0) {
        GDebug::ToDo.Log("所持数を動的にする");
        return Go(Freestyle(ZQDialog::EXPAND_SLOT_INSUFFICIENT).SetString(ShortageNotice, 1).Open());
    }
    GDebug::ToDo.Log("所持数などを動的にする");
    // No production is involved here, so the dialog is filled directly and gets no sprites.
    Go(Freestyle(ZQDialog::CONFIRM_EXPAND_SLOT)
           .SetString(ExpansionQuestion, 1)
           .SetCallback([] { GDebug::ToDo.Log("スロット拡張のAPIを呼ぶ"); }, 1)
           .Open());
}

}  // namespace ZQ
