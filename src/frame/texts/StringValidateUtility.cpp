/*
 * Looks through UTF-8 text one character at a time and tells whether at least one lies in a given
 * range of code points. The named tests hand a half-width and a full-width range to Has, and the
 * broader ones combine them with "or". The regular expression and the address check go their own
 * ways. Nothing is stored between calls.
 */
#include "frame/texts/StringValidateUtility.h"

#include <cctype>
#include <regex>

#include "engine/core/Utf8.h"

namespace Nuvo::StringValidateUtility {

namespace {
// Both ends belong to the range.
struct Range {
    unsigned first, last;
};

// TakeUtf8 takes a character off the front of this local view, which moves the loop on and leaves
// the caller's view alone. An empty text has nothing and gives false.
bool Has(std::string_view text, Range range) {
    while (!text.empty()) {
        const unsigned c = engine::TakeUtf8(text);
        if (c >= range.first && c <= range.last) return true;
    }
    return false;
}

// Any passes both conditions, so a hit in either range will do; Half and Full each shut out the
// other's range.
bool Has(std::string_view text, FH width, Range half, Range full) {
    return (width != FH::Full && Has(text, half)) || (width != FH::Half && Has(text, full));
}
bool Has(std::string_view text, FH width, unsigned half, unsigned full) {
    return Has(text, width, Range{half, half}, Range{full, full});
}
}  // namespace

bool IsInKataKana(std::string_view t, FH w) { return Has(t, w, {0xFF71, 0xFF9E}, {0x30A2, 0x30FA}); }
bool IsInLargeAlphabet(std::string_view t, FH w) { return Has(t, w, {'A', 'Z'}, {0xFF21, 0xFF3A}); }
bool IsInSmallAlphabet(std::string_view t, FH w) { return Has(t, w, {'a', 'z'}, {0xFF41, 0xFF5A}); }
bool IsInAlphabet(std::string_view t, FH w) { return IsInLargeAlphabet(t, w) || IsInSmallAlphabet(t, w); }
bool IsInNumber(std::string_view t, FH w) { return Has(t, w, {'0', '9'}, {0xFF10, 0xFF19}); }
// Only these two blanks count: tabs and line feeds are no space here.
bool IsInSpace(std::string_view t, FH w) { return Has(t, w, ' ', 0x3000); }
bool IsInSlash(std::string_view t, FH w) { return Has(t, w, '/', 0xFF0F); }
bool IsInBackSlash(std::string_view t, FH w) { return Has(t, w, '\\', 0xFF3C); }
bool IsInSingleQuote(std::string_view t, FH w) { return Has(t, w, '\'', 0x2019); }
bool IsInDoubleQuote(std::string_view t, FH w) { return Has(t, w, '"', 0x201D); }
bool IsInGraveAccent(std::string_view t, FH w) { return Has(t, w, '`', 0xFF40); }
bool IsInHiragana(std::string_view t) { return Has(t, Range{0x3042, 0x3096}); }
// Katakana of either width will do, as the width defaults to Any.
bool IsInKana(std::string_view t) { return IsInHiragana(t) || IsInKataKana(t); }
bool IsInTenji(std::string_view t) { return Has(t, Range{0x2801, 0x28FF}); }

// One hit is enough, so a text with both "a" and "Ａ" is true for Half and for Full. Hiragana is
// not asked about and gives false by itself.
bool IsInFH(std::string_view t, FH w, bool checkSpace) {
    return IsInKataKana(t, w) || IsInAlphabet(t, w) || IsInNumber(t, w) || (checkSpace && IsInSpace(t, w));
}

bool IsInRegular(std::string_view self, std::string_view regular) {
    const auto letters = [](std::string_view text) {
        // Both sides are decoded first, so that a "." or a bracket in the pattern stands for a
        // character and not for one byte of it. The search may match anywhere; a pattern for the
        // whole text needs ^ and $.
        std::wstring all;
        while (!text.empty()) all += wchar_t(engine::TakeUtf8(text));
        return all;
    };
    return std::regex_search(letters(self), std::wregex(letters(regular)));
}

static bool IsWord(char c) { return std::isalnum(static_cast<unsigned char>(c)); }

bool IsEmail(std::string_view self) {
    const std::size_t at = self.find('@');
    // The first "@" divides the text, and something must stand before it. A second one falls into
    // the domain, where the loop below refuses it.
    if (at == 0 || at == self.npos) return false;
    for (char c : self.substr(0, at))
        if (!IsWord(c) && std::string_view(".!#$%&'*+/=?^_{|}~-`").find(c) == std::string_view::npos) return false;
    // Starting as if after a dot makes one rule cover three cases: "a@.b" and "a@b..c" fail in the
    // loop, "a@" fails at the end. "a@b" passes, since no dot is required.
    char before = '.';
    for (char c : self.substr(at + 1)) {
        if (c == '.' ? before == '.' : !IsWord(c) && c != '-') return false;
        before = c;
    }
    return before != '.';
}

}  // namespace Nuvo::StringValidateUtility
