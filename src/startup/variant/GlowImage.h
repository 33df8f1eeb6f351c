// A picture over which a band of light can pass.
#pragma once
#include "engine/canvas/Image.h"

namespace ZQ::StartUp {

class GlowImage : public engine::Image {
  public:
    // Where the band's middle is, as a share of the width. Half a width beyond an edge nothing is seen of it.
    float _BloomProgress = -0.5f;

    void Paint(engine::Painter& painter, engine::Box box) override;
    DESCRIBED

  private:
    engine::PicturePtr light;  // the picture's shape in white
    int lightOf = -1;
};

}  // namespace ZQ::StartUp
