// A still picture of a scene, shown over the drama.
#pragma once
#include "engine/canvas/Image.h"
#include "engine/core/Tween.h"

namespace ZQ {

class Bamensha : public Component {
  public:
    // At its own size.
    void SetSprite(engine::SpritePtr sprite);
    engine::Image& Image() const { return *image; }

    // Comes from a quarter of the screen to the right as it fades in, or leaves as far to the left as it fades out.
    static engine::Tween Slide(engine::Image& picture, bool isIn, float seconds);
    DESCRIBED

  private:
    Ref<engine::Image> image;
};

}  // namespace ZQ
