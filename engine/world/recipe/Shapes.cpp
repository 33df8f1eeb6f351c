/*
 * Turns a line such as `box wood 1 2 3` into a part of a mesh. AddShape finds the verb in
 * `shapes`, lays the line's options over the outer Style, sets the builder up with the result and
 * calls the shape's function, which gets its numbers through Given. Numbers does the counting for
 * them and throws a Mistake when the count does not fit. Style::With also serves the lines of Cook
 * that make no shape.
 */
#include "engine/world/recipe/Shapes.h"

#include <map>

#include "engine/core/App.h"
#include "engine/media/Sprite.h"

namespace engine::recipe {

// Words before `first` are skipped, as a colour or a name may stand there. Empty `counts` allow
// any number of them. The report names the first count of the list: a ball takes {3, 1}, so two
// sizes give "2 numbers stand where 3 belong".
std::vector<float> Numbers(const Words& words, const Values& values, std::initializer_list<std::size_t> counts,
                           std::size_t first) {
    std::vector<float> numbers;
    for (auto i = first; i < words.size(); ++i) numbers.push_back(values.Compute(words[i]).Number());
    if (counts.size() && std::find(counts.begin(), counts.end(), numbers.size()) == counts.end())
        throw Mistake(std::to_string(numbers.size()) + " numbers stand where " + std::to_string(*counts.begin()) +
                      " belong");
    return numbers;
}

// One number serves for all three sides. The caller must have checked the count, as two numbers
// would be read past their end.
static Vec3 Sizes(const std::vector<float>& n) {
    return n.size() == 1 ? Vec3{n[0], n[0], n[0]} : Vec3{n[0], n[1], n[2]};
}

static PicturePtr FindPicture(const Words& words) {
    const SpritePtr sprite = words.size() == 1 ? The<Sprites>().Find(words[0]) : nullptr;
    if (!sprite) throw Mistake("no such picture");
    return sprite->picture;
}

Style Style::With(const Line& line, const Values& values) const {
    Style style = *this;
    // Gathered over all options and joined at the end, so the order of `at`, `turn` and `scale` in
    // the line does not matter.
    Vec3 at, turn, scale{1, 1, 1};
    for (auto& [option, words] : line.options) {
        auto numbers = [&, &words = words](auto... counts) { return Numbers(words, values, {std::size_t(counts)...}); };
        if (option == "at") at = Sizes(numbers(3));
        // `turn 90` is short for `turn 0 90 0`.
        if (option == "turn") turn = words.size() == 1 ? Vec3{0, numbers(1)[0], 0} : Sizes(numbers(3));
        if (option == "scale") scale = Sizes(numbers(3, 1));
        if (option == "lit") style.litAbove = numbers(2)[0], style.litBelow = numbers(2)[1];
        if (option == "fine") style.fine = numbers(1)[0];
        // `glow` and `window` write the same field, so the later one on the line wins.
        if (option == "glow") style.glow = std::clamp(numbers(1)[0], 0.0f, 1.0f);
        if (option == "window") style.glow = Vertex::Window;
        // No option takes this back: what stands in a joined group is joined too.
        if (option == "join") style.joins = true;
        if (option == "veil") style.material.shader = Shader::Veil;
        if (option == "lamplight") style.material.shader = Shader::Lamplight;
        if (option == "picture") style.material.picture = FindPicture(words);
        if (option == "repeat") style.material.pictureScale = {numbers(2)[0], numbers(2)[1]};
        if (option == "repeat") style.material.repeats = true;
    }
    // The line's place counts from the outer one: in a group at 0 1 0, a box at 0 2 0 lands at 0 3
    // 0.
    style.place = place * Matrix::Of(at, Quat::Euler(turn), scale);
    return style;
}

namespace {

// What a shape is told after its colour.
struct Given {
    const Line& line;
    const Values& values;

    std::vector<float> Plain(std::initializer_list<std::size_t> counts = {}) const {
        return Numbers(line.words, values, counts, 1);
    }
    // After so many that stand alone.
    std::vector<float> InGroupsOf(std::size_t size, std::size_t alone = 0) const {
        auto numbers = Plain();
        // The size is compared first because the unsigned difference would wrap around. In groups
        // of 2 with one alone, 7 numbers pass and 6 do not.
        if (numbers.size() < alone || (numbers.size() - alone) % size)
            throw Mistake("its numbers must come in groups of " + std::to_string(size));
        return numbers;
    }
    float Option(std::string_view name, float otherwise) const {
        const Words* words = line.Option(name);
        return words ? Numbers(*words, values, {1})[0] : otherwise;
    }
    // Clamped before the cast, so that a huge number cannot leave the range of int. With `most` 8,
    // 0 gives 1, 2.9 gives 2 and 500 gives 8.
    static int Count(float number, int most) { return int(std::clamp(number, 1.0f, float(most))); }

    Outline Around(std::size_t alone, bool closed) const {
        // The plain numbers are checked even when an oval, a star or an arch takes the place of
        // their points. Those that stand alone are left to the caller.
        const auto n = InGroupsOf(2, alone);
        if (const Words* words = line.Option("oval")) {
            const auto oval = Numbers(*words, values, {2, 3});
            return Oval(oval[0], oval[1], oval.size() == 3 ? Count(oval[2], 200) : 16);
        }
        if (const Words* words = line.Option("star")) {
            const auto star = Numbers(*words, values, {3});
            return Star(star[0], Count(star[1], 100), star[2]);
        }
        if (const Words* words = line.Option("arch")) {
            const auto arch = Numbers(*words, values, {2});
            return Arch(arch[0], arch[1]);
        }
        Outline outline;
        for (auto i = alone; i < n.size(); i += 2) outline.push_back({n[i], n[i + 1]});
        return line.Option("smooth") ? SmoothLine(outline, closed, Count(Option("steps", 5), 16)) : outline;
    }
};

using Shape = void (*)(MeshBuilder&, const Given&);

// The functions may index their numbers because Plain or InGroupsOf has checked the count. A new
// option for a shape must also join the list in ReadLine, or its word is taken for a plain one.
const std::map<std::string_view, Shape> shapes = {
    {"box",
     [](MeshBuilder& b, const Given& g) {
         b.Box(Sizes(g.Plain({3})), g.Option("round", 0.03f), Given::Count(g.Option("steps", 1), 8));
     }},
    {"ball",
     [](MeshBuilder& b, const Given& g) {
         b.Ball(Sizes(g.Plain({3, 1})));
     }},
    {"cylinder",
     [](MeshBuilder& b, const Given& g) {
         const auto n = g.Plain({2});
         b.Cylinder(n[0], n[1], g.Option("round", 0.02f));
     }},
    {"lathe",
     [](MeshBuilder& b, const Given& g) {
         std::vector<MeshBuilder::Ring> rings;
         for (Vec2 p : g.Around(0, false)) rings.push_back({p.x, p.y});
         b.Lathe(rings);
     }},
    {"tube",
     [](MeshBuilder& b, const Given& g) {
         const auto n = g.InGroupsOf(4);
         std::vector<MeshBuilder::Knot> knots;
         for (std::size_t i = 0; i < n.size(); i += 4) knots.push_back({{n[i], n[i + 1], n[i + 2]}, n[i + 3]});
         b.Tube(knots);
     }},
    {"quad",
     [](MeshBuilder& b, const Given& g) {
         const auto n = g.Plain({12});
         b.Quad({n[0], n[1], n[2]}, {n[3], n[4], n[5]}, {n[6], n[7], n[8]}, {n[9], n[10], n[11]});
     }},
    {"slab", [](MeshBuilder& b, const Given& g) { b.Slab(g.Around(1, true), g.InGroupsOf(2, 1)[0]); }},
    {"patch", [](MeshBuilder& b, const Given& g) { b.Patch(g.Around(0, true)); }},
    {"band",
     [](MeshBuilder& b, const Given& g) {
         // Around and Band get the same answer, so the smoothing and the band agree on whether the
         // ends meet.
         const bool closed = g.line.Option("closed");
         b.Band(g.Around(1, closed), g.InGroupsOf(2, 1)[0], closed);
     }},
    {"blob",
     [](MeshBuilder& b, const Given& g) {
         const auto n = g.Plain({2});
         b.Blob(n[0], n[1]);
     }},
};

int IndexOf(const Material& wanted, std::vector<MaterialPtr>& materials) {
    const auto found = std::find_if(materials.begin(), materials.end(), [&](const MaterialPtr& m) {
        return m->shader == wanted.shader && m->picture == wanted.picture && m->pictureScale == wanted.pictureScale;
    });
    if (found != materials.end()) return int(found - materials.begin());
    materials.push_back(MakeMaterial(wanted));
    return int(materials.size()) - 1;
}

// Lays the picture over the corners as they are seen along the axis on which they are thinnest.
void Cover(std::span<Vertex> corners) {
    if (corners.empty()) return;
    // Starts at the first corner and not at the origin, which may lie outside the shape.
    Bounds all{corners[0].at, {}};
    for (const Vertex& v : corners) all = all.With({v.at, {}});
    const Vec3 size = all.Size();
    // A flat shape has no extent along one axis; 0 stands in for the division there.
    auto share = [](float part, float whole) { return whole > 0 ? part / whole : 0; };
    for (Vertex& v : corners) {
        const Vec3 from = v.at - all.Min();
        const Vec3 s{share(from.x, size.x), share(from.y, size.y), share(from.z, size.z)};
        // On a tie z goes before y, and y before x. With a size of 4 by 2 by 0.1 the picture lies
        // in x and y, and a corner 1 from the left and 2 up gets the uv 0.25, 0.
        if (size.z <= std::min(size.x, size.y))
            v.uv = {s.x, 1 - s.y};
        else
            v.uv = size.y <= size.x ? Vec2{s.x, 1 - s.z} : Vec2{1 - s.z, 1 - s.y};
    }
}

}  // namespace

bool AddShape(const Line& line, const Values& values, const Style& outer, MeshBuilder& builder,
              std::vector<MaterialPtr>& materials) {
    const auto shape = shapes.find(line.verb);
    // Nothing has been touched yet, so Cook can go on to try the line as something else.
    if (shape == shapes.end()) return false;
    if (line.words.empty()) throw Mistake("a shape begins with its colour");
    const Style style = outer.With(line, values);
    const Color color = values.Compute(line.words[0]).Colour();
    if (!style.joins) builder.NextPart();
    builder.At(style.place).Paint(color, style.glow).Lit(style.litAbove, style.litBelow).Fine(style.fine);
    builder.UseMaterial(IndexOf(style.material, materials));
    // Taken before the shape is built, so that Cover reaches its corners alone and not those of
    // earlier lines. A quad keeps what the builder gave it.
    const auto begin = std::size_t(builder.Begin());
    shape->second(builder, {line, values});
    if (style.material.picture && line.verb != "quad") Cover(std::span(builder.mesh.vertices).subspan(begin));
    return true;
}

}  // namespace engine::recipe
