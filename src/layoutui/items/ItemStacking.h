// Lays the items of the engine's canvas over each other: by sorting order, then the nearer in front, then as in the
// tree. Masked items are cut to the mask that they lie in, or else to those whose range holds their sorting order.
#pragma once
#include "engine/canvas/Stacking.h"
#include "engine/media/Sprite.h"

namespace OrvelUI {

using engine::Box;

// Makes its item a window for masked items, in the shape of the item's picture if it has one.
struct SpriteMask : Component {
    int backSortingOrder = 0, frontSortingOrder = 0;
    // The boxes that make up the window, as shares of the item's rectangle.
    const std::vector<Box>& Shape();

  private:
    engine::SpritePtr picture;
    std::vector<Box> shape{{{}, {1, 1}}};
};

class ItemStacking : public engine::Stacking {
  public:
    void Stack(std::span<engine::Placed*> places) override;
    std::span<const Box> ClipsOf(const engine::Placed& place) const override;

  private:
    std::map<const engine::Placed*, std::vector<Box>> cut;
};

}  // namespace OrvelUI
