// Lays the items of the engine's canvas over each other: by sorting order, then the nearer in front, then as in the
// tree. Masked items are cut to the mask that they lie in, or else to one whose range holds their sorting order.
#pragma once
#include "engine/canvas/Stacking.h"

namespace OrvelUI {

// Makes its item's rectangle a window for masked items.
struct SpriteMask : Component {
    int backSortingOrder = 0, frontSortingOrder = 0;
};

class ItemStacking : public engine::Stacking {
  public:
    void Stack(std::span<engine::Placed*> places) override;
};

}  // namespace OrvelUI
