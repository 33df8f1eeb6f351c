/*
 * Checks what the client tells of an event: the ladder of rewards, the offers of its shop, the
 * prologues that are due and the state of a prize box. Each test loads a few rows of its own.
 * Where time or progress matters, it gives an answer of the server before it asks the rule, since
 * the rule reads both from the model. Ladder and offers are flattened into one string and
 * prologues into a list of ids, so their order is checked along with their contents.
 */
#include "Player.h"
#include "gacha/boxgacha/BoxGachaDataController.h"
#include "gacha/events/EventPrologues.h"
#include "gacha/events/EventRewardDialog.h"
#include "gacha/events/EventShopDialog.h"

using namespace ZQ;
using namespace ZQ::Event;

using EventRules = Player;

TEST_F(EventRules, TheLadderTellsAtWhichTotalEachStepIsReached) {
    // Each step asks 10 more than the one before. Ladder 1 returns from step 4 to step 2, ladder 2
    // repeats its last step (-1), and ladder 3 ends after its second (0).
    Load({{"event_step",
           "id,group_id,step,next_step,requirement\n"
           "1,1,1,2,10\n2,1,2,3,10\n3,1,3,4,10\n4,1,4,2,10\n"
           "5,2,1,2,10\n6,2,2,-1,10\n"
           "7,3,1,2,10\n8,3,2,0,10\n"}});
    // With no claims counted, the total decides: at 55, step 3 was passed at 30 and comes round
    // again at 60. With claims, their number decides: after 2 the third is due, at 30, whatever
    // the total. Step 1 lies outside the loop, so once passed it stays at 10 and goes to the end.
    const struct {
        int ladder, step, claimed, total;
        const char* listed;  // step@total; * is the one to claim, + one that was
    } cases[] = {
        {1, 1, 0, 5, "1@10* 2@20 3@30 4@40 "},
        {1, 3, 0, 25, "3@30* 4@40 2@50 1@10+ "},
        {1, 3, 0, 55, "3@60* 4@70 2@80 1@10+ "},
        {1, 3, 2, 55, "3@30* 4@40 2@50 1@10+ "},  // a lap behind with the claims
        {1, 2, 4, 41, "2@50* 3@60 4@70 1@10+ "},
        {1, 4, 3, 40, "4@40* 2@50 3@60 1@10+ "},
        {2, 2, 0, 57, "2@60* 1@10+ "},
        {2, 2, 3, 57, "2@40* 1@10+ "},
        {3, 3, 2, 99, "1@10+ 2@20+ "},
    };
    for (auto& c : cases) {
        MEvent event;
        event.m_event_step_group_id = c.ladder;
        const EventStepInfo info{.TotalCount = c.total, .Step = c.step, .StepCount = c.claimed};
        std::string listed;
        for (auto& cell : StepLadder(event, &info))
            listed += engine::Format("{0}@{1}{2} ", cell.m_MData->step, cell.TargetCount,
                                     cell.IsTarget ? "*"
                                     : cell.IsGet  ? "+"
                                                   : "");
        EXPECT_EQ(listed, c.listed);
    }
}

TEST_F(EventRules, OffersWaitForTheirPredecessorAndCloseWithTheEvent) {
    // Offer 2 waits until offer 1 is sold out, and offer 4 names a predecessor that no row has, so
    // it is never listed. Offer 2 has no end of its own and takes the event's; offer 3 has a later
    // one and outlasts the event.
    Load({{"event_shop",
           "id,group_id,limit_count,preb_m_event_shop_id,end_at\n"
           "1,1,3,0,2024-01-03 00:00:00\n2,1,1,1,\n3,1,0,0,2024-02-01 00:00:00\n4,1,1,9,\n"}});
    MEvent event;
    event.m_event_shop_group_id = 1;
    event.end_at = "2024-01-05 00:00:00";
    // A count of -1 means no limit. Buying 4 of 3 leaves 0, not -1, which would read as unlimited,
    // and the sold-out offer moves to the end. An offer is gone at the very second of its end.
    const std::tuple<const char*, int, const char*> cases[] = {{"2024-01-01", 1, "1:2 3:-1 "},
                                                               {"2024-01-01", 4, "2:1 3:-1 1:0 "},
                                                               {"2024-01-03", 3, "2:1 3:-1 "},
                                                               {"2024-01-05", 3, "3:-1 "}};
    for (auto [now, bought, expected] : cases) {
        Answer(now);
        std::string listed;
        for (auto& offer :
             ShopOffers(event, {std::make_shared<EventShopLimitCountInfo>(EventShopLimitCountInfo{1, bought})}))
            listed += engine::Format("{0}:{1} ", offer.m_MData->id, offer.BuyableCount);
        EXPECT_EQ(listed, expected) << now;
    }
}

TEST_F(EventRules, ProloguesAreDueByWhatWasEarnedAndNotRead) {
    // Prologue 3 asks for another item than the event's and prologue 5 for a story that has no
    // row, so neither is ever due.
    Load({{"story", "id\n1\n2\n3\n4\n"},
          {"event_prologue",
           "id,group_id,step,need_m_event_item_id,need_amount,m_story_id,end_at\n"
           "1,1,2,7,100,1,\n2,1,1,0,0,2,2024-01-02 00:00:00\n3,1,3,8,0,3,\n4,1,4,0,0,4,\n5,1,5,0,0,99,\n"}});
    MEvent event;
    event.m_event_prologue_group_id = 1;
    event.m_event_item_id = 7;
    // What was earned in total counts, not what is left: 0 in hand of 100 earned opens prologue 1.
    // The last answer does not repeat the 100, yet prologue 1 stays due, because an answer leaves
    // alone what it does not mention.
    const std::tuple<const char*, const char*, std::vector<int>, bool> cases[] = {
        {"2024-01-01", R"("PlayerEventStep":[{"MEventItemId":7,"Count":99,"TotalCount":99}])", {2, 4}, true},
        {"2024-01-01", R"("PlayerEventStep":[{"MEventItemId":7,"Count":0,"TotalCount":100}])", {1, 2, 4}, true},
        {"2024-01-02", R"("PlayerStoryMemory":{"ReadSubMStoryIds":"4"})", {1}, false}};
    for (auto& [now, state, expected, tips] : cases) {
        Answer(now, state);
        const auto due = EventPrologues::DueFor(event);
        std::vector<int> ids;
        for (auto& row : due.queue) ids.push_back(row->id);
        EXPECT_EQ(ids, expected) << state;
        EXPECT_EQ(due.isForceHowToUse, tips) << state;
    }
}

TEST_F(EventRules, ABoxClosesAtItsLimitWithPrizesInside) {
    Load({{"event_box_gacha", "id,limit_count\n1,2\n"},
          {"event_box_gacha_settings", "id,m_event_box_gacha_id,step,m_event_box_gacha_deck_group_id\n1,1,0,1\n"},
          {"event_box_gacha_deck",
           "id,group_id,res_type,res_id,res_amount,order_index\n1,1,Coin,1,5,3\n2,1,Coin,1,5,2\n3,1,Coin,1,9,1\n"}});
    using BoxGacha::BoxGachaInfo;
    EXPECT_EQ(BoxGachaInfo::Full(1).GetRemainingCountByItem(EResourceType::Coin, 1, 5), 2);
    // The inner list holds the prizes still in the box. Of three, two left means one draw, under
    // the limit of 2; one left means two draws, and the box is closed though a prize remains.
    const BoxGachaInfo open({1, {1, 3}}), closed({1, {1}});
    EXPECT_TRUE(open.IsEnableDraw());
    EXPECT_TRUE(open.Gives(1));
    EXPECT_FALSE(open.Gives(2));
    // Prize 3 comes first because its order_index is the lowest.
    EXPECT_EQ(open.GetRewardInfo().front()->id, 3);
    EXPECT_EQ(open.GetRemainingCountByItem(EResourceType::Coin, 1, 5), 1);
    EXPECT_FALSE(closed.IsEnableDraw());
}
