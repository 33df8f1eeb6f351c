// What is left of a clock that was ahead: days and times that lie further in the future than they can. They would bar the
// player from the day's gifts, and hold up what is being made, until that day comes.
#pragma once
#include "standin/Call.h"

namespace standin {

// Brings them back to what they would be from now. A day that is over already stays so for a week: a clock that is set
// back pays nothing twice.
void BringBack(Call& call);

}  // namespace standin
