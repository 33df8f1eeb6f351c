// Fetches a list of files, five at a time, and tells one listener how it goes. It removes itself when all are there.
#pragma once
#include <deque>

#include "content/batch/DownloadFile.h"
#include "frame/single/SingleComponent.h"

namespace GameEngine::Download {

class DownloadManager : public SingleComponent<DownloadManager> {
  public:
    static constexpr std::size_t downloadlimit = 5;
    static constexpr double delayAllCompleteTime = 0.5;
    int requestTimeoutMaxCount = INT32_MAX;  // further attempts before a file gives up
    bool isWebPlayer = false;                // bundles are opened as they come, where no files can be kept

    // A file of that name is deleted now.
    void AddDownloadFileInfo(DownloadFileInfo info);
    // It must outlive the download. Of errors it hears only the first, until Retry.
    void SetDownloadFileListener(IDownloadFileListener* listener) { downloadFileListener = listener; }
    void Load(bool isStart);
    void Retry();
    // What has not arrived waits for the next Load.
    void StopAllDownLoad();

    // In the sizes that the infos name.
    std::uint64_t currentSize() const { return std::min(totalSize, finishedSize + BatchSize()); }
    std::uint64_t RemainingSize() const { return totalSize - currentSize(); }
    int RemainingCount() const { return totalCount - currentCount; }
    float GetTotalProgress() const { return totalSize ? float(double(currentSize()) / double(totalSize)) : 0; }
    float GetChildProgress() const { return childTotalSize ? float(double(BatchSize()) / double(childTotalSize)) : 0; }
    // Bytes a second; the greatest number until it has been measured.
    float networkSpeed() const { return speed; }

    void OnUpdate() override;
    DESCRIBED

  private:
    // Passes on what the files say.
    struct FileListener : IDownloadFileListener {
        explicit FileListener(DownloadManager& m) : manager(m) {}
        void OnDownloadComplete(DownloadFile* file, const DownloadFileInfo* info) override;
        void OnDownloadError(DownloadFile& file, const DownloadFileInfo& info, const std::string& error) override;
        DownloadManager& manager;
    };
    std::uint64_t BatchSize() const;
    void BeginBatch();
    void DropBatch();
    void MeasureSpeed();
    void FinishWhenDone();

    std::deque<DownloadFileInfo> mDownloadFileInfoList;
    std::vector<Ref<DownloadFile>> m_downLoadArray;
    FileListener fileListener{*this};
    IDownloadFileListener* downloadFileListener = nullptr;
    engine::Connection finishing;
    bool mIsStart = false, isErrorFlg = false;
    int totalCount = 0, currentCount = 0;
    std::uint64_t totalSize = 0, finishedSize = 0, childTotalSize = 0, networkSpeedSize = 0;
    double startTime = 0, networkSpeedTime = 0;
    float speed = float(INT32_MAX);
};

}  // namespace GameEngine::Download
