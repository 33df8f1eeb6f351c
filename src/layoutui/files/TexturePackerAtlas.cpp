/*
 * Reads the frames of an atlas from JSON, checks them against the picture and later cuts them into
 * named sprites. The constructor does the checking, so CreateAllSprites relies on frames that lie
 * in the texture. The endings of the names are read only when the sprites are made; until then the
 * data keeps the full filenames.
 */
#include "layoutui/files/TexturePackerAtlas.h"

#include <charconv>
#include <climits>

#include "engine/core/Json.h"
#include "layoutui/Measures.h"

namespace OrvelUI {

using engine::Box;

namespace {

// Takes a hyphen or an underscore from the end, and first the word.
bool TakeSuffix(std::string_view& name, std::string_view word = {}) {
    // The name must be longer than the word, because the separator needs a place too. On failure
    // the name is left as it was.
    if (name.size() <= word.size() || !name.ends_with(word)) return false;
    const auto dash = name.size() - word.size() - 1;
    if (name[dash] != '-' && name[dash] != '_') return false;
    name = name.substr(0, dash);
    return true;
}

// "button-SLICE-24" loses its digits, then the hyphen, then "-SLICE", which leaves "button" and
// 24. "icon_12" has no such word, so it goes on whole and keeps its digits.
std::pair<std::string_view, int> NameAndBorder(std::string_view filename) {
    auto name = filename.substr(0, filename.find_last_not_of("0123456789") + 1);
    int border = 0;
    // Without digits, or with a number too large for an int, the border stays 0.
    std::from_chars(filename.data() + name.size(), filename.data() + filename.size(), border);
    if (TakeSuffix(name) && TakeSuffix(name, "SLICE")) return {name, border};
    // Works on the full filename, since the attempt above may already have shortened the name.
    const bool isTile = TakeSuffix(filename, "TILE");
    return {filename, isTile ? 1 : 0};
}

short Pixels(const engine::Json& raw) {
    const double pixels = raw.Number();
    // Written as a negation so that NaN is refused as well. The upper limit keeps the cast below
    // in range; a fraction is cut off.
    if (!(pixels >= 0 && pixels <= SHRT_MAX)) throw raw.Error("the frame does not lie in the texture");
    return short(pixels);
}

}  // namespace

TexturePackerAtlas::TexturePackerAtlas(std::string_view rawJson, engine::PicturePtr texture)
    : Texture(std::move(texture)) {
    const auto document = engine::Json::Parse(rawJson);
    const auto& frames = document["frames"];
    if (!document.IsObject() || (frames && !frames.IsArray())) throw document.Error("expected a list of frames");
    for (auto& raw : frames.Items()) {
        const auto part = [&](const char* key) { return Pixels(raw["frame"][key]); };
        const TexturePackerRect r{part("x"), part("y"), part("w"), part("h")};
        // Asked per frame, so an atlas without frames may go without a picture.
        if (!Texture) throw std::runtime_error("the atlas has no texture");
        // The shorts are added as ints, so the sums cannot overflow.
        if (r.x + r.w > Texture->Width() || r.y + r.h > Texture->Height())
            throw raw.Error("the frame does not lie in the texture");
        // Turns the vertical axis round: in a texture 256 high, a frame at y 10 with height 40
        // starts at 256 - 10 - 40 = 206 from below.
        const Box upward{{float(r.x), float(Texture->Height() - r.y - r.h)}, {float(r.w), float(r.h)}};
        Data.frames.push_back({raw["filename"].Text(), r, upward});
    }
}

SpriteMap TexturePackerAtlas::CreateAllSprites() const {
    SpriteMap sprites;
    for (auto& [filename, frame, rect] : Data.frames) {
        const auto [name, border] = NameAndBorder(filename);
        // Limits the border to half of each side, so that opposite borders do not overlap: 24 on a
        // frame of 40 by 60 becomes 20.
        const float fitting = std::min({float(border), rect.size.x / 2, rect.size.y / 2});
        // The key is the shortened name, so "shade" and "shade_TILE" clash and throw.
        if (!sprites.emplace(name, LayoutSprite(Texture, {{float(frame.x), float(frame.y)}, rect.size}, fitting))
                 .second)
            throw std::invalid_argument("two frames of the atlas are called " + std::string(name));
    }
    return sprites;
}

engine::SpritePtr LayoutSprite(engine::PicturePtr picture, Box area, float border) {
    return std::make_shared<const engine::Sprite>(
        engine::Sprite{std::move(picture), area, {border, border, border, border}, 1 / ScreenSizeFactor()});
}

engine::SpritePtr LayoutSprite(const engine::PicturePtr& picture) {
    return picture ? LayoutSprite(picture, {{}, picture->Size()}) : nullptr;
}

}  // namespace OrvelUI
