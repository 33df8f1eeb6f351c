// How a drama goes on: by taps, by itself and by a skip, and that nothing holds it up for good.
#include "Theatre.h"
#include "ai/Hooks.h"
#include "engine/canvas/Canvas.h"
#include "master/IMasterDataManager.h"
#include "story/drama/panel/KyaragekiPanel.h"
#include "ui/application/AppSettingController.h"

// Runs short scripts on a Theatre, lets time pass by Wait and Tap, and checks which lines are on
// screen, when the drama ends and what was reported. Each row of a script is a step that starts
// when the one before is over; an indented row joins the step above it, and parallel lets the next
// step start at once. Tables of scripts share one Theatre, so a Play also has to replace what the
// row before left running. Later tests drive StoryEngine itself, with skips and restarts, or give
// it broken files and the dramas of the master data.
TEST(Drama, ALineIsTypedAndWaitsForTheReader) {
    Theatre t;
    ASSERT_TRUE(t.Play("SAY Marnie 0123456789 delay=1000\nSAY NONE Next"));
    EXPECT_TRUE(engine::The<AiHooks>().StoryIsPlaying.Value());
    t.Tap(0.5);  // during the delay: lost
    EXPECT_EQ(t.Said(), "");
    t.Wait(0.8);
    // 0.5 s with the tap and 0.8 s after it make 1.3 s; less the delay of 1 s, that is time for
    // three letters.
    EXPECT_EQ(t.Said(), "[012]");
    t.Tap(0);
    t.Tap(0);  // too soon after the first
    t.Wait(20);
    // The first tap completed the line. Had the second counted too, Next would be showing; waiting
    // 20 s does not turn the page either.
    EXPECT_EQ(t.Said(), "[0123456789]");
    t.Tap(5);
    EXPECT_EQ(t.Said(), "[Next]");
    t.Tap(0.2);
    EXPECT_FALSE(engine::The<AiHooks>().StoryIsPlaying.Value());
    EXPECT_EQ(t.finishes, 0) << "the music fades first";
    t.Wait(5);
    EXPECT_EQ(t.finishes, 1);
    EXPECT_EQ(t.reports, std::vector<std::string>{});
}

TEST(Drama, TheButtonsAreNotTheReadersTaps) {
    Theatre t;
    ASSERT_TRUE(
        t.Play("auto HIDE_LOADING\nSAY Marnie One\nSAY Marnie Two\nSAY Marnie 01234567890123456789\nSAY Marnie Never"));
    t.Wait(1.2);
    EXPECT_EQ(t.Said(), "") << "the panel has not fixed its canvas";
    t.Wait(4);
    const auto tapOn = [&](const char* name) {
        // Where turns a point of the node's own rectangle into a place on the screen, here its
        // centre, so the tap hits the button wherever the layout has put it.
        t.Tap(0.3, engine::Canvas::Where(*t.Named(name))(t.Named(name)->GetRect()->Local().Center()));
    };
    tapOn("toggleAuto");
    EXPECT_TRUE(StoryEngine::IsAuto());
    t.Tap();  // nothing in auto mode
    // Auto mode has gone on from One by itself, and the tap did not hurry Two.
    EXPECT_EQ(t.Said(), "[Two]");
    tapOn("toggleAuto");
    t.Wait(5);
    EXPECT_EQ(t.Said(), "[Two]");
    t.Tap();
    tapOn("buttonSkip");  // while the line is typed
    // The skip fills in the line that was being typed, and the one after it must not appear before
    // the end.
    EXPECT_EQ(t.Said(), "[01234567890123456789]");
    EXPECT_TRUE(t.Ends(2));
    EXPECT_EQ(t.Said(), "");
}

TEST(Drama, NodesLastAsLongAsTheirCommands) {
    // Each script with its length in seconds. A step lasts as long as its longest command, so
    // waits of 500 and 1500 ms in one step give 1.5, and a parallel step left over at the end is
    // not waited for. Three nods of 1 s after a delay of 0.5 s give 3.5. WAIT_PARALLEL with a name
    // leaves the others out, so the 9 s beside Otto's walk do not count. In the last row the 5 s
    // of walking and sleeping are dropped too.
    const std::pair<const char*, double> cases[] = {
        {"auto SAY Marnie 0123456789", 2.3},
        {"WAIT 500\n  WAIT 1500", 1.5},
        {"parallel WAIT 9000\nWAIT 500", 0.5},
        {"MOTION Marnie NOD 3 500", 3.5},
        {"MOTION Marnie EAT untilNextMotion delay=500", 0.5},
        {"MOTION Marnie NOD untilNextNode delay=500", 1.5},
        {"MOTION Otto SECURE", 0},
        {"MOTION Marnie EAT untilNextMotion\nWAIT 500\nMOTION Marnie SECURE", 4.3},  // it ends the loop first
        {"EFFECT Marnie HEART loopCount=2", 3},
        {"auto EFFECT Marnie HEART loopCount=127", 1.5},
        {"auto BAMENSHA Cards/card_0009", 2.15},
        {"WAIT_PARALLEL", 1},
        {"parallel MOVE_CHARACTER Otto 1 0 2500\nparallel WAIT 9000\nWAIT_PARALLEL Otto", 3},
        {"parallel MOVE_CAMERA 1 1500\n  MOTION Marnie NOD\n  SOUND se_emo_joy\nWAIT_PARALLEL", 2},
        {"parallel SAY Otto Hm\nWAIT 100\nWAIT_PARALLEL", 2.2},  // no tap can reach the line
        {"MOVE_CAMERA 1 3000\n  MOVE_CAMERA 2 500 500", 1},      // the first never arrives
        {"parallel EFFECT Otto HEART loopCount=127\nWAIT 4000\nPARALLEL_EFFECT_REMOVE Otto\nWAIT_PARALLEL", 5.1},
        {"SOUND bgm_home\n  SOUND nothing\n  REVANE old\n  STOP_BGM 300", 0.3},
        {"MOVE_CHARACTER 9 1 1 5000\n  EFFECT 9 WOW\n  EFFECT Marnie 25\n  SIT_CHAIR Marnie 7\n  NELIA_SLEEP 5000", 0},
    };
    Theatre t;
    for (auto& [script, seconds] : cases) {
        ASSERT_TRUE(t.Play(script)) << script;
        // With 0.1 added and 0.16 allowed, a row of 1.5 s may take from 1.44 to 1.76 s.
        EXPECT_NEAR(t.Lasts(), seconds + 0.1, 0.16) << script;
    }
    // Even the rows with unknown names and characters must not raise a fault.
    EXPECT_EQ(The<engine::Reports>().faults, 0);
}

TEST(Drama, OnlyWhatMayBeSkippedListensToTaps) {
    // The flag tells whether a tap ends the script. Left alone, these scripts would run far longer
    // than the test waits, so an end within a second of the tap comes from the tap. A motion does
    // not listen even with canSkip.
    const std::pair<const char*, bool> cases[] = {
        {"WAIT 9000 canSkip", true},
        {"WAIT 9000", false},
        {"FACE Marnie SAD 9000 canSkip", true},
        {"EFFECT Marnie HEART loopCount=9 canSkip", true},
        {"EFFECT Marnie HEART loopCount=9", false},
        {"EFFECT Marnie HEART loopCount=127", true},  // nothing else would end it
        {"MOTION Marnie NOD 9 canSkip", false},
        {"MOVE_CHARACTER Marnie 1 1 9000", false},
    };
    Theatre t;
    for (auto& [script, ends] : cases) {
        ASSERT_TRUE(t.Play(script)) << script;
        t.Wait(0.5);
        t.Tap();
        EXPECT_EQ(t.Ends(1), ends) << script;
    }
}

TEST(Drama, ALaterLineOfTheSameSpeakerHurriesAParallelOne) {
    Theatre t;
    ASSERT_TRUE(t.Play("parallel SAY Otto Hm\nWAIT 1000\nFACE Otto SAD\n  SAY Marnie Oh\nSAY Otto So"));
    t.Wait(3);
    // Neither Otto's change of face nor Marnie's line touches his parallel line, so both balloons
    // stand.
    EXPECT_EQ(t.Said(), "[Hm][Oh]");
    t.Tap(1);
    // Otto's next line clears away the parallel one, which no tap had ended.
    EXPECT_EQ(t.Said(), "[So]");
}

TEST(Drama, ACaptionSaysTheAreaOrWhatTheStoryCallsIt) {
    Theatre t;
    for (auto* command : {"PLACE_NAME", "PLACE_NAME_RENAME Here"}) {
        ASSERT_TRUE(t.Play(std::string(command) + "\nWAIT 2000"));
        t.Wait(1);
        const auto caption = t.Named("locationDisplay")->GetInChildren<engine::Label>();
        EXPECT_EQ(caption->text, std::string_view(command).ends_with("Here")
                                     ? "Here"
                                     : Story::EnumExtensions::Localized(EStoryArea::OSTREL_M));
        EXPECT_TRUE(t.Ends());
    }
}

TEST(Drama, SkipCutsWhatDoesNotEndAndRunsItsEndSteps) {
    Theatre t;
    ASSERT_TRUE(t.Play(
        "MOVE_CHARACTER Otto 1 0 60000\n  ZOOM_CAMERA 1.75 60000\n  MOTION Marnie RELEASE_CLEAR\nSAY Otto Never"));
    t.Wait(7);
    ASSERT_TRUE(t.Named("telescope"));
    StoryEngine::FinishStory();
    // Asking twice must still give a single finish, as checked below.
    StoryEngine::FinishStory();
    EXPECT_NEAR(t.Lasts(), 3, 0.2);
    t.Wait(2);
    EXPECT_EQ(t.finishes, 1);
    // The walk of 60 s is cut, but its goal is still applied: 1 across in the script is -1.8 in
    // the world's x.
    EXPECT_NEAR(t.Figure(3)->Position().x, -1.8, 1e-4);
    EXPECT_FLOAT_EQ(engine::Camera::Main()->orthographicSize, 1.75f);
    EXPECT_EQ(t.StateOf(), "stand_idle_base");
    // The telescope was in hand at the moment of the skip, so the cut motion has to clear it away.
    EXPECT_FALSE(t.Named("telescope"));
    EXPECT_EQ(t.Said(), "");
}

TEST(Drama, OneThatLeavesTheLoadingScreenUpCanStillBeSkipped) {
    Theatre t;
    ASSERT_TRUE(t.Play("WAIT 60000"));
    t.Wait(14);
    // The script's wait has no canSkip, so an end within 5 s shows that the tap reached the
    // button.
    t.Tap(0.3, engine::Canvas::Where(*t.Named("buttonSkip"))(t.Named("buttonSkip")->GetRect()->Local().Center()));
    EXPECT_TRUE(t.Ends(5));
}

TEST(Drama, AFileThatCannotBePlayedIsRefusedBeforeItsScene) {
    Theatre t;
    EXPECT_FALSE(t.Open("nowhere"));
    EXPECT_TRUE(t.WasReported("Story ID nowhere doesn't exist."));
    // In turn: cut short, without a sequence, nothing but a parallel step, a SAY (4194304 is 1 <<
    // 22) without its other words, numbers that do not fit a word, and one character cast twice.
    for (auto* json : {"{", "{}", R"({"sequence": [{"isParallel": true}]})", R"({"sequence": [{"meta": [4194304]}]})",
                       R"({"sequence": [{"meta": [-1, 1e99]}]})",
                       R"({"header": {"cast": [{"characterId": 1}, {"characterId": 1}]}, "sequence": [{}]})"})
        EXPECT_FALSE(t.OpenFile(json)) << json;
    EXPECT_EQ(std::pair(t.errors, t.finishes), std::pair(1, 0));
    // A refusal must leave neither the playing flag nor the loading screen behind.
    EXPECT_FALSE(engine::The<AiHooks>().StoryIsPlaying.Value());
    EXPECT_FALSE(PanelController::IsLongLoading());

    // No header, an empty node, and a line whose text is not there.
    ASSERT_TRUE(
        t.OpenFile(R"({"nextStory": "2", "sequence": [{}, {"autoNext": true, "meta": [4195328, 1024, 0, 0]}]})"));
    // 4195328 is 1 << 22 | 1 << 10, a SAY that refers to text 1; autoNext lets it end without a
    // tap.
    EXPECT_TRUE(t.Ends());
}

TEST(Drama, WhoHasNoModelIsLeftOutAndStillHeard) {
    Theatre t;
    ASSERT_TRUE(t.Play("cast Ghost 99\ncast Yuzu 4 999999\nSAY Ghost Boo\n  MOTION Yuzu NOD"));
    t.Wait(1);
    EXPECT_EQ(t.Said(), "[Boo]");
    EXPECT_TRUE(t.WasReported("Character not loaded: 99"));
    t.Tap();
    EXPECT_TRUE(t.Ends());
}

TEST(Drama, ARestartEndsItAtAnyMoment) {
    Theatre t;
    for (const double moment : {0.1, 0.5, 1.15, 1.3, 3.0, 6.0}) {
        const engine::InScope in(The<engine::Loop>().scope);
        // In auto mode the drama goes on without taps up to the moment of the restart.
        StoryEngine::SetIsAuto(true);
        Go(StoryEngine::Activate("000004", [&] { ++t.finishes; }));
        t.Wait(moment);
        AppSettingController::ReStart();
        t.Wait(2);
        EXPECT_FALSE(StoryEngine::Instance()) << moment;
        EXPECT_FALSE(engine::The<AiHooks>().StoryIsPlaying.Value()) << moment;
    }
    // A restart is no finish, so the callback must not have run at any of the moments.
    EXPECT_EQ(t.finishes, 0);
    EXPECT_EQ(The<engine::Reports>().faults, 0) << testing::PrintToString(t.reports);
}

TEST(Drama, EveryDramaOfTheGamePlaysWithoutComplaint) {
    Theatre t;
    for (auto& row : Lumeria::IMaster::IMasterDataManager::GetList<MStoryScenario>()) {
        if (row->scenario_type != EScenarioType::Chara) continue;
        const std::string& storyId = row->file_name;
        StoryEngine::SetIsAuto(true);
        ASSERT_TRUE(t.Open(storyId)) << storyId;
        // 500 frames of 0.25 s give each drama 125 s; one that hangs leaves the loop with finishes
        // at 0 and fails below.
        for (int frame = 0; frame < 500 && !t.finishes; ++frame) {
            The<engine::Loop>().Frame(0.25);
            ASSERT_EQ(t.Said().find("Drama_"), std::string::npos) << "a line without a text";
        }
        EXPECT_EQ(t.finishes, 1) << storyId;
        EXPECT_FALSE(PanelController::IsLongLoading()) << storyId;
        std::erase(t.reports, "SleepingNeliaBed not found");  // for whoever dozes off elsewhere
        // The exchange empties the list as it compares, so that a complaint is charged to the
        // drama that made it.
        EXPECT_EQ(std::exchange(t.reports, {}), std::vector<std::string>{}) << storyId;
    }
}
