/*
 * Checks the rules of production against answers that the tests write themselves, with no server.
 * A test puts the player's state in place with Answer or Orders and then asks a rule directly,
 * mostly through a table of cases whose name or index is printed on failure. The later tests place
 * a slot or a bubble on the canvas and let time pass to see what a countdown does. Many expected
 * values rest on the real tables that the fixture loads; the test of skill ranks brings its own.
 */
#include "ProductionApp.h"
#include "production/ProductionInfo.h"
#include "production/SkillUtility.h"
#include "production/box/MaterialBoxItem.h"
#include "production/manufacture/ManufactureNewPanel.h"
#include "production/slots/ProductionSlot.h"
#include "production/town/TownCreatingItemInfo.h"
#include "production/town/TownProduction.h"
#include "protocol/PlayerSkillService.h"
#include "support/TestTables.h"

using namespace ZQ;
using engine::Format;

namespace {

using Rules = ProductionApp;

// Keeps the order of the list, so the comparisons below check the sequence as well as the choice.
std::vector<int> IdsOf(const Productions& productions) {
    std::vector<int> ids;
    for (auto& production : productions) ids.push_back(production->ID);
    return ids;
}

}  // namespace

// A line of slots is written as the first letters of its states. With 3 unlocked, 5 at most and 2
// productions it is CCOPL: two in use, one open, one for sale, one locked. Nothing is for sale
// once the maximum is unlocked, and a production keeps its slot even when there are more of them
// than unlocked places. The first case shows 100 slots although 2000 are possible.
TEST_F(Rules, EveryProductionHasASlotAndOneMoreIsForSale) {
    struct {
        int unlocked, maximum, productions;
        std::string states;
    } cases[] = {{2, 2000, 1, "COP" + std::string(97, 'L')},
                 {3, 5, 2, "CCOPL"},
                 {4, 4, 1, "COOO"},
                 {2, 5, 3, "CCCPL"},
                 {2, 2, 3, "CCC"},
                 {0, 0, 0, ""}};
    for (auto& c : cases) {
        std::string states;
        for (auto state : SlotLine::States(c.unlocked, c.maximum, c.productions)) states += engine::NameOf(state)[0];
        EXPECT_EQ(states, c.states);
    }
}

// What was already picked uses up room for the next. With room for 8, the 5 flour fit but 4 milk
// more would make 9. Two orders of 7 do not fit into 10, so the real count matters and not the
// usual 5. With 992 flour held, one order gives 997 and a second would give 1002, past 999; the
// milk after it is still taken.
TEST_F(Rules, WhatIsCollectedTogetherFitsTogether) {
    struct {
        const char* what;
        int room, flourHeld;  // flour is limited to 999
        std::vector<Order> orders;
        // The sweep puts orders of the same material together, so 43 comes before 42, while the
        // town keeps the order of the list.
        std::vector<int> bySweep, inTown;
    } cases[] = {{"all fit", 14, 0, {{Flour, 5}, {Milk, 4}, {Flour, 5}}, {41, 43, 42}, {41, 42, 43}},
                 {"each alone, but not both", 8, 0, {{Flour, 5}, {Milk, 4}}, {41}, {41}},
                 {"the deck's extra counts", 10, 0, {{Flour, 7}, {Flour, 7}}, {41}, {41}},
                 {"its own limit", 2000, 992, {{Flour, 5}, {Flour, 5}, {Milk, 4}}, {41, 43}, {41, 43}},
                 {"nothing", 3, 0, {{Flour, 5}, {Milk, 4}}, {}, {}}};
    for (auto& c : cases) {
        Answer("\"Player\":{\"CookingMaterialCap\":" + std::to_string(c.room) +
               "},\"PlayerMaterialBox\":[{\"MResourceId\":31,\"MId\":1001,\"Count\":" + std::to_string(c.flourHeld) +
               "}]");
        const Productions finished = Orders(c.orders);
        EXPECT_EQ(IdsOf(ManufactureNewPanel::Receivable(finished)), c.bySweep) << c.what;
        EXPECT_EQ(IdsOf(TownProduction::GetProductionList(finished)), c.inTown) << c.what;
    }
}

TEST_F(Rules, OnlyPatternsOfThePlayersRankAreOffered) {
    for (auto [rank, patterns] : {std::pair(1, 1), {2, 2}}) {
        Answer("\"Player\":{\"Rank\":" + std::to_string(rank) + "}");
        EXPECT_EQ(ProductionService::CostumeRecipesInSet(1).size(), patterns);
    }
}

// Cacao has reached its 5 for the day. Pearl is named in both lists, and its weekly 3 of 10 is
// what counts; the 10 in the daily list would wrongly block it. Flour is named in neither.
TEST_F(Rules, LimitsFollowTheLastAnswerThatNamedThem) {
    constexpr int Cacao = 1015, Pearl = 3009;  // 5 a day, 10 a week
    Answer("", R"("MaterialProductionLimitDaily":[{"MMaterialId":1015,"Count":5},{"MMaterialId":3009,"Count":10}],
                  "MaterialProductionLimitWeek":[{"MMaterialId":3009,"Count":3}])");
    // An answer that names no limits must leave the earlier counts standing.
    Answer("");
    EXPECT_TRUE(TownProduction::IsExceededLimit(Cacao));
    EXPECT_FALSE(TownProduction::IsExceededLimit(Pearl));
    EXPECT_EQ(TownProduction::GetProductionCount(Pearl), 3);
    EXPECT_FALSE(TownProduction::IsExceededLimit(Flour));
}

// For times the rate is in ten-thousandths: 2000 takes a fifth off 3600 and leaves 2880. The
// result is not held at zero, so 12000 turns 100 into -20. For amounts the rate is simply added, 1
// + 2 = 3.
TEST_F(Rules, SkillsShortenTimesAndRaiseAmounts) {
    using enum ECardSkill;
    struct {
        ECardSkill skill;
        int rate, base, applied;
    } cases[] = {{CookingCraftTime, 0, 3600, 3600},
                 {CookingCraftTime, 2000, 3600, 2880},
                 {CookingCraftTime, 10000, 3600, 0},
                 {CookingProductionTime, 12000, 100, -20},
                 {CookingCraftAmount, 2, 1, 3}};
    for (auto& c : cases) {
        PlayerSkillService::Instance().playerSkillInfos = {
            std::make_shared<PlayerSkillInfo>(PlayerSkillInfo{.MId = int(c.skill), .RateOfUp = c.rate})};
        EXPECT_EQ(SkillUtility::GetSkillAppliedValue(c.skill, c.base, 0, 0), c.applied) << engine::NameOf(c.skill);
    }
}

// Reaching a total moves the skill on, so 10 points already give rank 2. The last rank has no
// successor and still holds at 30; at 31 there is no rank, written here as 0, yet the skill still
// counts as being at the last one.
TEST_F(Rules, ASkillsRankIsTheOneBeingWorkedOn) {
    const TestTables tables{{"skill", "id,m_skill_rank_group_id\n6,1\n"},
                            {"skill_rank", "id,group_id,level,total_point,unlock_at_rank\n1,1,1,10,1\n2,1,2,30,5\n"}};
    Answer(R"("Player":{"Rank":5})");
    struct {
        int exp, rank;
        bool isLast, isOpen;
    } cases[] = {
        {0, 1, false, true}, {10, 2, false, true}, {11, 2, false, false}, {30, 2, true, false}, {31, 0, true, false}};
    for (auto& c : cases) {
        const PlayerSkillInfo skill{.MId = 6, .TotalExp = c.exp};
        const auto rank = SkillUtility::GetMSkillRank(skill);
        EXPECT_EQ(rank ? rank->id : 0, c.rank) << c.exp;
        EXPECT_EQ(SkillUtility::IsLastSkillRank(skill), c.isLast) << c.exp;
        EXPECT_EQ(SkillUtility::IsSkillUnLock(skill), c.isOpen) << c.exp;
    }
}

// Cooking counts 1 + 2 + 5 = 8, and the entry with a count of 0 is not listed. Equal times are
// ordered by id in both directions, so 1004 stays before 5101. Narrowing by material type or
// recipe shortens the list but leaves the count at 8, whereas the goods category Drink narrows
// both.
TEST_F(Rules, TheBoxFiltersSortsAndCounts) {
    using namespace MaterialBox;
    Answer(R"("PlayerMaterialBox":[{"MResourceId":32,"MId":5101,"Count":1,"CreatedAt":5},
        {"MResourceId":31,"MId":1004,"Count":2,"CreatedAt":5},{"MResourceId":31,"MId":1001,"Count":5,"CreatedAt":9},
        {"MResourceId":31,"MId":1002,"Count":0},{"MResourceId":31,"MId":2001,"Count":7},{"MResourceId":31,"MId":77,"Count":1}],
        "PlayerGoodsBox":[{"MId":101,"Count":2},{"MId":102,"Count":1},{"MId":202,"Count":4}])");
    constexpr auto Cooking = EProductionCategory::Cooking;
    struct {
        BoxFilter filter;
        ESort sort;
        std::vector<int> ids;
        int count;
    } cases[] = {{{Cooking}, ESort::GotAtUp, {1004, 5101, 1001}, 8},
                 {{Cooking}, ESort::GotAtDown, {1001, 1004, 5101}, 8},
                 {{Cooking}, ESort::NameUp, {5101, 1001, 1004}, 8},
                 {{.category = Cooking, .materialType = EMaterialType::CookingSpice}, {}, {1004}, 8},
                 {{.category = Cooking, .recipeCategory = Cooking}, {}, {5101}, 8},
                 {{Cooking, true}, {}, {101, 102}, 3},
                 {{Cooking, true, {}, Cooking, EGoodsSelectedDetailType::None, EUIGoodsCategory::Drink}, {}, {102}, 1}};
    for (auto& c : cases) {
        std::vector<int> ids;
        for (auto& entry : c.filter.List(c.sort)) ids.push_back(entry->MId);
        EXPECT_EQ(ids, c.ids) << &c - cases;
        EXPECT_EQ(c.filter.Count(), c.count) << &c - cases;
    }
    Answer(R"("PlayerGoodsBox":[{"MId":101,"Count":2000000000},{"MId":102,"Count":2000000000}])");
    // The sum of 4,000,000,000 does not fit an int and is held at the largest one. The extra
    // parentheses keep the macro from splitting its arguments at the comma in the braces.
    EXPECT_EQ((BoxFilter{Cooking, true}.Count()), 2147483647);
}

// Pieces in the room are taken off what is held: two of 202 stand there, so holding 2 leaves none
// to sell and holding 3 leaves one. Tiles count the same way through the list given as the third
// argument.
TEST_F(Rules, WhatStandsInTheRoomIsNotForSale) {
    using namespace MaterialBox;
    Answer(R"("PlayerRoomBuilding":[{"MGoodsId":202},{"MGoodsId":202},{"MGoodsId":2001}])");
    const auto goods = [](int id, int count) {
        PlayerGoodsInfo held;
        held.MId = id, held.Count = count;
        return std::make_shared<PlayerBoxGoodsInfo>(held);
    };
    EXPECT_FALSE(MaterialBoxItemData::SetInfo(goods(202, 2), nullptr)->IsSellable());
    EXPECT_TRUE(MaterialBoxItemData::SetInfo(goods(202, 3), nullptr)->IsSellable());
    EXPECT_FALSE(
        MaterialBoxItemData::SetInfo(goods(244, 1), nullptr, ReadTiles(R"([{"MId":244,"Other":1}])"))->IsSellable());
    // Text that is no list of tiles gives an empty list and does not throw.
    for (auto* noTiles : {"", "null", "[{", "7"}) EXPECT_TRUE(ReadTiles(noTiles).empty()) << noTiles;

    Answer(R"("PlayerMaterialBox":[{"MResourceId":31,"MId":2001,"Count":1}])");
    EXPECT_EQ(MaterialBoxItemData::SetInfo(PlayerState().PlayerMaterial[0], nullptr)->SettingCount, 0)
        << "a material only shares its number with a piece";
}

TEST_F(Rules, ASlotFinishesByItself) {
    const auto slot = Nuvo::Res::Instantiate("Prefabs/Production/Parts/ProductionSlot", canvas)->Get<ProductionSlot>();
    int ends = 0;
    slot->CountDownFinishCallback = [&] { ++ends; };
    const Productions running = Orders({{Flour, 5, 100}, {Milk, 4, 2}, {Milk, 4, 100}});
    // Replacing the first production calls its callback at once. Asking for Finished has no effect
    // while the second still has 2 seconds to run.
    slot->SetProductionInfo(running[0]).SetProductionInfo(running[1]).SetState(ProductionSlotState::Finished);
    EXPECT_EQ(slot->State(), ProductionSlotState::Current);
    EXPECT_EQ(ends, 1) << "for the one that was replaced";
    Seconds(2.5);
    EXPECT_EQ(slot->State(), ProductionSlotState::Finished);
    EXPECT_EQ(ends, 2);
    // The last production has 100 seconds left, so a third call could come only from replacing or
    // destroying, and neither may cause one here.
    slot->SetProductionInfo(running[2]).node->Destroy();
    Frames(2);
    EXPECT_EQ(ends, 2);
}

TEST_F(Rules, TheTownShowsWhatFinishesNext) {
    const auto bubble = Nuvo::Res::Instantiate<TownCreatingItemInfo>(canvas);
    bubble->category = CreatingItemCategory::COOK_MATERIAL;
    // The order with -5 is already finished and is passed over; of the others the one with 2
    // seconds ends first.
    const Productions orders = Orders({{Flour, 5, 600}, {Milk, 4, 2}, {Milk, 4, -5}});
    Frames(2);
    EXPECT_EQ(bubble->ProductionInfo(), orders[1]);
    Seconds(4);
    EXPECT_EQ(bubble->ProductionInfo(), orders[0]);
    // About 596 of the 600 seconds are left, which reads 00:09:56. The last digit is left out so
    // that a frame more or less does not matter.
    EXPECT_TRUE(bubble->node->FindDeep("countdown")->Get<engine::Label>()->text.starts_with("00:09:5"));
    Orders({});
    Seconds(0.5);
    EXPECT_FALSE(bubble->node->FindDeep("baseImage")->IsActive());
}

TEST_F(Rules, APlainRecordCountsDownToItsWord) {
    std::vector<std::string> shown;
    const ProductionInfo info{.CompleteAt = GameEngine::GameTime::Timestamp() + 2};
    // The callback gets a text for each second and the word one step after zero, so 3.5 seconds
    // cover all four.
    Go(info.RemainingTimeDisplay([&](const std::string& text) { shown.push_back(text); }));
    Seconds(3.5);
    EXPECT_EQ(shown, (std::vector<std::string>{"00:00:02", "00:00:01", "00:00:00", "できたよ!"}));
}
