// The parts of drawn panels, kept on the pages of the letters. Each is a whole small shape with one pixel in its middle
// row and column that can be stretched. What belongs around or below a face leaves the face free, so that a panel can
// fade without its parts showing through each other.
#pragma once
#include <map>

#include "engine/media/Fonts.h"

namespace engine {

class Shapes {
  public:
    // All lengths are in pixels.
    const Patch& Disc(int radius);
    const Patch& Ring(int radius, int width);
    // What lies `drop` below a face and fades over `reach` to both sides of its edge.
    const Patch& Shadow(int radius, int reach, int drop);
    // What is seen of a thicker body at the lower end of its face, and of a bright edge at the upper end.
    const Patch& Lip(int radius, int depth);
    const Patch& Shine(int radius, int depth);

  private:
    enum class Kind { Disc, Ring, Shadow, Lip, Shine };
    struct Key {
        Kind kind;
        int radius, width, drop;
        auto operator<=>(const Key&) const = default;
    };
    template <class F>
    const Patch& Get(Key key, int width, int height, F cover);
    std::map<Key, Patch> known;
    int generation = 0;
};

}  // namespace engine
