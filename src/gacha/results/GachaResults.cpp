/*
 * Lays out the cards of a draw and then tells what else came with it. Setup keeps the answer,
 * starts the effects and fills the viewers: one card goes to a viewer of its own, several go to
 * pooled ones. The effects are a single task that runs the announcers and the messages one after
 * another. Until that task has ended, both buttons ignore a press.
 */
#include "gacha/results/GachaResults.h"

#include "cards/decks/IllustCardUtility.h"
#include "content/CardLookups.h"
#include "content/ResName.h"
#include "frame/log/GDebug.h"
#include "gacha/draw/GachaDataController.h"
#include "gacha/parts/Manners.h"
#include "gacha/results/GachaResultCardDetailPanel.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "master/RowsBy.h"

namespace ZQ {

namespace Csv = CsvClassExtensions;

DESCRIBE_LAYOUT(GachaResultViewer, Nuvo::UI::UIComponent,
                FIELDS(resultImage, isThumbnail, m_newIcon, m_upperLimitCount, m_upperLimitMaterial, m_upCountTxt,
                       title),
                ACTIONS(OnCardBtn))
DESCRIBE_LAYOUT(GachaResults, Nuvo::UI::DialogPanel,
                FIELDS(singleResult, viewerTemplate, multiResultsContainer, repeatButton, pool),
                ACTIONS(OnBackToGachaButton, OnRepeatGachaButton))

// ---- one card ----

void GachaResultViewer::Set(const GachaAnswer::Copy& shown) {
    copy = shown;
    const auto card = MasterDataManage::Get<MCard>(copy.mCardId);
    if (!card) GDebug::Error.LogFormat("Not find MCard.ID : {0}", copy.mCardId);
    // A converted card without reward rows is only logged. The viewer is filled all the same.
    if (card && copy.setting.IsConverted() &&
        RowsBy<MCardUpperLimitReward>(card->m_card_upper_limit_reward_group_id).empty())
        GDebug::Error.LogFormat("Not find MCardUpperLimitReward.m_card_upper_limit_reward_group_id : {0}",
                                card->m_card_upper_limit_reward_group_id);

    Manners::Load(resultImage, !card         ? ""
                               : isThumbnail ? Csv::ThumbPath(*card, false, 1)
                                             : Csv::GetIllustCardPath(Csv::MCardBase(*card, 1)));
    // A converted card is drawn at 0.6 of its opacity, to set it apart from those that were kept.
    resultImage->color = {1, 1, 1, copy.setting.IsConverted() ? 0.6f : 1};
    title->text = card ? Manners::WithStars(ECardRarity(card->m_card_rarity_id),
                                            ResName::Get(EResourceType::IllustCard, card->id))
                       : "";
    m_newIcon->SetActive(copy.setting.IsNew);
    m_upperLimitCount->SetActive(copy.setting.IsUpperLimit);
    m_upperLimitMaterial->SetActive(copy.setting.IsUpperLimit);
    m_upCountTxt->text = Localized("＋{0}", copy.setting.UpLimitCount);
}

void GachaResultViewer::OnCardBtn() {
    if (!IllustCard::IllustCardUtility::IsHave(std::vector{copy.mCardId})) return GDebug::Error.Log("Not card data.");
    // The level is one more than the count of limit breaks: a count of 0 opens the card at level
    // 1, a count of 3 at level 4.
    GachaResultCardDetailPanel::Open(copy.mCardId, copy.setting.UpLimitCount + 1);
}

// ---- the screen ----

void GachaResults::Setup(std::shared_ptr<const GachaAnswer> drawn, Ref<GetPlayerTitleManager> playerTitle,
                         Ref<ZQ::EvoCardManager> evoCard, std::function<void()> onBackBtn,
                         std::function<void()> onRepeatBtn) {
    // The answer must be in place before PlayEffects and RefreshContent, which both read it.
    answer = std::move(drawn);
    PlayerTitleManager = playerTitle;
    EvoCardManager = evoCard;
    m_onBackBtnEvent = std::move(onBackBtn);
    m_onRepeatBtnEvent = std::move(onRepeatBtn);
    // Setup may come again for a repeated draw, and the effects of the one before must not go on
    // beside the new ones.
    if (effects) effects->Cancel();
    effects = PlayEffects();
    repeatButton->SetActive(answer->CanRepeat() && m_onRepeatBtnEvent);
    RefreshContent();
}

void GachaResults::RefreshContent() {
    const auto& copies = answer->copies;
    // An empty draw is logged and shows neither the single viewer nor the container.
    if (copies.empty()) GDebug::Error.LogFormat("invalid number of results: {0}", copies.size());
    singleResult->node->SetActive(copies.size() == 1);
    multiResultsContainer->SetActive(copies.size() > 1);
    // The viewers of the draw before go back first, so that the loop below can take them again.
    pool->Clean<GachaResultViewer>();
    std::vector<int> cardIds;
    for (auto& copy : copies) {
        (copies.size() == 1 ? singleResult : pool->Get(viewerTemplate, multiResultsContainer))->Set(copy);
        // A card drawn twice has two viewers but is named once to the title manager: the ids 5, 5,
        // 9 give 5, 9.
        if (std::ranges::count(cardIds, copy.mCardId) == 0) cardIds.push_back(copy.mCardId);
    }
    if (PlayerTitleManager) PlayerTitleManager->Setup(cardIds);
    if (EvoCardManager) EvoCardManager->Setup();
}

// Makes a task of an announcer's callback, so that the effects can wait for it. Without an
// announcer it ends at once. The effects, and with them the buttons, stay held until Disp calls
// back.
template <class TAnnouncer>
static Task<> Announce(Ref<TAnnouncer> announcer) {
    if (!announcer) return engine::Finished<>();
    return engine::FromCallback<>([&](engine::Callback<> end) { announcer->Disp([end] { end(); }); });
}

// A player who has skipped the opening is spared the evolutions and titles as well.
Task<> GachaResults::PlayEffects() {
    // During this pause Setup goes on to RefreshContent, which gives the announcers their cards
    // before they are asked to show them.
    co_await engine::Seconds{1};
    if (!GachaDataController::Instance().IsResultSkip) {
        co_await Announce(EvoCardManager);
        co_await Announce(PlayerTitleManager);
    }
    // The two messages stand outside the check for skipping, so they come even to a player who has
    // skipped.
    if (answer->HasConverted())
        co_await Manners::Tell(Localized("GachaResultGetChangeItemText"), EBtnSprite::GOLD,
                               Localized("GachaResultGetChangeItemBtn"));
    if (answer->hasBonus)
        co_await Manners::Tell(Localized("GachaResultGetBonusText", answer->GachaName()), EBtnSprite::GOLD,
                               Localized("GachaResultGetBonusBtn"));
}

void GachaResults::OnBackToGachaButton() {
    if (IsPlaying()) return;
    Manners::PlaySound("se_common_negative");
    // The base class is named outright because the override of OnReturnBtn leads back to this
    // method.
    DialogPanel::OnReturnBtn();
    if (m_onBackBtnEvent) m_onBackBtnEvent();
}

void GachaResults::OnRepeatGachaButton() {
    if (!IsPlaying() && m_onRepeatBtnEvent) m_onRepeatBtnEvent();
}

}  // namespace ZQ
