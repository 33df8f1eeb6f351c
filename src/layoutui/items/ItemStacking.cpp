#include "layoutui/items/ItemStacking.h"

#include "layoutui/items/OrvelUI_Item.h"

namespace OrvelUI {

using engine::Placed;

namespace {

struct Window {
    const Placed* place;
    Ref<SpriteMask> mask;
};

const Placed* WindowOf(const OrvelUI_Item& item, const std::vector<Window>& windows) {
    const auto above = item.node->GetInParents<SpriteMask>();
    const int order = item.SortingOrder();
    for (auto& [place, mask] : windows)
        if (above ? mask == above : order >= mask->backSortingOrder && order <= mask->frontSortingOrder) return place;
    return nullptr;
}

}  // namespace

void ItemStacking::Stack(std::span<Placed*> places) {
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
        layers.push_back({item ? std::pair(item->SortingOrder(), -item->Depth()) : std::pair(0, 0.f), place});
        if (item && item->IsMasked)
            if (auto* window = WindowOf(*item, windows)) Clip(*place, *window);
    }
    std::ranges::stable_sort(layers, {}, &Layer::height);
    std::ranges::transform(layers, places.begin(), &Layer::place);
}

}  // namespace OrvelUI
