// What is heard of a scenario's sounds, and their saved state. Every test sound is flat, so that its volume can be read
// off the samples.
#include "content/LoadedTables.h"
#include "content/sound/SoundService.h"
#include "engine/scene/World.h"
#include "story/sound/CueSoundManagerSystem.h"
#include "support/TestSound.h"

using namespace engine::novel;
using namespace ZQ::Story;
using enum SoundData::PlayMode;

namespace {

// Sets up a sound system on flat files and measures it by mixing frames. Tests start sounds with
// Play, move time on with Hear and compare the level it returns.
struct ScenarioSound : LoadedTables {
    std::string folder = testing::TempDir() + "scenario." + std::to_string(getpid());
    Ref<NovelSounds> manager;
    Ref<CueForRevane> settings;
    SoundSystem* system = nullptr;

    void SetUp() override {
        auto& folders = engine::The<engine::Folders>();
        folders.data = folder + "/data", folders.made = folder + "/made";
        Load({{"sound_cue",
               "id,sound_name,cue_sheet_path,cue_name,is_local,sound_type\n"
               "1,loud,loud,loud,true,Bgm\n2,soft,soft,soft,true,Bgm\n3,mute,mute,mute,true,Bgm\n"}});
        for (auto [name, level] : {std::pair("loud", 0.25f), {"soft", 0.025f}, {"mute", 0.f}})
            WriteFlatSound(folder + "/made/Aural/Sound/Bgm", name, level, 2);
        ZQ::Sound::SoundService::InitSettings();
        engine::The<engine::Sounds>().SetHeard(true);
        NewScene();
    }
    void TearDown() override { engine::DeleteFolder(folder); }

    void NewScene() {
        // The frames run by Hear let the destroyed manager go before a new one is attached; an
        // effect may still ring on after that.
        if (manager) manager->node->Destroy();
        Hear();
        Node& node = engine::The<engine::World>().Root().AddChild("Sounds");
        manager = node.Add<NovelSounds>();
        settings = node.Add<CueForRevane>();
        settings->soundManager = manager;
        settings->OnCreateSoundSystem();
        system = manager->System();
    }
    void Play(const char* group, const char* label, const char* name, SoundData::PlayMode mode, float fadeIn = 0,
              float fadeOut = 0, float volume = 1) {
        system->Play(group, label, SoundData::Of(name, mode, group == std::string("Bgm"), volume, "tag"), fadeIn,
                     fadeOut);
    }
    // Plays so many seconds, and tells the level of the last moment: "loud" is 1, "soft" 0.1.
    float Hear(double seconds = 0.1) {
        // Holds one frame, 533 times 2 samples. Each round mixes into the same buffer, so the
        // level returned is that of the last frame; the factor 4 turns the file's 0.25 into 1.
        std::vector<float> samples(32000 / 60 * 2);
        for (int frame = 0; frame < int(seconds * 60); ++frame) {
            app.Frames();
            engine::The<engine::Sounds>().Mix(samples);
        }
        return samples.back() * 4;
    }
    std::string Saved() {
        ByteWriter writer;
        system->WriteSaveData(writer);
        return writer.bytes;
    }
    void Restore(const std::string& bytes) {
        ByteReader reader(bytes);
        system->ReadSaveDataBuffer(reader);
    }
};

TEST_F(ScenarioSound, ANewSoundJoinsReplacesOrWaitsAsItsModeAndItsGroupSay) {
    // With a fade-out of one second, the old sound is at 0.5 after half a second. Se mixes both, 1
    // + 0.1; Bgm keeps one, so 0.5 + 0.1 falls to 0.1. NotPlaySame holds a different sound back
    // until the old one is gone, hence 0.5 and then 0.1, and leaves the same sound alone at 1.
    // Replay starts it anew over its own fading self, 0.5 + 1.
    const struct {
        const char *group, *label, *name;
        SoundData::PlayMode mode;
        float meanwhile, afterwards;  // in the middle of a fade-out of a second
    } cases[] = {
        {"Se", "b", "soft", Add, 1.1f, 1.1f},     {"Bgm", "b", "soft", Add, 0.6f, 0.1f},
        {"Bgm", "a", "soft", Replay, 0.6f, 0.1f}, {"Bgm", "a", "soft", NotPlaySame, 0.5f, 0.1f},
        {"Bgm", "a", "loud", NotPlaySame, 1, 1},  {"Bgm", "a", "loud", Replay, 1.5f, 1},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(&c - cases);
        NewScene();
        Play(c.group, "a", "loud", c.group == std::string("Se") ? Add : Replay);
        Hear();
        Play(c.group, c.label, c.name, c.mode, 0, 1);
        EXPECT_NEAR(Hear(0.5), c.meanwhile, 0.03);
        EXPECT_NEAR(Hear(0.7), c.afterwards, 0.01);
        system->StopAll(0);
        EXPECT_EQ(Hear(), 0);
    }
}

TEST_F(ScenarioSound, AnEffectSoundsOnceAFrameAndTakesItsPlayerWithIt) {
    Play("Se", "a", "Folder/loud.wav", Add);
    // Both names lead to the same sound within one frame, so the level is 1 and not 2.
    Play("Se", "a", "loud", Add);
    Play("Se", "b", "unknown", Add);
    EXPECT_NEAR(Hear(), 1, 0.01);
    Hear(2.1);
    EXPECT_TRUE(manager->node->Find("Se")->Children().empty());
}

TEST_F(ScenarioSound, FadesDoNotJumpAtTheirEnds) {
    Play("Bgm", "a", "loud", Replay, 1, 0, 0.5f);
    // A fade-in of one second towards 0.5 stands at 0.95 * 0.5 = 0.475; the next 0.1 seconds carry
    // it past its end, where it has to rest at 0.5.
    EXPECT_NEAR(Hear(0.95), 0.475, 0.02);
    EXPECT_NEAR(Hear(), 0.5, 0.001);
    system->Stop("Bgm", "a", 1);
    EXPECT_NEAR(Hear(), 0.45, 0.02);
}

TEST_F(ScenarioSound, VolumesMultiplyAndMusicMakesWayForAVoice) {
    manager->taggedVolumes = {{"tag", 0.5f}, {"other", 0}};
    system->SetMasterVolume("Bgm", 0.8f);
    system->SetGroupVolume("Bgm", 0.5f, 0);
    Play("Bgm", "a", "loud", Replay);
    // Tag 0.5 times master 0.8 times group 0.5 gives 0.2.
    EXPECT_NEAR(Hear(), 0.2, 0.001);
    // The voice is silent itself, so the fall to 0.1 is the music's alone; once the voice is over,
    // the music climbs back to 0.2.
    Play("Voice", "a", "mute", Replay);
    EXPECT_GT(Hear(), 0.12) << "it glides";
    EXPECT_NEAR(Hear(1.5), 0.1, 0.001);
    EXPECT_NEAR(Hear(1.5), 0.2, 0.001);
    settings->ignoreConfigMasterVolume = true;
    EXPECT_NEAR(Hear(), 1, 0.001);
}

TEST_F(ScenarioSound, TheSavedStateHasItsLayoutAndBringsBackAllButWhatFades) {
    // Two 32-bit zeros: the format number and the count of groups.
    EXPECT_EQ(Saved(), std::string(8, '\0'));
    system->SetGroupVolume("Bgm", 0.5f, 0);
    Play("Bgm", "a", "loud", Replay);
    Play("Se", "b", "soft", Add);
    Hear();
    system->StopGroup("Se", 1);
    const std::string saved = Saved();
    using namespace std::string_literals;
    EXPECT_TRUE(saved.starts_with("\0\0\0\0\3\0\0\0\3Bgm\5Voice\2Se"s));
    // The Se block announces 28 bytes: 4 for its own format number, 4 for the volume 1.0, 4 for
    // the count of labels, 2 for the name b, 4 for the length of the inner block and its 10 bytes.
    // The s suffix keeps the zero bytes in the literal.
    EXPECT_TRUE(saved.ends_with("\x1C\0\0\0\1\0\0\0\0\0\x80\x3F\1\0\0\0\1b\x0A\0\0\0\0\0\0\0\1\0\0\0\0\0"s));

    NewScene();
    Hear(2);  // an effect outlasts its scene
    Restore(saved);
    EXPECT_NEAR(Hear(6), 0.5, 0.002);
    EXPECT_TRUE(manager->node->Find("Se")->Children().empty());
    Play("Bgm", "a", "soft", Replay);
    EXPECT_NEAR(Hear(), 0.05, 0.002) << "it was the main sound again";
    EXPECT_TRUE(app.reports.empty());
}

TEST_F(ScenarioSound, OldNewAndDamagedStatesAreReadAsFarAsTheyGo) {
    ByteWriter writer;
    writer.Int(0), writer.Int(4);
    // Loud has a volume out of range, New a higher format number and Old a lower one without a
    // volume, so these three are expected at 1. Now keeps its 0.3 although it announces 1 << 30
    // labels that do not follow.
    for (const char* name : {"Loud", "New", "Old", "Now"}) writer.Text(name);
    writer.Block([](ByteWriter& group) { group.Int(1), group.Float(3e38f), group.Int(0); });
    writer.Block([](ByteWriter& group) { group.Int(2), group.Float(0.1f), group.Int(0); });
    writer.Block([](ByteWriter& group) { group.Int(0), group.Int(0); });
    writer.Block([](ByteWriter& group) { group.Int(1), group.Float(0.3f), group.Int(1 << 30); });
    Restore(writer.bytes);
    EXPECT_EQ(system->GetGroupVolume("Loud"), 1);
    EXPECT_EQ(system->GetGroupVolume("New"), 1);
    EXPECT_EQ(system->GetGroupVolume("Old"), 1);
    EXPECT_EQ(system->GetGroupVolume("Now"), 0.3f);

    NewScene();
    Restore(std::string("\1\0\0\0", 4) + writer.bytes.substr(4));
    // Here 2147483647 groups are announced and a single name follows, so reading runs out of bytes
    // and has to throw.
    EXPECT_THROW(Restore(std::string("\0\0\0\0\xFF\xFF\xFF\x7F\1a", 10)), BytesError);
    EXPECT_TRUE(manager->node->Children().empty());
}

}  // namespace
