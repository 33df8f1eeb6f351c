// What a wrong clock leaves. One that was ahead leaves days and times that lie further in the future than they can: they
// would bar the player from the day's gifts, and hold up what is being made, until that day comes. They are brought back.
// But perhaps it is now that the clock is wrong, and behind. So it is noted how far they were moved, and they return once
// the clock has jumped forward by as much as it was set back. A player who was away for so long looks the same: so what is
// being made does not return, or it might have to be waited for again.
#pragma once
#include "standin/Call.h"

namespace standin {

class Healing {
  public:
    explicit Healing(Call& call);

    // A time after `latest` becomes `instead`, until the clock jumps forward again. What has `begun` before that goes
    // forward with the clock.
    void operator()(const std::string& name, Time& kept, Time latest, Time instead, Time begun = 0);

  private:
    std::vector<SetBack>& noted;
    std::vector<SetBack> over;  // the clock has just jumped forward again
};

// Brings all of the player's times back to what they would be from now. A day that is over already stays so for a week: a
// clock that is set back pays nothing twice.
void BringBack(Call& call);

}  // namespace standin
