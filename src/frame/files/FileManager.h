// Moves, copies and measures the files and folders of downloads and caches. Whole files are read and written by
// GameEngine::IO::FileManage. What is missing is passed over.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace Nuvo::IO::FileManager {

// False, and both files as they were, when there is nothing to move or already something in its place.
bool Move(const std::string& path, const std::string& movePath);
// Replaces a file that is there.
bool CopyFile(const std::string& path, const std::string& destpath);
std::int64_t GetSize(const std::string& filePath);
// The digest of the file's bytes; of a missing one: empty.
std::string GetHash(const std::string& filePath);

namespace Directory {

// The subfolders, then what each of them holds in turn.
std::vector<std::string> AllDirectory(const std::string& directoryPath);
std::int64_t GetSize(const std::string& directoryPath);  // with everything below it
// One digest for the names and contents of the files that lie directly in the folder.
std::string GetHash(const std::string& directoryPath);

}  // namespace Directory

}  // namespace Nuvo::IO::FileManager
