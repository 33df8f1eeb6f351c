// Draws soft, outlined shapes into a picture in memory. All shapes are paths: what is round is made of short edges.
#pragma once
#include <cstdint>
#include <vector>

#include "engine/core/Math.h"

namespace art {

using engine::Color;
using engine::Vec2;
using Path = std::vector<Vec2>;

Path Oval(Vec2 center, Vec2 radius, float turn = 0);
Path Block(Vec2 center, Vec2 size, float corner, float turn = 0);
// A smooth line through the points.
Path Smooth(const Path& points, bool closed);

struct Paint {
    Color top, bottom;  // from the upper to the lower edge of the shape
    Color edge{0, 0, 0, 0};
    float edgeWidth = 0;  // pixels, inside the shape
};

class Sketch {
  public:
    Sketch(int width, int height);

    void Fill(const Path& outline, const Paint& paint) { Draw(outline, true, 0, paint); }
    void Line(const Path& points, float lineWidth, const Paint& paint) { Draw(points, false, lineWidth / 2, paint); }
    // Light that fades towards its rim.
    void Glow(Vec2 center, float radius, Color color);
    void Put(const Sketch& other, Vec2 at, float opacity = 1);

    void Blend(int x, int y, Color color);
    // Clears what lies outside the shape.
    void Within(const Path& outline);

    // A soft shadow below what is drawn so far.
    void Shadow(Vec2 shift, float blur, Color color);
    // A rim of one colour around what is drawn so far, like a sticker's.
    void Rim(float rimWidth, Color color);
    // Pulls all colours towards one, the bright ones less.
    void Tint(Color color, float share);

    // As a picture file has them: red in the lowest byte, then green, blue, opacity.
    std::vector<std::uint32_t> Bytes() const;

    const int width, height;
    std::vector<Color> pixels;  // colours are not multiplied by their opacity

  private:
    void Draw(const Path& points, bool closed, float halfWidth, const Paint& paint);
    std::vector<float> Opacity() const;
    void Under(const std::vector<float>& opacity, Vec2 shift, Color color);
};

}  // namespace art
