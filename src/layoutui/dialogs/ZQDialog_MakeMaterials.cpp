/*
 * Runs the dialog in which materials are made in slots. BeforeInit binds the layout's ids to
 * values and commands and loads the category's materials; AfterInit creates the slots and recipe
 * entries once the layout's items exist. updateStatuses then copies the running productions into
 * the slots and starts their countdowns, and it runs again after a successful start or a claim.
 * Slot and recipe numbers in commands count from 1, the vectors from 0.
 */
#include "layoutui/dialogs/ZQDialog_MakeMaterials.h"

#include "content/GoodsLookups.h"
#include "frame/OrvelUIEngine.h"
#include "frame/log/GDebug.h"
#include "layoutui/dialogs/GameLayout.h"
#include "layoutui/dialogs/ZQDialogFactory.h"
#include "layoutui/dialogs/ZQDialog_Common.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "production/ProductionActions.h"

namespace ZQ {

using namespace OrvelUI;

namespace {

// Another category gives an empty list, which matches no material and leaves the dialog without
// ingredients.
std::vector<EMaterialType> ShowTypes(EProductionCategory category) {
    using enum EMaterialType;
    if (category == EProductionCategory::Cooking) return {CookingSpice, CookingIngredient};
    if (category == EProductionCategory::Furniture) return {FurnitureFixture, FurnitureParts};
    if (category == EProductionCategory::Costume) return {CostumeButton, CostumeFabric, CostumeFlair, CostumeThread};
    return {};
}

SpritePtr IconOf(const Row<MMaterial>& material) {
    return material ? LayoutIcon(CsvClassExtensions::GetIconPath(material)) : nullptr;
}

std::string TooltipOf(const MMaterial& material) {
    // The row's time is multiplied by 60 for the span: a production_time of 90 passes 5400.0.
    return engine::Format("{0}\n{1}\n{2:hh\\:mm\\:ss}", Localized(material.name), Localized("MakeMaterialsTooltip"),
                          engine::TimeSpan{material.production_time * 60.0});
}

// The parameters are taken by value because the coroutine goes on after its caller has returned.
// The flag is set only once the countdown has ended.
Task<> watchStatus(Reactive<std::string> status, Reactive<bool> finishedFlag, Production production) {
    co_await production->RemainingTimeDisplay([status](const std::string& time) { status->Set(time); });
    finishedFlag->Set(true);
}

}  // namespace

void ZQDialog_MakeMaterials::BeforeInit() {
    // The slots and recipes are still empty here; AfterInit adds them.
    BoolMap = {{1, Always(canStartRecipe)},
               {2, Always(isDragging)},
               {3, PerRow(slots, &Slot::isFinished)},
               {4, PerRow(slots, &Slot::isUnlocked)},
               {5, PerRow(recipes, &Recipe::isEnabled)},
               {6, PerRow(slots, &Slot::isDropTarget)}};
    StringMap = {{1, PerRow(slots, &Slot::status)}, {2, PerRow(recipes, &Recipe::tooltip)}};
    // Row n shows ingredientItems[n - 1]. Row 0, or one past the end, gets a null sprite instead
    // of reading outside the vector.
    SpriteMap = {{1, PerRow(slots, &Slot::sprite)}, {2, [this](Uint n) {
                                                         return MakeReactive(n >= 1 && n <= ingredientItems.size()
                                                                                 ? IconOf(ingredientItems[n - 1])
                                                                                 : nullptr);
                                                     }}};
    CommandMap = {{2, [this](auto& cmd) { Go(startRecipe(cmd.Param)); }},
                  {4, [this](auto& cmd) { claimRecipe(cmd.Param); }},
                  {5, [this](auto& cmd) { unlockSlot(cmd.Param); }},
                  {99, [this](auto&) { Close(); }}};

    const auto showTypes = ShowTypes(category);
    ingredientItems = MasterDataManage::GetList<MMaterial>(
        [&](const MMaterial& row) { return std::ranges::count(showTypes, row.client_type) > 0; });
    // Icons, tooltips and startRecipe all find a material by its position, so the order has to be
    // settled here and stay as it is.
    std::ranges::sort(ingredientItems, {}, [](auto& row) { return row->id; });
}

void ZQDialog_MakeMaterials::AfterInit() {
    ListenToCommands();
    // The layout decides how many slots there are: one for each custom item with the slot id.
    for (auto& item : Items)
        if (item->Is(OrvelUIItemType::CUSTOM) && item->Data->CustomData->Id == customItemId_slot) {
            // The size before the insertion is the new slot's index, so slots 0 to 2 are unlocked
            // and the fourth, at size 3, is locked.
            const bool isUnlocked = slots.size() < unlockedSlotCount;
            slots.emplace_back().isUnlocked->Set(isUnlocked);
        }
    // The entries are made even where there are fewer materials than icons; those left over get an
    // empty tooltip.
    for (std::size_t i = 0; i < recipeIconCount; ++i)
        recipes.push_back({MakeReactive(i < enabledRecipeCount),
                           MakeReactive(i < ingredientItems.size() ? TooltipOf(*ingredientItems[i]) : "")});
    OrvelUIEngine::Instance()->IsDragging.Connect(Disposables(), [this](bool dragging) {
        isDragging->Set(dragging);
        setSlotStartIndicator(dragging);
    });
    updateStatuses();
    ProductionService::Instance().ClaimedProduction.Connect(Disposables(), [this](const Production&) {
        // While one refresh is waiting, further claims start no second one. The waiting one checks
        // the whole of userRecipes, so it covers them too.
        if (refresh.Done()) refresh = RefreshAfterClaims();
    });
}

void ZQDialog_MakeMaterials::Cleanup() {
    OrvelUI_DialogWithBindings::Cleanup();
    watchers = nullptr;
}

// ---- the slots ----

void ZQDialog_MakeMaterials::updateStatuses() {
    // startRecipe and RefreshAfterClaims get here after a wait, and by then the dialog may be
    // closing.
    if (IsDying()) return;
    GDebug::Important.Log("updateStatuses()");
    // The countdowns started below belong to the new scope. Replacing the old one ends those of
    // the previous list, which would otherwise keep writing to the same slots.
    watchers = std::make_unique<Scope>();
    const engine::InScope untilReplaced(*watchers);
    userRecipes = ProductionService::Instance().CurrentProductionList(category, true);
    for (std::size_t i = 0; i < std::min(slots.size(), unlockedSlotCount); ++i) {
        const Slot& slot = slots[i];
        const Production production = i < userRecipes.size() ? userRecipes[i] : nullptr;
        // A slot may have held a finished production before, so its flag and text are cleared
        // before a new countdown sets them.
        slot.isFinished->Set(false);
        slot.status->Set({});
        slot.sprite->Set(production ? IconOf(production->MMaterial()) : Defaults::DEFAULT_SPRITE()->Value());
        if (production) Go(watchStatus(slot.status, slot.isFinished, production));
    }
    // Two running productions leave room for a third; with three the flag goes off.
    canStartRecipe->Set(userRecipes.size() < unlockedSlotCount);
}

void ZQDialog_MakeMaterials::setSlotStartIndicator(bool dragging) {
    // Productions fill the slots from the front, so the next free one has the index
    // userRecipes.size(). With one running, only slots[1] lights up during a drag, and with three
    // none does.
    for (std::size_t i = 0; i < slots.size(); ++i)
        slots[i].isDropTarget->Set(dragging && i == userRecipes.size() && i < unlockedSlotCount);
}

// The service tells of a batch before it sends it; what is left in the slots is known only with the answer.
Task<> ZQDialog_MakeMaterials::RefreshAfterClaims() {
    // After a short pause this looks once a frame until no production in the list counts as
    // claimed, and only then reads the list anew.
    co_await engine::Seconds{0.05};
    const auto isClaimed = [](const Production& production) {
        return ProductionService::Instance().IsClaimed(production);
    };
    while (std::ranges::any_of(userRecipes, isClaimed)) co_await engine::Frames{1};
    updateStatuses();
}

// ---- commands ----

Task<> ZQDialog_MakeMaterials::startRecipe(Uint n) {
    GDebug::Trace.LogFormat("ZQDialog_MakeIngredients.startRecipe( {0} )", n);
    if (n < 1 || n > ingredientItems.size()) co_return;
    // The slots are read again only if the start succeeded.
    if (co_await ProductionActions::Instance().Start({{category, true}, ingredientItems[n - 1]->id})) updateStatuses();
}

void ZQDialog_MakeMaterials::claimRecipe(Uint n) {
    GDebug::Trace.LogFormat("ZQDialog_MakeIngredients.claimRecipe( {0} )", n);
    auto& service = ProductionService::Instance();
    // A tap on an empty slot, or a second tap on a production that is already being claimed, does
    // nothing.
    if (n >= 1 && n <= userRecipes.size() && !service.IsClaimed(userRecipes[n - 1]))
        service.ClaimProduction(userRecipes[n - 1]);
}

void ZQDialog_MakeMaterials::unlockSlot(Uint n) {
    GDebug::Important.LogFormat("ZQDialog_MakeIngredients.unlockSlot( {0} )", n);
    Go(LayoutEngine::Current()
           .CreateDialog<ZQDialog_Common>(ZQDialog::COMMON)
           ->SetMessage("生産枠を増やす")
           .AddButton("閉じる", ZQDialogButtonStyle::Gold, nullptr, ZQDialogButtonLocation::Center)
           .Open());
}

}  // namespace ZQ
