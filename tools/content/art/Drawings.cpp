#include "tools/content/art/Drawings.h"

#include <charconv>
#include <numbers>
#include <sstream>
#include <stdexcept>

#include "engine/core/Files.h"

namespace art {

using engine::Mix;

// Where a drawing's units lie in the picture.
struct Drawings::Context {
    Sketch& sketch;
    const Settings& settings;
    Vec2 right, down, middle;       // the picture's place of 50 50, and of one unit each way
    float unit;                     // pixels to a unit
    std::string* shapes = nullptr;  // when set, they are listed there and not drawn

    Vec2 At(float x, float y) const { return middle + right * (x - 50) + down * (y - 50); }
    Path At(const Path& path) const {
        Path placed;
        for (Vec2 p : path) placed.push_back(At(p.x, p.y));
        return placed;
    }
    std::string Filled(std::string word) const {
        for (auto at = word.find('$'); at != word.npos; at = word.find('$', at)) {
            const auto end = word.find_first_not_of("abcdefghijklmnopqrstuvwxyz", at + 1);
            const auto found = settings.find(word.substr(at + 1, end == word.npos ? end : end - at - 1));
            if (found == settings.end()) throw std::runtime_error("nobody has set " + word);
            word.replace(at, end == word.npos ? end : end - at, found->second);
        }
        return word;
    }
};

static float Number(const std::string& word) {
    float value = 0;
    const auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), value);
    if (error != std::errc() || end != word.data() + word.size()) throw std::runtime_error("not a number: " + word);
    return value;
}

Drawings::Drawings(const std::string& folder) {
    for (auto& file : engine::ListFiles(folder)) {
        if (!file.ends_with(".txt")) continue;
        Read(file, engine::ReadFile(folder + "/" + file).text);
    }
}

void Drawings::Read(const std::string& file, const std::string& text) {
    std::istringstream lines(text);
    std::string line;
    std::vector<Shape>* drawing = nullptr;
    std::string name;
    for (int number = 1; std::getline(lines, line); ++number) {
        std::istringstream split(line.substr(0, line.find("//")));
        Shape shape{file + ":" + std::to_string(number), {}};
        for (std::string word; split >> word;) shape.words.push_back(word);
        if (shape.words.empty()) continue;
        if (shape.words[0] == "drawing" && shape.words.size() == 2) {
            drawing = &drawings[name = shape.words[1]];
            if (!drawing->empty()) throw std::runtime_error(shape.place + ": there is such a drawing already");
        } else if (shape.words[0] == "color" && shape.words.size() == 3) {
            colors[shape.words[1]] = ColorOf(shape.words[2]);
            palette += line + '\n';
        } else if (shape.words[0] == "focus" && shape.words.size() == 2) {
            focuses[name] = Number(shape.words[1]);
        } else if (drawing) {
            drawing->push_back(std::move(shape));
        } else {
            throw std::runtime_error(shape.place + ": a shape outside a drawing");
        }
    }
}

float Drawings::FocusOf(std::string_view name) const {
    const auto focus = focuses.find(name);
    return focus == focuses.end() ? 50 : focus->second;
}

Color Drawings::ColorOf(std::string_view text) const {
    if (auto known = colors.find(text); known != colors.end()) return known->second;
    Color color;
    if (!Color::Read(text, color)) throw std::runtime_error("not a colour: " + std::string(text));
    return color;
}

void Drawings::Draw(Sketch& sketch, std::string_view name, const Placement& placement, const Settings& settings) const {
    const float unit = float(sketch.height) / 100;
    const float turn = placement.turn * std::numbers::pi_v<float> / 180;
    const float c = std::cos(turn) * placement.scale * unit, s = std::sin(turn) * placement.scale * unit;
    const float side = placement.mirrored ? -1 : 1;
    Draw({sketch, settings, {c * side, s * side}, {-s, c}, placement.middle * unit, unit * placement.scale}, name);
}

std::string Drawings::MadeOf(std::string_view name, const Settings& settings) const {
    std::string shapes = palette;
    Sketch nothing(0, 0);
    Draw({nothing, settings, {1, 0}, {0, 1}, {50, 50}, 1, &shapes}, name);
    return shapes;
}

void Drawings::Draw(const Context& context, std::string_view name) const {
    const auto drawing = drawings.find(name);
    if (drawing == drawings.end()) throw std::runtime_error("no such drawing: " + std::string(name));
    for (const Shape& shape : drawing->second) try {
            DrawShape(context, shape);
        } catch (const std::exception& e) {
            throw std::runtime_error(shape.place + ": " + e.what());
        }
}

namespace {

// A colour is lit from above and has an edge of its own darker tone.
Paint Lit(Color color, float edge) {
    auto tone = [&](float light) {
        return light > 0 ? Mix(color, Color{1, 1, 1, color.a}, light)
                         : Mix(color, Color{0.30f, 0.13f, 0.16f, color.a}, -light);
    };
    return {tone(0.16f), tone(-0.06f), tone(-0.42f), std::max(1.f, edge)};
}

}  // namespace

void Drawings::DrawShape(const Context& context, const Shape& shape) const {
    std::vector<std::string> words;
    for (auto& word : shape.words) words.push_back(context.Filled(word));
    const std::string kind = words[0];
    if (words.size() < 3) throw std::runtime_error("what is it to look like?");
    const bool isUse = kind == "use";

    std::vector<float> n;
    Settings inner = context.settings;
    for (std::size_t i = kind == "fill" ? 3 : 2; i < words.size(); ++i) {
        const auto equals = words[i].find('=');
        if (isUse && equals != std::string::npos)
            inner[words[i].substr(0, equals)] = words[i].substr(equals + 1);
        else if (isUse && words[i] == "mirrored")
            inner["mirrored"] = "";
        else
            n.push_back(Number(words[i]));
    }
    auto given = [&](std::size_t i, float otherwise) { return i < n.size() ? n[i] : otherwise; };
    auto need = [&](std::size_t count) {
        if (n.size() < count) throw std::runtime_error("too few numbers");
    };
    auto points = [&](std::size_t first) {
        need(first + 4);
        Path path;
        for (std::size_t i = first; i + 1 < n.size(); i += 2) path.push_back({n[i], n[i + 1]});
        return path;
    };
    constexpr float degree = std::numbers::pi_v<float> / 180;

    if (context.shapes)
        for (auto& word : words) *context.shapes += word + ' ';
    if (isUse) {
        need(2);
        const float scale = given(2, 1), turn = given(3, 0) * degree, side = inner.erase("mirrored") ? -1 : 1;
        const float c = std::cos(turn) * scale, s = std::sin(turn) * scale;
        Draw({context.sketch, inner, (context.right * c + context.down * s) * side,
              context.down * c - context.right * s, context.At(n[0], n[1]), context.unit * scale, context.shapes},
             words[1]);
        return;
    }
    if (context.shapes) return;
    const bool plain = words[1].ends_with('!');
    if (plain) words[1].pop_back();
    const Color color = ColorOf(words[1]);
    // What fills a scene would look coarse with the edge of a small thing.
    const bool isScene = context.sketch.width > context.sketch.height * 5 / 4;
    const float edge = std::min(context.unit * 1.1f, float(context.sketch.height) * (isScene ? 0.005f : 1));
    const Paint paint = plain ? Paint{color, color} : Lit(color, edge);
    if (kind == "fill") {
        const auto w = float(context.sketch.width), h = float(context.sketch.height);
        context.sketch.Fill({{-9, 0}, {w + 9, 0}, {w + 9, h}, {-9, h}}, {color, ColorOf(words[2])});
    } else if (kind == "oval") {
        need(3);
        context.sketch.Fill(context.At(Oval({n[0], n[1]}, {n[2], given(3, n[2])}, given(4, 0) * degree)), paint);
    } else if (kind == "box") {
        need(4);
        context.sketch.Fill(context.At(Block({n[0], n[1]}, {n[2], n[3]}, given(4, 0), given(5, 0) * degree)), paint);
    } else if (kind == "poly") {
        context.sketch.Fill(context.At(points(0)), paint);
    } else if (kind == "blob") {
        context.sketch.Fill(context.At(Smooth(points(0), true)), paint);
    } else if (kind == "line") {
        need(5);
        context.sketch.Line(context.At(Smooth(points(1), false)), n[0] * context.unit, paint);
    } else if (kind == "glow") {
        need(3);
        context.sketch.Glow(context.At(n[0], n[1]), n[2] * context.unit, color);
    } else {
        throw std::runtime_error("no such shape: " + kind);
    }
}

}  // namespace art
