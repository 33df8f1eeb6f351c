/*
 * Lists the cards that can go into the selected slot and sends the player's choice to the server.
 * ShowCards builds the list from ListedCards, and runs again after a change of order or filter. A
 * tapped card goes through Ask, which opens a dialog, and on consent through Put, which sends the
 * whole deck with one slot changed. Deck, slot and the card in question are shared through
 * DeckDataController.
 */
#include "cards/decks/DeckIllustrationPanel.h"

#include <unordered_set>

#include "cards/decks/DeckCardDialog.h"
#include "cards/decks/DeckDataController.h"
#include "cards/decks/DeckIllustrationPanelCell.h"
#include "cards/divination/CardService.h"
#include "cards/filter/IllustCardFilterDialog.h"
#include "cards/widgets/Question.h"
#include "content/PlayerState.h"
#include "frame/log/GDebug.h"
#include "master/IMasterDataManager.h"
#include "protocol/requests/Requests.h"
#include "ui/Hooks.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/PanelController.h"
#include "ui/sort/SortDataController.h"
#include "ui/texts/EnumExtensions.h"

namespace ZQ::Deck {

using IllustCard::Filter::ECacheKey;
using Filter = IllustCard::Filter::IllustCardFilterDataController;

DESCRIBE_LAYOUT(DeckIllustrationPanel, Nuvo::UI::ViewPanel,
                FIELDS(tableView, sortMenu, filterBtn, filterOnImg, filterOffImg, emptyNote, countTxt),
                ACTIONS(OnFilterDlg))

void DeckIllustrationPanel::ShowFor(int slot) {
    // The slot must be set before the panel shows, as the list and the later request both read it.
    Decks().SelectedCardIdxInDeck = slot;
    PanelController::Show<DeckIllustrationPanel>();
}

void DeckIllustrationPanel::OnInit() {
    sortMenu->chosen.Connect(*this, [this](int order) {
        // The menu's number is cast straight to EDeckSort.
        SortDataController::Instance().SetDeckSort(EDeckSort(order));
        ShowCards();
    });
}

void DeckIllustrationPanel::OnShow() {
    // Clears any card left from an earlier question; otherwise Ask would turn down each tap.
    Decks().SelectedCardId = DeckDataController::NoCard;
    // On return a list that has cards is kept with its order. Otherwise the order goes back to
    // IllustIdOrder.
    if (isReturn() && tableView->TotalItemCount() > 0) return;
    using enum EDeckSort;
    using EnumExtensions::SortBtnName;
    SortDataController::Instance().SetDeckSort(IllustIdOrder);
    sortMenu->Set({SortBtnName(IllustIdOrder), SortBtnName(Order), SortBtnName(DecendOrder)}, int(IllustIdOrder));
    ShowCards();
}

// ---- the list ----

static ECacheKey FilterKey() { return Decks().IsEventDeck() ? ECacheKey::EventDeck : ECacheKey::TownDeck; }

auto DeckIllustrationPanel::ListedCards() -> std::vector<Card> {
    const auto ids = Filter::GetFilterDataIds(FilterKey());
    const std::unordered_set<int> allowed(ids.begin(), ids.end());
    auto cards = *PlayerState().PlayerCard;
    std::erase_if(cards, [&](auto& card) { return !allowed.contains(card->MId); });
    const EDeckSort sort = SortDataController::Instance().DefaultDeckSort();
    std::ranges::stable_sort(cards, {}, [sort](const Card& card) {
        // Negating the ID reverses the order with the same ascending sort: IDs 4 and 9 become -4
        // and -9, so 9 comes first.
        return sort == EDeckSort::IllustIdOrder ? card->MId : sort == EDeckSort::Order ? card->ID : -card->ID;
    });
    // Added after filter and sort, so the card now in the slot leads the list under any filter or
    // order and can be taken out there.
    if (const auto present = CardService::ToCardInfo(Decks().SelectedMCardIdInDeck()))
        cards.insert(cards.begin(), present);
    return cards;
}

void DeckIllustrationPanel::ShowCards() {
    std::vector<std::shared_ptr<DeckIllustrationPanelCellData>> cells;
    for (auto& card : ListedCards())
        cells.push_back(std::make_shared<DeckIllustrationPanelCellData>(card, [this, card] { Ask(card); }));
    const List list(FilterKey(), Filter::Toggles(FilterKey()), SortDataController::Instance().DefaultDeckSort());
    // The exchange stores the new state and yields the old one, so the flag is true only if filter
    // key, toggles or order differ from the last call.
    tableView->SetData(cells, std::exchange(listed, list) != list);
    emptyNote->SetActive(cells.empty());

    const bool isFiltered = Filter::IsFilter(FilterKey());
    // The filter can't be changed for an event deck, which is why OnFilterDlg can name the
    // TownDeck key outright.
    filterBtn->SetInteractable(!Decks().IsEventDeck());
    filterOnImg->SetActive(isFiltered);
    filterOffImg->SetActive(!isFiltered);
    countTxt->text = Localized("DeckIllustCardListBadValue", cells.size(),
                               Lumeria::IMaster::IMasterDataManager::GetList<MCard>().size());
}

void DeckIllustrationPanel::OnFilterDlg() {
    // The dialog may outlive this panel, so the callback holds a Ref and tests it before use.
    const auto onClose = [self = Ref<DeckIllustrationPanel>(this)](auto) {
        if (self) self->ShowCards();
    };
    IllustCard::Filter::IllustCardFilterDialog::Show(ECacheKey::TownDeck, onClose, true);
}

// ---- putting in and taking out ----

void DeckIllustrationPanel::Ask(Card card) {
    // One question at a time: the ID set below stays until the dialog hides and resets it to
    // NoCard.
    if (Decks().SelectedCardId != DeckDataController::NoCard) return;
    engine::The<UiHooks>().playSound("se_common_positive");
    Decks().SelectedCardId = card->ID;
    // Tapping the card that is already in the slot means taking it out. If the slot holds 7, a tap
    // on 7 sends 0 and a tap on 9 sends 9.
    const bool isSet = card->MId != Decks().SelectedMCardIdInDeck();
    const std::string key = isSet ? "DeckCardSetDlg" : "DeckCardRemoveDlg";
    const auto put = [this, mCardId = isSet ? card->MId : 0] { Go(Put(mCardId)); };
    // The put action hangs on the Ok answer alone; Cancel leaves the deck as it is.
    DialogController::Show({}, std::make_shared<DeckCardDialogData>(card, isSet, true),
                           {Question::Cancel(key), Question::Ok(key, this, put)}, {.titleWidth = 0});
}

// The deck changes only by the server's answer.
Task<> DeckIllustrationPanel::Put(int mCardId) {
    // Holding the shared pointer keeps the deck alive across the wait, as its ID is still needed
    // for the log.
    const auto deck = Decks().SelectedDeckInfo();
    if (!deck) co_return;
    // Changes a copy, so a refused request leaves the local deck untouched. A slot index outside
    // the deck makes at() throw before anything is sent.
    auto slots = *deck->MCardIdAry;
    slots.at(std::size_t(Decks().SelectedCardIdxInDeck)) = mCardId;
    const auto fields = API::DeckApiUtility::Format(deck->ID, slots);
    const auto status =
        co_await API::Send<API::UpdateTownDeckApi>(fields.deckId, fields.cardIds, fields.showUpperLevel);
    if (status != API::EResponseStatus::OK)
        GDebug::Error.LogFormat("Error ! Not UpdateTowenDeckApi : deckId {0}", deck->ID);
    // The panel closes after either answer; a failure is only logged.
    OnReturnBtn();
}

}  // namespace ZQ::Deck
