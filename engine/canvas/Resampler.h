// The pixels of a quad whose picture is not shown at its own size, row by row and dimmed (see Blend.h). A picture that
// is shown at the same size again is kept at that size.
#pragma once
#include <map>
#include <tuple>

#include "engine/canvas/Painter.h"
#include "engine/media/Smaller.h"

namespace engine {

class Resampler {
  public:
    // Between two frames.
    void Trim();
    void Start(const Quad& quad, const Picture& picture);
    // Of an upright quad, counted from its upper left corner. They hold until the next call.
    const Picture::Pixel* Row(int y, int left, int right);
    // Along any line: `from` and `step` are in the quad's pixels.
    const Picture::Pixel* Line(Vec2 from, Vec2 step, int count);

  private:
    struct Copy {
        std::unique_ptr<Picture> picture;
        int firstUsed = 0, lastUsed = 0;
    };
    using Key = std::tuple<int, int, float, float, float, float, int, int>;
    const Picture* KeptCopy(const Quad& quad, const Picture& picture);
    const Picture::Pixel* Resample(int y, int left, int right);

    Smaller smaller;
    std::map<Key, Copy> copies;
    std::size_t keptPixels = 0;
    int frame = 0;

    const Picture *source = nullptr, *kept = nullptr;
    Vec2 origin, scale;  // from the quad's pixels to those of the source
    std::tuple<int, int, int> lastRow;
    std::vector<Picture::Pixel> between, out;
};

}  // namespace engine
