// One picture with a JSON array of its frames, cut into sprites. A frame called "button-SLICE-24" becomes the sprite
// "button" with a border of 24 pixels, and "shade_TILE" becomes "shade" with one of 1. Frames are packed without
// turning and trimming.
#pragma once
#include "engine/media/Sprite.h"

namespace OrvelUI {

using SpriteMap = std::map<std::string, engine::SpritePtr>;

struct TexturePackerRect {
    short x = 0, y = 0, w = 0, h = 0;
};
struct TexturePackerFrame {
    std::string filename;
    TexturePackerRect frame;  // from the upper left corner
    engine::Box SpriteRect;   // from the lower left one
};
struct TexturePackerAtlasData {
    std::vector<TexturePackerFrame> frames;
};

class TexturePackerAtlas {
  public:
    // Throws where the text is no such array, or a frame does not lie in the picture.
    TexturePackerAtlas(std::string_view rawJson, engine::PicturePtr texture);
    // Throws where two frames give the same name.
    SpriteMap CreateAllSprites() const;

    TexturePackerAtlasData Data;
    engine::PicturePtr Texture;
};

// A part of a picture that was drawn for a layout, as large as the layout is on this screen.
engine::SpritePtr LayoutSprite(engine::PicturePtr picture, engine::Box area, float border = 0);
// The whole of it; none without a picture.
engine::SpritePtr LayoutSprite(const engine::PicturePtr& picture);

}  // namespace OrvelUI
