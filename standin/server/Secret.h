// Ids that nobody can guess, passwords that the players' file does not tell, and digests of files.
#pragma once
#include <string>

namespace standin {

// 32 hexadecimal digits from the system's own source.
std::string NewSecret();
// Takes as long wherever they differ.
bool IsSameSecret(const std::string& a, const std::string& b);
// MD5 in hexadecimal digits: it tells versions of a file apart, nothing more.
std::string Digest(const std::string& data);
std::string HashPassword(const std::string& password, const std::string& salt);

}  // namespace standin
