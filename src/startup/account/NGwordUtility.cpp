/*
 * Judges a name in a fixed order: empty, then letters outside the allowed set, then white space,
 * then the master's list of unwanted words. The text is decoded from UTF-8 into wide letters, on
 * which the later checks work, and put into small letters before the word list is asked. The first
 * check that fails gives the result. IsAlphanumeric stands apart and looks at plain bytes.
 */
#include "startup/account/NGwordUtility.h"

#include <bitset>
#include <regex>

#include "engine/core/Files.h"
#include "engine/core/Utf8.h"
#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "master/SystemRows.h"

namespace ZQ {

DESCRIBE_ENUM(ENgWord, Success, Space, InvalidCharacter, Surrogate)

static std::wstring Letters(std::string_view text) {
    std::wstring letters;
    while (!text.empty()) letters += wchar_t(engine::TakeUtf8(text));
    return letters;
}

namespace {
// The letters that every player's device can show; the file lists them all.
struct Allowed {
    Allowed() {
        // The set has room for letters below 0x10000 only; isInvalidText refuses the higher ones
        // without looking here.
        for (wchar_t letter : Letters(engine::ReadResource("Texts/NameLetters.txt").text))
            if (letter < 0x10000) set[std::size_t(letter)] = true;
        // White space counts as allowed so that IsNGword gets past isInvalidText and can answer
        // Space; otherwise a name like "a b" might be reported as Surrogate.
        for (wchar_t letter : {L'\n', L'\r', L' ', L'\u3000'}) set[std::size_t(letter)] = true;
    }
    std::bitset<0x10000> set;
};
}  // namespace

// Latin, full-width Latin, Greek and Cyrillic: all capitals among the allowed letters.
static wchar_t ToLower(wchar_t c) {
    // This Cyrillic capital lies outside the main block and is 0x50 from its small letter. In the
    // ranges below the distance is 0x20, as from 0x410 to 0x430.
    if (c == 0x401) return 0x451;
    const bool plain = (c >= L'A' && c <= L'Z') || (c >= 0xFF21 && c <= 0xFF3A) || (c >= 0x391 && c <= 0x3A9) ||
                       (c >= 0x410 && c <= 0x42F);
    return plain ? c + 0x20 : c;
}

// The text arrives in small letters, but the row's word is used as it stands: a plain word with a
// Latin capital in it would not be found.
static bool Hits(const MNgWord& row, const std::wstring& text) {
    const std::wstring word = Letters(row.word);
    // An empty word is found in every text and would refuse every name.
    if (word.empty()) return false;
    if (!row.is_regular) return text.find(word) != text.npos;
    try {
        // Searches anywhere in the text, so a pattern meant for the whole name needs its own
        // anchors.
        return std::regex_search(text, std::wregex(word));
    } catch (const std::regex_error& e) {  // one bad row does not open the door for the others
        GDebug::Error.LogFormat("NG word {0}: {1}", row.word, e.what());
        return false;
    }
}

ENgWord NGwordUtility::IsNGword(std::string_view text) {
    if (text.empty()) {
        GDebug::Info.Log("null empty : Input PlayrName ");
        return ENgWord::Space;
    }
    if (isInvalidText(text)) return ENgWord::Surrogate;
    std::wstring lower = Letters(text);
    if (lower.find_first_of(L" \u3000\n\r") != lower.npos) return ENgWord::Space;
    std::transform(lower.begin(), lower.end(), lower.begin(), ToLower);
    const auto hit = MasterDataManage::Get<MNgWord>([&](const MNgWord& row) { return Hits(row, lower); });
    return hit ? ENgWord::InvalidCharacter : ENgWord::Success;
}

bool NGwordUtility::isInvalidText(std::string_view text) {
    const auto& allowed = engine::The<Allowed>().set;
    const std::wstring letters = Letters(text);
    // The size is tested before the set is asked, which keeps the index within the bitset.
    const auto invalid =
        std::ranges::find_if(letters, [&](wchar_t c) { return c >= 0x10000 || !allowed[std::size_t(c)]; });
    if (invalid == letters.end()) return false;
    std::string shown;
    engine::AppendUtf8(shown, unsigned(*invalid));
    GDebug::Editor.LogFormat("Invalid char [{0}]", shown);
    if (*invalid >= 0x10000) GDebug::Editor.Log("異なればサロゲートペアか結合文字が含まれていると判断する");
    return true;
}

bool NGwordUtility::IsAlphanumeric(std::string_view text) {
    // Bytes of a letter beyond ASCII lie outside these ranges, so one such letter fails the text.
    const bool isPlain = std::all_of(text.begin(), text.end(), [](char c) {
        return (c >= '0' && c <= '9') || (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
    });
    if (!isPlain) GDebug::Editor.Log("Error Friend Serach IsAlphanumeric");
    return isPlain;
}

// The key is built from the enumerator's name, as in NgWordIsSpace; renaming an enumerator needs
// the text's key renamed with it.
std::string NGwordUtility::Text(ENgWord result) { return Localized("NgWordIs" + engine::NameOf(result)); }

}  // namespace ZQ
