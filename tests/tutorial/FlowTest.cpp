// From step to step, back into a lesson after a restart, and the marks of the tips.
#include "LessonApp.h"
#include "engine/core/Files.h"
#include "master/Localized.h"
#include "support/TestMovie.h"
#include "tutorial/TutorialMovie.h"
#include "tutorial/tips/ReadMarks.h"
#include "tutorial/tips/TipsPanel.h"
#include "ui/hub/Hub.h"

namespace {

using FlowTest = LessonApp;

// The lessons start at TS21_ChallengeOrder_Menu, so the first call gives 5. A second call in the
// same frame gives 5 again and not 6, so two reports of one tap do not skip a step.
TEST_F(FlowTest, OneStepAFrameAndNoneAfterTheEnd) {
    EXPECT_EQ(TutorialFlow::AdvanceNextStep(), 5);
    EXPECT_EQ(TutorialFlow::AdvanceNextStep(), 5);
    app.Frames(1);
    EXPECT_TRUE(TutorialFlow::OnEndStory());
    EXPECT_EQ(int(Step()), 6);

    app.Frames(1);
    Flow().CompleteTutorialStep();
    // Set after CompleteTutorialStep, so the larger value found below comes from the calls in
    // between, made when the lessons are already over.
    engine::The<HubHooks>().DiamondDisplayLimit.Set(5);
    EXPECT_FALSE(TutorialFlow::OnEndStory());
    EXPECT_EQ(TutorialFlow::AdvanceNextStep(), 999);
    EXPECT_GT(engine::The<HubHooks>().DiamondDisplayLimit.Value(), 5);
    EXPECT_FALSE(Flow().TargetReceiver);
}

// The report of a step follows the deed that it is about, so the game may have ended between the two.
TEST_F(FlowTest, ARecoveryGoesByWhatTheServerHasDone) {
    // The order of the rows matters, as the model keeps what earlier rows put in: {50, ""} expects
    // UserProfile_Show and would find the name if it stood after the row with "Mia". The EndAt
    // values lie 100 seconds after the server time that Answer sends, so those productions are
    // still running.
    const struct {
        int reported;
        // Begins with a comma when not empty, because it is appended to "Flags":[] inside
        // UpdateInfo.
        const char* state;
        ETutorialStep goesOn;
    } cases[] = {
        {4, "", TS21_ChallengeOrder_Menu},
        {7, "", TS21_Goto_Town},
        {4, R"(,"PlayerTask":[{"MTaskId":300001,"Status":2}])", TS21_Goto_Town},
        {10, "", TS22_CostumeMaterial_Map},
        {10, R"(,"PlayerProductionInfo":[{"ID":1,"MMaterialId":230001,"Category":3,"EndAt":1700000100}])",
         TS23_CostumeCreate_Map},
        {15, R"(,"PlayerProductionInfo":[{"ID":2,"MCostumeRecipeId":9,"Category":3,"EndAt":1700000100}])",
         TS24_CostumeDresup_SelectCostume},
        {22, R"(,"PlayerCharacterClothes":[{"MCharacterId":1,"MGoodsId":3301004}])", TS25_ChallengeReport_Menu},
        {25, R"(,"PlayerTask":[{"MTaskId":300001,"Status":4}])", TS26_Story_Start},
        {50, "", TS41_UserProfile_Show},
        {50, R"(,"Player":{"Name":"Mia"})", TS41_UserProfile_Register},
    };
    for (auto& c : cases) {  // each finds what those before it have left
        Answer(std::string(R"("Flags":[])") + c.state);
        TutorialManager::InitStep(c.reported);
        Flow().CheckTutorialRecovery();
        EXPECT_EQ(Step(), c.goesOn) << c.reported << c.state;
        EXPECT_TRUE(Flow().isRecovery);
    }
    // isRecovery is still true from the last row, so the first pass also shows that it gets
    // cleared. The last value is 5096, the step after the lessons with the mark of one tip added.
    for (const int step : {0, 999, 1000 | 4096}) {
        TutorialManager::InitStep(step);
        Flow().CheckTutorialRecovery();
        EXPECT_FALSE(Flow().isRecovery) << step;
    }
}

TEST_F(FlowTest, AMovieFadesOutAndEndsItsStep) {
    // An array and not a pointer to a literal, since mkdtemp writes the real name over the X's.
    char folder[] = "/tmp/lesson.XXXXXX";
    The<engine::Folders>().made = mkdtemp(folder);
    engine::WriteFile(std::string(folder) + "/clip", GreyMovie(10));
    const auto canvas = Show(R"({ "children": [ { "name": "Movie", "CanvasGroup": {} } ] })");
    const auto movie = canvas->Add<TutorialMovie>();
    const auto group = movie->videoPlayerCanvasGroup = canvas->GetInChildren<engine::CanvasGroup>();
    movie->videoPlayer = group->node->Add<Nuvo::UI::VideoPlayerOnUI>();
    ASSERT_TRUE(Nuvo::UI::Utility::VideoUtility::LoadTask(movie->videoPlayer->videoPlayer(), "clip").Result());
    Go(movie->CrPlayMovie(1, [movie] { movie->OnEndMovie(); }));
    movie->videoPlayer->Play();
    app.Seconds(1.6);
    // Anything from 0.2 to 0.8 passes: the movie must be partly faded, neither fully shown nor
    // gone.
    EXPECT_NEAR(group->alpha, 0.5, 0.3);
    app.Seconds(1);
    EXPECT_EQ(Step(), TS21_ChallengeOrder_Select);
    EXPECT_FALSE(canvas);
    engine::DeleteFolder(folder);
}

TEST_F(FlowTest, OnlyTheBitsOfTipsAreMarks) {
    EXPECT_FALSE(TipsPanel::Show(int(ETips::Deck), true));  // not during the lessons
    At(TS_ShowFirstLoginBonus);
    SetReadTips(TS_TIPS_Deck);
    EXPECT_EQ(int(Step()), 5096);
    EXPECT_FALSE(TipsPanel::Show(int(ETips::Deck), false));
    // 1000 is 512+256+128+64+32+8, so bit 8 is set in 5096 without being a mark. Clearing it would
    // leave 992 in place of 1000 below; the callback still runs for such a step.
    EXPECT_FALSE(IsReadTips(ETutorialStep(8)));  // a part of 1000
    int called = 0;
    SetUnreadTips(ETutorialStep(8), [&] { ++called; });
    SetUnreadTips(TS_TIPS_Deck);
    EXPECT_EQ(int(Step()), 1000);
    EXPECT_EQ(called, 1);
    EXPECT_FALSE(TipsPanel::Show(23, true));
}

TEST_F(FlowTest, EveryFeatureHasTipsWithTexts) {
    for (auto& feature : NamesOf(ETips())) {
        const auto pages =
            MasterDataManage::GetList<MTipsDetail>([&](auto& row) { return row.m_tips_id == feature.value; });
        // The check for pages is needed because the loop below passes without testing anything
        // when the list is empty.
        EXPECT_TRUE(MasterDataManage::Get<MTips>(feature.value) && !pages.empty()) << feature.name;
        // A text equal to its key counts as missing. Each page needs two entries, one under its
        // name and one under the name with "_Text".
        for (auto& page : pages)
            for (const std::string& key : {page->name, page->name + "_Text"}) EXPECT_NE(Localized(key), key);
    }
}

}  // namespace
