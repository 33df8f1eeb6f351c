/*
 * Runs the screen with the town deck tabs and the tab of the event deck. Choosing a tab leads to
 * onTab, which puts the deck into deckInfo, publishes the choice through Decks() and then redraws
 * markers, cards, timer and buttons. The player's actions mostly open a dialog first, whose OK
 * starts a coroutine that sends the request. OnUpdate only keeps the timer and the markers moving
 * between such redraws.
 */
#include "cards/decks/DeckPanel.h"

#include "cards/decks/AutoDeckSetDialogPanel.h"
#include "cards/decks/DeckDataController.h"
#include "cards/decks/DeckEffect.h"
#include "cards/decks/DeckEffectDetailDlg.h"
#include "cards/decks/DeckIllustrationPanel.h"
#include "cards/decks/IllustCardUtility.h"
#include "cards/divination/CardService.h"
#include "cards/events/EventUtility.h"
#include "cards/widgets/Question.h"
#include "content/ResSlot.h"
#include "engine/core/Raised.h"
#include "frame/log/GDebug.h"
#include "frame/time/GameTime.h"
#include "master/RowsBy.h"
#include "protocol/requests/Requests.h"
#include "ui/Hooks.h"
#include "ui/hub/TownDecks.h"
#include "ui/panels/PanelController.h"
#include "ui/resources/SpendDialogs.h"

namespace ZQ::Deck {

using API::EResponseStatus;
using GameEngine::GameTime;
using IllustCard::IllustCardUtility;

DESCRIBE_LAYOUT(DeckPanel, Nuvo::UI::ViewPanel,
                FIELDS(tabs, markers, locks, deckCard, cardParent, cardTapBlock, eventSection, townSection, pool,
                       extendsSlotEffect, timer, effectBtn, resetBtn, coolDownBtn, autoSetBtn, coolDownItemTxt,
                       eventNameTxt),
                ACTIONS(OnEffect, OnEffectDetailDlg, OnDeckReset, OnClickCoolTimeIcon, OnAutoSet, OnBackButton))

constexpr int DeckTipsId = 12;
constexpr int CoolDownItemId = 1, deckCoolDownSkipCost = 1;

static int TownDeckCount() { return int(IllustCardUtility::TownDeckList().size()); }
// With two town decks tabs 0 and 1 are open and tab 2 is locked, while tab 3, the event deck's, is
// never locked.
static bool IsLocked(int tab) { return tab != DeckPanel::eventTabIdx && tab >= TownDeckCount(); }
static std::string NameOfTab(int tab) { return Localized(engine::Format("DeckSlotName{0}", tab + 1)); }

// ---- coming and going ----

void DeckPanel::OnAwake() {
    tabs->OnEvent = [this](int index) { onTab(index); };
    // A change while the panel is hidden can be passed over, because OnShow refreshes in any case.
    TownDecks::Instance().Status().changed.Connect(*this, [this](auto&) {
        if (IsShow()) RefreshPanel();
    });
}

void DeckPanel::OnShow() {
    FindEvent();
    // On a return the chosen tab and the back action stay as they were; only a fresh opening
    // starts over.
    if (!isReturn()) {
        // Drops an action left from an earlier opening, so a new one has to be registered after
        // this has run.
        backAction = nullptr;
        engine::The<UiHooks>().showTips(DeckTipsId, false, nullptr);
        // Taking the wish out makes it count for one opening only.
        const int wanted = std::exchange(Decks().JumpSelectedDeckID, 0);
        ShowTabs();
        // A wish below 1 or for a locked tab falls back to tab 0. With two town decks, 2 gives tab
        // 0 and 3 gives the event tab.
        tabs->Index(wanted < 1 || IsLocked(wanted) ? 0 : wanted);
    }
    RefreshPanel();
}

void DeckPanel::OnBackButton() {
    pool->Clean<ExtendsSlotEffect>(true);
    ViewPanel::OnReturnBtn();
    // The member is emptied before the call, so the action cannot run twice, even if it leads back
    // here.
    if (const auto action = std::exchange(backAction, nullptr)) {
        action();
        // Cleared only after the action, which can therefore still read the selection.
        Decks().SelectedDeckType = EDeckType::None;
        Decks().UseEventDeckId = 0;
    }
}

// The times follow the game's clock, which also goes on while the game is in the background.
void DeckPanel::OnUpdate() {
    const std::int64_t now = GameTime::Timestamp();
    // Redraws at most once for each second of the clock. Without a deck the exchange is not
    // reached, so the second is not marked as shown.
    if (!deckInfo || std::exchange(shownSecond, now) == now) return;
    timer->Show(*deckInfo);
    ShowMarkers();
}

// ---- what is shown ----

// The first open event for which cards have skills.
void DeckPanel::FindEvent() {
    const auto groups = EventUtility::GetOpenEventGroupIds();
    const auto found = std::ranges::find_if(
        groups, [](int group) { return !RowsBy<MCardSkill, &MCardSkill::m_event_group_id>(group).empty(); });
    // Without such a group the id is 0 and the label shows a message in place of an event name.
    isUseEventDeck = found != groups.end();
    useEventDeckId = isUseEventDeck ? *found : 0;
    eventNameTxt->text = Localized(isUseEventDeck ? RowsBy<MEvent>(*found)[0]->name : "DeckEventMessageTxt");
}

void DeckPanel::RefreshPanel() {
    ShowTabs();
    coolDownItemTxt->text = Localized("DeckCoolDownItemAmount", ResEnable::EffectItemReceipt(CoolDownItemId, 0).amount);
    // Without town decks each town tab is locked, and onTab answers a locked tab with the unlock
    // dialog instead of a deck.
    if (TownDeckCount() > 0 || tabs->Index() == eventTabIdx) tabs->Refresh();
}

void DeckPanel::ShowTabs() {
    int tab = 0;
    for (auto& button : tabs->Buttons()) {
        button->isLock = IsLocked(tab);
        button->SetText(button->isLock ? Localized("DeckLockName") : NameOfTab(tab));
        // Each tab button needs an entry of its own in locks; at() throws when one is lacking.
        locks.at(std::size_t(tab++))->SetActive(button->isLock);
    }
}

void DeckPanel::onTab(int index) {
    // Leaves before anything is changed, so the deck shown so far stays selected.
    if (IsLocked(index)) return unLockDialog();
    const bool isEvent = index == eventTabIdx;
    eventSection->SetActive(isEvent);
    townSection->SetActive(!isEvent);
    // The lock check above guarantees that a town index lies within the list.
    deckInfo = isEvent ? IllustCardUtility::EventDeck() : IllustCardUtility::TownDeckList().at(std::size_t(index));
    if (!deckInfo) deckInfo = std::make_shared<PlayerDeckInfo>();  // the server has named none: a deck without slots
    // The selection has to be published before the redraw below, since ShowButtons reads it back
    // through Decks().
    Decks().SelectedDeckType = isEvent ? EDeckType::Event : deckInfo->DeckType;
    Decks().SelectedDeckID = deckInfo->ID;
    Decks().UseEventDeckId = isEvent ? useEventDeckId : 0;
    // Must be set before ShowButtons, which judges by this stored status and not by a fresh one.
    shownStatus = deckInfo->Status();
    ShowMarkers();
    ShowCards();
    timer->Show(*deckInfo);
    ShowButtons();
}

void DeckPanel::ShowMarkers() {
    const auto decks = IllustCardUtility::TownDeckList();
    // A marker is lit while the deck's effect has more than one second left. At 100 an end of 102
    // lights it, an end of 101 no longer does. The event tab gets none.
    for (std::size_t tab = 0; tab < markers.size(); ++tab)
        markers[tab]->SetActive(tab != eventTabIdx && tab < decks.size() &&
                                GameTime::Timestamp() + 1 < decks[tab]->EffectEndAt);
}

void DeckPanel::ShowCards() {
    pool->Clean<DeckCard>();
    int slot = 0;
    // A slot whose id yields no card still gets its widget and number, so the slot numbers match
    // the positions in MCardIdAry.
    for (int mCardId : deckInfo->MCardIdAry)
        pool->Get(deckCard, cardParent)->Set(CardService::ToCardInfo(mCardId), slot++);
}

// Filling, emptying and putting in force need an idle deck, and each has its own condition
// besides: slots to fill, a card to take out, or at least one skill. The cool down button works
// only while the deck rests.
void DeckPanel::ShowButtons() {
    const bool isIdle = shownStatus == EDeckStatus::None;
    effectBtn->SetInteractable(isIdle && !IllustCardUtility::SkillsOf(*deckInfo).empty());
    resetBtn->SetInteractable(isIdle && deckInfo->HasSetUpCard());
    autoSetBtn->SetInteractable(isIdle && !deckInfo->MCardIdAry.empty());
    coolDownBtn->SetInteractable(shownStatus == EDeckStatus::CoolDown);
    cardTapBlock->SetActive(!isIdle);
    autoSetBtn->SetText(Localized(Decks().IsEventDeck() ? "DeckEventAutoSet" : "DeckAutoSet"));
}

std::string DeckPanel::ShownName() const { return NameOfTab(tabs->Index()); }

void DeckPanel::onClickCard(int slot) { DeckIllustrationPanel::ShowFor(slot); }

// ---- a further deck ----

void DeckPanel::unLockDialog() {
    engine::The<UiHooks>().playSound("se_common_switchingTab");
    // Buying needs at least one town deck and room for a further one; otherwise this is logged and
    // no dialog opens.
    if (TownDeckCount() < 1 || ResSlot::Deck::IsMax()) return GDebug::Error.Log("デッキを解放するコストが存在しません");
    const int price = ResSlot::Deck::Cost();
    const std::string key = "DeckUnlockDlg";
    // The deck on offer is the next in order, whichever locked tab was tapped: with two decks,
    // NameOfTab(2) looks up DeckSlotName3.
    DialogController::Simple::ShowUsed(
        std::make_shared<UseDialog::UseDiaDialogData>(Localized(key, price, NameOfTab(TownDeckCount())), price, 0),
        Question::Cancel(key), Question::Ok(key, this, [this] { Go(unLockApi()); }));
}

Task<> DeckPanel::unLockApi() {
    // Lives until the coroutine ends, and so spans both the request and the effect that follows.
    InputGuard guard;
    if (co_await API::Send<API::UnlockTownDeckSlotApi>() != EResponseStatus::OK) co_return;
    // The newest deck sits on the last open tab, so three decks give tab 2. The clamp keeps the
    // result on a town tab, even with a count of 0 or above 3.
    const int tab = std::clamp(TownDeckCount() - 1, 0, eventTabIdx - 1);
    co_await pool->Get(extendsSlotEffect, tabs->Buttons().at(std::size_t(tab))->node)->PlayTask();
    // Comes after the effect has played, so the lock stays visible until then.
    ShowTabs();
    pool->Clean<ExtendsSlotEffect>(true);
}

// ---- putting in force, and waking ----

void DeckPanel::OnEffect() {
    engine::The<UiHooks>().playSound("se_common_positive");
    const std::string key = "DeckEffectDlg";
    DialogController::Show({}, std::make_shared<DeckEffectDialogData>(ShownName(), Decks().SelectedDeckInfo()),
                           {Question::Cancel(key), Question::Ok(key, this, [this] { Go(effectApi()); })},
                           {.titleWidth = 0});
}

Task<> DeckPanel::effectApi() {
    // deckInfo is null until onTab has first loaded a deck.
    if (!deckInfo) co_return;
    if (co_await API::Send<API::DeckActivateSkills>(deckInfo->ID) == EResponseStatus::OK) DeckEffect::Announce();
}

void DeckPanel::OnEffectDetailDlg() {
    engine::The<UiHooks>().playSound("se_common_positive");
    // Without a card there are no details to list, so a notice takes the dialog's place.
    if (!deckInfo || !deckInfo->HasSetUpCard())
        return DialogController::Simple::Show(Localized("DeckSetDetailErrorTxt"));
    DialogController::Show(Localized("DeckDetailDlgTitle"), std::make_shared<DeckEffectDetailDlgData>(deckInfo));
}

void DeckPanel::OnClickCoolTimeIcon() {
    engine::The<UiHooks>().playSound("se_common_positive");
    const std::string key = "DeckCoolDownSkipDlg";
    // The same kind of dialog data serves the question, with false at the end, and the notice of
    // completion, with true.
    DialogController::Simple::ShowUsed(
        std::make_shared<UseDialog::UseCoolDownDialogData>(Localized(key, deckCoolDownSkipCost, ShownName()),
                                                           deckCoolDownSkipCost, false),
        Question::Cancel(key), Question::Ok(key, this, [this] { Go(useCoolTimeItemApi()); }));
}

// The screen shows the new times when it returns from the notice.
Task<> DeckPanel::useCoolTimeItemApi() {
    if (!deckInfo) co_return;
    if (co_await API::Send<API::DeckUseEffectItem>(deckInfo->ID, CoolDownItemId) != EResponseStatus::OK) co_return;
    DialogController::Simple::Show(std::make_shared<UseDialog::UseCoolDownDialogData>(
        Localized("DeckCoolDownSkipCompleteDlg"), deckCoolDownSkipCost, true));
}

// ---- emptying and filling ----

void DeckPanel::OnDeckReset() {
    engine::The<UiHooks>().playSound("se_common_positive");
    const std::string key = "DeckResetDlg";
    DialogController::Simple::Show(Localized("DeckResetDlgDescription", ShownName()),
                                   {Question::Cancel(key), Question::Ok(key, this, [this] { Go(deckResetApi()); })});
}

Task<> DeckPanel::deckResetApi() {
    if (!deckInfo) co_return;
    if (co_await API::Send<API::TownDeckResetApi>(deckInfo->ID) == EResponseStatus::OK) RefreshPanel();
}

void DeckPanel::OnAutoSet() {
    engine::The<UiHooks>().playSound("se_common_positive");
    // The event deck has just one category, so no chooser is needed. Without a running event the
    // tap only brings up a notice.
    if (Decks().IsEventDeck())
        return isUseEventDeck ? Go(FillEventDeck()) : DialogController::Simple::Show(Localized("DeckEventMessageTxt"));
    PanelController::Show<AutoDeckSetDialogPanel>([self = Ref<DeckPanel>(this)](Ref<AutoDeckSetDialogPanel> chooser) {
        if (!chooser) return;
        // The answer comes later, so the panel is held through a Ref and checked before use.
        chooser->OnDeckSetCallback = [self](EDeckSkillCategory category) {
            if (self) Go(self->autoDeckSetApi(category));
        };
    });
}

Task<> DeckPanel::autoDeckSetApi(EDeckSkillCategory category) {
    // Read when the category has been chosen, so the cards go to the deck selected at that moment.
    const auto deck = Decks().SelectedDeckInfo();
    if (!deck) co_return;
    const auto set = AutoDeckSet::For(category);
    const auto fields = API::DeckApiUtility::Format(deck->ID, set.mCardIds, set.upperLevels);
    const auto status =
        co_await API::Send<API::UpdateTownDeckApi>(fields.deckId, fields.cardIds, fields.showUpperLevel);
    if (status == EResponseStatus::OK) RefreshPanel();
}

// No dialog stands between the button and the request, so a second tap has to wait a little.
Task<> DeckPanel::FillEventDeck() {
    if (isAPIProcess) co_return;
    // The flag stays raised until the coroutine ends, which includes the second of waiting after
    // the answer.
    const engine::Raised busy(isAPIProcess);
    co_await autoDeckSetApi(EDeckSkillCategory::Event);
    co_await engine::Seconds{1};
}

}  // namespace ZQ::Deck
