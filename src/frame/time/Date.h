// Calendar arithmetic on dates that carry no zone.
#pragma once
#include <optional>
#include <string>
#include <string_view>

#include "engine/core/Format.h"

using engine::DateTime;

struct DateParts {
    int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0;
    int weekday = 1;  // Sunday 0 to Saturday 6
};

constexpr std::int64_t DaySeconds = 24 * 60 * 60;
// The 1st of January of the year 1: stands for "no date".
constexpr DateTime MinDate{-62'135'596'800};

DateParts PartsOf(DateTime date);
DateTime DateOf(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);
bool IsLeapYear(int year);
// "2024-05-10 19:00:00"; also with "/" or "T", as "05/10/2024", with no seconds, no time, or a fraction, which is
// dropped. None when it is no date.
std::optional<DateTime> ParseDate(std::string_view text);
// "2024-05-10 19:00:00", as ParseDate reads it.
std::string DateText(DateTime date);
