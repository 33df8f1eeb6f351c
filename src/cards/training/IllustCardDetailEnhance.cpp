/*
 * Runs the training of a card, from the pages of its levels to the request that sends the points.
 * Init joins the signals, and Setup fills the view, but only after Init or Train has raised
 * isSetupEnable. A press goes to the page in view, press->due hands that page to Train, and Train
 * sends the points, plays the effect and tells the rewards. While points are pending or on their
 * way, CheckState and OnCoins do nothing, so the display does not fall back to older numbers.
 */
#include "cards/training/IllustCardDetailEnhance.h"

#include "cards/Hooks.h"
#include "cards/decks/IllustCardUtility.h"
#include "cards/training/IllustCardDetailPanel.h"
#include "cards/training/IllustCardEnhanceReward.h"
#include "cards/training/IllustCardStoryInfo.h"
#include "content/PlayerState.h"
#include "engine/canvas/Aim.h"
#include "frame/log/GDebug.h"
#include "protocol/UserService.h"
#include "protocol/requests/Requests.h"
#include "ui/Hooks.h"
#include "ui/hub/TownDecks.h"
#include "ui/panels/InputGuard.h"
#include "ui/touch/PressWidgets.h"

namespace ZQ::IllustCardAlbum {

using State = IllustCardEnhanceState;

DESCRIBE_LAYOUT(IllustCardDetailEnhance, Component,
                FIELDS(scrollView, pageController, press, execBtn, prevBtn, nextBtn, useCoinTxt, coinTxt, remainingTxt,
                       skillSlots, limitBreakIcon, limitBreakParent, effectWarning, coolDownWarning, notCompleteGroup,
                       completeGroup, moveBackBtn, completeAnime, completeParticle),
                ACTIONS(OnArrowBtn, OnMoveBackBtn, OnInformationBtn))

constexpr int TrainingHelpId = 31;

// Levels count from 1 and pages from 0, so level 3 is on page 2. This relies on the cost list
// holding the levels in order without gaps.
static int TrainingPage() { return Training().GetCurrentEnhanceLevel() - 1; }

void IllustCardDetailEnhance::Init(Ref<IllustCardDetailPanel> owner) {
    detailPanel = owner;
    scrollView->OnIndexChanged.Connect(*this, [this] {
        // A false isSE silences one change of page and is raised again by it. MakePages and
        // OnArrowBtn use this.
        if (std::exchange(isSE, true)) engine::The<UiHooks>().playSound("se_common_switchingTab");
        OnPageChanged();
    });
    // Begin and end of the touch are heard separately, because the button is held down and not
    // just clicked.
    const auto touches = execBtn->node->GetOrAdd<TouchEventPublisher>();
    touches->touchBeginSubject.Connect(*this, [this](auto&) { OnEnhanceExecBtnDown(); });
    touches->touchEndSubject.Connect(*this, [this](auto&) { OnEnhanceExecBtnUp(); });
    press->due.Connect(*this, [this](Page page) { Go(Train(std::move(page))); });
    TownDecks::Instance().Status().changed.Connect(*this, [this](auto&) { CheckState(); });
    UserService::Instance().ObservableCoinAmount().changed.Connect(*this, [this](int coins) { OnCoins(coins); });
    useCoinTxt->text = engine::Format("{0:N0}", press->USE_COIN_NUM);
    isSetupEnable = true;
}

// ---- what is shown ----

void IllustCardDetailEnhance::Setup() {
    if (!std::exchange(isSetupEnable, false)) return;
    // The purse comes first: OnPageChanged leads to CheckState, which reads its coins to decide on
    // the button.
    press->Reset(PlayerProfile().Coin);
    MakePages();
    OnPageChanged();
    Deck::EffectCell::SkillCell::Fill(skillSlots, Training().GetCardSkillLsit());
    limitBreakIcon->MakeRow(*limitBreakParent, Training().GetCurrentUpperLevel(), Training().GetMaxUpperLevel());
}

void IllustCardDetailEnhance::MakePages() {
    const int training = Training().GetCurrentEnhanceLevel(), upper = Training().GetCurrentUpperLevel();
    cellDataList.clear();
    for (auto& [level, costs] : Training().GetEnhanceCostInfos()) {
        // Only the level in training has points of its own. Earlier levels are marked complete
        // instead, and later ones start at 0.
        const int exp = level == training ? Training().GetCurrentEnhanceExp() : 0;
        // The last two arguments are two comparisons: a level below the one in training is
        // complete, and one above the upper level is locked.
        auto page = std::make_shared<EnhanceInfoCellData>(this, level, costs, exp, level<training, level> upper);
        page->CurrentExp.changed.Connect(*this, [this](int now) { ShowCounts(now); });
        cellDataList.push_back(std::move(page));
    }
    // When the level in training is full but the card is not finished, the next page is opened.
    // With level 3 full, that is page 3 instead of 2.
    const bool isNextInView = Training().GetIsMaxEnhance() && !Training().GetIsEnhanceFinish();
    const int start = TrainingPage() + (isNextInView ? 1 : 0);
    isSE = false;
    scrollView->SetData(cellDataList, false);
    scrollView->InitializeIndex(start);
    pageController->Init(start, int(cellDataList.size()));
}

void IllustCardDetailEnhance::ShowCounts(int exp) {
    int next = Training().GetEnhanceStepAndEnhanceCost();
    const int lastStep = Training().GetMaxStep(Training().GetCurrentEnhanceLevel());
    // Moves the goal on while the points on the page have already passed it. If the goal is 20 at
    // step 1 and step 3 costs 10, then 25 points make it 30, and 5 remain. Past the last step the
    // goal stays, and the count is held at 0.
    for (int step = Training().GetCurrentEnhanceStep() + 2; next <= exp && step <= lastStep; ++step)
        next += Training().GetEnhanceCost(step);  // points that wait to be sent are past it
    remainingTxt->text = enhanceState == State::Lock ? "-" : engine::Format("{0:N0}", std::max(0, next - exp));
    coinTxt->text = engine::Format("{0:N0}", press->CoinAmount());
}

void IllustCardDetailEnhance::OnPageChanged() {
    const int index = scrollView->CurrentIndex();
    pageController->SetIndex(index);
    prevBtn->SetInteractable(index > 0);
    nextBtn->SetInteractable(index == 0 || index + 1 < scrollView->MaxIndexNum);
    moveBackBtn->SetActive(index != TrainingPage());
    CheckState();
}

// What the player has put in is settled first: purse and button follow from its answer.
bool IllustCardDetailEnhance::IsTraining() const { return press->IsPending() || isSending; }

void IllustCardDetailEnhance::OnCoins(int coins) {
    if (IsTraining()) return;
    press->Reset(coins);
    CheckState();
}

void IllustCardDetailEnhance::CheckState() {
    if (IsTraining()) return;
    // Both warnings are cleared first, because WarnOfDecks is reached only for a card that could
    // otherwise be trained, on its training page and with coins left.
    effectWarning->SetActive(false);
    coolDownWarning->SetActive(false);
    if (Training().GetIsEnhanceFinish())
        SetState(State::Complete);
    else if (Training().GetIsMaxEnhance() && Training().GetCurrentEnhanceLevel() >= Training().GetCurrentUpperLevel())
        SetState(State::Lock);
    else if (press->CoinAmount() > 0 && scrollView->CurrentIndex() == TrainingPage() && !WarnOfDecks())
        SetState(State::Enable);
    else
        SetState(State::Disable);
    // Has to follow SetState, since a locked card shows a dash in place of the remaining points.
    ShowCounts(Training().GetCurrentEnhanceExp());
}

// A card cannot be trained while its deck is in force or rests. True when that is so.
bool IllustCardDetailEnhance::WarnOfDecks() {
    using IllustCard::IllustCardUtility;
    const auto card = Training().GetSelectingCard();
    const auto holdsIt = [&](auto& deck) {
        return card && deck && std::ranges::count(deck->MCardIdAry, card->MId) > 0;
    };
    const auto inForce = IllustCardUtility::EffectTownDeck();
    const bool isWorking = holdsIt(inForce);
    // A deck in force goes before a resting one, so at most one of the two warnings is shown.
    const bool isResting = !isWorking && std::ranges::any_of(IllustCardUtility::CoolDownTownDeck(), holdsIt);
    effectWarning->SetActive(isWorking);
    coolDownWarning->SetActive(isResting);
    return isWorking || isResting;
}

void IllustCardDetailEnhance::SetState(State state) {
    // None is turned away before it is stored. Setting the same state again does nothing, so the
    // frequent calls from CheckState do not restart the completion animation.
    if (state == State::None || std::exchange(enhanceState, state) == state) return;
    const bool isComplete = state == State::Complete || state == State::FirstTimeComplete;
    notCompleteGroup->SetActive(!isComplete);
    completeGroup->SetActive(isComplete);
    execBtn->SetInteractable(state == State::Enable);
    completeAnime->SetBool("CompleteAnimeEnable", false);
    completeAnime->node->SetActive(false);
    // A card that is already complete shows this after half a second; one completed just now shows
    // it at once, with particles.
    if (state == State::Complete) engine::After(*this, 0.5, [this] { ShowCompletion(); });
    if (state == State::IllustChange) engine::The<UiHooks>().playSound("se_photo_cardGlowUp");
    if (state == State::FirstTimeComplete) {
        ShowCompletion();
        completeParticle->Play();
    }
}

void IllustCardDetailEnhance::ShowCompletion() {
    completeAnime->node->SetActive(true);
    completeAnime->SetBool("CompleteAnimeEnable", true);
}

// ---- the controls ----

void IllustCardDetailEnhance::OnArrowBtn(int dir) {
    engine::The<UiHooks>().playSound("se_common_switchingTab");
    // The sound has just been played here, so the change of page must not play it again. A dir of
    // 2 goes one page on, 1 goes one back, and other values leave the page as it is.
    isSE = false;
    if (dir == 1 || dir == 2) scrollView->CurrentIndex(scrollView->CurrentIndex() + (dir == 2 ? 1 : -1));
}

void IllustCardDetailEnhance::OnMoveBackBtn() { scrollView->SetIndex(TrainingPage()); }

void IllustCardDetailEnhance::OnInformationBtn() { engine::The<CardHooks>().showHelp(TrainingHelpId); }

void IllustCardDetailEnhance::OnEnhanceExecBtnDown() {
    // Closing is barred both by a press and by Preview. If it is barred with no press pending, a
    // preview is open and the button must not act.
    const bool isPreviewing = !IsCloseEnable() && !press->IsPending();
    if (!execBtn->IsInteractable() || isSending || isPreviewing) return;
    if (!engine::The<engine::Aim>().WasMeant()) return;  // it was for the card in the album
    // The page in view decides which level gets the points, so the list has to be at rest.
    if (scrollView->IsMove || scrollView->IsDragging()) return GDebug::Log("List Moving");
    // Closing stays barred from here until Train begins.
    OnIsClose.Set(false);
    press->Down(cellDataList.at(std::size_t(scrollView->CurrentIndex())));
}

Task<> IllustCardDetailEnhance::Preview(std::vector<RewardNotice> notices) {
    // Refused while a press bars closing or a request is on its way.
    if (!IsCloseEnable() || isSending) co_return;
    OnIsClose.Set(false);
    try {
        // The error of a dialog that was taken away is caught, so that closing is allowed again
        // below in that case too.
        co_await IllustCardEnhanceReward::ShowEach(std::move(notices));
    } catch (const engine::GoneError&) {  // the dialog was taken away
    }
    OnIsClose.Set(true);
}

// ---- the training ----

Task<> IllustCardDetailEnhance::Train(Page page) {
    OnIsClose.Set(true);
    const auto card = Training().GetSelectingCard();
    // Level and step are noted before the request, because afterwards Training() may already stand
    // at the next ones.
    const int level = page->Level, step = Training().GetCurrentEnhanceStep();
    // Only the difference is sent: 130 points on the page and 100 on the card make 30. Without a
    // card or new points there is no request, and isTrained stays false.
    const int added = card ? page->CurrentExp.Value() - card->TrainingExp : 0;
    bool isTrained = false;
    if (added > 0) {
        // Keeps IsTraining true during the request, so a change of coins or decks in the meantime
        // does not touch the view.
        isSending = true;
        isTrained = co_await API::Send<API::IllustCardTraningApi>(card->ID, added) == API::EResponseStatus::OK;
        isSending = false;
    }
    detailPanel->UpdatePlayerCardInfo();

    const bool isFinished = Training().GetIsEnhanceFinish();
    if (isTrained && page->IsComplete && (isFinished || Training().IsChangeImage(level))) {
        // Lives to the end of this block, and so covers the whole effect that is awaited.
        InputGuard guard;
        // If the last level also changes the picture, the completion takes precedence.
        SetState(isFinished ? State::FirstTimeComplete : State::IllustChange);
        co_await detailPanel->ImageChangeEffect();
    }
    // After a failure as well: points and coins are again what the server has.
    isSetupEnable = true;
    // isSetupEnable is raised before this, since a Setup without it returns at once and would
    // leave the old pages standing.
    detailPanel->ShowCard();
    if (isTrained) co_await TellResults(level, step, page->IsComplete);
}

Task<> IllustCardDetailEnhance::TellResults(int level, int stepBefore, bool isLevelComplete) {
    RewardRows rewards;
    // A completed level counts up to its own last step, as the current step may belong to the next
    // level by now. From step 2 of 5, the rewards of 3, 4 and 5 are told; if no step was gained,
    // none are.
    const int stepNow = isLevelComplete ? Training().GetMaxStep(level) : Training().GetCurrentEnhanceStep();
    for (int step = stepBefore + 1; step <= stepNow; ++step)
        std::ranges::copy(Training().GetrCardRewardList(level, step), std::back_inserter(rewards));
    const bool isChangeImage = isLevelComplete && Training().IsChangeImage(level);
    const auto story = isLevelComplete ? Training().GetOpenStory(level) : std::nullopt;

    std::vector<RewardNotice> notices;
    if (!rewards.empty()) notices.push_back({.Type = RewardType::RECEIVED, .ItemRewardList = std::move(rewards)});
    // A new picture and an opened story share one notice, so the player is not told twice about
    // the same level.
    if (isChangeImage || story)
        notices.push_back({.Type = RewardType::RECEIVED,
                           .Category = RewardCategory::IMAGE_CHANGE,
                           .IsChangeImage = isChangeImage,
                           .IsStoryOpen = story.has_value()});
    const bool isToMission = co_await IllustCardEnhanceReward::ShowEach(std::move(notices));
    // Goes to the mission only if the dialogs asked for it and this level opened a story.
    if (isToMission && story) IllustCardStoryInfo::ShowMission(*story);
}

}  // namespace ZQ::IllustCardAlbum
