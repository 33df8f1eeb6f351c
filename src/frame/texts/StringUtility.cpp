/*
 * Cuts and recases texts on copies, so the caller's text stays as it was. The functions in Nuvo
 * lean on OneCharToUpper from the global namespace, hence the leading "::" in their calls.
 */
#include "frame/texts/StringUtility.h"

#include <algorithm>
#include <cctype>

namespace Nuvo::StringUtility {

static std::string Without(std::string text, std::string_view part) {
    // The search goes on where the part was cut out, so a match that only the cut brings together
    // stays: "(Clo(Clone)ne)" becomes "(Clone)". The part must not be empty, or the loop would
    // never end.
    for (std::size_t at = text.find(part); at != text.npos; at = text.find(part, at)) text.erase(at, part.size());
    return text;
}

std::string RemoveClone(std::string_view text) { return Without(std::string(text), "(Clone)"); }

std::string ToSingleLine(std::string_view text) { return Without(Without(std::string(text), "\\n"), "\n"); }

std::string GetClassName(std::string_view path, std::string_view suffix) {
    std::string name(path);
    for (std::size_t at = name.find('/'); at != name.npos; at = name.find('/', at)) {
        name.erase(at, 1);
        // After the erasure `at` is the letter that followed the slash.
        if (at + 1 < name.size()) name = ::StringUtility::OneCharToUpper(std::move(name), at);  // a last letter stays
    }
    // This comes before the first letter is raised, so that "_shop" gives "Shop".
    std::erase_if(name, [](unsigned char c) { return !std::isalnum(c); });
    return ::StringUtility::OneCharToUpper(std::move(name), 0).append(suffix);
}

}  // namespace Nuvo::StringUtility

std::string StringUtility::OneCharToUpper(std::string text, std::size_t index) {
    if (index < text.size()) text[index] = char(std::toupper(static_cast<unsigned char>(text[index])));
    return text;
}

std::string StringUtility::NameSpaceToPathFormat(std::string name) {
    std::replace(name.begin(), name.end(), '.', '/');
    return name;
}
