// The device as the game sees it, whether there is a window or not.
#pragma once
#include <functional>
#include <string>

#include "engine/core/Signal.h"

namespace engine {

class Device {
  public:
    Device();

    // Nobody sees the game: its window is minimised or hidden. It goes on slowly and is not drawn.
    Observable<bool> paused{false};
    Observable<bool> focused{true};

    // The window's close button, and whoever calls Quit. The app ends after this frame.
    void Quit();
    bool IsQuitting() const { return quitting; }
    Signal<> quits;  // the last call that the game gets

    int frameRate = 60;                  // wanted frames a second
    Observable<bool> staysAwake{false};  // the screen does not go dark while nobody touches it

    // Shows a page in the player's browser. Only http and https; false when it could not.
    bool OpenAddress(const std::string& address);
    std::function<bool(const std::string& address)> browser;  // opens files as well, by their paths

  private:
    bool quitting = false;
};

}  // namespace engine
