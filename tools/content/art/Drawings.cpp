/*
 * Reads drawings from text files and paints them, or lists their shapes instead. Read keeps shapes
 * as bare words, which are understood when drawn, since settings may change them. Draw sets up a
 * Context and goes through the shapes: DrawShape fills in settings and takes the words apart, Use
 * goes back into Draw with a Context moved for the inner drawing, and PaintShape paints the other
 * kinds. MadeOf takes the same way without painting.
 */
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
    // A setting's name is made of small letters, so with tone=red the word $tone! becomes red! and
    // keeps its mark. The search goes on from the same place, so a value may itself name a
    // setting.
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

// The whole word has to be a number: 12px is refused, not read as 12.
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
    // Null at the start of a file, so shapes need a drawing line before them in the same file.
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
            // The value may be a colour named earlier, so the order of lines and files counts.
            colors[shape.words[1]] = ColorOf(shape.words[2]);
            // Goes into what MadeOf returns, so that a changed colour also changes the list of a
            // drawing that merely names it.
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

// The placement's middle is in hundredths of the picture's height: at 200 pixels, 50 50 is pixel
// 100 100. A turn of 90 makes right point down and down point left, which is clockwise as y grows
// downwards. Mirroring turns round right alone, so the unit keeps its sign for line widths.
void Drawings::Draw(Sketch& sketch, std::string_view name, const Placement& placement, const Settings& settings) const {
    const float unit = float(sketch.height) / 100;
    const float turn = placement.turn * std::numbers::pi_v<float> / 180;
    const float c = std::cos(turn) * placement.scale * unit, s = std::sin(turn) * placement.scale * unit;
    const float side = placement.mirrored ? -1 : 1;
    Draw({sketch, settings, {c * side, s * side}, {-s, c}, placement.middle * unit, unit * placement.scale}, name);
}

// The places given here do not matter, as nothing is painted. A missing drawing or setting throws
// here just as it does when drawing.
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
            // A used drawing adds its place first, so the message reads like a path: outer.txt:3:
            // inner.txt:7: too few numbers.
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
    // Top, bottom, edge and the edge's width, which is at least one pixel so that small things
    // keep an outline.
    return {tone(0.16f), tone(-0.06f), tone(-0.42f), std::max(1.f, edge)};
}

constexpr float degree = std::numbers::pi_v<float> / 180;

}  // namespace

// A line of a drawing, taken apart.
struct Drawings::Words {
    // The settings are a copy, so what a line sets holds for that line and the drawing it uses.
    // From use pie 30 40 0.5 tone=red come the look pie and the numbers 30, 40 and 0.5. There must
    // be a first word, which Read ensures by skipping blank lines.
    Words(const std::vector<std::string>& all, Settings s) : kind(all[0]), settings(std::move(s)) {
        if (all.size() < 3) throw std::runtime_error("what is it to look like?");
        look = all[1];
        for (std::size_t i = 2; i < all.size(); ++i) {
            const auto equals = all[i].find('=');
            if (equals != std::string::npos)
                settings[all[i].substr(0, equals)] = all[i].substr(equals + 1);
            else if (all[i] == "mirrored")
                isMirrored = true;
            else if (kind == "fill")
                second = all[i];
            else
                numbers.push_back(Number(all[i]));
        }
    }
    float operator[](std::size_t i) const {
        if (i >= numbers.size()) throw std::runtime_error("too few numbers");
        return numbers[i];
    }
    float Or(std::size_t i, float otherwise) const { return i < numbers.size() ? numbers[i] : otherwise; }
    // Takes pairs of x and y; a single number left at the end is not used.
    Path Points(std::size_t first) const {
        Path path;
        for (std::size_t i = first; i + 1 < numbers.size(); i += 2) path.push_back({numbers[i], numbers[i + 1]});
        if (path.size() < 2) throw std::runtime_error("too few points");
        return path;
    }

    std::string kind, look, second;
    std::vector<float> numbers;
    Settings settings;
    bool isMirrored = false;
};

void Drawings::DrawShape(const Context& context, const Shape& shape) const {
    std::vector<std::string> all;
    // Filled before they are listed, so that the list shows the values and changes with a setting
    // that a shape uses.
    for (auto& word : shape.words) all.push_back(context.Filled(word));
    if (context.shapes)
        for (auto& word : all) *context.shapes += word + ' ';
    const Words words(all, context.settings);
    if (words.kind == "use")
        Use(context, words);
    else if (!context.shapes)
        PaintShape(context, words);
}

// The inner axes are built from the outer ones, so scale, turn and mirroring add up through the
// levels: 0.5 within 0.5 gives a quarter of the unit. The first two numbers say where the inner 50
// 50 comes to lie.
void Drawings::Use(const Context& context, const Words& words) const {
    const float scale = words.Or(2, 1), turn = words.Or(3, 0) * degree, side = words.isMirrored ? -1 : 1;
    const float c = std::cos(turn) * scale, s = std::sin(turn) * scale;
    Draw({context.sketch, words.settings, (context.right * c + context.down * s) * side,
          context.down * c - context.right * s, context.At(words[0], words[1]), context.unit * scale, context.shapes},
         words.look);
}

void Drawings::PaintShape(const Context& context, const Words& words) const {
    Sketch& sketch = context.sketch;
    const float width = float(sketch.width), height = float(sketch.height);
    // The mark asks for one flat colour instead of Lit, and is cut off before the colour is looked
    // up.
    const bool isPlain = words.look.ends_with('!');
    const Color color = ColorOf(std::string_view(words.look).substr(0, words.look.size() - isPlain));
    // What fills a scene would look coarse with the edge of a small thing.
    const float edge = std::min(context.unit * 1.1f, height * (width > height * 1.25f ? 0.005f : 1));
    // At 1280 by 720 and scale 1 the unit is 7.2, so an edge of 7.92 is cut to 3.6 pixels.
    const Paint paint = isPlain ? Paint{color, color} : Lit(color, edge);
    auto fill = [&](const Path& path) { sketch.Fill(context.At(path), paint); };

    // A fill works in pixels and leaves the placement out, so it covers the picture however the
    // drawing is turned or moved. The other kinds count in units. A line has its width first: 3 10
    // 10 90 10 is 3 units thick. An oval with three numbers is a circle.
    if (words.kind == "fill")
        sketch.Fill({{-9, 0}, {width + 9, 0}, {width + 9, height}, {-9, height}}, {color, ColorOf(words.second)});
    else if (words.kind == "oval")
        fill(Oval({words[0], words[1]}, {words[2], words.Or(3, words[2])}, words.Or(4, 0) * degree));
    else if (words.kind == "box")
        fill(Block({words[0], words[1]}, {words[2], words[3]}, words.Or(4, 0), words.Or(5, 0) * degree));
    else if (words.kind == "poly")
        fill(words.Points(0));
    else if (words.kind == "blob")
        fill(Smooth(words.Points(0), true));
    else if (words.kind == "line")
        sketch.Line(context.At(Smooth(words.Points(1), false)), words[0] * context.unit, paint);
    else if (words.kind == "glow")
        sketch.Glow(context.At(words[0], words[1]), words[2] * context.unit, color);
    else
        throw std::runtime_error("no such shape: " + words.kind);
}

}  // namespace art
