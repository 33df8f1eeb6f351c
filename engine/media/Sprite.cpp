/*
 * Makes sprites of whole pictures and finds sprites by path, first among those still in use.
 */
#include "engine/media/Sprite.h"

#include "engine/core/App.h"
#include "engine/core/Files.h"

namespace engine {

DESCRIBE(Edges, left, bottom, right, top)

SpritePtr MakeSprite(PicturePtr picture, Edges border) {
    if (!picture) return nullptr;
    // Must come before the picture is moved away below.
    const Box whole{{}, picture->Size()};
    return std::make_shared<const Sprite>(Sprite{std::move(picture), whole, border});
}

Sprites::Sprites() {
    find = [](const std::string& path) -> SpritePtr {
        // "a" is tried as "a.png", then "a.jpg"; a path that has its extension is tried as it
        // stands first.
        for (auto* end : {path.ends_with(".png") || path.ends_with(".jpg") ? "" : ".png", ".jpg"}) {
            auto file = ReadResource(path + end);
            if (file.state == FileState::There) return MakeSprite(Picture::Decode(file.text));
        }
        return nullptr;
    };
    inText = [this](const std::string& name) { return Find("Images/Text/" + name); };
}

SpritePtr Sprites::Find(const std::string& path) {
    if (path.empty()) return nullptr;
    if (auto found = known[path].lock()) return found;
    auto loaded = find(path);
    // Held weakly, so the last user frees it. A miss leaves an empty pointer and is searched for
    // again.
    known[path] = loaded;
    return loaded;
}

}  // namespace engine
