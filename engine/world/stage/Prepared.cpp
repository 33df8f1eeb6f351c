/*
 * Turns a thing into facets and notes for each tile which of them touch it. Make places the
 * vertices as corners, paints their colours, lets Add turn triangles into facets and finally sorts
 * these into bins, which Draw goes through one fill at a time. The scratch ties the steps
 * together: corners and colours are indexed by vertex, covered by facet, so facets and covered
 * must grow in step.
 */
#include "engine/world/stage/Prepared.h"

namespace engine::stage {

struct Prepared::Making {
    const Thing& thing;
    const Projection& projection;
    Scratch& scratch;
    // The axes of a mirroring place form a left-handed set, which turns the winding of its
    // triangles round.
    const bool isMirrored = Dot(Cross(thing.place.x, thing.place.y), thing.place.z) < 0;
    const Material* colored = nullptr;  // what the scratch's colours are for

    // Triangles whose material is past the end of the list share one index just behind it, for
    // which MaterialAt gives the plain material.
    std::size_t IndexOf(const Triangle& t) const { return std::min(std::size_t(t.material), thing.materials.size()); }
    const Material& MaterialAt(std::size_t index) const {
        static const Material plain;
        return index < thing.materials.size() && thing.materials[index] ? *thing.materials[index] : plain;
    }
    bool IsOpaque(const Material& m) const { return m.shader == Shader::Solid && m.color.a * thing.tint.a >= 1; }
    void Place(const Matrix& toSamples);
    void Paint(const Material& material);
};

static Float4 Lanes(Color c) { return Float4{c.r, c.g, c.b, c.a}; }

// Facet::Set scales colours to nearly the whole of 16 bits and counts on them lying between 0 and
// 1.
static Float4 Clamped(Float4 c) {
    return __builtin_elementwise_min(__builtin_elementwise_max(c, Float4{}), Float4{1, 1, 1, 1});
}

// Overwrites the corners of an earlier call, so shadow and surface each have to place the vertices
// before they add triangles.
void Prepared::Making::Place(const Matrix& toSamples) {
    const Matrix m = toSamples * thing.place;
    scratch.corners.resize(thing.mesh->vertices.size());
    Corner* corner = scratch.corners.data();
    for (const Vertex& v : thing.mesh->vertices) {
        const Vec3 at = m(v.at);
        *corner++ = {at.x, at.y, std::clamp(at.z, -Corner::Nearest, Corner::Nearest)};
    }
}

void Prepared::Making::Paint(const Material& material) {
    // Compares what the colours depend on, so materials that differ only in their picture share
    // one painting.
    if (colored && colored->shader == material.shader && colored->color == material.color) return;
    colored = &material;
    const Lighting& light = projection.Light();
    Float4 tint = Lanes(material.color * thing.tint);
    if (material.shader == Shader::Lamplight) tint[3] *= light.lamps;
    if (material.shader == Shader::Veil) tint *= Lanes(light.color);
    const Matrix& m = thing.place;
    // The light is turned into the mesh's own axes once, which saves turning each normal into the
    // world. Unit takes out the scale.
    const Vec3 towards{Dot(m.x.Unit(), light.towards), Dot(m.y.Unit(), light.towards), Dot(m.z.Unit(), light.towards)};

    scratch.colors.resize(thing.mesh->vertices.size());
    Float4* color = scratch.colors.data();
    for (const Vertex& v : thing.mesh->vertices) {
        Float4 c = Lanes(v.color) * tint;
        if (material.shader == Shader::Solid) {
            // A glow above 1 marks a window, which goes towards a warm colour as the lamps come
            // on. Otherwise glow is the share of unlit colour: 0.2 when lit, 0.8 unlit and a glow
            // of 0.5 give 0.5.
            const bool isWindow = v.glow > 1;
            const Float4 lit = projection.Lit(c, Dot(v.normal, towards));
            c = lit + ((isWindow ? Float4{1, 0.89f, 0.6f, c[3]} : c) - lit) * (isWindow ? light.lamps : v.glow);
        }
        *color++ = Clamped(c);
    }
}

void Prepared::Make(const Thing& thing, const Projection& projection, const Area& within, Scratch& scratch) {
    tiles = within.IsEmpty() ? Area{} : within;
    facets.clear();
    facets.reserve(thing.mesh->triangles.size());  // growing in the middle of a zoom would cost a frame
    decals.clear();
    // AddSurface adds one at most. Growing beyond this room would move the decals and leave the
    // facets' pointers dangling.
    decals.reserve(thing.materials.size());  // facets point at them
    scratch.covered.clear();
    Making making{thing, projection, scratch};
    // Has to come before the surfaces: it fills the scratch's colours without telling `colored`,
    // so a later Paint could take them for its own.
    if (thing.casts && projection.Light().shadow > 0 && projection.Light().towards.y > 0) AddShadow(making);
    making.Place(projection.ToSamples());
    // Runs one past the end for the triangles that have no material in the list.
    for (std::size_t material = 0; material <= thing.materials.size(); ++material) AddSurface(making, material);
    Sort(scratch.covered);
}

void Prepared::AddShadow(Making& making) {
    making.Place(making.projection.ToShadow());
    const Color dark = Mix(Color{}, Rgb(0x6C8498), making.projection.Light().shadow * 1.9f);
    making.scratch.colors.assign(making.scratch.corners.size(), Clamped(Lanes(dark)));
    // What lies on the ground would only darken itself.
    auto isLow = [&, &vertices = making.thing.mesh->vertices](int i) {
        // An index without a vertex counts as low, so that it is never read here; Add turns such
        // triangles away.
        return std::size_t(i) >= vertices.size() ||
               making.thing.place(vertices[std::size_t(i)].at).y < making.projection.Light().ground + 0.03f;
    };
    for (const Triangle& t : making.thing.mesh->triangles)
        if (making.IsOpaque(making.MaterialAt(making.IndexOf(t))) && !(isLow(t.a) && isLow(t.b) && isLow(t.c)))
            Add(making, t, Fill::Shadow, nullptr);
}

void Prepared::AddSurface(Making& making, std::size_t index) {
    const auto& triangles = making.thing.mesh->triangles;
    const Material& material = making.MaterialAt(index);
    const Lighting& light = making.projection.Light();
    const Color tint = material.color * making.thing.tint;
    auto isOurs = [&](const Triangle& t) { return making.IndexOf(t) == index; };
    if (tint.a <= 0 || (material.shader == Shader::Lamplight && light.lamps <= 0)) return;
    const auto first = std::find_if(triangles.begin(), triangles.end(), isOurs);
    // The glow of this corner is read below, so its index is checked first.
    if (first == triangles.end() || std::size_t(first->a) >= making.thing.mesh->vertices.size()) return;

    making.Paint(material);
    const bool hasDecal = material.picture && material.picture->IsReady();
    if (hasDecal) {
        const float glow = making.thing.mesh->vertices[std::size_t(first->a)].glow;
        const Color lit = Mix(light.color, Color{}, glow > 1 ? light.lamps : glow) * tint;
        decals.push_back({material.picture.get(), Picture::ToPixel(lit.WithAlpha(1)), material.repeats});
    }
    // A solid material that lets light through, with an alpha of 0.5 for instance, becomes a
    // ghost; the other shaders become veils.
    const Fill fill = making.IsOpaque(material)          ? Fill::Solid
                      : material.shader == Shader::Solid ? Fill::Ghost
                                                         : Fill::Veil;
    for (const Triangle& t : triangles) {
        if (!isOurs(t) || !Add(making, t, fill, hasDecal ? &material : nullptr) || fill != Fill::Ghost) continue;
        // A ghost needs a second facet that only marks its depth. Its area is repeated too, to
        // keep covered in step with facets. Which of the two comes first doesn't matter, as Draw
        // picks by fill.
        facets.emplace_back(facets.back()).fill = Fill::Mark;
        making.scratch.covered.push_back(making.scratch.covered.back());
    }
}

bool Prepared::Add(Making& making, const Triangle& t, Fill fill, const Material* decalOf) {
    Scratch& scratch = making.scratch;
    // Swapping two corners gives mirrored triangles back the winding by which IsSeen tells front
    // from back. The colours and texels below use the same swapped indices.
    const std::size_t a = std::size_t(t.a), b = std::size_t(making.isMirrored ? t.c : t.b),
                      c = std::size_t(making.isMirrored ? t.b : t.c);
    if (std::max(a, std::max(b, c)) >= scratch.corners.size()) return false;
    const Corner* corners[] = {&scratch.corners[a], &scratch.corners[b], &scratch.corners[c]};
    // The shadow of what is tiny lies in that of its thing.
    if (!Facet::IsSeen(*corners[0], *corners[1], *corners[2], fill == Fill::Shadow ? 4 : 1e-3f)) return false;

    const auto [p, q, r] = std::tie(*corners[0], *corners[1], *corners[2]);
    // There are two samples to a pixel. A facet from sample 10.4 to 20.4 touches pixels 5 to 10,
    // and with the lines covers 3 up to but not including 13.
    auto pixel = [](float sample) { return Ceiling(sample / 2); };
    // Lines reach two pixels beyond what they surround.
    const Area covered{pixel(std::min(p.x, std::min(q.x, r.x))) - 3, pixel(std::min(p.y, std::min(q.y, r.y))) - 3,
                       pixel(std::max(p.x, std::max(q.x, r.x))) + 2, pixel(std::max(p.y, std::max(q.y, r.y))) + 2};
    // Returns before anything is stored, so facets and covered stay equally long.
    if (covered.right <= tiles.left * Tile::Size || covered.left >= tiles.right * Tile::Size ||
        covered.bottom <= tiles.top * Tile::Size || covered.top >= tiles.bottom * Tile::Size)
        return false;

    const Float4 colors[] = {scratch.colors[a], scratch.colors[b], scratch.colors[c]};
    Vec2 texels[3];
    for (std::size_t i = 0; decalOf && i < 3; ++i) {
        const Vec2 uv = making.thing.mesh->vertices[i == 0 ? a : i == 1 ? b : c].uv;
        texels[i] = (uv * decalOf->pictureScale + decalOf->pictureOffset) * decalOf->picture->Size();
    }
    Facet& f = facets.emplace_back();
    f.Set(corners, colors, decalOf ? texels : nullptr);
    f.fill = fill;
    // The latest decal is the one that AddSurface pushed for this very material.
    f.decal = decalOf ? &decals.back() : nullptr;
    // Thing 5 with part 2 gives 6 << 6 | 2, which is 386. Numbers repeat after 1023 things and 64
    // parts.
    const auto thing = unsigned(making.thing.whole) % 1023 + 1;  // 0 is the background's
    f.owner = std::uint16_t(thing << 6 | (unsigned(t.part + making.thing.firstPart) & 63));
    scratch.covered.push_back(covered);
    return true;
}

// A counting sort in two passes: the first counts the facets of each bin, the second writes their
// indices into one shared list. Within a bin they keep the order in which they were made.
void Prepared::Sort(std::span<const Area> covered) {
    // The shifts by 6 below stand for a division by the tile's size. They round down, so pixel -1
    // belongs to tile -1.
    static_assert(Tile::Size == 1 << 6);
    auto eachBin = [&](auto call) {
        for (std::uint32_t i = 0; i < covered.size(); ++i) {
            const Area& p = covered[i];
            const Area touched =
                tiles & Area{p.left >> 6, p.top >> 6, ((p.right - 1) >> 6) + 1, ((p.bottom - 1) >> 6) + 1};
            for (int y = touched.top; y < touched.bottom; ++y)
                for (int x = touched.left; x < touched.right; ++x) call(bins[IndexOf(x, y)], i);
        }
    };
    // Starts inside out, so that the first facet's area replaces it whole.
    bins.assign(std::size_t(tiles.Width() * tiles.Height()), {.pixels = {INT32_MAX, INT32_MAX, INT32_MIN, INT32_MIN}});
    eachBin([&](Bin& bin, std::uint32_t i) {
        const Area &a = bin.pixels, &b = covered[i];
        bin.pixels = {std::min(a.left, b.left), std::min(a.top, b.top), std::max(a.right, b.right),
                      std::max(a.bottom, b.bottom)};
        bin.fills |= Bit(facets[i].fill);
        ++bin.end;
    });
    std::uint32_t count = 0;
    for (int y = tiles.top; y < tiles.bottom; ++y)
        for (int x = tiles.left; x < tiles.right; ++x) {
            Bin& bin = bins[IndexOf(x, y)];
            // An untouched bin still holds those extremes, and moving them could overflow, hence
            // the empty area. The others become relative to their tile and are cut to it.
            bin.pixels = bin.fills ? bin.pixels.Moved(-x * Tile::Size, -y * Tile::Size) & Tile::Whole : Area{};
            bin.first = count;
            // Turns the count into a start and leaves `end` there as well, as the place to write
            // next. Counts of 2, 0 and 3 give starts of 0, 2 and 2; the last pass then moves the
            // ends to 2, 2 and 5.
            count += std::exchange(bin.end, count);
        }
    order.resize(count);
    eachBin([&](Bin& bin, std::uint32_t i) { order[bin.end++] = i; });
}

void Prepared::Draw(const Bin& bin, Fill fill, Tile& onto) const {
    if (!(bin.fills & Bit(fill))) return;
    for (auto i = bin.first; i < bin.end; ++i) {
        // Fetches the facet three places ahead into the cache, or the bin's last one near its end.
        // It has no effect on what is drawn.
        const Facet& later = facets[order[std::min(i + 3, bin.end - 1)]];
        __builtin_prefetch(&later), __builtin_prefetch(&later.nearness.down), __builtin_prefetch(&later.fill);
        if (const Facet& facet = facets[order[i]]; facet.fill == fill) onto.Draw(facet);
    }
}

}  // namespace engine::stage
