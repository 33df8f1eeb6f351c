/*
 * Drives one download from start to end. Load and Retry start Run, which repeats the derived
 * class's Attempt until it succeeds or a Failure ends the run, and then tells the listener. An
 * attempt sends through Request and hands over the whole file through Accept. While an exchange is
 * open, OnUpdate watches it each frame and aborts it after too long a silence, which Request turns
 * into a Failure that Run handles like the others.
 */
#include "content/batch/DownloadFile.h"

#include "content/gameassets/BundleCache.h"
#include "frame/files/FileFormats.h"
#include "frame/files/FileManage.h"
#include "frame/log/Debuger.h"

namespace GameEngine::Download {

namespace Files = IO::FileManage;

std::string DownloadFileInfo::name() const {
    // Without a separator both searches give npos: the first keeps the whole text and npos + 1
    // wraps to 0, so "file" stays "file".
    const std::string_view path = downLoadPath, before = path.substr(0, path.find_last_of("/."));
    return std::string(before.substr(before.find_last_of("/.") + 1));
}

void DownloadFile::Load(DownloadFileInfo info, engine::HttpRequest::Pairs header) {
    mFileInfo = std::move(info);
    mHeaders = std::move(header);
    // A path that leads outside becomes empty; Run makes that a final failure if the file is to be
    // saved.
    savePath = Files::StaysInside(mFileInfo.savePath) ? Files::ResourcesPathFormat(mFileInfo.savePath) : "";
    totalSize = mFileInfo.size;
    Go(Run());
}

void DownloadFile::Retry() {
    // Clearing the flag in the same step makes a second call do nothing, so two runs don't go on
    // at once.
    if (std::exchange(isError, false)) Go(Run());
}

std::uint64_t DownloadFile::CurrentSize() const {
    // Capped, so that RemainingSize cannot wrap below zero when more arrives than was listed.
    return std::min(totalSize, storedSize + (exchange ? std::uint64_t(exchange->Received()) : 0));
}

float DownloadFile::Progress() const {
    // With an unknown size it stays 0 until the file is complete.
    return isComplete ? 1 : totalSize ? float(double(CurrentSize()) / double(totalSize)) : 0;
}

std::string DownloadFile::GetData() const {
    return data.empty() && !savePath.empty() ? Files::ReadBytes(savePath).value_or("") : data;
}

Task<> DownloadFile::Run() {
    const double start = engine::The<engine::Clock>().Unscaled();
    co_await engine::Frames{1};  // the listener never hears of it inside its own call
    // 64 bits wide, so that it can exceed the default limit of INT32_MAX.
    for (std::int64_t attempt = 1;; ++attempt) {
        try {
            if (savePath.empty() && mFileInfo.isLocalSave) throw Failure{410, "Create stream object failure.", true};
            co_await Attempt();
            if (mFileInfo.isCache) Cache();
            break;
        } catch (const Failure& failure) {
            Debuger::LogErrorFormat("IsError:{0}\nstatusCode:{1}\n{2}", DownLoadPath(), failure.status,
                                    failure.message);
            // The limit counts repetitions: with 2, the third failed attempt is the last.
            isError = failure.isFinal || attempt > requestTimeoutMaxCount;
            if (isError) {
                if (mDownloadListener)
                    mDownloadListener->OnDownloadError(*this, mFileInfo, std::to_string(failure.status));
                co_return;
            }
        }
        Debuger::LogFormat("{0} time out:{1}\n", attempt, DownLoadPath());
        // Stands behind the handler because C++ allows no co_await inside a catch block.
        co_await engine::Seconds{PauseBetweenAttempts};
    }
    // Must precede the call to the listener: the manager asks each file of its batch, this one
    // too, whether it is complete.
    isComplete = true;
    Debuger::LogFormat("{0} download successful，time：{1}s", mFileInfo.savePath,
                       engine::The<engine::Clock>().Unscaled() - start);
    if (mDownloadListener) mDownloadListener->OnDownloadComplete(this, &mFileInfo);
}

Task<engine::HttpAnswer> DownloadFile::Request(engine::HttpMethod method, std::string url, std::string range) {
    constexpr double day = 24 * 60 * 60;  // a large file may take its time, as long as it keeps coming
    engine::HttpRequest request{.method = method, .url = url, .headers = mHeaders, .timeout = day};
    request.headers.emplace_back("Accept-Encoding", "identity");  // lengths and ranges count the file's own bytes
    if (!range.empty()) request.headers.emplace_back("Range", "bytes=" + range);
    const auto running = engine::Send(std::move(request));
    // A second handle to the same exchange, through which OnUpdate and CurrentSize follow it while
    // this coroutine waits.
    exchange = running;
    received = 0, silence = 0;
    auto answer = co_await running;
    exchange.reset();
    if (answer.status == 200 || answer.status == 206) co_return answer;
    // Status 0 means no answer came. Then 20.1 seconds of silence against 20000 milliseconds give
    // 408, any shorter silence 503.
    throw Failure{answer.status ? answer.status : silence * 1000 > defaultTimeout ? 408 : 503, answer.error};
}

void DownloadFile::OnUpdate() {
    if (!exchange) return;
    const std::int64_t before = std::exchange(received, exchange->Received());
    silence = received > before ? 0 : silence + engine::The<engine::Clock>().UnscaledDelta();
    if (silence * 1000 > defaultTimeout) exchange->Abort();
}

void DownloadFile::Accept(std::string bytes) {
    // A listed size of 0 lets any length pass. A wrong length is final, while a failed write below
    // may be tried again.
    if (mFileInfo.size && bytes.size() != mFileInfo.size)
        throw Failure{422, "it is not the file that was listed", true};
    if (mFileInfo.isLocalSave && !Files::WriteAllBytes(savePath, bytes))
        throw Failure{410, "Create stream object failure."};
    totalSize = storedSize = bytes.size();
    // A saved file is not kept in memory too; GetData then reads it from disk.
    data = mFileInfo.isLocalSave ? "" : std::move(bytes);
}

std::string DownloadFile::CacheName() const {
    std::string name = mFileInfo.savePath;
    constexpr std::string_view folder = "AssetBundle/";
    if (const auto at = name.find(folder); at != name.npos) name.erase(at, folder.size());
    return name;
}

void DownloadFile::Cache() const {
    const std::string name = CacheName();
    try {
        // Looks first, so a bundle the cache can already open under this hash is not kept again.
        if (!Res::BundleCache::Open(name, mFileInfo.hashCode))
            Res::BundleCache::Keep(name, mFileInfo.hashCode, GetData());
    } catch (const std::runtime_error& e) {  // the download itself stands
        Debuger::LogErrorFormat("{0}: {1}", name, e.what());
    }
}

}  // namespace GameEngine::Download
