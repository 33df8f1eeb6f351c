/*
 * Moves, copies, measures and digests files and folders. Move and CopyFile hand their last step to
 * Into, which makes the target's folders, runs the step and logs the error it leaves. The folder
 * functions rest on those for files: a folder's size is the sum of its files' sizes, and its
 * digest is taken over a list of their digests.
 */
#include "frame/files/FileManager.h"

#include <algorithm>
#include <filesystem>

#include "engine/core/Files.h"
#include "frame/files/Digest.h"
#include "frame/json/JsonWriter.h"
#include "frame/log/GDebug.h"

namespace fs = std::filesystem;

namespace Nuvo::IO {

static bool Into(const std::string& path, auto&& act) {
    std::error_code error;
    if (const auto folder = fs::path(path).parent_path(); !folder.empty()) fs::create_directories(folder, error);
    // The step sets `error` anew, so its outcome alone counts. A folder that could not be made
    // shows up as the failure of the step itself.
    act(error);
    if (error) GDebug::Error.LogFormat("{0}: {1}", path, error.message());
    return !error;
}

bool FileManager::Move(const std::string& path, const std::string& movePath) {
    GDebug::LogFormat("Path : {0} -> {1}", path, movePath);
    std::error_code error;
    // Tested first, because a rename can replace a file at the target without a word.
    if (!fs::exists(path, error) || fs::exists(movePath, error)) return false;
    return Into(movePath, [&](auto& e) {
        fs::rename(path, movePath, e);
        // A rename cannot cross from one file system to another. Only in that case do a copy and a
        // removal take its place.
        if (e != std::errc::cross_device_link) return;
        fs::copy(path, movePath, fs::copy_options::recursive, e);
        // Removes the source after a full copy, or the partial copy after a failed one, so the
        // source survives a failure. It reports to the outer `error`, which keeps the copy's
        // result in `e`.
        fs::remove_all(e ? movePath : path, error);
    });
}

bool FileManager::CopyFile(const std::string& path, const std::string& destpath) {
    if (!engine::FileExists(path)) {
        GDebug::Error.Log("Copy元のファイルが存在しません - " + path);
        return false;
    }
    return Into(destpath, [&](auto& e) { fs::copy_file(path, destpath, fs::copy_options::overwrite_existing, e); });
}

std::int64_t FileManager::GetSize(const std::string& filePath) {
    std::error_code error;
    const auto size = fs::file_size(filePath, error);
    // A missing file counts as 0, just like an empty one, so sums over a folder can go on.
    return error ? 0 : std::int64_t(size);
}

std::string FileManager::GetHash(const std::string& filePath) {
    const auto content = engine::ReadFile(filePath);
    return content.state == engine::FileState::There ? ByteUtility::Hash(content.text) : std::string();
}

std::vector<std::string> FileManager::Directory::AllDirectory(const std::string& directoryPath) {
    std::vector<std::string> folders;
    std::error_code error;
    // Links to folders are left out, which keeps the recursion from going in circles.
    for (auto i = fs::directory_iterator(directoryPath, error), end = fs::directory_iterator(); !error && i != end;
         i.increment(error))
        if (i->is_directory(error) && !i->is_symlink(error)) folders.push_back(i->path().string());
    std::sort(folders.begin(), folders.end());
    // `direct` is fixed beforehand, since the list grows inside the loop. Folders a and b, holding
    // x and y, give a, b, a/x, b/y.
    for (std::size_t i = 0, direct = folders.size(); i < direct; ++i)
        for (auto& below : AllDirectory(folders[i])) folders.push_back(below);
    return folders;
}

std::int64_t FileManager::Directory::GetSize(const std::string& directoryPath) {
    std::int64_t size = 0;
    for (auto& file : engine::ListFiles(directoryPath, true)) size += FileManager::GetSize(directoryPath + "/" + file);
    return size;
}

std::string FileManager::Directory::GetHash(const std::string& directoryPath) {
    if (std::error_code error; !fs::is_directory(directoryPath, error)) return {};
    GameEngine::GameJson::JsonWriter writer;
    writer.WriteObjectStart();
    writer.WritePropertyName("files");
    writer.WriteArrayStart();
    for (auto& file : engine::ListFiles(directoryPath)) {
        // The folder's path as given goes into the digested text, so the same files under another
        // path give another digest.
        const std::string path = directoryPath + "/" + file;
        writer.WriteObjectStart();
        writer.WritePropertyName("fileName");
        writer.Write(path);
        writer.WritePropertyName("hash");
        writer.Write(FileManager::GetHash(path));
        writer.WriteObjectEnd();
    }
    writer.WriteArrayEnd();
    writer.WriteObjectEnd();
    return ByteUtility::Hash(writer.ToString());
}

}  // namespace Nuvo::IO
