/*
 * Reads, writes, lists and copies files through the engine's calls and std::filesystem. The
 * writing functions make the parent folders with MakeFolderOf, and reads, writes and folder copies
 * report through Done, which logs a failure and hands the flag back. The recursive listing is
 * built on the two flat ones, which share List. CopyFile stands apart, as it throws.
 */
#include "frame/files/FileManage.h"

#include <algorithm>
#include <filesystem>
#include <fstream>

#include "engine/core/Files.h"
#include "frame/log/GDebug.h"

namespace fs = std::filesystem;

namespace GameEngine::IO::FileManage {

static bool Done(bool done, std::string_view what, const std::string& path) {
    if (!done) GDebug::Error.LogFormat("{0}: {1}", path, what);
    return done;
}

// A bare file name has no parent folder. That counts as success, since there is nothing to make.
static bool MakeFolderOf(const std::string& path) {
    const auto folder = fs::path(path).parent_path().string();
    return folder.empty() || engine::MakeFolders(folder);
}

bool WriteAllBytes(const std::string& path, std::string_view bytes) {
    return Done(MakeFolderOf(path) && engine::WriteFile(path, bytes), "cannot be written", path);
}

bool AppendAllText(const std::string& path, std::string_view text) {
    bool done = MakeFolderOf(path);
    if (done) {
        std::ofstream file(path, std::ios::app | std::ios::binary);
        file << text;
        // Closed before the test: buffered text may be written only now, so a full disk can show
        // up as late as this.
        file.close();
        done = !file.fail();
    }
    return Done(done, "cannot be written", path);
}

std::string ReadString(const std::string& path) {
    auto content = engine::ReadFile(path);
    // Logs an unreadable file only; a missing one gives an empty text in silence. ReadBytes logs
    // both.
    Done(content.state != engine::FileState::Unreadable, "cannot be read", path);
    // The UTF-8 byte order mark would otherwise become part of the first line.
    if (content.text.starts_with("\xEF\xBB\xBF")) content.text.erase(0, 3);
    return std::move(content.text);
}

std::vector<std::string> ReadLines(const std::string& path) {
    std::vector<std::string> lines;
    const std::string text = ReadString(path);
    for (std::size_t at = 0; at < text.size();) {
        // Without a further line break the line ends with the text. "a\r\nb\n" gives "a" and "b",
        // and no empty line after them.
        const std::size_t end = std::min(text.find('\n', at), text.size());
        lines.push_back(text.substr(at, end - at));
        if (lines.back().ends_with('\r')) lines.back().pop_back();
        at = end + 1;
    }
    return lines;
}

std::optional<std::string> ReadBytes(const std::string& path) {
    auto content = engine::ReadFile(path);
    if (!Done(content.state == engine::FileState::There, "cannot be read", path)) return {};
    return std::move(content.text);
}

static std::vector<std::string> List(const std::string& folder, bool folders) {
    std::vector<std::string> paths;
    // A folder that cannot be opened gives an empty list, without a line in the log.
    std::error_code error;
    for (auto i = fs::directory_iterator(folder, error), end = fs::directory_iterator(); !error && i != end;
         i.increment(error))
        if (std::error_code none; i->is_directory(none) == folders) paths.push_back(i->path().string());
    // A directory iterator promises no order, so sorting keeps results the same from run to run.
    std::sort(paths.begin(), paths.end());
    return paths;
}

std::vector<std::string> GetFiles(const std::string& folder) { return List(folder, false); }
std::vector<std::string> GetDirectories(const std::string& folder) { return List(folder, true); }

void GetFilesInDirectories(const std::string& folder, std::vector<std::string>& files, std::string_view fileType,
                           bool isEndsWith) {
    for (auto& file : GetFiles(folder))
        if (!file.ends_with(".DS_Store") && file.ends_with(fileType) == isEndsWith) files.push_back(file);
    // Links to folders are not followed, as one could lead back up and the recursion would not
    // end.
    for (auto& below : GetDirectories(folder))
        if (!fs::is_symlink(below)) GetFilesInDirectories(below, files, fileType, isEndsWith);
}

void CopyFile(const std::string& from, const std::string& to) {
    // The result can be ignored, because copy_file throws when the folder is not there.
    MakeFolderOf(to);
    fs::copy_file(from, to);
}

bool CopyFolder(const std::string& from, const std::string& to) {
    std::error_code error;
    const auto how = fs::copy_options::recursive | fs::copy_options::overwrite_existing;
    if (fs::is_directory(from, error) && engine::MakeFolders(to)) fs::copy(from, to, how, error);
    return Done(!error && fs::is_directory(from, error), "cannot be copied", from);
}

}  // namespace GameEngine::IO::FileManage
