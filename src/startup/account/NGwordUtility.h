// Decides whether what a player typed may be a name.
#pragma once
#include <string>
#include <string_view>

#include "engine/core/Describe.h"

namespace ZQ {

enum class ENgWord {
    Success = 0,
    Space = 1,             // nothing, or white space in it
    InvalidCharacter = 2,  // a word that the game does not want
    Surrogate = 3,         // a letter that not every player can see
};
DESCRIBED_ENUM(ENgWord)

class NGwordUtility {
  public:
    static ENgWord IsNGword(std::string_view text);
    static bool isInvalidText(std::string_view text);
    // Digits and letters of ASCII only; an empty text passes.
    static bool IsAlphanumeric(std::string_view text);
    // The reason as the player reads it.
    static std::string Text(ENgWord result);
};

}  // namespace ZQ
