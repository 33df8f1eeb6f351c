/*
 * Drives the movie on a UI image for layout actions, and gives a movie object its clip through
 * LoadTask. A clip has to be set first, since Play does nothing without a file.
 */
#include "ui/movies/VideoPlayerOnUI.h"

#include "engine/core/Files.h"

namespace Nuvo::UI {

DESCRIBE_LAYOUT(VideoPlayerOnUI, UIComponent, FIELDS(m_RawImage), ACTIONS(Play, Pause, Stop))

void VideoPlayerOnUI::OnCreate() {
    if (!m_RawImage) m_RawImage = node->GetOrAdd<engine::MovieImage>();
}

void VideoPlayerOnUI::Play() {
    if (videoPlayer().HasFile()) videoPlayer().Start();
}

void VideoPlayerOnUI::Pause() { videoPlayer().Pause(true); }

void VideoPlayerOnUI::Stop() { videoPlayer().ClearFile(); }

Task<bool> Utility::VideoUtility::LoadTask(engine::Movie& videoPlayer, const std::string& assetsPath) {
    const auto& folders = engine::The<engine::Folders>();
    videoPlayer.ClearFile();
    // The made folder is tried only when the resources folder lacks the path.
    return engine::Finished<bool>(videoPlayer.SetFile(folders.resources + "/" + assetsPath) ||
                                  videoPlayer.SetFile(folders.made + "/" + assetsPath));
}

}  // namespace Nuvo::UI
