#include "frame/TimeUtility.h"

#include "frame/GDebug.h"
#include "frame/GameTime.h"

namespace ZQ {

using GameEngine::GameTime;

// Whether the date has come; `blank` where there is none.
static bool HasCome(std::string_view text, bool blank) {
    if (text.find_first_not_of(" \t\r\n") == text.npos) return blank;
    return GameTime::Utc::ToDateTime(text) <= GameTime::Utc::Now();
}

bool TimeUtility::IsRange(std::string_view startAt, std::string_view endAt) {
    try {
        return HasCome(startAt, true) && !HasCome(endAt, false);
    } catch (const std::exception& e) {
        GDebug::Exception.Log(e);
        return false;
    }
}

}  // namespace ZQ
