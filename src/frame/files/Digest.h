// Digests, as hexadecimal digits in lower case.
#pragma once
#include <string>
#include <string_view>

namespace Nuvo::ByteUtility {

std::string Hash(std::string_view bytes);  // MD5: names things, protects nothing

}  // namespace Nuvo::ByteUtility

namespace GameEngine::IO::FileManage {

// SHA-1, as the lists of downloads have it. Of a file: empty when it is missing or cannot be read. Any thread may ask.
std::string GetFileHash(const std::string& path);
std::string GetDataHash(std::string_view bytes);

}  // namespace GameEngine::IO::FileManage

namespace Nuvo::Cipher::Hmacsha256 {

std::string ToEncoding(std::string_view bytes, std::string_view key);

}  // namespace Nuvo::Cipher::Hmacsha256
