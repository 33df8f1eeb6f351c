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
    BreakWithin(room);
    // No paragraph ends with a few letters on a line of their own, as long as that takes no further line.
    const std::size_t count = lines.size();
    for (float less = room; EndsForlorn() && lines.size() == count && less > room / 2;) {
        less -= asked.size / 2;
        BreakWithin(less);
    }
    if (lines.size() != count || EndsForlorn()) BreakWithin(room);
}

bool TextLayout::EndsForlorn() const {
    for (std::size_t i = 1; i < lines.size(); ++i) {
        const TextLine& line = lines[i];
        const auto endsParagraph = [this](const TextLine& l) { return letters[std::size_t(l.end) - 1].code == '\n'; };
        if (!endsParagraph(lines[i - 1]) && (i + 1 == lines.size() || endsParagraph(line)) &&
            line.width < 3.2f * letters[std::size_t(line.first)].size)
            return true;
    }
    return false;
}

void TextLayout::BreakWithin(float room) {
    lines.clear();
    size = {};
    const int count = int(letters.size());
    int first = 0, may = -1;
    float x = 0, width = 0, widthAtMay = 0;  // widths without the spaces at the end of the line
    for (int i = 0; i < count; ++i) {
        Letter& l = letters[std::size_t(i)];
        if (i > first && MayBreak(letters[std::size_t(i) - 1].code, l.code)) may = i, widthAtMay = width;
        const bool blank = l.code == ' ' || l.code == 0x3000 || l.code == '\n';
        if (!blank && x + l.lead + l.width > room && i > first) {
            const bool whole = may > first;  // else a word longer than the line breaks anywhere
            EndLine(first, whole ? may : i, whole ? widthAtMay : width);
            i = first = whole ? may : i;
            may = -1;
            x = width = 0;
            letters[std::size_t(i)].x = letters[std::size_t(i)].lead;
            x = width = letters[std::size_t(i)].lead + letters[std::size_t(i)].width;
            continue;
        }
        l.x = x + l.lead;
        x = l.x + l.width;
        if (!blank) width = x;
        if (l.code == '\n') {
            EndLine(first, i + 1, width);
            first = i + 1;
            may = -1;
            x = width = 0;
        }
    }
    if (first < count || count == 0 || letters.back().code == '\n') EndLine(first, count, width);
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
