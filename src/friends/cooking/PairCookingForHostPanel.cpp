/*
 * Draws the player's shared kitchen as a row of slots and the fridge as a set of icons, and
 * carries out what is tapped there. Both are drawn from PlayerState, while the day's used slots
 * come from Query and are kept in a member. Collecting, buying a slot and changing the fridge each
 * send a request under an InputGuard and later reload the panel, so the cells are not patched by
 * hand. Callbacks that may run after the panel has gone hold a Ref to it and test that first.
 */
#include "friends/cooking/PairCookingForHostPanel.h"

#include "content/PlayerState.h"
#include "content/Res.h"
#include "friends/cooking/PairCookingBuySlotDialogChild.h"
#include "friends/cooking/PairCookingCheckDialog.h"
#include "friends/cooking/PairCookingItemBoxDetailDialog.h"
#include "friends/cooking/PairCookingItemBoxPanel.h"
#include "friends/cooking/PairCookingResultSimpleChild.h"
#include "master/Localized.h"
#include "production/effects/CompleteEffect.h"
#include "production/slots/SlotLine.h"
#include "protocol/PlayerSkillService.h"
#include "protocol/UserService.h"
#include "protocol/requests/Requests.h"
#include "ui/Hooks.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/PanelController.h"
#include "ui/widgets/ExtendsSlotEffect.h"

namespace ZQ::PairCooking {

using API::EResponseStatus;
using API::Send;
namespace Api = API::PariCooking;

DESCRIBE_LAYOUT(PairCookingForHostPanel, KitchenPanel,
                FIELDS(tabs, kitchenContent, fridgeContent, itemParent, addFrame, itemTemplate, announceText),
                ACTIONS(OnAddItem))

static const API::ZQSystemParameter& Parameters() { return *API::ZQSystemParameter::Parameter(); }

void PairCookingForHostPanel::Query() {
    const engine::InScope mine(scope);
    // The count is copied when the answer arrives, and setMyCookingSlot uses it to work out how
    // many slots are still free today.
    API::ZQApiLogic::Get<Api::GetShareSlotInfo>([this] {
        myAlreadyOneDayUsedGirdNum = API::ZQGameModel::GetInstance()->ApiInfo->AlreadyOneDayUsedGirdNum;
    })->Send();
}

void PairCookingForHostPanel::OnInit() {
    tabs->OnEvent = [this](int index) {
        kitchenContent->SetActive(index == 0);
        fridgeContent->SetActive(index == 1);
        announceText->text = Localized(index == 0 ? "PairCookingKitchenAnnounce" : "PairCookingFridgeAnnounce");
    };
}

void PairCookingForHostPanel::OnShow() {
    // Coming back from another panel keeps the tab that was open. Otherwise the tabs are
    // refreshed.
    if (!isReturn()) tabs->Refresh();
    setMyCookingSlot();
    setMyCookingItemBox();
}

// ---- the kitchen ----

void PairCookingForHostPanel::setMyCookingSlot() {
    using enum KitchenGridData::ESlotStatus;
    // The row is built from left to right: dishes, free slots, owned slots that cannot be used
    // now, then slots not yet owned. With 4 owned, at most 6, one dish and 2 from FreeSlots, it
    // reads dish, None, None, NotUse, Add, NotOpen, provided that a price for the next slot
    // exists.
    std::vector<KitchenGridData> row;
    for (const ShareCooking& dish : PlayerState().PlayerShareCookingInfo) {
        row.push_back(KitchenGridData::Player(dish->ProfilePhoto, GoodsOf(*dish), dish->EndAt, false, true));
        // The dish is captured by value, so the callback keeps its own handle when the list in
        // PlayerState changes.
        row.back().Callback = [this, dish](Ref<Node> anchor) { OnDish(dish, anchor); };
    }
    // Both numbers are held to SlotLine::Most, so the padding and the slots not yet owned cannot
    // run past what the line can hold.
    const int owned = std::clamp(PlayerProfile().CookingShareGrid, 0, SlotLine::Most);
    const int most = std::min(Parameters().ShareGridMaxNum, SlotLine::Most);
    row.insert(row.end(), FreeSlots(owned, int(row.size()), myAlreadyOneDayUsedGirdNum),
               KitchenGridData::Slot(None, true));
    while (std::ssize(row) < owned) row.push_back(KitchenGridData::Slot(NotUse));
    for (int slot = owned; slot < most; ++slot) {
        // Just the first slot after the owned ones can be for sale, and only while there is a
        // price for it. Later ones stay NotOpen, so slots are bought in order.
        const bool isForSale = slot == owned && UserService::Instance().GetPairCookingExpandCost();
        row.push_back(KitchenGridData::Slot(isForSale ? Add : NotOpen));
        if (isForSale) row.back().Callback = [this](Ref<Node> anchor) { buyExtendsSlot(anchor); };
    }
    ShowCells(std::move(row));
}

void PairCookingForHostPanel::OnDish(ShareCooking dish, Ref<Node> anchor) {
    OnHide();
    // Whether the dish is done is decided at the tap, not when the cell was drawn, so a dish that
    // has finished in the meantime is collected at once.
    if (IsOver(dish->EndAt))
        Go(getShareCooking(dish, anchor));
    else
        PairCookingCheckDialog::Open(dish, Reloader());
}

// Collects a finished dish: request, effect on the tapped cell, then the result dialog. The reload
// waits for that dialog's button, so the cell that the effect plays on is not redrawn under it.
Task<> PairCookingForHostPanel::getShareCooking(ShareCooking dish, Ref<Node> anchor) {
    const InputGuard guard;
    // Has to come before the request, whose answer may change the state that the result is
    // compared with. TakeAnswer follows once the answer is OK.
    PairCookingResultChildData::RememberBefore();
    const auto status = co_await Send<Api::GetShareCooking>(dish->ID);
    // An Error redraws the panel, since the dish shown may no longer match the server. Any status
    // but OK ends here, without effect or result.
    if (status == EResponseStatus::Error) Reload();
    if (status != EResponseStatus::OK) co_return;
    co_await PairCookingResultChildData::TakeAnswer();
    co_await CompleteEffect::Play(CompleteEffectType::PRODUCTION, anchor, dish->Count);
    DialogController::Simple::Show(std::make_shared<PairCookingResultChildData>(*dish),
                                   {ParentBtn(EBtnSprite::CLOSE, [reload = Reloader()] {
                                       Go(PlayerSkillService::Instance().Update());
                                       reload();
                                   })});
}

void PairCookingForHostPanel::buyExtendsSlot(Ref<Node> anchor) {
    const auto& player = PlayerProfile();
    // Paid and free diamonds count together: 20 and 30 make 50 held. A price that has vanished
    // since the cell was drawn is taken as 0.
    const auto offer = std::make_shared<PairCookingBuySlotDialogData>(
        UserService::Instance().GetPairCookingExpandCost().value_or(0), player.Diamond + player.FreeDiamond,
        player.CookingShareGrid, Parameters().BuyShareGridGoodsCookingAddNum);
    const ParentBtn toShop(EBtnSprite::PINK, Localized("GotoShop"),
                           [] { engine::The<UiHooks>().openShop(EResourceType::Diamond, 0); });
    const ParentBtn buy(EBtnSprite::PINK, Localized("ManufacturePanelExpand"),
                        [self = Ref<PairCookingForHostPanel>(this), anchor] {
                            if (self) Go(self->Expand(anchor));
                        });
    // The second button depends on the balance: the diamond shop when the player is short, the
    // purchase otherwise.
    DialogController::Simple::Show(
        offer, {ParentBtn(EBtnSprite::GOLD, Localized("ProductionCancelBtn")), offer->IsShort() ? toShop : buy});
}

// Sends the purchase and stops unless it is OK. The effect is optional: if it cannot be
// instantiated, the reload still follows, so the new slot appears either way.
Task<> PairCookingForHostPanel::Expand(Ref<Node> anchor) {
    const InputGuard guard;
    if (co_await Send<Api::ExpandShareSlot>() != EResponseStatus::OK) co_return;
    // Not on the cell itself, which is drawn anew when the question has closed.
    if (const auto effect = Nuvo::Res::Instantiate<ExtendsSlotEffect>(node)) {
        effect->node->SetPosition(anchor->Position());
        co_await effect->PlayTask();
        effect->node->Destroy();
    }
    Reload();
}

// ---- the fridge ----

void PairCookingForHostPanel::setMyCookingItemBox() {
    // Hands the icons of the last drawing back to the pool before new ones are taken, so items do
    // not pile up with each show.
    pool->Clean<IconPlace>();
    for (auto& item : PlayerState().PlayerShareBox) {
        const auto icon = pool->Get(itemTemplate, itemParent);
        icon->node->name = engine::Format("Item{0}", item->MId);
        icon->Show(EResourceType(item->ResType), item->MId,
                   {.amount = item->Count, .onTap = [this, item] { backShareBoxToBag(*item); }});
    }
    // The icons have just been placed, so the add frame is moved behind them again.
    addFrame->SetAsLast();
}

// A refusal may mean that a guest has been at the fridge, so the panel is reloaded then too.
template <class TRequest, class... A>
Task<> PairCookingForHostPanel::ChangeBox(A... fields) {
    const InputGuard guard;
    if (co_await Send<TRequest>(fields...) != EResponseStatus::Refused) Reload();
}

void PairCookingForHostPanel::OnAddItem() {
    PairCookingItemBoxPanel::Open([self = Ref<PairCookingForHostPanel>(this)](EResourceType type, int id, int count) {
        if (self) Go(self->ChangeBox<Api::SetShareBox>(type, id, count));
    });
}

void PairCookingForHostPanel::backShareBoxToBag(const PlayerShareBoxInfo& item) {
    // The dialog is asked with MId, which names the kind of item, but the request takes ID, the
    // entry in the box. The ID is copied, because `item` is a reference and the answer comes
    // later.
    PairCookingItemBoxDetailDialog::Ask(ItemBoxDetailDialogType::SubBox, EResourceType(item.ResType), item.MId,
                                        item.Count,
                                        [self = Ref<PairCookingForHostPanel>(this), id = item.ID](int count) {
                                            if (self) Go(self->ChangeBox<Api::BackShareBoxToBag>(id, count));
                                        });
}

}  // namespace ZQ::PairCooking
