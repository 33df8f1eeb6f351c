/*
 * Runs the dialog that asks before diamonds are spent. Show opens the panel and returns an
 * Opening, which holds the question, the button actions, the price on display and the busy and
 * closed flags. OnShow picks the display that fits the parameters, and prices reach the screen
 * through updateDisplayCost, once or again and again while a production runs. The buttons pass
 * through Live, which turns away presses that must not count, and then Press, which starts an
 * action through Run or closes the panel.
 */
#include "ui/resources/UseDiamondDialog.h"

#include "content/ImagePathFactory.h"
#include "content/ResName.h"
#include "engine/canvas/Aim.h"
#include "engine/core/Raised.h"
#include "frame/lists/BaseExtensions.h"
#include "frame/log/GDebug.h"
#include "master/IMasterDataManager.h"
#include "protocol/Cost.h"
#include "protocol/UserService.h"
#include "ui/Hooks.h"
#include "ui/panels/PanelController.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ {

using Lumeria::IMaster::IMasterDataManager;

DESCRIBE_LAYOUT(UseDiamondDialog, Nuvo::UI::ParentPanel,
                FIELDS(IconReferencePxSize, message, declineButtonText, acceptButtonText, haveDiamondsText,
                       resultDiamondsText, productionName, productionCountdown, sufficientContent, insufficientContent,
                       productionContent, normalContent, productionIconLocation, friendFrame, cookTime, furnitureTime,
                       mishinTime, friendIcon),
                ACTIONS(DialogAccept, DialogShop, DialogBack))

Task<std::shared_ptr<UseDiamondDialog::Opening>> UseDiamondDialog::Show(UseDiamondDialogParameters parameters) {
    // The panel's data and the caller's handle are the same object, so actions attached after Show
    // has returned still reach the buttons.
    auto opening = std::make_shared<Opening>(std::move(parameters));
    const auto panel = co_await PanelController::ShowTask(opening);
    co_return panel ? opening : nullptr;
}

// A fixed price becomes 0. With a production NeedDiamonds has to stay -1, because any other value
// would turn it into a fixed price. For an item not yet begun the minutes become 0 instead, and
// ShowItem works out the price from that at the next showing.
void UseDiamondDialog::Opening::Settle() {
    if (!parameters.IsProductionDisplay()) parameters.NeedDiamonds = 0;
    if (parameters.ItemInfo) parameters.ItemInfo->productionMinutes = 0;
}

// ---- the buttons ----

// The opening that the player sees and can answer.
std::shared_ptr<UseDiamondDialog::Opening> UseDiamondDialog::Live() const {
    auto opening = std::dynamic_pointer_cast<Opening>(baseData);
    return opening && !IsHide() && !opening->isBusy && !opening->isClosed ? opening : nullptr;
}

void UseDiamondDialog::DialogAccept() {
    const auto opening = Live();
    if (opening && opening->cost) Press(opening, opening->accept);  // nobody agrees to a price that is not shown
}

void UseDiamondDialog::DialogShop() {
    if (const auto opening = Live()) Press(opening, opening->shop);
}

void UseDiamondDialog::DialogBack() {
    if (const auto opening = Live()) Press(opening, {});
}

// A button without an action borrows the back action, which is taken out as it is used and so runs
// once at most. If only back is set, a press on the shop button runs it, and the next such press
// closes the dialog.
void UseDiamondDialog::Press(std::shared_ptr<Opening> opening, Opening::Action action) {
    if (!action.run) action = std::exchange(opening->back, {});  // a second press closes the dialog in any case
    if (action.run) return Go(Run(std::move(opening), std::move(action)));
    // Marked before the panel is told to close, so that further presses find nothing live. The
    // base is named explicitly because the override in this class would only lead back to
    // DialogBack.
    opening->isClosed = true;
    ParentPanel::OnReturnBtn();
}

Task<> UseDiamondDialog::Run(std::shared_ptr<Opening> opening, Opening::Action action) {
    // The flag lives in the opening, which this coroutine holds by value so that it outlasts every
    // wait. The action is held the same way, since its task may still use what the call has
    // captured. The flag covers the waits below as well, not just the action.
    const engine::Raised busy(opening->isBusy);
    try {
        co_await action.run();
    } catch (const engine::GoneError&) {  // with the screen that had asked
    }
    while (engine::The<UiHooks>().requests() == RequestState::Running) co_await engine::Frames{1};
    co_await engine::Frames{2};  // whoever waited for the answer closes the dialog first
}

// ---- what it shows ----

void UseDiamondDialog::OnShow() {
    const auto opening = std::dynamic_pointer_cast<Opening>(baseData);
    // Ends what an earlier showing still follows. Otherwise old and new subscriptions would both
    // write the countdown and the price.
    OnHide();
    engine::The<engine::Aim>().RequireRest();  // nobody pays by clicking on
    opening->cost.reset();
    if (opening->isClosed) return ParentPanel::OnReturnBtn();  // it came back all the same
    const auto& parameters = opening->parameters;
    message->text = parameters.Message;  // until there is a price, nothing can be accepted
    for (auto* part : {&sufficientContent, &insufficientContent})
        for (auto& content : *part) content->SetActive(false);
    declineButtonText->text = parameters.DeclineButtonText;
    acceptButtonText->text = parameters.AcceptButtonText;
    for (auto& content : productionContent) content->SetActive(parameters.IsProductionDisplay());
    for (auto& content : normalContent) content->SetActive(!parameters.IsProductionDisplay());
    friendFrame->SetActive(false);
    // All three marks go off first, because a fixed price never calls ShowKind again.
    ShowKind(EProductionCategory::None);
    // The constructors for productions fill one source each. The error at the end is reached when
    // that source is a null pointer, or when -1 was given as a fixed price; no price appears then.
    if (!parameters.IsProductionDisplay())
        updateDisplayCost(parameters.NeedDiamonds);
    else if (parameters.ProductionInfo)
        ShowProduction(parameters);
    else if (parameters.ItemInfo)
        ShowItem(*parameters.ItemInfo);
    else if (parameters.ShareCookingInfo)
        ShowShareCooking(*parameters.ShareCookingInfo);
    else
        GDebug::Error.Log("Data error：UseDiamondDialog");
}

void UseDiamondDialog::OnHide() {
    // The list is taken out of the member before its tasks are cancelled, so a second call finds
    // it empty and does nothing.
    for (auto& task : std::exchange(live, {})) task.Cancel();
}

// Serves running productions and shared cooking alike; TInfo needs only the two methods called
// here.
template <class TInfo>
void UseDiamondDialog::Follow(TInfo& info) {
    // The callbacks hold a bare this, so they are started in the panel's own scope. Keeping the
    // tasks in live lets OnHide stop them sooner.
    const engine::InScope in(scope);
    live.push_back(info.RemainingTimeDisplay([this](const std::string& left) { productionCountdown->text = left; }));
    live.push_back(info.ObservableFinishCost([this](int cost) { updateDisplayCost(cost); }));
}

void UseDiamondDialog::ShowProduction(const UseDiamondDialogParameters& parameters) {
    auto& production = *parameters.ProductionInfo;
    Follow(production);
    // The first match wins, so a material id of 1 or more decides before the category is looked
    // at. Where a recipe is missing only the icon and the name are left out; the rest is still
    // shown.
    if (production.MMaterialId >= 1) {
        ShowIcon(EResourceType::Material, production.MMaterialId, production.Count);
    } else if (production.Category == EProductionCategory::Costume) {
        const auto recipe = production.MRecipe();
        if (recipe) ShowIcon(EResourceType::Recipe, recipe->id);
    } else if (production.MPartyRecipeId >= 1) {
        const auto recipe = production.MPartyRecipe();
        if (recipe) ShowIcon(EResourceType::Goods, recipe->goods_id);
    } else {
        const auto recipe = production.MGoodsRecipe();
        if (recipe) ShowIcon(EResourceType::Goods, recipe->m_goods_id);
    }
    ShowKind(production.Category);
    if (production.IsTogetherCooking) ShowFriend(production.ProfilePhoto);
}

void UseDiamondDialog::ShowItem(const UseDiamondDialogItemInfo& item) {
    // Fractions of a second are cut off: 2.51 minutes are 150.6 seconds, and 150 is both displayed
    // and priced. Nothing is running yet, so neither value changes while the dialog stands.
    const auto seconds = std::int64_t(item.productionMinutes * 60);
    productionCountdown->text = BaseExtensions::HMSString({double(seconds)});
    try {
        updateDisplayCost(Cost::Time::Utility::Cost(seconds));
    } catch (const std::logic_error& fault) {  // without a price nothing can be accepted
        GDebug::Exception.Log(fault);
    }
    ShowIcon(item.ResType, item.ResId);
    // Other types show no mark, since OnShow has switched them all off.
    if (item.ResType == EResourceType::Recipe) {
        const auto recipe = IMasterDataManager::Get<MRecipe>(item.ResId);
        ShowKind(recipe ? recipe->category : EProductionCategory::None);
    } else if (item.ResType == EResourceType::Goods) {
        const auto goods = IMasterDataManager::Get<MGoods>(item.ResId);
        ShowKind(goods ? goods->category : EProductionCategory::None);
    }
}

void UseDiamondDialog::ShowShareCooking(PlayerShareCookingInfo& cooking) {
    Follow(cooking);
    const auto recipe = cooking.MPartyRecipe();
    if (recipe && recipe->goods_id >= 1) ShowIcon(EResourceType::Goods, recipe->goods_id, cooking.Count);
    ShowFriend(cooking.Avatar());
    ShowKind(EProductionCategory::Cooking);
}

void UseDiamondDialog::ShowIcon(EResourceType type, int id, int amount) {
    constexpr float ThumbnailSize = 200;
    // Made once and kept; later showings only give it new data.
    if (!icon) icon = ResIcon::Create(productionIconLocation);
    auto shown = std::make_shared<ResIconData>(type, id, amount);
    // An amount of 0, the default, means that no number is shown.
    shown->Param.IsAmount = amount > 0;
    icon->Set(shown);
    // The preset 150 gives a scale of 150 / 200 = 0.75. The layout may set another size.
    const float scale = IconReferencePxSize / ThumbnailSize;
    icon->node->SetLocalScale({scale, scale, 1});
    productionName->text = ResName::Get(type, id, 1);
}

void UseDiamondDialog::ShowFriend(EPlayerAvatar avatar) {
    friendFrame->SetActive(true);
    Nuvo::UI::Utility::ImageUtility::LoadAsync(friendIcon, ImagePathFactory::GetAvaterPath(avatar));
}

// At most one mark is on. None, or a category without a mark here, switches all three off.
void UseDiamondDialog::ShowKind(EProductionCategory kind) {
    cookTime->SetActive(kind == EProductionCategory::Cooking);
    furnitureTime->SetActive(kind == EProductionCategory::Furniture);
    mishinTime->SetActive(kind == EProductionCategory::Costume);
}

// Storing the cost is what lets DialogAccept through. The balance is read anew at each call. With
// 100 held and a cost of 30, 70 remain and the sufficient part shows; holding exactly the cost is
// enough too. With 20 held the result reads -10 and the insufficient part shows.
void UseDiamondDialog::updateDisplayCost(int cost) {
    const auto opening = std::dynamic_pointer_cast<Opening>(baseData);
    opening->cost = cost;
    const int held = UserService::Instance().TotalCurrencyAmount();
    message->text = Localized("ManufacturePanelMessageText", cost) + opening->parameters.Message;
    haveDiamondsText->text = engine::Format("{0:N0}", held);
    resultDiamondsText->text = engine::Format("{0:N0}", held - cost);
    for (auto& content : sufficientContent) content->SetActive(held >= cost);
    for (auto& content : insufficientContent) content->SetActive(held < cost);
}

}  // namespace ZQ
