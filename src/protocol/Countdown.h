// Texts that count down to a moment of the server's time.
#pragma once
#include <functional>
#include <string>

#include "engine/core/Loop.h"

// Waits from second to second without falling behind, however long it goes on.
class EachSecond {
  public:
    engine::Seconds Next() { return {++next - engine::The<engine::Clock>().Unscaled()}; }

  private:
    double next = engine::The<engine::Clock>().Unscaled();
};

// Shows the time that remains as "hh:mm:ss", at once and then each second, and ends with the last text. The time is
// asked for again after each answer of the server, and when the player comes back to the game.
Task<> CountDown(std::function<std::int64_t()> remainingSeconds, std::function<void(const std::string&)> show,
                 std::string last);
