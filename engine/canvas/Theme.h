// How the game looks where no picture says it: the colours, sizes and letters of all widgets, in one place.
#pragma once
#include <array>
#include <map>
#include <string>

#include "engine/core/App.h"
#include "engine/core/Math.h"
#include "engine/media/Fonts.h"

namespace engine {

// A drawn panel: round corners, a border, a soft shadow, a bright upper edge, and a lip below that it sinks onto when
// it is pressed.
struct Shape {
    Color color;
    float radius = 0, border = 0;
    Color borderColor;
    float shadow = 0;  // how far it reaches
    Color shadowColor{0.35f, 0.22f, 0.1f, 0.22f};
    float lip = 0;
    Color lipColor;
    float shine = 0;  // a bright edge along its top
    Color shineColor;
};

enum class Look {
    None,    // a plain rectangle
    Scene,   // the ground behind everything
    Panel,   // what screens and dialogs stand on
    Card,    // a cell in a list
    Inset,   // a sunken area that holds others
    Header,  // a ribbon with a title
    Button,
    MainButton,    // the one thing to do next
    DangerButton,  // cannot be taken back
    QuietButton,
    Field,  // where the player types
    Track,  // sliders and scroll bars
    Fill,
    Handle,
    Bar,
    Bubble,
    Badge,
    Shade,  // darkens what lies behind a dialog
};
DESCRIBED_ENUM(Look)

enum class TextLook { None, Body, Small, Title, Heading, Button, Hint, Number, Light };
DESCRIBED_ENUM(TextLook)

struct TextStyle {
    float size = 36;
    Weight weight = Weight::Medium;
    Color color;
    Color outlineColor{0, 0, 0, 0};
    float outline = 0;
};

class Theme {
  public:
    Theme();
    const Shape& Of(Look look) const { return shapes[std::size_t(look)]; }
    const TextStyle& Of(TextLook look) const { return texts[std::size_t(look)]; }

    // The palette: what all looks are mixed from.
    Color ink, softInk, paper, cream, sand, wood, leaf, sky, sun, rose, night;
    std::array<Shape, std::size_t(Look::Shade) + 1> shapes;
    std::array<TextStyle, std::size_t(TextLook::Light) + 1> texts;
    // Outlines and face colours that layouts give to labels by name.
    std::map<std::string, TextStyle> materials;

    Color pressed;  // a tint
    Color pale;     // what controls fade to that cannot be used
    float paleness = 0.6f;
    float gap = 24, rowHeight = 96, barWidth = 16;
};

}  // namespace engine
