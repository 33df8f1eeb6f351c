/*
 * Checks what the player is told about missions: their status, which are on offer, the cells of
 * their conditions and their rewards. A test loads small tables of its own, gives the player's
 * record through Answer and then asks TaskInfo or one of the mission classes. The tables name just
 * the columns a test needs, and an id that appears in no table is used on purpose in places.
 * Several results depend on the clock, which stands at about 1700000000, so times just before and
 * after it mark the borders.
 */
#include "progression/Player.h"
#include "progression/missions/MissionDataController.h"
#include "progression/missions/MissionRewards.h"
#include "progression/missions/MissionUtility.h"
#include "progression/rank/PlayerRankInfo.h"

using namespace ZQ;
using namespace ZQ::Mission;
using MissionsTest = PlayerTest;

// Ends with a line break, so a test can append its rows directly.
static const std::string Conditions = "id,condition_type,arg1,arg2,arg3,arg4,arg5,arg6,arg7,arg8\n";

TEST_F(MissionsTest, TheStatusFollowsFromTheRecordAndTheClock) {
    Load({{"task", "id,clear_m_task_condition_id\n1,1\n"},
          {"task_condition", Conditions + "1,GoodCount,2,0,0,0,0,0,0,0\n"}});
    using enum ETaskStatus;
    // An end equal to the present second is still in time, while one second earlier the mission
    // has failed, even with its count reached. A failed mission can be requested again after its
    // retry time only if it is shown when failed. One whose reward was received stays Received
    // until that time has passed.
    const std::pair<const char*, ETaskStatus> cases[] = {
        {R"("Status":2,"Arg1Count":1)", Play},
        {R"("Status":2,"Arg1Count":2)", Complete},
        {R"("Status":2,"EndAt":1700000000)", Play},
        {R"("Status":2,"Arg1Count":2,"EndAt":1699999999)", Fail},
        {R"("Status":5,"RetryEndAt":1)", Fail},
        {R"("Status":5,"RetryEndAt":1,"IsShowWhenFailed":true)", Request},
        {R"("Status":4,"RetryEndAt":1700000001)", Received},
        {R"("Status":4,"RetryEndAt":1699999999)", Request}};
    for (const auto& [record, status] : cases) {
        Answer(std::string(R"("PlayerTask":[{"MTaskId":1,)") + record + "}]");
        EXPECT_EQ(TaskInfo(1).Status(), status) << record;
    }
}

TEST_F(MissionsTest, WhatIsOffered) {
    Load({{"task",
           "id,task_type,is_enable,view_m_task_condition_id,play_m_task_condition_id,clear_limit_count,end_at\n"
           "1,Normal,true,0,0,0,\n"
           "2,Normal,false,0,0,0,\n"
           "3,Normal,true,99,0,0,\n"  // no such condition
           "4,Normal,true,1,0,0,\n"   // after 5
           "5,Normal,true,0,0,1,\n"   // cleared
           "6,Normal,true,0,2,0,\n"   // locked
           "7,Normal,true,0,0,0,\n"   // held
           "8,Daily,true,0,0,0,\n"    // done for today
           "9,Card,true,0,0,0,\n"
           "10,Normal,true,0,0,0,2020-01-01 00:00:00\n"},
          {"task_condition", Conditions + "1,ClearTask,5,0,0,0,0,0,0,0\n2,PlayerRank,3,0,0,0,0,0,0,0\n"}});
    Answer(
        R"("Player":{"Rank":2},"PlayerTask":[{"MTaskId":7,"Status":2},{"MTaskId":8,"Status":4,"RetryEndAt":1700000500}])");
    // Task 5 has been cleared once. That uses up its limit of 1 and also meets the condition of
    // task 4, so 5 disappears and 4 appears.
    MissionDataController::Instance().clearList = {{{5, 1}}};
    // The flag decides about locked missions: task 6 needs rank 3 while the player has 2, so it is
    // listed for false and dropped for true. Task 9 is missing for its type and task 10 because
    // its end has passed.
    EXPECT_EQ(MissionUtility::GetShowTaskIdList(false), (std::vector{1, 4, 6}));
    EXPECT_EQ(MissionUtility::GetShowTaskIdList(true), (std::vector{1, 4}));
}

// The table is open on Tuesday and Wednesday, so it does not matter which side of midnight the
// server's zone is on. Moving the computer's clock by three days would make it Friday or Saturday,
// both closed, and the mission must still be open.
TEST_F(MissionsTest, ItsWeekdayIsTheServersWhateverTheComputersDate) {
    Load(
        {{"task_weekly_calendar",
          "id,monday,tuesday,wednesday,thursday,friday,saturday,sunday\n1,false,true,true,false,false,false,false\n"}});
    Answer({});  // on a Tuesday, which is a Wednesday in the east
    for (const int days : {0, 3}) {
        engine::The<engine::Clock>().MoveUtc(days * 86'400);
        EXPECT_TRUE(MissionUtility::IsOpenDayOfTheWeekMission(1)) << days;
    }
}

TEST_F(MissionsTest, OnlyARankThatIsNotReachedIsLacking) {
    Load({{"task",
           "id,task_type,is_enable,view_m_task_condition_id,play_m_task_condition_id\n1,Normal,true,1,2\n2,Normal,true,"
           "0,2\n"},
          {"task_condition", Conditions + "1,ClearTask,5,0,0,0,0,0,0,0\n2,PlayerRank,3,0,0,0,0,0,0,0\n"}});
    Answer(R"("Player":{"Rank":2})");
    EXPECT_EQ(TaskInfo(1).LackingRank(), 3);
    Answer(R"("Player":{"Rank":3})");
    EXPECT_EQ(TaskInfo(1).LackingRank(), std::nullopt);
    // Both tasks need rank 3, but task 1 stays hidden until task 5 is cleared, so the new rank
    // names only task 2.
    const auto named = Rank::PlayerRankInfo::GetMTaskList(3);
    ASSERT_EQ(named.size(), 1u) << "the new rank names what is on offer";
    EXPECT_EQ(named[0]->id, 2);
}

TEST_F(MissionsTest, ConditionsBecomeCells) {
    // A cell is "x" when it is met and "-" when not, "o" with the placeholder, and has its jump behind it.
    const struct {
        // The number in a cell is its jump: 11 for the first and 12 for the second, as in
        // task_jump, and 0 for none. Cells that are met have 0 here. The same unmet condition also
        // gets 0 at Status 1 and 5.
        const char *condition, *record, *cells;
        bool isComplete = false;
    } cases[] = {
        {"CreateCookingGoods,1,1,1,2,1,9,0,0", R"("Status":2,"Arg1Count":1,"Arg2Count":2)", "x0 x0 -o0", true},
        {"CreateCookingGoods,1,2,1,1,0,0,0,0", R"("Status":2,"Arg2Count":1)", "-o11 x0"},
        {"CreateCookingGoods,1,2,0,0,0,0,0,0", R"("Status":5)", "-0"},
        {"CreateCookingGoods,1,2,0,0,0,0,0,0", R"("Status":1)", "-o0"},
        {"FurnitureTypeMyRoom,3,1,77,1,3,1,0,0", R"("Status":2)", "-o11"},
        {"CustomizeMyRoom,0,0,2,2,0,0,0,0", R"("Status":2)", "x0", true},
        {"EnhancedCardSpecifiedRarity,5,0,0,0,0,0,0,0", R"("Status":2,"Arg1Count":1)", ""},
        {"SpecifiedProduction,1,1,1,1,0,0,1,3", R"("Status":2,"Arg1Count":1,"Arg2Count":1,"Arg4Count":2)", "x0 -o12"},
        {"SpecifiedProductionMaterialAndGoods,1,1,1,2,1,1,0,0", R"("Status":2,"Arg1Count":1,"Arg3Count":1)", "-0 x0"},
        {"TasteFurnitureFloorWallMyRoom,7,1,7,1,0,0,0,0", R"("Status":2)", "x0", true},
        {"DeliveryFurniture,2,1,0,0,0,0,0,0", R"("Status":2)", "x0", true},
        {"DeliveryFurniture,2,2,0,0,0,0,0,0", R"("Status":2)", "-o11"}};  // one of the two stands in the room
    for (const auto& c : cases) {
        Load({{"task", "id,clear_m_task_condition_id,m_task_jump_group_id\n1,1,1\n"},
              {"task_condition", Conditions + "1," + c.condition + "\n"},
              {"task_jump", "id,group_id,cell_number,m_function_jump_id\n1,1,1,11\n2,1,2,12\n"},
              {"card_rarity", "id,rarity\n5,SR\n"},
              {"goods", "id,furniture_type,m_goods_taste_id\n1,Floor,7\n2,Bed,7\n"}});
        // The room holds one bed and a floor of goods 1. The floor is JSON text inside a JSON
        // string, hence the escaped quotes. Two beds are owned and one is free, so delivering one
        // is met and delivering two is not.
        Answer(
            std::string(
                R"("PlayerGoodsBox":[{"MId":2,"Count":2,"RemainderCount":1}],"PlayerRoomBuilding":[{"MGoodsId":2}],"PlayerRoomFloor":[{"MGoodsFloorId":"[{\"MId\":1}]"}],)") +
            R"("PlayerTask":[{"MTaskId":1,)" + c.record + "}]");
        const auto record = TaskInfo(1).info;
        std::string cells;
        for (auto& property : MissionUtility::GetConditionPropertys(1, record)) {
            const auto& cell = BaseOf(property.conditionData);
            cells += std::string(cells.empty() ? "" : " ") + (cell.IsCheck ? "x" : "-") +
                     (cell.IsShowEmptyImage ? "o" : "") + std::to_string(cell.FunctionJumpId);
        }
        EXPECT_EQ(cells, c.cells) << c.condition;
        EXPECT_EQ(MissionUtility::IsPlayerTaskClears(record), c.isComplete) << c.condition;
    }
}

TEST_F(MissionsTest, RewardsAreMergedAndSplit) {
    Load({{"task", "id,m_task_rewards_group_id,m_task_bonus_rewards_group_id\n1,1,1\n2,1,2\n"},
          {"task_rewards", "id,group_id,res_type,res_id,res_amount\n1,1,EventItem,7,90\n"},
          {"task_bonus_rewards",
           "id,group_id,res_type,res_id,res_amount,end_at\n1,1,EventItem,7,10,\n2,2,EventItem,7,10,\n3,2,Coin,1,5,\n"
           "4,2,EventItem,7,500,2020-01-01 00:00:00\n"},
          {"event_item", "id\n7\n8\n"}});
    // Keeps the order of the icons, which the expectations therefore check too.
    const auto amounts = [](const MissionRewards::Icons& icons) {
        std::vector<int> all;
        for (auto& icon : icons) all.push_back(icon->amount);
        return all;
    };
    Answer(
        "",
        R"("ResourceChange":[{"GetResType":62,"GetResId":7,"GetAmount":150},{"GetResType":62,"GetResId":8,"GetAmount":4},
        {"GetResType":62,"GetResId":9,"GetAmount":3},{"GetResType":30,"GetAmount":1,"IsChange":true,"ChangeResType":35,"ChangeAmount":2},
        {"GetResType":10,"GetAmount":1,"IsChange":true,"ChangeResType":61,"ChangeAmount":500}])");
    // Reward and bonus are the same item but stay apart as 90 and 10. In the second task, where a
    // coin comes as well, they are merged to 100. The 500 there ended in 2020 and are left out.
    EXPECT_EQ(amounts(MissionRewards::Promised(TaskInfo(1))), (std::vector{90, 10}));
    EXPECT_EQ(amounts(MissionRewards::Promised(TaskInfo(2))), (std::vector{100, 5}));
    // The 150 of item 7 come as two icons, 100 and 50. The 3 of item 9 are missing because
    // event_item has rows for 7 and 8 only, and the 500 of the last exchange are not shown either.
    EXPECT_EQ(amounts(MissionRewards::Granted(TaskInfo(1))), (std::vector{1, 2, 100, 50, 4}))
        << "no entry of 0, none without a row";
}
