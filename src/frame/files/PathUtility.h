// Paths and their extensions.
#pragma once
#include <string>

namespace Nuvo::IO::PathUtility {

// "a/b.c.png" becomes "a/b.c".
std::string GetFilePathWithoutExtension(const std::string& path);
// Adds the extension, with or without its dot, to a path that has none.
std::string IfAddExtension(const std::string& path, const std::string& extension);

}  // namespace Nuvo::IO::PathUtility
