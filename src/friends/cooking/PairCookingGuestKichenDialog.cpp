/*
 * Shows a host's kitchen to a guest and runs the guest's own dishes in it, from choosing a recipe
 * to collecting. Knock asks the server first and opens the dialog only when let in, leaving the
 * host in PairCookingDetailDataController, where the later steps find it. Query stores the
 * server's answer in members and SetGrid turns them into cells. A dish is tied to the guest's own
 * production by ShareUUid, and whether that production is still found decides what its cell can
 * do.
 */
#include "friends/cooking/PairCookingGuestKichenDialog.h"

#include "content/PlayerState.h"
#include "content/ResSlot.h"
#include "frame/Run.h"
#include "frame/log/GDebug.h"
#include "friends/cooking/CookingWithFriendRoomPanel.h"
#include "friends/cooking/Hurry.h"
#include "friends/cooking/PairCookingDetailDialog.h"
#include "friends/cooking/PairCookingRecipeListDialog.h"
#include "friends/dialogs/FriendDlgService.h"
#include "master/Localized.h"
#include "production/ProductionActions.h"
#include "production/Screens.h"
#include "production/effects/CompleteEffect.h"
#include "production/slots/SlotLine.h"
#include "protocol/APIErrorCode.h"
#include "protocol/requests/Requests.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/PanelController.h"

namespace ZQ::PairCooking {

using KitchenQuery = API::PariCooking::QueryOtherShareCookingAndGirdInfo;

DESCRIBE_LAYOUT(PairCookingGuestKichenDialog, KitchenPanel, FIELDS(kitchenName, Avatar), ACTIONS())

static Friend::IFriendInfo& Host() { return PairCookingDetailDataController::Instance().Host; }
static const API::ZQAPIInformation& Answer() { return *API::ZQGameModel::GetInstance()->ApiInfo; }

// None once the guest has collected it.
static Production ProductionOf(const PlayerShareCookingInfo& dish) {
    // An empty ShareUUid gives no production without a search.
    return dish.ShareUUid.empty() ? nullptr : ProductionService::Instance().FindProductionByShareUUid(dish.ShareUUid);
}

// The table of errors leaves a closed door to whoever knocked.
static Task<bool> IsLetIn(Task<API::EResponseStatus> request) {
    // The error code is read from the shared answer straight after the request, before another
    // request can replace it.
    const auto status = co_await request;
    if (status == API::EResponseStatus::Error &&
        APIErrorCode(Answer().ErrorCode) == APIErrorCode::ErrorCodeFriendIsBeBlock)
        Friend::FriendDlgService::SetFriendIsBeBlockRoom();
    co_return status == API::EResponseStatus::OK;
}

// The host is stored only after the server has agreed, so a refused visit leaves the earlier host
// in place. It is stored before Show, because OnShow and Query read it.
Task<> PairCookingGuestKichenDialog::Knock(Friend::IFriendInfo host) {
    const InputGuard guard;
    if (!co_await IsLetIn(API::Send<KitchenQuery>(host.FriendId))) co_return;
    Host() = std::move(host);
    PanelController::Show<PairCookingGuestKichenDialog>();
}

void PairCookingGuestKichenDialog::Query() {
    if (!isReturn()) CookingShareGrid = 0;  // should it fail, the last host's slots are not shown in this one's name
    const engine::InScope mine(scope);
    API::ZQApiLogic::Get<KitchenQuery>([this] {
        AlreadyOneDayUsedGirdNum = Answer().AlreadyOneDayUsedGirdNum;
        CookingShareGrid = Answer().CookingShareGrid;
        dishes = Answer().PlayerShareCookingInfo;
    })->Send(Host().FriendId);
}

void PairCookingGuestKichenDialog::OnShow() {
    kitchenName->text = Localized("PairCookingFriendDlgKitchenName", Host().Name);
    Avatar->Show(Host().ProfilePhoto);
    SetGrid();
}

// Lays out the dishes, then the slots where a new one can be begun, then fills up with NotUse.
// With 4 slots, one dish and 2 from FreeSlots, one NotUse is added.
void PairCookingGuestKichenDialog::SetGrid() {
    using enum KitchenGridData::ESlotStatus;
    std::vector<KitchenGridData> row;
    for (const ShareCooking& dish : dishes) row.push_back(CellOf(dish));
    auto free = KitchenGridData::Slot(Operation);
    free.Callback = [this](Ref<Node>) { OnGridAdd(); };
    const int slots = std::clamp(CookingShareGrid, 0, SlotLine::Most);
    row.insert(row.end(), FreeSlots(slots, int(row.size()), AlreadyOneDayUsedGirdNum), free);
    // This resize also cuts. When Query has set CookingShareGrid to 0, the row becomes empty even
    // though `dishes` still holds the last host's records.
    row.resize(std::size_t(slots), KitchenGridData::Slot(NotUse));
    ShowCells(std::move(row));
}

KitchenGridData PairCookingGuestKichenDialog::CellOf(const ShareCooking& dish) {
    // A dish of another player gets no callback, so the guest can see it but not act on it.
    if (dish->FriendId != PlayerProfile().FriendId) return KitchenGridData::Others(dish->ProfilePhoto, GoodsOf(*dish));
    const Production production = ProductionOf(*dish);
    // A ShareUUid without a production means that the guest has already collected the dish. Its
    // cell is drawn as waiting and gets no callback. An empty ShareUUid does not count as waiting.
    const bool isWaiting = !dish->ShareUUid.empty() && !production;
    auto cell = KitchenGridData::Player(dish->ProfilePhoto, GoodsOf(*dish), dish->EndAt, isWaiting, false);
    if (!isWaiting)
        cell.Callback = [this, dish, production](Ref<Node> anchor) {
            // The time is checked at the tap, so a cell drawn while cooking leads to collecting
            // once the dish is done. A finished dish without a production does nothing.
            if (!IsOver(dish->EndAt))
                OnFriendCooking(dish);
            else if (production)
                Go(OnFriendCookingFinish(production, anchor));
        };
    return cell;
}

// ---- the guest's own dishes ----

void PairCookingGuestKichenDialog::OnFriendCooking(ShareCooking dish) {
    DialogController::Simple::Show(
        std::make_shared<PairCookingDetailDialogData>(GoodsOf(*dish), dish->EndAt),
        {ParentBtn(EBtnSprite::GOLD, Localized("PairCookingFriendDetaillDlgCancel"), Reloader()),
         ParentBtn(EBtnSprite::PINK, Localized("PairCookingFriendDetaillDlgOK"),
                   [self = Ref<PairCookingGuestKichenDialog>(this), dish] {
                       if (self) self->showFastFinishUseDialog(dish);
                   })});
}

void PairCookingGuestKichenDialog::showFastFinishUseDialog(ShareCooking dish) {
    // Looked up again, because the question may have stood open for a while and the production may
    // have been collected since. A dish that has run out in the meantime needs no hurrying either,
    // so the next test leaves quietly.
    const Production production = ProductionOf(*dish);
    if (!production) return GDebug::Error.Log("Already Finish Cooking!!");
    if (IsOver(dish->EndAt)) return;
    AskToHurry(
        dish, [production] { return ProductionActions::Instance().FinishNow(production); }, this, Reloader());
}

// Collects the goods, plays the effect with the count received, and then shows them.
// ReloadOnReturn comes last, so the kitchen is fetched anew after the result. Without a yield none
// of this happens.
Task<> PairCookingGuestKichenDialog::OnFriendCookingFinish(Production production, Ref<Node> anchor) {
    const InputGuard guard;
    OnHide();
    const auto yield = co_await ProductionActions::Instance().CollectGoods(production);
    if (!yield) co_return;
    co_await CompleteEffect::Play(CompleteEffectType::PRODUCTION, anchor, yield->result.Count);
    ProductionActions::ShowCollected(*yield);
    ReloadOnReturn();
}

// ---- a new one ----

void PairCookingGuestKichenDialog::OnGridAdd() {
    // When the guest's own cooking slots are full, no recipe list opens. The player is offered the
    // way to the workshop instead.
    if (!ResSlot::Product::Cooking::IsFill()) return ShowRecipes();
    const auto toOwnStove = [self = Ref<PairCookingGuestKichenDialog>(this)] {
        if (self) self->OnReturnBtn();
        // The dialog has just been left, so the workshop task is started in the scope of the run.
        // In the dialog's own scope it could end together with the dialog.
        const engine::InScope outlivesTheDialog(Run::Current().scope);
        Go(ShowWorkshop(EProductionCategory::Cooking));
    };
    DialogController::Simple::Show(
        Localized("PairCookingNotGridTxt"),
        {ParentBtn(EBtnSprite::CLOSE), ParentBtn(EBtnSprite::PINK, Localized("PairCookingOK"), toOwnStove)});
}

void PairCookingGuestKichenDialog::ShowRecipes() {
    PairCookingRecipeListDialog::Open(
        [self = Ref<PairCookingGuestKichenDialog>(this)](int mPartyRecipeId) {
            if (self) Go(self->OnRecipeChosen(mPartyRecipeId));
        },
        Reloader());
}

// Fetches the host's share box before the room opens, so that the room starts from what the fridge
// holds now. A guest who has been shut out meanwhile stops here.
Task<> PairCookingGuestKichenDialog::OnRecipeChosen(int mPartyRecipeId) {
    const InputGuard guard;
    if (!co_await IsLetIn(API::Send<API::PariCooking::GetShareBox>(Host().FriendId))) co_return;
    const auto data = std::make_shared<CookingWithFriendRoomData>(Host(), mPartyRecipeId, Answer().PlayerShareBox);
    // Set before the room opens. A dish that was made reloads the kitchen, and leaving without one
    // goes back to the recipes.
    data->ReturnCallback = [self = Ref<PairCookingGuestKichenDialog>(this)](bool isMade) {
        if (self) isMade ? self->Reload() : self->ShowRecipes();
    };
    CookingWithFriendRoomPanel::Open(data);
}

}  // namespace ZQ::PairCooking
