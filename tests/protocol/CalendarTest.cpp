// The game's day, week and times of day, which begin when the server says.
#include "engine/scene/Scenes.h"
#include "frame/time/GameTime.h"
#include "protocol/GameModel.h"
#include "protocol/GameTimeUtility.h"
#include "protocol/Hooks.h"
#include "protocol/TimeUtility.h"
#include "protocol/TimeUtilityDataController.h"
#include "protocol/tutorial/TutorialManager.h"
#include "support/TestApp.h"

using namespace ZQ;
using GameEngine::GameTime;

namespace {

// Reads the text as UTC, so the hours in these tests are UTC as well.
std::int64_t At(std::string_view text) { return GameTime::Utc::ToDateTime(text).seconds; }

// The server's time, and the hour at which its day begins.
struct Calendar : testing::Test {
    // Parse needs a model to fill, so it has to exist before the first Answer.
    Calendar() { API::ZQGameModel::Create(); }
    // Sets the clock, the hour at which the day begins, the length of a time of day and the
    // birthday in a single answer. What a test leaves out goes back to six hours and no birthday.
    void Answer(std::string_view now, int startAt, int hours = 6, const std::string& birthday = "") {
        GameEngine::API::Model::ModelBase::Parse(R"({"SystemInfo":{"CurrentTime":)" + std::to_string(At(now)) +
                                                 R"(,"SystemParameter":{"GameTimeStartAt":)" + std::to_string(startAt) +
                                                 R"(,"GameTimeIntervals":)" + std::to_string(hours) +
                                                 R"(}},"UpdateInfo":{"Player":{"Birthday":")" + birthday + R"("}}})");
    }
    TestApp app;
};

TEST_F(Calendar, ADayBeginsAtTheServersHour) {
    // At 18:59:59 the game is still in the day that began at 19:00 the evening before. That first
    // second belongs to the day and the second before it does not; the last case does the same
    // across the turn of the year.
    struct {
        const char *now, *date;
        bool same;
    } cases[] = {
        {"2024-05-10 18:59:59", "2024-05-09 19:00:00", true},
        {"2024-05-10 18:59:59", "2024-05-09 18:59:59", false},
        {"2024-05-10 19:00:00", "2024-05-10 18:59:59", false},
        {"2024-01-01 00:00:00", "2023-12-31 19:00:00", true},
    };
    for (auto& c : cases) {
        Answer(c.now, 19);
        EXPECT_EQ(TimeUtility::IsCurrentResetDay(At(c.date)), c.same) << c.now;
    }
    // Asked at the very moment a day begins, it gives the next one, 24 hours later, and not the
    // same moment again.
    EXPECT_EQ(DateText(TimeUtility::NextDaylyTimeAt(At("2024-05-10 19:00:00"))), "2024-05-11 19:00:00");
    EXPECT_EQ(DateText(TimeUtility::NextDaylyTimeAt(At("2024-12-31 18:59:59"))), "2024-12-31 19:00:00");
    // 19:00 UTC is 04:00 in standard time, nine hours ahead, so the hour wraps past midnight.
    EXPECT_EQ(PartsOf(TimeUtility::StdStartAtToDataTime()).hour, 4);
}

TEST_F(Calendar, AWeekBeginsOnSundayUnlessConfigured) {
    Answer("2024-05-10 00:00:00", 19);  // a Friday
    // The week turns on Sunday at the same hour as the day. One second before, the answer is that
    // very evening; at 19:00:00 it is already the Sunday after.
    struct {
        const char *from, *next;
    } cases[] = {
        {"2024-05-10 10:00:00", "2024-05-12 19:00:00"},
        {"2024-05-12 18:59:59", "2024-05-12 19:00:00"},
        {"2024-05-12 19:00:00", "2024-05-19 19:00:00"},
        {"2024-05-13 00:00:00", "2024-05-19 19:00:00"},
    };
    for (auto& c : cases) EXPECT_EQ(DateText(TimeUtility::NextWeeklyTimeAt(At(c.from))), c.next) << c.from;
}

TEST_F(Calendar, RangesOfTables) {
    Answer("2024-05-10 00:00:00", 0);
    // The start belongs to the range and the end does not. An empty or blank text leaves its side
    // open, and dates may be written with slashes.
    struct {
        const char *start, *end;
        bool in;
    } cases[] = {
        {"", "  ", true},
        {"2024-05-10 00:00:00", "", true},
        {"", "2024-05-10 00:00:00", false},
        {"2024-05-10 00:00:01", "", false},
        {"2024/05/09 00:00:00", "2024/05/10 00:00:01", true},
        {"soon", "", false},
    };
    for (auto& c : cases) EXPECT_EQ(TimeUtility::IsRange(c.start, c.end), c.in) << c.start << " to " << c.end;
    // Only the unreadable "soon" is reported; open sides are normal in tables and make no noise.
    EXPECT_EQ(app.reports.size(), 1u);
    // From the first second of 2099 on, a date counts as no end at all.
    EXPECT_TRUE(TimeUtility::IsInfinity(At("2099-01-01")));
    EXPECT_FALSE(TimeUtility::IsInfinity(At("2099-01-01") - 1));
}

TEST_F(Calendar, BirthdaysAreGameDays) {
    // With the day beginning at 19:00 UTC, the 10th of May runs from 19:00 on the 9th to 18:59:59
    // on the 10th. In a year without the 29th of February, such a birthday is kept on the 1st of
    // March.
    struct {
        const char *birthday, *now;
        bool is;
    } cases[] = {
        {"5-10", "2024-05-09 18:59:59", false}, {"5-10", "2024-05-09 19:00:00", true},
        {"5-10", "2024-05-10 18:59:59", true},  {"5-10", "2024-05-10 19:00:00", false},
        {"2-29", "2023-03-01 10:00:00", true},  {"2-29", "2024-02-29 10:00:00", true},
        {"12-31", "2023-12-31 18:00:00", true},  // already the 1st of January in standard time
        {"1-1", "2023-12-31 18:00:00", false},  {"1-1", "2023-12-31 19:00:00", true},
        {"", "2024-01-01 10:00:00", false},     {"5", "2024-05-05 10:00:00", false},
        {"13-1", "2024-01-01 10:00:00", false},
    };
    for (auto& c : cases) {
        Answer(c.now, 19, 6, c.birthday);
        EXPECT_EQ(TimeUtility::IsBirthday(), c.is) << c.birthday << " at " << c.now;
    }
    // A missing or malformed birthday is simply no birthday, and not a fault to report.
    EXPECT_TRUE(app.reports.empty());
}

TEST_F(Calendar, ANewDayAsksOnceWhereItMay) {
    int asked = 0;
    // Counts the dialogs, so that the return value and what the player sees are checked
    // separately.
    engine::The<ProtocolHooks>().ShowNextDayDialog = [&] { ++asked; };
    auto ask = [] { return TimeUtilityDataController::NextDayPopup(); };
    // Loading a scene takes some frames, and the popup depends on the scene the player is in.
    auto enter = [&](const char* scene) {
        Go(engine::The<engine::Scenes>().Load(scene));
        app.Frames(5);
    };
    // Sets noon as both the current time and the last login before Initialize, so the next day
    // begins at 19:00.
    auto signIn = [&] {
        Answer("2024-05-10 12:00:00", 19);
        API::ZQGameModel::GetInstance()->UpdateInfo->Player->LastLoginAt = At("2024-05-10 12:00:00");
        TimeUtilityDataController::Instance().Initialize();
    };
    enter("NeliaRoom");
    EXPECT_FALSE(ask());  // nobody has signed in yet
    signIn();
    Answer("2024-05-10 19:00:01", 19);
    EXPECT_FALSE(ask());  // the tutorial is not over
    Tutorial::TutorialManager::Instance().SetStep(999, true);
    enter("Story");
    // The day has changed and the tutorial is over, but the story must not be interrupted.
    EXPECT_FALSE(ask());
    enter("NeliaRoom");
    Answer("2024-05-10 18:59:59", 19);
    // In the right scene, but one second before the day changes.
    EXPECT_FALSE(ask());
    Answer("2024-05-10 19:00:01", 19);
    EXPECT_TRUE(ask());
    // The same new day is not announced twice.
    EXPECT_FALSE(ask());
    EXPECT_EQ(asked, 1);
    // Having asked belongs to the run: after a restart and a new sign-in the same change of day is
    // announced again.
    Run::Restart();
    API::ZQGameModel::Create();
    signIn();
    Answer("2024-05-10 19:00:01", 19);
    EXPECT_TRUE(ask());
}

TEST_F(Calendar, TimesOfDay) {
    EXPECT_EQ(GameTimeUtility::GetTimeScaleNow(), EGameTimeScale::Morning);  // nobody has told yet
    struct {
        const char* now;
        int start, hours;
        EGameTimeScale scale;
        // With a day starting at 0 and six hours each, Night begins at 18:00, so 23:30 is 5.5 of
        // its 6 hours. With 24 hours Morning fills the day, and a length of 0 gives the start of
        // Morning and not a division by zero.
        double progress;
    } cases[] = {
        {"2024-05-10 00:00:00", 0, 6, EGameTimeScale::Morning, 0},
        {"2024-05-10 06:00:00", 0, 6, EGameTimeScale::Noon, 0},
        {"2024-05-10 23:30:00", 0, 6, EGameTimeScale::Night, 5.5 / 6},
        {"2024-05-10 04:00:00", 5, 6, EGameTimeScale::Night, 4.0 / 6},
        {"2024-05-10 23:00:00", 0, 24, EGameTimeScale::Morning, 23.0 / 24},
        {"2024-05-10 12:00:00", 0, 0, EGameTimeScale::Morning, 0},
    };
    for (auto& c : cases) {
        Answer(c.now, c.start, c.hours);
        EXPECT_EQ(GameTimeUtility::GetTimeScaleNow(), c.scale) << c.now;
        // The tolerance is about two seconds of a six-hour span.
        EXPECT_NEAR(GameTimeUtility::GetTimeScaleProgress(), c.progress, 1e-4) << c.now;
    }
}

}  // namespace
