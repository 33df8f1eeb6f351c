// What the player hears: the levels that a loudspeaker would get. Every test sound is flat, so that its volume can be
// read off the samples.
#include "content/LoadedTables.h"
#include "content/sound/SoundCueManager.h"
#include "content/sound/SoundService.h"
#include "frame/records/PersistentUserOptionSetting.h"
#include "support/TestSound.h"

using Options = ZQ::PersistentUserOptionSetting;
using Status = engine::Playback::Status;

namespace {

struct SoundCueTest : LoadedTables {
    // The process id keeps test runs that go on at the same time out of each other's files.
    std::string folder = testing::TempDir() + "cues." + std::to_string(getpid());

    void SetUp() override {
        auto& folders = engine::The<engine::Folders>();
        // The folders must be set before the sounds are written and looked for, since both happen
        // below them.
        folders.data = folder + "/data", folders.made = folder + "/made";
        Load({{"sound_cue",
               "id,sound_name,cue_sheet_path,cue_name,is_local,sound_type,loop,volume,start_time\n"
               "1,morning,morning_sheet,morning_sheet,true,Bgm,true,0.8,0\n"
               "2,evening,evening_sheet,evening_sheet,true,Bgm,true,0.5,0\n"
               "3,fanfare,fanfare_sheet,fanfare_sheet,true,Bgm,false,1,0.4\n"
               "4,click,click_sheet,click_sheet,true,Se,false,0.5,0\n"
               "5,hello,hello_sheet,hello_sheet,true,Voice,false,1,0\n"
               "6,rank,rank_sheet,rank_sheet,true,Jingle,false,0.4,0\n"
               "7,odd,odd_sheet,odd_sheet,true,Error,false,1,0\n"
               "8,lost,lost_sheet,lost_sheet,true,Se,false,1,0\n"
               "9,far,far_sheet,far_sheet,false,Se,false,1,0\n"}});
        // Two cues get no files: "lost", whose absence must be reported, and "odd", whose type
        // rules it out before its files matter.
        for (auto [kind, name, seconds] : {std::tuple("Bgm", "morning", 2.0),
                                           {"Bgm", "evening", 2.0},
                                           {"Bgm", "fanfare", 1.0},
                                           {"Se", "click", 0.5},
                                           {"Voice", "hello", 1.0},
                                           {"Jingle", "rank", 1.0},
                                           {"Se", "far", 0.5}})
            WriteFlatSound(folder + "/made/Aural/Sound/" + kind, std::string(name) + "_sheet", 0.5f, seconds);
        ZQ::Sound::SoundService::InitSettings();
        engine::The<engine::Sounds>().SetHeard(true);
        // Full options for every test, so that what is heard depends only on the cue's volume and
        // the one given to Play.
        Options::DB().BgmVolume = Options::DB().SeVolume = Options::DB().VoiceVolume = 100;
    }
    void TearDown() override { engine::DeleteFolder(folder); }

    static SoundCueManager& Cues() { return SoundCueManager::Instance(); }
    // Plays so many seconds, and tells how loud the last moment was, as a share of the files' own level.
    float Hear(double seconds = 0.1) {
        // 32000 / 60 is cut to 533, so this holds 1066 samples. Each frame overwrites it, and only
        // the last one is looked at.
        std::vector<float> samples(32000 / 60 * 2);
        for (int frame = 0; frame < std::max(2, int(seconds * 60)); ++frame) {
            app.Frames();
            engine::The<engine::Sounds>().Mix(samples);
        }
        // The files are flat at 0.5, so doubling gives the share: a sample of 0.4 is heard as 0.8.
        // Rounding to thousandths lets the tests compare with plain numbers such as 0.8f.
        return std::round(samples.back() * 2 * 1000) / 1000;
    }
    // Asks the engine for the sheet, not the cue: "click" is held under "click_sheet".
    bool IsHeld(const char* sheet) { return bool(engine::The<engine::Sounds>().Find(sheet)); }
};

TEST_F(SoundCueTest, AnEffectThatBeginsLeavesTheOthersAsTheyAre) {
    Cues().Play("click", 100, false);
    EXPECT_NEAR(Hear(), 0.5, 2e-3);
    // The second click adds 0.5 * 0.2 = 0.1. If its 20 were applied to the first one as well, the
    // sum would be 0.2.
    Cues().Play("click", 20, false);
    EXPECT_NEAR(Hear(), 0.5 + 0.1, 2e-3);
}

TEST_F(SoundCueTest, EachKindFollowsItsOptionAndItsOwnVolume) {
    Options::DB().BgmVolume = 60, Options::DB().SeVolume = 40, Options::DB().VoiceVolume = 20;
    const struct {
        const char* name;
        int volume;
        // The option, the cue's volume and the volume given to Play are multiplied: "morning"
        // gives 0.6 * 0.8 * 0.5 = 0.24. A 0 also says that Play must return InvalidPlayback.
        double heard;
    } cases[] = {{"morning", 50, 0.6 * 0.8 * 0.5},
                 {"click", 100, 0.4 * 0.5},
                 {"hello", 100, 0.2},
                 {"rank", 100, 0.6 * 0.4},  // jingles are music
                 {"odd", 100, 0},
                 {"unknown", 100, 0}};
    for (auto& c : cases) {
        const auto playback = Cues().Play(c.name, c.volume, false);
        EXPECT_NEAR(Hear(), c.heard, 2e-3) << c.name;
        EXPECT_EQ(playback == SoundCueManager::InvalidPlayback, c.heard == 0) << c.name;
        // This ends the music only. The other sounds last up to one second, so 1.1 seconds let
        // them run out before the next case.
        Cues().StopBGM();
        Hear(1.1);
    }
    EXPECT_TRUE(app.reports.empty()) << app.reports.front();
    EXPECT_EQ(Cues().Play("lost"), SoundCueManager::InvalidPlayback);
    EXPECT_FALSE(app.reports.empty()) << "its files are missing";
}

TEST_F(SoundCueTest, TheLoudestMomentIsNotCutOff) {
    // Simply added up, four clicks would give 2 and five 2.5. In these units 2 is a full sample of
    // 1, so the mix has to give way near the top and still get louder with each click.
    for (int i = 0; i < 4; ++i) Cues().Play("click");
    const float four = Hear();
    Cues().Play("click");
    const float five = Hear();
    EXPECT_LT(four, five);
    EXPECT_LT(five, 2) << "where the loudspeaker ends";
}

TEST_F(SoundCueTest, MusicGoesOnReturnsAndStops) {
    const auto first = Cues().Play("morning");
    EXPECT_EQ(Hear(), 0.8f);
    // Music that is already playing is neither started again nor set to the new volume, so 0.8
    // stays.
    EXPECT_EQ(Cues().Play("morning", 10, false), SoundCueManager::InvalidPlayback) << "it is playing";
    EXPECT_EQ(Hear(), 0.8f);
    Cues().Play("evening");
    EXPECT_EQ(first.GetStatus(), Status::Removed);
    EXPECT_EQ(Hear(), 0.5f);
    EXPECT_NE(Cues().ReturnBgm(), SoundCueManager::InvalidPlayback);
    EXPECT_EQ(Hear(), 0.8f);
    EXPECT_EQ(Cues().ReturnBgm(), SoundCueManager::InvalidPlayback) << "one step only";
    // Stopping also forgets what played before, so the next ReturnBgm has nothing to go back to.
    Cues().StopBGM();
    EXPECT_EQ(Hear(), 0);
    Cues().Play("evening");
    EXPECT_EQ(Cues().ReturnBgm(), SoundCueManager::InvalidPlayback) << "nothing played before it";

    // The file lasts 1 second and starts at 0.4, which leaves 0.6: still playing after 0.5, gone
    // after 0.7. Once it is over, the same cue may be played again.
    const auto short_ = Cues().Play("fanfare");
    Hear(0.5);
    EXPECT_EQ(short_.GetStatus(), Status::Playing);
    Hear(0.2);
    EXPECT_EQ(short_.GetStatus(), Status::Removed) << "it starts at its start time";
    EXPECT_NE(Cues().Play("fanfare"), SoundCueManager::InvalidPlayback) << "it was over";
}

TEST_F(SoundCueTest, MusicIsHeardAfterAFade) {
    int ends = 0;
    Cues().Play("morning");
    Cues().FadeOutBGM(0.5, [&] { ++ends; });
    const float half = Hear(0.25);
    EXPECT_GT(half, 0.1);
    EXPECT_LT(half, 0.79);
    EXPECT_EQ(Hear(0.4), 0);
    EXPECT_EQ(ends, 1);
    // The -1s leave the other two volumes alone. Music that has faded out must stay silent even
    // when its option is set again.
    Cues().UpdateVolume(1, -1, -1);
    EXPECT_EQ(Hear(), 0) << "options don't bring it back";
    Cues().Play("morning");
    EXPECT_EQ(Hear(), 0.8f) << "the same again";

    Cues().FadeOutBGM(0.5, [&] { ++ends; });
    Hear(0.2);
    // Playing something else ends the fade early. The callback must have run by the time Play
    // returns, as no frame passes before the check, and the rest of the fade must not lower the
    // new music.
    Cues().Play("evening");
    EXPECT_EQ(ends, 2) << "nobody waits for ever";
    EXPECT_EQ(Hear(1), 0.5f) << "another one in the middle";

    Cues().FadeOutBGM(0.1, nullptr);
    // The same music begins again while it fades. If it counted as its own predecessor, ReturnBgm
    // would bring back "evening" instead of "morning".
    Cues().Play("evening");
    Cues().ReturnBgm();
    EXPECT_EQ(Hear(), 0.8f) << "the one before it is not forgotten";
}

TEST_F(SoundCueTest, OptionsAreHeardAtOnceAndCanBeDropped) {
    Options::DB().BgmVolume = 60;
    // Only this 60 is saved. The changes below go to the options in memory, and VolumeSync drops
    // them for the saved value, heard as 0.6 * 0.8 = 0.48.
    Options::Save();
    Cues().Play("morning");
    const struct {
        float share;
        int stored;
    } cases[] = {{0.555f, 55}, {-1, 55}, {0.53f, 53}, {1.5f, 53}, {0, 0}, {1, 100}};
    for (auto& c : cases) {
        Cues().UpdateVolume(c.share, -1, -1);
        EXPECT_EQ(Options::DB().BgmVolume, c.stored);
        EXPECT_NEAR(Hear(), c.stored / 100.0 * 0.8, 2e-3);
    }
    Cues().VolumeSync();
    EXPECT_EQ(Hear(), 0.48f);
}

TEST_F(SoundCueTest, HoldsFilesOnlyWhileTheyPlay) {
    Cues().Play("click");
    Hear(0.3);
    Cues().Play("click");
    EXPECT_EQ(Hear(), 1) << "two at once";
    // The second click started at 0.3 and ended at 0.8. The clock is now at about 2.2, so the file
    // outlives its last use by 1.4 seconds, but after 0.3 more it must be gone.
    Hear(0.5 + 1.3);
    EXPECT_TRUE(IsHeld("click_sheet"));
    Hear(0.3);
    EXPECT_FALSE(IsHeld("click_sheet"));

    Cues().Play("morning"), Cues().Play("click");
    Hear();
    // Disposing lets go of the music at once, leaves the running effect alone, and does not stop
    // later calls from playing music again.
    SoundCueManager::Dispose();
    EXPECT_FALSE(IsHeld("morning_sheet"));
    EXPECT_EQ(Hear(), 0.5f) << "the effect sounds on";
    Cues().Play("morning");
    EXPECT_EQ(Hear(1), 0.8f);
    EXPECT_TRUE(app.reports.empty()) << app.reports.front();
}

TEST_F(SoundCueTest, FindsFilesByWhereTheyCameFrom) {
    using ZQ::Sound::SoundService;
    const std::string packaged = folder + "/made/Aural/Sound/", copies = folder + "/data/Aural/Sound/";
    // The name before the ending is the cue's and is replaced by its sheet, under the folder of
    // its type. The ending is kept as given.
    EXPECT_EQ(SoundService::SoundPath("click.wav"), packaged + "Se/click_sheet.wav");
    EXPECT_EQ(SoundService::SoundPath("far.cues"), packaged + "Se/far_sheet.cues") << "nothing is downloaded";
    EXPECT_EQ(SoundService::SoundPath("nobody.wav"), "");
    // A copy in the data folder wins over the packaged one as soon as it is there, even for a cue
    // marked as local.
    WriteFlatSound(copies + "Se", "click_sheet", 0.5f, 0.1);
    EXPECT_EQ(SoundService::SoundPath("click.wav"), copies + "Se/click_sheet.wav");
}

}  // namespace
