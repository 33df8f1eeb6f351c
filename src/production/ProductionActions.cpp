/*
 * Sends the player's requests about productions and leads through the steps around them. The hurry
 * path asks first and then finishes a running production; the rush path starts one, finds it in
 * its slot line, finishes it and collects it. Both end in the same single requests, whose
 * coroutines hold an InputGuard across their waits. Goods are collected by a request from here,
 * while materials go through ProductionService, which keeps collections from overlapping.
 */
#include "production/ProductionActions.h"

#include "cards/decks/IllustCardUtility.h"
#include "content/PlayerState.h"
#include "content/ResUpperLimit.h"
#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "production/Hooks.h"
#include "production/dialogs/ProductionCompleteSimpleDialog.h"
#include "production/town/TownProduction.h"
#include "protocol/PlayerSkillService.h"
#include "protocol/UserService.h"
#include "protocol/requests/Requests.h"
#include "ui/Hooks.h"
#include "ui/dialogs/DialogController.h"
#include "ui/notices/JumpController.h"
#include "ui/panels/PanelController.h"

namespace ZQ {

using API::EResponseStatus;
using API::Send;

// ---- single requests ----

static Task<EResponseStatus> SendStart(const ProductionOrder& order, std::optional<int> count) {
    using namespace API;
    // Materials carry a category as well, so they must be sorted out before the switch. The count
    // is passed on only when the caller gave one.
    if (order.line.isMaterial)
        return count ? Send<ProductionMaterialApiLogic>(order.id, *count) : Send<ProductionMaterialApiLogic>(order.id);
    switch (order.line.category) {
        case EProductionCategory::Cooking:
            return Send<ProductionCookingApiLogic>(order.id);
        case EProductionCategory::Furniture:
            return Send<ProductionFurnitureApiLogic>(order.id);
        case EProductionCategory::Costume:
            return Send<ProductionClothingApiLogic>(order.id);
        default:
            GDebug::Error.LogFormat("Can't use CommonProductionStart dialog with category: {0}",
                                    engine::NameOf(order.line.category));
            // No request is sent here; Start sees a status other than OK and returns false.
            return engine::Finished<EResponseStatus>(EResponseStatus::Refused);
    }
}

Task<bool> ProductionActions::Start(ProductionOrder order, std::optional<int> count) {
    // The guard lives in the coroutine's frame, so it lasts until the answer has come and not just
    // until the first wait.
    InputGuard guard;
    co_return co_await SendStart(order, count) == EResponseStatus::OK;
}

Task<bool> ProductionActions::FinishNow(Production production) {
    InputGuard guard;
    co_return co_await Send<API::FastFinishApiLogic>(production->ID) == EResponseStatus::OK;
}

Task<bool> ProductionActions::Cancel(Production production) {
    InputGuard guard;
    co_return co_await Send<API::CancelProductionApiLogic>(production->ID) == EResponseStatus::OK;
}

Task<bool> ProductionActions::ExpandSlot(SlotLine line) {
    InputGuard guard;
    co_return co_await Send<API::ExpandSlotApiLogic>(line.category, line.isMaterial) == EResponseStatus::OK;
}

bool ProductionActions::DoesFit(const Production& production) {
    const ZQResource product = ProductOf(*production);
    // A production with a costume recipe passes without asking the limit. For anything else the
    // check decides, and a failure opens the dialog before returning false.
    if (production->MCostumeRecipeId ||  // one too many of those becomes a ticket
        ResUpperLimit::Check(product.type, product.id, product.amount))
        return true;
    TownProduction::OpenUpperLimitDialog(production);
    return false;
}

Task<std::optional<ProductionYield>> ProductionActions::CollectGoods(Production production) {
    // A production that has left the player's list ends here without a dialog, because IsListed is
    // tested before DoesFit.
    if (!ProductionService::IsListed(production) || !DoesFit(production)) co_return std::nullopt;
    co_return co_await RequestGoods(production);
}

static std::int64_t TotalExp() {
    const auto& user = UserService::Instance();
    // Adding the rank's total to the current experience keeps differences right across a rank
    // change: 300 + 90 before and 400 + 10 after give a gain of 20.
    return user.Rank()->total_exp + user.Exp();
}

Task<std::optional<ProductionYield>> ProductionActions::RequestGoods(Production production) {
    InputGuard guard;
    // Noted before the request, since afterwards the box may already hold the new costume and
    // wasOwned would be true for a first one.
    std::set<int> owned;
    for (auto& goods : PlayerState().PlayerGoodsBox)
        if (goods->MGoods() && goods->MGoods()->category == EProductionCategory::Costume) owned.insert(goods->MId);
    // Materials on their way bring experience too: only what the last answer adds is the dish's.
    Scope answers;
    std::int64_t exp = TotalExp(), expBefore = exp;
    // Each update shifts the pair by one. From 100, an update for materials to 130 leaves 100 and
    // 130; the dish's answer to 150 leaves 130 and 150, so the yield is 20. With no update both
    // stay equal and the yield is 0.
    API::ZQGameModel::OnUpdateInfo().Connect(answers, [&](auto&) { expBefore = std::exchange(exp, TotalExp()); });
    if (production->IsTogetherCooking) engine::The<ProductionHooks>().beforePairCookingCollected(production);
    if (co_await Send<API::GetGoodsApiLogic>(production->ID) != EResponseStatus::OK) co_return std::nullopt;
    const auto result = API::ZQGameModel::GetInstance()->ApiInfo->ProductionInfo;
    // An answer without production info yields an empty ResourceInfo instead of a failure.
    ProductionYield yield{production, result ? *result : ResourceInfo()};
    yield.wasOwned = owned.contains(yield.result.Mid);
    yield.exp = int(exp - expBefore);
    // Awaited before the yield is returned, so the caller shows its result only after this hook
    // has ended.
    if (production->IsTogetherCooking) co_await engine::The<ProductionHooks>().afterPairCookingCollected();
    co_return yield;
}

// ---- hurrying ----

static bool HasPrice(const PlayerProductionInfo& production) {
    // A cost below 1 means there is nothing left to pay for, and callers then skip the finishing
    // request.
    if (production.CurrentFinishCost() >= 1) return true;
    GDebug::Warning.Log("Aborting API call, no cost for finishing.");
    return false;
}

void ProductionActions::AskQuickFinish(const Production& production, Hurry hurry) {
    if (!HasPrice(*production)) return;
    const bool isMaterial = production->MMaterialId > 0;
    // The key is the stem of three texts: the key itself is the accept button, with "Text" it is
    // the message and with "Cancel" the decline button.
    const std::string key = isMaterial ? "ManufacturePanelQuickFinish" : "ProductionPanelQuickFinish";
    const std::string message = Localized(key + "Text"), accept = Localized(key), decline = Localized(key + "Cancel");
    SpendQuestion::Ask(
        isMaterial ? UseDiamondDialogParameters(message, production->CurrentFinishCost(), accept, decline)
                   : UseDiamondDialogParameters(message, production, accept, decline),
        [production, hurry](SpendQuestion) { return Instance().QuickFinish(production, hurry); }, hurry.leftForShop);
}

Task<> ProductionActions::QuickFinish(Production production, Hurry hurry) {
    // Its time may have run out while the player was thinking.
    if (HasPrice(*production) && !co_await FinishNow(production)) {
        if (hurry.onError) hurry.onError();
        co_return;
    }
    if (hurry.onFinished) hurry.onFinished();  // a dialog that closes must not come back from below the question
    co_await SpendQuestion::Close();
}

void ProductionActions::AskQuickProduce(UseDiamondDialogParameters question, Rush rush) {
    // Evaluated twice: once when the question is put, kept in wasHelped, and again when the player
    // accepts. Only a change from helped to not helped closes the question; help that begins
    // meanwhile does not stop the order.
    const auto isHelped = [] { return IllustCard::IllustCardUtility::EffectTownDeck() != nullptr; };
    SpendQuestion::Ask(std::move(question),
                       [=, wasHelped = isHelped()](SpendQuestion asked) {
                           // When the cards' help has ended meanwhile, it takes longer and costs more than was asked.
                           return wasHelped && !isHelped() ? SpendQuestion::Close()
                                                           : Instance().QuickProduce(asked, rush);
                       },
                       {rush.asker});
}

// Others may leave the list meanwhile, so its place says nothing.
static Production NewIn(const Productions& now, const Productions& before) {
    // If the list was A, B and is now B, C, the result is C. When nothing is new the result is
    // null, which FinishAndCollect answers with a dialog.
    for (auto& production : now)
        if (std::ranges::count(before, production) == 0) return production;
    return nullptr;
}

Task<> ProductionActions::QuickProduce(SpendQuestion question, Rush rush) {
    InputGuard guard;
    // This copy must be taken before Start, or the new production would be in both lists and could
    // not be told apart.
    const Productions before = rush.order.line.List();
    if (!co_await Start(rush.order)) co_return;
    const Production production = NewIn(rush.order.line.List(), before);
    // The question is handed the rest of the work for this very production, so that going on does
    // not start and order a second one. It is set before the first attempt, which may already
    // fail.
    question.Begun([=] { return Instance().FinishAndCollect(question, production, rush); });
    co_await FinishAndCollect(question, production, rush);
}

// What fails stays in its slot, where the next try finds it.
Task<> ProductionActions::FinishAndCollect(SpendQuestion question, Production production, Rush rush) {
    InputGuard guard;
    if (!production) co_return DialogController::Simple::Show(Localized("ProductionQuickNotFound"));
    if (!DoesFit(production)) co_return;  // no glass for what would have to wait in its slot all the same
    // A production whose time has run out in the meantime goes on to collecting without payment;
    // only a refused request stops here.
    if (HasPrice(*production) && !co_await FinishNow(production)) co_return;
    // Reached after a successful finish and also when no price was left.
    question.Paid();

    std::optional<ProductionYield> yield;
    if (rush.order.line.isMaterial) {
        using enum ProductionService::Collection;
        // Collected as a list of one, with the wait display on. This may first wait for a batch
        // that is already being collected.
        const auto result = co_await ProductionService::Instance().CollectMaterials({production}, true);
        if (result == BoxFull && rush.onBoxFull) rush.onBoxFull();
        // The result is built from the production itself, so exp stays 0 and wasOwned false for
        // materials.
        if (result == Done)
            yield = ProductionYield{production, {production->MMaterialId, EResourceType::Material, production->Count}};
    } else {
        yield = co_await RequestGoods(production);
    }
    if (!yield) co_return;
    // Closing is awaited before onCollected, so the asker is dealt with before the caller shows
    // anything new. onCollected is called without a test and must be set, while onBoxFull may be
    // empty.
    co_await SpendQuestion::Close({rush.asker});
    rush.onCollected(*yield);
    PlayFanfareSoon();
}

// ---- what follows ----

void ProductionActions::ShowCollected(const ProductionYield& yield, std::function<void()> goToDressup) {
    // This hook has no default, so it is tested first. Without it a dish cooked together falls
    // through to the ordinary dialog below.
    if (auto& result = engine::The<ProductionHooks>().pairCookingResult;
        result && yield.production->IsTogetherCooking) {
        const auto refreshSkills = [] { Go(PlayerSkillService::Instance().Update()); };
        return DialogController::Simple::Show(result(yield.production), {ParentBtn(EBtnSprite::CLOSE, refreshSkills)});
    }
    DialogController::Buttons buttons{ParentBtn(EBtnSprite::CLOSE)};
    if (yield.production->Category == EProductionCategory::Costume) {
        // A caller may bring its own way to the dressing screen; otherwise the button jumps to
        // ChangeCostume.
        if (!goToDressup) goToDressup = [] { JumpController::Jump(EJump::ChangeCostume); };
        buttons.emplace_back(EBtnSprite::PINK, Localized("CostumeProductionGoToDressup"), goToDressup);
    }
    DialogController::Simple::Show(
        std::make_shared<ProductionCompleteSimpleChildData>(yield.result, yield.exp, yield.wasOwned), buttons);
}

void ProductionActions::PlayFanfareSoon() {
    engine::After(*this, 1, [] { engine::The<UiHooks>().playSound("se_actionResult_acquisition_item"); });
}

}  // namespace ZQ
