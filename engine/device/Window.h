// The game in a window: plays its frames, shows them, and feeds mouse, touches and keys to the input. The mouse is
// finger 0. It serves with SDL's dummy driver as well.
#pragma once
#include <memory>
#include <string>

#include "engine/core/Math.h"
#include "engine/core/Scope.h"

namespace engine {

class Fingers;
class Picture;

class Window {
  public:
    // Throws when there is no display.
    Window(const std::string& title, Vec2 size);
    Window(const Window&) = delete;
    ~Window();

    // What the desktop shows for the game, such as in its task bar.
    void SetIcon(Picture& picture);
    // Plays until the device quits.
    void Run();
    // Takes what has happened since the last call, and plays one frame.
    void Frame(double seconds);

  private:
    struct Surface;
    void Read();
    void Measure();
    void Show();
    void ShowKeyboard(bool on);
    void KeepAwake();

    Scope scope;
    std::unique_ptr<Surface> surface;
    std::unique_ptr<Fingers> fingers;
};

}  // namespace engine
