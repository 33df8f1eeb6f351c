// Draws into a picture in memory, without any device: for machines that have no display, or nothing faster.
#pragma once
#include "engine/canvas/Painter.h"
#include "engine/media/Smaller.h"

namespace engine {

class Raster {
  public:
    explicit Raster(PicturePtr onto) : target(std::move(onto)) {}
    // The background is opaque, or wholly clear; then the target stays clear where nothing is drawn.
    void Draw(const Painter& painter, Color background);
    const PicturePtr& Target() const { return target; }

  private:
    struct Span {  // what is left of a quad inside its clip
        int left, top, right, bottom;
    };
    void Draw(const Painter& painter, const Batch& batch);
    void Fill(const Span& span, Picture::Pixel color);
    void Stamp(const Span& span, const Quad& quad, const Picture& picture);
    void Copy(const Span& span, const Quad& quad, const Picture& picture);
    void StretchMask(const Span& span, const Quad& quad, const Picture& picture);
    void Stretch(const Span& span, const Quad& quad, const Picture& picture, float scale);
    void Turned(const Span& clip, const Quad& quad, const Turn& turn, const Picture* picture, float scale);

    PicturePtr target;
    Smaller smaller;
};

}  // namespace engine
