/*
 * Checks the rules of progression against a few table rows and a made-up player: affection,
 * achievements, presents, surplus cards, login bonuses and the picture book. Each test first loads
 * its rows, which also gives it a new model, and where the rule depends on the player's state it
 * then parses an answer into that model. The functions under test take what they need from these
 * two sources, so the rows and the answer of a test have to be read together.
 */
#include "progression/Player.h"
#include "progression/achievements/AchievementDataController.h"
#include "progression/affection/LovingUtility.h"
#include "progression/book/PictureBookPanel.h"
#include "progression/loginbonus/LoginBonusPanel.h"
#include "progression/presents/PresentBoxCommonDialogDC.h"
#include "progression/presents/ReceivePlan.h"
#include "progression/rank/PlayerRankInfo.h"

using namespace ZQ;
using RulesTest = PlayerTest;

TEST_F(RulesTest, PointsAtAThresholdPassItUnlessItIsLocked) {
    Load({{"character", "id,m_loving_character_id\n3,1\n"},
          {"loving_character", "id,m_loving_character_rank_group_id\n1,1\n"},
          {"loving_character_rank",
           "id,group_id,rank,total_point,unlock_player_rank\n1,1,1,20,1\n2,1,2,60,5\n3,1,3,90,9\n4,1,4,150,99\n"},
          {"loving_friend", "id,total_point,unlock_at_rank\n1,20,1\n2,60,5\n3,90,9\n4,150,99\n"}});
    // With 60 points the threshold of row 2 is reached, but that row asks for player rank 5: at
    // rank 4 the character stays at 2, at rank 5 it moves on to 3. 150 points reach the last row
    // and stay there, while 151 lie beyond the table and give 0.
    const struct {
        int playerRank, points, rank, from, unlockedRank;
        bool isLast = false;
    } cases[] = {{1, 0, 1, 0, 1},   {1, 20, 2, 20, 2},        {4, 60, 2, 20, 3},
                 {5, 60, 3, 60, 3}, {9, 150, 4, 90, 4, true}, {9, 151, 0, 0, 0, true}};
    for (const auto& c : cases) {
        Answer(engine::Format(R"("Player":{{"Rank":{0}}},"PlayerFriends":[{{"FriendId":"a","LovingPoint":{1}}}],)"
                              R"("PlayerCharacter":[{{"MCharacterId":3,"MLovingCharacterRankId":3,"TotalPoint":{1}}}])",
                              c.playerRank, c.points));
        SCOPED_TRACE(c.points);
        EXPECT_EQ(LovingUtility::GetLovingCharacterRankId(3), c.rank);
        EXPECT_EQ(LovingUtility::IsLastCharacterLovingRank(3), c.isLast);
        // Only the case with player rank 4 has points that have reached a threshold and wait for
        // the player's rank alone.
        EXPECT_EQ(LovingUtility::IsPresentLovingCharacter(3), c.playerRank == 4);
        // Past the end of the table the friend keeps the last row, 4, where the character's rank
        // falls to 0.
        EXPECT_EQ(LovingUtility::GetNowMLovingFriendIds("a")->id, c.isLast ? 4 : c.rank);
        EXPECT_EQ(LovingUtility::GetPrevMLovingFriendPoint("a"), c.from);
        // This one ignores the lock: 60 points give 3 even at player rank 4.
        EXPECT_EQ(LovingUtility::GetMFriendLovingId("a"), c.unlockedRank);
    }
    EXPECT_FALSE(LovingUtility::IsCheckUnLockCharacter(3, 4)) << "the last row";
    EXPECT_FALSE(LovingUtility::GetNowMLovingFriendIds("gone"));
    // Character 4 is neither in the tables nor in the answer.
    EXPECT_EQ(LovingUtility::GetLovingCharacterRankId(4), 0);
    // The rows unlock at player ranks 1, 5, 9 and 99. Nothing comes before 1, the one before 9 is
    // 5, and 6 unlocks no row at all.
    EXPECT_EQ(Rank::PlayerRankInfo::PrevLovingUnlock(1), 0);
    EXPECT_EQ(Rank::PlayerRankInfo::PrevLovingUnlock(9), 5);
    EXPECT_FALSE(Rank::PlayerRankInfo::PrevLovingUnlock(6));
}

TEST_F(RulesTest, EachChainShowsTheStepThatIsDue) {
    Load({{"achievement",
           "id,achievement_group_id,type,step,condition_type,condition_value,end_at\n"
           "1,1,Infinity,1,Rank,2,\n"  // received, and the last of its chain
           "2,2,Infinity,1,Rank,2,\n3,2,Infinity,2,Rank,9,\n"
           "4,3,Infinity,1,Rank,1,2020-01-01 00:00:00\n5,3,Infinity,2,Rank,3,\n"
           "6,4,Daily,1,Login,1,\n"}});
    Answer(R"("Player":{"LastLoginAt":1700000000},"PlayerAchievementCount":{"Type100003":3},"PlayerAchievementStatus":
        [{"MAchievementId":1,"AchievementStatus":1},{"MAchievementId":2,"AchievementStatus":1}])");
    std::vector<int> ids;
    for (auto& row : Achievement::AchievementDataController::FilterAchievementDataList(Achievement::ESegment::ALL))
        ids.push_back(row->mAchievement->id);
    // The order counts too. In group 3 the first step ended in 2020, so 5 stands in for it; in
    // group 2 the first step is received, so 3 is due. Group 1 has no further step, so its
    // received row stays, at the end of the list.
    EXPECT_EQ(ids, (std::vector{5, 6, 3, 1}));
}

TEST_F(RulesTest, OnlyPresentsThatFitArePlanned) {
    Load({{"material", "id,category,limit\n1,Cooking,120\n2,Cooking,999\n"}});
    // Unless told otherwise a present ends one second after Now, so it can still be received.
    const auto present = [](int id, int material, int count, std::int64_t end = Now + 1) {
        return engine::Format(R"({{"ID":{0},"ResType":31,"ResId":{1},"ResCount":{2},"EndTime":{3}}})", id, material,
                              count, end);
    };
    Answer(R"("Player":{"CookingMaterialCap":200},"PlayerMaterialBox":[],"PlayerPresent":[)" + present(1, 2, 90) + "," +
           present(2, 2, 101) + "," + present(3, 1, 50) + "," + present(4, 1, 50) + "," + present(5, 1, 50) + "," +
           present(6, 2, 1, Now) + "]");
    const auto plan = PresentBox::ReceivePlan::Make();
    std::vector<int> ids;
    for (auto& planned : plan.DataList) ids.push_back(planned->ID);
    // Taken from the highest ID down: 5 and 4 bring material 1 to 100, and 3 would make it 150,
    // over its limit of 120. Present 2 would raise the category to 201, over the cap of 200, but 1
    // makes it 190 and fits. Present 6 ends exactly at Now, which is already too late.
    EXPECT_EQ(ids, (std::vector{5, 4, 1}));
    // Two presents of material 1 are enough; the one with material 2 does not clear the flag.
    EXPECT_TRUE(plan.IsSameItem);
}

TEST_F(RulesTest, ACopyBeyondTheHighestLevelIsTurnedIntoSomethingElse) {
    Load({{"card", "id,m_card_base_group_id,m_card_upper_limit_reward_group_id\n1,1,1\n"},
          {"card_base", "id,group_id,level\n1,1,1\n2,1,2\n"},
          {"card_upper_limit_reward", "id,group_id\n1,1\n"}});
    const auto copy = std::make_shared<ResourceChangeInfo>(ResourceChangeInfo{10, 1, 1});
    const auto isChanged = PresentBox::PresentBoxCommonDialogDC::IsChangeItem;
    // The card has two levels, so the first two copies are used up by them and the third has
    // nowhere to go.
    EXPECT_FALSE(isChanged({copy, copy}, {}));
    EXPECT_TRUE(isChanged({copy, copy, copy}, {}));
    // Here the card is already held at level 2, so a single copy is one too many.
    EXPECT_TRUE(isChanged({copy}, {{{7, 1, 2}}}));
}

TEST_F(RulesTest, BonusesThatCannotBeShownAreLeftOut) {
    Load({{"login_bonus", "id,order_index,is_pin_point\n1,2,true\n2,1,false\n3,0,false\n4,0,false\n"},
          {"login_bonus_daily", "id,m_login_bonus_id,days\n1,1,1\n2,1,2\n3,1,3\n4,2,1\n5,4,1\n"}});
    Answer(
        "",
        R"("LoginBonusCountInfo":[{"MLoginBonusId":1,"Count":3},{"MLoginBonusId":2,"Count":1},{"MLoginBonusId":3,"Count":1},
        {"MLoginBonusId":4,"Count":2},{"MLoginBonusId":9,"Count":1}],"LoginBonusDaysInfo":[{"MId":1,"Days":[1,3]}])");
    const auto bonuses = LoginBonus::LoginBonusPanel::ReadAnswer();
    // Bonus 3 has no daily rows, 4 has none for its second day, and 9 is not in the table. The two
    // that are left follow order_index, so 2 comes before 1.
    ASSERT_EQ(bonuses.size(), 2u);
    EXPECT_EQ(bonuses[0].bonus->id, 2);
    // Day 2 is not among the received days. Day 3 is, but it equals the current count and does not
    // show as stamped yet.
    for (const int day : {1, 2, 3}) EXPECT_EQ(bonuses[1].IsDispStamp(day), day == 1) << day;
}

TEST_F(RulesTest, TheBookTellsKindsWithTheSameIdApart) {
    using namespace PictureBook;
    Load({{"goods", "id,category,is_picture_book\n1,Cooking,true\n2,Cooking,true\n"},
          {"material", "id,category,is_picture_book\n1,Cooking,true\n"}});
    Answer("", R"("OwnedGoods":[1],"SeenGoods":[1])");
    auto& book = PictureBookDataController::Instance();
    book.UpdateInfo();
    // All three rows have the category Cooking, yet only two entries belong on this tab.
    EXPECT_EQ(std::ranges::count_if(
                  book.PictureBookInfoList,
                  [](auto& entry) { return PictureBookPanel::IsOnTab(entry, PictureBookPanel::ETab::Cooking); }),
              2);
    for (const auto type :
         {EResourceType::Goods, EResourceType::Material, EResourceType::Material, EResourceType::Coin})
        book.SetSee(type, 1);
    book.SetSee(EResourceType::Goods, 99);
    // Of all these calls one leaves a trace: goods 1 was already seen, the second material 1 is a
    // repeat, and neither a coin nor goods 99 is in the book.
    ASSERT_EQ(book.ResSeeCache.size(), 1u);
    EXPECT_EQ(book.ResSeeCache[0].ResType, EResourceType::Material);
}
