// A part of a picture that the canvas and the world show, and where sprites come from.
#pragma once
#include <functional>
#include <map>

#include "engine/media/Picture.h"

namespace engine {

struct Edges {
    float left = 0, bottom = 0, right = 0, top = 0;
    friend bool operator==(const Edges&, const Edges&) = default;
    DESCRIBED
};

struct Sprite {
    PicturePtr picture;
    Box area;           // in pixels, from the upper left corner
    Edges border;       // what keeps its size when the sprite is sliced
    float density = 1;  // pixels to a canvas unit
    Vec2 Size() const { return area.size * (1 / density); }
};
using SpritePtr = std::shared_ptr<const Sprite>;

SpritePtr MakeSprite(PicturePtr picture, Edges border = {});

// Finds sprites by the path that layouts and texts name, without extension. The game puts its own search in place.
class Sprites {
  public:
    Sprites();
    // None where there is none. A sprite that somebody still shows is not loaded again.
    SpritePtr Find(const std::string& path);
    std::function<SpritePtr(const std::string& path)> find;
    // Those that stand between letters, by the name in the text.
    std::function<SpritePtr(const std::string& name)> inText;

  private:
    std::map<std::string, std::weak_ptr<const Sprite>> known;
};

}  // namespace engine
