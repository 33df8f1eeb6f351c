// The game's days, which begin at an hour that the server chooses.
#pragma once
#include <string>

#include "standin/Parameters.h"

namespace standin {

// The day in standard time, as one number: 20240510.
int DateNumber(Time at);

class Calendar {
  public:
    // Weeks begin on `weekday`, counted from Sunday.
    explicit Calendar(const Parameters& parameters, int weekday = 0)
        : start(parameters.Int("GameTimeStartAt") * 3600), weekday(weekday) {}

    // Number of the game day and of the game week that the moment lies in.
    Time Day(Time at) const { return (at - start) / 86'400; }
    Time StartOfDay(Time day) const { return day * 86'400 + start; }
    Time Week(Time at) const { return (Day(at) + 4 - weekday) / 7; }
    // The day begins on the evening before in UTC; 29 February is kept on 1 March in other years.
    bool IsBirthday(const std::string& monthAndDay, Time at) const;

  private:
    Time start;
    int weekday;
};

}  // namespace standin
