/*
 * Turns moments in seconds into dates nine hours ahead of UTC, for day numbers and for birthdays.
 */
#include "standin/Calendar.h"

#include <chrono>
#include <cstdio>

namespace standin {

int DateNumber(Time at) {
    using namespace std::chrono;
    const year_month_day date{floor<days>(sys_seconds(seconds(at)) + hours(9))};
    return int(date.year()) * 10'000 + int(unsigned(date.month())) * 100 + int(unsigned(date.day()));
}

bool Calendar::IsBirthday(const std::string& monthAndDay, Time at) const {
    static constexpr Time japan = 9 * 3600;
    unsigned month = 0, day = 0;
    if (std::sscanf(monthAndDay.c_str(), "%u-%u", &month, &day) != 2) return false;
    // Takes the date on which the game day began, not that of the moment itself, so a birthday
    // lasts past midnight until the next game day starts.
    const std::chrono::sys_days today{std::chrono::days((Day(at) * 86'400 + start + japan) / 86'400)};
    const std::chrono::year_month_day date(today);
    if (month == 2 && day == 29 && !date.year().is_leap()) month = 3, day = 1;
    return unsigned(date.month()) == month && unsigned(date.day()) == day;
}

}  // namespace standin
