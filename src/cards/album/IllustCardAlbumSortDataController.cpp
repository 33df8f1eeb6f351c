/*
 * Builds the album's card list and cuts it into pages. SetFilterSortList takes the candidates,
 * narrows them by the stored filter ids, sorts them by the chosen order and hands the result to
 * GetDictionaryViewCardData, which fills the pages. The filter ids are state of their own:
 * ReadFilterIds or CallbackFilterIds must have renewed them before the list is built, as building
 * doesn't read them again.
 */
#include "cards/album/IllustCardAlbumSortDataController.h"

#include <unordered_set>

#include "cards/OwnedCards.h"
#include "cards/decks/IllustCardUtility.h"
#include "cards/filter/IllustCardFilterDataController.h"
#include "content/CardLookups.h"
#include "frame/log/GDebug.h"
#include "master/IMasterDataManager.h"

namespace ZQ::IllustCardAlbum {

using Filter = IllustCard::Filter::IllustCardFilterDataController;
using Cards = std::vector<Row<MCard>>;
constexpr auto AlbumKey = IllustCard::Filter::ECacheKey::IllsutCard;

// One master row for each kind the player owns. A second copy of a kind is dropped by the set, and
// a card without a master row is skipped.
static Cards OwnedKinds() {
    Cards cards;
    std::unordered_set<int> taken;
    for (auto& mine : PlayerState().PlayerCard)
        if (auto card = Lumeria::IMaster::IMasterDataManager::Get<MCard>(mine->MId))
            if (taken.insert(card->id).second) cards.push_back(std::move(card));
    return cards;
}

Cards IllustCardAlbumSortDataController::Candidates() const {
    Cards all = IsPlayerCardOnly ? OwnedKinds() : IllustCard::IllustCardUtility::GetViewCardList();
    // Without an active filter the stored ids are not looked at, so old ones do no harm here.
    if (!Filter::IsFilter(AlbumKey)) return all;

    std::unordered_map<int, Row<MCard>> byId;
    for (auto& card : all) byId.emplace(card->id, card);
    Cards passing;
    // The result follows the order of filterIds, which the stable sorts later keep among equals.
    // Extracting takes the row out of the map, so an id that is listed twice yields one card, and
    // an id that is no candidate yields none.
    for (int id : filterIds)
        if (auto found = byId.extract(id)) passing.push_back(std::move(found.mapped()));
    GDebug::LogFormat(IsPlayerCardOnly ? "IsPlayerCardOnly : {0}" : "GetFilterIntersectMCardArray : {0}",
                      int(passing.size()));
    return passing;
}

// The player's cards by when they came, then the others as they stand.
static void SortByArrival(Cards& cards, bool isNewestFirst) {
    // This sorts a copy of the list, so the player's own list keeps its order.
    auto owned = *PlayerState().PlayerCard;
    std::ranges::stable_sort(owned, {}, [=](auto& card) { return isNewestFirst ? -card->CreatedAt : card->CreatedAt; });
    std::unordered_map<int, std::size_t> places;
    // Only the first card of a kind sets its place: kinds 7, 3, 7 give 7 place 0 and 3 place 1. A
    // kind that isn't owned then gets places.size(), here 2, and so comes after both.
    for (auto& card : owned) places.try_emplace(card->MId, places.size());
    std::ranges::stable_sort(cards, {}, [&](auto& card) {
        const auto place = places.find(card->id);
        return place == places.end() ? places.size() : place->second;
    });
    const auto others = std::ranges::count_if(cards, [&](auto& card) { return !places.contains(card->id); });
    GDebug::LogFormat(" sort {0} : ExceptCard {1}", std::ssize(cards) - others, others);
}

// The same order serves both keys, so std::greater turns number and rarity round together. Rarity
// only decides between equal numbers.
template <class Order>
static void SortByNumberAndRarity(Cards& cards, Order order) {
    const auto rarityOf = [](const MCard& card) {
        const auto row = CsvClassExtensions::MCardRarity(card);
        // A card without a rarity row is compared as Error instead of being dropped.
        return row ? row->rarity : ECardRarity::Error;
    };
    std::ranges::stable_sort(cards, [&](auto& a, auto& b) {
        return a->number != b->number ? order(a->number, b->number) : order(rarityOf(*a), rarityOf(*b));
    });
}

void IllustCardAlbumSortDataController::SetFilterSortList() {
    mCardList = Candidates();
    switch (defaultAlbumSort) {
        case EAlbumSort::CardNubmerOrder:
            std::ranges::stable_sort(mCardList, {}, &MCard::number);
            break;
        case EAlbumSort::Order:
        case EAlbumSort::DecendOrder:
            SortByArrival(mCardList, defaultAlbumSort == EAlbumSort::Order);
            break;
        case EAlbumSort::PointOrder:
            SortByNumberAndRarity(mCardList, std::less());
            break;
        case EAlbumSort::PointDecendOrder:
            SortByNumberAndRarity(mCardList, std::greater());
            break;
    }
    GetDictionaryViewCardData(mCardList);
}

void IllustCardAlbumSortDataController::GetDictionaryViewCardData(const Cards& cardList) {
    const auto onDetailClosed = [] {
        Instance().ReadFilterIds();
        Instance().FilterActionSubject.Emit(false);
    };
    const OwnedCards owned;
    // Starting with one empty page keeps back() valid and leaves a page even for an empty list.
    IllustCardDictionary.assign(1, {});
    int position = 0;
    for (auto& card : cardList) {
        // A page is added only when a further card needs it: 24 cards make two pages, 25 make
        // three.
        if (IllustCardDictionary.back().size() == publishCardCnt) IllustCardDictionary.emplace_back();
        auto& entry = IllustCardDictionary.back().emplace_back();
        // Counts owned cards as well and runs on across pages, so a missing card after 12 owned
        // ones gets position 13.
        ++position;
        if (const auto mine = owned.Find(card->id))
            entry.Set(mine->MId, mine->UpperLevel, mine, onDetailClosed);
        else
            entry.SetNull(position, card->id);
    }
}

void IllustCardAlbumSortDataController::ReadFilterIds() { filterIds = Filter::GetFilterDataIds(AlbumKey); }

void IllustCardAlbumSortDataController::CallbackFilterIds(std::vector<int> ids) {
    // Must be compared before the move below replaces the old ids. The order of the ids counts
    // too.
    const bool isChanged = ids != filterIds;
    filterIds = std::move(ids);
    FilterActionSubject.Emit(isChanged);
}

}  // namespace ZQ::IllustCardAlbum
