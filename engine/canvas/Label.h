// Text on the canvas. Tags change it on the way: <color=#rrggbb>, <color=red>, <size=40>, <size=80%>, <b>, <space=20>,
// <sprite=path>, <link=id>, <br>. An unknown tag is shown as it stands. What players typed is shown with richText off.
#pragma once
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Layout.h"
#include "engine/canvas/Theme.h"
#include "engine/media/Sprite.h"

namespace engine {

struct TextLayout;

enum class Overflow { Show, Ellipsis };
DESCRIBED_ENUM(Overflow)

class Label : public Graphic {
  public:
    Label();
    ~Label();

    std::string text;
    bool richText = true;
    TextLook look = TextLook::Body;  // gives size, weight and colours, as far as they are not set here
    float fontSize = 0;
    Weight weight = Weight::Regular;  // Regular: the look's
    std::string material;             // a named outline of the theme
    float outline = 0;
    Color outlineColor{0, 0, 0, 0};
    Align alignment = Align::MiddleCenter;
    bool wrap = true;
    Overflow overflow = Overflow::Show;
    bool autoSize = false;  // shrinks until it fits, down to minSize
    float minSize = 18;
    float lineSpacing = 0;  // more room between lines, as a share of the letter size

    // Shows only the first letters; -1 shows all. Tags and sprites never appear in part.
    int maxVisible = -1;
    int LetterCount();
    std::string PlainText();

    // How large the text would be, in lines no longer than `width` (0: as long as they are).
    Vec2 Measure(float width = 0);
    // The id of the link at a pixel of the screen; empty where there is none.
    std::string LinkAt(Vec2 pixel);
    // Where the caret stands before a letter, and which letter is nearest; in the label's own units.
    Box CaretAt(int letter);
    int LetterAt(Vec2 local);

    void Paint(Painter& painter, Box box) override;
    float PreferredWidth() override { return Measure().x; }
    float PreferredHeight(float width) override { return Measure(width).y; }
    DESCRIBED

  private:
    const TextLayout& Laid(Vec2 size);
    std::unique_ptr<TextLayout> laid, measured;
};

// Writes text so that a label shows it as it stands, tags and all.
std::string WithoutMarkup(std::string_view text);

}  // namespace engine
