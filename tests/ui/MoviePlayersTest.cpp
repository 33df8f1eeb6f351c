// What the players of movies tell, and which calls they take in which state.
#include "canvas/CanvasApp.h"
#include "engine/core/Files.h"
#include "engine/scene/Templates.h"
#include "support/TestMovie.h"
#include "ui/Register.h"
#include "ui/movies/VideoPlayerOnUI.h"
#include "ui/movies/ZQCueMoviePlayer.h"
#include "ui/movies/ZQVideoPlayer.h"

using namespace ZQ;
using engine::The;

namespace {

// Each test has a player of its own, whose callbacks append short words to one string. Comparing
// that string checks the order and the number of calls at once.
struct MoviePlayersTest : testing::Test {
    MoviePlayersTest() {
        The<engine::Folders>().made = folder;
        RegisterUi();
        player =
            The<engine::Templates>().Instantiate("Prefabs/Common/ZQCueMoviePlayer", *app.root)->Get<ZQCueMoviePlayer>();
        player->OnErrorReceived = [this](const std::string& message) { told += "error " + message + ";"; };
        player->OnPrepareCompleted = [this] { told += "prepared;"; };
        player->OnStarted = [this] { told += "started;"; };
        player->OnEnd = [this] { told += "end;"; };
        player->OnCompleted = [this] { told += "completed;"; };
    }
    ~MoviePlayersTest() override { engine::DeleteFolder(folder); }
    // Writes any content to the path the player reads from, so a test can bring a broken movie as
    // well.
    void Bring(const std::string& movie) {
        engine::MakeFolders(folder + "/Movie");
        ASSERT_TRUE(engine::WriteFile(ZQCueMoviePlayer::MoviePath(), movie));
    }
    // Empties the record as it hands it over, so a check sees only what came since the last one.
    std::string Told() { return std::exchange(told, {}); }

    // The process id keeps apart test runs that go on at the same time.
    const std::string folder = testing::TempDir() + "movies." + std::to_string(getpid());
    CanvasApp app;
    Ref<ZQCueMoviePlayer> player;
    std::string told;
};

}  // namespace

TEST_F(MoviePlayersTest, OneInsideAScreenPausesAndLetsItsClipGo) {
    engine::MakeFolders(folder);
    engine::WriteFile(folder + "/clip", GreyMovie(30));
    const auto video = app.root->AddChild("video").Add<Nuvo::UI::VideoPlayerOnUI>();
    auto& movie = video->videoPlayer();
    EXPECT_TRUE(Nuvo::UI::Utility::VideoUtility::LoadTask(movie, "clip").Result());
    // Only the 60 frames after the two calls of Play count, and they make about one second of
    // movie. The first pause comes before any play.
    for (const bool isOn : {false, true, false, true}) {
        isOn ? video->Play() : video->Pause();
        app.Frames(30);
    }
    EXPECT_NEAR(movie.Time(), 1, 0.15);
    video->Stop();
    // Stop has let the clip go, so this Play has nothing to start.
    video->Play();
    EXPECT_EQ(movie.status.Value(), engine::Movie::Status::Stop);
}

TEST_F(MoviePlayersTest, TellEveryStepOnce) {
    Bring(GreyMovie(10));
    player->Init(SkipTriggerType::Ignore, 1, true);
    player->Prepare();
    EXPECT_EQ(player->State(), PlayState::Loaded);
    app.Frames(3);
    EXPECT_EQ(Told(), "prepared;");
    player->PlayPrepared(false);
    // The movie has already started, so this call and the next are each refused with an error of
    // their own, without a second "started".
    player->PlayPrepared(false);
    player->Play(false);
    EXPECT_EQ(Told(), "started;error not Prepared;error already playing;");
    player->Pause();
    // Two seconds are longer than the movie of about one, so it would be over by now if the pause
    // did not hold.
    app.Seconds(2);
    EXPECT_EQ(player->State(), PlayState::Paused);
    player->Resume();
    // Under Ignore a tap changes nothing: the movie runs out and tells "completed", not "end".
    player->OnClickMovieObj();
    app.Seconds(1.2);
    player->Stop();
    EXPECT_EQ(player->State(), PlayState::Stoped);
    EXPECT_EQ(Told(), "completed;");
}

TEST_F(MoviePlayersTest, TakePausesAndTapsAsTheyWereOpened) {
    Bring(GreyMovie(10));
    player->Init(SkipTriggerType::Tap, 1, true);
    // With true as the last argument a pause before any play leaves the player Stoped; with false,
    // below, the same call makes it Paused.
    player->Pause();
    EXPECT_EQ(player->State(), PlayState::Stoped);
    player->Init(SkipTriggerType::Tap, 1, false);
    player->Pause();
    EXPECT_EQ(player->State(), PlayState::Paused);
    player->OnClickMovieObj();
    EXPECT_EQ(Told(), "end;");
}

TEST_F(MoviePlayersTest, TellWhatIsWrongWithAMovie) {
    player->Init(SkipTriggerType::Ignore, 1, false);
    player->Prepare();
    player->PlayPrepared(false);
    app.Frames(3);
    // Only the first six letters are compared, which leaves the wording of the message free.
    EXPECT_EQ(Told().substr(0, 6), "error ");
    Bring("no movie");
    player->Stop();
    // Drops what was told so far, so the next error can only come from the file that is no movie.
    Told();
    player->Init(SkipTriggerType::Ignore, 1, false);
    player->Play(false);
    app.Frames(3);
    EXPECT_EQ(Told().substr(0, 6), "error ");
}

TEST_F(MoviePlayersTest, TheOneForAnyFilePlaysWhatItIsGiven) {
    Bring(GreyMovie(10));
    const auto video =
        The<engine::Templates>().Instantiate("Prefabs/Common/ZQVideoPlayer", *app.root)->Get<ZQVideoPlayer>();
    video->OnErrorReceived = player->OnErrorReceived;
    video->OnPrepareCompleted = player->OnPrepareCompleted;
    video->OnCompleted = player->OnCompleted;
    video->Init(SkipTriggerType::Tap, true);
    // The missing file is told before any frame runs, and the player still takes another file
    // afterwards.
    video->Preload(folder + "/none");
    EXPECT_EQ(Told(), "error there is no movie " + folder + "/none;");
    video->Preload(ZQCueMoviePlayer::MoviePath());
    app.Frames(3);
    EXPECT_EQ(Told(), "prepared;");
    EXPECT_NEAR(video->Duration(), 1, 0.1);
    video->PlayPrepared(false);
    app.Seconds(1.2);
    EXPECT_EQ(Told(), "completed;");
    video->Play(ZQCueMoviePlayer::MoviePath(), true);
    // With true the movie of one second still plays after 2.5, while with false it was completed
    // within 1.2.
    app.Seconds(2.5);
    EXPECT_EQ(video->State(), PlayState::Playing);
}
