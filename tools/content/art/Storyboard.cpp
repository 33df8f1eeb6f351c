/*
 * Reads a movie's text into shots with layers, and draws any moment of it as a frame. Film turns
 * each layer into an Image once, in its constructor; Draw then finds the shot for a second, and
 * DrawShot works out where its layers are and hands them to PutBehind, which fills what is still
 * free in the frame. Around a cut two shots are drawn and mixed. The film keeps a reference to the
 * storyboard, which has to outlive it, and its buffers are used anew by each Draw.
 */
#include "tools/content/art/Storyboard.h"

#include <numbers>
#include <sstream>
#include <stdexcept>

#include "engine/core/Files.h"

namespace art {

// The fade lies within the beginning of the later shot, while the earlier one plays on beyond its
// end. It therefore adds nothing to the length of the movie.
static constexpr double fade = 0.35;  // seconds from one shot to the next

// ---- reading ----

Storyboard::Storyboard(const std::string& file) : source(engine::ReadFile(file).text) {
    std::istringstream lines(source);
    int number = 0;
    // The try stands inside the loop so that whatever goes wrong in a line, a bad number in
    // std::stoi included, is reported with the file and the line's number.
    for (std::string line; std::getline(lines, line);) try {
            ++number;
            // Without a comment find gives npos, and substr then takes the whole line. A "//"
            // within a name would cut it as well.
            std::istringstream text(line.substr(0, line.find("//")));
            std::vector<std::string> words;
            for (std::string word; text >> word;) words.push_back(word);
            if (words.empty()) continue;
            if (words[0] == "movie" && words.size() == 5) {
                name = words[1], width = std::stoi(words[2]), height = std::stoi(words[3]), music = words[4];
            } else if (words[0] == "shot" && words.size() == 2) {
                shots.push_back({std::stod(words[1]), {}});
            } else if (!shots.empty()) {
                // Layers belong to the latest shot and keep the order of the text, which DrawShot
                // relies on for what covers what.
                shots.back().layers.push_back(ReadLayer(words));
            } else {
                throw std::runtime_error("expected a movie and a shot");
            }
        } catch (const std::exception& e) {
            throw std::runtime_error(file + ":" + std::to_string(number) + ": " + e.what());
        }
    if (name.empty() || shots.empty()) throw std::runtime_error(file + ": no movie");
}

Storyboard::Layer Storyboard::ReadLayer(const std::vector<std::string>& words) {
    Layer layer;
    if (words[0] == "show")
        layer.kind = Layer::Kind::Show;
    else if (words[0] == "picture")
        layer.kind = Layer::Kind::Picture;
    else if (words[0] != "ground")
        throw std::runtime_error("unknown word " + words[0]);
    // at() throws when the name is missing, and the constructor adds the place to the error.
    layer.name = words.at(1);
    std::vector<float> numbers;
    for (std::size_t i = 2; i < words.size(); ++i) {
        const std::size_t equals = words[i].find('=');
        // For a word without "=" this is the whole word, which is then a number or "sticker". A
        // key that is not one of the layer's own goes to the drawing's settings.
        const std::string key = words[i].substr(0, equals);
        if (key == "sticker")
            layer.isSticker = true;
        else if (equals == key.npos)
            numbers.push_back(std::stof(key));
        else if (float* value = key == "in"      ? &layer.in
                                : key == "sway"  ? &layer.sway
                                : key == "bob"   ? &layer.bob
                                : key == "speed" ? &layer.speed
                                                 : nullptr)
            *value = std::stof(words[i].substr(equals + 1));
        else
            layer.settings[key] = words[i].substr(equals + 1);
    }
    // No numbers leave the default place, three make the layer stand still, and six let it move:
    // "10 60 0.3 40 58 0.3" goes from 10, 60 to 40, 58 at the same size.
    if (numbers.size() % 3 || numbers.size() > 6) throw std::runtime_error("a place is x, y and a size");
    if (numbers.size() >= 3) layer.from = layer.to = {{numbers[0], numbers[1]}, numbers[2]};
    if (numbers.size() == 6) layer.to = {{numbers[3], numbers[4]}, numbers[5]};
    return layer;
}

double Storyboard::Seconds() const {
    double sum = 0;
    for (auto& shot : shots) sum += shot.seconds;
    return sum;
}

std::string Storyboard::MadeOf(const Drawings& drawings,
                               const std::function<std::string(const std::string&)>& madeOfPicture) const {
    // Beginning with the text itself, the result changes with any edit of the script, even in a
    // comment, and then with whatever the layers are made of.
    std::string all = source;
    for (auto& shot : shots)
        for (auto& layer : shot.layers)
            all += layer.kind == Layer::Kind::Picture ? madeOfPicture(layer.name)
                                                      : drawings.MadeOf(layer.name, layer.settings);
    return all;
}

// ---- drawing ----

// Its colours are multiplied by their opacity, so that it can be scaled without dark rims.
struct Film::Image {
    int width, height;
    float scale;  // it was drawn for
    std::vector<Color> pixels;
};

Film::Film(const Storyboard& b, const Drawings& drawings, std::function<Sketch(const std::string&)> p)
    : board(b), picture(std::move(p)) {
    // images[i][k] belongs to layer k of shot i; DrawShot uses the same indices for both.
    for (auto& shot : board.shots) {
        images.emplace_back();
        for (auto& layer : shot.layers) images.back().push_back(Prepare(layer, drawings));
    }
}

Film::~Film() = default;

std::shared_ptr<Film::Image> Film::Prepare(const Layer& layer, const Drawings& drawings) const {
    // Drawn for the larger of its two sizes, a layer is mostly scaled down later, which keeps it
    // sharp.
    const float scale = std::max(layer.from.scale, layer.to.scale);
    // At a height of 720 and a scale of 0.5 the side is 450. The 0.8 given to Draw below undoes
    // the 1.25: 450 * 0.8 is 360, half the height.
    const int side = int(float(board.height) * scale * 1.25f);  // with room for what reaches beyond
    Sketch sketch = layer.kind == Layer::Kind::Picture ? picture(layer.name)
                    : layer.kind == Layer::Kind::Ground
                        ? Sketch(int(float(board.width) * scale), int(float(board.height) * scale))
                        : Sketch(side, side);
    if (layer.kind == Layer::Kind::Ground)
        drawings.Draw(sketch, layer.name, {{50 * float(board.width) / float(board.height), 50}}, layer.settings);
    else if (layer.kind == Layer::Kind::Show)
        drawings.Draw(sketch, layer.name, {{50, 50}, 0.8f}, layer.settings);
    // The rim comes first, so that the shadow is cast by the sticker together with its rim.
    if (layer.isSticker) {
        const float unit = float(board.height) / 100;
        sketch.Rim(unit * 0.8f, {1, 1, 1, 1});
        sketch.Shadow({0, unit * 0.5f}, unit * 0.6f, {0.25f, 0.2f, 0.3f, 0.4f});
    }
    auto image = std::make_shared<Image>(Image{sketch.width, sketch.height, scale, std::move(sketch.pixels)});
    // A picture comes in its own size, so its scale is reckoned from its height: 360 pixels in a
    // frame of 720 count as 0.5.
    if (layer.kind == Layer::Kind::Picture) image->scale = float(sketch.height) / float(board.height);
    // Has to come after Rim and Shadow, which work with colours that are not multiplied.
    for (Color& c : image->pixels) c = {c.r * c.a, c.g * c.a, c.b * c.a, c.a};
    return image;
}

// Grows from 0 to 1 and shoots about a tenth past it on the way, near t = 0.58, so that a layer
// seems to spring into place.
static float Overshoot(float t) {
    const float s = t - 1;
    return t <= 0 ? 0 : t >= 1 ? 1 : 1 + 2.7f * s * s * s + 1.7f * s * s;
}

// Four colour parts that are reckoned with in one step.
using Parts = float __attribute__((ext_vector_type(4)));
static Parts PartsOf(const Color& color) { return {color.r, color.g, color.b, color.a}; }

const Film::Frame& Film::Draw(double second) {
    std::size_t shot = 0;
    double begun = 0;
    // The last shot is not left, so a second beyond the end still gives a picture.
    while (shot + 1 < board.shots.size() && second >= begun + board.shots[shot].seconds)
        begun += board.shots[shot++].seconds;
    DrawShot(colors, shot, second - begun);
    const auto share = float((second - begun) / fade);
    if (shot > 0 && share < 1) {
        // The earlier shot is drawn past its end. With a first shot of 3.6 seconds, second 3.7
        // shows it at 3.7 and the next at 0.1, which has a share of 0.1 / 0.35, about 0.29.
        DrawShot(before, shot - 1, board.shots[shot - 1].seconds + second - begun);
        for (std::size_t i = 0; i < colors.size(); ++i) colors[i] = engine::Mix(before[i], colors[i], share);
    }
    frame.clear();
    const auto byte = [](float part) { return std::uint32_t(std::clamp(part, 0.f, 1.f) * 255 + 0.5f); };
    // Frames are opaque: where no layer lies, the multiplied colours leave black.
    for (const Color& c : colors) frame.push_back(byte(c.r) | byte(c.g) << 8 | byte(c.b) << 16 | 0xFF000000);
    return frame;
}

// From the front to the back: what is covered need not be looked up.
void Film::DrawShot(Colors& colors, std::size_t shot, double second) const {
    colors.assign(std::size_t(board.width) * std::size_t(board.height), Color{0, 0, 0, 0});
    const float unit = float(board.height) / 100;
    for (std::size_t i = images[shot].size(); i-- > 0;) {
        const Layer& layer = board.shots[shot].layers[i];
        const Image& image = *images[shot][i];
        // Counts the fade in, so that movement does not stop while the next shot appears. At the
        // end of a shot of 3.6 seconds the share is about 0.91.
        const float share = float(std::min(1.0, second / (board.shots[shot].seconds + fade)));
        // A ground glides evenly, other layers start and stop gently: a share of 0.25 becomes
        // 0.16.
        const float eased = layer.kind == Layer::Kind::Ground ? share : share * share * (3 - 2 * share);
        // Popping up takes half a second. Without "in" a layer is there from the start, at full
        // size and opacity.
        const float popped = layer.in > 0 ? float(second - layer.in) / 0.5f : 1;
        if (popped <= 0) continue;
        const float wave = float(std::sin((second - layer.in) * layer.speed * 2 * std::numbers::pi));
        const Vec2 at = engine::Mix(layer.from.at, layer.to.at, eased) + Vec2{0, wave * layer.bob};
        const float scale = engine::Mix(layer.from.scale, layer.to.scale, eased) * Overshoot(popped);
        // Across, 50 is the middle of the frame whatever its width: in 1280 by 720, an x of 10
        // lies at 640 - 40 * 7.2 = 352.
        PutBehind(colors, image, {float(board.width) / 2 + (at.x - 50) * unit, at.y * unit}, scale / image.scale,
                  wave * layer.sway * std::numbers::pi_v<float> / 180, std::min(1.f, popped * 3));
    }
}

// Each pixel of the frame looks up where it lies in the image, between four of its pixels.
void Film::PutBehind(Colors& colors, const Image& image, Vec2 at, float scale, float turn, float opacity) const {
    // Also keeps the divisions below away from zero.
    if (scale <= 0.01f) return;
    const float c = std::cos(turn) / scale, s = std::sin(turn) / scale;
    const float w = float(image.width), h = float(image.height);
    // Half the width and height of the turned image's bounding box, with a pixel to spare.
    const float reachX = (w * std::abs(std::cos(turn)) + h * std::abs(std::sin(turn))) * scale / 2 + 1,
                reachY = (h * std::abs(std::cos(turn)) + w * std::abs(std::sin(turn))) * scale / 2 + 1;
    const int left = std::max(0, int(at.x - reachX)), right = std::min(board.width, int(at.x + reachX) + 1);
    const int top = std::max(0, int(at.y - reachY)), bottom = std::min(board.height, int(at.y + reachY) + 1);
    for (int y = top; y < bottom; ++y)
        for (int x = left; x < right; ++x) {
            Color& over = colors[std::size_t(y) * std::size_t(board.width) + std::size_t(x)];
            // What is left free is less than one step of 255, so it could not be seen.
            if (over.a > 0.997f) continue;
            const float dx = float(x) + 0.5f - at.x, dy = float(y) + 0.5f - at.y;
            // Turns and scales backwards from the frame into the image. The halves stand for pixel
            // middles, so that a whole u or v hits a pixel exactly.
            const float u = dx * c + dy * s + w / 2 - 0.5f, v = dy * c - dx * s + h / 2 - 0.5f;
            // The lookup also needs the pixel to the right and the row below, hence the limit one
            // short of the size.
            if (u < 0 || v < 0 || u >= w - 1 || v >= h - 1) continue;
            const float fu = u - float(int(u)), fv = v - float(int(v));
            const Color* p = &image.pixels[std::size_t(int(v)) * std::size_t(image.width) + std::size_t(int(u))];
            const Color* q = p + image.width;
            const Parts here = PartsOf(p[0]) * ((1 - fu) * (1 - fv)) + PartsOf(p[1]) * (fu * (1 - fv)) +
                               PartsOf(q[0]) * ((1 - fu) * fv) + PartsOf(q[1]) * (fu * fv);
            // Fills only what the layers in front leave free: behind an opacity of 0.6, an opaque
            // layer at half opacity adds 0.5 * 0.4 and makes it 0.8.
            const Parts sum = PartsOf(over) + here * (opacity * (1 - over.a));
            over = {sum.x, sum.y, sum.z, sum.w};
        }
}

}  // namespace art
