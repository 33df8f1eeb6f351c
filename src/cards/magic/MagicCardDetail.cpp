/*
 * Shows one magic card from what MagicCardDetailDC holds when OnShow runs. Changing to the
 * counterpart writes the other card and its picture there and runs OnShow again, so the same path
 * fills the dialog both times. The full view takes the place of the window, and the close and
 * return handlers lead back from the view to the window before the dialog itself closes.
 */
#include "cards/magic/MagicCardDetail.h"

#include "cards/magic/MagicCardUtility.h"
#include "content/CardLookups.h"
#include "content/ImagePathFactory.h"
#include "content/Res.h"
#include "frame/log/GDebug.h"
#include "master/IMasterDataManager.h"
#include "master/Localized.h"
#include "ui/Hooks.h"

namespace ZQ {

using Lumeria::IMaster::IMasterDataManager;
using MagicCards::MagicCardUtility;

DESCRIBE_LAYOUT(MagicCardDetail, Nuvo::UI::DialogPanel,
                FIELDS(description, seriesIcon_vessic, seriesIcon_nelia, seriesIcon_clear, window, storyButton,
                       voiceButton, seriesChangeButton, magicCardTurn, magicCardView),
                ACTIONS(CloseButton, OnClickViewBtn, OnClickStoryBtn, OnClickVoiceBtn, OnClickSeriesChangeBtn))

// ---- texts ----

std::string MagicCardDetail::GetNameText(const MMagicCard& card) {
    const std::string name = Localized(card.description);
    if (card.is_card_back) return Localized("MagicCardDetailBackCardName", name);
    return Localized("MagicCardDetailCardName", name, Localized(card.name_reading));
}

std::string MagicCardDetail::GetDescriptionText(const MMagicCard& card) {
    return card.is_card_back ? GetCardBackDescriptionText(card.id) : EpisodeLine(card, "MagicCardDetailEpsodeText");
}

// Finds the series whose back has this id and builds the text key from its name; other ids give an
// empty string.
std::string MagicCardDetail::GetCardBackDescriptionText(int magicCardId) {
    for (auto series : {ESeries::Vessic, ESeries::Nelia, ESeries::Clear})
        if (magicCardId == MagicCardUtility::CardBackId(series))
            return Localized("MagicCardDetail" + engine::NameOf(series) + "CardDescription");
    return {};
}

std::string MagicCardDetail::EpisodeLine(const MMagicCard& card, const char* key) {
    const auto story = CsvClassExtensions::MStory(card);
    const auto episode = story ? IMasterDataManager::Get<MStoryEpisode>(story->m_story_episode_id) : nullptr;
    // Without a story or episode the text of the key still appears, with nothing filled in.
    if (!episode) return Localized(key, std::string(), std::string());
    return Localized(key, Localized("MagicCardEpsodeNum", episode->episode), Localized(episode->title));
}

// ---- the card ----

void MagicCardDetail::OnShow() {
    const auto& shown = MagicCardDetailDC::Instance();
    mMagicCard = shown.mMagicCard;
    // Close is silent on a view that is already closed, so an ordinary opening makes no sound
    // here.
    magicCardView->Close();
    window->SetActive(true);
    // Without a card, the texts and buttons below stay as they were.
    if (!mMagicCard) return;
    const MMagicCard& card = *mMagicCard;
    // The back can be null, because in the window a turn swings the card in without changing the
    // face.
    magicCardTurn->Setup(shown.cardSprite, nullptr);
    seriesIcon_vessic->SetActive(card.series == ESeries::Vessic);
    seriesIcon_nelia->SetActive(card.series == ESeries::Nelia);
    seriesIcon_clear->SetActive(card.series == ESeries::Clear);
    seriesChangeButton->node->SetActive(card.series != ESeries::Clear);
    if (card.series != ESeries::Clear) PrepareCounterpart();
    storyButton->node->SetActive(!card.is_card_back);
    voiceButton->node->SetActive(!card.is_card_back);
    voiceButton->SetInteractable(!card.voice.empty());
    description->text = GetNameText(card) + '\n' + GetDescriptionText(card);
}

// Needs mMagicCard set, and a series other than Clear. Loads the counterpart's picture ahead, for
// the click to use.
void MagicCardDetail::PrepareCounterpart() {
    const int id = mMagicCard->m_magic_card_id;
    const bool isNelia = mMagicCard->series == ESeries::Nelia;
    // A back can be exchanged without being owned; a front needs its counterpart among the
    // player's cards.
    const bool isOffered = mMagicCard->is_card_back || MagicCardUtility::IsHave(std::vector{id});
    seriesChangeButton->SetText(
        Localized(isNelia ? "MagicCardDetailToVessicCardBtn" : "MagicCardDetailToNeliaCardBtn"));
    seriesChangeButton->SetInteractable(isOffered);
    changeCardSprite = isOffered && IMasterDataManager::Get<MMagicCard>(id)
                           ? Nuvo::Res::Load<engine::Sprite>(ImagePathFactory::GetMagicCardImage(id))
                           : nullptr;
}

void MagicCardDetail::OnClickSeriesChangeBtn() {
    const auto counterpart = IMasterDataManager::Get<MMagicCard>(mMagicCard->m_magic_card_id);
    if (!counterpart) return GDebug::Error.LogFormat("Null Error ! From MMagicCard {0}", mMagicCard->m_magic_card_id);
    // Handed over before OnShow, which replaces changeCardSprite with the picture for the way
    // back.
    MagicCardDetailDC::Instance().cardSprite = changeCardSprite;
    MagicCardDetailDC::Instance().mMagicCard = counterpart;
    OnShow();
    // Comes after OnShow, whose Setup stops a running turn and would end this one at once.
    magicCardTurn->IsOutRotate = false;
    magicCardTurn->ReverseCard();
}

void MagicCardDetail::OnClickStoryBtn() {
    if (OnTapOpenStoryCallback) OnTapOpenStoryCallback();
}

// The button's own sound goes first.
Task<> MagicCardDetail::PlayVoice() {
    // Clicks during the 0.8 seconds of a run are dropped.
    if (std::exchange(isPlayingVoice, true)) co_return;
    // Copied now, since the dialog may change to another card during the wait.
    const std::string voice = mMagicCard->voice;
    co_await engine::Seconds{0.4};
    if (IsShow()) engine::The<UiHooks>().playSound(voice);
    co_await engine::Seconds{0.4};
    isPlayingVoice = false;
}

// ---- the full view, and the ways out ----

void MagicCardDetail::OnClickViewBtn() {
    using enum MagicCardView::ECardMode;
    window->SetActive(false);
    magicCardView->Open(MagicCardDetailDC::Instance().cardSprite, mMagicCard->series,
                        mMagicCard->is_card_back ? Back : Front);
}

void MagicCardDetail::CloseButton() {
    if (!magicCardView->IsOpen()) return OnReturnBtn();
    // From a front, the first press turns the card over and the window stays hidden; the next
    // closes the view and brings the window back.
    magicCardView->UpdateViewCard();
    window->SetActive(!magicCardView->IsOpen());
}

void MagicCardDetail::OnReturnBtn() {
    if (magicCardView->IsOpen()) {
        magicCardView->Close();
        return window->SetActive(true);
    }
    // Emptied before the call, so that it runs once and may set a new callback.
    if (const auto closed = std::exchange(OnCloseCallback, nullptr)) {
        engine::The<UiHooks>().playSound("se_common_negative");
        closed();
    }
    DialogPanel::OnReturnBtn();
}

}  // namespace ZQ
