// Turns the system's mouse and touch events into fingers with small numbers: each takes the lowest that is free.
#pragma once
#include <SDL.h>
#include <map>

#include "engine/canvas/Input.h"

namespace engine {

class Fingers {
  public:
    // `scale`: pixels to a unit of the window, `size`: of the screen in pixels.
    void SetScreen(Vec2 pixelsPerUnit, Vec2 pixels) { scale = pixelsPerUnit, size = pixels; }
    // False when the event is none of mouse or touch.
    bool Take(const SDL_Event& event);
    // Whatever is down goes nowhere: the window has lost the focus.
    void CancelAll();

  private:
    using Id = std::pair<SDL_TouchID, SDL_FingerID>;
    static constexpr Id Mouse{0, -1};
    void Press(Id id, Vec2 at);
    void Move(Id id, Vec2 at);
    void Release(Id id, Vec2 at);
    void TakeButton(const SDL_MouseButtonEvent& event);
    Vec2 FromWindow(int x, int y) const { return {float(x) * scale.x, size.y - float(y) * scale.y}; }

    std::map<Id, int> down;
    Vec2 scale{1, 1}, size;
};

}  // namespace engine
