/*
 * Brings the content up to date and then enters the game. OnInit prepares the introductions and
 * asks for the size of the download, which decides whether to go on at once, start quietly or ask
 * the player first. A running download reports its progress to the bar, and its end leads through
 * mCallback either to toInGame or to an error dialog with a restart. canMove and moveTime are
 * shared with the introductions, isPlayingVideo with the movie.
 */
#include "startup/download/DownloadingPanel.h"

#include "frame/records/PersistentUserAuthInfo.h"
#include "master/IConfig.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "protocol/GameModel.h"
#include "ui/application/AppSettingController.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/PanelController.h"
#include "ui/scenes/BackKeyController.h"

namespace ZQ::Downloading {

using Nuvo::AssetBundleManager;
using Nuvo::BackKeyController;

static constexpr std::int64_t KB = 1024, MB = 1024 * KB, GB = 1024 * MB;

DESCRIBE_LAYOUT(DownloadingPanel, Nuvo::UI::ViewPanel,
                FIELDS(loadingBar, movieParent, arrow, moviePlayer, characterName, characterRubi, characterCv,
                       characterDescription, characterImage, introBaseImage, introImage, frameImage, textGroup, voice),
                ACTIONS(DownloadSelect))

void DownloadingPanel::OnInit() {
    fadeDuration = ClientConfig("DownloadingFadeDuration").ToFloat(0.5f);
    autoDelay = ClientConfig("DownloadingAutoDelay").ToFloat(10);
    for (auto& row : MasterDataManage::GetList<MDownloading>())
        if (row->is_enable) mDownloadingList.push_back(row);
    // Stable, so rows with the same order_index keep the order in which the master lists them.
    std::ranges::stable_sort(mDownloadingList, {}, [](auto& row) { return row->order_index; });
    arrow->SetActive(mDownloadingList.size() > 1);
    SetDownloadUGUI(0, true);
    // Has to follow the forced drawing above, which sets canMove to true when there is a row to
    // show.
    canMove = false;  // they stand still until a download starts
    OnCheckFileHash();
}

// ---- the download ----

void DownloadingPanel::OnCheckFileHash() { Go(CheckFileHash()); }

// An answer without a size is an error, and a size below 1 means nothing to fetch. From 1 MB on
// the player is asked: 1048576 bytes bring the dialog, while 307200 bytes start by themselves
// after two seconds.
Task<> DownloadingPanel::CheckFileHash() {
    const auto size = co_await AssetBundleManager::GetDownloadSizeFromServerManifest(
        AssetBundleManager::RemoteAssetBundlePlatformPath());
    if (size && *size < 1) {
        Go(toInGame());  // the loading screen stays up on the way
        co_return;
    }
    PanelController::HideLongLoading();
    if (!size) co_return OnDownloadConfigErrorDialog();
    if (*size >= MB) co_return OnUpdateDialog(*size);
    co_await engine::Seconds{2};
    // Must be set before the download starts, as it chooses the text on the bar: the total size
    // alone instead of the full progress.
    m_IsDataOnly = true;
    OnDownload();
}

void DownloadingPanel::OnDownload() {
    // Takes back the restart that OnUpdateDialog put on the back key, so that the key does not
    // trigger it during the download.
    BackKeyController::Instance().OnDelegate = nullptr;
    canMove = true;
    // Starts the introductions' time afresh. Otherwise a player who thought about the question for
    // longer than autoDelay would see the first person replaced at once.
    moveTime = engine::The<engine::Clock>().Real();
    if (IsMovieDue()) PlayMovie();
    OnDownload([this](bool isSuccess) {
        if (isSuccess)
            Go(toInGame());
        else
            OnDownloadErrorDialog();
    });
}

void DownloadingPanel::OnDownload(std::function<void(bool)> callback) {
    // While a download runs, a second call is ignored and its callback is dropped.
    if (std::exchange(m_IsDLFlg, true)) return;
    m_OnCallback = std::move(callback);
    loadingBar->OnInitialize(1, true);
    Go(StartAutoDownload());
}

Task<> DownloadingPanel::StartAutoDownload() {
    const bool isSuccess = co_await AssetBundleManager::DownloadAssetBundle(
        AssetBundleManager::RemoteAssetBundlePlatformPath(),
        [self = Ref<DownloadingPanel>(this)](const Nuvo::AssetBundleDownloadProgress& progress) {
            if (self) self->IDonwloadProgress(progress);
        });
    mCallback(isSuccess);
}

void DownloadingPanel::IDonwloadProgress(const Nuvo::AssetBundleDownloadProgress& progress) {
    // A total of 0 counts as complete, which avoids the division. The division is done in double
    // because a float cannot hold every large byte count exactly.
    const float ratio = progress.TotalSize ? float(double(progress.Size) / double(progress.TotalSize)) : 1;
    // The bar does not move backwards: at 0.6, a report of 0.55 is dropped together with its text.
    // A ratio slightly above 1 is let through, one above 1.1 is not.
    if (ratio > 1.1f || ratio < loadingBar->Value()) return;
    loadingBar->OnProgress(ratio);
    loadingBar->SetText(m_IsDataOnly
                            ? Localized("DownloadingPanelDataUpdate", ToSizeFormat(std::int64_t(progress.TotalSize)))
                            : Localized("ResourceDownloadProgress", progress.AssetBundleName, ratio, progress.Length,
                                        progress.TotalLength, progress.Size, progress.TotalSize));
}

void DownloadingPanel::mCallback(bool isSuccess) {
    // Cleared before the callback runs, so that the callback could start another download. The
    // copy below keeps the callable alive even if m_OnCallback is replaced meanwhile.
    m_IsDLFlg = false;
    if (const auto callback = m_OnCallback) callback(isSuccess);
}

// Nobody is torn from the movie.
Task<> DownloadingPanel::toInGame() {
    // Goes straight on if no movie is playing.
    co_await engine::Until([this] { return !isPlayingVideo; });
    canMove = false;  // nobody begins to speak while the curtain closes
    co_await engine::Frames{1};
    auto& account = PersistentUserAuthInfo::DB();
    // Only this one state moves on to ViewEnd and is saved; with another value the record stays
    // untouched.
    if (account.DidWatchStartVideo == EMovieType::InitialDownloading) {
        account.DidWatchStartVideo = EMovieType::ViewEnd;
        PersistentUserAuthInfo::Save();
    }
    // The player's cards refresh their master before the game is entered. Model, UpdateInfo and
    // PlayerCard may each be missing, and then this step is left out.
    if (auto* model = API::ZQGameModel::GetInstance(); model && model->UpdateInfo && model->UpdateInfo->PlayerCard)
        for (auto& card : *model->UpdateInfo->PlayerCard) card->RefreshMaster();
    AppSettingController::ToInGame();
}

// ---- questions ----

std::string DownloadingPanel::ToSizeFormat(std::int64_t size) {
    // Units are steps of 1024 with two decimals: 1536 bytes give 1.50KB, and 1572864 give 1.50MB.
    if (size < MB) return engine::Format("{0:F2}KB", double(size) / double(KB));
    if (size < GB) return engine::Format("{0:F2}MB", double(size) / double(MB));
    return engine::Format("{0:F2}GB", double(size) / double(GB));
}

// There is no playing without the content: the only way back is the title.
void DownloadingPanel::OnUpdateDialog(std::int64_t size) {
    BackKeyController::Instance().OnDelegate = AppSettingController::ReStart;
    DialogController::Show(Localized("AddResourceDownloadingTitle"),
                           Localized("AddResourceDownloadingDescription", ToSizeFormat(size)),
                           {ParentBtn(EBtnSprite::PINK, Localized("AddResourceDownloadingUpdateBtn"),
                                      [self = Ref<DownloadingPanel>(this)] {
                                          if (self) self->OnDownload();
                                      })});
}

void DownloadingPanel::OnDownloadErrorDialog() {
    DialogController::Simple::Show(
        Localized(AssetBundleManager::Instance().isFull ? "ResourceDownloadingNoRoom"
                                                        : "ResourceDownloadingErrorTitle"),
        {ParentBtn(EBtnSprite::GOLD, Localized("ReStart"), [self = Ref<DownloadingPanel>(this)] {
            // This wait is bound to the panel, unlike the restart after a configuration error,
            // which follows the button at once.
            if (self) engine::After(*self, 0.8, AppSettingController::ReStart);
        })});
}

void DownloadingPanel::OnDownloadConfigErrorDialog() {
    DialogController::Simple::Show(Localized("ResourceDownloadingConfigError"),
                                   {ParentBtn(EBtnSprite::GOLD, Localized("ReStart"), AppSettingController::ReStart)});
}

}  // namespace ZQ::Downloading
