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
    int turn;  // -1: upright; otherwise the rectangle is turned so
};
struct Turn {
    Vec2 origin, right, down;
    Vec2 operator()(float x, float y) const { return origin + right * x + down * y; }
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
    Vec2 Size() const { return size; }

    // ---- where the next things go; a canvas sets it for each widget ----
    // `letterScale`: pixels to a unit of the whole canvas, which letters are drawn for.
    void Place(const Placing& placing, float alpha, Box clip, float letterScale);
    // Mixes the colours of what comes next with another one.
    void Pale(Color with, float amount) { pale = with, paleness = amount; }
    // What comes next is drawn in the units of something that stands inside the widget, turned and scaled. Each call
    // counts from the widget itself.
    void Put(Vec2 at, float degrees, Vec2 scaled = {1, 1});
    // Moves what comes next, in the widget's units.
    void Shift(Vec2 by);
    float Scale() const { return scale; }  // pixels to a unit here
    float LetterScale() const { return letterScale; }

    // ---- in the widget's own units ----
    void Fill(Box box, Color color);
    // `source` is in pixels of the picture, from its upper left corner.
    void Draw(const Picture& picture, Box source, Box box, Color color);
    // The borders of the source keep their size, `unit` canvas units to a pixel of the picture.
    void DrawSliced(const Picture& picture, Box source, Edges border, float unit, Box box, Color color);
    // The part between twelve o'clock and where the hand stands after `amount` of a round.
    void DrawPie(const Picture& picture, Box source, Box box, float amount, bool reversed, Color color);
    // A drawn panel; `sink` is how far it has gone down onto its lip.
    void Panel(Box box, const Shape& shape, Color tint, float sink = 0);
    // A letter's picture that was drawn for LetterScale, with its pen at a place.
    void Letter(const Patch& patch, Vec2 pen, Color color);

    const std::vector<Quad>& Quads() const { return quads; }
    const std::vector<Batch>& Batches() const { return batches; }
    const std::vector<Turn>& Turns() const { return turns; }

  private:
    struct Area {  // in pixels of the screen, or of the turned widget
        float left, top, right, bottom;
    };
    Area ToPixels(Box box) const;
    void Add(const Picture* picture, Area area, Area source, Picture::Pixel color);
    void Round(Area area, float radius, Picture::Pixel color);
    void RoundLarge(Area area, float radius, Picture::Pixel color);
    void Around(const Patch& patch, Area area, float side, float upper, float lower, Picture::Pixel color);
    Picture::Pixel Tinted(Color color) const;

    struct Widget {
        Placing placing;
        float alpha = 1;
        Box clip;
        float letterScale = 1;
    };
    void Stand(const Widget& at);

    Vec2 size;
    Widget widget;
    std::vector<Quad> quads;
    std::vector<Batch> batches;
    std::vector<Turn> turns;
    Vec2 origin, unit;  // upright: pixels from the upper left corner, and pixels to a unit
    int turn = -1;
    Area clip{};
    Color pale;
    float paleness = 0, alpha = 1, scale = 1, letterScale = 1;
};

}  // namespace engine
