/*
 * Works through a queue of files in batches. OnUpdate begins a batch when none is running; each
 * file reports to the inner FileListener, which drops the batch once all its files are complete,
 * so that the next frame can begin another. When queue and batch are both empty, FinishWhenDone
 * waits a moment, destroys the node and tells the outer listener. Stopping puts unfinished files
 * back into the queue.
 */
#include "content/batch/DownloadManager.h"

#include "content/batch/HttpDownLoad.h"
#include "content/gameassets/GameAssetManager.h"
#include "engine/core/Files.h"
#include "frame/files/FileFormats.h"
#include "frame/log/Debuger.h"

namespace GameEngine::Download {

DESCRIBE_LAYOUT(DownloadManager, Component, FIELDS(), ACTIONS())

static engine::Clock& Time() { return engine::The<engine::Clock>(); }

void DownloadManager::AddDownloadFileInfo(DownloadFileInfo info) {
    if (info.savePath.ends_with("AllManifest")) Res::GameAssetManager::ClearAll();
    // What already lies at the target is deleted when the file is queued, not when its download
    // starts.
    if (IO::FileManage::StaysInside(info.savePath))
        engine::DeleteFile(IO::FileManage::ResourcesPathFormat(info.savePath));
    totalSize += info.size;
    ++totalCount;
    mDownloadFileInfoList.push_back(std::move(info));
    // Calls off an end that is already scheduled, as there is work again.
    finishing.Disconnect();
}

void DownloadManager::Load(bool isStart) {
    mIsStart = isStart;
    startTime = Time().Unscaled();
    // An empty queue has no file whose end could lead there, so it is asked here.
    FinishWhenDone();
}

void DownloadManager::Retry() {
    isErrorFlg = false;
    for (auto& file : m_downLoadArray) file->Retry();
}

void DownloadManager::StopAllDownLoad() {
    mIsStart = false;
    finishing.Disconnect();
    if (m_downLoadArray.empty()) return;
    // Counts the whole batch, then takes off what is unfinished: of 10, 20 and 30 with only the
    // first complete, 60 - 30 - 20 leaves 10.
    finishedSize += childTotalSize;
    // Backwards, because each goes to the front: C, B, A pushed in turn leave A, B, C.
    for (auto file = m_downLoadArray.rbegin(); file != m_downLoadArray.rend(); ++file)
        if (!(*file)->IsComplete()) {
            finishedSize -= (*file)->LogicSize();
            mDownloadFileInfoList.push_front((*file)->Info());
        }
    isErrorFlg = false;
    DropBatch();
}

std::uint64_t DownloadManager::BatchSize() const {
    double size = 0;
    for (auto& file : m_downLoadArray) size += double(file->Progress()) * double(file->LogicSize());
    // Skipped duplicates have no file here, so their size counts only once the batch is finished.
    return std::min(std::uint64_t(size), childTotalSize);
}

void DownloadManager::BeginBatch() {
    childTotalSize = 0;
    while (!mDownloadFileInfoList.empty() && m_downLoadArray.size() < downloadlimit) {
        DownloadFileInfo info = std::move(mDownloadFileInfoList.front());
        mDownloadFileInfoList.pop_front();
        childTotalSize += info.size;
        // The same address twice in a batch is downloaded once. The second counts as done and
        // takes up no place, but its size stays in the batch's total.
        if (std::ranges::any_of(m_downLoadArray,
                                [&](auto& file) { return file->DownLoadPath() == info.downLoadPath; })) {
            ++currentCount;
            continue;
        }
        const Ref<DownloadFile> file =
            isWebPlayer ? Ref<DownloadFile>(node->Add<GameWebRequest>()) : Ref<DownloadFile>(node->Add<HttpDownLoad>());
        // Limit and listener are set before Load starts the run.
        file->requestTimeoutMaxCount = requestTimeoutMaxCount;
        file->SetDownloadListener(&fileListener);
        file->Load(std::move(info));
        m_downLoadArray.push_back(file);
    }
}

void DownloadManager::DropBatch() {
    // The array is emptied first, which tells FileListener that the batch is gone; without a
    // listener, the files being destroyed report nothing more.
    for (auto& file : std::exchange(m_downLoadArray, {})) {
        file->SetDownloadListener(nullptr);
        file->Destroy();
    }
}

void DownloadManager::OnUpdate() {
    if (!mIsStart) return;
    if (m_downLoadArray.empty() && !mDownloadFileInfoList.empty()) BeginBatch();
    if (downloadFileListener) downloadFileListener->OnUpdate();
    MeasureSpeed();
}

// Bytes come in fits and starts, so the frames between them count too.
void DownloadManager::MeasureSpeed() {
    networkSpeedTime += Time().UnscaledDelta();
    if (networkSpeedTime < 1) return;
    const std::uint64_t before = std::exchange(networkSpeedSize, currentSize());
    // Measured over at least a second: 300 new bytes in 1.5 seconds give 200. Without growth the
    // last speed stays.
    if (networkSpeedSize > before) speed = float(double(networkSpeedSize - before) / networkSpeedTime);
    networkSpeedTime = 0;
}

void DownloadManager::FinishWhenDone() {
    if (!m_downLoadArray.empty() || !mDownloadFileInfoList.empty()) return;
    Debuger::LogFormat("All download completed，time：{0}sRemainingSize:{1}", Time().Unscaled() - startTime,
                       RemainingSize());
    finishing.Disconnect();
    // The delay leaves time for AddDownloadFileInfo or StopAllDownLoad to call it off.
    finishing = engine::After(*this, delayAllCompleteTime, [this] {
        mIsStart = false;
        node->Destroy();
        if (downloadFileListener) downloadFileListener->OnDownloadComplete(nullptr, nullptr);
    });
}

void DownloadManager::FileListener::OnDownloadComplete(DownloadFile* file, const DownloadFileInfo* info) {
    ++manager.currentCount;
    if (manager.downloadFileListener) manager.downloadFileListener->OnItemDownloadComplete(*file, *info);
    const auto& batch = manager.m_downLoadArray;  // empty when the listener has stopped it all
    if (batch.empty() || !std::ranges::all_of(batch, [](auto& each) { return each->IsComplete(); })) return;
    // The full batch size is added as its files go, since BatchSize can no longer count them.
    manager.finishedSize += manager.childTotalSize;
    manager.DropBatch();
    manager.FinishWhenDone();
}

void DownloadManager::FileListener::OnDownloadError(DownloadFile& file, const DownloadFileInfo& info,
                                                    const std::string& error) {
    // Several files may fail, but the outer listener hears of the first one until Retry or
    // StopAllDownLoad clears the flag.
    if (!std::exchange(manager.isErrorFlg, true) && manager.downloadFileListener)
        manager.downloadFileListener->OnDownloadError(file, info, error);
}

}  // namespace GameEngine::Download
