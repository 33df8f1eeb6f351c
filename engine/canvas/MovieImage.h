// A movie on the canvas, as large as its rectangle allows, with black beside it.
#pragma once
#include "engine/canvas/RawImage.h"
#include "engine/media/Movie.h"

namespace engine {

class MovieImage : public RawImage {
  public:
    Movie movie;

    void Paint(Painter& painter, Box box) override;
    DESCRIBED
};

}  // namespace engine
