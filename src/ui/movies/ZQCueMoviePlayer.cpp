/*
 * Supplies the shared movie player with one fixed file, logs what happens to it and switches the
 * tap effects. Init shows the screen before it sets clip and volume; Prepare sets the clip again
 * and readies it. Status changes and errors are logged first, then handed to the base class.
 */
#include "ui/movies/ZQCueMoviePlayer.h"

#include "engine/core/Files.h"
#include "frame/log/GDebug.h"
#include "ui/touch/TapAndSwipe.h"

namespace ZQ {

DESCRIBE_LAYOUT(ZQCueMoviePlayer, MoviePlayer, FIELDS(), ACTIONS())

std::string ZQCueMoviePlayer::MoviePath() {
    return engine::The<engine::Folders>().made + "/Movie/op_1920_1080_vp9_encryption.webm";
}

void ZQCueMoviePlayer::Init(SkipTriggerType trigger, float bgmVolume, bool isPause) {
    Show(trigger, isPause);
    screen->movie.SetFile(MoviePath());
    screen->movie.SetVolume(bgmVolume);
}

void ZQCueMoviePlayer::Prepare() {
    if (!screen->movie.SetFile(MoviePath())) return;
    playState = PlayState::Loaded;
    screen->movie.Prepare();
}

void ZQCueMoviePlayer::OnStatus(engine::Movie::Status status) {
    GDebug::Log(engine::Format("onStateCallback {0}", int(status)));
    if (status == engine::Movie::Status::Ready) GDebug::Log("prepareCompleted");
    MoviePlayer::OnStatus(status);
}

void ZQCueMoviePlayer::ErrorReceived(std::string message) {
    GDebug::Error.Log("errorReceived : message " + message);
    // The log line has built its own string by now, so the message can be moved away.
    MoviePlayer::ErrorReceived(std::move(message));
}

void ZQCueMoviePlayer::ShowTouches(bool on) {
    auto* effects = engine::App::Current().services.Find<TapAndSwipe>();
    // Without a registered TapAndSwipe there are no effects to switch.
    if (!effects) return;
    if (on)
        effects->StartEffect();
    else
        effects->StopEffect();
}

}  // namespace ZQ
