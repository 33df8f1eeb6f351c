/*
 * Fetches files over HTTP, caches them in a folder for each address and keeps the sprites made
 * from them in memory. Get answers from a cached file if there is one that is young enough;
 * otherwise it clears the address's folder, downloads, writes and stamps. GetSprite looks in
 * memory first, then decodes what Get returns. GetText builds on Get, and GetTexture2D on
 * GetSprite.
 */
#include "content/io/Downloader.h"

#include <fcntl.h>
#include <filesystem>
#include <sys/stat.h>

#include "engine/core/Files.h"
#include "engine/device/Http.h"
#include "frame/files/Digest.h"
#include "frame/files/FileManage.h"
#include "frame/log/GDebug.h"
#include "frame/texts/Encodings.h"
#include "frame/time/GameTime.h"

namespace Nuvo::IO {

using engine::The;
using GameEngine::GameTime;
namespace fs = std::filesystem;

static constexpr std::size_t longestName = 200;  // most file systems refuse more than 255 bytes
static constexpr std::int64_t cacheSeconds = Downloader::CacheDays * 86400;

std::string Downloader::PATH() { return The<engine::Folders>().data + "/" + SAVE_PATH; }

// Base64 may contain "/", so one address can become several nested folders: "ab/cd" gives "ab"
// and, below it, "cd". Only a part that is too long is replaced by its hash.
std::string Downloader::FileFolderPath(const std::string& url) {
    std::string folder = PATH();
    const std::string name = FileManager::Base64::ToEncode(url);
    for (std::size_t at = 0; at <= name.size();) {
        const std::size_t end = std::min(name.find('/', at), name.size());
        const std::string part = name.substr(at, end - at);
        folder += "/" + (part.size() > longestName ? ByteUtility::Hash(part) : part);
        at = end + 1;
    }
    return folder;
}

// Version and extension come from outside, and must not lead out of the folder.
static std::string FileFor(const std::string& url, const std::string& version) {
    // An address ending in "a.png" without a version gives "0.png".
    const std::string name = (version.empty() ? "0" : version) + fs::path(url).extension().string();
    const bool isSafe = name.size() <= longestName && name.find('/') == name.npos && name != "." && name != "..";
    return Downloader::FileFolderPath(url) + "/" + (isSafe ? name : ByteUtility::Hash(name));
}

// By the game's clock, which also stamps the files.
static std::int64_t AgeOf(const std::string& file) {
    struct stat about;
    // A missing file has age 0 and so is never taken for expired; reading it then finds nothing.
    return stat(file.c_str(), &about) == 0 ? GameTime::Timestamp() - about.st_mtime : 0;
}
// Sets the access and the modification time; AgeOf reads the latter. The file system's own stamp
// would follow the device's clock and could not be compared with GameTime.
static void Stamp(const std::string& file) {
    const timespec now{GameTime::Timestamp(), 0}, both[] = {now, now};
    utimensat(AT_FDCWD, file.c_str(), both, 0);
}

static std::optional<std::string> ReadCached(const std::string& file) {
    // Deleted before the read, so that an expired file takes the same path as a missing one. An
    // empty file also counts as missing and is fetched again.
    if (AgeOf(file) >= cacheSeconds) engine::DeleteFile(file);
    auto content = engine::ReadFile(file);
    if (content.state != engine::FileState::There || content.text.empty()) return std::nullopt;
    return std::move(content.text);
}

Task<std::optional<std::string>> Downloader::Get(std::string url, std::string version,
                                                 std::function<void(float, std::int64_t)> progress) {
    const std::string file = FileFor(url, version);
    if (auto cached = ReadCached(file)) co_return cached;
    engine::DeleteFolder(FileFolderPath(url));  // with the other versions
    auto exchange = engine::Send({.method = engine::HttpMethod::Get, .url = url, .timeout = 30, .redirects = true});
    // Polls once a frame, and only for a caller that wants progress; otherwise the co_await below
    // does all the waiting.
    while (progress && !exchange.Done()) {
        co_await engine::Frames{1};
        progress(exchange.Progress(), exchange.Received());
    }
    auto answer = co_await exchange;
    if (!answer.IsGood()) {
        GDebug::Error.LogFormat("Download Error... {0}", answer.error);
        co_return std::nullopt;
    }
    // A failed write does not fail the call: the caller gets the bytes, and the next call
    // downloads them again.
    if (GameEngine::IO::FileManage::WriteAllBytes(file, answer.body)) Stamp(file);
    co_return std::move(answer.body);
}

Task<engine::SpritePtr> Downloader::GetSprite(std::string url, std::string version) {
    auto& known = The<Downloader>().cacheFile;
    if (const auto found = known.find(url); found != known.end()) co_return found->second;
    auto bytes = co_await Get(url, version);
    const auto picture = bytes ? engine::Picture::DecodeLater(std::move(*bytes), url) : nullptr;
    if (bytes && !picture) GDebug::Error.LogFormat("This is no picture: {0}", url);
    // Decoding goes on after DecodeLater returns. Without a picture the wait ends at once, and the
    // test below handles that case.
    co_await engine::Until([=] { return !picture || !picture->IsComing(); });
    if (!picture || !picture->IsReady()) {
        if (bytes) engine::DeleteFile(FileFor(url, version));  // the next time the right one may come
        co_return nullptr;
    }
    co_return The<Downloader>().cacheFile[url] = engine::MakeSprite(picture);
}

Task<std::string> Downloader::GetText(std::string url, std::string version) {
    co_return (co_await Get(url, version)).value_or("");
}

Task<engine::PicturePtr> Downloader::GetTexture2D(std::string url, std::string version) {
    const auto sprite = co_await GetSprite(url, version);
    co_return sprite ? sprite->picture : nullptr;
}

// Works on the device's files only; sprites in memory stay until Dispose.
void Downloader::CleanCacheFiles(bool isForce) {
    if (isForce) {
        engine::DeleteFolder(PATH());
        return;
    }
    for (auto& name : engine::ListFiles(PATH(), true))
        if (const std::string file = PATH() + "/" + name; AgeOf(file) > cacheSeconds) engine::DeleteFile(file);
}

void Downloader::Dispose() { The<Downloader>().cacheFile.clear(); }

}  // namespace Nuvo::IO
