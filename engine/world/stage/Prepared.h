// A thing as lit facets, and for each tile those that touch it.
#pragma once
#include "engine/world/stage/Projection.h"
#include "engine/world/stage/Tile.h"

namespace engine::stage {

class Prepared {
  public:
    struct Bin {
        std::uint32_t first = 0, end = 0;
        Area pixels;    // of the tile, that its facets and their lines cover
        int fills = 0;  // a bit for each that is among them
    };
    // Room to work in, for one thread.
    struct Scratch {
        std::vector<Corner> corners;
        std::vector<Float4> colors;
        std::vector<Area> covered;
    };

    // For the tiles in `within` only.
    void Make(const Thing& thing, const Projection& projection, const Area& within, Scratch& scratch);
    void Forget() { tiles = {}; }
    const Area& Tiles() const { return tiles; }
    const Bin& At(int x, int y) const { return bins[IndexOf(x, y)]; }
    void Draw(const Bin& bin, Fill fill, Tile& onto) const;

  private:
    struct Making;
    std::size_t IndexOf(int x, int y) const { return std::size_t((y - tiles.top) * tiles.Width() + x - tiles.left); }
    void AddShadow(Making& making);
    void AddSurface(Making& making, std::size_t material);
    // False when nothing of it can be seen.
    bool Add(Making& making, const Triangle& triangle, Fill fill, const Material* decalOf);
    void Sort(std::span<const Area> covered);

    Area tiles;
    std::vector<Facet> facets;
    std::vector<Decal> decals;
    std::vector<Bin> bins;
    std::vector<std::uint32_t> order;  // of facets, bin after bin
};

}  // namespace engine::stage
