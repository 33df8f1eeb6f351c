/*
 * Plays a movie on the screen and tells its owner by callbacks how it goes. The play methods check
 * playState before they start it, and status changes of the movie come back through OnStatus.
 * Touch effects are switched together with the state: off when playing starts or resumes, on again
 * when it pauses or ends. OnCompleted reports the end of playing, while OnEnd reports that the
 * viewer wants to leave.
 */
#include "ui/movies/MoviePlayer.h"

#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "ui/dialogs/DialogController.h"

namespace ZQ {

using Status = engine::Movie::Status;

DESCRIBE_LAYOUT(MoviePlayer, Nuvo::UI::UIComponent, FIELDS(VideoPlayerCanvasGroup, screen), ACTIONS(OnClickMovieObj))

static void Call(const std::function<void()>& callback) {
    // Dispose clears the members, and a function must not be destroyed while it runs, so a copy is
    // called. An empty callback is passed over.
    if (const auto kept = callback) kept();  // it may dispose of the player
}

void MoviePlayer::OnCreate() {
    if (screen) screen->movie.status.changed.Connect(*this, [this](Status status) { OnStatus(status); });
}

void MoviePlayer::OnDestroy() {
    // Touches are hidden only while it plays, so a player that goes in the middle of a movie has
    // to bring them back.
    if (playState == PlayState::Playing) ShowTouches(true);
}

// Lets go of the callbacks only; the movie and playState stay as they are.
void MoviePlayer::Dispose() {
    OnErrorReceived = nullptr;
    OnPrepareCompleted = OnStarted = OnEnd = OnCompleted = nullptr;
}

void MoviePlayer::SetCanvasGroupActive(bool active) {
    if (VideoPlayerCanvasGroup) VideoPlayerCanvasGroup->node->SetActive(active);
}

void MoviePlayer::Show(SkipTriggerType trigger, bool pause) {
    SetCanvasGroupActive(true);
    VideoPlayerCanvasGroup->alpha = 1;
    skipTriggerType = trigger;
    isPause = pause;
}

void MoviePlayer::OnStatus(Status status) {
    if (status == Status::Ready) {
        // Falling back to Loaded in the middle of playing would keep OnDestroy from showing the
        // touches again.
        if (playState != PlayState::Playing) playState = PlayState::Loaded;  // else it was started unprepared
        Call(OnPrepareCompleted);
    } else if (status == Status::Playing) {
        Call(OnStarted);
    } else if (status == Status::PlayEnd) {
        PlayEnd();
    } else if (status == Status::Error) {
        ErrorReceived("the movie cannot be played: " + screen->movie.Fault());
    }
}

// ---- playing ----

void MoviePlayer::StartPlaying(bool loop) {
    // Set before the start, so that a status reported during it already finds Playing.
    playState = PlayState::Playing;
    ShowTouches(false);
    screen->movie.SetLoop(loop);
    screen->movie.Start();
}

void MoviePlayer::PlayPrepared(bool loop) {
    // Stoped is accepted too, so a movie that has ended can be played again.
    if (playState != PlayState::Stoped && playState != PlayState::Loaded) return ErrorReceived("not Prepared");
    StartPlaying(loop);
}

void MoviePlayer::PlayAtOnce(bool loop) {
    // Takes only Stoped; the two messages tell a movie that is being prepared from one that is
    // under way.
    if (playState == PlayState::Loading || playState == PlayState::Loaded) return ErrorReceived("already Prepared");
    if (playState != PlayState::Stoped) return ErrorReceived("already playing");
    StartPlaying(loop);
}

void MoviePlayer::Pause() {
    if (playState != PlayState::Playing && isPause) return;
    playState = PlayState::Paused;
    screen->movie.Pause(true);
    ShowTouches(true);
}

void MoviePlayer::Resume() {
    if (playState != PlayState::Paused) return;
    playState = PlayState::Playing;
    screen->movie.Pause(false);
    ShowTouches(false);
}

void MoviePlayer::Stop() {
    screen->movie.Stop();
    // The movie may report its end as well; whichever call comes second finds Stoped and returns,
    // so OnCompleted runs once.
    PlayEnd();
}

void MoviePlayer::PlayEnd() {
    GDebug::LogFormat("playEnd {0}", int(playState));
    if (playState == PlayState::Stoped) return;
    // Changed before the callback, which may then start the movie anew.
    playState = PlayState::Stoped;
    ShowTouches(true);
    Call(OnCompleted);
}

void MoviePlayer::ErrorReceived(std::string message) {
    if (const auto kept = OnErrorReceived) kept(std::move(message));
}

void MoviePlayer::OnClickMovieObj() {
    // The movie is not stopped here: what follows a tap is up to OnEnd.
    if (skipTriggerType == SkipTriggerType::Tap) return Call(OnEnd);
    if (skipTriggerType == SkipTriggerType::Ignore) return;
    Pause();
    // The dialog can outlast the player, so its buttons check self first. Closing it resumes the
    // movie; the other button calls OnEnd and leaves the movie paused.
    const Ref<MoviePlayer> self = this;
    DialogController::Simple::Show(Localized("OptionOpMovieEndConfirmation"),
                                   {ParentBtn(EBtnSprite::CLOSE,
                                              [self] {
                                                  if (self) self->Resume();
                                              }),
                                    ParentBtn(EBtnSprite::PINK, Localized("OptionOpMovieEndBtn"), [self] {
                                        if (self) Call(self->OnEnd);
                                    })});
}

}  // namespace ZQ
