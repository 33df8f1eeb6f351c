// A picture that stands in the world, around its node.
#pragma once
#include "engine/media/Sprite.h"
#include "engine/world/Camera.h"

namespace engine {

class SpriteRenderer : public Graphic, public Sorted {
  public:
    std::string sprite;
    void SetSprite(std::string path);
    void SetPicture(SpritePtr picture) { shown = std::move(picture); }
    const SpritePtr& Shown() const { return shown; }

    float pixelsPerUnit = 100;
    Vec2 pivot{0.5f, 0.5f};  // the node's place in the picture
    bool flipX = false, flipY = false;

    // In the node's own units.
    Box Bounds() const;
    void Paint(Painter& painter, Box) override;
    bool Hits(Box, Vec2 local) override { return Bounds().Contains(local); }
    DESCRIBED

  private:
    SpritePtr shown;
};

}  // namespace engine
