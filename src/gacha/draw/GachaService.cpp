/*
 * Joins the gacha tables with the player's draw states to decide which gachas are listed and what
 * a draw costs. UpdateGachaData only stores the server's list; UpdateGachaSettings then spreads it
 * over three maps that hold settings by gacha, draw counts by gacha and discount times by cost.
 * ActiveGachas filters the table through IsActive, which reads these maps and also fills the
 * settings map by way of CurrentGachaSettings. The step of a step-up gacha is worked out afresh
 * from GachaStatusList, so it follows a new list even before UpdateGachaSettings has run.
 */
#include "gacha/draw/GachaService.h"

#include "content/PlayerState.h"
#include "frame/log/GDebug.h"
#include "master/MasterDataManage.h"
#include "master/RowsBy.h"
#include "protocol/TimeUtility.h"
#include "protocol/tutorial/TutorialManager.h"

namespace ZQ {

using engine::Format;
using GameEngine::GameTime;

// Names the column explicitly, since the settings are looked up here by their gacha and not by a
// group id.
static Rows<MGachaSettings> SettingsOf(const MGacha& gacha) {
    return RowsBy<MGachaSettings, &MGachaSettings::m_gacha_id>(gacha.id);
}

// The first match in the order of the rows given, or null. Callers have to test the result before
// they use it.
template <class Column>
static Row<MGachaSettings> FirstWith(const GachaService::Settings& rows, Column column, int value) {
    const auto found = std::ranges::find_if(rows, [&](auto& row) { return (*row).*column == value; });
    return found != rows.end() ? *found : nullptr;
}

// ---- what the server says ----

void GachaService::UpdateGachaData() {
    // An answer without a list leaves the former one standing, so states that are already known
    // are not lost.
    GDebug::Important.Log("this.UpdateGachaData()");
    const auto* model = API::ZQGameModel::GetInstance();
    if (model && model->ApiInfo && model->ApiInfo->GachaStatus) GachaStatusList = model->ApiInfo->GachaStatus;
}

void GachaService::UpdateGachaSettings() {
    for (auto& status : GachaStatusList) {
        if (!status) continue;
        // A state that does not fit the tables is reported and passed over together with its
        // discounts, and the loop goes on to the other gachas.
        try {
            TakeStep(*status);
        } catch (const GachaDataValidationException& e) {
            GDebug::Error.LogFormat("Error checking step for gacha status: {0} -- {1}", status->MGachaId, e.what());
            continue;
        }
        // Keyed by cost and not by gacha. CanUseDiscount takes a missing key to mean that the
        // discount has not been used yet.
        for (auto& discount : status->GachaCostDiscounts)
            if (discount) mostRecentGachaCostExecutionTimes[discount->MGachaCostId] = discount->LastGachaEndAt;
    }
}

void GachaService::TakeStep(const GachaStatus& status) {
    // Both checks come before the first change, so a state that is refused leaves the maps as they
    // were.
    const auto row = MasterDataManage::Get<MGachaSettings>(status.MGachaSettingId);
    if (!row)
        throw GachaDataValidationException(
            Format("gacha settings m_gacha_id: {0} setting_id {1} nothing master data Gacha", status.MGachaId,
                   status.MGachaSettingId));
    if (row->m_gacha_id != status.MGachaId)
        throw GachaDataValidationException(Format("gacha settings m_gacha_id: {0} does not match API Gacha id: {1}",
                                                  row->m_gacha_id, status.MGachaId));

    // Only a gacha whose settings are already kept gets the row added. Creating an entry here
    // would make CurrentGachaSettings return this single row and skip its own lookup and checks. A
    // row with the same id is replaced, so repeated updates do not pile up duplicates.
    if (const auto kept = currentGachaSteps.find(status.MGachaId); kept != currentGachaSteps.end()) {
        const auto same = std::ranges::find_if(kept->second, [&](auto& other) { return other->id == row->id; });
        (same != kept->second.end() ? *same : kept->second.emplace_back()) = row;
    }
    // The server's total replaces the old count and is not added to it, so applying the same list
    // twice does no harm.
    gachaExecuteCount[status.MGachaId] = status.TotalCount;
}

// ---- settings ----

GachaService::Settings GachaService::CurrentGachaSettings(const MGacha& gacha) {
    // The kept rows are returned before any check of the lessons or the type. The early returns of
    // an empty list below are not kept, so a gacha refused during the lessons is looked up again
    // once they are over.
    if (const auto kept = currentGachaSteps.find(gacha.id); kept != currentGachaSteps.end()) return kept->second;
    const auto missing = [&] {
        return GachaDataValidationException(Format("gacha id {0} does not have any matching gacha settings", gacha.id));
    };
    Settings rows = Sorted(SettingsOf(gacha), &IMData::id);
    if (rows.empty()) throw missing();

    if (!Tutorial::TutorialManager::IsEndAllStep()) {
        if (gacha.gacha_type != EGachaType::Beginner) return {};
    } else if (gacha.gacha_type == EGachaType::Stepup) {
        // Keeps only the first step. FirstWith gives null when no row has step 1, hence the test
        // of the only element before anything is stored.
        rows = {FirstWith(rows, &MGachaSettings::step, 1)};
        if (!rows.front()) throw missing();
    } else if (gacha.gacha_type != EGachaType::Normal) {
        GDebug::Error.Log("Parameter is not set : MGacha.gacha_type.");
        return {};
    }
    return currentGachaSteps[gacha.id] = std::move(rows);
}

// Finds the setting of the last draw and follows its next_step. If the state names the row with
// step 2 and that row has next_step 3, the row with step 3 is returned. A next_step of -1 stays on
// the same row. The result is null when the state's setting or the step it leads to is not in the
// table.
Row<MGachaSettings> GachaService::GetCurrentStepupGachaSetting(const MGacha& gacha) const {
    const Settings steps = Sorted(SettingsOf(gacha), &MGachaSettings::step);
    const auto status = std::ranges::find_if(GachaStatusList, [&](auto& s) { return s && s->MGachaId == gacha.id; });
    if (status == GachaStatusList.end()) {
        GDebug::Info.Log("No data. ApiInfo.GachaStatus");  // nothing was drawn yet
        return steps.empty() ? nullptr : steps.front();
    }
    const auto last = FirstWith(steps, &IMData::id, (*status)->MGachaSettingId);
    if (!last) {
        GDebug::Error.LogFormat("Data Not found. MGachaSetting.ID : {0}", (*status)->MGachaSettingId);
        return nullptr;
    }
    return last->next_step == -1 ? last : FirstWith(steps, &MGachaSettings::step, last->next_step);
}

// A step that cannot be found becomes an empty list, so callers get no null row from the step-up
// branch.
GachaService::Settings GachaService::SettingsInForce(const MGacha& gacha) {
    if (gacha.gacha_type != EGachaType::Stepup) return CurrentGachaSettings(gacha);
    const auto step = GetCurrentStepupGachaSetting(gacha);
    return step ? Settings{step} : Settings{};
}

// ---- gachas ----

std::vector<Row<MGacha>> GachaService::ActiveGachas() {
    std::vector<Row<MGacha>> active;
    for (auto& gacha : Sorted(MasterDataManage::GetList<MGacha>(), &MGacha::order_index)) {
        // The try stands inside the loop so that one gacha with missing rows does not cost the
        // player the whole list.
        try {
            if (IsActive(*gacha)) active.push_back(gacha);
        } catch (const GachaDataValidationException& e) {
            GDebug::Exception.Log(e);
        }
    }
    return active;
}

// The lessons have a gacha of their own; all others come after them.
static bool IsForNow(const MGacha& gacha) {
    return (gacha.gacha_type == EGachaType::Beginner) != Tutorial::TutorialManager::IsEndAllStep();
}

// IsForNow comes first, so gachas meant for the other phase are dropped without being reported as
// errors. CurrentGachaSettings may throw from here, and ActiveGachas catches it.
bool GachaService::IsActive(const MGacha& gacha) {
    if (!IsForNow(gacha)) return false;
    const Settings settings = CurrentGachaSettings(gacha);
    if (settings.empty()) {
        GDebug::Error.LogFormat("Not find data MGachaSettings.m_gacha_id : {0}", gacha.id);
        return false;
    }
    if (AvailableGachaCosts(settings).empty()) {
        GDebug::Error.Log("Not data MGachaCost");
        return false;
    }
    return TimeUtility::IsRange(gacha.start_at, gacha.end_at) && checkRegisterLimit(gacha) &&
           checkExecuteLimit(gacha, 1);
}

bool GachaService::checkRegisterLimit(const MGacha& gacha) {
    if (gacha.limit_after_register_hours == 0) return true;
    if (!PlayerState().Player) {
        GDebug::Error.Log("no player record");
        return false;
    }
    // The limit itself is already too late: the time now has to be strictly before it.
    return GameTime::Now() < GetLimitTimeFromRegister(gacha);
}

DateTime GachaService::GetLimitTimeFromRegister(const MGacha& gacha) {
    if (gacha.limit_after_register_hours == 0) return MinDate;
    // Widened to 64 bits before the multiplication, so that a large number of hours cannot
    // overflow. A sign-up at 1000000 with 24 hours gives 1000000 + 86400 = 1086400.
    return GameTime::TimestampToDateTime(PlayerProfile().SignUpAt +
                                         std::int64_t(gacha.limit_after_register_hours) * 3600);
}

// A gacha that is used up stays in the list unless its row says otherwise; its buttons show the limit.
bool GachaService::checkExecuteLimit(const MGacha& gacha, int count) const {
    // Zero means no limit. With a limit of 10 and a count of 1, 9 earlier draws give 10 <= 10 and
    // pass; 10 earlier draws give 11, and then is_disable_for_limit_count decides.
    if (gacha.limit_count == 0) return true;
    const auto drawn = gachaExecuteCount.find(gacha.id);
    if (drawn == gachaExecuteCount.end()) return gacha.limit_count >= count;
    return drawn->second + count <= gacha.limit_count || !gacha.is_disable_for_limit_count;
}

int GachaService::GetCurrentExecCount(int gachaId) const {
    const auto drawn = gachaExecuteCount.find(gachaId);
    return drawn != gachaExecuteCount.end() ? drawn->second : 0;
}

// ---- costs ----

std::vector<Row<MGachaCost>> GachaService::AvailableGachaCosts(const Settings& settings) {
    std::vector<Row<MGachaCost>> costs;
    for (auto& setting : settings)
        for (auto& cost : RowsBy<MGachaCost, &MGachaCost::m_gacha_setting_id>(setting->id))
            if (checkShowableCost(*cost)) costs.push_back(cost);
    // The costs were collected setting by setting, so they are sorted once more to run by id
    // across all settings.
    std::ranges::stable_sort(costs, {}, [](auto& cost) { return cost->id; });
    return costs;
}

// Dates without a reset type contradict each other, so such a cost is reported and left out.
// IsActive drops a gacha that has no other costs.
bool GachaService::checkShowableCost(const MGachaCost& cost) {
    const bool hasDates = !cost.discount_start_at.empty() || !cost.discount_end_at.empty();
    if (!hasDates || cost.discount_reset_type != EGachaDiscountResetType::None) return true;
    GDebug::Error.LogFormat(
        "GachaCost {0} is discount type None but has a discount start/end specified. Data must be corrected.", cost.id);
    return false;
}

Rows<MGachaBasicBonus> GachaService::GetBasicBonus(const MGachaCost& cost) {
    return RowsBy<MGachaBasicBonus>(cost.m_gacha_basic_bonus_group_id);
}

bool GachaService::CanUseDiscount(const MGachaCost& cost) const {
    using enum EGachaDiscountResetType;
    // The period applies to all types, Unlimited included, and is tested before any earlier use is
    // looked at.
    if (cost.discount_reset_type == None || !TimeUtility::IsRange(cost.discount_start_at, cost.discount_end_at))
        return false;
    const auto used = mostRecentGachaCostExecutionTimes.find(cost.id);
    const bool isUnused = used == mostRecentGachaCostExecutionTimes.end();
    switch (cost.discount_reset_type) {
        case Unlimited:
            return true;
        case OnceDaily:
            // The isUnused test has to come first, because `used` points at no entry when the cost
            // is not in the map.
            return isUnused || !TimeUtility::IsCurrentResetDay(used->second);
        case OneTimeOnly:
            return isUnused;
        default:
            GDebug::Error.LogFormat("No logic defined to handle type: {0} (gacha cost id: {1})",
                                    int(cost.discount_reset_type), cost.id);
            return false;
    }
}

}  // namespace ZQ
