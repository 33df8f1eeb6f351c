// The hardware back key, which a desktop has as Escape: returns from the screen on top, or asks to leave the game.
#pragma once
#include "engine/core/Scope.h"
#include "engine/core/Signal.h"

namespace Nuvo {

class BackKeyController {
  public:
    BackKeyController();
    static BackKeyController& Instance();

    // While one stands, the key does nothing. A scene switch and a feature can block it apart from each other.
    class Block {
      public:
        Block();
        Block(const Block&) = delete;
        ~Block();

      private:
        std::shared_ptr<int> counter;
    };
    bool IsBlocked() const { return *blocks > 0; }

    // The next press runs this in place of the return.
    std::function<void()> OnDelegate;

    Scope scope;

  private:
    static constexpr double Delay = 1;  // seconds between two presses that count
    void Update();
    std::shared_ptr<int> blocks = std::make_shared<int>(0);
    double waited = 0;
};

}  // namespace Nuvo
