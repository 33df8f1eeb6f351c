// On a canvas's own node: lays its widgets over each other in another order than that of the tree, for eyes and fingers
// alike.
#pragma once
#include <span>

#include "engine/canvas/Canvas.h"

namespace engine {

class Stacking : public Component {
  public:
    // Gets all places in the order of the tree, and leaves them from the back to the front.
    virtual void Stack(std::span<Placed*> places) = 0;

  protected:
    // Only what lies inside the window's rectangle is seen and touched of it.
    static void Clip(Placed& what, const Placed& window);
};

}  // namespace engine
