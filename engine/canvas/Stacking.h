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
    // The pieces of the screen in which alone a place is seen and touched. Asked after Stack.
    virtual std::span<const Box> ClipsOf(const Placed& place) const { return {&place.clip, 1}; }

  protected:
    // What of the place's clip lies inside a box in the window's own units.
    static Box Clip(const Placed& what, const Placed& window, Box box);
};

}  // namespace engine
