// Paths and their extensions.
#pragma once
#include <string>
#include <vector>

namespace Nuvo::IO::PathUtility {

// "a/b.c.png" becomes "a/b.c".
std::string GetFilePathWithoutExtension(const std::string& path);
// Adds the extension, with or without its dot, to a path that has none.
std::string IfAddExtension(const std::string& path, const std::string& extension);

// "Assets/a.png" stands for "a.png" in the built-in content. Other paths stay as they are.
std::string ToFullPath(const std::string& path);
std::string ToAssetsPath(std::string fullPath);
// One after the other. Folders with which one ends and the next begins are written once: "/p/Assets" and "Assets/a.png"
// give "/p/Assets/a.png".
std::string Merge(const std::vector<std::string>& paths);

bool IsMeta(const std::string& filePath);
enum FileAttributes { ReadOnly = 1, Hidden = 2 };
// False for a file that is missing, or has not all of them.
bool IsAttributes(const std::string& filePath, int fileAttributes);

}  // namespace Nuvo::IO::PathUtility
