// The town's drawings, written as text in drawings/*.txt: a line for each shape. A drawing is 100 units high, and as
// wide as its picture; 50 50 is the middle of a square one.
//
//     drawing bun
//     blob #E8B06A  20 62  50 34  80 62  50 74       a smooth outline through these points
//     oval #FFFFFF88! 42 48 6 3 -20                  centre, radii, turn; "!" draws it plain, without light and edge
//     use sesame 50 40 0.3                           another drawing, placed and scaled
//
// The other shapes: box (centre, size, corner, turn), poly (straight edges), line (width, points), glow (centre,
// radius), fill (two colours, the whole picture). `color crust #D9944A` names a colour. `$skin` stands for what the
// user of a drawing has set: use head 50 50 1 skin=#F3C9A5. `focus 30` says where a picture looks that is too narrow
// for the scene.
#pragma once
#include <map>
#include <string>
#include <vector>

#include "tools/content/art/Sketch.h"

namespace art {

using Settings = std::map<std::string, std::string, std::less<>>;

struct Placement {
    Vec2 middle{50, 50};  // where the drawing's 50 50 comes to lie, in units
    float scale = 1, turn = 0;
    bool mirrored = false;
};

class Drawings {
  public:
    // Throws std::runtime_error with the place of whatever does not fit.
    explicit Drawings(const std::string& folder);

    bool Has(std::string_view name) const { return drawings.contains(name); }
    float FocusOf(std::string_view name) const;
    void Draw(Sketch& sketch, std::string_view name, const Placement& placement = {},
              const Settings& settings = {}) const;
    Color ColorOf(std::string_view text) const;
    // All the shapes that the drawing leads to, to tell whether it has changed.
    std::string MadeOf(std::string_view name, const Settings& settings) const;

  private:
    struct Shape {
        std::string place;  // file and line
        std::vector<std::string> words;
    };
    struct Context;
    struct Words;
    void Read(const std::string& file, const std::string& text);
    void Draw(const Context& context, std::string_view name) const;
    void DrawShape(const Context& context, const Shape& shape) const;
    void Use(const Context& context, const Words& words) const;
    void PaintShape(const Context& context, const Words& words) const;

    std::map<std::string, std::vector<Shape>, std::less<>> drawings;
    std::map<std::string, float, std::less<>> focuses;
    std::map<std::string, Color, std::less<>> colors;
    std::string palette;  // the colours as they were written
};

}  // namespace art
