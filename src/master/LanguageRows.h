// The tables of texts: a key, and the text in each language.
#pragma once
#include "master/IMData.h"

namespace Lumeria::IMaster::Language {

// A row that is found by a text key.
struct ILData : IMData {
    std::string key;
    std::string keyString() const override;
    DESCRIBED
};

}  // namespace Lumeria::IMaster::Language

namespace ZQ {

// A text of the game.
struct MLanguage : Lumeria::IMaster::Language::ILData {
    std::string japanese, english, chinese;
    DESCRIBED
};

// A text that is kept apart from the general ones.
struct MLocalLanguage : MLanguage {
    DESCRIBED
};

// A text that wins over those of the other two tables.
struct MMasterLanguage : MLanguage {
    DESCRIBED
};

}  // namespace ZQ
