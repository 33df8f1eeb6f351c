// Collects what one view of the screen consists of: parts of pictures, tinted, one over the other. A renderer draws it.
#pragma once
#include <cstdint>
#include <vector>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Theme.h"
#include "engine/media/Sprite.h"

namespace engine {

// A rectangle in pixels, from the upper left corner of the screen, and the part of the picture that fills it.
struct Quad {
    float left, top, right, bottom;
    float u0, v0, u1, v1;  // in pixels of the picture
    Picture::Pixel color;
    int turn;  // -1: upright; otherwise the rectangle is in the units of that placing
};

// Quads that follow each other with the same picture and the same clip.
struct Batch {
    const Picture* picture;  // none: plain colour. It lives until the frame ends.
    int left, top, right, bottom;
    std::uint32_t first, end;
};

class Painter {
  public:
    explicit Painter(Vec2 pixels) { Start(pixels); }
    // Forgets everything and keeps the memory.
    void Start(Vec2 pixels);
    Vec2 Size() const { return pixels; }

    // ---- where the next things go; a canvas sets it for each widget ----
    void Place(const Placing& placing, float alpha, Box clip);
    const Placing& Where() const { return placing; }
    float Scale() const { return scale; }  // pixels to a unit
    void Shift(Vec2 units) { placing.origin = placing(units); }

    // ---- in the widget's own units ----
    void Fill(Box box, Color color);
    // `source` is in pixels of the picture, from its upper left corner.
    void Draw(const Picture& picture, Box source, Box box, Color color);
    void Draw(const Patch& patch, Box box, Color color);
    // The corners keep their size; `border` is in pixels of the picture, `scale` units to one of them.
    void DrawSliced(const Picture& picture, Box source, Edges border, float scale, Box box, Color color,
                    bool center = true);
    // A drawn panel; `sink` is how far it has gone down onto its lip.
    void Panel(Box box, const Shape& shape, Color tint, float sink = 0);
    // A letter's picture with its pen at a place, on whole pixels as long as it stands upright.
    void Letter(const Patch& patch, Vec2 pen, float unitsPerPixel, Color color);

    const std::vector<Quad>& Quads() const { return quads; }
    const std::vector<Batch>& Batches() const { return batches; }
    const std::vector<Placing>& Turns() const { return turns; }

  private:
    void Add(const Picture* picture, Box box, float u0, float v0, float u1, float v1, Color color);
    Vec2 pixels;
    std::vector<Quad> quads;
    std::vector<Batch> batches;
    std::vector<Placing> turns;
    Placing placing;
    Box clip;
    float alpha = 1, scale = 1;
    bool turned = false;
};

}  // namespace engine
