#include "engine/canvas/TextLayout.h"

#include <array>

#include "engine/canvas/NamedColor.h"
#include "engine/core/App.h"
#include "engine/core/Describe.h"
#include "engine/core/Utf8.h"

namespace engine {

TextLayout::TextLayout(TextRequest request) : asked(std::move(request)) {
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
    if (tag == "b") return weights.push_back(std::max(asked.weight, Weight::Bold)), true;
    if (tag == "br") return Read("\n"), true;
    const auto equals = tag.find('=');
    if (equals == tag.npos) return false;
    const auto name = tag.substr(0, equals);
    const auto value = Unquoted(tag.substr(equals + 1));
    float length = 0;
    if (name == "color") {
        Color color = NamedColor(value);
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
        Read("\xef\xbf\xbc");
        letters.back().sprite = The<Sprites>().inText(std::string(value));
        if (!letters.back().sprite) letters.back().code = U'◆';  // something is meant to be seen there
        return true;
    }
    return false;
}

// ---- lines ----

static constexpr char32_t SpriteCode = 0xfffc;

void TextLayout::Measure() {
    auto& fonts = The<Fonts>();
    for (auto& l : letters) {
        if (l.code == '\n') continue;
        if (l.code == SpriteCode) {
            const Vec2 own = l.sprite ? l.sprite->Size() : Vec2{1, 1};
            l.width = l.size * 1.1f * (own.y > 0 ? own.x / own.y : 1);
        } else {
            l.width = l.size * (fonts.Advance(l.weight, l.code) + asked.characterSpacing);
        }
    }
}

// Japanese breaks between any two letters, but not before a closing mark and not after an opening one.
static bool IsWide(char32_t c) { return (c >= 0x2e80 && c < 0xfff0) || c >= 0x20000 || c == SpriteCode; }
static bool IsIn(char32_t c, std::u32string_view set) { return set.find(c) != set.npos; }
static bool MayBreak(char32_t before, char32_t after) {
    if (after == ' ' || after == '\n') return false;
    if (before == ' ' || before == 0x3000) return true;
    if (IsIn(after, U"、。，．・：；？！」』）】〕〉》’”ーぁぃぅぇぉっゃゅょァィゥェォッャュョ々…,.!?:;)]}%"))
        return false;
    if (IsIn(before, U"「『（【〔〈《‘“([{")) return false;
    return IsWide(before) || IsWide(after) || before == '-';
}

// How well a line ends there: not at all, within a word, between words, after a phrase. What is a word, the letters of
// Japanese tell only roughly: Chinese ones or katakana, and hiragana follow.
enum Ending { NoEnd, InWord, BetweenWords, AfterPhrase };
static Ending EndingAt(char32_t before, char32_t after) {
    if (!MayBreak(before, after)) return NoEnd;
    if (IsIn(before, U" \u3000、。！？…")) return AfterPhrase;
    const auto kind = [](char32_t c) {
        if (c >= 0x3041 && c < 0x30a0) return 'h';
        if (c >= 0x30a0 && c < 0x3100) return 'k';
        return c >= 0x3400 && c < 0xa000 ? 'c' : IsWide(c) ? 'w' : 'l';
    };
    const char left = kind(before), right = kind(after);
    if (before == U'を') return BetweenWords;
    if (IsIn(before, U"おご") || before == SpriteCode || left == 'l') return InWord;  // "お花", "3個"
    return right != 'h' && left != right ? BetweenWords : InWord;
}

void TextLayout::EndLine(int first, int end, float width) {
    float height = 0, ascent = 0, fixed = 0;
    auto take = [&](const Letter& l) {
        height = std::max(height, l.size * (Fonts::Ascent + Fonts::Descent));
        ascent = std::max(ascent, l.size * Fonts::Ascent);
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
    lines.push_back({first, end, width, top, room, top + (room - height) / 2 + ascent});
    size = {std::max(size.x, width), top + room};
}

void TextLayout::Break() {
    const float room = asked.wrap && asked.room.x > 0 ? asked.room.x + 0.01f : 1e9f;
    lines.clear();
    size = {};
    const int count = int(letters.size());
    for (int first = 0, end = 0; first < count; first = end) {
        while (end < count && letters[std::size_t(end++)].code != '\n') continue;
        BreakParagraph(first, end, room);
    }
    if (count == 0 || letters.back().code == '\n') EndLine(count, count, 0);
}

// Its lines end as well as they can, and the last one is no few letters, as long as that takes no further line.
void TextLayout::BreakParagraph(int first, int end, float room) {
    const std::size_t above = lines.size();
    const Vec2 sizeAbove = size;
    const auto within = [&](float width, int ending) {
        lines.resize(above);
        size = sizeAbove;
        BreakWithin(first, end, width, ending);
    };
    within(room, InWord);
    const std::size_t count = lines.size();
    if (count == above + 1) return;
    for (int ending : {AfterPhrase, BetweenWords, InWord})
        for (float less = room; less > room / 2; less -= asked.size / 2) {
            within(less, ending);
            if (lines.size() != count) break;
            if (lines.back().width >= 3.2f * letters[std::size_t(lines.back().first)].size) return;
        }
    within(room, InWord);
}

void TextLayout::BreakWithin(int first, int end, float room, int ending) {
    struct Stop {
        int at = 0;
        float width = 0;
    };
    std::array<Stop, AfterPhrase + 1> stops;  // the last one of each kind, or of a better one
    const auto isBlank = [](char32_t c) { return c == ' ' || c == 0x3000 || c == '\n'; };
    float x = 0, width = 0;  // the width is without the spaces at the end of the line
    for (int i = first; i < end; ++i) {
        const Letter& next = letters[std::size_t(i)];
        if (i > first)
            for (int kind = EndingAt(letters[std::size_t(i) - 1].code, next.code); kind > NoEnd; --kind)
                stops[std::size_t(kind)] = {i, width};
        if (!isBlank(next.code) && x + next.lead + next.width > room && i > first) {
            Stop stop = stops[InWord];
            for (int kind = BetweenWords; kind <= ending; ++kind)
                if (const Stop& better = stops[std::size_t(kind)]; better.at > first && better.width > room * 0.25f)
                    stop = better;
            if (stop.at <= first) stop = {i, width};  // a word longer than the line breaks anywhere
            EndLine(first, stop.at, stop.width);
            i = first = stop.at;
            x = width = 0;
        }
        Letter& l = letters[std::size_t(i)];
        l.x = x + l.lead;
        x = l.x + l.width;
        if (!isBlank(l.code)) width = x;
    }
    EndLine(first, end, width);
}

bool TextLayout::Fits() const {
    return (asked.room.x <= 0 || size.x <= asked.room.x + 0.5f) && (asked.room.y <= 0 || size.y <= asked.room.y + 0.5f);
}

void TextLayout::Shrink() {
    float scale = 1;
    const float least = asked.minSize / std::max(1.0f, asked.size);
    while (!Fits() && scale > least) {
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
    if (last + 1 == lines.size() && line.width <= asked.room.x) return;
    lines.resize(last);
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
        return c == '\n' || c == ' ' || reach() + dots.width > asked.room.x;
    };
    while (end > line.first && cut()) --end;
    dots.x = reach();
    letters.resize(std::size_t(end));
    letters.push_back(dots);
    size = last ? Vec2{size.x, lines.back().top + lines.back().height} : Vec2{};
    EndLine(line.first, end + 1, dots.x + dots.width);
}

}  // namespace engine
