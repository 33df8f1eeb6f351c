// Watches for the beginning of a new game day while the game runs. The player is then asked, once, to start again, so
// that the new day's bonus and missions come.
#pragma once
#include "frame/single/DataController.h"
#include "frame/time/Date.h"

namespace ZQ {

class TimeUtilityDataController : public Nuvo::DataController<TimeUtilityDataController> {
  public:
    // After signing in.
    void Initialize();
    // Reads whether the player is to be asked at all.
    void ConfigUpdate();

    // Asking is due now.
    static bool IsNextDays();
    // Asks if it is due and has not been done in this run. True when this call did; whoever was about to act leaves it.
    static bool NextDayPopup();

  private:
    bool IsIniaitlize = false, IsNextDayReStart = false, IsShowDialog = false;
    DateTime NextDateTime;  // the first beginning of a game day after the last login
};

}  // namespace ZQ
