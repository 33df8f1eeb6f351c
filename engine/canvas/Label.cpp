/*
 * Shows styled text and answers where its letters, links and caret positions are. Style merges the
 * theme's look, a named material and the label's own settings, while Lay breaks the text into
 * lines and keeps the result until something that shapes it changes. Paint, LinkAt, CaretAt and
 * LetterAt place the lines through the same Corner, so places that are asked for agree with what
 * is drawn. Two layouts are kept: laid for the room given and single for the text unwrapped.
 */
#include "engine/canvas/Label.h"

#include "engine/canvas/Painter.h"
#include "engine/canvas/TextLayout.h"
#include "engine/core/App.h"
#include "engine/core/Utf8.h"

namespace engine {

DESCRIBE_ENUM(Overflow, Show, Ellipsis)
DESCRIBE_LAYOUT(Label, Graphic,
                FIELDS(text, richText, look, material, fontSize, bold, outline, outlineColor, alignment, wrap, overflow,
                       autoSize, minSize, lineSpacing, characterSpacing, maxVisible),
                ACTIONS())

Label::Label() {
    // Red below 0 means not set, so Style takes the look's colour until someone sets one.
    color = OfLook;
    raycastTarget = false;
}
// Stands here because destroying the kept layouts needs the full TextLayout, which the header only
// declares.
Label::~Label() = default;

TextStyle Label::Style() const {
    auto& theme = The<Theme>();
    TextStyle style = theme.Of(look);
    // A name the theme does not know leaves the look as it is.
    if (!material.empty())
        if (auto found = theme.materials.find(material); found != theme.materials.end()) {
            style.color = found->second.color;
            style.outline = found->second.outline;
            style.outlineColor = found->second.outlineColor;
        }
    // Even an unset colour lends its alpha: with 0.5 the look's colour is half as opaque.
    if (color.r >= 0)
        style.color = color;
    else
        style.color.a *= color.a;
    if (fontSize > 0) style.size = fontSize;
    // Bold only raises the weight; a look that is heavier already keeps its own.
    if (bold) style.weight = std::max(style.weight, Weight::Bold);
    if (outline > 0) style.outline = outline;
    if (outlineColor.r >= 0) style.outlineColor = outlineColor;
    return style;
}

Color Label::FaceColor() const { return Style().color; }

// ---- layout: only what has changed is broken into lines again ----

TextLayout& Label::Lay(std::unique_ptr<TextLayout>& kept, Vec2 room, bool free) {
    const TextStyle& of = The<Theme>().Of(look);
    const float size = fontSize > 0 ? fontSize : of.size;
    const Weight weight = bold ? std::max(of.weight, Weight::Bold) : of.weight;
    const bool wraps = wrap && !free, dots = overflow == Overflow::Ellipsis && !free, fits = autoSize && !free;
    // Room that has no effect is zeroed so that it cannot spoil the comparison below: a wrapped
    // label growing from 300 by 40 to 300 by 80 keeps its lines. Ellipsis and autoSize need the
    // height as well.
    if (!dots && !fits) room = {wraps ? room.x : 0, 0};
    if (kept) {
        const TextRequest& r = kept->asked;
        // Whatever else shapes the lines must be added to this comparison, or a stale layout is
        // returned. Colours and outline are left out, since they are applied when drawing.
        if (r.text == text && r.room == room && r.size == size && r.weight == weight && r.markup == richText &&
            r.wrap == wraps && r.ellipsis == dots && r.autoSize == fits && r.minSize == minSize &&
            r.lineSpacing == lineSpacing && r.characterSpacing == characterSpacing)
            return *kept;
    }
    kept = std::make_unique<TextLayout>(
        TextRequest{text, richText, wraps, dots, fits, size, minSize, lineSpacing, characterSpacing, weight, room});
    return *kept;
}

TextLayout& Label::Laid() { return Lay(laid, node->GetRect() ? node->GetRect()->Size() : Vec2{}, false); }

Vec2 Label::Measure(float width) {
    // The unwrapped size has its own layout, so asking for it does not throw away the wrapped one.
    if (width <= 0 || !wrap) return Lay(single, {}, true).size;
    const Vec2 one = Lay(single, {}, true).size;
    if (one.x <= width) return one;
    // With neither ellipsis nor autoSize, a later Laid of the same width finds these lines ready.
    return Lay(laid, {width, 0}, false).size;
}

int Label::LetterCount() { return int(Laid().letters.size()); }

std::string Label::PlainText() {
    std::string plain;
    for (auto& letter : Laid().letters) AppendUtf8(plain, letter.code);
    return plain;
}

// The upper left corner of a line's text.
Vec2 Label::Corner(const TextLayout& layout, Box box, std::size_t line) const {
    const float x = float(int(alignment) % 3) / 2, y = float(int(alignment) / 3) / 2;
    return {box.min.x + (box.size.x - layout.lines[line].width) * x,
            box.Max().y - (box.size.y - layout.size.y) * y - layout.lines[line].top};
}

// ---- drawing ----

struct Label::Pen {
    Painter& painter;
    TextStyle style;
    Color tint;
    float scale;

    void Prepare(TextLayout& layout) const {
        auto& fonts = The<Fonts>();
        // The letters hold pointers to glyphs, which are fetched anew when the fonts' generation,
        // the scale or the outline's width differs.
        if (layout.generation == fonts.Generation() && layout.drawnScale == scale &&
            layout.drawnOutline == style.outline)
            return;
        // Noted before fetching: should that raise the generation, the next Prepare sees the
        // difference and fetches again.
        layout.generation = fonts.Generation();
        layout.drawnScale = scale;
        layout.drawnOutline = style.outline;
        for (auto& l : layout.letters) {
            l.face = l.around = nullptr;
            // Blanks and sprites have no glyph; the null pointers make Around and Face pass over
            // them.
            if (l.code <= ' ' || l.code == 0x3000 || l.sprite) continue;
            l.face = &fonts.Letter(l.weight, l.code, l.size * scale);
            if (style.outline > 0) l.around = &fonts.Letter(l.weight, l.code, l.size * scale, style.outline * scale);
        }
    }
    void Around(const Letter& l, Vec2 at) const {
        if (l.around) painter.Letter(*l.around, at, style.outlineColor * tint);
    }
    void Face(const Letter& l, Vec2 at) const {
        // A colour from a tag still takes the style's alpha, so coloured words fade with the rest.
        const Color face = l.color.r >= 0 ? l.color.WithAlpha(l.color.a * style.color.a) : style.color;
        if (l.face) painter.Letter(*l.face, at, face * tint);
        if (l.sprite) {
            const float high = l.size * 1.1f;
            // White leaves the picture its own colours; only alpha and tint act on it.
            painter.Draw(*l.sprite->picture, l.sprite->area, {{at.x, at.y - high * 0.18f}, {l.width, high}},
                         Color{1, 1, 1, style.color.a} * tint);
        }
        // The underline is drawn letter by letter: at size 50 it starts 7 below the baseline and
        // is 3 thick.
        if (l.link >= 0) painter.Fill({{at.x, at.y - l.size * 0.14f}, {l.width, l.size * 0.06f}}, face * tint);
    }
};

void Label::Paint(Painter& painter, Box box) {
    if (text.empty()) return;
    TextLayout& layout = Lay(laid, box.size, false);
    const Pen pen{painter, Style(), tint, painter.LetterScale()};
    pen.Prepare(layout);
    // The layout covers the whole text, so letters do not shift while more are revealed. With 5
    // shown and lines of letters 0 to 3 and 4 to 8, the second line draws one letter.
    const int shown = maxVisible < 0 ? int(layout.letters.size()) : maxVisible;
    auto each = [&](auto draw) {
        for (std::size_t n = 0; n < layout.lines.size(); ++n) {
            const TextLine& line = layout.lines[n];
            const Vec2 corner = Corner(layout, box, n);
            const float y = corner.y - (line.baseline - line.top);
            for (int i = line.first; i < std::min(line.end, shown); ++i) {
                const Letter& l = layout.letters[std::size_t(i)];
                (pen.*draw)(l, {corner.x + l.x, y});
            }
        }
    };
    // The outlines of the whole text come first, or one would cover the face of the letter before
    // it.
    if (pen.style.outline > 0) each(&Pen::Around);
    each(&Pen::Face);
}

// ---- places in the text ----

std::string Label::LinkAt(Vec2 pixel) {
    if (!node->GetRect()) return {};
    const Vec2 at = Canvas::ToLocal(*node, pixel);
    TextLayout& layout = Laid();
    for (std::size_t n = 0; n < layout.lines.size(); ++n) {
        const TextLine& line = layout.lines[n];
        const Vec2 corner = Corner(layout, node->GetRect()->Local(), n);
        // Heights grow upward, so a line reaches from its corner down by its height.
        if (at.y > corner.y || at.y < corner.y - line.height) continue;
        for (int i = line.first; i < line.end; ++i) {
            const Letter& l = layout.letters[std::size_t(i)];
            if (l.link >= 0 && at.x >= corner.x + l.x && at.x < corner.x + l.x + l.width)
                return layout.links[std::size_t(l.link)];
        }
    }
    return {};
}

Box Label::CaretAt(int letter) {
    TextLayout& layout = Laid();
    const Box box = node->GetRect() ? node->GetRect()->Local() : Box{};
    // Takes the last line that starts at or before the letter: with lines starting at 0 and 6,
    // caret 6 stands at the start of the second. The layout must have at least one line.
    std::size_t n = layout.lines.size() - 1;
    while (n > 0 && letter < layout.lines[n].first) --n;
    const TextLine& line = layout.lines[n];
    const Vec2 corner = Corner(layout, box, n);
    float x = 0;
    // The caret stands at the right edge of the letter before it; at the start of a line x stays
    // 0.
    if (letter > line.first && letter - 1 < line.end) {
        const Letter& before = layout.letters[std::size_t(letter) - 1];
        x = before.x + before.width;
    }
    return {{corner.x + x, corner.y - line.height}, {0, line.height}};
}

int Label::LetterAt(Vec2 at) {
    TextLayout& layout = Laid();
    const Box box = node->GetRect() ? node->GetRect()->Local() : Box{};
    // A place above the text falls to the first line and one below it to the last.
    std::size_t n = 0;
    while (n + 1 < layout.lines.size() && at.y < Corner(layout, box, n).y - layout.lines[n].height) ++n;
    const TextLine& line = layout.lines[n];
    const float x = at.x - Corner(layout, box, n).x;
    int i = line.first;
    // The middle of a letter decides: for one at 20 that is 10 wide, 24 is before it and 26 behind
    // it. A line break is not passed, so the caret stays on the line that was hit.
    while (i < line.end && layout.letters[std::size_t(i)].code != '\n' &&
           x > layout.letters[std::size_t(i)].x + layout.letters[std::size_t(i)].width / 2)
        ++i;
    return i;
}

std::string WithoutMarkup(std::string_view text) {
    // A joiner that nobody sees keeps a bracket from opening a tag.
    std::string safe;
    // Going byte by byte splits no letter, since in UTF-8 the byte of '<' does not occur inside a
    // longer sequence.
    for (char c : text) {
        safe += c;
        if (c == '<') safe += "\xe2\x81\xa0";
    }
    return safe;
}

}  // namespace engine
