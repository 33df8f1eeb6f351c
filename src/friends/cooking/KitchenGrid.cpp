/*
 * Draws one slot of a shared kitchen from a KitchenGridData, which the named constructors fill for
 * a viewer's dish, another guest's dish or an empty slot. Set may be called again on the same
 * cell: it ends the old countdown, stores the data and shows either the slot or the dish. A tap
 * only passes on to the callback in the data.
 */
#include "friends/cooking/KitchenGrid.h"

#include "friends/cooking/PartyRecipes.h"
#include "protocol/UserService.h"

namespace ZQ::PairCooking {

using enum KitchenGridData::ESlotStatus;

DESCRIBE_LAYOUT(KitchenGrid, Nuvo::UI::UIComponent,
                FIELDS(SlotArea, GoodsArea, UseEnableSlot, SelectRecip, ExtendsSlot, NotUseSlot, NotOpenSlot, Counter,
                       FinishIcon, ReceiveTxt, CostText, CounterText, IconParent, Avatar, button, mask),
                ACTIONS(OnTap))

KitchenGridData KitchenGridData::Player(int mCharaId, int goodsId, std::int64_t endAt, bool isNotReceiveHost,
                                        bool isHost) {
    return {.IsPlayer = true,
            .IsHost = isHost,
            .IsNotReceiveHost = isNotReceiveHost,
            .MCharacterId = mCharaId,
            .MGoodsId = goodsId,
            .EndAt = endAt};
}

KitchenGridData KitchenGridData::Others(int mCharaId, int goodsId) {
    // IsPlayer stays false, so this dish is dimmed and gets neither countdown nor finish mark.
    return {.MCharacterId = mCharaId, .MGoodsId = goodsId};
}

KitchenGridData KitchenGridData::Slot(ESlotStatus status, bool isHost) {
    return {.IsSlot = true, .IsHost = isHost, .Status = status};
}

void KitchenGrid::Set(KitchenGridData gridData) {
    // The old countdown has to end first, or on completion it would put the finish icon on the new
    // contents.
    countdown.Kill();
    data = std::move(gridData);
    SlotArea->SetActive(data.IsSlot);
    GoodsArea->SetActive(!data.IsSlot);
    data.IsSlot ? ShowSlot() : ShowDish();
    button->SetEnabled(bool(data.Callback));
    mask->alpha = (data.IsSlot ? data.Status == NotUse : !data.IsPlayer) ? 0.55f : 1;
}

void KitchenGrid::ShowSlot() {
    UseEnableSlot->SetActive(data.Status == None && data.IsHost);
    // A free slot with status None looks different to each side: the host sees UseEnableSlot, a
    // guest the same SelectRecip as for Operation.
    SelectRecip->SetActive(data.Status == Operation || (data.Status == None && !data.IsHost));
    ExtendsSlot->SetActive(data.Status == Add);
    NotUseSlot->SetActive(data.Status == NotUse);
    NotOpenSlot->SetActive(data.Status == NotOpen);
    if (data.Status == Add)
        CostText->text =
            engine::Format("<sprite name=diamond>{0}", UserService::Instance().GetPairCookingExpandCost().value_or(0));
}

void KitchenGrid::ShowDish() {
    // At most one of the three marks shows: the counter while an awaited dish cooks, the finish
    // icon once it is done, or the receive text when it is done and only the host's share is left.
    const bool isDone = IsOver(data.EndAt), isAwaited = data.IsPlayer && !data.IsNotReceiveHost;
    if (data.MGoodsId)
        IconParent->Show(EResourceType::Goods, data.MGoodsId, {.isFinish = isDone && !data.IsNotReceiveHost});
    else
        IconParent->Hide();
    Avatar->Show(EPlayerAvatar(data.MCharacterId), data.IsPlayer && data.IsHost);
    ReceiveTxt->SetActive(isDone && data.IsPlayer && data.IsNotReceiveHost);
    FinishIcon->SetActive(isAwaited && isDone);
    Counter->SetActive(isAwaited && !isDone);
    if (!isAwaited || isDone) return;
    countdown = CountDownTo(CounterText, data.EndAt, "PairCookingGridCounter");
    // The marks change places when the time runs out, without another call to Set.
    countdown.OnComplete([this] {
        Counter->SetActive(false);
        FinishIcon->SetActive(true);
    });
}

void KitchenGrid::HideFinishEffect() {
    // There may be no icon, as for a dish without goods.
    if (auto& icon = IconParent->Icon()) icon->HideFinishEffect();
}

void KitchenGrid::OnTap() {
    // The callback is copied first, because it may lead to a new Set that replaces data while it
    // still runs.
    if (const auto call = data.Callback) call(data.IsSlot ? SlotArea : IconParent->node);
}

}  // namespace ZQ::PairCooking
