// Bytes as text, and bytes made small.
#pragma once
#include <string>
#include <string_view>

namespace Nuvo::IO::FileManager {

namespace Base64 {

std::string ToEncode(std::string_view bytes);
std::string ToDecode(std::string_view text);  // throws std::invalid_argument

}  // namespace Base64

namespace GZip {

std::string Compress(std::string_view bytes);
std::string Decompress(std::string_view bytes);  // throws std::runtime_error

}  // namespace GZip

}  // namespace Nuvo::IO::FileManager
