// The batch downloader against a server that breaks off, changes its files and lies.
#include <httplib.h>

#include "ContentTest.h"
#include "content/batch/DownloadManager.h"
#include "content/batch/HttpDownLoad.h"
#include "content/gameassets/GameAssetManager.h"
#include "frame/files/Digest.h"
#include "frame/files/FileFormats.h"

using namespace GameEngine::Download;
using namespace GameEngine::IO::FileManage;

namespace {

// The fixture is both the server and the listener. The handlers run on the server's threads, so
// what they share with the test is either guarded by the lock or atomic.
struct BatchDownload : ContentTest, IDownloadFileListener {
    BatchDownload() {
        engine::The<engine::Folders>().cache = folder.path + "/cache";
        // This stands before the pattern that matches every path, because the server takes the
        // first handler that fits.
        http.Get("/slow", [this](const httplib::Request&, httplib::Response& response) {
            // One byte goes out per call, and only once the test has raised the allowance above
            // its position, so the test decides when each byte arrives.
            response.set_content_provider(10, "text/plain", [this](std::size_t at, std::size_t, httplib::DataSink& to) {
                while (at >= allowed) std::this_thread::yield();
                return to.write(&"0123456789"[at], 1);
            });
        });
        http.Get("/.*", [this](const httplib::Request& request, httplib::Response& response) {
            const std::lock_guard hold(lock);
            // The server also sends HEAD requests through this handler. They are neither noted nor
            // counted, so the ranges and the answers left concern GET alone.
            if (request.method == "GET") ranges += request.get_header_value("Range") + ";";
            if (request.path == "/missing" || (request.method == "GET" && answersLeft-- <= 0)) {
                response.status = request.path == "/missing" ? 404 : 500;
                return;
            }
            // The library cuts the content to the requested ranges after the handler returns. With
            // the ranges cleared it sends the whole content, like a server that does not know
            // them.
            if (!knowsRanges) const_cast<httplib::Request&>(request).ranges.clear();
            response.set_header("ETag", version);
            response.set_content(content, "application/octet-stream");
        });
        http.set_keep_alive_max_count(1);
        // The system picks a free port. Binding happens before the thread starts, so the port is
        // known to Info from then on.
        port = http.bind_to_any_port("127.0.0.1");
        serving = std::thread([this] { http.listen_after_bind(); });
        while (!http.is_running()) std::this_thread::yield();
    }
    ~BatchDownload() override {
        // A handler for the slow file may still be waiting for its next byte. Allowing all ten
        // lets it finish; otherwise the join below might never return.
        allowed = 10;
        http.stop();
        serving.join();
    }
    // Size and hash are taken from the content at the time of the call, so Serve has to come first
    // when the info is to match new content.
    DownloadFileInfo Info(const std::string& name) const {
        return {.size = content.size(),
                .hashCode = GetDataHash(content),
                .downLoadPath = engine::Format("http://127.0.0.1:{0}/{1}", port, name),
                .savePath = name,
                .isLocalSave = true};
    }
    // In pieces of four bytes and one attempt.
    template <class T = HttpDownLoad>
    Ref<T> Fetch(DownloadFileInfo info) {
        const auto file = engine::The<engine::Scenes>().Active().AddChild("file").Add<T>();
        // Ten bytes are thus asked for as 0-3, 4-7 and 8-9.
        if constexpr (std::is_same_v<T, HttpDownLoad>) file->pieceSize = 4;
        file->requestTimeoutMaxCount = 0;
        file->Load(std::move(info));
        // Either end will do here; the caller checks which one it was.
        Await(engine::Until([&] { return file->IsComplete() || file->IsError(); }));
        return file;
    }
    void Serve(std::string bytes, std::string tag, int answers) {
        const std::lock_guard hold(lock);
        content = std::move(bytes), version = std::move(tag), answersLeft = answers, ranges = "";
    }
    // The log gets the first byte of each finished file, the text of each error and a dot for the
    // end of the whole list. With the default content, "000." reads as three files and the end.
    void OnItemDownloadComplete(DownloadFile& file, const DownloadFileInfo&) override { log += file.GetData()[0]; }
    void OnDownloadError(DownloadFile&, const DownloadFileInfo&, const std::string& error) override { log += error; }
    void OnDownloadComplete(DownloadFile*, const DownloadFileInfo*) override { log += "."; }
    void OnUpdate() override {
        // This keeps the highest number of downloads that were present at once.
        most = std::max(most, DownloadManager::GetInstance().node->GetAll<DownloadFile>().size());
    }

    httplib::Server http;
    std::thread serving;
    std::mutex lock;
    std::string content = "0123456789", version = "\"a/1\"", ranges, log;
    int port = 0, answersLeft = 1000;
    std::size_t most = 0;
    std::atomic<bool> knowsRanges = true;
    std::atomic<std::size_t> allowed = 0;  // bytes of the slow file
};

TEST_F(BatchDownload, GoesOnWhereItBrokeOffWhileTheFileIsTheSame) {
    const struct {
        const char *content, *version, *ranges;
        bool knowsRanges = true;
    } cases[] = {
        {"0123456789", "one", "bytes=8-9;"},
        {"abcdefghij", "two", "bytes=0-3;bytes=4-7;bytes=8-9;"},
        {"0123", "one", "bytes=0-3;"},  // shorter than what has arrived
        {"", "two", ";"},
        {"0123456789", "one", "bytes=8-9;", false},  // the whole file comes instead
    };
    for (auto& c : cases) {
        engine::DeleteFile(ResourcesPathFormat("a.bin"));
        // Two answers bring bytes 0-7, and the third request gets a 500. The next fetch therefore
        // starts with eight bytes at hand.
        Serve("0123456789", "one", 2);
        EXPECT_TRUE(Fetch(Info("a.bin"))->IsError());
        // What has arrived so far must not stand under the final name, where it would pass for the
        // whole file.
        EXPECT_FALSE(engine::FileExists(ResourcesPathFormat("a.bin")));
        // The same tag lets the fetch go on at byte 8. Another tag, or a file shorter than the
        // eight bytes, makes it begin at 0.
        Serve(c.content, c.version, 100);
        knowsRanges = c.knowsRanges;
        EXPECT_TRUE(Fetch(Info("a.bin"))->IsComplete());
        // The ranges compared below show that this second fetch asked for nothing.
        EXPECT_TRUE(Fetch(Info("a.bin"))->IsComplete());  // is there already
        EXPECT_EQ(engine::ReadFile(ResourcesPathFormat("a.bin")).text, c.content);
        EXPECT_EQ(ranges, c.ranges);
        // The finished file is the only one left, so the partial one has gone.
        EXPECT_EQ(engine::ListFiles(ResourcesPathFormat(""), true).size(), 1u);
    }
}

TEST_F(BatchDownload, GivesUpOnSilenceButNotOnSlowness) {
    engine::The<engine::HttpWorker>().patience = 0;
    const auto file = engine::The<engine::Scenes>().Active().AddChild("file").Add<HttpDownLoadAsync>();
    file->defaultTimeout = 1000, file->requestTimeoutMaxCount = 0;
    file->SetDownloadListener(this);
    file->Load(Info("slow"));
    app.Frames(2);
    // Four bytes come 0.6 seconds apart. That is longer in total than the timeout, but no single
    // gap reaches it.
    while (allowed < 4 && !file->IsError()) {
        ++allowed;
        while (file->CurrentSize() < allowed) std::this_thread::yield();
        app.Seconds(0.6);
    }
    EXPECT_EQ(log, "");
    // Now 1.2 seconds have passed since the last byte, and the download ends with 408.
    app.Seconds(0.6);
    EXPECT_EQ(log, "408");
}

TEST_F(BatchDownload, WhatWasStoppedIsFetchedByTheNextLoad) {
    auto& manager = DownloadManager::GetInstance();
    manager.SetDownloadFileListener(this);
    for (auto* name : {"a", "b", "c"}) manager.AddDownloadFileInfo(Info(name));
    // One answer finishes one file of ten bytes; the other two stay open, which makes the 20 bytes
    // remaining below.
    Serve(content, "one", 1);
    manager.Load(true);
    app.Seconds(0.5);
    manager.StopAllDownLoad();
    EXPECT_EQ(manager.RemainingSize(), 20u);
    Serve(content, "one", 100);
    manager.Load(true);
    app.Seconds(1);
    // One file came from the first load and two from the second. None was fetched twice, and the
    // end was reported once.
    EXPECT_EQ(log, "000.");
}

TEST_F(BatchDownload, KeepsNothingThatHasAnotherSizeOrLiesOutside) {
    auto listed = Info("a.bin"), outside = Info("a.bin"), inMemory = Info("a.bin");
    // The server has ten bytes, so a listed size of 11 cannot be met, and the other path leads out
    // of the data folder.
    listed.size = 11, outside.savePath = "../a.bin";
    inMemory.isLocalSave = false, inMemory.hashCode = GetDataHash("another");  // names a version, and promises nothing
    EXPECT_TRUE(Fetch(listed)->IsError() && Fetch<HttpDownLoadAsync>(listed)->IsError() && Fetch(outside)->IsError());
    EXPECT_EQ(Fetch(inMemory)->GetData(), content);
    EXPECT_EQ(Fetch<HttpDownLoadAsync>(inMemory)->GetData(), content);
    EXPECT_TRUE(engine::ListFiles(folder.path + "/data", true).empty());
}

TEST_F(BatchDownload, BundlesGoToTheCacheAndToTheAssetManager) {
    // There is one answer only, so whatever asks for the bundle after the first fetch has to find
    // it in the cache.
    Serve(Nuvo::AssetBundle::Pack({{"a.txt", "text"}}), "one", 1);
    auto info = Info("AssetBundle/ui.ab");
    info.isCache = true;
    EXPECT_EQ(info.name(), "ui");
    EXPECT_TRUE(Fetch<HttpDownLoadAsync>(info)->IsComplete());
    EXPECT_TRUE(GameEngine::Res::BundleCache::Open("ui.ab", info.hashCode));
    EXPECT_TRUE(Fetch<GameWebRequest>(info)->IsComplete()) << "the server answers no more";
    // The web request has also handed the bundle to the asset manager, which knows it by its save
    // path.
    EXPECT_TRUE(GameEngine::Res::GameAssetManager::Bundles().Find("AssetBundle/ui.ab"));
}

TEST_F(BatchDownload, FiveAtATimeWithOneErrorUntilRetry) {
    auto& manager = DownloadManager::GetInstance();
    manager.requestTimeoutMaxCount = 1;
    manager.SetDownloadFileListener(this);
    // The name "a" is listed twice but fetched once, which leaves six files.
    for (auto* name : {"a", "a", "b", "c", "d", "e", "f"}) manager.AddDownloadFileInfo(Info(name));
    Serve(content, "one", 3);
    manager.Load(true);
    app.Seconds(3);
    // Three files arrive and the other three fail, yet only one error is reported.
    EXPECT_EQ(log, "000500");
    EXPECT_EQ(manager.currentSize(), 30u);
    EXPECT_NEAR(manager.networkSpeed(), 30, 1);

    Serve(content, "one", 100);
    // Retry fetches just the three that failed; the log grows by three zeros and the dot.
    manager.Retry();
    Await(engine::Until([&] { return manager.RemainingCount() == 0; }));
    EXPECT_EQ(manager.GetTotalProgress(), 1);
    app.Seconds(0.6);
    EXPECT_EQ(log, "000500000.");
    EXPECT_EQ(most, 5u);
    // The manager is gone once its list is done, so the next GetInstance makes a new one without
    // files or a listener.
    EXPECT_FALSE(DownloadManager::Find());

    DownloadManager::GetInstance().SetDownloadFileListener(this);
    DownloadManager::GetInstance().Load(true);
    app.Seconds(0.6);
    EXPECT_EQ(log, "000500000..") << "an empty list ends too";
}

}  // namespace
