// Sounds without a device, on the stepped clock, and with one that writes what it plays to a file.
#include <SDL.h>
#include <csignal>
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <sys/stat.h>
#include <thread>
#include <unistd.h>

#include "engine/device/Device.h"
#include "engine/device/Loudspeaker.h"
#include "engine/media/SoundSource.h"
#include "engine/scene/World.h"
#include "support/TestApp.h"
#include "support/TestSound.h"

using namespace engine;

namespace {

struct SoundTest : testing::Test {
    // The process id keeps test runs that go on at the same time out of each other's files.
    const std::string folder = testing::TempDir() + "sounds." + std::to_string(getpid());
    TestApp app;
    Ref<SoundSource> source = The<World>().Root().AddChild("Source").Add<SoundSource>();
    void SetUp() override {
        // The levels and lengths differ, so a mixed level tells which sounds are playing: 0.75 is
        // both, 0.5 the longer one alone.
        Load("half", 0.5f, 1);
        Load("quarter", 0.25f, 0.5);
    }
    void TearDown() override { std::filesystem::remove_all(folder); }
    void Load(const std::string& name, float level, double seconds) {
        WriteFlatSound(folder, name, level, seconds);
        EXPECT_TRUE(The<Sounds>().Register(name, folder + "/" + name + ".cues", folder + "/" + name + ".wav"));
    }
    Playback Play(const std::string& name) {
        // Load gives a sheet and its single cue the same name, so one name sets both.
        source->cueSheet = source->cueName = name;
        return source->Play();
    }
    // The level at the end of the next milliseconds that a loudspeaker gets.
    float Hear(int milliseconds) {
        // 32 frames to a millisecond, with two channels: 10 milliseconds are 640 floats, and the
        // last two are the left and right of the final frame.
        std::vector<float> samples(std::size_t(milliseconds) * 32 * 2);
        The<Sounds>().Mix(samples);
        EXPECT_EQ(samples.back(), samples[samples.size() - 2]);  // both ears
        return samples.back();
    }
};

TEST_F(SoundTest, EndsAfterItsLengthInGameTime) {
    using Status = SoundSource::Status;
    EXPECT_EQ(source->GetStatus(), Status::Stop);
    const Playback playback = Play("half");
    EXPECT_EQ(playback.GetStatus(), Playback::Status::Prep);
    EXPECT_EQ(source->GetStatus(), Status::Prep);
    // The sound lasts one second: 0.9 is still inside it, 1.05 is past it.
    app.Seconds(0.9);
    EXPECT_EQ(source->GetStatus(), Status::Playing);
    app.Seconds(0.15);
    EXPECT_EQ(playback.GetStatus(), Playback::Status::Removed);
    EXPECT_EQ(source->GetStatus(), Status::PlayEnd);

    // In milliseconds, so 0.3 seconds are left and 0.35 are enough to reach the end.
    source->startTime = 700;
    const Playback later = Play("half");
    app.Seconds(0.35);
    EXPECT_EQ(later.GetStatus(), Playback::Status::Removed);

    source->loop = true;
    const Playback repeated = Play("half");
    app.Seconds(5);
    EXPECT_EQ(repeated.GetStatus(), Playback::Status::Playing);
    source->Stop();
    EXPECT_EQ(repeated.GetStatus(), Playback::Status::Removed);
    EXPECT_EQ(source->GetStatus(), Status::Stop);

    // An unknown name gives an empty playback and leaves the source in an error state.
    EXPECT_EQ(Play("unknown"), Playback());
    EXPECT_EQ(source->GetStatus(), Status::Error);
}

TEST_F(SoundTest, AFileMayHaveAnotherRate) {
    // The list counts in frames of the file, here at 8000 a second, while the sheet holds 32000.
    // So 1000 becomes 4000 and 3000 becomes 12000. The level 0.5 is 16384 as a 16-bit sample.
    const auto sheet = SoundSheet::Decode("a 0 1000\nb 1000 3000\n", FlatWave(0.5f, 4000, 8000));
    EXPECT_EQ(sheet->cues.at("b").first, 4000u);
    EXPECT_NEAR(double(sheet->cues.at("b").count), 12000, 8);
    EXPECT_NEAR(sheet->samples[8000], 16384, 100);
}

TEST_F(SoundTest, AFileThatClaimsMoreThanItHoldsIsRefused) {
    std::string wave = FlatWave(0.5f, 100);
    // The four bytes after "data" are the chunk's length, lowest byte first. This makes it
    // 0x7fffffff, far more than the file contains.
    wave.replace(wave.find("data") + 4, 4, "\xff\xff\xff\x7f");
    EXPECT_THROW(SoundSheet::Decode("a 0 50\n", wave), std::runtime_error);
}

TEST_F(SoundTest, SoundsOfOneSourceAddUpAndFollowItsVolume) {
    // There is no loudspeaker in this test; Hear takes the samples in its place, and time passes
    // with what is mixed.
    The<Sounds>().SetHeard(true);
    Play("half");
    EXPECT_NEAR(Hear(10), 0.5f, 1e-3);
    Play("quarter");
    EXPECT_NEAR(Hear(10), 0.75f, 1e-3);
    source->SetVolume(0.5f);
    EXPECT_NEAR(Hear(10), 0.375f, 1e-3);
    // With the 20 milliseconds heard since it began, the shorter sound is now past its 500. What
    // remains is 0.5 at half volume.
    Hear(490);
    EXPECT_NEAR(Hear(10), 0.25f, 1e-3) << "the shorter one is over";
    source->SetVolume(1);
    // With the first one still running, four sounds add up to 2, which is cut to 1.
    Play("half"), Play("half"), Play("half");
    EXPECT_NEAR(Hear(10), 1, 1e-3) << "never beyond what a device can play";
    source->Stop();
    // Stopping fades within these 10 milliseconds, so the end is merely close to 0; the next
    // stretch is exactly silent.
    EXPECT_NEAR(Hear(10), 0, 1e-2);
    EXPECT_EQ(Hear(10), 0);
}

TEST_F(SoundTest, OutlivesItsSourceUnlessItRepeats) {
    The<Sounds>().SetHeard(true);
    auto other = The<World>().Root().AddChild("Other").Add<SoundSource>();
    other->cueSheet = other->cueName = "quarter", other->loop = true;
    Play("half"), other->Play();
    EXPECT_NEAR(Hear(10), 0.75f, 1e-3);
    Hear(600);
    EXPECT_NEAR(Hear(10), 0.75f, 1e-3) << "one repeats after its half second";
    // The sound that plays once runs on to its end without a source. The repeating one would have
    // no end, so it stops with its owner.
    source->node->Destroy(), other->node->Destroy();
    app.Frames();
    // Leaves the repeating sound time to fade before the level is measured.
    Hear(10);
    EXPECT_NEAR(Hear(10), 0.5f, 1e-3);
}

TEST_F(SoundTest, RefusesBrokenFiles) {
    const std::string wave = FlatWave(0.5f, 100);
    // In 32 bits 4294967295 + 2 wraps around to 1, which would pass a plain check against the
    // file's end.
    const struct {
        const char* what;
        std::string list, wave;
    } cases[] = {{"no sound", "a 0 100", "RIFF...."},       {"cut off", "a 0 100", wave.substr(0, 30)},
                 {"lies beyond the end", "a 50 100", wave}, {"numbers that wrap around", "a 4294967295 2", wave},
                 {"a negative length", "a 10 -5", wave},    {"no numbers", "a b c", wave}};
    for (auto& c : cases) {
        WriteFile(folder + "/bad.cues", c.list), WriteFile(folder + "/bad.wav", c.wave);
        EXPECT_FALSE(The<Sounds>().Register("bad", folder + "/bad.cues", folder + "/bad.wav")) << c.what;
        // A refused sheet must not remain registered in part.
        EXPECT_EQ(The<Sounds>().Find("bad"), nullptr);
    }
    EXPECT_FALSE(The<Sounds>().Register("bad", folder + "/none.cues", folder + "/none.wav"));
}

TEST_F(SoundTest, TheDeviceGetsTheSamples) {
    const std::string file = folder + "/played.raw";
    // SDL's disk driver writes what it would play to the file named here. It is read when the
    // device opens, so it has to be set before the loudspeaker is made.
    setenv("SDL_DISKAUDIOFILE", file.c_str(), 1);
    SDL_SetHint(SDL_HINT_AUDIODRIVER, "disk");
    {
        Loudspeaker loudspeaker;
        const Playback playback = Play("quarter");
        // The device runs in real time, so this waits for it, up to about five seconds.
        for (int i = 0; i < 500 && playback.GetStatus() != Playback::Status::Removed; ++i) {
            app.Frames();  // the game's own clock has no say now
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        }
        EXPECT_EQ(playback.GetStatus(), Playback::Status::Removed);
    }
    // Read after the loudspeaker is gone, when nothing writes to the file any more.
    const std::string bytes = ReadFile(file).text;
    std::vector<float> samples(bytes.size() / sizeof(float));
    std::memcpy(samples.data(), bytes.data(), samples.size() * sizeof(float));
    // Half a second at 32000 frames in two channels. The samples are counted wherever they stand,
    // as silence may surround them.
    EXPECT_EQ(std::ranges::count_if(samples, [](float s) { return std::abs(s - 0.25f) < 1e-3; }), 16000 * 2);
}

TEST_F(SoundTest, ADeviceThatWasLostIsHeardAgain) {
    const std::string file = folder + "/played.raw", server = folder + "/server";
    // A named pipe plays the sound server: closing its reading end makes the device's writes fail.
    ASSERT_EQ(mkfifo(server.c_str(), 0600), 0);
    // The reader is opened first and without blocking, as either end of a pipe otherwise waits for
    // the other.
    const int listener = open(server.c_str(), O_RDONLY | O_NONBLOCK);
    // Writing to a pipe without a reader raises SIGPIPE, which would end the whole test program;
    // ignored, it becomes a failed write.
    const auto handler = std::signal(SIGPIPE, SIG_IGN);
    setenv("SDL_DISKAUDIOFILE", server.c_str(), 1);
    SDL_SetHint(SDL_HINT_AUDIODRIVER, "disk");
    Loudspeaker loudspeaker;
    source->loop = true;
    Play("quarter");
    close(listener);  // the sound server ends
    std::this_thread::sleep_for(std::chrono::milliseconds(100));
    // Changed before the clock moves on, so that the device opens this file when it is tried
    // again.
    setenv("SDL_DISKAUDIOFILE", file.c_str(), 1);
    app.Seconds(1.1);
    // The file is filled in real time by the device, which the stepped clock doesn't hurry, so it
    // is polled.
    for (int i = 0; i < 500 && ReadFile(file).text.empty(); ++i)
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    EXPECT_FALSE(ReadFile(file).text.empty());
    std::signal(SIGPIPE, handler);
}

TEST_F(SoundTest, ADeviceThatComesLaterIsHeard) {
    const std::string file = folder + "/played.raw";
    // The folder doesn't exist, so the device fails to open, which is reported once.
    setenv("SDL_DISKAUDIOFILE", "/nowhere/played.raw", 1);
    SDL_SetHint(SDL_HINT_AUDIODRIVER, "disk");
    Loudspeaker loudspeaker;
    EXPECT_EQ(app.reports.size(), 1u);
    setenv("SDL_DISKAUDIOFILE", file.c_str(), 1);
    app.Seconds(1.1);
    for (int i = 0; i < 500 && ReadFile(file).text.empty(); ++i)
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    EXPECT_FALSE(ReadFile(file).text.empty());
}

TEST_F(SoundTest, WhatBeginsWhileNobodySeesTheGamePassesUnheard) {
    setenv("SDL_DISKAUDIOFILE", (folder + "/played.raw").c_str(), 1);
    SDL_SetHint(SDL_HINT_AUDIODRIVER, "disk");
    Loudspeaker loudspeaker;
    // Although there is a device, the sound now follows the game's clock: after 0.6 seconds its
    // 0.5 are over.
    The<Device>().paused.Set(true);
    const Playback playback = Play("quarter");
    app.Seconds(0.6);
    EXPECT_EQ(playback.GetStatus(), Playback::Status::Removed);
}

TEST_F(SoundTest, WithoutADevicePlaysOnInSilence) {
    // No driver has this name, so no device opens. The sound still ends on the game's clock, and
    // code that waits for its end goes on.
    SDL_SetHint(SDL_HINT_AUDIODRIVER, "none such");
    Loudspeaker loudspeaker;
    ASSERT_EQ(app.reports.size(), 1u);
    const Playback playback = Play("quarter");
    app.Seconds(0.6);
    EXPECT_EQ(playback.GetStatus(), Playback::Status::Removed);
}

}  // namespace
