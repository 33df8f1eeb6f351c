// Text broken into lines: which letters there are, in which style, and where they stand.
#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/media/Fonts.h"
#include "engine/media/Sprite.h"

namespace engine {

enum class LineEnd { None, InWord, BetweenWords, AfterParticle, AfterPhrase };

struct Letter {
    char32_t code = 0;  // 0xfffc: a sprite
    float size = 0;     // in units
    Weight weight = Weight::Medium;
    Color color{-1, -1, -1, 1};  // negative: the label's
    int link = -1;
    SpritePtr sprite;
    float lead = 0;                  // free room before it
    float lineHeight = 0;            // 0: follows from the size
    LineEnd ending = LineEnd::None;  // of a line before it
    float x = 0, width = 0;
    // Its pictures, as long as the fonts keep them.
    const Patch* face = nullptr;
    const Patch* around = nullptr;
};

struct TextLine {
    int first, end;
    float width, top, height, baseline;  // downward from the upper edge of the text
};

struct TextRequest {
    std::string text;
    bool markup = true, wrap = true, ellipsis = false, autoSize = false;
    float size = 36, minSize = 18, lineSpacing = 0, characterSpacing = 0;
    Weight weight = Weight::Medium;
    Vec2 room;  // 0: no limit
};

class TextLayout {
  public:
    TextLayout() = default;
    explicit TextLayout(TextRequest request);

    std::vector<Letter> letters;
    std::vector<TextLine> lines;
    std::vector<std::string> links;
    Vec2 size;

    TextRequest asked;
    // What the letters' pictures were made for.
    float drawnScale = 0, drawnOutline = 0;
    int generation = -1;

  private:
    void Read(std::string_view text);
    bool ReadTag(std::string_view tag);
    void Measure();
    void Break();
    float PlaceLetters(int first, int end);
    void BreakParagraph(int first, int end, float room);
    void EndLine(int first, int end, float width);
    bool Fits() const;
    void Shrink();
    void Shorten();

    // The styles that are open, the innermost last.
    std::vector<float> sizes;
    std::vector<Color> colors;
    std::vector<Weight> weights;
    int link = -1;
    float lead = 0, lineHeight = 0;
};

}  // namespace engine
