/*
 * Runs the editor in which one slot of the appeal deck gets a card or loses it. OnShow takes the
 * slot from the shared deck data, and setCardListTableView builds the list: the present card
 * first, then the owned cards by sort order and filter, one entry per picture. A tap asks in a
 * dialog, and the answer goes through Write into the deck data and raises the save flag. Putting
 * up a card leaves the panel, while taking one down stays and rebuilds the list. A new order or
 * filter rebuilds it as well.
 */
#include "startup/profile/EditAppealCardPanel.h"

#include <set>

#include "cards/filter/IllustCardFilterDialog.h"
#include "content/CardLookups.h"
#include "content/PlayerState.h"
#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "protocol/UserService.h"
#include "startup/profile/AppealDeckDataController.h"
#include "ui/Hooks.h"
#include "ui/dialogs/DialogController.h"
#include "ui/lists/SortTableViewBtn.h"
#include "ui/sort/SortDataController.h"
#include "ui/texts/EnumExtensions.h"

namespace ZQ::UserProfile {

using IllustCard::Filter::EFilterToggle;
using Filter = IllustCard::Filter::IllustCardFilterDataController;
constexpr auto FilterKey = IllustCard::Filter::ECacheKey::AppealDeck;

DESCRIBE_LAYOUT(EditAppealCardPanel, DialogPanel,
                FIELDS(SortBtn, FilterBtn, BackBtn, cardTableView, sortTable, sortBg, sortCommonParts, onFilterImg,
                       offFilterImg),
                ACTIONS())

static EDeckSort CurrentSort() { return SortDataController::Instance().DefaultDeckSort(); }

void EditAppealCardPanel::OnInit() {
    // CallbackFilterIds emits this after storing the ids, so the list built here already uses the
    // new filter.
    Deck().FilterActionSubject.Connect(*this, [this] {
        ShowFilter();
        setCardListTableView();
    });
    BackBtn->onClick.AddListener(*this, [this] { OnReturnBtn(); });
    SortBtn->onClick.AddListener(*this, [this] { onSortBtn(); });
    FilterBtn->onClick.AddListener(*this, [this] { onFilterBtn(); });
}

void EditAppealCardPanel::OnShow() {
    // Coming back to the panel keeps the order, slot and list as they were. The rest is for a
    // fresh opening, which also resets the order.
    if (isReturn()) return;
    SortDataController::Instance().SetDeckSort(EDeckSort::IllustIdOrder);
    // Needed for a filter still set from before: the list would otherwise be checked against
    // whatever ids the deck data last held. Without a filter the ids are not read.
    if (Filter::IsFilter(FilterKey)) Deck().filterIds = Filter::GetFilterDataIds(FilterKey);
    ShowFilter();
    deckAryId = std::size_t(Deck().SelectDeckId);
    setCardListTableView();
    sortCommonParts->ShowSortPullDown(false, EnumExtensions::SortBtnName(CurrentSort()));
}

void EditAppealCardPanel::OnHide() { sortBg->SetActive(false); }

// ---- the list ----

void EditAppealCardPanel::setCardListTableView() {
    Items items;
    const int present = Deck().SelectCardId, presentLevel = Deck().SelectLevel;
    const auto& owned = PlayerState().PlayerCard;
    // The card in the slot leads the list even when the filter would reject it, but only if the
    // player owns it. Its tap offers to take it down.
    if (present > 0 && std::any_of(owned.begin(), owned.end(), [&](auto& card) { return card->MId == present; }))
        items.push_back(std::make_shared<AppealDeckCardListItemData>(
            present, presentLevel, [=, this] { onRemoveSelectCard(present, presentLevel); }, true, false));
    const auto cards = Deck().GetSwitchSortList(CurrentSort());
    GDebug::Trace.LogFormat("AppealDeckDataController.Instance.SelectCardId {0}", present);
    if (cards.empty()) GDebug::Error.Log("There is no card list.");
    for (auto& card : cards) AddCard(items, *card);
    const std::pair list(Filter::Toggles(FilterKey), CurrentSort());
    // exchange stores the new filter and order and returns the previous pair, so the flag is true
    // only when one of them has changed since the last fill. Taking a card down refills the list
    // with false.
    cardTableView->SetData(items, std::exchange(listed, list) != list);
}

// Every picture that the card has shown so far, each once.
void EditAppealCardPanel::AddCard(Items& items, const PlayerCardInfo& card) {
    // A level of 2 or more with no step done does not count yet: level 3 at step 0 offers levels 1
    // and 2, at step 1 also 3. Level 1 always counts.
    const int last = card.TrainingLevel - (card.TrainingLevel >= 2 && card.TrainingStep < 1 ? 1 : 0);
    const int id = card.MId;
    std::set<std::string> seen;
    for (int level = 1; level <= last; ++level) {
        // Must come before the lookup below, as it rules out a card without master data or a level
        // without a base row. A level refused here does not mark its picture as seen.
        if (!IsOffered(card, level)) continue;
        const auto base = CsvClassExtensions::MCardBase(*card.Master().mCard, level);
        const bool isPresent = id == Deck().SelectCardId && level == Deck().SelectLevel;
        // The insert stands first on purpose: the present level is left out, being at the top
        // already, yet its picture is recorded, so a later level with the same picture is not
        // offered either.
        if (!seen.insert(base->illustration_resource_path).second || isPresent) continue;
        items.push_back(std::make_shared<AppealDeckCardListItemData>(
            id, level, [=, this] { onDeckSetCard(id, level); }, false, false));
    }
}

bool EditAppealCardPanel::IsOffered(const PlayerCardInfo& card, int level) const {
    const MCardInfo& master = card.Master();
    const auto base = master.mCard ? CsvClassExtensions::MCardBase(*master.mCard, level) : nullptr;
    if (!base) {
        GDebug::Error.LogFormat("Not data id : {0}  Level : {1}", card.MId, level);
        return false;
    }
    const auto rarity = master.mCardRarity ? master.mCardRarity->rarity : ECardRarity::Error;
    if (rarity == ECardRarity::SR || rarity == ECardRarity::SSR) {
        const bool isSr = rarity == ECardRarity::SR;
        const bool wantsPlain = Filter::Get(FilterKey, isSr ? EFilterToggle::Sr : EFilterToggle::Ssr);
        const bool wantsHighest = Filter::Get(FilterKey, isSr ? EFilterToggle::Sr_Plus : EFilterToggle::Ssr_Plus);
        const bool isHighest = master.MaxUpperLevelCardBase && master.MaxUpperLevelCardBase->level == level;
        // The two toggles restrict only when they differ. With Sr on and Sr_Plus off, the highest
        // level of an SR card is dropped; the other way round, only that level stays. Both on or
        // both off lets all levels through, and other rarities are not tested here.
        if (wantsPlain != wantsHighest && wantsHighest != isHighest) return false;
    }
    return base->can_set_appeal;
}

// ---- putting up and taking down ----

static void Ask(int mCardId, int level, const char* question, const char* yes, std::function<void()> action) {
    // The first button carries no action, so only the second one changes the deck.
    DialogController::Show({}, std::make_shared<AppealDeckCardDetailData>(mCardId, level, Localized(question)),
                           {ParentBtn(EBtnSprite::GOLD, Localized("UserAppealCardCanselBtn")),
                            ParentBtn(EBtnSprite::PINK, Localized(yes), std::move(action))},
                           {.titleWidth = 0, .fieldSize = {.Top = 93, .Buttom = 155, .Right = 45, .Left = 45}});
}

void EditAppealCardPanel::onDeckSetCard(int mCardId, int level) {
    // The answer comes later than the question, so the panel is held by a Ref and tested before
    // use.
    Ask(mCardId, level, "UserAppealChangeDlgTitle", "UserAppealCardSetBtn", [=, self = Ref<EditAppealCardPanel>(this)] {
        if (self) self->onDeckSetTap(mCardId, level);
    });
}

void EditAppealCardPanel::onRemoveSelectCard(int mCardId, int level) {
    Ask(mCardId, level, "UserAppealRemoveDlgTitle", "UserAppealCardRemoveBtn",
        [=, self = Ref<EditAppealCardPanel>(this)] {
            // Id 0 is what marks the slot as empty. The level is still written along with it.
            if (self) self->onDeckRemoveTap(0, level);
        });
}

bool EditAppealCardPanel::Write(int mCardId, int level) {
    auto& deck = Deck();
    // The slot number was taken when the panel opened, so it is checked against the deck as it is
    // now. On failure nothing is written and the callers stop too.
    if (deckAryId >= deck.DeckIdAry.size()) {
        GDebug::Error.Log("AppealDeckDataController.Instance.DeckIdAry is null ");
        return false;
    }
    deck.DeckIdAry[deckAryId] = mCardId;
    deck.ShowLevelAry[deckAryId] = level;
    // Marks the change as one to be saved. The deck data itself is only the local copy.
    UserService::Instance().ObservableSave.Set(true);
    return true;
}

void EditAppealCardPanel::onDeckSetTap(int mCardId, int level) {
    if (Write(mCardId, level)) OnReturnBtn();
}

void EditAppealCardPanel::onDeckRemoveTap(int mCardId, int level) {
    if (!Write(mCardId, level)) return;
    // Must be cleared before the list is rebuilt: the entry at the top disappears, and AddCard no
    // longer skips the card's former level, so it can be put up again.
    Deck().SelectCardId = 0;
    setCardListTableView();
}

// ---- order and filter ----

void EditAppealCardPanel::onSortBtn() {
    // The rows are built only when the switch has opened the pull-down, not when it has closed it.
    if (sortCommonParts->SwitchShowPullDown()) setSortTableView();
}

void EditAppealCardPanel::setSortTableView() {
    std::vector<std::shared_ptr<SortTableViewBtnData>> rows;
    for (auto type : {EDeckSort::IllustIdOrder, EDeckSort::Order, EDeckSort::DecendOrder})
        rows.push_back(std::make_shared<SortTableViewBtnData>(
            EnumExtensions::SortBtnName(type), type != EDeckSort::DecendOrder, [this, type] {
                engine::The<UiHooks>().playSound("se_common_switchingTab");
                sortCommonParts->ShowSortPullDown(false, EnumExtensions::SortBtnName(type));
                // Picking the order already in use just closes the pull-down and spares a rebuild.
                if (type != CurrentSort()) onSelectSortTypeAction(type);
            }));
    sortTable->SetData(rows, true);
}

void EditAppealCardPanel::onSelectSortTypeAction(EDeckSort type) {
    // Stored first, because the list reads the order back through CurrentSort.
    SortDataController::Instance().SetDeckSort(type);
    setCardListTableView();
}

void EditAppealCardPanel::ShowFilter() {
    const bool isOn = Filter::IsFilter(FilterKey);
    onFilterImg->node->SetActive(isOn);
    offFilterImg->node->SetActive(!isOn);
}

void EditAppealCardPanel::onFilterBtn() {
    // The panel is not touched here. The ids go to the deck data, whose signal brings the refresh
    // set up in OnInit.
    IllustCard::Filter::IllustCardFilterDialog::Show(
        FilterKey, [](std::vector<int> ids) { Deck().CallbackFilterIds(std::move(ids)); }, false);
}

}  // namespace ZQ::UserProfile
