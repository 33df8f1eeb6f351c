// Tells which kinds of characters a text holds. Each test asks for at least one of its kind.
#pragma once
#include <string_view>

namespace Nuvo::StringValidateUtility {

enum class FH { Full, Half, Any };

bool IsInKataKana(std::string_view self, FH width = FH::Any);
bool IsInLargeAlphabet(std::string_view self, FH width = FH::Any);
bool IsInSmallAlphabet(std::string_view self, FH width = FH::Any);
bool IsInAlphabet(std::string_view self, FH width = FH::Any);
bool IsInNumber(std::string_view self, FH width = FH::Any);
bool IsInSpace(std::string_view self, FH width = FH::Any);
bool IsInSlash(std::string_view self, FH width = FH::Any);
bool IsInBackSlash(std::string_view self, FH width = FH::Any);
inline bool IsInBackSlashAndSlash(std::string_view self, FH width = FH::Any) {
    return IsInSlash(self, width) || IsInBackSlash(self, width);
}
bool IsInSingleQuote(std::string_view self, FH width = FH::Any);
bool IsInDoubleQuote(std::string_view self, FH width = FH::Any);
bool IsInGraveAccent(std::string_view self, FH width = FH::Any);
bool IsInHiragana(std::string_view self);
bool IsInKana(std::string_view self);
bool IsInTenji(std::string_view self);
// Katakana, a letter or a digit of that width, or a space of it if that counts.
bool IsInFH(std::string_view self, FH width, bool checkSpace);
inline bool IsInHalf(std::string_view self, bool checkSpace) { return IsInFH(self, FH::Half, checkSpace); }
inline bool IsInFull(std::string_view self, bool checkSpace) { return IsInFH(self, FH::Full, checkSpace); }

// A regular expression finds something in it. Throws std::regex_error for a pattern that is none.
bool IsInRegular(std::string_view self, std::string_view regular);
// The whole text is an address such as name@example.com.
bool IsEmail(std::string_view self);

}  // namespace Nuvo::StringValidateUtility
