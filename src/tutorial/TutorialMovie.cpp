/*
 * Follows a movie from its start to its end, fades picture and sound out together, and then calls
 * back. OnEndMovie moves the lessons on and removes the movie's nodes.
 */
#include "tutorial/TutorialMovie.h"

#include "engine/core/Tween.h"
#include "frame/log/GDebug.h"
#include "tutorial/TutorialFlow.h"

namespace ZQ::Tutorial {

DESCRIBE_LAYOUT(TutorialMovie, Component, FIELDS(videoPlayer, videoPlayerCanvasGroup), ACTIONS(OnEndMovie))

Task<> TutorialMovie::CrPlayMovie(float fadeOutTime, std::function<void()> onEnd) {
    using enum engine::Movie::Status;
    const auto status = [this] { return videoPlayer->videoPlayer().status.Value(); };
    GDebug::Info.Log("再生開始待ち");
    const double asked = engine::The<engine::Clock>().Unscaled();
    // Error counts too, as a movie that fails may never play. The next wait then passes at once,
    // and onEnd is still called.
    co_await engine::Until([&] { return status() == Playing || status() == Error; });
    GDebug::Info.LogFormat("再生開始: {0}", engine::The<engine::Clock>().Unscaled() - asked);
    co_await engine::Until([&] { return status() != Playing; });
    co_await engine::Tween::Of(*this, fadeOutTime, [this](float t) {
        // With a fade of 2 seconds, both stand at half after 1.
        videoPlayerCanvasGroup->alpha = 1 - t;
        videoPlayer->videoPlayer().SetVolume(1 - t);
    }).SetEase(engine::Ease::Linear);
    videoPlayer->Stop();
    videoPlayerCanvasGroup->blocksRaycasts = false;
    if (onEnd) onEnd();
}

void TutorialMovie::OnEndMovie() {
    GDebug::Info.Log("ムービー再生終了");
    TutorialFlow::AdvanceNextStep();
    videoPlayer = nullptr;
    // The group's parent goes, and everything below it.
    if (const auto group = std::exchange(videoPlayerCanvasGroup, nullptr)) group->node->Parent()->Destroy();
}

}  // namespace ZQ::Tutorial
