// A square of the picture while it is drawn: four samples for each pixel, small enough for the processor's cache. A
// sample knows its colour, its depth and whose it is; from the last two come the outlines. Whatever part of a tile is
// drawn, its pixels come out the same.
#pragma once
#include "engine/core/Area.h"
#include "engine/world/stage/Facet.h"

namespace engine::stage {

class Tile {
  public:
    static constexpr int Size = 64;  // pixels
    static constexpr Area Whole{0, 0, Size, Size};

    // Begins to draw these pixels of the tile at x and y. Their left and right are multiples of 4. A background that is
    // not opaque is clear.
    void Start(int x, int y, const Area& pixels, Picture::Pixel background);
    // The same over what another one has there.
    void Start(const Tile& from, const Area& pixels);
    void Draw(const Facet& facet);
    // Joins samples to pixels and draws the lines, as strong as `ink` says: 1 for a picture at its full size.
    void Finish(Picture& onto, int left, int top, float ink) const;

  private:
    // Lines look two samples beyond the edge of the tile. Four more let a row end with a whole step of four.
    static constexpr int Rim = 2, Side = 2 * Size + 2 * Rim, Stride = Side + 4;
    static constexpr int Nothing = INT32_MIN;

    Area Samples() const { return {2 * area.left, 2 * area.top, 2 * (area.right + Rim), 2 * (area.bottom + Rim)}; }
    template <Fill fill, bool hasDecal>
    void Draw(const Facet& facet);
    void JoinRow(int row, Picture::Pixel* to) const;
    Picture::Pixel NearestAt(int x, int y) const;

    int originX = 0, originY = 0;
    Area area;
    bool isClear = false;
    alignas(64) int key[Side * Stride];  // the nearness in the upper half, the owner in the lower
    alignas(64) Picture::Pixel color[Side * Stride];
};

}  // namespace engine::stage
