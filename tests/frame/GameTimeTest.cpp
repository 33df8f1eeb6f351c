// The server's time between two answers, and the dates that texts stand for.
#include "frame/time/GameTime.h"
#include "support/TestApp.h"

using GameEngine::GameTime;

namespace {

TEST(GameTime, RunsOnFromTheLastWordOfTheServer) {
    TestApp app;
    auto& clock = engine::The<engine::Clock>();
    EXPECT_EQ(GameTime::Timestamp(), 1'700'000'000);  // the system's, until an answer comes
    // Zero and, further down, -1 do not count as answers and leave the time as it was.
    GameTime::Init(0);
    EXPECT_EQ(GameTime::Timestamp(), 1'700'000'000);
    clock.Advance(10.7);
    GameTime::Init(1'000);
    // The 1.8 seconds are counted from the answer and then cut to 1. Cutting the readings 10.7 and
    // 12.5 first would give 2.
    clock.Advance(1.8);
    EXPECT_EQ(GameTime::Timestamp(), 1'001);
    clock.MoveUtc(-5'000);  // the player turns the phone's clock
    GameTime::Init(-1);
    EXPECT_EQ(GameTime::Timestamp(), 1'001);
    clock.Advance(30 * 86'400.0);
    // Fractions add up across the calls: 1.8 + 0.1 is still below 2, so nothing is added beyond
    // the thirty days.
    clock.Advance(0.1);
    EXPECT_EQ(GameTime::Timestamp(), 1'001 + 30 * 86'400);
    // A later answer wins even when it sets the time back.
    GameTime::Init(500);
    EXPECT_EQ(GameTime::Timestamp(), 500);
    // 500 seconds are 8 minutes 20, and Now stands nine hours ahead of UTC.
    EXPECT_EQ(GameTime::Now(), DateOf(1970, 1, 1, 9, 8, 20));
    EXPECT_EQ(GameTime::Utc::Now(), DateOf(1970, 1, 1, 0, 8, 20));
    EXPECT_EQ(GameTime::ToTimestamp(GameTime::Now()), 500);
}

TEST(GameTime, StandsStillAtTheEndOfAllTime) {
    TestApp app;
    constexpr std::int64_t last = std::numeric_limits<std::int64_t>::max(), first = -last - 1;
    // Nine hours more would overflow at one end and nine hours less at the other; the conversions
    // stay at the limit instead.
    EXPECT_EQ(GameTime::TimestampToDateTime(last).seconds, last);
    EXPECT_EQ(GameTime::UtcTimestampToStdTimestamp(last), last);
    EXPECT_EQ(GameTime::ToTimestamp({first}), first);
    EXPECT_EQ(GameTime::Utc::StdTimestampToUtcTimestamp(first), first);
    GameTime::Init(last);
    engine::The<engine::Clock>().Advance(10);
    EXPECT_EQ(GameTime::Timestamp(), last);
}

TEST(GameTime, ReadsDates) {
    struct {
        const char* text;
        DateTime date;
    } cases[] = {
        {"2020-01-01 00:00:00", DateOf(2020, 1, 1)},
        {" 2020/2/29 5:06 ", DateOf(2020, 2, 29, 5, 6)},
        {"2020-12-31", DateOf(2020, 12, 31)},
        {"2020-12-31T23:59:59.75", DateOf(2020, 12, 31, 23, 59, 59)},
        {"1969-12-31 23:59:59", {-1}},
    };
    for (auto& c : cases) {
        EXPECT_EQ(GameTime::Utc::ToDateTime(c.text), c.date) << c.text;
        // The plain version returns a date nine hours later than the text says.
        EXPECT_EQ(GameTime::ToDateTime(c.text).seconds, c.date.seconds + 9 * 3600) << c.text;
    }
    for (auto text : {"", "soon", "2021-02-29", "2020-13-01", "2020-01-01 24:00:00", "2020-01-01 10",
                      "2020-01-01 10:", "2020-01-01 10:00:00 x", "-2020-01-01", "2020-01--1", "0-1-1"})
        EXPECT_THROW(GameTime::ToDateTime(text), std::invalid_argument) << text;
    // One second before 1970 is a Wednesday, 23:59:59. The division has to round down, since a
    // remainder cut toward zero would give second -1.
    const auto parts = PartsOf({-1});
    EXPECT_EQ(parts.second, 59);
    EXPECT_EQ(parts.weekday, 3);
    EXPECT_EQ(PartsOf(MinDate).year, 1);
}

}  // namespace
