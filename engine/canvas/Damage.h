// Which parts of a picture look different from the last frame. For each small square it remembers, as one number, all
// that can be seen in it.
#pragma once
#include "engine/canvas/Painter.h"
#include "engine/core/Area.h"

namespace engine {

class Damage {
  public:
    // A quad that can be seen.
    struct Item {
        const Quad* quad;
        const Picture* picture;
        const Turn* turn;
        Area area;     // what it can touch, inside its clip
        bool isExact;  // a pixel of its picture for each of its own
    };
    // Changed squares beside each other.
    struct Run {
        Area area;
        std::size_t first;  // the items before it are hidden
        bool isCovered;     // and so is the background
    };

    // Items and runs hold as long as the painter does.
    void Compare(const Painter& painter, int width, int height, Picture::Pixel background);
    // The next time, everything has changed.
    void Forget() { before.clear(); }

    std::vector<Item> items;
    std::vector<Run> runs;

  private:
    struct Square {
        std::uint64_t look;
        std::size_t first;
        bool isCovered;
    };
    void Note(const Item& item);
    void FindRuns();
    Area PixelsOf(int x, int y) const;

    Area whole;
    int columns = 0;
    std::uint64_t allBefore = 0;
    std::vector<Square> squares, before;
};

}  // namespace engine
