/*
 * Paints a sprite, a raw picture or, where no sprite is set, a panel drawn from a shape or the
 * theme's look. Setting a sprite just stores it; Paint picks what to show at each drawing, so the
 * last sprite that had arrived stays in view while a new one is coming. Sources are measured in
 * picture pixels from the top, boxes in units from the bottom, which is why vertical cuts differ
 * between the two.
 */
#include "engine/canvas/Image.h"

#include "engine/canvas/Painter.h"
#include "engine/canvas/RawImage.h"
#include "engine/core/App.h"

namespace engine {

DESCRIBE_ENUM(ImageType, Simple, Sliced, Tiled, Filled, Cover)
DESCRIBE_ENUM(FillMethod, Horizontal, Vertical, Radial)
DESCRIBE_LAYOUT(Image, Graphic,
                FIELDS((sprite, SetSprite), type, preserveAspect, fillMethod, fillAmount, fillReversed, look, radius),
                ACTIONS())
DESCRIBE_LAYOUT(RawImage, Graphic, FIELDS((texture, SetTexture), uvMin, uvSize, isCover), ACTIONS())

static bool IsComing(const SpritePtr& sprite) { return sprite && sprite->picture->IsComing(); }

void Image::SetSprite(std::string path) {
    sprite = std::move(path);
    SetPicture(The<Sprites>().Find(sprite));
}

void Image::SetPicture(SpritePtr picture) {
    // A sprite that has not arrived is not kept: going from A to B, and on to C while B is still
    // coming, leaves A in `before`. An inactive image has nothing on the screen to keep.
    if (!IsComing(shown)) before = IsActive() ? shown : nullptr;
    shown = std::move(picture);
    isAwaited = false;
}

void Image::SetNativeSize() {
    if (shown && node->GetRect()) node->GetRect()->SetSize(shown->Size());
}

// The largest box of the same proportions inside another one.
static Box Fitted(Box box, Vec2 size) {
    if (size.x <= 0 || size.y <= 0) return box;
    // The smaller ratio fits: 50 x 50 in a 200 x 100 box gives 2, so 100 x 100, centred.
    const Vec2 fit = size * std::min(box.size.x / size.x, box.size.y / size.y);
    return {box.min + (box.size - fit) * 0.5f, fit};
}

// Cuts the same share from the box and from the source.
static void Fill(Box& box, Box& source, bool vertical, float amount, bool reversed) {
    amount = std::clamp(amount, 0.0f, 1.0f);
    if (vertical) {
        if (reversed) box.min.y += box.size.y * (1 - amount);
        // At 0.25 a box 100 high keeps its lower 25, and a source 80 high its last 20 rows, from
        // 60. The shifts use the sizes as they were, so they come before the cuts.
        if (!reversed) source.min.y += source.size.y * (1 - amount);
        box.size.y *= amount;
        source.size.y *= amount;
    } else {
        if (reversed) box.min.x += box.size.x * (1 - amount), source.min.x += source.size.x * (1 - amount);
        box.size.x *= amount;
        source.size.x *= amount;
    }
}

float Image::Lip() const { return shown ? 0 : shape ? shape->lip : The<Theme>().Of(look).lip; }

void Image::PaintDrawn(Painter& painter, Box box) {
    if (isAwaited && !shape && look == Look::None) return;
    Shape drawn = shape ? *shape : The<Theme>().Of(look);
    if (radius >= 0) drawn.radius = radius;
    Box source;
    if (type == ImageType::Filled) Fill(box, source, fillMethod == FillMethod::Vertical, fillAmount, fillReversed);
    painter.Panel(box, drawn, color * tint, sink);
}

void Image::PaintTiled(Painter& painter, Box box) {
    const Sprite& seen = before ? *before : *shown;
    const Vec2 tile = seen.Size();
    // A smaller tile would need a huge number of steps, and one of 0 would never end the loops.
    if (tile.x < 1 || tile.y < 1) return;
    for (float y = 0; y < box.size.y; y += tile.y)
        for (float x = 0; x < box.size.x; x += tile.x) {
            const Vec2 size{std::min(tile.x, box.size.x - x), std::min(tile.y, box.size.y - y)};
            const Vec2 part = size * seen.density;
            const Vec2 from{seen.area.min.x, seen.area.Max().y - part.y};  // tiles start at the lower left corner
            painter.Draw(*seen.picture, {from, part}, {box.min + Vec2{x, y}, size}, color * tint);
        }
}

void Image::Paint(Painter& painter, Box box) {
    if (!IsComing(shown)) before = nullptr;
    const SpritePtr& seen = before ? before : shown;
    if (!seen) return PaintDrawn(painter, box);
    // Comes after PaintDrawn, which hands the sink to Panel itself; a shift before it would be
    // added to that.
    if (sink > 0) painter.Shift({0, -sink});
    const Edges& b = seen->border;
    if (type == ImageType::Tiled) return PaintTiled(painter, box);
    if (type == ImageType::Sliced && b.left + b.right + b.top + b.bottom > 0)
        return painter.DrawSliced(*seen->picture, seen->area, b, 1 / seen->density, box, color * tint);
    if (preserveAspect) box = Fitted(box, seen->Size());
    Box source = seen->area;
    // Here the box's proportions are fitted into the source, so that the picture is cut and not
    // stretched: 100 x 100 for a 200 x 100 box takes the middle 100 x 50.
    if (type == ImageType::Cover) source = Fitted(source, box.size);
    if (type == ImageType::Filled && fillMethod == FillMethod::Radial)
        return painter.DrawPie(*seen->picture, source, box, fillAmount, fillReversed, color * tint);
    if (type == ImageType::Filled) Fill(box, source, fillMethod == FillMethod::Vertical, fillAmount, fillReversed);
    painter.Draw(*seen->picture, source, box, color * tint);
}

// ---- raw images ----

void RawImage::SetTexture(std::string path) {
    texture = std::move(path);
    const auto found = The<Sprites>().Find(texture);
    picture = found ? found->picture : nullptr;
}

void RawImage::SetNativeSize() {
    if (picture && node->GetRect()) node->GetRect()->SetSize(picture->Size());
}

void RawImage::Paint(Painter& painter, Box box) {
    if (!picture) return painter.Fill(box, color * tint);
    const Vec2 size = picture->Size();
    // uvMin.y counts from the bottom and rows from the top: with 0 and a uvSize.y of 0.25, the
    // source in a picture 100 high starts at row 75.
    const Box source{{uvMin.x * size.x, (1 - uvMin.y - uvSize.y) * size.y}, uvSize * size};
    painter.Draw(*picture, isCover ? Fitted(source, box.size) : source, box, color * tint);
}

}  // namespace engine
