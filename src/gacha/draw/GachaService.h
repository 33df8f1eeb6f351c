// Which gachas the player can see now, and which settings, costs and discounts are in force for them. It joins the
// tables with what the server last said about the player's draws.
#pragma once
#include <map>
#include <stdexcept>

#include "frame/single/DataController.h"
#include "frame/time/Date.h"
#include "master/GachaRows.h"
#include "master/Row.h"
#include "protocol/EventRecords.h"

namespace ZQ {

struct GachaDataValidationException : std::runtime_error {
    using runtime_error::runtime_error;
};

class GachaService : public Nuvo::DataController<GachaService> {
  public:
    using Settings = std::vector<Row<MGachaSettings>>;

    // After every answer: keeps its list of states, if it has one.
    void UpdateGachaData();
    // Lets the counts, steps and discount times of that list take effect.
    void UpdateGachaSettings();

    // By their order on the screen. One whose tables are incomplete is reported and left out.
    std::vector<Row<MGacha>> ActiveGachas();
    // Empty for a gacha that is not meant for the player now. Throws GachaDataValidationException when rows are
    // missing.
    Settings CurrentGachaSettings(const MGacha& gacha);
    // The step that the next draw is made with.
    Row<MGachaSettings> GetCurrentStepupGachaSetting(const MGacha& gacha) const;
    // What the next draw is made with: the one step of a step-up gacha, all settings of any other.
    Settings SettingsInForce(const MGacha& gacha);
    static std::vector<Row<MGachaCost>> AvailableGachaCosts(const Settings& settings);
    static Rows<MGachaBasicBonus> GetBasicBonus(const MGachaCost& cost);

    bool CanUseDiscount(const MGachaCost& cost) const;
    int GetCurrentExecCount(int gachaId) const;
    // In standard time; MinDate for a gacha that is not only for new players.
    static DateTime GetLimitTimeFromRegister(const MGacha& gacha);

    Records<GachaStatus> GachaStatusList = NoItems;

  private:
    void TakeStep(const GachaStatus& status);
    bool IsActive(const MGacha& gacha);
    static bool checkShowableCost(const MGachaCost& cost);
    static bool checkRegisterLimit(const MGacha& gacha);
    bool checkExecuteLimit(const MGacha& gacha, int count) const;

    std::map<int, Settings> currentGachaSteps;
    std::map<int, int> gachaExecuteCount;
    std::map<int, std::int64_t> mostRecentGachaCostExecutionTimes;
};

}  // namespace ZQ
