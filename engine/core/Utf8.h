// All text is UTF-8. These are for the few places that look at single characters.
#pragma once
#include <string>
#include <string_view>

namespace engine {

inline constexpr unsigned NoCharacter = 0xFFFD;

// Half of a UTF-16 pair, or a number outside Unicode, becomes NoCharacter.
void AppendUtf8(std::string& out, unsigned character);
// The bytes of the first character; a wrong byte counts as a character of its own.
std::size_t Utf8Size(std::string_view text);
// Takes the first character off a text that is not empty. A wrong byte gives NoCharacter.
unsigned TakeUtf8(std::string_view& text);

}  // namespace engine
