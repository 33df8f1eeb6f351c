/*
 * Computes the game's days, weeks and birthdays from timestamps. The hour at which a day begins is
 * read from the server's parameters at each call, so results follow a change of it. Two times are
 * compared by moving both back by that hour and counting whole days; a coming reset is found by
 * choosing a calendar day and setting that hour on it. Birthdays are worked out in standard time
 * first and then brought to UTC.
 */
#include "protocol/TimeUtility.h"

#include <charconv>
#include <optional>

#include "frame/log/GDebug.h"
#include "frame/texts/StringUtility.h"
#include "master/IConfig.h"
#include "protocol/GameModel.h"

namespace ZQ {

using GameEngine::GameTime;

static constexpr std::int64_t Hour = 60 * 60;

static int StartHour() {
    const auto parameter = API::ZQSystemParameter::Parameter();
    // Until the parameters have come, game days begin at midnight UTC.
    return parameter ? parameter->GameTimeStartAt : 0;
}

// The calendar day on which the game day of that moment began.
static std::int64_t GameDay(DateTime date) {
    // With a start hour of 20, 19:00 on the 5th becomes 23:00 on the 4th and so belongs to the
    // 4th, while 20:00 becomes 0:00 on the 5th.
    const std::int64_t seconds = date.seconds - StartHour() * Hour;
    // The double remainder rounds down for negative seconds too: -1 gives day -1, where a plain
    // division would give 0 and merge two days.
    return (seconds - (seconds % DaySeconds + DaySeconds) % DaySeconds) / DaySeconds;
}

// Keeps the calendar day of the date and drops its minutes and seconds.
static DateTime DayAt(DateTime date, int hour) {
    const auto parts = PartsOf(date);
    return DateOf(parts.year, parts.month, parts.day, hour);
}

using Nuvo::StringUtility::IsBlank;

bool TimeUtility::IsRange(std::string_view start, std::string_view end, DateTime now) {
    try {
        return (IsBlank(start) || GameTime::Utc::ToDateTime(start) <= now) &&
               (IsBlank(end) || now < GameTime::Utc::ToDateTime(end));
    } catch (const std::exception& e) {
        GDebug::Exception.Log(e);
        return false;
    }
}

bool TimeUtility::IsCurrentResetDay(DateTime date) {
    const DateTime now = GameTime::Utc::Now();
    if (date > now) GDebug::Warning.Log("Please do not use IsCurrentResetDay with future times.");
    return GameDay(date) == GameDay(now);
}

bool TimeUtility::IsCurrentResetDay(std::int64_t timestamp) {
    return IsCurrentResetDay(GameTime::Utc::TimestampToDateTime(timestamp));
}

DateTime TimeUtility::NextDaylyTimeAt(std::int64_t timestamp) {
    const DateTime date = GameTime::Utc::TimestampToDateTime(timestamp);
    // With a start hour of 20, 19:59 leads to 20:00 on the same day, but 20:00 itself to the next
    // day, so the result always lies after the given time.
    const bool begun = PartsOf(date).hour >= StartHour();
    const DateTime next = DayAt({date.seconds + (begun ? DaySeconds : 0)}, StartHour());
    GDebug::LogFormat("Dayly 日付 : {0} -> {1}", date, next);
    return next;
}

DateTime TimeUtility::NextWeeklyTimeAt(std::int64_t timestamp) {
    const int first = ClientConfig("AchievementDayOfTheWeek").ToInt(0);
    const DateTime date = GameTime::Utc::TimestampToDateTime(timestamp);
    const auto parts = PartsOf(date);
    // Adding 7 keeps the difference from going negative: first 1 and weekday 3 give -2, hence 5
    // days.
    int days = ((first - parts.weekday) % 7 + 7) % 7;
    // On the reset day itself the reset is still ahead before the start hour; from that hour on it
    // is a week away.
    if (days == 0 && parts.hour >= StartHour()) days = 7;
    const DateTime next = DayAt({date.seconds + days * DaySeconds}, StartHour());
    if (days == 7) GDebug::Editor.LogFormat("翌週にする {0} -> {1}", date, next);
    GDebug::LogFormat("Weekly 切替曜日: {2}, 日付差分: {3}, 日付: {0} -> {1}", date, next, first, days);
    return next;
}

struct MonthDay {
    int month, day;
};

// Of "5-10".
static std::optional<MonthDay> ReadBirthday(std::string_view text) {
    MonthDay date{};
    const auto month = std::from_chars(text.data(), text.data() + text.size(), date.month);
    // The test for the end must precede the look at the next character, as a text like "5" ends
    // right there.
    if (month.ec != std::errc() || month.ptr == text.data() + text.size() || *month.ptr != '-') return {};
    const auto day = std::from_chars(month.ptr + 1, text.data() + text.size(), date.day);
    const bool exists = date.month >= 1 && date.month <= 12 && date.day >= 1 && date.day <= 31;
    return day.ec == std::errc() && exists ? std::optional(date) : std::nullopt;
}

DateTime TimeUtility::GetBirthdayUtcDateTime() {
    const auto* model = API::ZQGameModel::GetInstance();
    if (!model || !model->UpdateInfo || !model->UpdateInfo->Player) return MinDate;
    auto birthday = ReadBirthday(model->UpdateInfo->Player->Birthday);
    if (!birthday) return MinDate;

    // A game day has the date that standard time shows when it begins, so on the last night of a year it is still the
    // old one.
    const int hour = PartsOf(StdStartAtToDataTime()).hour;
    // If days begin at 5:00, 3:00 on 1 January goes back to 22:00 on 31 December and gives the old
    // year.
    const int year = PartsOf({GameTime::Now().seconds - hour * Hour}).year;
    // In a year without 29 February the birthday is kept on 1 March.
    if (birthday->month == 2 && birthday->day == 29 && !IsLeapYear(year)) birthday = {3, 1};
    return {DateOf(year, birthday->month, birthday->day, hour).seconds - GameTime::TimeDifference()};
}

bool TimeUtility::IsBirthday() {
    const DateTime birthday = GetBirthdayUtcDateTime();
    // Equal game days make the birthday last from one reset to the next, not just for the moment
    // it begins.
    return birthday != MinDate && GameDay(birthday) == GameDay(GameTime::Utc::Now());
}

bool TimeUtility::IsInfinity(std::int64_t timestamp) {
    static const std::int64_t infinity = DateOf(2099, 1, 1).seconds;
    return timestamp >= infinity;
}

// The added day moves the date but not the hour.
DateTime TimeUtility::StdStartAtToDataTime() { return GameTime::TimestampToDateTime(StartHour() * Hour + DaySeconds); }

}  // namespace ZQ
