/*
 * Builds the whole look of the drawn widgets once, when a Theme is constructed. The palette is set
 * first, because the shapes, text styles and materials after it copy or mix its colours. They hold
 * copies, so a palette colour that is changed later leaves them as they are. Both Of functions
 * then only index the finished arrays.
 */
#include "engine/canvas/Theme.h"

namespace engine {

// The arrays in Theme take their length from Look::Shade and TextLook::Light, so these two have to
// stay the last of their enums. A new look belongs before them, and needs its name here and a row
// in the constructor's table.
DESCRIBE_ENUM(Look, None, Scene, Panel, Card, Inset, Header, Button, MainButton, DangerButton, QuietButton, Field,
              Track, Fill, Handle, Bar, Bubble, Badge, Shade)
DESCRIBE_ENUM(TextLook, None, Body, Small, Title, Heading, Button, Hint, Number, Light)

static Color Darker(Color c, float by) { return Mix(c, Color{0.36f, 0.2f, 0.12f, 1}, by).WithAlpha(c.a); }

Theme::Theme() {
    ink = Color::Hex("#5a4334");
    softInk = Color::Hex("#7d6650");
    paper = Color::Hex("#fffaf0");
    cream = Color::Hex("#fbf0dc");
    sand = Color::Hex("#ecdbbf");
    wood = Color::Hex("#b07f4f");
    leaf = Color::Hex("#8cc472");
    sky = Color::Hex("#86c5d8");
    sun = Color::Hex("#ffc95c");
    rose = Color::Hex("#dc6b58");
    night = Color::Hex("#3b2c24");
    // Neither pressed nor pale goes into a shape or style below.
    pressed = Color::Hex("#f3e9dc");
    pale = Color::Hex("#ebe3d6");

    // Makes a raised button out of one colour. The lip takes a larger share of the dark brown than
    // the border, 0.28 against 0.1, so the two stay apart on any face colour that is not that
    // brown itself.
    auto button = [](Color c) {
        return Shape{.color = c,
                     .radius = 36,
                     .border = 4,
                     .borderColor = Darker(c, 0.1f),
                     .shadow = 12,
                     .lip = 10,
                     .lipColor = Darker(c, 0.28f),
                     .shine = 6,
                     .shineColor = Mix(c, Color{}, 0.45f)};
    };
    // Each row names its look, so the order of the rows does not matter. A field that is not named
    // keeps the default of Shape: Track has neither border nor shadow. The named fields must
    // follow the order in which Shape declares them.
    const std::pair<Look, Shape> drawn[] = {
        {Look::None, {.color = Color{}}},
        {Look::Scene, {.color = Color::Hex("#d9ead3")}},
        {Look::Panel, {.color = paper, .radius = 44, .border = 6, .borderColor = sand, .shadow = 36}},
        {Look::Card, {.color = Color{}, .radius = 28, .border = 3, .borderColor = sand, .shadow = 10}},
        {Look::Inset, {.color = cream, .radius = 28, .border = 3, .borderColor = sand}},
        {Look::Header,
         {.color = wood,
          .radius = 30,
          .border = 4,
          .borderColor = Darker(wood, 0.14f),
          .shadow = 14,
          .shine = 6,
          .shineColor = Mix(wood, Color{}, 0.35f)}},
        {Look::Button, button(sun)},
        {Look::MainButton, button(leaf)},
        {Look::DangerButton, button(Mix(rose, cream, 0.3f))},
        {Look::QuietButton, button(cream)},
        {Look::Field, {.color = Color{}, .radius = 24, .border = 4, .borderColor = sand}},
        {Look::Track, {.color = sand, .radius = 12}},
        {Look::Fill, {.color = leaf, .radius = 12}},
        {Look::Handle, {.color = Color{}, .radius = 30, .border = 5, .borderColor = leaf, .shadow = 8}},
        {Look::Bar, {.color = wood, .radius = 12}},
        {Look::Bubble, {.color = Color{}, .radius = 40, .border = 4, .borderColor = sky, .shadow = 16}},
        {Look::Badge, {.color = rose, .radius = 24, .border = 4, .borderColor = Color{}}},
        {Look::Shade, {.color = night.WithAlpha(0.55f)}},
    };
    // The enum's value is the index, the same that Of uses: Shade is 17, the last of 18 places. A
    // look without a row would keep a default Shape.
    for (auto& [look, shape] : drawn) shapes[std::size_t(look)] = shape;
    // Number alone brings an outline; the others keep a width of 0 and a transparent outline
    // colour.
    const std::pair<TextLook, TextStyle> written[] = {
        {TextLook::None, {.color = Color{}}},
        {TextLook::Body, {.size = 34, .color = ink}},
        {TextLook::Small, {.size = 26, .color = softInk}},
        {TextLook::Title, {.size = 52, .weight = Weight::Heavy, .color = ink}},
        {TextLook::Heading, {.size = 42, .weight = Weight::Bold, .color = ink}},
        {TextLook::Button, {.size = 38, .weight = Weight::Bold, .color = ink}},
        {TextLook::Hint, {.size = 34, .color = softInk}},
        {TextLook::Number, {.size = 40, .weight = Weight::Heavy, .color = paper, .outlineColor = ink, .outline = 4}},
        {TextLook::Light, {.size = 38, .weight = Weight::Bold, .color = paper}},
    };
    for (auto& [look, style] : written) texts[std::size_t(look)] = style;
    // A material carries a face colour and an outline. Its size is therefore set to 0, where
    // TextStyle would otherwise put 36.
    auto outlined = [](Color face, Color around) {
        return TextStyle{.size = 0, .color = face, .outlineColor = around, .outline = 4};
    };
    // Four of them have a paper face and differ in the outline; Blush turns this round, with a
    // rose face and a pale outline. The names are the keys by which layouts ask, so renaming one
    // breaks the layouts that use it.
    materials = {
        {"Pink", outlined(paper, rose)},
        {"Gold", outlined(paper, Darker(sun, 0.3f))},
        {"Green", outlined(paper, Darker(leaf, 0.25f))},
        {"Brown", outlined(paper, ink)},
        {"Blush", outlined(rose, Mix(paper, rose, 0.25f))},
    };
}

}  // namespace engine
