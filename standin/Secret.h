// Ids that nobody can guess, and passwords that the players' file does not tell.
#pragma once
#include <string>

namespace standin {

// 32 hexadecimal digits from the system's own source.
std::string NewSecret();
std::string HashPassword(const std::string& password, const std::string& salt);

}  // namespace standin
