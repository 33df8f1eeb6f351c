// Text on the canvas. Tags change it on the way: <color=#rrggbb>, <color=red>, <size=40>, <size=80%>, <b>, <space=20>,
// <line-height=50>, <sprite name=gem>, <link=id>, <br>; </color> and the like end them. Anything else in angle brackets
// is shown as it stands. What players typed is shown with richText off.
#pragma once
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Layout.h"
#include "engine/canvas/Theme.h"

namespace engine {

class TextLayout;

enum class Overflow { Show, Ellipsis };
DESCRIBED_ENUM(Overflow)

class Label : public Graphic {
  public:
    Label();
    ~Label() override;

    std::string text;
    bool richText = true;
    // Gives size, weight and colours, as far as they are not set here. A colour below 0 is not set.
    TextLook look = TextLook::Body;
    static constexpr Color OfLook{-1, -1, -1, 1};
    Color FaceColor() const;
    std::string material;  // a named colour and outline of the theme
    float fontSize = 0;
    bool bold = false;
    float outline = 0;
    Color outlineColor = OfLook;
    Align alignment = Align::MiddleCenter;
    bool wrap = true;
    Overflow overflow = Overflow::Show;
    bool autoSize = false;  // shrinks until it fits, down to minSize
    float minSize = 18;
    float lineSpacing = 0;       // more room between lines, as a share of their height
    float characterSpacing = 0;  // and after each letter, as a share of its size

    // Shows only the first letters; -1 shows all. A tag is never shown in part, a sprite counts as one letter.
    int maxVisible = -1;
    int LetterCount();
    std::string PlainText();

    // How large the text is in lines no longer than `width`; 0: as long as they are.
    Vec2 Measure(float width = 0);
    // The id of the link at a pixel of the screen; empty where there is none.
    std::string LinkAt(Vec2 pixel);
    // Where the caret stands before a letter, and before which letter a place is; in the label's own units.
    Box CaretAt(int letter);
    int LetterAt(Vec2 local);

    void Paint(Painter& painter, Box box) override;
    float PreferredWidth() override { return Measure().x; }
    float PreferredHeight(float width) override { return Measure(width).y; }
    DESCRIBED

  private:
    struct Pen;
    TextStyle Style() const;
    TextLayout& Lay(std::unique_ptr<TextLayout>& kept, Vec2 room, bool free);
    TextLayout& Laid();
    Vec2 Corner(const TextLayout& layout, Box box, std::size_t line) const;
    std::unique_ptr<TextLayout> laid, single;
};

// Hides the tags in a text from a label that reads them.
std::string WithoutMarkup(std::string_view text);

}  // namespace engine
