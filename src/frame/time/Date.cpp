/*
 * Converts between a count of seconds and calendar fields with std::chrono, and reads dates from
 * text. ParseDate moves a Reader along the text, lets ParseTime carry on with the same one, and
 * builds the result with DateOf once the fields are checked. No zone is applied here; GameTime
 * does that.
 */
#include "frame/time/Date.h"

#include <charconv>
#include <chrono>

using namespace std::chrono;

DateParts PartsOf(DateTime date) {
    const sys_seconds when{seconds(date.seconds)};
    // Rounds down, also before 1970: -1 second is 23:59:59 on 1969-12-31, where plain division
    // would give day 0 and a negative time.
    const sys_days day = floor<days>(when);
    const year_month_day ymd(day);
    const hh_mm_ss time(when - day);
    return {int(ymd.year()),
            int(unsigned(ymd.month())),
            int(unsigned(ymd.day())),
            int(time.hours().count()),
            int(time.minutes().count()),
            int(time.seconds().count()),
            int(weekday(day).c_encoding())};
}

DateTime DateOf(int y, int m, int d, int hour, int minute, int second) {
    const sys_days days = year_month_day(year(y), month(unsigned(m)), day(unsigned(d)));
    // The time is simply added, without a check: hour 25 is one o'clock on the next day.
    return {days.time_since_epoch().count() * DaySeconds + hour * 3600 + minute * 60 + second};
}

bool IsLeapYear(int y) { return year(y).is_leap(); }

namespace {
struct Reader {
    std::string_view text;

    std::optional<int> Number(std::size_t most) {
        int value = 0;
        const auto end = std::from_chars(text.data(), text.data() + std::min(most, text.size()), value);
        // The error is looked at first, because an empty text fails there and has no text[0].
        // from_chars would accept a minus sign, so that is refused here.
        if (end.ec != std::errc() || text[0] == '-') return {};
        text.remove_prefix(std::size_t(end.ptr - text.data()));
        return value;
    }
    // Takes one character if it is among those in `any`, which is a set and not a word.
    bool Skip(std::string_view any) {
        if (text.empty() || any.find(text[0]) == any.npos) return false;
        text.remove_prefix(1);
        return true;
    }
    void Trim() {
        while (Skip(" \t\r\n")) {
        }
    }
};
}  // namespace

// "19:00", "19:00:30" or "19:00:30.5", as seconds.
static std::optional<int> ParseTime(Reader& in) {
    const auto hour = in.Number(2);
    if (!hour || *hour > 23 || !in.Skip(":")) return {};
    const auto minute = in.Number(2);
    if (!minute || *minute > 59) return {};
    std::optional<int> second = 0;
    if (in.Skip(":")) {
        second = in.Number(2);
        if (!second || *second > 59) return {};
        // Up to nine digits are passed over; further ones remain and make ParseDate refuse the
        // text.
        if (in.Skip(".")) in.Number(9);
    }
    return *hour * 3600 + *minute * 60 + *second;
}

std::optional<DateTime> ParseDate(std::string_view text) {
    Reader in{text};
    in.Trim();
    auto y = in.Number(4);
    if (!y || *y == 0 || !in.Skip("-/")) return {};
    auto m = in.Number(2);
    if (!m || !in.Skip("-/")) return {};
    // Four digits are allowed, since the year may stand here.
    auto d = in.Number(4);
    // "05/10/2024" was read as y 5, m 10, d 2024 and becomes month 5, day 10, year 2024. The tuple
    // copies the values before they are assigned. A missing d compares as less than 31 and is
    // caught below.
    if (d > 31) std::tie(m, d, y) = std::tuple(y, m, d);  // the year stands last
    // Also refuses days that the month lacks, such as 2023-02-29.
    if (!d || !year_month_day(year(*y), month(unsigned(*m)), day(unsigned(*d))).ok()) return {};

    if (in.Skip("T ")) in.Trim();
    std::optional<int> time = 0;
    if (!in.text.empty()) time = ParseTime(in);
    in.Trim();
    // Without a time it is midnight, but anything left over makes the whole text no date.
    if (!time || !in.text.empty()) return {};
    return DateTime{DateOf(*y, *m, *d).seconds + *time};
}

std::string DateText(DateTime date) { return engine::Format("{0:yyyy-MM-dd HH:mm:ss}", date); }
