/*
 * Turns drawing calls in a widget's units into a flat list of pixel quads, grouped in batches by
 * picture and clip. Place sets the widget, Put and Shift move within it, and Stand derives the
 * origin, unit, clip and letter scale that later calls use, so the place has to be set before
 * drawing. Shapes are cut into rectangles that all pass through Add. Upright quads are in screen
 * pixels; turned ones are in pixels of their own frame and carry the index of a Turn that leads to
 * the screen.
 */
#include "engine/canvas/Painter.h"

#include "engine/canvas/Shapes.h"
#include "engine/core/App.h"

namespace engine {

void Painter::Start(Vec2 pixels) {
    size = pixels;
    quads.clear();
    batches.clear();
    turns.clear();
    Place({}, 1, {{}, pixels}, 1);
}

void Painter::Place(const Placing& p, float opacity, Box c, float canvasScale) {
    widget = {p, opacity, c, canvasScale};
    Stand(widget);
}

// Works on a copy, so `widget` stays as Place set it and calls do not add up. As Stand sets the
// origin anew, an earlier Shift is lost too.
void Painter::Put(Vec2 at, float degrees, Vec2 scaled) {
    Widget inside = widget;
    inside.placing =
        widget.placing.Inside(at, degrees == 0 ? Quat{} : Quat::Euler({0, 0, degrees}), {scaled.x, scaled.y, 1});
    Stand(inside);
}

void Painter::Stand(const Widget& at) {
    const Placing& p = at.placing;
    const Box& c = at.clip;
    const float canvasScale = at.letterScale;
    alpha = at.alpha;
    // The canvas counts y upward, the screen downward: on a screen 600 high, a clip from y 100 to
    // 250 runs from 350 to 500. It stays in screen pixels for turned widgets as well.
    clip = {std::floor(c.min.x + 0.5f), std::floor(size.y - c.Max().y + 0.5f), std::floor(c.Max().x + 0.5f),
            std::floor(size.y - c.min.y + 0.5f)};
    // The root of the area that one square unit covers: 2 by 8 pixels give a scale of 4.
    scale = std::sqrt(std::abs(p.ax * p.by - p.ay * p.bx));
    // Letters follow a lasting change of size, but not each step of a small movement.
    const float own = canvasScale > 0 ? scale / canvasScale : 0;
    // Between 0.7 and 1.5 letters keep the canvas's scale; beyond that they go to the nearest
    // power of two, so a widget three times as large uses letters drawn four times as large. The
    // lower limit of 0.1 keeps the logarithm finite when a widget shrinks to nothing.
    letterScale =
        own > 0.7f && own < 1.5f ? canvasScale : canvasScale * std::exp2(std::round(std::log2(std::max(own, 0.1f))));
    if (p.IsUpright()) {
        turn = -1;
        origin = {p.origin.x, size.y - p.origin.y};
        unit = {p.ax, p.by};
        return;
    }
    // The scale is divided out of the directions and goes into `unit`, so that turned quads are
    // still measured in pixels and can be rounded like upright ones. The y parts change sign
    // because the screen counts downward.
    const float per = scale > 0 ? 1 / scale : 0;
    turn = int(turns.size());
    turns.push_back({{p.origin.x, size.y - p.origin.y}, {p.ax * per, -p.ay * per}, {-p.bx * per, p.by * per}});
    origin = {};
    unit = {scale, scale};
}

void Painter::Shift(Vec2 by) { origin += Vec2{by.x * unit.x, -by.y * unit.y}; }

// Edges fall on whole pixels, so that neighbours neither overlap nor part.
Painter::Area Painter::ToPixels(Box box) const {
    // Neighbours that share an edge at 10.4 both get 10, as each edge is rounded by itself and not
    // derived from a rounded width.
    auto x = [&](float v) { return std::round(origin.x + v * unit.x); };
    auto y = [&](float v) { return std::round(origin.y - v * unit.y); };
    return {x(box.min.x), y(box.Max().y), x(box.Max().x), y(box.min.y)};
}

// Paling keeps the colour's own alpha; the widget's opacity is multiplied in afterwards.
Picture::Pixel Painter::Tinted(Color c) const {
    if (paleness > 0) c = Mix(c, pale.WithAlpha(c.a), paleness);
    return Picture::ToPixel(c.WithAlpha(c.a * alpha));
}

void Painter::Add(const Picture* picture, Area a, Area source, Picture::Pixel color) {
    // Callers rely on empty areas being dropped here, for instance for borders of width 0. The top
    // byte of the colour is its alpha, so wholly transparent quads go as well.
    if (a.right <= a.left || a.bottom <= a.top || color >> 24 == 0 || (picture && !picture->IsReady())) return;
    // Only upright quads can be compared with the clip, since those of turned widgets are not in
    // screen pixels.
    if (turn < 0 && (a.left >= clip.right || a.right <= clip.left || a.top >= clip.bottom || a.bottom <= clip.top))
        return;
    if (clip.right <= clip.left || clip.bottom <= clip.top) return;
    const int bounds[] = {int(clip.left), int(clip.top), int(clip.right), int(clip.bottom)};
    const auto at = std::uint32_t(quads.size());
    Batch* last = batches.empty() ? nullptr : &batches.back();
    // Only the last batch may grow. Joining an earlier one would change what lies over what, and a
    // batch has to be one unbroken run of quads.
    if (!last || last->picture != picture || last->left != bounds[0] || last->top != bounds[1] ||
        last->right != bounds[2] || last->bottom != bounds[3]) {
        batches.push_back({picture, bounds[0], bounds[1], bounds[2], bounds[3], at, at});
        last = &batches.back();
    }
    quads.push_back(
        {a.left, a.top, a.right, a.bottom, source.left, source.top, source.right, source.bottom, color, turn});
    last->end = at + 1;
}

void Painter::Fill(Box box, Color color) { Add(nullptr, ToPixels(box), {}, Tinted(color)); }

void Painter::Draw(const Picture& picture, Box source, Box box, Color color) {
    Add(&picture, ToPixels(box), {source.min.x, source.min.y, source.Max().x, source.Max().y}, Tinted(color));
}

void Painter::DrawSliced(const Picture& picture, Box source, Edges border, float perPixel, Box box, Color color) {
    const Area a = ToPixels(box);
    const Vec2 end = source.Max();
    // Where the box is too small for both borders they share what there is.
    auto lengths = [](float first, float second, float room) {
        // Borders of 20 and 40 in a room of 30 are halved to 10 and 20. The source borders stay
        // whole, so the corners are squeezed, not cut.
        const float fit = first + second > room ? room / (first + second) : 1;
        return Vec2{std::round(first * fit), std::round(second * fit)};
    };
    const Vec2 w = lengths(border.left * perPixel * unit.x, border.right * perPixel * unit.x, a.right - a.left);
    const Vec2 h = lengths(border.top * perPixel * unit.y, border.bottom * perPixel * unit.y, a.bottom - a.top);
    // In `w` and `h`, x is the border at the left or upper side and y the one at the other side.
    const float xs[] = {a.left, a.left + w.x, a.right - w.y, a.right};
    const float ys[] = {a.top, a.top + h.x, a.bottom - h.y, a.bottom};
    const float us[] = {source.min.x, source.min.x + border.left, end.x - border.right, end.x};
    const float vs[] = {source.min.y, source.min.y + border.top, end.y - border.bottom, end.y};
    const auto pixel = Tinted(color);
    for (int y = 0; y < 3; ++y)
        for (int x = 0; x < 3; ++x)
            Add(&picture, {xs[x], ys[y], xs[x + 1], ys[y + 1]}, {us[x], vs[y], us[x + 1], vs[y + 1]}, pixel);
}

// Row by row: each shows one stretch to the right of the middle and one to the left.
void Painter::DrawPie(const Picture& picture, Box source, Box box, float amount, bool reversed, Color color) {
    // The hand turns clockwise from the top, and its tangent tells how far to the side it crosses
    // a row. At an eighth of a round the slope is 1, so a row 10 pixels above the middle is filled
    // 10 pixels to the right.
    const Area a = ToPixels(box);
    const float angle = std::clamp(amount, 0.0f, 1.0f) * 6.2831853f, slope = std::tan(angle);
    const float middle = (a.left + a.right) / 2, half = (a.right - a.left) / 2, high = (a.bottom - a.top) / 2;
    const float perX = source.size.x / (a.right - a.left), perY = source.size.y / (a.bottom - a.top);
    const auto pixel = Tinted(color);
    auto stretch = [&](float y, float from, float to) {  // distances from the middle
        // Mirrors the stretch: 10 to 30 becomes -30 to -10. The source is computed from the final
        // edges, so the picture itself is not mirrored.
        if (reversed) std::swap(from, to), from = -from, to = -to;
        const float left = std::round(middle + std::max(from, -half)), right = std::round(middle + std::min(to, half));
        Add(&picture, {left, y, right, y + 1},
            {source.min.x + (left - a.left) * perX, source.min.y + (y - a.top) * perY,
             source.min.x + (right - a.left) * perX, source.min.y + (y + 1 - a.top) * perY},
            pixel);
    };
    constexpr float quarter = 1.5707963f;
    for (float y = a.top; y < a.bottom; ++y) {
        // Measured from the middle of the pixel row; negative in the lower half.
        const float up = a.top + high - y - 0.5f, hand = up * slope;
        if (up > 0) {
            stretch(y, 0, angle >= quarter ? half : hand);
            // In the last quarter the slope is negative, so the hand stands left of the middle and
            // the stretch runs from the left edge up to it.
            if (angle > 3 * quarter) stretch(y, -half, angle >= 4 * quarter ? 0 : hand);
        } else if (angle > quarter) {
            // Between a quarter and a half `hand` is right of the middle, after that left of it,
            // so one stretch to the right edge serves both quarters.
            stretch(y, angle >= 3 * quarter ? -half : hand, half);
        }
    }
}

void Painter::Letter(const Patch& patch, Vec2 pen, Color color) {
    if (!patch.page) return;
    // The letter was drawn for `letterScale`, so this is 1 when the widget stands at just that
    // scale and its pixels are then copied unstretched.
    const float grow = turn < 0 ? unit.x / letterScale : scale / letterScale;
    const float left = std::round(origin.x + pen.x * unit.x + patch.left * grow);
    const float top = std::round(origin.y - pen.y * unit.y - patch.top * grow);
    Add(patch.page, {left, top, left + patch.width * grow, top + patch.height * grow},
        {patch.u, patch.v, patch.u + patch.width, patch.v + patch.height}, Tinted(color));
}

// ---- drawn panels ----

// A small shape around an area: its corners as they are, its sides stretched, its middle left free.
void Painter::Around(const Patch& p, Area a, float side, float upper, float lower, Picture::Pixel color) {
    // The sides may not cross in a narrow area. The source is cut by the same reduced widths, so
    // corners lose their inner part instead of being squeezed.
    side = std::min(side, std::floor((a.right - a.left) / 2));
    lower = std::min(lower, a.bottom - a.top - upper);
    const float xs[] = {a.left, a.left + side, a.right - side, a.right};
    const float ys[] = {a.top, a.top + upper, a.bottom - lower, a.bottom};
    const float us[] = {p.u, p.u + side, p.u + p.width - side, p.u + p.width};
    const float vs[] = {p.v, p.v + upper, p.v + p.height - lower, p.v + p.height};
    for (int y = 0; y < 3; ++y)
        for (int x = 0; x < 3; ++x)
            if (x != 1 || y != 1)
                Add(p.page, {xs[x], ys[y], xs[x + 1], ys[y + 1]}, {us[x], vs[y], us[x + 1], vs[y + 1]}, color);
}

// Row by row, and pixel by pixel where the edge is soft; turned, that would be rough.
void Painter::RoundLarge(Area a, float r, Picture::Pixel color) {
    const float full = r - 0.5f;  // so near to a corner's middle a pixel lies wholly inside
    // Each row serves the top and, mirrored, the bottom. `up` is the height of the row's middle
    // above the middle of the corner.
    for (float y = 0; y < r; ++y) {
        const float up = full - y;
        auto both = [&](float left, float right, Picture::Pixel c) {
            Add(nullptr, {left, a.top + y, right, a.top + y + 1}, {}, c);
            Add(nullptr, {left, a.bottom - y - 1, right, a.bottom - y}, {}, c);
        };
        // The first column whose pixel lies wholly inside; from there to its mirror image the row
        // is one plain quad.
        float x = std::ceil(full - std::sqrt(full * full - up * up));
        both(a.left + x, a.right - x, color);
        // Goes outward pixel by pixel. The cover falls from 1 at distance `full` to 0 one pixel
        // further, where the loop ends, and scales only the alpha.
        for (float cover; (cover = full + 1 - std::hypot(full + 1 - x, up)) > 0; --x) {
            const auto soft = (color & 0xffffff) | Picture::Pixel(float(color >> 24) * cover + 0.5f) << 24;
            both(a.left + x - 1, a.left + x, soft);
            both(a.right - x, a.right - x + 1, soft);
        }
    }
    Add(nullptr, {a.left, a.top + r, a.right, a.bottom - r}, {}, color);
}

void Painter::Round(Area a, float r, Picture::Pixel color) {
    // Each size of a disc is kept, and a large one that grows would fill the letters' pages.
    if (r > 128 && turn < 0) return RoundLarge(a, r, color);
    if (r > 0) {
        const Patch& p = The<Shapes>().Disc(int(r));
        const float u = p.u, v = p.v, ue = p.u + p.width, ve = p.v + p.height;
        Add(p.page, {a.left, a.top, a.left + r, a.top + r}, {u, v, u + r, v + r}, color);
        Add(p.page, {a.right - r, a.top, a.right, a.top + r}, {ue - r, v, ue, v + r}, color);
        Add(p.page, {a.left, a.bottom - r, a.left + r, a.bottom}, {u, ve - r, u + r, ve}, color);
        Add(p.page, {a.right - r, a.bottom - r, a.right, a.bottom}, {ue - r, ve - r, ue, ve}, color);
    }
    // These three strips and the corners touch but do not overlap, otherwise a half transparent
    // colour would show darker seams. With radius 0 the first and last are empty and the middle
    // one fills the area.
    Add(nullptr, {a.left + r, a.top, a.right - r, a.top + r}, {}, color);
    Add(nullptr, {a.left, a.top + r, a.right, a.bottom - r}, {}, color);
    Add(nullptr, {a.left + r, a.bottom - r, a.right - r, a.bottom}, {}, color);
}

void Painter::Panel(Box box, const Shape& shape, Color tint, float sink) {
    Area a = ToPixels(box);
    const float most = std::min(a.right - a.left, a.bottom - a.top) / 2;
    if (most < 1) return;
    // What is more than 0 takes at least one pixel, so thin borders do not vanish on small
    // screens.
    auto pixels = [&](float units) { return units > 0 ? std::max(1.0f, std::round(units * scale)) : 0; };
    const float lip = std::min(pixels(shape.lip), std::floor(most)), down = std::min(lip, pixels(sink));
    // Half the lip is taken off because the lip shortens the face, whose corners still have to
    // fit.
    const float r = std::floor(std::min(pixels(shape.radius), most - lip / 2));
    auto& shapes = The<Shapes>();
    // Sinking moves the top down and uses up the lip, while the bottom stays. With a lip of 6 and
    // a sink of 4, 2 pixels of lip remain and the face keeps its height.
    a.top += down;
    if (const float reach = pixels(shape.shadow); reach > 0) {
        const float drop = std::round(reach / 3), corner = reach + std::max(r, reach);
        Around(shapes.Shadow(int(r), int(reach), int(drop)),
               {a.left - reach, a.top + drop - reach, a.right + reach, a.bottom + drop + reach}, corner, corner,
               corner + drop, Tinted(shape.shadowColor.WithAlpha(shape.shadowColor.a * tint.a)));
    }
    if (const float left = lip - down; left > 0) {
        // The lip begins one pixel and a radius above the place where the face will end, so that
        // it fills the space beneath the face's round corners.
        Around(shapes.Lip(int(r), int(left)), {a.left, a.bottom - r - left - 1, a.right, a.bottom}, r, 0, r + left + 1,
               Tinted(shape.lipColor * tint));
        a.bottom -= left;
    }
    // The face reaches one pixel under the border, so no gap shows between them: a border of 3
    // insets it by 2. The ring has to be drawn last to cover that pixel.
    const float border = std::min(pixels(shape.border), std::floor(most)), inset = std::max(0.0f, border - 1);
    const float inner = std::max(0.0f, r - inset);
    Area face{a.left + inset, a.top + inset, a.right - inset, a.bottom - inset};
    if (const float shine = pixels(shape.shine); shine > 0 && face.bottom - face.top > 2 * (inner + shine)) {
        Around(shapes.Shine(int(inner), int(shine)), {face.left, face.top, face.right, face.top + inner + shine + 1},
               inner, inner + shine + 1, 0, Tinted(shape.shineColor * tint));
        face.top += shine;
    }
    Round(face, inner, Tinted(shape.color * tint));
    if (border > 0) {
        const float corner = std::max(r, border);
        Around(shapes.Ring(int(r), int(border)), a, corner, corner, corner, Tinted(shape.borderColor * tint));
    }
}

}  // namespace engine
