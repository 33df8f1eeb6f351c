/*
 * Reads, writes, lists, copies and deletes files and folders, and converts between asset paths and
 * system paths. Failures of the file system surface as filesystem_error, whether thrown by the
 * standard library or by Fail. Both writers go through Write and both listings through Search, so
 * a change there reaches all their callers. The path helpers at the end work on text alone and do
 * not look at the disk.
 */
#include "ai/fsm/FileManager.h"

#include <fnmatch.h>
#include <fstream>

#include "engine/core/App.h"
#include "engine/core/Files.h"
#include "frame/files/Digest.h"
#include "frame/files/PathUtility.h"
#include "frame/log/GDebug.h"

namespace Graywick::AI::FSM::FileManager {

namespace fs = std::filesystem;

// The default argument is evaluated at the call, so errno has to be fresh from the failing step,
// with no other call in between.
[[noreturn]] static void Fail(const char* what, const Path& path, int error = errno) {
    throw fs::filesystem_error(what, path, std::error_code(error, std::generic_category()));
}

// ---- folders ----

bool DirectoryExisting(const Path& path) { return fs::is_directory(path); }

void CreateDirectory(const Path& path) {
    // A bare file name has an empty parent path, which create_directories would refuse.
    if (!path.empty()) fs::create_directories(path);
}

static const Path& Folder(const Path& path) {
    // The library's remove functions pass over a missing path in silence; this check turns that
    // into an error for both deletions below.
    if (!DirectoryExisting(path)) Fail("no such folder", path, ENOENT);
    return path;
}

void DeleteEmptyDirectory(const Path& path) { fs::remove(Folder(path)); }
void DeleteDirectoryWithSubDirctorysAndFiles(const Path& path) { fs::remove_all(Folder(path)); }

void DirectoryCopy(const Path& sourceDirName, const Path& destDirName, bool copySubDirs) {
    if (!DirectoryExisting(sourceDirName))
        GDebug::Error.LogFormat("Folder <color=green>{0}</color> is not existing.", sourceDirName.string());
    // Listed before anything is made: the copy may lie inside its source.
    const auto option = copySubDirs ? SearchOption::AllDirectories : SearchOption::TopDirectoryOnly;
    // A missing source has only been logged so far. The listing throws for it, before the
    // destination is made.
    const auto files = GetFiles(sourceDirName, "*", option), folders = GetDirectories(sourceDirName, "*", option);
    // Keeps the part below the source: with a copied to d, a/b/c.txt becomes d/b/c.txt.
    const auto copyOf = [&](const Path& path) { return destDirName / path.lexically_relative(sourceDirName); };
    CreateDirectory(destDirName);
    if (copySubDirs)
        for (const auto& folder : folders) CreateDirectory(copyOf(folder));
    for (const auto& file : files) CopyFile(file, copyOf(file));
}

static std::vector<std::string> Search(const Path& path, const std::string& pattern, SearchOption option,
                                       bool folders) {
    std::vector<std::string> found;
    for (fs::recursive_directory_iterator entry(path), end; entry != end; ++entry) {
        // Must come before the iterator moves on, as it stops the descent into the current entry
        // only.
        if (option == SearchOption::TopDirectoryOnly) entry.disable_recursion_pending();
        // The pattern is matched against the last part of the path, not the whole. With no flags
        // set, a star also matches names that begin with a dot.
        if (entry->is_directory() == folders && fnmatch(pattern.c_str(), entry->path().filename().c_str(), 0) == 0)
            found.push_back(entry->path());
    }
    // Directories are read in no particular order; sorting makes the result repeatable. It goes by
    // bytes, so a10 comes before a2.
    std::ranges::sort(found);
    return found;
}

std::vector<std::string> GetFiles(const Path& path, const std::string& searchPattern, SearchOption searchOption) {
    return Search(path, searchPattern, searchOption, false);
}

std::vector<std::string> GetDirectories(const Path& path, const std::string& searchPattern, SearchOption searchOption) {
    return Search(path, searchPattern, searchOption, true);
}

// ---- files ----

bool Exists(const Path& path) { return fs::is_regular_file(path); }

std::string ReadBytes(const Path& path) {
    auto content = engine::ReadFile(path);
    // Tells a file that is there but cannot be read from one that is missing. A folder counts as
    // missing here.
    if (content.state != engine::FileState::There) Fail("cannot read", path, Exists(path) ? EACCES : ENOENT);
    // The move is needed because a member of a local is otherwise copied on return.
    return std::move(content.text);
}

static std::string FromUtf16(std::string_view bytes, bool isHighFirst) {
    std::u16string units;
    // Joins two bytes to one unit, and an odd last byte is dropped. With the low byte first, 41 00
    // becomes 0x0041, the letter A.
    for (std::size_t i = 0; i + 1 < bytes.size(); i += 2)
        units += char16_t(std::uint8_t(bytes[i + !isHighFirst]) << 8 | std::uint8_t(bytes[i + isHighFirst]));
    // The path serves only as a converter: it accepts UTF-16 and hands back the native narrow
    // encoding.
    return Path(units).string();
}

std::string ReadString(const Path& path) {
    const std::string bytes = ReadBytes(path);
    // The byte order mark decides: FE first means that the high byte leads. The mark itself is cut
    // off, as is that of UTF-8 below; bytes without a mark are returned as they are.
    if (bytes.starts_with("\xFF\xFE") || bytes.starts_with("\xFE\xFF"))
        return FromUtf16(bytes.substr(2), bytes[0] == '\xFE');
    return bytes.starts_with("\xEF\xBB\xBF") ? bytes.substr(3) : bytes;
}

static void Write(const Path& path, std::string_view bytes, std::ios::openmode mode) {
    CreateDirectory(path.parent_path());
    // The flush forces the bytes out while the stream can still be tested; an error met only on
    // closing in the destructor would go unnoticed.
    if (!(std::ofstream(path, std::ios::binary | mode) << bytes << std::flush)) Fail("cannot write", path);
}

void WriteAllBytes(const Path& path, std::string_view bytes) { Write(path, bytes, std::ios::trunc); }
void AppendAllText(const Path& path, std::string_view text) { Write(path, text, std::ios::app); }

void CopyFile(const Path& path, const Path& destination) {
    fs::copy_file(path, destination, fs::copy_options::overwrite_existing);
}

void DeleteFile(const Path& path) {
    // A missing file is no error, and a folder is left alone, since Exists accepts regular files
    // only.
    if (Exists(path)) fs::remove(path);
}

std::string GetFileHash(const Path& path) {
    // Reads the whole file into memory; a missing one gives an empty string instead of an
    // exception.
    return Exists(path) ? GameEngine::IO::FileManage::GetDataHash(ReadBytes(path)) : std::string();
}

// ---- paths ----

static constexpr std::string_view Assets = "Assets", Resources = "/Resources/";
static const std::string& ContentFolder() { return engine::The<engine::Folders>().resources; }

std::string AssetDataPathToSystemPath(std::string path) {
    const auto at = path.find(Assets);
    // Only the word is replaced, so the slash after it still parts the folder from the rest. A
    // path without the word is returned unchanged.
    return at == path.npos ? path : ContentFolder() + path.erase(at, Assets.size());
}

std::string SystemPathToAssetDataPath(const std::string& path) { return Nuvo::IO::PathUtility::ToAssetsPath(path); }

std::string AssetDataPathToResourcesPath(const std::string& path) {
    const auto at = path.find(Resources);
    // Drops everything up to the marker as well as the extension: Assets/Resources/ui/icon.png
    // becomes ui/icon. The marker includes its leading slash, so a path that starts with
    // Resources/ is returned as it is.
    return at == path.npos ? path : GetFileMain(path.substr(at + Resources.size())).value_or("");
}

static std::optional<std::string> AfterLast(char mark, const std::string& text) {
    // If the mark is absent, rfind gives npos, and adding one wraps to zero, so the whole text is
    // returned. A name without a dot is thus its own pattern.
    return text.empty() ? std::nullopt : std::optional(text.substr(text.rfind(mark) + 1));
}

std::optional<std::string> GetFileNameFromPath(const std::string& path) { return AfterLast('/', path); }
std::optional<std::string> GetFilePattern(const std::string& fileName) { return AfterLast('.', fileName); }

std::optional<std::string> GetFileMain(const std::string& fileName) {
    // Cuts at the last dot only: a.b.txt gives a.b. Without a dot, npos as the length keeps the
    // whole name.
    return fileName.empty() ? std::nullopt : std::optional(fileName.substr(0, fileName.rfind('.')));
}

}  // namespace Graywick::AI::FSM::FileManager
