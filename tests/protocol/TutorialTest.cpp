// How far the player is in the lessons, as the server and the device know it.
#include "engine/core/Files.h"
#include "protocol/CardRecords.h"
#include "protocol/GameModel.h"
#include "protocol/tutorial/AnimationCurveInfo.h"
#include "protocol/tutorial/TutorialManager.h"
#include "support/TestApp.h"

using namespace ZQ::Tutorial;
using enum ETutorialStep;

namespace {

// The server's step and the one kept on the device are set apart on purpose, to see which
// questions each of them can answer.
TEST(Tutorial, EitherStepAnswers) {
    TestApp app;
    ZQ::API::ZQGameModel::Create();
    auto& manager = TutorialManager::Instance();
    EXPECT_FALSE(TutorialManager::CanGetTutorialStep());
    manager.SetStep(999, false);
    manager.SetStep(44, false);
    // The 44 set after 999 doesn't undo the end of the lessons.
    EXPECT_TRUE(TutorialManager::IsEndAllStep());

    GameEngine::API::Model::ModelBase::Parse(R"({"UpdateInfo":{"Player":{"TutorialStep":52}}})");
    struct {
        // The step set on the device, the step asked about, and the answers expected from IsSame
        // and IsOver. The server's step stays 52 throughout. In the third case 1 << 12 added to
        // 1000 makes 5096, which counts the login bonus as over without being the same step,
        // whereas 999 does neither.
        int local;
        ETutorialStep asked;
        bool same, over;
    } cases[] = {
        {999, TS41_UserProfile_Register, true, true},
        {999, TS_ShowFirstLoginBonus, false, false},
        {1000 + (1 << 12), TS_ShowFirstLoginBonus, false, true},
        {44, TS_End, false, false},
    };
    for (auto& c : cases) {
        manager.SetStep(c.local, true);
        EXPECT_EQ(TutorialManager::IsSame(c.asked), c.same) << c.local;
        EXPECT_EQ(TutorialManager::IsOver(c.asked), c.over) << c.local;
    }
    TutorialManager::InitStep(4);  // another player on this device, who is only at the beginning
    EXPECT_FALSE(TutorialManager::IsEndAllStep());
    // Pins both ends of the range: the deck shows its effect from step 44 to 49, and no longer at
    // 50.
    for (auto [step, in] : {std::pair(43, false), {44, true}, {49, true}, {50, false}}) {
        manager.SetStep(step, true);
        EXPECT_EQ(PlayerDeckInfo().Status(), in ? EDeckStatus::Effect : EDeckStatus::None) << step;
    }
}

// With a duration of 2, time -0.5 is -0.25 of a round and wraps to 0.75, where the key says 30.
// Time 2 is a full round and wraps to the start, so it gives 10 and not the last key's 50.
TEST(Tutorial, CurvesRepeat) {
    AnimationCurveInfo info{.duration = 2, .curve = {{{0, 10}, {0.75f, 30}, {1, 50}}}};
    EXPECT_FLOAT_EQ(info.GetValue(-0.5f), 30);
    EXPECT_FLOAT_EQ(info.GetValue(2), 10);
    EXPECT_FLOAT_EQ(AnimationCurveInfo().GetValue(1), 1);
}

TEST(Tutorial, TheTableKnowsEachStep) {
    TestApp app;
    const auto& table = TutorialManager::Instance().StepData();
    EXPECT_TRUE(app.reports.empty());
    // Looks up each number from 1 to just below TS_End, so a gap in the table or a row filed under
    // the wrong step is found by its number.
    for (int step = 1; step < int(TS_End); ++step) {
        auto* element = table.Find(step);
        ASSERT_TRUE(element) << step;
        EXPECT_EQ(int(element->Step), step);
    }
    EXPECT_FALSE(table.Find(2024));
    EXPECT_FALSE(table.Find(TS_Completed));
    for (auto& element : table.Find(ETutorialRecoveryFlag::Step)) EXPECT_NE(element.RecoveryStep, TS_Completed);
    // A flag that can't be read as yes or no must throw instead of passing for one of them.
    EXPECT_THROW(TutorialStepData::Read("Step,IsHideUI\nTS_Start,perhaps\n"), std::runtime_error);
}

}  // namespace
