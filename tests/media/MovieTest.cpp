/*
 * Plays short grey movies from a temporary folder and compares status, time and brightness while
 * the app runs its frames. Open writes the file and hands it to the movie, Start begins it, and
 * each status change from then on is gathered in seen. The test movies show ten pictures a second,
 * each brighter than the last by 10, so the brightness tells which picture is up. The last test
 * reads the game's opening movie directly, without a player.
 */
#include "engine/core/Files.h"
#include "engine/media/Movie.h"
#include "support/TestApp.h"
#include "support/TestMovie.h"

using namespace engine;
using Status = Movie::Status;

namespace {

struct MovieTest : testing::Test {
    MovieTest() {
        char name[] = "/tmp/movie.XXXXXX";
        folder = mkdtemp(name);
        // Connected before any file is set, so that seen also holds the first change, to Prep.
        movie.status.changed.Connect(movie.scope, [this](Status s) { seen.push_back(s); });
    }
    ~MovieTest() override { DeleteFolder(folder); }
    void Open(const std::string& content) {
        ASSERT_TRUE(WriteFile(folder + "/movie.y4m", content));
        ASSERT_TRUE(movie.SetFile(folder + "/movie.y4m"));
    }
    int Brightness() const { return int(movie.Shown()->Row(0)[0] & 255); }

    TestApp app;
    std::string folder;
    Movie movie;
    std::vector<Status> seen;
};

}  // namespace

TEST_F(MovieTest, ShowsEachPictureInItsTimeAndEnds) {
    Open(GreyMovie(20));
    movie.Start();
    app.Frames(2);
    EXPECT_EQ(movie.status.Value(), Status::Playing);
    // Waits for the middle of a picture's tenth of a second: picture 3 is up from 0.3 to 0.4, is
    // checked at about 0.35, and has a brightness near 30.
    for (int picture : {3, 9, 17}) {
        while (movie.Time() < picture / 10.0 + 0.05) app.Frames();
        EXPECT_NEAR(Brightness(), picture * 10, 2);
    }
    while (movie.Time() > 0 && movie.Time() < 1.95) app.Frames();
    // Twenty pictures last two seconds, so the movie still plays just before 1.95, and another 0.1
    // seconds takes it past the end.
    EXPECT_EQ(movie.status.Value(), Status::Playing);
    app.Seconds(0.1);
    EXPECT_EQ(seen, (std::vector{Status::Prep, Status::Ready, Status::Playing, Status::PlayEnd}));
}

TEST_F(MovieTest, StandsStillWhilePausedAndBeginsAgainInALoop) {
    Open(GreyMovie(10));
    movie.SetLoop(true);
    movie.Start();
    app.Seconds(0.5);
    movie.Pause(true);
    const double at = movie.Time();
    app.Seconds(3);
    EXPECT_EQ(movie.Time(), at);
    movie.Pause(false);
    app.Seconds(1);
    EXPECT_EQ(movie.status.Value(), Status::Playing);
    // The movie lasts one second, so one second after the pause it has wrapped round to about the
    // same place.
    EXPECT_LT(movie.Time(), at + 0.1);
    EXPECT_NEAR(Brightness(), int(movie.Time() * 10) * 10, 12);
    movie.Stop();
    EXPECT_EQ(seen.back(), Status::Stop);
}

TEST_F(MovieTest, CatchesUpAfterALongFrame) {
    Open(GreyMovie(40));
    movie.Start();
    app.Frames(3);
    // A single frame of two seconds skips about twenty pictures; six ordinary frames must suffice
    // to show the right one again, give or take one picture.
    The<Loop>().Frame(2);
    app.Frames(6);
    EXPECT_NEAR(Brightness(), int(movie.Time() * 10) * 10, 12);
}

TEST_F(MovieTest, TellsThatAFileIsBroken) {
    EXPECT_FALSE(movie.SetFile(folder + "/none"));
    // SetFile accepts these three files because they exist; the error shows only once the movie
    // has started. A file that does not exist is refused at once.
    for (const std::string& content : {std::string("no movie"), std::string(), GreyMovie(0)}) {
        Open(content);
        movie.Start();
        app.Frames(3);
        EXPECT_EQ(movie.status.Value(), Status::Error);
        EXPECT_FALSE(movie.Fault().empty());
    }
}

TEST(OpeningMovie, HasPicturesAndMusicOfOneLength) {
    TestApp app;
    const std::string path = The<Folders>().made + "/Movie/op_1920_1080_vp9_encryption.webm";
    const MovieFile file(path);
    const auto sound = MovieFile::ReadSound(path);
    ASSERT_TRUE(sound);
    // The samples alternate between two channels, so half their number divided by the rate is the
    // length in seconds.
    EXPECT_NEAR(double(sound->samples.size() / 2) / SoundSheet::Rate, file.Duration(), 0.1);
    int loudest = 0, clipped = 0;
    for (int sample : sound->samples)
        loudest = std::max(loudest, std::abs(sample)), clipped += std::abs(sample) > 32700;
    EXPECT_GT(loudest, 3000);
    EXPECT_EQ(clipped, 0);
}
