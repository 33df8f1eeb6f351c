/*
 * Makes picture items, fits an item to the screen, and holds small helpers for boxes, label styles
 * and a shared wave. The atlas variants of Create only look up a sprite and leave the building to
 * SpriteObject. CoverScreen and Math::Init connect to engine signals, so they go on working after
 * the call.
 */
#include "layoutui/Utilities.h"

#include "frame/log/GDebug.h"
#include "layoutui/LayoutEngine.h"
#include "layoutui/items/TouchBox.h"

namespace OrvelUI {

using engine::ImageType;
using engine::The;

namespace Develop {
DESCRIBE_LAYOUT(OrvelUI_CameraPosCapture, Component, FIELDS(Stamp), ACTIONS())
DESCRIBE_LAYOUT(OrvelUI_CharacterPosCapture, Component, FIELDS(Stamp), ACTIONS())
}  // namespace Develop

static Ref<OrvelUI_Item> sizeableObject(ImageType drawMode, const std::string& atlasName, Vec2 pxSize,
                                        int sortingOrder) {
    GDebug::Trace.LogFormat("OrvelUI_Util.Create.sizeableObject( sortingOrder: {0} )", sortingOrder);
    return Create::SpriteObject(LayoutEngine::Current().GetAtlasSprite(atlasName), drawMode, pxSize, sortingOrder);
}

Ref<OrvelUI_Item> Create::TiledSpriteObject(const std::string& atlasName, Vec2 pxSize, int sortingOrder) {
    return sizeableObject(ImageType::Tiled, atlasName, pxSize, sortingOrder);
}

Ref<OrvelUI_Item> Create::SlicedSpriteObject(const std::string& atlasName, Vec2 pxSize, int sortingOrder) {
    return sizeableObject(ImageType::Sliced, atlasName, pxSize, sortingOrder);
}

// The node hangs under the layout engine's own node until the caller moves it.
Ref<OrvelUI_Item> Create::SpriteObject(SpritePtr sprite, ImageType drawMode, Vec2 pxSize, int sortingOrder) {
    Node& node = LayoutEngine::Current().node->AddChild("Sprite");
    node.Add<engine::Rect>();
    const auto item = node.Add<OrvelUI_Item>();
    item->SortingOrder(sortingOrder);
    item->GetOrAdd<ItemSprite>()->Show(std::move(sprite), drawMode, pxSize);
    return item;
}

void CoverScreen(const Component& owner, OrvelUI_Item& item) {
    const auto cover = [item = Ref(&item)] {
        const Vec2 size = LayoutEngine::Current().ScreenSize();
        item->node->GetRect()->SetSize(size);
        item->GetOrAdd<TouchBox>()->size = size;
    };
    // Once now, then at each change. The connection ends with the owner and not with the item, so
    // the item must live at least as long.
    cover();
    The<engine::Screen>().changed.Connect(owner, cover);
}

// Sorts each axis by itself, which keeps min at or below max as std::clamp demands: (3, 0, 5) and
// (1, 2, 5) give (1, 0, 5) and (3, 2, 5).
MinMaxVector3::MinMaxVector3(Vec3 a, Vec3 b)
    : min{std::min(a.x, b.x), std::min(a.y, b.y), std::min(a.z, b.z)},
      max{std::max(a.x, b.x), std::max(a.y, b.y), std::max(a.z, b.z)} {}

Vec3 MinMaxVector3::Clamp(Vec3 v) const {
    return {std::clamp(v.x, min.x, max.x), std::clamp(v.y, min.y, max.y), std::clamp(v.z, min.z, max.z)};
}

void TextStyler::Apply(int styleId, engine::Label& textObject) {
    GDebug::Important.LogFormat("OrvelUI.TextStyler.Apply( {0} )", styleId);
    // Any other id is logged but leaves the label as it was.
    if (styleId != 1) return;
    textObject.color = {};
    textObject.look = engine::TextLook::Body;
    textObject.material.clear();
    textObject.fontSize = 4;
}

namespace {
// Shared by Init and CosTime; the update connection is tied to its scope.
struct Wave {
    Scope scope;
    float value = 0;
};
}  // namespace

void Math::Init() {
    auto& wave = The<Wave>();
    The<engine::Loop>().update.Connect(wave, [&wave] { wave.value = float(std::cos(The<engine::Clock>().Scaled())); });
}

// As of the last update, so it is 0, not 1, until the first update after Init.
float Math::CosTime() { return The<Wave>().value; }

}  // namespace OrvelUI
