/*
 * Checks how answers of the server and master tables turn into the places, texts, limits and
 * badges that concern friends. A test loads its tables first and then feeds an answer, because the
 * calls under test read the state these two leave behind. The controller and the broadcaster are
 * shared instances, so a second answer within a test meets what the first one left.
 */
#include "frame/time/GameTime.h"
#include "friends/data/FriendAPIService.h"
#include "friends/data/FriendDataController.h"
#include "friends/data/Recency.h"
#include "friends/list/FriendBadge.h"
#include "master/Localized.h"
#include "progression/Player.h"

using namespace ZQ::Friend;
using FriendDataTest = PlayerTest;

TEST_F(FriendDataTest, TheListLeavesNoGapAfterATieAndTheRankingDoes) {
    Load({});
    Answer(R"("Player":{"FriendId":"me","FriendPoint":90},"PlayerFriends":[{"FriendId":"d","FriendPoint":80},)"
           R"({"FriendId":"c","FriendPoint":100,"Rank":2},{"FriendId":"b","FriendPoint":100,"Rank":2},)"
           R"({"FriendId":"e","FriendPoint":100,"Rank":9}])");
    std::string places;
    for (auto& entry : FriendDataController::GetFriendListRankingData())
        places += entry.FriendId + std::to_string(entry.RankingNum) + " ";
    // Points decide first, then the higher Rank, then the id: e, b and c all have 100. They share
    // place 1, and me with 90 follows at 2, not at 4.
    EXPECT_EQ(places, "e1 b1 c1 me2 d3 ");
    EXPECT_EQ(PlacesWithGaps({100, 80, 80, 50}), (std::vector{1, 2, 2, 4}));
    EXPECT_EQ(PlacesWithGaps({0, 0, 0}), (std::vector{1, 1, 1}));
}

TEST_F(FriendDataTest, RecencyNamesTheLargestUnit) {
    Load({{"language",
           "id,key,japanese\n1,FriendLastLoginTimeTenDays,long\n2,FriendLastLoginTimeDay,{0}d\n"
           "3,FriendLastLoginTimeHour,{0}h\n4,FriendLastLoginTimeMin,{0}m\n"}});
    Answer("");
    // Units are rounded down: 863,999 seconds are just short of ten days and give 9d, one more
    // second gives the fixed text. A time 130 seconds ahead counts by its distance, 2m.
    const std::pair<int, const char*> cases[] = {{864'000, "long"}, {863'999, "9d"}, {86'400, "1d"}, {86'399, "23h"},
                                                 {3600, "1h"},      {2400, "40m"},   {0, "0m"},      {-130, "2m"}};
    for (const auto& [ago, text] : cases) EXPECT_EQ(RecencyText(Now - ago), text);
}

TEST_F(FriendDataTest, TheNextLimitIsTheFirstRankThatAllowsMore) {
    Load({{"player_rank", "id,max_friend_num\n1,10\n2,10\n3,15\n4,15\n5,20\n"}});
    // Rank 2 still allows 10, so from rank 1 the next step is rank 3. The last rank has no next
    // one and gives 0; rank 6 has no row and gets a limit of 1.
    for (const auto& [rank, most, next] : {std::tuple{1, 10, 3}, {4, 15, 5}, {5, 20, 0}, {6, 1, 0}}) {
        Answer(R"("Player":{"Rank":)" + std::to_string(rank) + "}");
        EXPECT_EQ(FriendDataController::GetMaxFriendList(), most);
        EXPECT_EQ(FriendDataController::GetNextFriendNumUpRank(), next);
    }
}

TEST_F(FriendDataTest, TodaysListsOutlastAnEmptyAnswerButNotTheDay) {
    Load({});
    auto& data = FriendDataController::Instance();
    Answer("", R"("FriendHelpInfo":["1","2","3","4","5","6","7","8","9"])");
    data.TakeDayLists(FriendAPIService::Answer());
    // 9 is in the list already, so it stays at nine entries; the tenth different id tips the
    // value.
    data.SaveHelpList.Add("9");
    EXPECT_FALSE(data.GetHelpCountBtn()->Value());
    data.SaveHelpList.Add("10");
    Answer("");
    data.TakeDayLists(FriendAPIService::Answer());
    EXPECT_TRUE(data.GetHelpCountBtn()->Value());
    // One day later the same answer, which names no list, empties it.
    GameEngine::GameTime::Init(Now + 86'400);
    data.TakeDayLists(FriendAPIService::Answer());
    EXPECT_EQ(data.SaveHelpList.Count(), 0);
}

TEST_F(FriendDataTest, BadgesCountEntriesByKind) {
    Load({});
    const auto counts = [] {
        std::string text;
        // One digit for each kind, in the order 0 to 3.
        for (int kind = 0; kind < 4; ++kind)
            text += std::to_string(FriendBadgeBroadcaster::Instance().Count(EFriendBadge(kind)).Value());
        return text;
    };
    EXPECT_EQ(counts(), "0000");
    // The Count of 7 adds nothing, since entries are counted. Of the five entries only three
    // belong to a kind.
    Answer(R"("PushInfo":[{"Action":1,"Count":7},{"Action":1},{"Action":3},{"Action":5},{"Action":8}])");
    EXPECT_EQ(counts(), "0210");
    // A new list replaces the old counts, so kinds 1 and 2 fall back to 0.
    Answer(R"("PushInfo":[{"Action":2},{"Action":4}])");
    EXPECT_EQ(counts(), "1001");
}
