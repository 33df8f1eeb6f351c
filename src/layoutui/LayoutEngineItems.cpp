// How the engine turns an item's layout into a node.
#include "frame/log/GDebug.h"
#include "layoutui/LayoutEngine.h"
#include "layoutui/files/FileAccess.h"
#include "layoutui/items/ItemSprite.h"
#include "layoutui/items/ItemText.h"
#include "layoutui/items/OrvelUI_ScrollView.h"
#include "layoutui/items/TouchBox.h"

namespace OrvelUI {

using engine::ImageType;

namespace {

constexpr int MaxNesting = 16;  // reached only by a template or a list that holds itself

// The picture's corner or edge that the anchor names comes to lie at the item's place.
void ShowAtAnchor(OrvelUI_Item& item, SpritePtr sprite, ImageType drawMode = ImageType::Simple, Vec2 size = {}) {
    // Without a picture the item stays in its place but empty, and gets no TouchBox even if it can
    // be touched.
    if (!sprite) return;
    const auto picture = item.GetOrAdd<ItemSprite>();
    picture->Show(std::move(sprite), drawMode, size);
    // Translate moves the item from where createItem has put it, so the position must be set
    // before. An anchor point of (100, 40) moves it by (-100, -40) pixels, turned into world
    // units.
    item.Translate(PxToWorldOffset(AnchorPoint(item.Data->Pos.Anchor, picture->Size()) * -1));
    // The box takes the size of the shown picture, so an IMAGE can be touched only after its
    // texture has loaded.
    if (item.Data->CanTouch) item.GetOrAdd<TouchBox>()->size = picture->Size();
}

Task<> prepareAsImage(Ref<OrvelUI_Item> item) {
    const auto texture = co_await FileAccess::LoadTexture(item->Data->Name);
    ShowAtAnchor(*item, LayoutSprite(texture));
}

void prepareAsSlice(OrvelUI_Item& item, const SpritePtr& sprite) {
    const auto [w, h] = *item.Data->SliceData;
    // The left border alone decides: if it is 0 the picture is tiled, whatever the other borders
    // are. A missing sprite must be tested first, and ShowAtAnchor then leaves the item empty.
    ShowAtAnchor(item, sprite, sprite && sprite->border.left != 0 ? ImageType::Sliced : ImageType::Tiled,
                 {float(w), float(h)});
}

}  // namespace

// The choice rests on the data alone, so an item finds its way back to its own pool as long as its
// Data stays the same while it is lent. An item without data belongs to the plain pool.
ObjectPool& LayoutEngine::PoolFor(const ItemDataPtr& data) {
    if (!data || !data->TextData) return itemPool;
    return data->TextData->IsMasked ? tmpMaskedItemPool : tmpItemPool;
}

OrvelUI_Item& LayoutEngine::Borrow(ItemDataPtr data, Node& parent, std::string name) {
    Node& borrowed = PoolFor(data).Borrow();
    borrowed.name = std::move(name);
    borrowed.SetParent(parent, false);
    auto& item = *borrowed.Get<OrvelUI_Item>();
    // From here on the marks of the last use are overwritten, since the node may come from the
    // pool with another item's mask, order, data and text.
    item.IsMasked = data && data->TextData && data->TextData->IsMasked;
    item.SortingOrder(0);
    item.Data = std::move(data);
    if (const auto text = item.Text()) text->Reset();
    return item;
}

OrvelUI_Item& LayoutEngine::createItem(ItemDataPtr data, Node& parent, const Placement& placement) {
    // Counts the items under construction, not all that exist: with 16 open inside one another,
    // the next one throws. Nothing has been borrowed yet at this point, so there is nothing to
    // give back.
    if (nesting == MaxNesting) throw std::runtime_error("the item " + data->Name + " is nested too deeply");
    auto& item = Borrow(data, parent, data->Name);
    item.node->SetLocalPosition(data->CalculateWorldPosition(placement.offset, placement.coordSpace));
    item.SortingOrder(placement.sortingOrder);
    ++nesting;
    try {
        Dress(item, placement.sortingOrder);
        item.Init(data->Meta);
    } catch (...) {
        // The count must fall on this way out too, or failed items would use up the depth for
        // good.
        --nesting;
        // The caller has no reference to the item yet, so it is returned here before the error
        // travels on.
        Deconsign(item);
        throw;
    }
    --nesting;
    return item;
}

// The type decides what the item's Name means: a sprite of the atlas, a texture to load, or the
// text itself.
void LayoutEngine::Dress(OrvelUI_Item& item, int sortingOrder) {
    const auto& data = *item.Data;
    const auto atlasSprite = [&]() -> SpritePtr {
        if (const auto found = atlasSprites.find(data.Name); found != atlasSprites.end()) return found->second;
        GDebug::Error.LogFormat("Missing atlas image named: {0}", data.Name);
        return nullptr;
    };
    switch (data.Type) {
        case OrvelUIItemType::ATLAS:
            return ShowAtAnchor(item, atlasSprite());
        case OrvelUIItemType::IMAGE: {
            // Go does not wait, so the item is handed out before its picture is there. The scope
            // ties the loading to the item's Disposables, because a late picture could otherwise
            // land on a node that has been lent again.
            const engine::InScope untilCleanup(item.Disposables());
            return Go(prepareAsImage(item));
        }
        case OrvelUIItemType::TEXT:
            // A TEXT item must carry TextData, for only then does PoolFor choose a node with an
            // ItemText.
            item.Text()->text = ItemText::WithLineBreaks(data.Name);
            return;
        case OrvelUIItemType::SLICE:
            return prepareAsSlice(item, atlasSprite());
        case OrvelUIItemType::CUSTOM:
            GDebug::Trace.Log("OrvelUIEngine.prepareAsCustom()");
            // Without a factory the item stays empty and the rest of the layout is still built.
            if (!customElementFactory) return GDebug::Error.Log("OrvelUIEngine.customElementFactory is not set.");
            return customElementFactory->Prepare(item, sortingOrder);
        case OrvelUIItemType::SCROLL:
            GDebug::Important.Log("OrvelUIEngine.prepareAsScroll()");
            return item.GetOrAdd<OrvelUI_ScrollView>()->Init(*data.ScrollData, item, sortingOrder);
    }
}

// ---- lending ----

static Ref<OrvelUI_Item> Consigned(OrvelUI_Item& item) {
    item.IsConsigned = true;
    return item;
}

// Goes through createItem, so the item comes placed and dressed. The two methods below lend a bare
// one for the caller to fill.
Ref<OrvelUI_Item> LayoutEngine::ConsignForDialog(ItemDataPtr itemData, int sortingOrder) {
    GDebug::Trace.Log("OrvelUI_Item.ConsignForDialog()");
    return Consigned(createItem(std::move(itemData), *consignedContainer, {.sortingOrder = sortingOrder}));
}

Ref<OrvelUI_Item> LayoutEngine::Consign() { return Consigned(Borrow(nullptr, *consignedContainer, "CONSIGNED ITEM")); }

Ref<OrvelUI_Item> LayoutEngine::ConsignText() {
    // The dummy data must stay on the item while it is lent, as it leads to the text pool both
    // here and in Deconsign.
    return Consigned(Borrow(OrvelUIItemData::DummyTextData(), *consignedContainer, "CONSIGNED TEXT ITEM"));
}

void LayoutEngine::Deconsign(OrvelUI_Item& consignItem) {
    // Cleanup runs while the item still has its Data. The exchange then takes the Data out to
    // choose the pool, and the item goes back without any.
    consignItem.Cleanup();
    PoolFor(std::exchange(consignItem.Data, nullptr)).Return(*consignItem.node);
}

}  // namespace OrvelUI
