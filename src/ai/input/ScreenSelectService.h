// A developer's tool: a drag with the left Ctrl key held draws a box on the screen, and tells its rectangle.
#pragma once
#include <functional>

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

namespace engine {
class Painter;
}

namespace Graywick::SceneControl {

class ScreenSelectService {
  public:
    // Listens to the scene's dispatcher, and draws itself over everything else.
    ScreenSelectService();
    std::function<void(engine::Box pixels)> onSelected;
    bool IsSelectable = false;
    // The edges are outside.
    static bool IsInSelectRect(engine::Box rect, float x, float y);

  private:
    engine::Box Selection() const;
    void DrawSelectGUI(engine::Painter& painter) const;

    Scope scope;
    engine::Vec2 mStartPos, mCurrentPos;
    bool mIsSelecting = false;
};

}  // namespace Graywick::SceneControl
