// How the game looks where no picture says it: the colours, sizes and letters of all widgets, in one place.
#pragma once
#include <map>
#include <string>

#include "engine/core/Math.h"
#include "engine/media/Fonts.h"

namespace engine {

// A drawn panel: round corners, a border, a soft shadow, and a lip below that it sinks onto when it is pressed.
struct Shape {
    Color color;
    float radius = 0, border = 0;
    Color borderColor;
    float shadow = 0;  // how far it reaches
    Color shadowColor{0, 0, 0, 0.2f};
    float lip = 0;
    Color lipColor;
};

enum class Look {
    None,   // a plain rectangle
    Panel,  // what screens and dialogs stand on
    Card,   // a cell in a list
    Inset,  // a sunken area that holds others
    Header,
    Button,
    MainButton,
    DangerButton,
    QuietButton,
    Field,  // where the player types
    Track,
    Fill,
    Handle,  // sliders and scroll bars
    Bubble,
    Badge,
    Shade,  // darkens what lies behind a dialog
};
DESCRIBED_ENUM(Look)

enum class TextLook { None, Body, Small, Title, Heading, OnButton, OnDark, Hint, Number };
DESCRIBED_ENUM(TextLook)

struct TextStyle {
    float size = 36;
    Weight weight = Weight::Medium;
    Color color;
    Color outlineColor;
    float outline = 0;
};

class Theme {
  public:
    Theme();

    Color ink, paleInk, paper, cream, wood, leaf, sky, rose, sun, night;
    std::map<Look, Shape> shapes;
    std::map<TextLook, TextStyle> texts;
    // Named outlines and face colours that layouts give to labels.
    std::map<std::string, TextStyle> materials;
    Color pressed, disabled;  // tints
    float spacing = 24, buttonHeight = 96;
};

}  // namespace engine
