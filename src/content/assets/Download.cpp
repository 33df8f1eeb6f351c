/*
 * Brings the installed bundles up to the server's list. The server's manifest is fetched and
 * compared with the local one, differing files are downloaded one after another, and finished ones
 * are written beside the main thread while the next is on its way. Record writes files first and
 * the manifest last, then installs that manifest in memory. The server's hash is taken over by
 * Complete, once no file differs any more, so an interrupted update resumes with the files still
 * missing.
 */
#include <cerrno>

#include "content/assets/AssetBundleConfig.h"
#include "content/assets/AssetBundleManager.h"
#include "engine/core/Workers.h"
#include "engine/device/Http.h"
#include "frame/log/GDebug.h"
#include "protocol/SystemInfo.h"

namespace Nuvo {

using Progress = AssetBundleDownloadProgress;

static constexpr double fileTimeout = 30, manifestTimeout = 90;
static constexpr int attempts = 3;
// Bounds how many finished files wait in memory for a slow disk.
static constexpr std::size_t mostArrivals = 16;
static constexpr std::int64_t mostBytes = 256 << 20;  // of one file

std::string AssetBundleManager::RemoteAssetBundlePlatformPath() {
    const auto parameter = ZQ::API::ZQSystemParameter::Parameter();
    const std::string address = parameter ? parameter->AssetBundleUrl : std::string();
    return address + (address.ends_with('/') ? "" : "/") + AssetBundleConfig::Platform;
}

// Nothing is encoded here, so name and value must already fit into an address. The manifest's
// address gets "?datetime=..." first and then "&v=..." from Download.
static std::string AddParameter(const std::string& uri, const std::string& name, const std::string& value) {
    return uri + (uri.find('?') == uri.npos ? "?" : "&") + name + "=" + value;
}

// The file's address; its folders stay apart.
static std::string AddressOf(const std::string& uri, const std::string& name) {
    std::string address = uri;
    for (std::size_t at = 0; at <= name.size();) {
        const std::size_t end = std::min(name.find('/', at), name.size());
        if (!address.ends_with('/')) address += '/';
        // Encoding each part alone keeps the slashes as separators: "dir/file" below "x" becomes
        // "x/dir/file", whether or not "x" ends with a slash.
        address += engine::UrlEncode(std::string_view(name).substr(at, end - at));
        at = end + 1;
    }
    return address;
}

// The body; none when it did not come.
static Task<std::optional<std::string>> Download(std::string uri, double timeout, std::int64_t limit,
                                                 std::function<void(float)> progress) {
    const std::string address = AddParameter(uri, "v", AssetBundleManager::AssetBundleHash());
    GDebug::Editor.Log("IEDownload : " + address);
    auto exchange = engine::Send(
        {.method = engine::HttpMethod::Get, .url = address, .timeout = timeout, .limit = limit, .redirects = true});
    const engine::Scope running;
    // The handler refers to locals of this coroutine and must not run once they are gone; the
    // scope is declared after the exchange and so is destroyed before it.
    if (progress) engine::The<engine::Loop>().update.Connect(running, [&] { progress(exchange.Progress()); });
    auto answer = co_await exchange;
    if (!answer.IsGood()) {
        GDebug::Error.LogFormat("Download Error... {0}\nURL : {1}", answer.error, uri);
        co_return std::nullopt;
    }
    GDebug::Important.Log("DownLoad Cmplete...!!!");
    co_return std::move(answer.body);
}

Task<ManifestPtr> AssetBundleManager::GetServerManifest(std::string uri) {
    // In steps of 100 nanoseconds since 1601, so that no cache on the way answers.
    const auto time = std::int64_t((engine::The<engine::Clock>().Utc() + 11644473600.0) * 1e7);
    const auto address =
        AddParameter(AddressOf(uri, AssetBundleConfig::ManifestName), "datetime", std::to_string(time));
    auto body = co_await Download(address, manifestTimeout, 64 << 20, nullptr);
    co_return body ? AssetBundleManifestConfig::Create(*body) : nullptr;
}

std::vector<AssetBundleContentDetail> AssetBundleManager::GetDownloadAssetBundleList(const ManifestPtr& server) {
    std::vector<AssetBundleContentDetail> list;
    // An empty list also comes back without a server manifest, so callers that must tell this from
    // "up to date" check for null first.
    if (!server) return list;
    ReadConfig();
    if (!manifest) GDebug::Important.Log("<color=yellow>LocalConfigが取得できません</color>");
    // Equal hashes of the whole settle it without a look at single files. This holds because
    // Complete takes over the server's hash only when no file differs.
    if (manifest && manifest->Hash() == server->Hash()) {
        GDebug::Important.Log("<color=yellow>同じコンフィグです - " + server->Hash() + "</color>");
        return list;
    }
    for (auto& entry : server->ContentList()) {
        // Without a local manifest every entry is listed. Files that only the local manifest knows
        // are left alone.
        const auto* own = manifest ? manifest->Find(entry.Name) : nullptr;
        if (own && own->Hash == entry.Hash) continue;
        GDebug::Important.LogFormat("<color=gray>Hashが違うため追加します - {0}</color>\nLocal: {1}\nServer: {2}",
                                    entry.Name, own ? own->Hash : "", entry.Hash);
        list.push_back(entry);
    }
    return list;
}

// No value means the server's manifest did not come or could not be used; 0 means there is nothing
// to download.
Task<std::optional<std::int64_t>> AssetBundleManager::GetDownloadSizeFromServerManifest(std::string uri) {
    const auto server = co_await GetServerManifest(uri);
    if (!server) co_return std::nullopt;
    auto& manager = Instance();
    std::int64_t size = 0;
    const auto list = manager.GetDownloadAssetBundleList(server);
    for (auto& entry : list) size += entry.Size;
    // A version that differs in no file is installed already. Without its name the server would go on asking for it.
    if (list.empty()) co_await manager.Complete(server);
    co_return size;
}

// Beside the main thread: the new file takes the old one's place in one step.
static bool Replace(const std::string& path, std::string_view bytes) {
    // The path must contain a slash, as what stands before the last one is made as a folder.
    // Folder and file are both tried again, three times at most.
    for (int attempt = 0; attempt < attempts; ++attempt)
        if (engine::MakeFolders(path.substr(0, path.rfind('/'))) && engine::WriteFile(path, bytes)) return true;
    return false;
}

Task<bool> AssetBundleManager::Record(ManifestPtr now, std::vector<Arrival> arrivals) {
    struct Outcome {
        bool isWritten = true, isFull = false;
    };
    // Shared with the work beside the main thread, which fills it in; it is read here after that
    // work has ended.
    const auto outcome = std::make_shared<Outcome>();
    // Remembers the state of the store at the start. If the count differs later, the store was
    // deleted meanwhile, and old arrivals must not be written back into it.
    const int deletions = writing->deletions;
    co_await engine::Beside(
        [=, writing = writing, arrivals = std::move(arrivals), folder = AssetBundleConfig::PATH::Save() + "/"] {
            const auto write = [&](const std::string& name, std::string_view bytes) {
                // Held for one file at a time, so others can get the lock between two files; hence
                // the count is compared again under it before each write.
                const std::lock_guard hold(*writing);
                if (!outcome->isWritten || writing->deletions != deletions) return;
                outcome->isWritten = Replace(folder + name, bytes);
                // Relies on errno from the last failed attempt in Replace, so no other call may
                // come between.
                outcome->isFull = !outcome->isWritten && (errno == ENOSPC || errno == EDQUOT);
            };
            for (auto& file : arrivals) write(file.entry.Name, file.bytes);
            // Last, because after one failed write the others are skipped: the manifest on disk
            // then doesn't list files that were not written.
            write(AssetBundleConfig::ManifestName, now->Write());
        });
    if (writing->deletions != deletions) co_return false;
    isFull = outcome->isFull;
    if (outcome->isWritten)
        Install(now);
    else
        GDebug::Error.Log("The store of bundles cannot be written");
    co_return outcome->isWritten;
}

Task<bool> AssetBundleManager::Store(std::vector<Arrival> arrivals) {
    if (arrivals.empty()) return engine::Finished<bool>(true);
    // Builds on the manifest installed at this moment. Two calls must not overlap, or the second
    // would lack the entries of the first and overwrite its manifest.
    auto now = manifest ? manifest : std::make_shared<AssetBundleManifestConfig>();
    // Must be done before the arrivals are moved into Record.
    for (auto& file : arrivals) now = now->With(file.entry);
    return Record(now, std::move(arrivals));
}

// Only what arrived in its listed size gets into the store; the hash names a version, however it is made.
static Task<std::optional<std::string>> Fetch(std::string uri, AssetBundleContentDetail entry,
                                              std::function<void(float)> progress) {
    for (int attempt = 0; attempt < attempts; ++attempt) {
        // The listed size is also the limit for the answer, up to 256 MiB; a manifest's
        // constructor has already refused negative sizes.
        auto body =
            co_await Download(AddressOf(uri, entry.Name), fileTimeout, std::min(entry.Size, mostBytes), progress);
        if (body && std::int64_t(body->size()) == entry.Size) co_return std::move(body);
        if (body) GDebug::Error.LogFormat("{0} did not arrive as the server lists it", entry.Name);
    }
    co_return std::nullopt;
}

// Takes over the server's version, when all of it is there.
Task<bool> AssetBundleManager::Complete(ManifestPtr server) {
    // Compares again instead of trusting the caller, so a file that failed or was not recorded
    // keeps the old hash in place.
    if (!GetDownloadAssetBundleList(server).empty()) co_return false;
    if (!manifest || server->ContentList().empty() || manifest->Hash() == server->Hash()) co_return true;
    // Writes just the manifest: own entries with the server's hash.
    co_return co_await Record(manifest->With(server->Hash()));
}

Task<bool> AssetBundleManager::DownloadAssetBundle(std::string uri, std::function<void(const Progress&)> progress) {
    auto& manager = Instance();
    manager.isFull = false;
    const auto server = co_await GetServerManifest(uri);
    if (!server) co_return false;
    const auto list = manager.GetDownloadAssetBundleList(server);
    // Shared, because each copy of the report function given to a download updates the same
    // numbers.
    auto state = std::make_shared<Progress>();
    state->TotalLength = list.size();
    for (auto& entry : list) state->TotalSize += std::uint64_t(entry.Size);
    auto report = [=](std::uint64_t size) {
        state->Size = size;
        if (progress) progress(*state);
    };
    std::uint64_t done = 0;
    std::vector<Arrival> arrivals;  // while those before are written
    // Starts as finished, so the first file is stored at once.
    auto stored = engine::Finished<bool>(true);
    for (auto& entry : list) {
        ++state->Length;
        auto body = co_await Fetch(
            uri, entry, [=](float share) { report(done + std::uint64_t(double(entry.Size) * double(share))); });
        // Leaves the loop without returning, so that files which did arrive are still stored
        // below; Complete then finds the gap and gives false.
        if (!body) break;
        arrivals.push_back({entry, std::move(*body)});
        // Files gather while the previous write runs. They go out together when it has ended, or
        // at 16, where the loop waits for it. A failed write ends the whole download.
        if (stored.Done() || arrivals.size() == mostArrivals) {
            if (!co_await stored) co_return false;
            stored = manager.Store(std::exchange(arrivals, {}));
        }
        report(done += std::uint64_t(entry.Size));
    }
    // The running write must end first, since Store starts from the manifest it installs. With
    // nothing left over, Store succeeds without writing.
    if (!co_await stored || !co_await manager.Store(std::move(arrivals))) co_return false;
    co_return co_await manager.Complete(server);
}

}  // namespace Nuvo
