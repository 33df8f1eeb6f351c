/*
 * Measures UTF-8 text and draws it with the glyphs of one heavy weight. Write centres the line by
 * its Width, then has WriteOnce draw it twice, the thick edge first and the fill over it.
 */
#include "tools/content/Lettering.h"

#include "engine/core/Utf8.h"

namespace art {

static constexpr auto weight = engine::Weight::Heavy;

float Lettering::Width(std::string_view text) {
    float width = 0;
    while (!text.empty()) width += fonts.Advance(weight, engine::TakeUtf8(text));
    return width;
}

void Lettering::Write(Sketch& sketch, std::string_view text, Vec2 middle, float size, Color color, Color edge) {
    const Vec2 start{middle.x - Width(text) * size / 2, middle.y + size * 0.36f};
    // Size 40 gives an outline of 3.6; size 10 would give 0.9 and is raised to 1.5.
    const float outline = std::max(1.5f, size * 0.09f);
    WriteOnce(sketch, text, start + Vec2{0, outline * 0.5f}, size, outline, edge);
    WriteOnce(sketch, text, start, size, 0, color);
}

void Lettering::WriteOnce(Sketch& sketch, std::string_view text, Vec2 start, float size, float outline, Color color) {
    while (!text.empty()) {
        const char32_t letter = engine::TakeUtf8(text);
        const engine::Patch& patch = fonts.Letter(weight, letter, size, outline);
        for (int y = 0; patch.page && y < int(patch.height); ++y)
            for (int x = 0; x < int(patch.width); ++x) {
                // Only the top byte, the coverage, is used: 255 keeps the colour's full alpha, 51
                // a fifth of it.
                const auto pixel = patch.page->Row(int(patch.v) + y)[int(patch.u) + x];
                sketch.Blend(int(std::lround(start.x + patch.left)) + x, int(std::lround(start.y - patch.top)) + y,
                             color.WithAlpha(color.a * float(pixel >> 24) / 255));
            }
        start.x += fonts.Advance(weight, letter) * size;
    }
}

}  // namespace art
