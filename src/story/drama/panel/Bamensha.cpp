/*
 * Shows a picture at its own size and builds the tween that slides and fades it.
 */
#include "story/drama/panel/Bamensha.h"

namespace ZQ {

using engine::Tween;

DESCRIBE_LAYOUT(Bamensha, Component, FIELDS(image), ACTIONS())

void Bamensha::SetSprite(engine::SpritePtr sprite) {
    image->SetPicture(sprite);
    if (sprite) image->SetNativeSize();
}

Tween Bamensha::Slide(engine::Image& picture, bool isIn, float seconds) {
    // With a screen 1920 wide, x runs from 480 to 0 coming in, and from 0 to -480 leaving.
    const auto quarter = float(int(engine::The<engine::Screen>().Size().x) / 4);
    const auto show = [&picture, isIn, quarter](float t) {
        picture.node->GetRect()->SetAnchoredPosition({isIn ? quarter * (1 - t) : -quarter * t, 0});
        picture.color.a = isIn ? t : 1 - t;
    };
    show(0);
    return Tween::Of(picture, seconds, show).SetEase(engine::Ease::OutQuad);
}

}  // namespace ZQ
