// Sounds of controls, touched through the canvas.
#include "canvas/CanvasApp.h"
#include "content/sound/SoundCueManager.h"
#include "content/sound/SoundService.h"
#include "master/MasterDataManage.h"
#include "support/TestSound.h"
#include "townsfolk/animation/JHFaceVoiceController.h"
#include "ui/Register.h"
#include "ui/sound/ControlSounds.h"
#include "ui/sound/SoundVariants.h"

using namespace ZQ::Sound;
using engine::The;

namespace {

// Real names, and short files of our own for them.
struct SoundComponentsTest : testing::Test {
    // The process id keeps test processes that run at the same time from writing into, or
    // deleting, each other's folder.
    const std::string folder = testing::TempDir() + "controls." + std::to_string(getpid());
    CanvasApp app;
    SoundComponentsTest() {
        // The folders are pointed at the test's own tree before anything is written or loaded, so
        // the setup steps below already work with it.
        auto& folders = The<engine::Folders>();
        folders.data = folder + "/data", folders.made = folder + "/made";
        for (auto* name : {"se_common_positive", "se_common_negative"})
            WriteFlatSound(folder + "/made/Aural/Sound/Se", name, 0.5f, 0.5);
        WriteFlatSound(folder + "/made/Aural/Sound/Voice", "zq_voice_room_01", 0.5f, 0.5);
        MasterDataManage::InitAllCSV(true);
        RegisterUi();
        SoundService::InitSettings();
    }
    ~SoundComponentsTest() override { engine::DeleteFolder(folder); }
    // The node must already carry a SoundSource.
    static bool Sounds(const Node& node) { return node.Get<engine::SoundSource>()->IsPlaying(); }
};

TEST_F(SoundComponentsTest, ButtonsSoundWhenTheyAreReallyUsed) {
    const struct {
        const char* what;
        const char* components;
        // With press set, the finger is still down when the sound is checked; otherwise it has
        // been lifted before.
        bool press, sounds;
    } cases[] = {
        {"a click", R"("SoundSe": {"m_SoundName": "se_common_positive"}, "Button": {})", false, true},
        {"only pressed", R"("SoundSe": {"m_SoundName": "se_common_positive"}, "Button": {})", true, false},
        {"on the press", R"("SoundSe": {"m_SoundName": "se_common_positive", "SeType": "Down"}, "Button": {})", true,
         true},
        {"switched off", R"("SoundSe": {"m_SoundName": "se_common_positive"}, "Button": {"interactable": false})",
         false, false},
        {"muted", R"("SoundSe": {"m_SoundName": "se_common_positive", "m_CanSound": false}, "Button": {})", false,
         false},
        {"no control", R"("SoundSe": {"m_SoundName": "se_common_positive"})", false, true},
        {"its picture lets touches through",
         R"("SoundSe": {"m_SoundName": "se_common_positive"}, "Button": {"targetGraphic": "Plate"},
            "children": [{"name": "Plate", "Image": {"raycastTarget": false}}])",
         false, true},
    };
    for (auto& c : cases) {
        // The components are pasted into an object that is still open, so each case is a bare list
        // of members and the brace added here closes it.
        Node& node = app.Show(std::string(R"({"size": [200, 100], "Image": {}, )") + c.components + "}");
        auto& input = The<engine::Input>();
        input.Press(app.MiddleOf(node));
        app.Frames();
        if (!c.press) input.Release(app.MiddleOf(node));
        app.Frames(2);
        EXPECT_EQ(Sounds(node), c.sounds) << c.what;
        // Press cases never release, so the touch is dropped here; otherwise the next case would
        // begin with a finger already down.
        input.Cancel();
        app.Frames();
    }
    // The message is built only when the check fails, so front() is not called on an empty list.
    EXPECT_TRUE(app.reports.empty()) << app.reports.front();
}

TEST_F(SoundComponentsTest, AToggleThatWasHiddenStillTellsOthers) {
    Node& node = app.Show(R"({"size": [200, 100], "Image": {}, "Toggle": {},
        "SoundToggle": {"m_Toggle": "Test", "SoundIsOnName": "se_common_positive"}})");
    auto toggle = node.Get<engine::Toggle>();
    int heard = 0;
    toggle->onValueChanged.AddListener(*toggle, [&](bool) { ++heard; });
    // Hiding and showing comes before the first change, so a connection lost on the way would
    // leave both the listener and the sound silent.
    node.SetActive(false), node.SetActive(true);
    toggle->SetIsOn(true);
    EXPECT_EQ(heard, 1);
    EXPECT_TRUE(Sounds(node));
    // The sound for on has run out by now, so anything still playing below would have to come from
    // switching off.
    app.Seconds(0.6);
    toggle->SetIsOn(false);
    EXPECT_EQ(heard, 2);
    EXPECT_FALSE(Sounds(node)) << "there is no sound for off";
}

TEST_F(SoundComponentsTest, AListTicksOnItsWay) {
    Node& node = app.Show(R"({"size": [400, 200], "HitArea": {}, "ScrollView": {"content": "Content"},
        "SoundScroll": {"m_ScrollRect": "Test", "m_SoundName": "se_common_positive"},
        "children": [{"name": "Content", "size": [400, 1000]}]})");
    auto scroll = node.Get<SoundScroll>();
    // Gives one letter for each position, x if a sound plays right after the step. The wait lets a
    // tick finish, so it can't be taken for the next one.
    auto ticks = [&](std::initializer_list<float> way) {
        std::string heard;
        for (float y : way) {
            scroll->OnValueChange({0, y});
            heard += Sounds(node) ? "x" : "-";
            app.Seconds(0.6);
        }
        return heard;
    };
    // The list is moved to 0.5 while the component is off, so that this jump isn't counted and 0.5
    // is where the measuring starts.
    scroll->SetEnabled(false);
    node.Get<engine::ScrollView>()->SetNormalizedPosition({0, 0.5f});
    scroll->SetEnabled(true);
    // Steps count against the content's height of 1000. From 0.5 to 0.2 is 300 units and ticks.
    // Reaching 0 is silent and isn't taken as the new starting point, so 0.25 is just 50 away from
    // 0.2. Then 0.35 adds 100 to what was left over and ticks again.
    EXPECT_EQ(ticks({0.2f, 0, 0.25f, 0.35f}), "x--x") << "300 units, the end, 50, 100, with what was carried over";
    node.Get<engine::ScrollView>()->vertical = false;
    EXPECT_EQ(ticks({0.9f}), "-") << "all of it is seen";
}

TEST_F(SoundComponentsTest, AGaugeRepeatsAndAVoiceIsCutOff) {
    auto& root = The<engine::World>().Root();
    auto gauge = root.AddChild("Gauge").Add<SoundGaugeSe>();
    gauge->SetSoundName("se_common_positive");
    gauge->OnPlaySe();
    // Silent at 0.7 seconds and sounding at 1.1: the first sound has ended and a repeat has begun
    // in between.
    app.Seconds(0.7);
    EXPECT_FALSE(Sounds(*gauge->node));
    app.Seconds(0.4);
    EXPECT_TRUE(Sounds(*gauge->node));
    gauge->StopSound();
    // Long enough for another repeat, had StopSound only ended the current sound.
    app.Seconds(1.1);
    EXPECT_FALSE(Sounds(*gauge->node));

    // A voice started through the manager, kept as a handle to see what becomes of it once a
    // SoundVoice speaks.
    const auto inTheRoom = SoundCueManager::Instance().PlayVoice("se_common_negative");
    auto voice = root.AddChild("Voice").Add<SoundVoice>();
    voice->PlaySound("se_common_positive");
    EXPECT_EQ(inTheRoom.GetStatus(), engine::Playback::Status::Removed) << "it may be the same person's";
    constexpr int smile = 102;
    ZQ::JHFaceVoiceController room;
    room.PlayVoice(smile, 1);
    EXPECT_FALSE(room.IsPlaying()) << "somebody is speaking on the screen";
    // The second voice starts at 0.3 seconds and is checked at 0.6, when the first alone would be
    // over. So it is the second that is heard.
    app.Seconds(0.3);
    voice->PlaySound("se_common_negative");
    app.Seconds(0.3);
    EXPECT_TRUE(Sounds(*voice->node));
    // With the last volume at 0 a new PlaySound is dropped whole: even the name stays that of the
    // voice before.
    SoundCueManager::Instance().UpdateVolume(-1, -1, 0);
    voice->PlaySound("se_common_positive");
    EXPECT_EQ(voice->SoundName(), "se_common_negative") << "nobody would hear it";
    // Once the voice on the screen has ended, the room's controller is free to play again.
    app.Seconds(0.6);
    room.PlayVoice(smile, 1);
    EXPECT_TRUE(room.IsPlaying());
}

}  // namespace
