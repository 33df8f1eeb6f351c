// How the triangles of a mesh are shown. Whoever shares a material sees every change to it in the next frame.
#pragma once
#include <memory>

#include "engine/media/Picture.h"

namespace engine {

enum class Shader {
    Solid,      // lit and outlined; with an opacity below 1 it is a ghost, seen through as a whole
    Veil,       // mixes with what is behind it by each corner's opacity, without lines: soft shadows, cells, steam
    Lamplight,  // a veil that is as strong as the lamps are lit
};

struct Material {
    Shader shader = Shader::Solid;
    Color color;  // multiplied with the corners' colours
    // A face, a pattern. On a solid, what is clear in it shows the surface; a veil is multiplied with it.
    PicturePtr picture;
    Vec2 pictureScale{1, 1}, pictureOffset;  // of the corners' places in it
    bool repeats = false;                    // otherwise the picture is clear beyond its edges
};
using MaterialPtr = std::shared_ptr<Material>;

inline MaterialPtr MakeMaterial(Material material = {}) { return std::make_shared<Material>(std::move(material)); }

// The rule of the game's drawings: light pulls a colour towards white, shade (below 0) towards wine red.
inline Color Tone(Color c, float light) {
    return light > 0 ? Mix(c, Color{1, 1, 1, c.a}, light) : Mix(c, Color{0.30f, 0.13f, 0.16f, c.a}, -light);
}

// 0xrrggbb, as the drawings write colours.
constexpr Color Rgb(int hex, float alpha = 1) {
    return {float(hex >> 16 & 255) / 255, float(hex >> 8 & 255) / 255, float(hex & 255) / 255, alpha};
}

}  // namespace engine
