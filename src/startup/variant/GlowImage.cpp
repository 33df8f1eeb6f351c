/*
 * Draws the picture, then, once it is loaded, lays a white copy of it over the top in narrow
 * upright strips, each the more opaque the nearer it is to the band's middle.
 */
#include "startup/variant/GlowImage.h"

#include "engine/canvas/Painter.h"

namespace ZQ::StartUp {

using namespace engine;

DESCRIBE_LAYOUT(GlowImage, Image, FIELDS(_BloomProgress), ACTIONS())

static constexpr int strips = 100;
static constexpr float reach = 0.25f, strength = 0.75f;

static PicturePtr Whitened(const Picture& picture) {
    auto white = std::make_shared<Picture>(picture);
    for (auto& pixel : std::span(white->Row(0), std::size_t(white->Width() * white->Height()))) pixel |= 0xFFFFFF;
    white->Changed();
    return white;
}

void GlowImage::Paint(Painter& painter, Box box) {
    Image::Paint(painter, box);
    if (!Shown() || !Shown()->picture->IsReady()) return;
    const Picture& picture = *Shown()->picture;
    // The white copy is made again only when the picture's id changes, not at every paint.
    if (std::exchange(lightOf, picture.id) != picture.id) light = Whitened(picture);
    for (int i = 0; i < strips; ++i) {
        // With progress 0.5, strip 50 has its middle at 0.505, so near is 0.98 and the strip's
        // alpha about 0.72 of the image's own.
        const float near = 1 - std::abs((float(i) + 0.5f) / strips - _BloomProgress) / reach;
        if (near <= 0) continue;
        const auto strip = [i](Box of) {
            const float width = of.size.x / strips;
            return Box{{of.min.x + width * float(i), of.min.y}, {width, of.size.y}};
        };
        painter.Draw(*light, strip(Shown()->area), strip(box), Color().WithAlpha(color.a * strength * near * near));
    }
}

}  // namespace ZQ::StartUp
