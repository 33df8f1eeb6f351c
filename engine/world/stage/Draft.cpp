// The coarse picture that stands in while a stage has too many tiles to draw: the same scene on a smaller stage.
#include "engine/world/stage/Stage.h"

namespace engine::stage {

using namespace lanes;

// Fills a tile's pixels from a picture with `coarse` times fewer in each direction. `left` and `top` say where the tile
// would begin in that picture if it had the full size; a pixel of it lies around the tile on all sides.
static void Enlarge(const Picture& small, int coarse, int left, int top, Picture& onto, int toLeft, int toTop) {
    auto place = [coarse](int pixel) { return (2 * pixel + 1) * 128 / coarse - 128; };  // 8 bits behind the point
    int across[Tile::Size];
    for (int x = 0; x < Tile::Size; ++x) across[x] = place(left + x);
    Picture::Pixel wide[Tile::Size / 2 + 3][Tile::Size];
    const int first = place(top) >> 8, last = (place(top + Tile::Size - 1) >> 8) + 1;
    for (int x = 0; x < Tile::Size; x += 4) {
        auto shareOf = [&](int i) { return std::uint32_t(across[x + i] & 255) * 0x01010101u; };
        const auto shares = Byte16(Word4{shareOf(0), shareOf(1), shareOf(2), shareOf(3)});
        const Short8 low = LowHalf(shares), high = HighHalf(shares);
        const int at[] = {across[x] >> 8, across[x + 1] >> 8, across[x + 2] >> 8, across[x + 3] >> 8};
        for (int y = first; y <= last; ++y) {
            auto four = [&](const Picture::Pixel* p) { return Byte16(Word4{p[at[0]], p[at[1]], p[at[2]], p[at[3]]}); };
            const Byte16 a = four(small.Row(y)), b = four(small.Row(y) + 1);
            Store(wide[y - first] + x, Join((LowHalf(a) * (256 - low) + LowHalf(b) * low) >> 8,
                                            (HighHalf(a) * (256 - high) + HighHalf(b) * high) >> 8));
        }
    }
    for (int y = 0; y < Tile::Size; ++y) {
        const int down = place(top + y), row = (down >> 8) - first;
        Picture::Pixel* to = onto.Row(toTop + y) + toLeft;
        for (int x = 0; x < Tile::Size; x += 4)
            Store(to + x,
                  Between(Load<Byte16>(wide[row] + x), Load<Byte16>(wide[row + 1] + x), std::uint16_t(down & 255)));
    }
}

// A draft never glides, so what its tiles have beyond its edges is never seen.
void Stage::CutJobsToView() {
    const Area seen{view.left & ~3, view.top, (view.left + width + 3) & ~3, view.top + height};
    for (Job& job : jobs) job.pixels = job.pixels & seen.Moved(-job.slot->x * Tile::Size, -job.slot->y * Tile::Size);
    std::erase_if(jobs, [](const Job& job) { return job.pixels.IsEmpty(); });
}

// The draft makes its facets where this stage had its own: fresh memory would cost its first frame a third more.
void Stage::TradeMemoryWithDraft() {
    for (Entry* entry : visible) {
        std::swap(entry->prepared, draft->entries[entry->thing->id].prepared);
        entry->prepared.Forget();
    }
}

void Stage::DrawDraft(const Scene& scene) {
    const int coarse = std::max(2, Ceiling(std::sqrt(float(slots.size()) / (1.25f * float(TilesInFrame())))));
    if (!draft) {
        draft = std::make_unique<Stage>(ring.Width() / coarse + 5, ring.Height() / coarse + 5, crew);
        draft->isDraft = true;
        draft->ink = 1.3f / float(coarse);
        drafted = std::make_unique<Picture>(draft->width, draft->height);
    }
    Scene small = scene;
    small.view.zoom /= float(coarse);
    small.view.left = FloorDiv(shown.left * Tile::Size, coarse) - 1;
    small.view.top = FloorDiv(shown.top * Tile::Size, coarse) - 1;
    TradeMemoryWithDraft();
    draft->Draw(small, Pace::AtOnce);
    TradeMemoryWithDraft();
    draft->CopyTo(*drafted);
    crew.Run(slots.size(), 32, [&](std::size_t index, int) {
        Slot& slot = slots[index];
        slot.state = Slot::Drafted;
        Enlarge(*drafted, coarse, slot.x * Tile::Size - small.view.left * coarse,
                slot.y * Tile::Size - small.view.top * coarse, ring, FloorMod(slot.x, columns) * Tile::Size,
                FloorMod(slot.y, rows) * Tile::Size);
    });
    ring.Changed();
    nextToRenew = std::size_t(FloorMod(shown.top, rows) * columns);
}

}  // namespace engine::stage
