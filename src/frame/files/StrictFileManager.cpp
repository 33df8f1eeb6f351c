/*
 * Does file work for callers that want exceptions, mostly by using the throwing forms of
 * std::filesystem. Demand adds a throw where the call below would only return a flag or pass over
 * the case in silence. Writing goes through GameEngine::IO::FileManage, so such a failure is
 * logged first and then thrown. Both listings share Search, and DirectoryCopy is built on them.
 * The path functions at the end work on text alone and touch no file.
 */
#include "frame/files/StrictFileManager.h"

#include <fnmatch.h>

#include "engine/core/Files.h"
#include "frame/files/Digest.h"
#include "frame/files/FileManage.h"
#include "frame/files/PathUtility.h"

namespace fs = std::filesystem;

namespace Graywick::IO::FileManager {

static constexpr std::string_view assets = "Assets", resources = "/Resources/";

static void Demand(bool holds, const std::string& path, const char* otherwise, std::errc error) {
    if (!holds) throw fs::filesystem_error(otherwise, path, std::make_error_code(error));
}

// True for regular files only; a folder of that name gives false.
bool Exists(const std::string& path) { return fs::is_regular_file(path); }
bool DirectoryExisting(const std::string& path) { return fs::is_directory(path); }
void CreateDirectory(const std::string& path) { fs::create_directories(path); }

void DeleteEmptyDirectory(const std::string& path) {
    // Needed because fs::remove passes over a missing path and would delete a plain file. A folder
    // that still holds something makes fs::remove throw.
    Demand(DirectoryExisting(path), path, "no such folder", std::errc::not_a_directory);
    fs::remove(path);
}

void DeleteFolder(const std::string& path) {
    // fs::remove_all would take a missing path as done, and would delete a plain file too.
    Demand(DirectoryExisting(path), path, "no such folder", std::errc::not_a_directory);
    fs::remove_all(path);
}

void DeleteFile(const std::string& filePath) {
    // A missing file is passed over, and so is a folder, which fs::remove would delete if it were
    // empty.
    if (Exists(filePath)) fs::remove(filePath);
}

void WriteAllBytes(const std::string& filePath, std::string_view bytes) {
    Demand(GameEngine::IO::FileManage::WriteAllBytes(filePath, bytes), filePath, "cannot write", std::errc::io_error);
}

void AppendAllText(const std::string& filePath, std::string_view text) {
    Demand(GameEngine::IO::FileManage::AppendAllText(filePath, text), filePath, "cannot write", std::errc::io_error);
}

// An empty result may mean an empty file or a failure; ReadBytes tells the two apart.
std::string ReadString(const std::string& filePath) { return ReadBytes(filePath).value_or(""); }

std::optional<std::string> ReadBytes(const std::string& filePath) {
    auto file = engine::ReadFile(filePath);
    return file.state == engine::FileState::There ? std::optional(std::move(file.text)) : std::nullopt;
}

std::string GetFileHash(const std::string& filePath) {
    const auto bytes = ReadBytes(filePath);
    Demand(bool(bytes), filePath, "cannot read", std::errc::io_error);
    return Nuvo::ByteUtility::Hash(*bytes);
}

void CopyFile(const std::string& filePath, const std::string& destFilePath) {
    fs::copy_file(filePath, destFilePath, fs::copy_options::overwrite_existing);
}

void DirectoryCopy(const std::string& sourceDirName, const std::string& destDirName, bool copySubDirs) {
    // Listed first: the copy may lie inside the source.
    const auto depth = copySubDirs ? SearchOption::AllDirectories : SearchOption::TopDirectoryOnly;
    const auto folders = GetDirectories(sourceDirName, "*", depth), files = GetFiles(sourceDirName, "*", depth);
    // Swaps the source folder for the target: from "a" to "d", "a/b/c.png" becomes "d/b/c.png".
    const auto copyOf = [&](const fs::path& path) { return destDirName / path.lexically_relative(sourceDirName); };
    CreateDirectory(destDirName);
    // Comes before the files, because copy_file makes no folders. It also brings over folders that
    // hold nothing.
    if (copySubDirs)
        for (auto& folder : folders) CreateDirectory(copyOf(folder));
    for (auto& file : files) CopyFile(file, copyOf(file));
}

// Throws when `path` cannot be opened. Whatever is not a folder counts as a file here.
static std::vector<std::string> Search(const std::string& path, const std::string& pattern, SearchOption option,
                                       bool folders) {
    std::vector<std::string> found;
    for (auto entry = fs::recursive_directory_iterator(path); entry != fs::end(entry); ++entry) {
        // Has to be set again for each entry, since moving on resets it.
        if (option == SearchOption::TopDirectoryOnly) entry.disable_recursion_pending();
        // Only the last part of the path is matched, and "*" takes names with a leading dot too. A
        // folder that does not match is still searched.
        if (entry->is_directory() == folders && fnmatch(pattern.c_str(), entry->path().filename().c_str(), 0) == 0)
            found.push_back(entry->path());
    }
    std::sort(found.begin(), found.end());
    return found;
}

std::vector<std::string> GetFiles(const std::string& path, const std::string& searchPattern, SearchOption option) {
    return Search(path, searchPattern, option, false);
}

std::vector<std::string> GetDirectories(const std::string& path, const std::string& searchPattern,
                                        SearchOption option) {
    return Search(path, searchPattern, option, true);
}

std::string AssetDataPathToSystemPath(std::string path) {
    const auto at = path.find(assets);
    // Must come before the erase, which needs a valid position.
    Demand(at != path.npos, path, "not the path of an asset", std::errc::invalid_argument);
    return engine::The<engine::Folders>().resources + path.erase(at, assets.size());
}

std::string SystemPathToAssetDataPath(const std::string& path) { return Nuvo::IO::PathUtility::ToAssetsPath(path); }

std::string AssetDataPathToResourcesPath(const std::string& path) {
    const auto at = path.find(resources);
    // A path outside such a folder comes back as it is, with its extension.
    if (at == path.npos) return path;
    // In "Assets/Resources/UI/a.png" the mark is found at 6 and is 11 long, so the rest from 17 on
    // is "UI/a.png".
    const std::string below = path.substr(at + resources.size());
    Demand(below.find('.') != below.npos, path, "no extension", std::errc::invalid_argument);
    return below.substr(0, below.rfind('.'));
}

static std::optional<std::string> AfterLast(char mark, const std::string& text) {
    // Without the mark rfind gives npos, and npos + 1 wraps to 0, so the whole text is returned. A
    // text that ends with the mark gives an empty one.
    return text.empty() ? std::nullopt : std::optional(text.substr(text.rfind(mark) + 1));
}

std::optional<std::string> GetFileNameFromPath(const std::string& path) { return AfterLast('/', path); }
std::optional<std::string> GetFilePattern(const std::string& fileName) { return AfterLast('.', fileName); }

std::optional<std::string> GetFileMain(const std::string& fileName) {
    // Here npos serves as the length, which again keeps the whole text. ".png" gives an empty
    // name.
    return fileName.empty() ? std::nullopt : std::optional(fileName.substr(0, fileName.rfind('.')));
}

}  // namespace Graywick::IO::FileManager
