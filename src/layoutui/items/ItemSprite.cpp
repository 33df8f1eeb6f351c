/*
 * Shows an item's sprite and, where additive is above 0, paints its shape in white over it. The
 * white copy is made at the first paint that needs it, and Show drops it because it belongs to the
 * old picture.
 */
#include "layoutui/items/ItemSprite.h"

namespace OrvelUI {

using engine::SpritePtr;

static SpritePtr InWhite(engine::Sprite sprite) {
    const int left = int(sprite.area.min.x), top = int(sprite.area.min.y);
    auto white = std::make_shared<engine::Picture>(int(sprite.area.size.x), int(sprite.area.size.y));
    // Sets the colour bits and keeps the alpha: 0x80123456 becomes 0x80FFFFFF.
    for (int y = 0; y < white->Height(); ++y)
        for (int x = 0; x < white->Width(); ++x) white->Row(y)[x] = sprite.picture->Row(top + y)[left + x] | 0x00FFFFFF;
    // Only now, since the loop still reads the old picture. The copy holds just the sprite's area,
    // so that area then starts at zero.
    sprite.picture = std::move(white);
    sprite.area.min = {};
    return std::make_shared<const engine::Sprite>(std::move(sprite));
}

void ItemSprite::Show(SpritePtr picture) {
    if (picture && type == engine::ImageType::Simple) node->GetRect()->SetSize(picture->Size());
    SetPicture(std::move(picture));
    light = nullptr;
}

void ItemSprite::Show(SpritePtr picture, engine::ImageType drawMode, Vec2 size) {
    // Set first, because the other Show reads it: a picture drawn as Simple takes its own size in
    // place of the one given here.
    type = drawMode;
    node->GetRect()->SetSize(size);
    Show(std::move(picture));
}

void ItemSprite::Paint(engine::Painter& painter, engine::Box box) {
    const SpritePtr own = Shown();
    if (!own) return;
    Image::Paint(painter, box);
    if (additive <= 0 || !own->picture->IsReady()) return;
    if (!light) light = InWhite(*own);
    // The light fades with the item: additive 0.5 at an alpha of 0.8 paints with 0.4.
    const Color ownColor = std::exchange(color, Color{1, 1, 1, additive * color.a});
    SetPicture(light);
    Image::Paint(painter, box);
    // SetPicture and not Show, which would drop the white copy and make the next paint build it
    // again.
    SetPicture(own);
    color = ownColor;
}

}  // namespace OrvelUI
