// Files for developers' tools, where a failure should stop the work: all but the two reads throw.
#pragma once
#include <filesystem>
#include <optional>
#include <string>
#include <vector>

namespace Graywick::IO::FileManager {

bool Exists(const std::string& path);
bool DirectoryExisting(const std::string& path);
void CreateDirectory(const std::string& path);  // with its parents; one that is there stays
inline void CreateDirectoryIfNotExisting(const std::string& path) { CreateDirectory(path); }
void DeleteEmptyDirectory(const std::string& path);
void DeleteFolder(const std::string& path);  // with everything in it
inline void DeleteDirectoryWithSubDirctorysAndFiles(const std::string& path) { DeleteFolder(path); }
void DeleteFile(const std::string& filePath);

// Make the file's folders first.
void WriteAllBytes(const std::string& filePath, std::string_view bytes);
inline void WriteString(const std::string& filePath, std::string_view contents) { WriteAllBytes(filePath, contents); }
void AppendAllText(const std::string& filePath, std::string_view text);
// Empty, or none, at any failure.
std::string ReadString(const std::string& filePath);
std::optional<std::string> ReadBytes(const std::string& filePath);
std::string GetFileHash(const std::string& filePath);  // MD5
inline std::filesystem::directory_entry GetFileInfo(const std::string& filePath) {
    return std::filesystem::directory_entry(filePath);
}

// Both replace what is there.
void CopyFile(const std::string& filePath, const std::string& destFilePath);
void DirectoryCopy(const std::string& sourceDirName, const std::string& destDirName, bool copySubDirs);

// Full paths, sorted, of those whose name fits a pattern such as "*.png".
enum class SearchOption { TopDirectoryOnly, AllDirectories };
std::vector<std::string> GetFiles(const std::string& path, const std::string& searchPattern, SearchOption option);
std::vector<std::string> GetDirectories(const std::string& path, const std::string& searchPattern, SearchOption option);

// "Assets/a.png" stands for "a.png" in the built-in content.
std::string AssetDataPathToSystemPath(std::string path);
std::string SystemPathToAssetDataPath(const std::string& path);
// "Assets/Resources/UI/a.png" gives "UI/a".
std::string AssetDataPathToResourcesPath(const std::string& path);

// Of "a/b.c.png": "b.c.png". Of that: "b.c" and "png". None of an empty text, the whole of one without the mark.
std::optional<std::string> GetFileNameFromPath(const std::string& path);
std::optional<std::string> GetFileMain(const std::string& fileName);
std::optional<std::string> GetFilePattern(const std::string& fileName);

}  // namespace Graywick::IO::FileManager
