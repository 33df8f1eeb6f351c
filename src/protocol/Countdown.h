// Texts that count down to a moment of the server's time.
#pragma once
#include <algorithm>
#include <cmath>
#include <functional>
#include <string>

#include "engine/core/Loop.h"

// Waits from second to second without falling behind, however long it goes on.
class EachSecond {
  public:
    // Seconds that a long frame has swallowed are left out.
    engine::Seconds Next() {
        const double now = engine::The<engine::Clock>().Unscaled();
        next += 1 + std::max(0.0, std::floor(now - next));
        return {next - now};
    }

  private:
    double next = engine::The<engine::Clock>().Unscaled();
};

// Shows the time that remains as "hh:mm:ss", at once and then each second, and ends with the last text. The time is
// asked for again after each answer of the server, and when the player comes back to the game.
Task<> CountDown(std::function<std::int64_t()> remainingSeconds, std::function<void(const std::string&)> show,
                 std::string last);
