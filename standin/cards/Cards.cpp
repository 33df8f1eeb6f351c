// Cards and decks: filling and activating decks, buying further ones, favourites, training.
#include <algorithm>
#include <set>

#include "standin/Holdings.h"
#include "standin/cards/Skills.h"
#include "standin/cards/Training.h"
#include "standin/server/Endpoints.h"

namespace standin {

// The reference leads into the player's own decks, so what a handler writes to it is stored.
static Deck& NeedDeck(Call& call) {
    return Need(call.player.PlayerCardDeck, &Deck::ID, call.Int("deckId"), RequestParamError);
}

// A deck whose time is exactly now still counts as busy. Whatever ends an effect or a rest must
// therefore set the time to now - 1 or earlier.
static void NeedIdle(const Call& call, const Deck& deck) {
    if (deck.EffectEndAt >= call.now) throw Refused{CardDeckSkillsNotExpire, "the deck is in effect"};
    if (deck.CoolDownAt >= call.now) throw Refused{CardDeckNotCoolDown, "the deck is cooling down"};
}

// The town deck that holds the card, or none.
static const Deck* TownDeckWith(const Call& call, int mCardId) {
    for (const Deck& deck : call.player.PlayerCardDeck)
        if (deck.DeckType == TownDeck && std::ranges::count(Numbers(deck.MIds), mCardId) > 0) return &deck;
    return nullptr;
}

// The request names the player's cards by their own ids, the deck keeps the ids of the card table; 0 is an empty place.
static void FillDeck(Call& call) {
    // Everything is checked before the deck is written, so a refused request changes nothing. The
    // levels may be left out: they are then all 0, and 0 takes the card's highest level. Cards
    // 11,0,12,0 with highest levels 3 and 1 give the levels 3,0,1,0.
    Deck& deck = NeedDeck(call);
    NeedIdle(call, deck);
    const std::size_t places = deck.DeckType == AppealDeck ? 6 : 4;
    const std::vector<int> cards = call.Ints("cardIds");
    std::vector<int> levels = call.Ints("showUpperLevel"), ids;
    if (cards.size() != places || (!levels.empty() && levels.size() != places))
        throw Refused{RequestParamError, "the deck has " + std::to_string(places) + " places"};
    levels.resize(places);
    ids.resize(places);
    std::set<int> used;
    for (std::size_t i = 0; i < places; ++i) {
        if (cards[i] == 0) {
            levels[i] = 0;
            continue;
        }
        // Repeats are told by the card table's id, not by the player's own. A card that is already
        // in this same deck is allowed, otherwise a deck could not be rearranged.
        const Card& card = Need(call.player.PlayerCard, &Card::ID, cards[i], ResourceIdError);
        if (!used.insert(card.MId).second && deck.DeckType != AppealDeck)  // that one may show a card in two forms
            throw Refused{CardDeckCardRepeatSet, "a card is set twice"};
        const Deck* holder = deck.DeckType == TownDeck ? TownDeckWith(call, card.MId) : nullptr;
        if (holder && holder != &deck) throw Refused{CardDeckCardRepeatSet, "a card is in another town deck"};
        if (levels[i] == 0) levels[i] = card.UpperLevel;
        if (levels[i] < 1 || levels[i] > card.UpperLevel) throw Refused{RequestParamError, "a level not reached"};
        ids[i] = card.MId;
    }
    deck.MIds = Joined(ids);
    deck.ShowUpperLevel = Joined(levels);
}

static void BuyDeck(Call& call) {
    std::vector<Deck>& decks = call.player.PlayerCardDeck;
    // The price depends on the number of town decks held: with one it is the first in the list,
    // with two the second. With two prices, a player who holds three decks is refused. The check
    // for less than one keeps the index from falling below 0.
    const auto held = std::count_if(decks.begin(), decks.end(), [](const Deck& d) { return d.DeckType == TownDeck; });
    const std::vector<int> prices = call.world.parameters.List("BuyCardDeckCost");
    if (held < 1 || std::size_t(held) > prices.size()) throw Refused{CardDeckGroupMax, "no further deck"};
    TakeDiamonds(call, prices[std::size_t(held) - 1]);
    decks.push_back({call.world.NewId(), TownDeck, 0, 0, "0,0,0,0", "0,0,0,0"});
}

static bool HasSkills(const Call& call, const Deck& deck) {
    // One skill on one card is enough. It is looked up for the level the card has reached, not for
    // the level the deck shows. Empty places find no card and are passed over.
    for (const int id : Numbers(deck.MIds)) {
        const Card* card = Find(call.player.PlayerCard, &Card::MId, id);
        const Row base = card ? BaseOf(call, *card) : Row();
        if (base && (base.Int("m_card_skill_id_1") || base.Int("m_card_skill_id_2"))) return true;
    }
    return false;
}

// Its rest begins at once, and is as long as ever.
static void Interrupt(Deck& deck, Time now) {
    // With now 1000, an effect until 1600 and a rest until 5200, 601 is taken off: the effect ends
    // at 999, the rest at 4599, again 3600 later. The rest must be moved first, as it needs the
    // old end of the effect.
    deck.CoolDownAt -= deck.EffectEndAt - (now - 1);
    deck.EffectEndAt = now - 1;
}

// One deck is in effect at a time.
static void ActivateDeck(Call& call) {
    // The other decks are interrupted only after all checks, so a refused request ends no effect.
    // The deck itself is idle by then and is not met in the loop. The parameters are in minutes,
    // and the rest is counted from the end of the effect: 30 and 60 give now + 1800 and now +
    // 5400.
    Deck& deck = NeedDeck(call);
    if (deck.DeckType != TownDeck) throw Refused{CardDeckType, "only town decks have an effect"};
    NeedIdle(call, deck);
    if (!HasSkills(call, deck)) throw Refused{CardDeckNotIncludedSkills, "no card with a skill is set"};
    for (Deck& other : call.player.PlayerCardDeck)
        if (other.EffectEndAt >= call.now) Interrupt(other, call.now);
    deck.EffectEndAt = call.now + call.world.parameters.Int("DeckEffectDuration") * 60;
    deck.CoolDownAt = deck.EffectEndAt + call.world.parameters.Int("DeckCoolDownInterval") * 60;
}

static void EndEffect(Call& call) {
    Deck& deck = NeedDeck(call);
    if (deck.EffectEndAt < call.now) throw Refused{CardDeckSkillsAlreadyExpire, "the deck is not in effect"};
    Interrupt(deck, call.now);
}

static void ShortenCoolDown(Call& call) {
    // The item is taken only after every check, so none is spent on a deck that is still in effect
    // or already rested.
    Deck& deck = NeedDeck(call);
    const Row effect = call.Need("effect", call.Int("mEffectId"));
    if (effect.Int("effect_type") != 1) throw Refused{ResourceIdError, "this item does something else"};
    if (deck.EffectEndAt >= call.now) throw Refused{CardDeckSkillsNotExpire, "the deck is in effect"};
    if (deck.CoolDownAt < call.now) throw Refused{CardDeckSkillsAlreadyExpire, "the deck is not cooling down"};
    Take(call, {Effect, effect.Id(), 1});
    // With 600 seconds left, a value of 5000 as a percentage takes off 300 + 1. An item of 900
    // seconds is held to the 600 that are left, and the 1 on top sets the time to now - 1: at now
    // itself the deck would still be resting.
    const Time left = deck.CoolDownAt - call.now;  // the value is a percentage in parts of 10,000, or seconds
    const std::int64_t value = effect.Int("effect_value");
    deck.CoolDownAt -= std::min(left, effect.Int("effect_value_type") == 2 ? left * value / 10'000 : value) + 1;
}

static void SetFavourite(Call& call) {
    Need(call.player.PlayerCard, &Card::ID, call.Int("cardId"), ResourceIdError).IsFavourite = call.Flag("isFavourite");
}

// A coin a point; each step that is reached gives its reward.
static void Train(Call& call) {
    const int id = call.Int("cardId"), exp = call.Int("addExp");
    // This is a copy, because rewards are given before the work is done, and a reference into the
    // vector would not survive if one of them added a card. The last line looks the card up again
    // and writes the copy back.
    Card card = Need(call.player.PlayerCard, &Card::ID, id, ResourceIdError);
    if (exp < 1) throw Refused{ResourceCountError, "nothing to add"};
    // The end of the rest lies after the end of the effect, so this one comparison covers both.
    // Only town decks count.
    if (const Deck* deck = TownDeckWith(call, card.MId); deck && deck->CoolDownAt >= call.now)
        throw Refused{CardNotCoolDown, "its deck is in effect or cooling down"};
    const std::vector<Row> steps = TrainingSteps(call, card, card.TrainingLevel);
    if (exp > PointsOf(steps) - card.TrainingExp) throw Refused{CardEvolutionMaxLimit, "more than the level takes"};
    Take(call, {Coin, PumoCoin, exp});
    card.TrainingExp += exp;
    call.results["ResourceChange"] = Json::array();
    // The steps' points are added up in order. With steps of 100, 200 and 300 and 250 points in
    // the card, the first is reached at 100, while the second would need 300. Steps up to
    // TrainingStep were rewarded earlier and are passed over, so nothing is given twice.
    int reached = 0;
    for (const Row& step : steps) {
        reached += step.Int("value");
        if (reached > card.TrainingExp || step.Int("step") <= card.TrainingStep) continue;
        card.TrainingStep = step.Int("step");
        const int group = step.Int("m_card_training_step_reward_group_id");
        for (const Row& reward : call.Rows("card_training_step_reward").Where("group_id", group))
            call.results["ResourceChange"].push_back(
                Reward(call, ResourceOf(reward), call.Need("card", card.MId).Text("training_reward_present_text")));
    }
    // The stories belong to the level just filled, so they are opened before EnterNextLevel gets
    // the card.
    if (card.TrainingExp == PointsOf(steps)) OpenStories(call, card.MId, card.TrainingLevel);
    EnterNextLevel(call, card);
    Need(call.player.PlayerCard, &Card::ID, id, ResourceIdError) = card;
}

Endpoints CardEndpoints() {
    return {{"game/card/updateDeck", "deckId cardIds:list showUpperLevel:list", FillDeck},
            {"game/card/buyDeck", "", BuyDeck},
            {"game/card/activateSkills", "deckId", ActivateDeck},
            {"game/card/interruptSkills", "deckId", EndEffect},
            {"game/effect/use", "deckId mEffectId", ShortenCoolDown},
            {"game/card/setFavourite", "cardId isFavourite:flag", SetFavourite},
            {"game/card/training", "cardId addExp", Train}};
}

}  // namespace standin
