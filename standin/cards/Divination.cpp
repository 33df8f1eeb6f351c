// The fortune of the day: three of the player's cards are drawn, and the rarer they are, the more they may promise.
#include <algorithm>

#include "standin/Calendar.h"
#include "standin/Holdings.h"
#include "standin/server/Endpoints.h"

namespace standin {

namespace {

// One telling, kept as JSON under these keys among the account's Others. CardIds holds the
// player's own card ids, joined into one text.
struct Divination {
    int ID = 0, MDivineId = 0;
    std::string CardIds;
    Time CreateAt = 0, EndTime = 0;
    bool IsReceive = false;
    KEYS(Divination, ID, MDivineId, CardIds, CreateAt, EndTime, IsReceive)
};

// The part must already be there, since at throws if it is not. Assigning to the reference stores
// the records.
Json& Records(Call& call) { return call.player.Others.at("PlayerCardDivine"); }

// Works on a copy, so the player's cards keep their order. Each round swaps in one of the cards
// not drawn yet, so no card is drawn twice. With fewer than three cards, all are drawn.
std::vector<Card> DrawCards(Call& call) {
    std::vector<Card> cards = call.player.PlayerCard;
    if (cards.empty()) throw Refused{CardDivineRarityCountLack, "the player has no cards"};
    const int count = std::min(int(cards.size()), 3);
    for (int i = 0; i < count; ++i)
        std::swap(cards[std::size_t(i)], cards[std::size_t(call.world.random.Range(i, int(cards.size())))]);
    cards.resize(std::size_t(count));
    return cards;
}

// Each rarity that the outcome asks for is met by a card of its own that is at least as rare.
bool IsPossible(const Row& outcome, std::vector<int> rarities) {
    // Sorted, the two lists can be compared place by place: needs 0,2,3 are met by rarities 3,1,2.
    // Missing cards count as rarity 0, so with two cards an outcome with three needs above 0 is
    // out of reach.
    std::vector<int> needs;
    for (const char* column : {"need_m_card_rarity_id1", "need_m_card_rarity_id2", "need_m_card_rarity_id3"})
        needs.push_back(outcome.Int(column));
    rarities.resize(needs.size());
    std::ranges::sort(needs);
    std::ranges::sort(rarities);
    return std::ranges::equal(needs, rarities, std::less_equal());
}

Row DrawOutcome(Call& call, const std::vector<Card>& cards) {
    std::vector<int> rarities;
    for (const Card& card : cards) rarities.push_back(call.Need("card", card.MId).Int("m_card_rarity_id"));
    std::vector<Row> outcomes = call.Rows("divine").All();
    std::erase_if(outcomes, [&](const Row& outcome) { return !IsPossible(outcome, rarities); });
    // The chance of an outcome is its share of the weights. With weights 5, 3 and 2 a draw of 6
    // leaves 1 after the first and falls below 0 at the second, which is taken.
    int total = 0;
    for (const Row& outcome : outcomes) total += outcome.Int("weight");
    int draw = call.world.random.Range(0, total);
    for (const Row& outcome : outcomes)
        if ((draw -= outcome.Int("weight")) < 0) return outcome;
    throw Refused{CardDivineRarityCountLack, "no outcome fits the cards"};
}

// The mark is set only in the record passed in; whoever calls must store it or replace it.
void Pay(Call& call, Divination& record) {
    const Row outcome = call.Need("divine", record.MDivineId);
    Json& changes = call.results["ResourceChange"] = Json::array();
    for (const Row& reward : call.Rows("divine_reward").Where("group_id", outcome.Int("m_divine_reward_group_id")))
        changes.push_back(Reward(call, ResourceOf(reward), outcome.Text("present_text")));
    record.IsReceive = true;
}

// Once a game day. Only the latest record is kept; what an earlier one still owes is paid first.
void Divine(Call& call) {
    for (Divination earlier : Records(call).get<std::vector<Divination>>()) {
        if (call.now <= earlier.EndTime) throw Refused{CardDivineLimit, "today's fortune has been told"};
        if (!earlier.IsReceive) Pay(call, earlier);
    }
    const std::vector<Card> cards = DrawCards(call);
    std::vector<int> ids;
    for (const Card& card : cards) ids.push_back(card.ID);
    const Calendar calendar(call.world.parameters);
    // The last second of the game day, which still belongs to it: the check in Divine refuses up
    // to and including this time.
    const Time endOfDay = calendar.StartOfDay(calendar.Day(call.now) + 1) - 1;
    Records(call) =
        std::vector{Divination{call.world.NewId(), DrawOutcome(call, cards).Id(), Joined(ids), call.now, endOfDay}};
}

void ReceivePrize(Call& call) {
    // The records are a decoded copy, so they must be written back after Pay, or the prize could
    // be fetched again. The end of the day is not asked: a prize can be fetched later, as long as
    // its record is there.
    auto records = Records(call).get<std::vector<Divination>>();
    Divination& record = Need(records, &Divination::ID, call.Int("divineId"), RequestParamError);
    if (record.IsReceive) throw Refused{CardRepeatReceiveDivine, "it has been received"};
    Pay(call, record);
    Records(call) = records;
}

}  // namespace

Endpoints DivinationEndpoints() {
    return {{"game/card/divine", "", Divine}, {"game/card/receiveDivine", "divineId", ReceivePrize}};
}

}  // namespace standin
