/*
 * Presents a finished draw: first its cards one after another, then all its prizes at once. The
 * effect takes the cards out of the GetCardList of Boxes(), while the result panel builds its
 * items from GetRewardList, covered at first, and uncovers them in turn. Reveal then loads the box
 * states that the draw dropped, and only after that can it tell whether the same draw may be
 * repeated. ReStart begins the presentation of the results again from the stored list.
 */
#include "gacha/boxgacha/BoxGachaResultPanel.h"

#include "cards/events/EventPanelDataController.h"
#include "content/ImagePathFactory.h"
#include "content/Res.h"
#include "content/sound/SoundCueManager.h"
#include "engine/scene/Copy.h"
#include "gacha/OpeningTimes.h"
#include "gacha/boxgacha/BoxGachaTopPanel.h"
#include "gacha/parts/Manners.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Event::BoxGacha {

using namespace EnumExtensions;

DESCRIBE_LAYOUT(BoxGachaCardGetEffect, Nuvo::UI::ViewPanel,
                FIELDS(background, preOpenAnimations, openAnimations, getAnimations, openPlace), ACTIONS())
DESCRIBE_LAYOUT(BoxGachaRewardItem, Nuvo::UI::UIComponent,
                FIELDS(rewardIcon, secretIcon, getItemNormalEffect, getItemSpecialEffect), ACTIONS())
DESCRIBE_LAYOUT(BoxGachaResultPanel, Nuvo::UI::ViewPanel,
                FIELDS(background, localizer, itemParent, RetryBtn, BackBtn, itemTemplate, pool),
                ACTIONS(OnDrawContinueBtn, ReStart))

static engine::Seconds GameSeconds(double length) { return {length, engine::TimeKind::Scaled}; }

// ---- its cards ----

void BoxGachaCardGetEffect::OnShow() {
    Manners::LoadBackground(background, EventPanelDataController::Instance().mEventId);
    HideCards();
}

void BoxGachaCardGetEffect::HideCards() {
    for (auto& hint : preOpenAnimations) hint->SetActive(false);
    for (auto& item : getAnimations) item->node->SetActive(false);
    openPlace->SetActive(false);
    // Removes the copy that was made for the card before, if there was one.
    if (opening) opening->node->Destroy();
}

Task<> BoxGachaCardGetEffect::EffectPlay() {
    while (!Boxes().GetCardList.empty()) {
        // Copied, because pop_front destroys the entry. As each card leaves the list before it is
        // played, the list holds only those not shown yet, and a second call does not repeat any.
        const GetCardInfo card = Boxes().GetCardList.front();
        Boxes().GetCardList.pop_front();
        if (card.mCardInfo) co_await PlayCard(card);
    }
}

// Each card opens on a fresh copy of its look, which lies on its back again.
Task<> BoxGachaCardGetEffect::PlayCard(GetCardInfo card) {
    // The load starts here and runs while the hint plays; nothing waits for it.
    auto loading =
        Nuvo::Res::LoadTask<engine::Sprite>(ImagePathFactory::GetIllustCard(card.mCardInfo->mCardId, false, 1));
    // Gives null while the picture is loading or if it failed. It is asked twice, so a picture
    // that comes too late for the opening can still appear when the card is presented.
    const auto cardSprite = [&] { return loading.Done() && !loading.Failed() ? loading.Result() : nullptr; };
    const int look = GetSelectNum(card.rarity);
    HideCards();
    co_await GameSeconds(0.2);

    preOpenAnimations.at(look)->SetActive(true);
    co_await GameSeconds(GetPreOpenRarityTime(card.rarity));

    opening = engine::Instantiate(openAnimations.at(look), *openPlace);
    opening->Set(cardSprite(), card.isNew);
    opening->node->SetActive(true);
    openPlace->SetActive(true);
    // Together with the wait before it this makes up the whole hint: with times of 2 and 3
    // seconds, the card is laid out at 2 and opens at 3.
    co_await GameSeconds(GetFinishPreOpenAnimeTime(card.rarity) - GetPreOpenRarityTime(card.rarity));

    opening->Open();
    // A fixed time, whatever the rarity and the length of the animation.
    co_await GameSeconds(1.5);

    getAnimations.at(look)->Set(cardSprite(), card);
    co_await getAnimations[look]->Play();
    co_await GameSeconds(2);
}

// ---- one prize ----

void BoxGachaRewardItem::Setup(const MEventBoxGachaDeck& prize) {
    // Both are kept for PlayEffect, which picks the sound and the effect by them.
    resType = prize.res_type;
    isPickup = prize.is_attention;
    // A card is shown without an amount. The tap keeps copies of the type and id, so it does not
    // depend on the row that was passed in.
    rewardIcon->Show(resType, prize.res_id,
                     {.amount = resType != EResourceType::IllustCard ? std::optional(prize.res_amount) : std::nullopt,
                      .onTap = [type = resType, id = prize.res_id] { ShowPrizeDetail(type, id); }});
    // Made invisible by its alpha and not switched off, so the node stays active until PlayEffect
    // uncovers it.
    rewardIcon->node->GetOrAdd<engine::CanvasGroup>()->alpha = 0;
}

static const char* AchievedSound(EResourceType type) {
    using enum EResourceType;
    if (type == Diamond) return "se_actionResult_acquisition_diamond";
    if (type == Coin) return "se_actionResult_acquisition_coin";
    // The range goes by the order of the enum, so a type inserted between Goods and GachaTicket
    // gets this sound too. A type outside these cases gets none.
    const bool isItem = type == IllustCard || type == EventItem || (type >= Goods && type <= GachaTicket);
    return isItem ? "se_actionResult_acquisition_item" : nullptr;
}

void BoxGachaRewardItem::PlayEffect(float volume) {
    if (const char* sound = AchievedSound(resType)) SoundCueManager::Instance().PlaySE(sound, volume);
    secretIcon->SetActive(false);
    rewardIcon->node->GetOrAdd<engine::CanvasGroup>()->alpha = 1;
    (isPickup ? getItemSpecialEffect : getItemNormalEffect)->SetActive(true);
}

// ---- all prizes ----

void BoxGachaResultPanel::OnShow() {
    if (isReturn()) return;
    // Both buttons stay away until Reveal has finished.
    BackBtn->SetActive(false);
    RetryBtn->SetActive(false);
    ReStart();
}

void BoxGachaResultPanel::ReStart() {
    mEventId = EventPanelDataController::Instance().mEventId;
    Manners::LoadBackground(background, mEventId);
    localizer->Localize(mEventId);
    // The running effect works on the items in rewardList, so it has to be stopped before the pool
    // takes them back.
    if (effect) effect->Cancel();
    pool->CleanAll(true);
    rewardList.clear();
    for (auto& prize : Boxes().GetRewardList)
        rewardList.emplace_back(pool->Get(itemTemplate, itemParent))->Setup(*prize);
    effect = EffectStart();
}

// The way back comes whether or not the boxes could be loaded anew.
Task<> BoxGachaResultPanel::Reveal() {
    InputGuard guard;
    co_await GameSeconds(0.5);
    // For 4 items this is 0.5 each, for 16 it is 0.25. Without items the value is infinite, but
    // the loop then does not run and nothing uses it.
    const float volume = 1 / std::sqrt(float(rewardList.size()));  // all of them are as loud as one
    for (auto& item : rewardList) {
        item->PlayEffect(volume);
        // There is no pause after the last one: 10 items take 9 pauses, 0.72 seconds.
        if (item != rewardList.back()) co_await GameSeconds(0.08);
    }
    co_await GameSeconds(1.5);
    co_await Boxes().SetBoxGachaInfo(mEventId);
    BackBtn->SetActive(true);
    // Must follow the load, for without the states IsUsable is false for every cost.
    RetryBtn->SetActive(Boxes().IsUsable(Boxes().SelectedBoxGachaCost));
}

Task<> BoxGachaResultPanel::EffectStart() {
    // Read before Reveal, because the load inside it replaces the list. If that load fails the
    // count is unchanged and no dialog appears.
    const std::size_t extraBoxes = Boxes().OpenExtraBoxIds.size();
    co_await Reveal();
    if (Boxes().OpenExtraBoxIds.size() == extraBoxes) co_return;
    DialogController::Show(
        Localized("EventBoxGachaAddExtraBoxDlgTitle"),
        Localized(extraBoxes == 0 ? "EventBoxGachaAddExtraBoxDlgTxt1" : "EventBoxGachaAddExtraBoxDlgTxt2"));
}

void BoxGachaResultPanel::OnDrawContinueBtn() {
    if (!IsBtnEnable()) return;
    Manners::PlaySound("se_common_positive");
    // The selected cost is still the one of the last draw, so the same draw is offered again.
    Boxes().ShowGachaConfirmDialog();
}

void BoxGachaResultPanel::OnReturnBtn() {
    if (!IsBtnEnable()) return;
    Manners::PlaySound("se_common_negative");
    // The selection ends with the results; OnDrawContinueBtn needs it for as long as they are
    // open.
    Boxes().SelectedBoxGachaCost = nullptr;
    ViewPanel::OnReturnBtn();
    // The draw may have switched this panel off, and what it showed is out of date.
    if (const auto top = PanelController::Get<BoxGachaTopPanel>()) top->Setup();
}

}  // namespace ZQ::Event::BoxGacha
