// The picture of an item. It fills the item's rectangle, which follows the sprite unless that is sliced or tiled.
#pragma once
#include "engine/canvas/Image.h"
#include "layoutui/Measures.h"

namespace OrvelUI {

class ItemSprite : public engine::Image {
  public:
    ItemSprite() { raycastTarget = false; }

    void Show(engine::SpritePtr picture);
    void Show(engine::SpritePtr picture, engine::ImageType drawMode, Vec2 size);
    Vec2 Size() const { return node->GetRect()->Size(); }

    float additive = 0;  // how much light lies on it, 0 to 1

    void Paint(engine::Painter& painter, engine::Box box) override;

  private:
    engine::SpritePtr light;  // the sprite's shape in white
};

}  // namespace OrvelUI
