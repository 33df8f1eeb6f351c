/*
 * Turns a text with markup into placed letters and lines. Read makes the letters in their styles,
 * Measure gives them widths and notes how well a line may end before them, and Break spreads them
 * over lines through BreakParagraph and EndLine. Shrink and Shorten then deal with what is larger
 * than the room. The steps all work on the same letters and lines, so their order in the
 * constructor matters: widths must stand before lines are broken, and letters are cut off last.
 */
#include "engine/canvas/TextLayout.h"

#include <array>

#include "engine/canvas/NamedColor.h"
#include "engine/core/App.h"
#include "engine/core/Describe.h"
#include "engine/core/Utf8.h"

namespace engine {

TextLayout::TextLayout(TextRequest request) : asked(std::move(request)) {
    // The first entry of these stacks is the style without tags. Close leaves it there, so back()
    // can be used at any time.
    sizes = {asked.size};
    weights = {asked.weight};
    colors = {Color{-1, -1, -1, 1}};
    Read(asked.text);
    Measure();
    Break();
    if (asked.autoSize) Shrink();
    if (asked.ellipsis) Shorten();
}

// ---- markup ----

void TextLayout::Read(std::string_view text) {
    while (!text.empty()) {
        if (asked.markup && text.front() == '<') {
            const auto end = text.find('>');
            // What is no tag loses just its '<' to the text, and reading goes on behind it. In "<3
            // <b>" the first try is "3 <b", which fails, and the real tag is still found.
            if (end != text.npos && ReadTag(text.substr(1, end - 1))) {
                text.remove_prefix(end + 1);
                continue;
            }
        }
        const char32_t code = TakeUtf8(text);
        if (code == '\r' || code == 0x200b || code == 0x2060 || code == 0xfeff) continue;  // nothing to see
        Letter letter;
        letter.code = code;
        letter.size = sizes.back();
        letter.weight = weights.back();
        letter.color = colors.back();
        letter.link = link;
        // Space from a tag belongs to the next letter alone, so it is used up here. Tags that
        // follow each other add theirs together.
        letter.lead = std::exchange(lead, 0.0f);
        letter.lineHeight = lineHeight;
        letters.push_back(std::move(letter));
    }
}

// "12", "12px", "50%" of `whole`. False when it is no number.
static bool ReadLength(std::string_view text, float whole, float& length) {
    float factor = 1;
    if (text.ends_with("px")) text.remove_suffix(2);
    if (text.ends_with("%")) text.remove_suffix(1), factor = whole / 100;
    float value = 0;
    // The comparison is turned round so that it refuses a value that is not a number too. `length`
    // is left as it was on failure. "50%" of a size of 40 becomes 20.
    if (!ReadText(typeOf<float>, &value, text) || !(std::abs(value) < 10000)) return false;
    length = value * factor;
    return true;
}

template <class T>
static bool Close(std::vector<T>& styles) {  // closing what was never opened changes nothing
    if (styles.size() > 1) styles.pop_back();
    return true;
}

static std::string_view Unquoted(std::string_view text) {
    if (text.size() >= 2 && (text.front() == '"' || text.front() == '\'') && text.back() == text.front())
        return text.substr(1, text.size() - 2);
    return text;
}

// Changes the style. False when there is no such tag; it is then text like any other.
bool TextLayout::ReadTag(std::string_view tag) {
    if (tag == "/size") return Close(sizes);
    if (tag == "/color") return Close(colors);
    if (tag == "/b") return Close(weights);
    if (tag == "/link") return link = -1, true;
    if (tag == "/line-height") return lineHeight = 0, true;
    // A text that is heavier than bold already doesn't get thinner by the tag.
    if (tag == "b") return weights.push_back(std::max(asked.weight, Weight::Bold)), true;
    if (tag == "br") return Read("\n"), true;
    const auto equals = tag.find('=');
    if (equals == tag.npos) return false;
    const auto name = tag.substr(0, equals);
    const auto value = Unquoted(tag.substr(equals + 1));
    float length = 0;
    if (name == "color") {
        Color color = NamedColor(value);
        // A negative red says that the name is not known; then the value is tried as a written
        // colour.
        if (color.r < 0 && !Color::Read(value, color)) return false;
        return colors.push_back(color), true;
    }
    if (name == "size") {
        if (!ReadLength(value, asked.size, length) || length <= 0) return false;
        return sizes.push_back(length), true;
    }
    if (name == "space") return ReadLength(value, asked.size, length) && (lead += length, true);
    if (name == "line-height") return ReadLength(value, asked.size, lineHeight);
    if (name == "link") return link = int(links.size()), links.emplace_back(value), true;
    if (name == "sprite" || name == "sprite name") {
        // Going through Read gives the sprite a letter with the current size, link and lead, which
        // is then the last one.
        Read("\xef\xbf\xbc");
        letters.back().sprite = The<Sprites>().inText(std::string(value));
        if (!letters.back().sprite) letters.back().code = U'◆';  // something is meant to be seen there
        return true;
    }
    return false;
}

// ---- lines ----

static constexpr char32_t SpriteCode = 0xfffc;

// Japanese breaks between any two letters, but not before a closing mark and not after an opening one.
static bool IsWide(char32_t c) { return (c >= 0x2e80 && c < 0xfff0) || c >= 0x20000 || c == SpriteCode; }
static bool IsIn(char32_t c, std::u32string_view set) { return set.find(c) != set.npos; }
static bool MayBreak(char32_t before, char32_t after) {
    // Spaces stay with the line before the break, where they don't count for its width.
    if (after == ' ' || after == '\n') return false;
    if (before == ' ' || before == 0x3000) return true;
    if (IsIn(after, U"、。，．・：；？！」』）】〕〉》’”ーぁぃぅぇぉっゃゅょァィゥェォッャュョ々…,.!?:;)]}%"))
        return false;
    if (IsIn(before, U"「『（【〔〈《‘“([{")) return false;
    return IsWide(before) || IsWide(after) || before == '-';
}

// How well a line ends there. What is a word, the letters of Japanese tell only roughly: Chinese ones or katakana, and
// hiragana follow, often with a particle at their end.
static LineEnd EndingAt(char32_t before, char32_t after) {
    if (!MayBreak(before, after)) return LineEnd::None;
    if (IsIn(before, U" \u3000、。！？…")) return LineEnd::AfterPhrase;
    const auto kind = [](char32_t c) {
        if (c >= 0x3041 && c < 0x30a0) return 'h';
        if (c >= 0x30a0 && c < 0x3100) return 'k';
        return c >= 0x3400 && c < 0xa000 ? 'c' : IsWide(c) ? 'w' : 'l';
    };
    const char left = kind(before), right = kind(after);
    // Asked before the kinds are compared, as this one ends a part of the sentence even when more
    // hiragana follow. Between "京" and "タ" the kinds differ and a word ends; between "東" and "京"
    // they are the same and none does.
    if (IsIn(before, U"を-")) return LineEnd::AfterParticle;
    if (IsIn(before, U"おご") || before == SpriteCode || left == 'l') return LineEnd::InWord;  // "お花", "3個"
    if (right == 'h' || left == right) return LineEnd::InWord;
    return IsIn(before, U"はがにでともへ") ? LineEnd::AfterParticle : LineEnd::BetweenWords;
}

void TextLayout::Measure() {
    auto& fonts = The<Fonts>();
    char32_t before = '\n';
    for (auto& l : letters) {
        // The ending belongs to the gap before the letter, so a line that ends at place i looks at
        // letter i, the first of the next line.
        l.ending = EndingAt(std::exchange(before, l.code), l.code);
        if (l.code == '\n') continue;
        if (l.code == SpriteCode) {
            const Vec2 own = l.sprite ? l.sprite->Size() : Vec2{1, 1};
            // A sprite is reckoned as 1.1 times the letter size high and keeps its proportions:
            // one twice as wide as high takes 44 at size 20.
            l.width = l.size * 1.1f * (own.y > 0 ? own.x / own.y : 1);
        } else {
            l.width = l.size * (fonts.Advance(l.weight, l.code) + asked.characterSpacing);
        }
    }
}

void TextLayout::EndLine(int first, int end, float width) {
    float height = 0, ascent = 0, fixed = 0;
    auto take = [&](const Letter& l) {
        height = std::max(height, l.size * (Fonts::Ascent + Fonts::Descent));
        ascent = std::max(ascent, l.size * Fonts::Ascent);
        // The last letter of the line decides, unlike the height and the ascent, which are the
        // largest of the line.
        fixed = l.lineHeight;
    };
    for (int i = first; i < end; ++i) take(letters[std::size_t(i)]);
    if (first == end) {  // an empty line is as high as what stands around it
        Letter empty;
        empty.size = first > 0 ? letters[std::size_t(first) - 1].size : asked.size;
        take(empty);
    }
    const float room = fixed > 0 ? fixed : height * (1 + asked.lineSpacing);
    const float top = lines.empty() ? 0 : lines.back().top + lines.back().height;
    // The difference between the line's room and its letters goes half above and half below them.
    // The top comes from the line before, so lines have to be added from first to last.
    lines.push_back({first, end, width, top, room, top + (room - height) / 2 + ascent});
    size = {std::max(size.x, width), top + room};
}

void TextLayout::Break() {
    // The small extra keeps rounding from breaking a line that fits exactly. Shrink calls this
    // again, hence the fresh start below.
    const float room = asked.wrap && asked.room.x > 0 ? asked.room.x + 0.01f : 1e9f;
    lines.clear();
    size = {};
    const int count = int(letters.size());
    for (int first = 0, end = 0; first < count; first = end) {
        while (end < count && letters[std::size_t(end++)].code != '\n') continue;
        BreakParagraph(first, end, room);
    }
    // An empty text has one empty line, and "a\n" has two, the second of them empty.
    if (count == 0 || letters.back().code == '\n') EndLine(count, count, 0);
}

static bool IsBlank(char32_t c) { return c == ' ' || c == 0x3000 || c == '\n'; }

// How wide the line is without the spaces at its end.
float TextLayout::PlaceLetters(int first, int end) {
    float x = 0, width = 0;
    for (int i = first; i < end; ++i) {
        Letter& l = letters[std::size_t(i)];
        l.x = x + l.lead;
        x = l.x + l.width;
        if (!IsBlank(l.code)) width = x;
    }
    return width;
}

// In as few lines as it takes, which end as well as they can and are no few letters.
void TextLayout::BreakParagraph(int first, int end, float room) {
    // A search for the best way from the start to the end of the paragraph. Each place that a line
    // can end at keeps the best way to it; lines are tried from there to later places, and the
    // ways are followed back from the end.
    if (const float width = PlaceLetters(first, end); width <= room) return EndLine(first, end, width);
    struct Way {  // the best one to a place where a line may end
        int lines = 0, from = 0;
        float cost = 0;
    };
    std::vector<Way> ways(std::size_t(end - first) + 1);
    const auto to = [&](int place) -> Way& { return ways[std::size_t(place - first)]; };
    const auto endLine = [&](int from, int place, float width, LineEnd ending) {
        // Indexed by LineEnd, so the costs must stay in the order of its values. A line that is
        // half empty costs 4 * 0.25 = 1 more, except the last one, which may be short. At size 20
        // a line below 64 costs 5 more.
        constexpr float Costs[] = {0, 10, 4, 2, 0}, FewLetters = 5, Free = 4;
        Way way{to(from).lines + 1, from, to(from).cost + Costs[int(ending)]};
        if (width < 3.2f * letters[std::size_t(from)].size) way.cost += FewLetters;
        if (place < end) way.cost += Free * (1 - width / room) * (1 - width / room);
        Way& best = to(place);
        // The number of lines is compared first; cost decides between ways with equally many.
        if (best.lines == 0 || std::pair(way.lines, way.cost) < std::pair(best.lines, best.cost)) best = way;
    };
    for (int from = first; from < end; ++from) {
        // No line ends here, so none can start here.
        if (from > first && to(from).lines == 0) continue;
        float x = 0, width = 0;
        bool mayEnd = false;
        int i = from;
        for (; i < end; ++i) {
            const Letter& l = letters[std::size_t(i)];
            if (i > from && l.ending != LineEnd::None) endLine(from, i, width, l.ending), mayEnd = true;
            x += l.lead + l.width;
            if (IsBlank(l.code)) continue;
            // The first letter is taken even when it is wider than the room. So a line has at
            // least one letter, and the end is reached.
            if (x > room && i > from) {
                if (!mayEnd) endLine(from, i, width, LineEnd::InWord);  // a word longer than the line breaks anywhere
                break;
            }
            width = x;
        }
        if (i == end) endLine(from, end, width, LineEnd::AfterPhrase);
    }
    std::vector<int> ends;
    // Collected from the end to the start and then taken from the back, which gives EndLine its
    // lines in order. PlaceLetters runs again, since x was set for one single long line before.
    for (int place = end; place > first; place = to(place).from) ends.push_back(place);
    for (int from = first; !ends.empty(); from = ends.back(), ends.pop_back())
        EndLine(from, ends.back(), PlaceLetters(from, ends.back()));
}

bool TextLayout::Fits() const {
    // A room of 0 or less is no limit in that direction.
    return (asked.room.x <= 0 || size.x <= asked.room.x + 0.5f) && (asked.room.y <= 0 || size.y <= asked.room.y + 0.5f);
}

void TextLayout::Shrink() {
    float scale = 1;
    const float least = asked.minSize / std::max(1.0f, asked.size);
    while (!Fits() && scale > least) {
        // The last step is made smaller to land on the least size: from 40 down to 20 it takes
        // eleven steps of 0.94 and one of about 0.99. Widths grow evenly with the size, so Measure
        // isn't needed again, but the breaks are, as more letters fit on a line.
        const float step = std::max(0.94f, least / scale);
        scale *= step;
        for (auto& l : letters) l.size *= step, l.width *= step, l.lead *= step, l.lineHeight *= step;
        Break();
    }
}

// Cuts off what does not fit and says so with an ellipsis.
void TextLayout::Shorten() {
    if (Fits() || letters.empty()) return;
    std::size_t last = 0;
    while (last + 1 < lines.size() && lines[last + 1].top + lines[last + 1].height <= asked.room.y + 0.5f) ++last;
    TextLine line = lines[last];
    // The last line was reached and is narrow enough, so there is nothing to cut.
    if (last + 1 == lines.size() && line.width <= asked.room.x) return;
    lines.resize(last);
    // The ellipsis takes the style of the line's last letter, its link included.
    Letter dots = letters[std::size_t(std::max(line.first, line.end - 1))];
    dots.code = U'…';
    dots.sprite = nullptr;
    dots.lead = 0;
    dots.width = dots.size * The<Fonts>().Advance(dots.weight, dots.code);
    int end = line.end;
    auto reach = [&] {
        return end > line.first ? letters[std::size_t(end) - 1].x + letters[std::size_t(end) - 1].width : 0;
    };
    auto cut = [&] {
        const char32_t c = letters[std::size_t(end) - 1].code;
        // Line ends and spaces go first, so that the ellipsis stands right behind a letter. With a
        // room of 100 and dots of 20, letters go until the rest reaches to 80 at most.
        return c == '\n' || c == ' ' || reach() + dots.width > asked.room.x;
    };
    while (end > line.first && cut()) --end;
    dots.x = reach();
    letters.resize(std::size_t(end));
    letters.push_back(dots);
    // The height goes back to the lines that are kept, and EndLine adds the shortened one. The
    // width stays that of the widest line before the cut if other lines remain.
    size = last ? Vec2{size.x, lines.back().top + lines.back().height} : Vec2{};
    EndLine(line.first, end + 1, dots.x + dots.width);
}

}  // namespace engine
