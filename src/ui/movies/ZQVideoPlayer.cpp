/*
 * Plays a file the caller names, either loaded ahead by Preload or set by Play itself. Both report
 * a missing file through ErrorReceived.
 */
#include "ui/movies/ZQVideoPlayer.h"

#include "engine/core/Files.h"

namespace ZQ {

DESCRIBE_LAYOUT(ZQVideoPlayer, MoviePlayer, FIELDS(), ACTIONS())

std::string ZQVideoPlayer::OpeningMoviePath() {
    return engine::The<engine::Folders>().made + "/Movie/_20190815_1920_1080_vp9.mp4";
}

void ZQVideoPlayer::Init(SkipTriggerType trigger, bool pause) {
    screen->movie.SetVolume(1);
    Show(trigger, pause);
}

void ZQVideoPlayer::Preload(std::string filePath) {
    playState = PlayState::Loading;
    if (!screen->movie.SetFile(filePath)) return ErrorReceived("there is no movie " + filePath);
    screen->movie.Prepare();
}

void ZQVideoPlayer::Play(std::string filePath, bool loop) {
    // Only a stopped player takes filePath; in another state, such as Loading after Preload, the
    // clip already set is kept.
    if (playState == PlayState::Stoped && !screen->movie.SetFile(filePath))
        return ErrorReceived("there is no movie " + filePath);
    PlayAtOnce(loop);
}

}  // namespace ZQ
