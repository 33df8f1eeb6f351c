// Six cards with their skills, and a player whom the test makes up.
#pragma once
#include <gmock/gmock.h>

#include "content/PlayerState.h"
#include "frame/time/GameTime.h"
#include "support/TestApp.h"
#include "support/TestTables.h"

using Ids = std::vector<int>;

// The tables stand before the constructor's body runs, and only then does it make the game model
// and set the clock. Tests fill the state with Answer, Own or Decks, and a second call with the
// same member replaces what the first one gave.
struct CardsTest : testing::Test {
    // Event 1 starts and event 3 ends at this very second, so a change here has to move their
    // dates in the tables too.
    static constexpr std::int64_t Now = 1'700'000'000;  // 2023-11-14 22:13:20

    // Declared before the tables, so it is made before them and outlives them.
    TestApp app;
    // Each table is a name and CSV text whose first line names the columns. A card finds its
    // levels through its base group: card 1 has rows 11 to 13 for levels 1 to 3, and cards 4 and 6
    // share group 4. An empty date sets no limit. Many expected results in the tests rest on these
    // rows, so new cases are better served by new rows than by changed ones.
    TestTables tables{
        {"card",
         "id,number,series,m_card_rarity_id,m_card_base_group_id,view_start_at\n"
         "1,4,Vessic,1,1,\n2,3,Nelia,2,2,\n3,3,Clear,3,3,\n4,3,Error,1,4,\n5,1,Nelia,2,5,\n6,9,Nelia,1,4,2099-01-01\n"},
        {"card_rarity", "id,rarity\n1,R\n2,SR\n3,SSR\n"},
        {"card_base",
         "id,group_id,level,m_card_skill_id_1,m_card_skill_id_2,event_card_skill_1,m_task_id,"
         "m_card_training_step_cost_group_id,illustration_resource_path,collection_m_story_id\n"
         "11,1,1,1,3,0,101,1,a,7\n12,1,2,1,4,0,102,1,b,8\n13,1,3,2,4,0,103,1,b,0\n"
         "21,2,1,2,0,8,0,1,a,0\n31,3,1,5,6,7,0,1,a,0\n41,4,1,0,0,9,0,1,a,0\n51,5,1,4,3,0,0,1,a,0\n"},
        {"card_skill",
         "id,skill_target,effect_value_type,effect_value,m_event_group_id,cluster\n"
         "1,CookingCraftTime,2,1000,0,0\n2,CookingCraftTime,2,500,0,0\n3,Coin,1,50,0,0\n4,AllProductionTime,2,300,0,0\n"
         "5,Exp,1,7,3,2\n6,Exp,1,20,3,0\n7,Event,2,11000,30,0\n8,Event,2,15000,30,0\n9,Event,2,20000,40,0\n"},
        {"card_skill_target", "id,is_enable\n1,true\n2,true\n6,true\n18,true\n90,true\n"},
        {"card_training_step_cost",
         "id,group_id,step,value,m_card_training_step_reward_group_id\n1,1,1,10,1\n2,1,2,20,0\n"},
        {"card_training_step_reward", "id,group_id,res_type,res_id,res_amount\n1,1,Coin,1,5\n"},
        {"story", "id,m_story_episode_id,chapter,m_event_group_id,story_display_type\n7,1,1,30,View\n8,1,2,30,View\n"},
        {"story_episode", "id\n1\n"},
        {"event",
         "id,group_id,event_type,start_at,end_at,view_end_at,event_m_banner_group_id\n"
         "1,30,Standard,2023-11-14 22:13:20,,,1\n2,30,BoxGacha,,,,2\n"
         "3,40,Standard,,2023-11-14 22:13:20,,3\n4,50,Standard,,,2020-01-01,0\n5,50,Standard,2099-01-01,,,0\n"},
        {"banner",
         "id,group_id,group_order_index,start_at,end_at\n1,1,2,,\n2,1,1,,2020-01-01\n"
         "3,2,1,,2020-01-01\n4,2,2,,2020-01-01\n5,2,3,2099-01-01,\n6,3,1,2099-01-01,\n"},
        {"divine", "id,m_divine_message_group_id\n1,1\n"},
        {"divine_message", "id,group_id,language_key\n1,1,a\n2,1,b\n3,1,c\n4,1,d\n"},
        {"magic_card", "id,series,is_card_back\n1,Vessic,false\n2,Vessic,false\n3,Vessic,true\n"},
        {"character", "id,name\n1,Nelia\n"},
        {"character_motion", "id,m_character_id,name\n1,1,Wave\n2,9,Bow\n"},
        {"goods", "id,category\n1,Costume\n2,Cooking\n"},
    };

    CardsTest() {
        ZQ::API::ZQGameModel::Create();
        GameEngine::GameTime::Init(Now);
    }
    // Members of the player's state.
    static void Answer(const std::string& state) {
        // Takes the members without braces around them, such as "PlayerCard":[], and wraps them as
        // the update part of an answer, so the state is filled by way of the model's own parser.
        GameEngine::API::Model::ModelBase::Parse("{\"ApiInfo\":{},\"UpdateInfo\":{" + state + "}}");
    }

    // The order of the fields counts, as tests write {1, 3, 30} for card 1 at level 3 with 30
    // points. The level is written as the upper level too.
    struct Card {
        int MId, TrainingLevel = 1, TrainingExp = 0, CreatedAt = 0;
        bool IsFavourite = false;
    };
    // Their own ids count from 101 on.
    static void Own(const std::vector<Card>& cards) {
        std::string list;
        int id = 100;
        for (auto& card : cards)
            list += engine::Format(R"(,{{"ID":{0},"MId":{1},"TrainingLevel":{2},"UpperLevel":{2},"TrainingExp":{3},)"
                                   R"("CreatedAt":{4},"IsFavourite":{5}}})",
                                   ++id, card.MId, card.TrainingLevel, card.TrainingExp, card.CreatedAt,
                                   card.IsFavourite ? "true" : "false");
        // Each entry starts with a comma, and the first one is dropped here. For no cards the
        // string is empty, erasing from it does nothing, and the result is an empty list.
        Answer("\"PlayerCard\":[" + list.erase(0, 1) + "]");
    }

    // The cards are named by their master ids, separated by commas, with 0 for an empty place.
    struct Deck {
        int ID;
        std::string MIds;
        // By default both ends lie in the past, so a deck is neither in force nor at rest.
        int effectIn = -9, restIn = -9;  // seconds from now until each ends
        EDeckType type = EDeckType::Town;
    };
    // Works like Own, but turns the seconds from now into points in time, and the type into its
    // number.
    static void Decks(const std::vector<Deck>& decks) {
        std::string list;
        for (auto& deck : decks)
            list += engine::Format(R"(,{{"ID":{0},"MIds":"{1}","EffectEndAt":{2},"CoolDownAt":{3},"DeckType":{4}}})",
                                   deck.ID, deck.MIds, Now + deck.effectIn, Now + deck.restIn, int(deck.type));
        Answer("\"PlayerCardDeck\":[" + list.erase(0, 1) + "]");
    }

    // Goes through std::invoke, so the member may be a pointer to a field, such as &MCard::id, or
    // a function that takes the item. The values keep the order of the items, which lets tests
    // compare sorting as well.
    template <class Items, class Member>
    static Ids Each(const Items& items, Member member) {
        Ids values;
        for (auto& item : items) values.push_back(std::invoke(member, item));
        return values;
    }
};
