/*
 * Checks what the card and deck records work out from the tables and from the few values stored
 * for a player. The fixture holds one card with four levels, and the tests build their records
 * straight on top of it. Only the deck test creates the model, because a deck's status depends on
 * the server's time.
 */
#include <gmock/gmock.h>

#include "protocol/CardRecords.h"
#include "protocol/GameModel.h"
#include "protocol/tutorial/TutorialManager.h"
#include "support/TestApp.h"
#include "support/TestTables.h"

using GameEngine::API::Model::ModelBase;
using testing::ElementsAre;

namespace {

struct CardTest : testing::Test {
    TestApp app;
    // The cost rows are deliberately out of step order, so a lookup by position would fail. Levels
    // 1 and 2 share a picture, while 3 and 4 each bring a new one.
    TestTables tables{
        {"card", "id,m_card_rarity_id,m_card_base_group_id\n1,2,10\n"},
        {"card_rarity", "id,rarity\n2,SR\n"},
        {"card_base",
         "id,group_id,level,illustration_resource_path,m_card_skill_id_1,m_card_training_step_cost_group_id,"
         "collection_m_story_id\n"
         "1,10,1,a,5,100,0\n2,10,2,a,5,100,8\n3,10,3,b,6,100,8\n4,10,4,c,0,0,0\n"},
        {"card_training_step_cost", "id,group_id,step,value\n1,100,2,20\n2,100,1,10\n3,100,3,30\n"},
        {"card_skill", "id,skill_target,effect_value_type,effect_value\n5,Coin,2,1500\n6,Event,2,1500\n"},
        {"card_skill_target", "id,description\n2,More\n90,Event\n"},
        {"story", "id,m_story_episode_id,chapter\n8,1,1\n"},
        {"story_episode", "id\n1\n"},
    };
    // Level and exp are the only things that vary; the card itself is always card 1.
    std::shared_ptr<PlayerCardInfo> Card(int level, int exp) {
        auto card = std::make_shared<PlayerCardInfo>();
        card->MId = card->UpperLevel = 1;
        card->TrainingLevel = level;
        card->TrainingExp = exp;
        return card;
    }
};

}  // namespace

TEST_F(CardTest, TrainingCostsAndPictures) {
    const auto card = Card(3, 59);
    // The sum of all steps, 10 + 20 + 30; the total up to step 2 is 10 + 20.
    EXPECT_EQ(card->MaxTrainingCost(), 60);
    EXPECT_EQ(card->GetTrainingCostByStep(2), 20);
    EXPECT_EQ(card->GetTrainingTotalCostByStep(2), 30);
    // Drops earlier reports, so that the one counted below comes from the missing step 4.
    app.reports.clear();
    EXPECT_EQ(card->GetTrainingCostByStep(4), 0);
    EXPECT_EQ(app.reports.size(), 1u);
    // The picture of level 3 opens only when its training is complete: 59 of 60 is not enough.
    EXPECT_THAT(card->GetIllustCardLevelList(), ElementsAre(1));
    card->TrainingExp = 60;
    EXPECT_THAT(card->GetIllustCardLevelList(), ElementsAre(1, 3));
    // Full exp at level 3 does not end the training, as level 4 is still to come.
    EXPECT_FALSE(card->IsTrainingFinish());
    EXPECT_TRUE(Card(4, 0)->IsTrainingFinish());
    EXPECT_EQ(PlayerCardInfo::CreateModel(1)->TrainingStep, 0);
}

TEST_F(CardTest, ViewOfTheTables) {
    const MCardInfo card(1, 3, 2);
    // Both skills have 1500 in the table, which is 0.15 in this list and 15 in the one by level;
    // the two must not be mixed.
    EXPECT_FLOAT_EQ(card.mCardSkillList[0].value, 0.15f);
    EXPECT_FLOAT_EQ(card.CardSkillListByLevel.at(1)[0].value, 15);
    EXPECT_THAT(card.GetIllustChangeLevels(-1), ElementsAre(1, 3, 4));
    EXPECT_EQ(card.GetLastIllustChangeLevel(3), 3);
    EXPECT_EQ(card.GetStage(25, 1), 2);
    EXPECT_EQ(card.GetMaxStep(1), 3);
    // Levels 2 and 3 name the same story, which is listed once.
    ASSERT_EQ(card.StoryList.size(), 1u);
    EXPECT_TRUE(card.StoryList[0].IsAchievedUpperLevel);
    EXPECT_EQ(card.MaxUpperLevelCardBase->level, 4);
    app.reports.clear();
    // An unknown card gives a record without a table row and one report, so callers have to check
    // mCard.
    EXPECT_EQ(MCardInfo(99, 1, 1).mCard, nullptr);
    EXPECT_EQ(app.reports.size(), 1u);
}

TEST_F(CardTest, DecksWorkAndRest) {
    ZQ::API::ZQGameModel::Create();
    ModelBase::Parse(R"({"SystemInfo":{"CurrentTime":1000}})");
    PlayerDeckInfo deck;
    deck.EffectEndAt = 1000;
    deck.CoolDownAt = 1002;
    // The second in which the effect ends still counts as effect. At 1001 the deck cools down, and
    // at 1003 it is past 1002 and free.
    EXPECT_EQ(deck.Status(), EDeckStatus::Effect);
    app.Seconds(1);
    EXPECT_EQ(deck.Status(), EDeckStatus::CoolDown);
    app.Seconds(2);
    EXPECT_EQ(deck.Status(), EDeckStatus::None);
    ZQ::Tutorial::TutorialManager::Instance().SetStep(44, true);  // the lesson about decks
    // During this lesson the deck shows as working, whatever its times say.
    EXPECT_EQ(deck.Status(), EDeckStatus::Effect);
    // A slot with 0 is an empty slot, and still a slot; an empty text gives no slots at all.
    deck.SetMIds("0,0,0,0");
    EXPECT_FALSE(deck.HasSetUpCard());
    EXPECT_EQ(deck.MCardIdAry.size(), 4u);
    deck.SetMIds("");
    EXPECT_TRUE(deck.MCardIdAry.empty());
}
