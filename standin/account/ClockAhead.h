// What is left of a clock that was ahead: days and times that lie further in the future than they can. They would bar the
// player from the day's gifts, and hold up what is being made, until that day comes. They are brought back.
// But perhaps they were right, and it is now that the clock is behind. So what they were is noted, and holds again once the
// clock has jumped there.
#pragma once
#include "standin/Call.h"

namespace standin {

// A time after `latest` becomes `instead`.
void BringBack(Call& call, const std::string& name, Time& kept, Time latest, Time instead);

// Brings all of the player's times back to what they would be from now. A day that is over already stays so for a week: a
// clock that is set back pays nothing twice.
void BringBack(Call& call);

}  // namespace standin
