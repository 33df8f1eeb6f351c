/*
 * Finds the parts of the frame that have to be painted again. Compare turns the painter's batches
 * into visible items, Note mixes each item into the number of the squares it touches, and FindRuns
 * joins the squares whose number differs from the last frame's. Items are noted in painting order,
 * since an opaque one that covers a square discards what lies beneath it. The numbers of this
 * frame then take the place of the old ones.
 */
#include "engine/canvas/Damage.h"

#include <bit>

namespace engine {

static constexpr int Side = 32;

// Rotating and multiplying for each value makes the order count, so two quads that swap places in
// depth give another number.
template <class... T>
static std::uint64_t Mixed(std::uint64_t hash, T... values) {
    ((hash = (std::rotl(hash, 23) ^ std::bit_cast<std::uint32_t>(values)) * 0x9e3779b97f4a7c15), ...);
    return hash;
}

static Area Around(const Quad& q, const Turn* turn) {
    Vec2 min{q.left, q.top}, max{q.right, q.bottom};
    if (turn) {
        min = max = (*turn)(q.left, q.top);
        for (Vec2 c : {(*turn)(q.right, q.top), (*turn)(q.left, q.bottom), (*turn)(q.right, q.bottom)}) {
            min = {std::min(min.x, c.x), std::min(min.y, c.y)};
            max = {std::max(max.x, c.x), std::max(max.y, c.y)};
        }
        // Pixels are cut to whole numbers below, so a turned edge at 10.3 needs 11 as its end to
        // include pixel 10.
        max += {1, 1};
    }
    auto pixel = [](float at) { return at > 0 ? int(std::min(at, 1e6f)) : 0; };
    return {pixel(min.x), pixel(min.y), pixel(max.x), pixel(max.y)};
}

static std::uint64_t LookOf(const Damage::Item& item) {
    const auto& [quad, picture, turn, area, isExact] = item;
    const Quad& q = *quad;
    std::uint64_t look =
        Mixed(1, q.left, q.top, q.right, q.bottom, q.color, area.left, area.top, area.right, area.bottom);
    if (turn)
        look = Mixed(look, turn->origin.x, turn->origin.y, turn->right.x, turn->right.y, turn->down.x, turn->down.y);
    if (picture) look = Mixed(look, picture->id, q.u0, q.v0, q.u1, q.v1);
    return look;
}

// Squares at the right and bottom edges are cut: with a width of 100 the fourth goes from 96 to
// 100.
Area Damage::PixelsOf(int x, int y) const { return Area{x * Side, y * Side, (x + 1) * Side, (y + 1) * Side} & whole; }

void Damage::Compare(const Painter& painter, int width, int height, Picture::Pixel background) {
    // Squares of a picture of another size cannot be compared by index.
    if (std::exchange(whole, {0, 0, width, height}) != Area{0, 0, width, height}) Forget();
    std::uint64_t all = background;
    items.clear();
    for (const Batch& batch : painter.Batches()) {
        const Area clip = Area{batch.left, batch.top, batch.right, batch.bottom} & whole;
        for (const Quad& q : std::span(painter.Quads()).subspan(batch.first, batch.end - batch.first)) {
            const Turn* turn = q.turn >= 0 ? &painter.Turns()[std::size_t(q.turn)] : nullptr;
            const Area area = Around(q, turn) & clip;
            if (area.IsEmpty()) continue;
            const bool isExact = batch.picture && !turn && q.right - q.left == q.u1 - q.u0 &&
                                 q.bottom - q.top == q.v1 - q.v0 && q.u0 == float(int(q.u0)) &&
                                 q.v0 == float(int(q.v0));
            const std::uint64_t look = LookOf(items.emplace_back(Item{&q, batch.picture, turn, area, isExact}));
            all = Mixed(all, std::uint32_t(look), std::uint32_t(look >> 32),
                        batch.picture ? batch.picture->Version() : 0);
        }
    }
    runs.clear();
    if (std::exchange(allBefore, all) == all && !before.empty()) return;  // as in most frames

    columns = (width + Side - 1) / Side;
    squares.assign(std::size_t(columns * ((height + Side - 1) / Side)), {background, 0, false});
    for (const Item& item : items) Note(item);
    FindRuns();
    before.swap(squares);
}

void Damage::Note(const Item& item) {
    const auto& [quad, picture, turn, area, isExact] = item;
    const Quad& q = *quad;
    const std::uint64_t look = LookOf(item);
    const bool isOpaque = !turn && q.color >> 24 == 255 && (!picture || picture->isOpaque);
    // From a pixel on the screen to the one it shows in the picture: u0 = 8 at left = 40 gives
    // -32, so pixels 40 to 50 ask for the version of 8 to 18 rather than that of the whole
    // picture.
    const int shiftX = isExact ? int(q.u0) - int(q.left) : 0, shiftY = isExact ? int(q.v0) - int(q.top) : 0;

    for (int y = area.top / Side; y * Side < area.bottom; ++y)
        for (int x = area.left / Side; x * Side < area.right; ++x) {
            Square& square = squares[std::size_t(y * columns + x)];
            const Area all = PixelsOf(x, y), own = all & area;
            // Starts anew: changes hidden below no longer reach the number, and painting can begin
            // at this item.
            if (isOpaque && own == all) square = {0, std::size_t(&item - items.data()), true};
            int version = picture ? picture->Version() : 0;
            if (isExact)
                version =
                    picture->VersionIn(own.left + shiftX, own.top + shiftY, own.right + shiftX, own.bottom + shiftY);
            square.look = Mixed(square.look, std::uint32_t(look), std::uint32_t(look >> 32), version);
        }
}

void Damage::FindRuns() {
    for (std::size_t i = 0; i < squares.size(); ++i) {
        const Square& square = squares[i];
        if (!before.empty() && before[i].look == square.look) continue;
        const Area area = PixelsOf(int(i) % columns, int(i) / columns);
        // A run grows to the right while squares touch in the same row and agree on where painting
        // starts.
        if (runs.empty() || runs.back().area.top != area.top || runs.back().area.right != area.left ||
            runs.back().first != square.first || runs.back().isCovered != square.isCovered)
            runs.push_back({area, square.first, square.isCovered});
        else
            runs.back().area.right = area.right;
    }
}

}  // namespace engine
