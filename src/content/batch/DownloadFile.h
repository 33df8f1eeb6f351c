// One file on its way from a server. It tries again and again until it has it; a derived class says how one attempt
// goes.
#pragma once
#include <any>

#include "engine/device/Http.h"
#include "engine/scene/Component.h"

namespace GameEngine::Download {

struct DownloadFileInfo {
    int id = 0, version = 0;  // these two, `forced` and `paramData` are the caller's
    bool forced = false;
    std::any paramData;
    std::uint64_t size = 0;  // progress is measured by it, and what arrives must have it; 0 when it is not known
    std::string hashCode;    // names the version; the SHA-1 of a file that is there already saves its download
    std::string downLoadPath;
    std::string savePath;      // below the folder for downloads
    bool isLocalSave = false;  // otherwise it is kept in memory
    bool isCache = false;      // a bundle that goes into the bundle cache too

    // Of ".../dir/file.ab": "file".
    std::string name() const;
};

class DownloadFile;

class IDownloadFileListener {
  public:
    virtual ~IDownloadFileListener() = default;
    // A file tells its own end; the manager tells the end of all, without file and info.
    virtual void OnDownloadComplete(DownloadFile* file, const DownloadFileInfo* info) {}
    virtual void OnItemDownloadComplete(DownloadFile& file, const DownloadFileInfo& info) {}
    virtual void OnDownloadError(DownloadFile& file, const DownloadFileInfo& info, const std::string& error) {}
    virtual void OnUpdate() {}
};

class DownloadFile : public Component {
  public:
    static constexpr double PauseBetweenAttempts = 1;
    int defaultTimeout = 20000;  // milliseconds in which nothing arrives
    int requestTimeoutMaxCount = INT32_MAX;

    // The listener must outlive it.
    void SetDownloadListener(IDownloadFileListener* listener) { mDownloadListener = listener; }
    void Load(DownloadFileInfo info, engine::HttpRequest::Pairs header = {});
    // After it has given up.
    void Retry();

    bool IsComplete() const { return isComplete; }
    bool IsError() const { return isError; }
    std::uint64_t TotalSize() const { return totalSize; }
    std::uint64_t CurrentSize() const;
    std::uint64_t RemainingSize() const { return TotalSize() - CurrentSize(); }
    float Progress() const;
    const DownloadFileInfo& Info() const { return mFileInfo; }
    std::uint64_t LogicSize() const { return mFileInfo.size; }
    const std::string& DownLoadPath() const { return mFileInfo.downLoadPath; }
    // From memory, or else from its file.
    std::string GetData() const;

    void OnUpdate() override;

  protected:
    struct Failure {
        int status;
        std::string message;
        bool isFinal = false;  // another attempt would end the same way
    };
    // Throws a Failure.
    virtual Task<> Attempt() = 0;
    // Sends it with the caller's headers, and counts what arrives. Anything but 200 and 206 is a Failure.
    Task<engine::HttpAnswer> Request(engine::HttpMethod method, std::string url, std::string range = {});
    // Takes the whole file, if it is the one that was asked for.
    void Accept(std::string bytes);
    // In the bundle cache.
    std::string CacheName() const;

    DownloadFileInfo mFileInfo;
    std::string savePath;  // the full one
    std::string data;
    std::uint64_t totalSize = 0, storedSize = 0;

  private:
    Task<> Run();
    void Cache() const;

    IDownloadFileListener* mDownloadListener = nullptr;
    engine::HttpRequest::Pairs mHeaders;
    std::optional<engine::HttpExchange> exchange;
    std::int64_t received = 0;
    double silence = 0;  // seconds since the exchange last brought something
    bool isComplete = false, isError = false;
};

}  // namespace GameEngine::Download
