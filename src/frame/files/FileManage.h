// Files that the game can do without: downloads, caches, exports. A failure is logged and gives nothing, so that
// callers need no test of their own. The engine's own calls tell what went wrong.
#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace GameEngine::IO::FileManage {

// Make the file's folders first.
bool WriteAllBytes(const std::string& path, std::string_view bytes);
bool AppendAllText(const std::string& path, std::string_view text);

// Empty for a file that is missing or cannot be read.
std::string ReadString(const std::string& path);
std::vector<std::string> ReadLines(const std::string& path);
// None for such a file.
std::optional<std::string> ReadBytes(const std::string& path);

// The full paths of what lies directly in the folder.
std::vector<std::string> GetFiles(const std::string& folder);
std::vector<std::string> GetDirectories(const std::string& folder);
// Adds all files of the folder and below it whose names end in that way, or all others.
void GetFilesInDirectories(const std::string& folder, std::vector<std::string>& files, std::string_view fileType,
                           bool isEndsWith);
// Never replaces a file: then, and at any other failure, it throws.
void CopyFile(const std::string& from, const std::string& to);

// A folder with everything below it; files that are there already are replaced.
bool CopyFolder(const std::string& from, const std::string& to);

}  // namespace GameEngine::IO::FileManage
