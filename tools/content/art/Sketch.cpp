/*
 * Builds paths of points and paints them into a grid of colours that keep their opacity apart.
 * Fill and Line both end in Draw, which measures how far a pixel's middle lies from the path and
 * turns that into a smooth cover. Whatever is painted goes through Over, where two colours are
 * laid on each other. Shadow and Rim start from the opacity of what is already there and put a
 * layer below it, so they have to follow the drawing they belong to.
 */
#include "tools/content/art/Sketch.h"

#include <numbers>

namespace art {

using engine::Mix;

// The first point is not repeated at the end, since Draw joins the ends of a closed path. With 48
// edges a step is 7.5 degrees; y grows downwards, so point 12 of an unturned oval is its lowest.
Path Oval(Vec2 center, Vec2 radius, float turn) {
    constexpr int edges = 48;
    const float c = std::cos(turn), s = std::sin(turn);
    Path path;
    for (int i = 0; i < edges; ++i) {
        const float a = float(i) * 2 * std::numbers::pi_v<float> / edges;
        const Vec2 p{std::cos(a) * radius.x, std::sin(a) * radius.y};
        path.push_back(center + Vec2{p.x * c - p.y * s, p.x * s + p.y * c});
    }
    return path;
}

Path Block(Vec2 center, Vec2 size, float corner, float turn) {
    const float c = std::cos(turn), s = std::sin(turn);
    // A corner larger than half a side would make inner negative. A block of 20 by 10 with corner
    // 8 gets 5 instead, inner becomes 5 by 0, and the short sides turn into half circles.
    corner = std::min({corner, size.x / 2, size.y / 2});
    const Vec2 inner{size.x / 2 - corner, size.y / 2 - corner};
    constexpr int edges = 6;  // in each corner
    Path path;
    // Seven points go round each corner; the straight sides are the edges from the last point of
    // one corner to the first of the next.
    for (int quarter = 0; quarter < 4; ++quarter)
        for (int i = 0; i <= edges; ++i) {
            const float a = (float(quarter) + float(i) / edges) * std::numbers::pi_v<float> / 2;
            const Vec2 p{(quarter == 0 || quarter == 3 ? inner.x : -inner.x) + std::cos(a) * corner,
                         (quarter < 2 ? inner.y : -inner.y) + std::sin(a) * corner};
            path.push_back(center + Vec2{p.x * c - p.y * s, p.x * s + p.y * c});
        }
    return path;
}

// A Catmull-Rom curve: a piece runs from b to c and is bent by the neighbours a and d, so the
// curve passes through the given points. Four closed points become 32, four open ones 25.
Path Smooth(const Path& points, bool closed) {
    const int n = int(points.size());
    if (n < 3) return points;
    // Beyond the ends a closed path wraps around and an open one repeats its end point. i is -1 at
    // the least, so adding n keeps the remainder from being negative.
    auto at = [&](int i) {
        return closed ? points[std::size_t((i + n) % n)] : points[std::size_t(std::clamp(i, 0, n - 1))];
    };
    constexpr int parts = 8;
    Path path;
    for (int i = 0; i < (closed ? n : n - 1); ++i) {
        const Vec2 a = at(i - 1), b = at(i), c = at(i + 1), d = at(i + 2);
        for (int k = 0; k < parts; ++k) {
            const float t = float(k) / parts;
            path.push_back(
                (b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * (t * t) + (b * 3 - a - c * 3 + d) * (t * t * t)) *
                0.5f);
        }
    }
    if (!closed) path.push_back(points.back());
    return path;
}

// Returning early for an invisible colour also keeps sum above zero for the division. Half opacity
// over half opacity gives a sum of 0.75, of which the new colour has a share of 2/3.
static void Over(Color& under, Color color) {
    if (color.a <= 0) return;
    const float sum = color.a + under.a * (1 - color.a);
    const float share = color.a / sum;
    under = {Mix(under.r, color.r, share), Mix(under.g, color.g, share), Mix(under.b, color.b, share), sum};
}

namespace {

struct Edge {
    Vec2 a, b;
    float DistanceTo(Vec2 p) const {
        const Vec2 along = b - a, to = p - a;
        const float length = along.x * along.x + along.y * along.y;
        // The length is still squared here, which makes t the place along the edge from 0 to 1. An
        // edge whose ends coincide counts as its point a.
        const float t = length > 0 ? std::clamp((to.x * along.x + to.y * along.y) / length, 0.f, 1.f) : 0;
        return (to - along * t).Length();
    }
};

}  // namespace

Sketch::Sketch(int w, int h) : width(w), height(h), pixels(std::size_t(w) * std::size_t(h), Color{1, 1, 1, 0}) {}

void Sketch::Draw(const Path& points, bool closed, float halfWidth, const Paint& paint) {
    if (points.size() < 2) return;
    std::vector<Edge> edges;
    Vec2 min = points[0], max = points[0];
    for (std::size_t i = 0; i < points.size(); ++i) {
        min = {std::min(min.x, points[i].x), std::min(min.y, points[i].y)};
        max = {std::max(max.x, points[i].x), std::max(max.y, points[i].y)};
        if (i + 1 < points.size() || closed) edges.push_back({points[i], points[(i + 1) % points.size()]});
    }
    // Distances matter only near an edge; further in, the shape is plain.
    const float reach = std::max(halfWidth, paint.edgeWidth) + 1.5f;
    const int top = std::max(0, int(min.y - reach)), bottom = std::min(height, int(max.y + reach) + 1);
    std::vector<float> crossings;
    std::vector<const Edge*> near;
    for (int y = top; y < bottom; ++y) {
        const float py = float(y) + 0.5f;
        crossings.clear();
        near.clear();
        for (const Edge& e : edges) {
            // A row's line crosses an edge when just one of its ends lies below it. Thus a corner
            // shared by two edges is not counted twice, and a level edge is left out, which would
            // divide by zero.
            if (closed && (e.a.y > py) != (e.b.y > py))
                crossings.push_back(e.a.x + (py - e.a.y) / (e.b.y - e.a.y) * (e.b.x - e.a.x));
            if (std::min(e.a.y, e.b.y) - reach < py && std::max(e.a.y, e.b.y) + reach > py) near.push_back(&e);
        }
        std::ranges::sort(crossings);
        const Color color =
            Mix(paint.top, paint.bottom, std::clamp((py - min.y) / std::max(1.f, max.y - min.y), 0.f, 1.f));
        const int left = std::max(0, int(min.x - reach)), right = std::min(width, int(max.x + reach) + 1);
        // Crossings are sorted and x grows, so this count carries on from pixel to pixel. An odd
        // count means that the pixel is inside.
        std::size_t passed = 0;
        for (int x = left; x < right; ++x) {
            const Vec2 p{float(x) + 0.5f, py};
            while (passed < crossings.size() && crossings[passed] < p.x) ++passed;
            // Starting at reach and shrinking with each nearer edge, the distance also narrows the
            // test that spares the costly DistanceTo.
            float distance = reach;
            for (const Edge* e : near)
                if (std::min(e->a.x, e->b.x) - distance < p.x && std::max(e->a.x, e->b.x) + distance > p.x)
                    distance = std::min(distance, e->DistanceTo(p));
            // Positive inside the shape and negative outside, in pixels. An open path has no
            // inside, so there it is the depth below the surface of the stroke.
            const float inside = closed ? (passed % 2 ? distance : -distance) : halfWidth - distance;
            const float cover = std::clamp(inside + 0.5f, 0.f, 1.f);
            if (cover <= 0) continue;
            // With an edge width of 2, the rim is full at a depth of 1, half at 2 and gone at 3.
            const float rim = paint.edgeWidth > 0 ? std::clamp(paint.edgeWidth - inside + 0.5f, 0.f, 1.f) : 0;
            // The edge's opacity only says how strongly it colours the rim. How opaque the pixel
            // becomes depends on the fill, so a transparent fill hides its edge too.
            Color here = Mix(color, paint.edge, rim * paint.edge.a);
            here.a = color.a * cover;
            Over(pixels[std::size_t(y) * std::size_t(width) + std::size_t(x)], here);
        }
    }
}

void Sketch::Blend(int x, int y, Color color) {
    if (x >= 0 && y >= 0 && x < width && y < height)
        Over(pixels[std::size_t(y) * std::size_t(width) + std::size_t(x)], color);
}

void Sketch::Within(const Path& outline) {
    Sketch stencil(width, height);
    stencil.Fill(outline, {});
    // Partial cover along the outline keeps the cut smooth. An outline of fewer than two points
    // draws no stencil and so clears the whole picture.
    for (std::size_t i = 0; i < pixels.size(); ++i) pixels[i].a *= stencil.pixels[i].a;
}

void Sketch::Glow(Vec2 center, float radius, Color color) {
    for (int y = std::max(0, int(center.y - radius)); y < std::min(height, int(center.y + radius) + 1); ++y)
        for (int x = std::max(0, int(center.x - radius)); x < std::min(width, int(center.x + radius) + 1); ++x) {
            // Squaring the fall makes the light soft: halfway out, a quarter of it is left. A
            // radius of zero draws nothing, as no quotient is below 1.
            const float d = (Vec2{float(x) + 0.5f, float(y) + 0.5f} - center).Length() / radius;
            if (d < 1)
                Over(pixels[std::size_t(y) * std::size_t(width) + std::size_t(x)],
                     color.WithAlpha(color.a * (1 - d) * (1 - d)));
        }
}

void Sketch::Put(const Sketch& other, Vec2 at, float opacity) {
    const int left = int(at.x), top = int(at.y);
    // The loops run over the other picture's pixels and begin at -top and -left where it sticks
    // out, so neither index leaves its picture. Places are cut to whole pixels.
    for (int y = std::max(0, -top); y < other.height && y + top < height; ++y)
        for (int x = std::max(0, -left); x < other.width && x + left < width; ++x) {
            Color c = other.pixels[std::size_t(y) * std::size_t(other.width) + std::size_t(x)];
            c.a *= opacity;
            Over(pixels[std::size_t(y + top) * std::size_t(width) + std::size_t(x + left)], c);
        }
}

std::vector<float> Sketch::Opacity() const {
    std::vector<float> opacity(pixels.size());
    std::ranges::transform(pixels, opacity.begin(), &Color::a);
    return opacity;
}

// Puts a layer of one colour below what is there.
void Sketch::Under(const std::vector<float>& opacity, Vec2 shift, Color color) {
    const int sx = int(std::lround(shift.x)), sy = int(std::lround(shift.y));
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            // Looks back by the shift: with a shift of 3 to the right, pixel 10 takes the opacity
            // of pixel 7. The opacity is a separate list, so pixels can be changed in place.
            const int fx = x - sx, fy = y - sy;
            if (fx < 0 || fy < 0 || fx >= width || fy >= height) continue;
            Color& above = pixels[std::size_t(y) * std::size_t(width) + std::size_t(x)];
            Color under = color.WithAlpha(color.a * opacity[std::size_t(fy) * std::size_t(width) + std::size_t(fx)]);
            const Color was = above;
            Over(under, was);
            above = under;
        }
}

void Sketch::Shadow(Vec2 shift, float blur, Color color) {
    auto opacity = Opacity();
    const int reach = std::max(1, int(blur));
    // Averages over 2 * reach + 1 pixels with a running sum, whatever the reach. k starts at
    // -reach to fill the window: with a reach of 2, the sum at k = 0 holds pixels 0 to 2. The
    // results wait in line, because the sum still has to subtract the old values.
    auto soften = [&](int count, int steps, std::size_t along, std::size_t across) {
        std::vector<float> line(static_cast<std::size_t>(steps));
        for (int i = 0; i < count; ++i) {
            float* first = opacity.data() + std::size_t(i) * across;
            float sum = 0;
            for (int k = -reach; k < steps; ++k) {
                if (k + reach < steps) sum += first[std::size_t(k + reach) * along];
                if (k - reach - 1 >= 0) sum -= first[std::size_t(k - reach - 1) * along];
                if (k >= 0) line[std::size_t(k)] = sum / float(2 * reach + 1);
            }
            for (int k = 0; k < steps; ++k) first[std::size_t(k) * along] = line[std::size_t(k)];
        }
    };
    // A second pass turns the flat average into one that weighs the middle more.
    for (int pass = 0; pass < 2; ++pass) {
        soften(height, width, 1, std::size_t(width));
        soften(width, height, std::size_t(width), 1);
    }
    Under(opacity, shift, color);
}

void Sketch::Rim(float rimWidth, Color color) {
    const auto opacity = Opacity();
    auto wide = opacity;
    const int reach = int(std::ceil(rimWidth)) + 1;
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            const float here = opacity[std::size_t(y) * std::size_t(width) + std::size_t(x)];
            const auto at = [&](int px, int py) {
                return px < 0 || py < 0 || px >= width || py >= height
                           ? 0
                           : opacity[std::size_t(py) * std::size_t(width) + std::size_t(px)];
            };
            // Only pixels at the border of the drawing spread.
            if (here <= 0 || (at(x - 1, y) >= 1 && at(x + 1, y) >= 1 && at(x, y - 1) >= 1 && at(x, y + 1) >= 1))
                continue;
            for (int dy = -reach; dy <= reach; ++dy)
                for (int dx = -reach; dx <= reach; ++dx) {
                    if (x + dx < 0 || y + dy < 0 || x + dx >= width || y + dy >= height) continue;
                    float& o = wide[std::size_t(y + dy) * std::size_t(width) + std::size_t(x + dx)];
                    // Taking the greater value makes the order of the pixels unimportant. For a
                    // width of 3 the rim is full up to a distance of 2.5, half at 3 and gone at
                    // 3.5.
                    o = std::max(o, here * std::clamp(rimWidth + 0.5f - std::hypot(float(dx), float(dy)), 0.f, 1.f));
                }
        }
    Under(wide, {}, color);
}

std::vector<std::uint32_t> Sketch::Bytes() const {
    std::vector<std::uint32_t> bytes(pixels.size());
    // Tint can push a colour above 1, which would spill into the next byte without the clamp.
    const auto part = [](float value) { return std::uint32_t(std::clamp(value, 0.f, 1.f) * 255 + 0.5f); };
    for (std::size_t i = 0; i < pixels.size(); ++i) {
        const Color& c = pixels[i];
        bytes[i] = part(c.r) | part(c.g) << 8 | part(c.b) << 16 | part(c.a) << 24;
    }
    return bytes;
}

void Sketch::Tint(Color color, float share) {
    for (Color& c : pixels) {
        // With a share of 0.5, black is pulled by 0.6 and white by 0.1. The target grows with the
        // pixel's own light, so the shading survives.
        const float light = (c.r + c.g + c.b) / 3, pull = share * (1.2f - light);
        c = {Mix(c.r, color.r * (0.45f + light), pull), Mix(c.g, color.g * (0.45f + light), pull),
             Mix(c.b, color.b * (0.45f + light), pull), c.a};
    }
}

}  // namespace art
