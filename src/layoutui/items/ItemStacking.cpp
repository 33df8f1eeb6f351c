/*
 * Sorts the places of a canvas for painting and works out the boxes that masked items are cut to.
 * Stack first collects the masks, then gives each place a height and, if its item is masked, the
 * pieces of the windows that cut it. ClipsOf looks these up by the address of the place, so it has
 * to follow a Stack of the same places, and they must not move in between.
 */
#include "layoutui/items/ItemStacking.h"

#include "layoutui/items/ItemSprite.h"
#include "layoutui/items/OrvelUI_Item.h"

namespace OrvelUI {

using engine::Placed;

// ---- masks ----

// The stretches of each row that are not see-through; like ones below each other are one box.
static std::vector<Box> ShapeOf(const engine::Sprite& sprite) {
    // An alpha of exactly 0x33 still counts as see-through.
    constexpr unsigned SeeThrough = 0x33;  // a fifth of full opacity
    struct Piece {
        int left, right, top, bottom;
    };
    std::vector<Piece> pieces;
    // Both lead from a stretch's left and right end to the index of its piece, for the row before
    // and for this one.
    std::map<std::pair<int, int>, std::size_t> above, here;
    const Vec2 from = sprite.area.min, size = sprite.area.size;
    // The exchange also empties the map of the current row. Without that, a stretch could join a
    // piece that had ended some rows earlier.
    for (int y = 0; y < int(size.y); ++y, above = std::exchange(here, {})) {
        const auto* row = sprite.picture->Row(int(from.y) + y) + int(from.x);
        for (int x = 0; x < int(size.x); ++x) {
            // The inner loop stops at the first see-through pixel or at the row's end, so the
            // outer step skips nothing that belongs to the shape.
            const int left = x;
            while (x < int(size.x) && row[x] >> 24 > SeeThrough) ++x;
            if (x == left) continue;
            // The index is that of a piece yet to be added. If the row above had the same stretch,
            // its index replaces this one and that piece grows.
            const auto [piece, isNew] = here.emplace(std::pair(left, x), pieces.size());
            if (const auto same = above.find({left, x}); same != above.end())
                piece->second = same->second;
            else
                pieces.push_back({left, x, y, y});
            // The bottom is the row after the last one, so a piece of a single row has a height of
            // 1.
            pieces[piece->second].bottom = y + 1;
        }
    }
    std::vector<Box> shape;
    // Rows count from the top, boxes from the bottom. In a sprite 10 high, rows 2 to 4 have top 2
    // and bottom 5, which gives y 0.5 and height 0.3.
    for (const auto& [left, right, top, bottom] : pieces)
        shape.push_back({{float(left) / size.x, 1 - float(bottom) / size.y},
                         {float(right - left) / size.x, float(bottom - top) / size.y}});
    return shape;
}

const std::vector<Box>& SpriteMask::Shape() {
    const auto own = node->Get<ItemSprite>();
    const auto now = own ? own->Shown() : nullptr;
    // Scans the pixels only for a new sprite whose picture is ready. Until then the last shape
    // stays in use, at first the whole rectangle.
    if (now != picture && now && now->picture->IsReady()) shape = ShapeOf(*(picture = now));
    return shape;
}

// ---- stacking ----

namespace {

struct Window {
    const Placed* place;
    Ref<SpriteMask> mask;
};

bool Cuts(const Window& window, const OrvelUI_Item& item) {
    const auto above = item.node->GetInParents<SpriteMask>();
    const int order = item.SortingOrder();
    // The mask found above the item decides alone, whatever its range. Otherwise both ends of the
    // range count: 10 to 20 cuts the orders 10 and 20.
    return above ? above == window.mask
                 : order >= window.mask->backSortingOrder && order <= window.mask->frontSortingOrder;
}

}  // namespace

std::span<const Box> ItemStacking::ClipsOf(const Placed& place) const {
    const auto found = cut.find(&place);
    return found == cut.end() ? Stacking::ClipsOf(place) : found->second;
}

void ItemStacking::Stack(std::span<Placed*> places) {
    // The keys are addresses from the last call and could match other places now.
    cut.clear();
    std::vector<Window> windows;
    for (auto* place : places)
        if (auto mask = place->node->Get<SpriteMask>()) windows.push_back({place, mask});

    struct Layer {
        std::pair<int, float> height;
        Placed* place;
    };
    std::vector<Layer> layers;
    for (auto* place : places) {
        const bool shows = place->firstGraphic < place->endGraphic;
        const auto item = shows ? place->node->GetInParents<OrvelUI_Item>() : nullptr;
        // The sort is ascending and the later lies in front, so the depth is negated: of depths 5
        // and 2, -5 comes before -2. Places without graphics or item get 0 for both.
        layers.push_back({item ? std::pair(item->SortingOrder(), -item->Depth()) : std::pair(0, 0.f), place});
        if (!item || !item->IsMasked) continue;
        for (const Window& window : windows) {
            if (!Cuts(window, *item)) continue;
            static const std::vector<Box> whole{{{}, {1, 1}}};  // of a turned one, whose pieces would overlap
            // The pieces are shares of this box: with a left edge at -50 and a width of 100, a
            // piece at 0.5 starts at 0.
            const Box all = window.place->Local();
            // The entry is made only once a window cuts the item. A masked item that no window
            // cuts has none, and ClipsOf asks the base class.
            auto& clips = cut[place];
            for (const Box& piece : window.place->placing.IsUpright() ? window.mask->Shape() : whole)
                clips.push_back(Clip(*place, *window.place, {all.min + piece.min * all.size, piece.size * all.size}));
        }
    }
    // Must be stable, since equal heights keep the order in which the places came.
    std::ranges::stable_sort(layers, {}, &Layer::height);
    std::ranges::transform(layers, places.begin(), &Layer::place);
}

}  // namespace OrvelUI
