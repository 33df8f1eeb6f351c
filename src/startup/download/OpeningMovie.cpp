// The opening movie over the download screen: once, while the first content after the lessons is fetched.
#include "content/sound/SoundCueManager.h"
#include "engine/scene/Copy.h"
#include "frame/log/GDebug.h"
#include "frame/records/PersistentUserAuthInfo.h"
#include "gacha/Register.h"
#include "protocol/tutorial/TutorialManager.h"
#include "startup/download/DownloadingPanel.h"
#include "ui/application/AppSettingController.h"

namespace ZQ::Downloading {

// True only until PlayMovie writes InitialDownloading over the stored TutorialComplete, which is
// what makes the movie play once. A layout without a moviePlayer never gets it.
bool DownloadingPanel::IsMovieDue() const {
    return moviePlayer && Tutorial::TutorialManager::IsEndAllStep() &&
           PersistentUserAuthInfo::DB().DidWatchStartVideo == EMovieType::TutorialComplete;
}

void DownloadingPanel::PlayMovie() {
    // Marked as watched and saved before anything is played, so a movie that is broken off by
    // closing the app does not come back at the next start.
    PersistentUserAuthInfo::DB().DidWatchStartVideo = EMovieType::InitialDownloading;
    PersistentUserAuthInfo::Save();
    ForgetGachaOfTheLessons();
    isPlayingVideo = isStartVoice = true;

    videoPlayer = engine::Instantiate(moviePlayer, *movieParent);
    videoPlayer->rectTransform().Stretch();
    videoPlayer->CanvasGroup()->blocksRaycasts = true;
    // The handlers are in place before Init and Prepare run below, so that no event of the player
    // can come before there is someone to hear it.
    videoPlayer->OnPrepareCompleted = [this] {
        if (videoPlayer->State() == PlayState::Loaded) videoPlayer->PlayPrepared(false);
    };
    videoPlayer->OnStarted = [] { GDebug::Editor.Log("videoPlayer.OnStarted"); };
    videoPlayer->OnErrorReceived = [this](const std::string& message) {
        GDebug::Error.Log("videoPlayer.OnErrorReceived: " + message);
        Go(FinishMovie());
    };
    videoPlayer->OnEnd = videoPlayer->OnCompleted = [this] { Go(FinishMovie()); };
    // Undone by VolumeSync, either in FinishMovie or when the application ends during the movie.
    SoundCueManager::Instance().UpdateVolume(0, -1, 0);
    engine::The<AppSettingController::Life>().Ending.Connect(*this, [this] {
        if (isPlayingVideo) SoundCueManager::Instance().VolumeSync();  // the silence must not outlive the movie
    });
    videoPlayer->Init(SkipTriggerType::Ignore, 1, false);
    videoPlayer->Prepare();
    videoPlayer->PlayPrepared(false);
}

// However it ended, the download goes on behind it.
Task<> DownloadingPanel::FinishMovie() {
    GDebug::Editor.LogFormat("videoPlayer.videoFinalize : {0}", int(videoPlayer->State()));
    videoPlayer->Dispose();
    isPlayingVideo = false;
    SoundCueManager::Instance().VolumeSync();
    // The fade works on the player's own canvas group, so its node may be destroyed only after
    // this wait. The sound is already back by then.
    co_await Loading::FadeGroup(*this, videoPlayer->CanvasGroup(), 0, 0.5f);
    videoPlayer->Stop();
    videoPlayer->node->Destroy();
    GDebug::Editor.Log("[フェードアウト] Complete");
}

}  // namespace ZQ::Downloading
