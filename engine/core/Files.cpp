/*
 * Reads and replaces whole files with POSIX calls, and leaves deleting and listing to
 * std::filesystem. New content goes into a neighbouring file, is synced, and takes the old one's
 * place by a rename. Folders draws its paths from the environment or from defaults, and
 * ReadResource tries two of them in turn.
 */
#include "engine/core/Files.h"

#include <algorithm>
#include <cerrno>
#include <cstdlib>
#include <fcntl.h>
#include <filesystem>
#include <sys/stat.h>
#include <unistd.h>

#include "engine/core/App.h"

namespace engine {

namespace fs = std::filesystem;

FileContent ReadFile(const std::string& path) {
    const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    // ENOTDIR means that a part of the path is a file, so nothing can lie below it. Other reasons,
    // such as denied access, count as Unreadable.
    if (file < 0) return {errno == ENOENT || errno == ENOTDIR ? FileState::Missing : FileState::Unreadable, {}};
    FileContent content{FileState::There, {}};
    struct stat about;
    // The size only saves reallocations; the loop reads to the end whatever it says.
    if (fstat(file, &about) == 0 && about.st_size > 0) content.text.reserve(std::size_t(about.st_size));
    char part[1 << 16];
    ssize_t n;
    while ((n = read(file, part, sizeof part)) > 0) content.text.append(part, std::size_t(n));
    // A failure midway drops the part already read, so it cannot pass for the whole.
    if (n < 0) content = {FileState::Unreadable, {}};
    close(file);
    return content;
}

static bool WriteAll(int file, std::string_view text) {
    // One write may take only a part: of 100 bytes with 60 taken, the next round offers 40.
    while (!text.empty()) {
        const ssize_t n = write(file, text.data(), text.size());
        if (n < 0 && errno == EINTR) continue;
        if (n <= 0) return false;
        text.remove_prefix(std::size_t(n));
    }
    // The data must be on the disk before the rename, or a power failure could leave the new name
    // on an incomplete file.
    return fsync(file) == 0;
}

// The new name of a file is on the disk only when its folder is. Not every file system can promise it.
static void SyncFolderOf(const std::string& path) {
    const int folder = open(fs::absolute(path).parent_path().c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (folder < 0) return;
    fsync(folder);
    close(folder);
}

bool WriteFile(const std::string& path, std::string_view text, bool secret) {
    const std::string beside = path + ".new";
    unlink(beside.c_str());  // one that was left behind may be open to others
    // The mode counts only when a file is created; O_EXCL makes sure that this call creates it.
    const int file = open(beside.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, secret ? 0600 : 0644);
    if (file < 0) return false;
    bool done = WriteAll(file, text);
    // close stands first so that it also runs after a failed write.
    done = close(file) == 0 && done;
    if (done && rename(beside.c_str(), path.c_str()) == 0) {
        if (secret) SyncFolderOf(path);
        return true;
    }
    // unlink may change errno, which has to carry the first failure to the caller.
    const int reason = errno;
    unlink(beside.c_str());
    errno = reason;
    return false;
}

bool DeleteFile(const std::string& path) {
    std::error_code error;
    return fs::remove(path, error);
}

bool DeleteFolder(const std::string& path) {
    std::error_code error;
    fs::remove_all(path, error);
    // A folder that was not there is no error and gives true, whereas DeleteFile gives false for a
    // missing file.
    return !error;
}

bool FileExists(const std::string& path) {
    std::error_code error;
    return fs::is_regular_file(path, error);
}

bool MakeFolders(const std::string& path) {
    std::error_code error, none;
    fs::create_directories(path, error);
    // create_directories also returns false for a folder that exists already, so the folder itself
    // is asked.
    if (fs::is_directory(path, none)) return true;
    errno = error.value();
    return false;
}

template <class Walk>
static void Collect(const std::string& folder, std::vector<std::string>& names) {
    std::error_code error;
    for (auto i = Walk(folder, error), end = Walk(); !error && i != end; i.increment(error))
        if (i->is_regular_file(error)) names.push_back(fs::path(i->path()).lexically_relative(folder).string());
}

std::vector<std::string> ListFiles(const std::string& folder, bool deep) {
    std::vector<std::string> names;
    if (deep)
        Collect<fs::recursive_directory_iterator>(folder, names);
    else
        Collect<fs::directory_iterator>(folder, names);
    std::sort(names.begin(), names.end());
    return names;
}

static std::string Setting(const char* name, std::string otherwise) {
    const char* value = std::getenv(name);
    // A variable that is set but empty counts as unset.
    return value && *value ? value : otherwise;
}

Folders::Folders() {
    const std::string home = Setting("HOME", ".");
    resources = Setting("SALTMEADOW_RESOURCES", "resources");
    made = Setting("SALTMEADOW_MADE", "build/content");
    data = Setting("SALTMEADOW_DATA", Setting("XDG_DATA_HOME", home + "/.local/share") + "/saltmeadow");
    cache = Setting("SALTMEADOW_CACHE", Setting("XDG_CACHE_HOME", home + "/.cache") + "/saltmeadow");
}

FileContent ReadResource(const std::string& path) {
    auto& folders = The<Folders>();
    auto file = ReadFile(folders.resources + "/" + path);
    // The `resources` folder wins over `made`; if both fail, the caller gets the state of the
    // second.
    return file.state == FileState::There ? file : ReadFile(folders.made + "/" + path);
}

}  // namespace engine
