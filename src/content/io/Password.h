// Texts made by chance: for keys that only have to differ.
#pragma once
#include <string>
#include <vector>

namespace Nuvo::IO::Password {

enum class EPass { Number = 0, Aplhabet_Lower = 10, Aplhabet_Upper = 20, Symbol = 100 };

// Of digits and letters, unless other sets of characters are given.
std::string Create(int length, std::vector<EPass> pass = {});

}  // namespace Nuvo::IO::Password
