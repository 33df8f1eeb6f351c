/*
 * Keeps the last server time together with the reading of Real at its arrival, and derives the
 * present from both, so later changes to the system's date do not enter.
 */
#include "frame/time/GameTime.h"

#include <cmath>
#include <stdexcept>
#include <string>

#include "engine/core/App.h"
#include "engine/core/Clock.h"

namespace GameEngine {

using engine::Clock;
using engine::The;

namespace {
struct Anchor {
    std::int64_t server = 0;
    double arrived = 0;
};
}  // namespace

void GameTime::Init(std::int64_t timestamp) {
    if (timestamp > 0) The<Anchor>() = {timestamp, The<Clock>().Real()};
}

std::int64_t GameTime::Timestamp() {
    const Anchor& anchor = The<Anchor>();
    // Init never stores 0, so 0 means that no server time has come.
    if (anchor.server == 0) return std::int64_t(std::floor(The<Clock>().Utc()));
    // Server time 1000 taken at 5.0 gives 1003 at 8.7.
    return Moved(anchor.server, std::int64_t(The<Clock>().Real() - anchor.arrived));
}

DateTime GameTime::Utc::ToDateTime(std::string_view text) {
    if (auto date = ParseDate(text)) return *date;
    throw std::invalid_argument("no date: \"" + std::string(text) + '"');
}

}  // namespace GameEngine
