/*
 * Shows a dish to a guest, lets them divide the ingredients and sends the order. Open leaves the
 * data in a shared controller, from which OnShow takes it. A moved slider changes the data, whose
 * callback leads back to SetSkillPoint. Both make buttons run Build, which on success goes through
 * Leave and so tells ReturnCallback that the dish was made; after most refusals the panel stays
 * open with fresh counts.
 */
#include "friends/cooking/CookingWithFriendRoomPanel.h"

#include "content/PlayerState.h"
#include "content/ResEnable.h"
#include "content/ResName.h"
#include "frame/log/GDebug.h"
#include "friends/dialogs/FriendDlgService.h"
#include "master/Localized.h"
#include "production/ProductionActions.h"
#include "production/SkillUtility.h"
#include "protocol/APIErrorCode.h"
#include "protocol/Cost.h"
#include "protocol/requests/Requests.h"
#include "ui/hub/TownDecks.h"
#include "ui/panels/PanelController.h"
#include "ui/resources/SpendDialogs.h"

namespace ZQ::PairCooking {

using API::EResponseStatus;

DESCRIBE_LAYOUT(CookingWithFriendRoomPanel, Nuvo::UI::DialogPanel,
                FIELDS(title, recipeAmountText, priceText, subText, Player, Other, dishIcon, recipeIcon, duration,
                       tableView, Make, ForceMake),
                ACTIONS(OnStartBuild, OnFastBuild))

void CookingWithFriendRoomPanel::Open(std::shared_ptr<CookingWithFriendRoomData> roomData) {
    if (!roomData || !roomData->mPartyRecipe) return;
    CookingWithFriendRoomDataController::Instance().ShowRoomData = std::move(roomData);
    PanelController::Show<CookingWithFriendRoomPanel>();
}

// ---- what it shows ----

// The quick make asks no question, so its button tells what it costs.
static std::optional<int> PriceOf(int seconds) {
    try {
        return Cost::Time::Utility::Cost(seconds);
    } catch (const std::logic_error& fault) {
        GDebug::Exception.Log(fault);
        return std::nullopt;
    }
}

void CookingWithFriendRoomPanel::OnAwake() {
    TownDecks::Instance().Status().changed.Connect(*this, [this](auto&) {
        // The signal is connected before OnShow has set the data, so it may arrive when there is
        // no dish to price.
        if (data) ShowPrice();
    });
}

void CookingWithFriendRoomPanel::OnShow() {
    // Coming back from a dialog above keeps the dish and the choices made so far. Otherwise the
    // data is taken anew and isLeft cleared, or a panel shown a second time would refuse to build.
    if (isReturn() && data) return;
    data = CookingWithFriendRoomDataController::Instance().ShowRoomData;
    isLeft = false;
    const MPartyRecipe& recipe = *data->mPartyRecipe;
    title->text = ResName::Goods(recipe.goods_id);
    Player->Show(PlayerProfile().ProfilePhoto, PlayerProfile().Name, recipe.m_skill_id);
    Other->Show(data->Other.ProfilePhoto, data->Other.Name, recipe.m_skill_id);
    dishIcon->Show(EResourceType::Goods, recipe.goods_id);
    recipeIcon->Show(EResourceType::Recipe, recipe.m_recipe_id, {.amount = recipe.recipe_amount});
    // The recipe counts in minutes and the clock in seconds, so 90 becomes 5,400.
    duration->ShowDuration(recipe.production_time_minutes * 60, [this] { return AppliedSeconds(); });
    ShowPrice();
    for (auto& ingredient : data->Ingredients)
        ingredient->UpdateAmountCallback = [self = Ref<CookingWithFriendRoomPanel>(this)] {
            if (self) self->SetSkillPoint();
        };
    ShowHoldings();
}

int CookingWithFriendRoomPanel::AppliedSeconds() const {
    const MPartyRecipe& recipe = *data->mPartyRecipe;
    return SkillUtility::GetSkillAppliedValue(ECardSkill::CookingCraftTime, recipe.production_time_minutes * 60, 0,
                                              recipe.goods_cluster);
}

void CookingWithFriendRoomPanel::ShowPrice() {
    const auto cost = PriceOf(AppliedSeconds());
    price = cost.value_or(0);
    priceText->text = cost ? engine::Format("{0:N0}", price) : "-";
}

void CookingWithFriendRoomPanel::ShowHoldings() {
    const MPartyRecipe& recipe = *data->mPartyRecipe;
    recipeAmountText->text =
        engine::Format("{0} / {1}", ResEnable::RecipeReceipt(recipe.m_recipe_id, 0).amount, recipe.recipe_amount);
    tableView->SetData(data->Ingredients, false);
    SetSkillPoint();
    SetBtn();
}

void CookingWithFriendRoomPanel::SetSkillPoint() {
    // Both cooks are updated, since one slider moves the shares of both.
    Player->CountTo(data->SkillPoints(true));
    Other->CountTo(data->SkillPoints(false));
}

void CookingWithFriendRoomPanel::SetBtn() {
    const bool canMake = data->HasRecipe() && data->HasIngredients();
    Make->SetInteractable(canMake);
    ForceMake->SetInteractable(canMake);
    // When both recipe and ingredients are lacking, the recipe is named first.
    subText->text = canMake ? "" : Localized(data->HasRecipe() ? "素材不足" : "recipe不足");
}

// ---- beginning the dish ----

// Others may leave the list meanwhile, so its place says nothing.
static Production NewSince(const std::vector<int>& before) {
    for (auto& production : PlayerState().PlayerProductionInfo)
        if (production->IsTogetherCooking && std::ranges::count(before, production->ID) == 0) return production;
    return nullptr;
}

Task<> CookingWithFriendRoomPanel::Build(bool isAtOnce) {
    if (isLeft) co_return;
    // The balance is tested before anything is sent, because the request would already begin the
    // dish.
    if (isAtOnce && !ResUsedDiaReceipt(price, 0).enabled())
        co_return DialogController::Simple::ShowUsed(
            std::make_shared<UseDialog::UseDiaDialogData>(Localized("ProductionPanelQuickFinishText"), price, 0),
            ParentBtn(EBtnSprite::GOLD), ParentBtn(EBtnSprite::PINK));
    // The guard is a local of the coroutine, so it lasts through every wait below until Build
    // ends.
    const InputGuard guard;
    std::vector<int> before;
    // The IDs must be noted before the request, as NewSince needs the list as it was without the
    // new dish.
    for (auto& production : PlayerState().PlayerProductionInfo) before.push_back(production->ID);
    const auto status = co_await API::Send<API::PariCooking::ShareCooking>(data->mPartyRecipe->id, data->FriendCost(),
                                                                           data->Other.FriendId);
    // The code is read before LookIntoShareBox sends another request, whose answer may replace it.
    const auto code = APIErrorCode(API::ZQGameModel::GetInstance()->ApiInfo->ErrorCode);
    if (status == EResponseStatus::Error && code == APIErrorCode::ErrorCodeFriendIsBeBlock)
        co_return Friend::FriendDlgService::SetFriendIsBeBlockRoom();
    if (status == EResponseStatus::Error) co_await LookIntoShareBox();
    if (status != EResponseStatus::OK) co_return;
    // The dish is on the stove whether or not it can be hurried, and must not be begun a second time.
    const Production begun = isAtOnce ? NewSince(before) : nullptr;
    // This is skipped when no new dish was found or it doesn't fit; the panel is left as made
    // either way.
    if (begun && ProductionActions::DoesFit(begun)) co_await ProductionActions::Instance().FinishNow(begun);
    Leave(true);
}

// After a refusal: the host or another guest may have taken something out.
Task<> CookingWithFriendRoomPanel::LookIntoShareBox() {
    // If this request fails too, the old counts stay, and the panel is redrawn from them.
    if (co_await API::Send<API::PariCooking::GetShareBox>(data->Other.FriendId) == EResponseStatus::OK)
        data->SetShareBox(API::ZQGameModel::GetInstance()->ApiInfo->PlayerShareBox);
    ShowHoldings();
    // ShowHoldings clears the text when the dish still looks possible. Only then is the general
    // message needed, so this has to come after it.
    if (subText->text.empty()) subText->text = Localized("PairCookingNotBegun");
}

void CookingWithFriendRoomPanel::Leave(bool isMade) {
    // The base method is named outright, because this class's own OnReturnBtn calls Leave and
    // would never end.
    DialogPanel::OnReturnBtn();
    // The exchange lets ReturnCallback run at most once for a showing, even if Leave is called
    // again.
    if (!std::exchange(isLeft, true) && data && data->ReturnCallback) data->ReturnCallback(isMade);
}

}  // namespace ZQ::PairCooking
