/*
 * Checks what the player's decks do: which are in force or at rest, what their skills add up to,
 * and how the automatic fill and the card filters choose cards. The tests write cards and decks
 * into the state and then ask the static helpers, which work from that state and the clock. The
 * fill also depends on which deck the shared deck controller has selected. Filters are kept by
 * place and outlive a single question, so a test that sets them has to clear them.
 */
#include "CardsTest.h"
#include "cards/decks/AutoDeckSet.h"
#include "cards/decks/DeckDataController.h"
#include "cards/decks/IllustCardUtility.h"
#include "cards/filter/IllustCardFilterDataController.h"
#include "content/Hooks.h"

using namespace ZQ;
using IllustCard::IllustCardUtility;

TEST_F(CardsTest, TownDecksGoByTheirIdsAndCountTheirLastSecond) {
    // Deck 7 ends its effect now and deck 3 its rest now, and both still count. Deck 7 would rest
    // for 50 more seconds, but is not listed as resting while it is in force. The cards in use
    // come out sorted, once each and without the zeros.
    Decks({{7, "2,0,1,0", 0, 50}, {3, "0,1,0,0", -1, 0}, {5, "0,0,0,0"}});
    EXPECT_EQ(Each(IllustCardUtility::TownDeckList(), &PlayerDeckInfo::ID), (Ids{3, 5, 7}));
    EXPECT_EQ(IllustCardUtility::TownDeckUsedCardIdList(), (Ids{1, 2}));
    EXPECT_EQ(IllustCardUtility::EffectTownDeck()->ID, 7);
    EXPECT_EQ(Each(IllustCardUtility::CoolDownTownDeck(), &PlayerDeckInfo::ID), Ids{3});
    EXPECT_EQ(IllustCardUtility::EventDeckUsedCardIdList(), Ids{});
}

TEST_F(CardsTest, ACardOffersItsFirstMissionAndTheNextThatTrainingHasOpened) {
    // Mission 101 is offered even after it is cleared. The next one needs the one before it
    // cleared and its own level filled: at level 2 with 29 of 30 points 102 stays shut, while a
    // card at level 3 has level 2 behind it.
    const struct {
        Card card;
        Ids cleared, offered;
    } cases[] = {
        {{1, 3}, {}, {101}},         {{1, 3}, {101}, {101, 102}},
        {{1, 3}, {101, 102}, {101}}, {{1, 3, 30}, {101, 102}, {101, 103}},
        {{1, 2, 29}, {101}, {101}},  {{99}, {}, {}},
    };
    for (auto& c : cases) {
        Own({c.card});
        engine::The<ContentHooks>().IsClearTask = [&](int id) { return std::ranges::count(c.cleared, id) > 0; };
        EXPECT_EQ(IllustCardUtility::TaskIds(), c.offered) << &c - cases;
    }
}

TEST_F(CardsTest, SkillsAddUpByEventAndCluster) {
    Own({{1}, {2}, {3}});
    Decks({{1, "1,2,3,5"}});
    // The deck's effect has ended, so there is neither a sum nor a list.
    EXPECT_TRUE(IllustCardUtility::EffectTownDeckSkills(0, 0).empty());
    EXPECT_FALSE(IllustCardUtility::EffectTownDeckSkillList(0));

    Decks({{1, "1,2,3,5", 60, 120}});  // the last card is not the player's
    // Group 0 takes only skills without an event, so 1000 and 500 give 1500 for cooking, and
    // experience stays 0. Group 3 takes only its own: 20 from the skill without a cluster, and 7
    // more when cluster 2 is asked for.
    const struct {
        int group, cluster;
        ECardSkill kind;
        int sum;
    } cases[] = {
        {0, 0, ECardSkill::CookingCraftTime, 1500},
        {0, 2, ECardSkill::Coin, 50},
        {3, 0, ECardSkill::CookingCraftTime, 0},
        {0, 2, ECardSkill::Exp, 0},
        {3, 0, ECardSkill::Exp, 20},
        {3, 1, ECardSkill::Exp, 20},
        {3, 2, ECardSkill::Exp, 27},
        {30, 0, ECardSkill::Event, 0},
    };
    // A kind without any skill must be in the map with 0, as at() throws for a missing key.
    for (auto& c : cases)
        EXPECT_EQ(IllustCardUtility::EffectTownDeckSkills(c.group, c.cluster).at(c.kind), c.sum) << &c - cases;
    // The list goes card by card in the order of the deck, and for group 0 it holds the skills of
    // event group 3 as well, which the sums leave out.
    EXPECT_EQ(Each(*IllustCardUtility::EffectTownDeckSkillList(0), &MCardSkillInfo::MCardSkillId),
              (Ids{1, 3, 2, 5, 6}));
}

TEST_F(CardsTest, TheFirstDeckIsNotPutInForceWhenItIsBusyOrEmpty) {
    using enum IllustCardUtility::EXEC_DECKEFFECT_RESULT;
    // The first deck is the one with the lowest id, not the first in the list: deck 1 is empty, so
    // deck 2 with its card does not help. When effect and rest both lie ahead, the effect decides.
    const std::pair<std::vector<Deck>, IllustCardUtility::EXEC_DECKEFFECT_RESULT> cases[] = {
        {{}, NOTSET},
        {{{2, "1,0,0,0"}, {1, "0,0,0,0"}}, NOTSET},
        {{{1, "1,0,0,0", 5, 9}}, EXECUTION},
        {{{1, "1,0,0,0", -5, 9}}, COOLDOWN},
    };
    for (auto& [decks, result] : cases) {
        Decks(decks);
        EXPECT_EQ(IllustCardUtility::ExecDeckEffect(), result);
    }
}

TEST_F(CardsTest, AutomaticFillTakesSkilledCardsFirstAndLeavesOtherDecksAlone) {
    using namespace ZQ::Deck;
    auto& shown = DeckDataController::Instance();
    // The fill works for the deck that is selected here, so this comes before the first call.
    shown.SelectedDeckType = EDeckType::Town;
    shown.SelectedDeckID = 2;
    Own({{1, 2}, {2}, {3}, {4}, {5}});
    Decks({{1, "0,0,0,0"}, {2, "1,0,0,0"}});
    // Cards 2 and 1 have cooking skills and come first, the rarer one ahead. Cards 3 and 5 fill up
    // by rarity.
    EXPECT_EQ(AutoDeckSet::For(EDeckSkillCategory::Cook).mCardIds, (Ids{2, 1, 3, 5}));
    EXPECT_EQ(AutoDeckSet::For(EDeckSkillCategory::Cook).upperLevels, (Ids{1, 2, 1, 1}));
    Decks({{1, "2,3,0,0"}, {2, "1,0,0,0"}});
    // Deck 1 now holds cards 2 and 3, so they are out of reach, but card 1 sits in the selected
    // deck itself and may be used. One place stays empty.
    EXPECT_EQ(AutoDeckSet::For(EDeckSkillCategory::Cook).mCardIds, (Ids{1, 5, 4, 0}));

    // The stronger skill goes before the rarer card; the fourth card's event is over.
    shown.SelectedDeckType = EDeckType::Event;
    shown.UseEventDeckId = 30;
    // Cards without a fitting event skill do not fill the places left. That cards 2 and 3 are in a
    // town deck does not keep them out of an event deck.
    EXPECT_EQ(AutoDeckSet::For(EDeckSkillCategory::Event).mCardIds, (Ids{2, 3, 0, 0}));
}

TEST_F(CardsTest, EachPlaceHasAFilterOfItsOwn) {
    using namespace IllustCard::Filter;
    using enum EFilterToggle;
    using Store = IllustCardFilterDataController;
    Own({{.MId = 1, .TrainingLevel = 2, .IsFavourite = true}, {2, 1, 30}, {5}, {6}});
    Decks({{1, "1,0,0,0"}, {.ID = 2, .MIds = "5,0,0,0", .type = EDeckType::Event}});
    // Series widen each other, and so do rarities, but skills narrow: Coin and Product together
    // leave only the card that has both. Different sorts of filter narrow each other as well, as
    // Craft and NELIA do. The album lists cards that are not owned, while the deck places list
    // owned cards that no deck of their type uses. Card 2 is fully trained, so it passes under
    // Sr_Plus and not under Sr, except for AppealDeck, which makes no such difference.
    const struct {
        ECacheKey key;
        std::vector<EFilterToggle> on;
        Ids passing;
    } cases[] = {
        {ECacheKey::IllsutCard, {}, {1, 2, 3, 4, 5}},
        {ECacheKey::TownDeck, {}, {2, 5}},
        {ECacheKey::EventDeck, {}, {1, 2}},
        {ECacheKey::IllsutCard, {Fav}, {1}},
        {ECacheKey::IllsutCard, {Vessic, Clear}, {1, 3, 4}},
        {ECacheKey::IllsutCard, {Sr}, {5}},
        {ECacheKey::IllsutCard, {Sr_Plus, R}, {1, 2, 4}},
        {ECacheKey::IllsutCard, {Ssr_Plus}, {}},
        {ECacheKey::AppealDeck, {Sr}, {2, 5}},
        {ECacheKey::IllsutCard, {Coin}, {5}},  // the first had coins at its first level only
        {ECacheKey::IllsutCard, {Product}, {1, 5}},
        {ECacheKey::IllsutCard, {Coin, Product}, {5}},
        {ECacheKey::IllsutCard, {Craft, NELIA}, {2}},
    };
    for (auto& c : cases) {
        for (auto toggle : c.on) Store::Set(c.key, toggle, true);
        EXPECT_EQ(Store::GetFilterDataIds(c.key), c.passing) << &c - cases;
        EXPECT_FALSE(Store::IsFilter(ECacheKey::TownDeck));
        // The toggles stay set in the store, and without this they would narrow the next case.
        for (auto toggle : c.on) Store::Set(c.key, toggle, false);
    }
}
