// Files and folders for the tools around the state machines: the strict operations, with reads that throw as well and
// another digest. What the file system refuses is thrown as a std::filesystem::filesystem_error.
#pragma once
#include "frame/files/StrictFileManager.h"

namespace Graywick::AI::FSM::FileManager {

using IO::FileManager::CreateDirectory;
using IO::FileManager::CreateDirectoryIfNotExisting;
using IO::FileManager::DeleteDirectoryWithSubDirctorysAndFiles;
using IO::FileManager::DeleteEmptyDirectory;
using IO::FileManager::DeleteFolder;
using IO::FileManager::DirectoryExisting;
using IO::FileManager::GetDirectories;
using IO::FileManager::GetFiles;
using IO::FileManager::SearchOption;

using IO::FileManager::AppendAllText;
using IO::FileManager::CopyFile;
using IO::FileManager::DeleteFile;
using IO::FileManager::Exists;
using IO::FileManager::GetFileInfo;
using IO::FileManager::WriteAllBytes;
using IO::FileManager::WriteString;

using IO::FileManager::AssetDataPathToResourcesPath;
using IO::FileManager::AssetDataPathToSystemPath;
using IO::FileManager::GetFileMain;
using IO::FileManager::GetFileNameFromPath;
using IO::FileManager::GetFilePattern;
using IO::FileManager::SystemPathToAssetDataPath;

void DirectoryCopy(const std::string& sourceDirName, const std::string& destDirName, bool copySubDirs);
std::string ReadBytes(const std::string& path);
// As UTF-8, which it is taken to be unless a byte-order mark says UTF-16.
std::string ReadString(const std::string& path);
// SHA-1 in lower-case digits; empty for a missing file.
std::string GetFileHash(const std::string& path);

}  // namespace Graywick::AI::FSM::FileManager
