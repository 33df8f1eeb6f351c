// Writes a line of text into a sketch, with an edge that keeps it readable on any ground.
#pragma once
#include "engine/media/Fonts.h"
#include "tools/content/art/Sketch.h"

namespace art {

class Lettering {
  public:
    // At size 1.
    float Width(std::string_view text);
    void Write(Sketch& sketch, std::string_view text, Vec2 middle, float size, Color color, Color edge);

  private:
    void WriteOnce(Sketch& sketch, std::string_view text, Vec2 start, float size, float outline, Color color);
    engine::Fonts fonts;
};

}  // namespace art
