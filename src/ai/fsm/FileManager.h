// Files and folders for the tools around the state machines. What the file system refuses is thrown as a
// std::filesystem::filesystem_error.
#pragma once
#include <filesystem>
#include <optional>
#include <string>
#include <vector>

namespace Graywick::AI::FSM::FileManager {

using Path = std::filesystem::path;
enum class SearchOption { TopDirectoryOnly, AllDirectories };

// ---- folders ----
bool DirectoryExisting(const Path& path);
// With its parents.
void CreateDirectory(const Path& path);
inline void CreateDirectoryIfNotExisting(const Path& path) { CreateDirectory(path); }
void DeleteEmptyDirectory(const Path& path);
void DeleteDirectoryWithSubDirctorysAndFiles(const Path& path);
inline void DeleteFolder(const Path& path) { DeleteDirectoryWithSubDirctorysAndFiles(path); }
void DirectoryCopy(const Path& sourceDirName, const Path& destDirName, bool copySubDirs);
// Sorted. In the pattern of a name, * stands for any letters and ? for one.
std::vector<std::string> GetFiles(const Path& path, const std::string& searchPattern, SearchOption searchOption);
std::vector<std::string> GetDirectories(const Path& path, const std::string& searchPattern, SearchOption searchOption);

// ---- files; writing makes the folder, and replaces what is there ----
bool Exists(const Path& path);
inline std::filesystem::directory_entry GetFileInfo(const Path& path) { return std::filesystem::directory_entry(path); }
std::string ReadBytes(const Path& path);
// As UTF-8, which it is taken to be unless a byte-order mark says UTF-16.
std::string ReadString(const Path& path);
void WriteAllBytes(const Path& path, std::string_view bytes);
inline void WriteString(const Path& path, std::string_view contents) { WriteAllBytes(path, contents); }
void AppendAllText(const Path& path, std::string_view text);
void CopyFile(const Path& path, const Path& destination);
// A missing one is no error.
void DeleteFile(const Path& path);
// SHA-1 in lower-case digits; empty for a missing file.
std::string GetFileHash(const Path& path);

// ---- paths; one that is not of the kind comes back as it is. "Assets" stands for the built-in content's folder ----
std::string AssetDataPathToSystemPath(std::string path);
std::string SystemPathToAssetDataPath(const std::string& path);
// What lies below "/Resources/", without its extension.
std::string AssetDataPathToResourcesPath(const std::string& path);
// After the last "/"; before and after the last ".". The whole where there is none, and none of an empty text.
std::optional<std::string> GetFileNameFromPath(const std::string& path);
std::optional<std::string> GetFileMain(const std::string& fileName);
std::optional<std::string> GetFilePattern(const std::string& fileName);

}  // namespace Graywick::AI::FSM::FileManager
