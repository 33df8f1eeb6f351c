// Corners of drawn panels, kept on the pages of the letters: round ones, rings of a border, soft shadows.
#pragma once
#include <map>

#include "engine/media/Fonts.h"

namespace engine {

class Shapes {
  public:
    // Each is a whole small shape, as large as its corners and one pixel between them that can be stretched.
    const Patch& Disc(int radius);
    const Patch& Ring(int radius, int width);
    // Reaches `reach` pixels outward and inward from the edge.
    const Patch& Shadow(int radius, int reach);
    static int ShadowCorner(int radius, int reach) { return reach + std::max(radius, reach); }

  private:
    struct Key {
        int kind, radius, width;
        auto operator<=>(const Key&) const = default;
    };
    template <class F>
    const Patch& Get(Key key, int corner, F cover);
    std::map<Key, Patch> known;
    int generation = 0;
};

}  // namespace engine
