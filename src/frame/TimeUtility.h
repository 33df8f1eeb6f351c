// Questions about the game's calendar.
#pragma once
#include <string_view>

namespace ZQ {

class TimeUtility {
  public:
    // Whether it is now between two UTC dates, as tables have them; the end no longer belongs to it. A blank date is
    // open. One that cannot be read is logged, and then the answer is no.
    static bool IsRange(std::string_view startAt, std::string_view endAt);
};

}  // namespace ZQ
