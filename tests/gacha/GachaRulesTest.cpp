/*
 * Checks the client's rules for gachas: which are listed, which step is next, when a discount
 * returns, and how drawn cards are marked and presented. A fixture loads one small set of tables,
 * in which each gacha differs by the one rule it stands for. Tests then play the server: Say puts
 * an answer into the model and has GachaService take it in, and only afterwards are the rules
 * asked. Statuses are kept from one answer to the next, so the order of the cases within a test
 * matters.
 */
#include "Player.h"
#include "content/GachaLookups.h"
#include "content/Hooks.h"
#include "gacha/Register.h"
#include "gacha/draw/GachaAnswer.h"
#include "gacha/draw/GachaService.h"

using namespace ZQ;

namespace {

struct GachaRules : Player {
    void SetUp() override {
        // For gachas 1 to 4 the ids of gacha, setting and cost are equal, which lets a test use
        // one number for all three. Setting 53 leads to a step 7 that does not exist.
        Load({{"gacha",
               "id,gacha_type,start_at,end_at,limit_after_register_hours,limit_count,is_disable_for_limit_count,order_"
               "index\n"
               "1,Normal,2024-01-01 00:00:00,2024-01-05 00:00:00,0,0,false,9\n"
               "2,Normal,,,48,0,false,2\n"
               "3,Normal,,,0,10,true,3\n"
               "4,Normal,,,0,10,false,4\n"
               "5,Stepup,,,0,0,false,5\n"
               "6,Beginner,,,0,0,false,6\n"
               "7,Normal,,,0,0,false,0\n"    // without settings
               "8,Stepup,,,0,0,false,0\n"},  // without a first step
              {"gacha_settings",
               "id,m_gacha_id,step,next_step,m_gacha_pick_up_group_id\n1,1,0,-1,0\n2,2,0,-1,0\n3,3,0,-1,0\n4,4,0,-1,0\n"
               "51,5,1,2,1\n52,5,2,-1,2\n53,5,3,7,1\n6,6,0,-1,0\n8,8,2,-1,0\n"},
              {"gacha_pickup_card", "id,group_id,m_card_id\n1,1,1\n2,2,2\n"},
              {"gacha_cost",
               "id,m_gacha_setting_id,discount_reset_type,discount_end_at,is_disable_discount_end\n"
               "1,1,OnceDaily,,true\n2,2,OneTimeOnly,,false\n3,3,Unlimited,2024-01-02 00:00:00,false\n4,4,None,,false\n"
               "5,51,None,,false\n6,6,None,,false\n8,8,None,,false\n"},
              {"card", "id,m_card_rarity_id,m_card_base_group_id\n1,1,1\n2,3,1\n"},
              {"card_base", "id,group_id,level\n1,1,1\n2,1,2\n3,1,3\n"}});
    }
    // A status of one gacha with one discount, last used at the given date. Doubled braces stand
    // for single ones in the result. The default cost 0 matches no row, so such a status says
    // nothing of discounts.
    static std::string Status(int gacha, int setting, int count, int cost = 0, const char* used = "2024-01-01") {
        return engine::Format(R"("GachaStatus":[{{"MGachaId":{0},"MGachaSettingId":{1},"TotalCount":{2},)"
                              R"("GachaCostDiscounts":[{{"MGachaCostId":{3},"LastGachaEndAt":{4}}}]}}])",
                              gacha, setting, count, cost, At(used));
    }
    // The player signed up on 2024-01-01, from which the hours after registration count. A step of
    // 999 puts the lessons behind them. The service is updated after the answer, since it works
    // from what the model holds.
    static void Say(const char* date, const std::string& results = "", int tutorialStep = 999) {
        Answer(date,
               engine::Format(R"("Player":{{"TutorialStep":{0},"SignUpAt":{1}}})", tutorialStep, At("2024-01-01")),
               results);
        GachaService::Instance().UpdateGachaData();
        GachaService::Instance().UpdateGachaSettings();
    }
    static std::vector<int> Active() {
        std::vector<int> ids;
        for (auto& gacha : GachaService::Instance().ActiveGachas()) ids.push_back(gacha->id);
        return ids;
    }
    static Row<MGachaCost> Cost(int id) { return MasterDataManage::Get<MGachaCost>(id); }
    static GachaAnswer Drawn(int cost, std::vector<int> cards, CardSnapshot before = {}) {
        // A copy, so that the made-up changes do not get into the model. The first change is not a
        // card and has to be passed over: the marks are expected for the cards alone.
        API::ZQAPIInformation answer = *API::ZQGameModel::GetInstance()->ApiInfo;
        std::vector<std::shared_ptr<ResourceChangeInfo>> changes{
            std::make_shared<ResourceChangeInfo>(ResourceChangeInfo{61, 1})};
        for (const int id : cards) changes.push_back(std::make_shared<ResourceChangeInfo>(ResourceChangeInfo{10, id}));
        answer.ResourceChange = changes;
        return {Cost(cost), answer, before};
    }
};

}  // namespace

TEST_F(GachaRules, TimeAndCountsDecideWhatIsListedAndBrokenRowsCostOnlyTheirGacha) {
    // The list goes by order_index, so gacha 1 with its 9 comes last. Gacha 2 closes exactly 48
    // hours after sign-up. At 10 draws gacha 3 vanishes but gacha 4 stays, as only the former is
    // flagged for it. The last answer speaks of gacha 4 alone, and 3 remains hidden by its earlier
    // status.
    const std::tuple<const char*, std::string, std::vector<int>> course[] = {
        {"2024-01-01 00:00:00", "", {2, 3, 4, 5, 1}},
        {"2024-01-02 23:59:59", Status(3, 3, 9), {2, 3, 4, 5, 1}},
        {"2024-01-03 00:00:00", Status(3, 1, 10), {3, 4, 5, 1}},  // the setting is another gacha's: not believed
        {"2024-01-03 00:00:00", Status(3, 3, 10), {4, 5, 1}},
        {"2024-01-05 00:00:00", Status(4, 4, 10), {4, 5}},
    };
    for (auto& [date, status, listed] : course) {
        Say(date, status);
        EXPECT_EQ(Active(), listed) << date << status;
    }
}

TEST_F(GachaRules, TheLessonsKnowOnlyTheBeginnersGacha) {
    Say("2024-01-01", "", 0);
    EXPECT_EQ(Active(), std::vector{6});
    Say("2024-01-03", Status(3, 3, 10));
    // No answer comes between this and the question, so the statuses must survive it: gacha 3 is
    // still hidden by its 10 draws. The list is made anew by the update that follows.
    ForgetGachaOfTheLessons();
    GachaService::Instance().UpdateGachaSettings();
    EXPECT_EQ(Active(), (std::vector{4, 5, 1}));
}

TEST_F(GachaRules, AStepFollowsFromTheLastDrawAndPutsItsOwnCardsForward) {
    // The lookup of pickup cards learns the current step through this hook, so the test has to
    // connect it to the service.
    engine::The<ContentHooks>().GetCurrentStepupGachaSetting = [](auto& gacha) {
        return GachaService::Instance().GetCurrentStepupGachaSetting(gacha);
    };
    // Without a draw the first step is next. Setting 51 leads to 52, which has -1 and repeats
    // itself; 53 leads nowhere, so there is neither a step nor a card. Setting 51 puts card 1
    // forward and 52 card 2, hence the 50 taken off below.
    for (auto [drawn, next] : {std::pair{0, 51}, {51, 52}, {52, 52}, {53, 0}}) {
        Say("2024-01-01", drawn ? Status(5, drawn, 1) : "");
        Say("2024-01-01");  // an answer without the list changes nothing
        const auto gacha = MasterDataManage::Get<MGacha>(5);
        const auto step = GachaService::Instance().GetCurrentStepupGachaSetting(*gacha);
        EXPECT_EQ(step ? step->id : 0, next) << drawn;
        std::vector<int> cards;
        for (auto& card : CsvClassExtensions::PickupCards(*gacha)) cards.push_back(card->id);
        EXPECT_EQ(cards, next ? std::vector{next - 50} : std::vector<int>()) << drawn;
    }
}

TEST_F(GachaRules, DiscountsComeBackAsTheirKindSays) {
    // The discount was used at midnight. The daily one returns when the game day begins at 19:00,
    // not after 24 hours; the single one is still gone a year later. The unlimited one ignores its
    // use and stops at the second of its end.
    const std::tuple<int, const char*, bool> cases[] = {
        {1, "2024-01-01 18:59:59", false}, {1, "2024-01-01 19:00:00", true},  {2, "2025-01-01 00:00:00", false},
        {3, "2024-01-01 23:59:59", true},  {3, "2024-01-02 00:00:00", false}, {4, "2024-01-01 00:00:00", false}};
    Say("2024-01-01");
    EXPECT_TRUE(GachaService::Instance().CanUseDiscount(*Cost(2)));
    for (auto [cost, now, usable] : cases) {
        Say(now, Status(cost, cost, 1, cost));
        EXPECT_EQ(GachaService::Instance().CanUseDiscount(*Cost(cost)), usable) << cost << " " << now;
    }
}

TEST_F(GachaRules, CopiesCountUpToTheCardsCeilingWhetherOrNotItWasOwned) {
    using Marks = std::vector<GachaAnswer::IconSetting>;
    // The card has three levels, so there is room for two raises. A new card starts at 0, the next
    // copies bring 1 and 2, and the fourth changes nothing. A card owned at level 2 has one raise
    // left, at level 3 none. The count runs on within a single draw.
    const std::pair<int, Marks> cases[] = {
        {0, {{true, false, 0}, {false, true, 1}, {false, true, 2}, {false, false, 2}}},
        {2, {{false, true, 2}, {false, false, 2}}},
        {3, {{false, false, 2}}},
    };
    Say("2024-01-01");
    for (auto& [owned, expected] : cases) {
        CardSnapshot before;
        if (owned) before.cards.push_back({77, 1, owned});
        Marks marks;
        for (auto& copy : Drawn(4, std::vector(expected.size(), 1), before).copies) marks.push_back(copy.setting);
        EXPECT_EQ(marks, expected) << owned;
    }
}

TEST_F(GachaRules, OnlyTheRarestCardsGetTheGreatEntrance) {
    Say("2024-01-01");
    std::vector<int> cards(400, 2);
    cards.resize(500, 1);
    int entrances[3]{}, fresh = 0;
    for (auto& card : Drawn(4, cards).RollCards()) {
        entrances[int(card.rarity)] += card.isRarityUp;
        fresh += card.isNew;
    }
    EXPECT_EQ(entrances[0], 0);
    // The entrance is rolled for each card: 160 of 400 is a chance of 40%, with a standard
    // deviation of about 10, so 55 leaves over five of them.
    EXPECT_NEAR(entrances[2], 160, 55);
    // Only the first copy of each of the two cards is new.
    EXPECT_EQ(fresh, 2);
}

TEST_F(GachaRules, ADrawIsOfferedAgainByItsOwnAnswer) {
    // At 10 draws gacha 4 is still listed but can no longer be drawn. Cost 1 is disabled while its
    // discount is used up: not on the same day, again on the 3rd, and not on the 5th, when the
    // gacha has closed.
    const std::tuple<int, const char*, std::string, bool> cases[] = {
        {4, "2024-01-01", Status(4, 4, 9), true},    {4, "2024-01-01", Status(4, 4, 10), false},
        {5, "2024-01-01", Status(5, 51, 1), false},  {1, "2024-01-01", Status(1, 1, 1, 1), false},
        {1, "2024-01-03", Status(1, 1, 1, 1), true}, {1, "2024-01-05", "", false}};
    for (auto& [cost, now, status, again] : cases) {
        Say(now, status);
        const GachaAnswer answer = Drawn(cost, {1});
        // A newer answer without a status arrives before the question, as the player may do other
        // things while the cards are shown.
        Say(now);
        EXPECT_EQ(answer.CanRepeat(), again) << cost << " " << now << status;
    }
}
