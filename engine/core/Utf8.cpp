/*
 * Turns numbers into UTF-8 bytes and back. The reader drops a single byte on any fault, so each
 * later byte still gets its turn as a lead, and Utf8Size measures by running that reader on its
 * own copy of the view.
 */
#include "engine/core/Utf8.h"

namespace engine {

void AppendUtf8(std::string& out, unsigned c) {
    if (c > 0x10FFFF || (c >= 0xD800 && c < 0xE000)) c = NoCharacter;
    if (c < 0x80) {
        out += char(c);
    } else if (c < 0x800) {
        out += {char(0xC0 | c >> 6), char(0x80 | (c & 0x3F))};
    } else if (c < 0x10000) {
        // 0x20AC becomes E2 82 AC.
        out += {char(0xE0 | c >> 12), char(0x80 | (c >> 6 & 0x3F)), char(0x80 | (c & 0x3F))};
    } else {
        out += {char(0xF0 | c >> 18), char(0x80 | (c >> 12 & 0x3F)), char(0x80 | (c >> 6 & 0x3F)),
                char(0x80 | (c & 0x3F))};
    }
}

std::size_t Utf8Size(std::string_view text) {
    const std::size_t before = text.size();
    if (before) TakeUtf8(text);
    return before - text.size();
}

unsigned TakeUtf8(std::string_view& text) {
    const unsigned lead = (unsigned char)text[0];
    const std::size_t size = lead < 0x80 ? 1 : lead >= 0xF0 ? 4 : lead >= 0xE0 ? 3 : 2;
    // The smallest number that needs each size, so an overlong form is refused: E0 80 AF makes
    // 0x2F, which is below 0x800.
    static constexpr unsigned least[] = {0, 0, 0x80, 0x800, 0x10000};
    unsigned c = size == 1 ? lead : lead & (0x7Fu >> size);
    bool right = lead < 0x80 || (lead >= 0xC2 && lead <= 0xF4 && text.size() >= size);
    for (std::size_t i = 1; right && i < size; ++i) {
        right = ((unsigned char)text[i] & 0xC0) == 0x80;
        c = c << 6 | ((unsigned char)text[i] & 0x3F);
    }
    right = right && c >= least[size] && c <= 0x10FFFF && (c < 0xD800 || c > 0xDFFF);
    text.remove_prefix(right ? size : 1);
    return right ? c : NoCharacter;
}

}  // namespace engine
