// What both players of opening movies have in common: a movie over the whole screen, told step by step to whoever
// opened it, and what a tap on it does.
#pragma once
#include <functional>
#include <string>

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/MovieImage.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ {

enum class SkipTriggerType { Ignore, Tap, Confirm };
enum class PlayState { Stoped, Loading, Loaded, Playing, Paused };

class MoviePlayer : public Nuvo::UI::UIComponent {
  public:
    // Set before Init. OnEnd: the player wants no more of it; OnCompleted: it is over or was stopped.
    std::function<void(std::string)> OnErrorReceived;
    std::function<void()> OnPrepareCompleted, OnStarted, OnEnd, OnCompleted;

    void OnCreate() override;
    void OnDestroy() override;
    void Dispose();

    PlayState State() const { return playState; }
    Ref<engine::CanvasGroup> CanvasGroup() const { return VideoPlayerCanvasGroup; }
    void SetCanvasGroupActive(bool active);

    // Plays what was prepared. A state that does not allow a call ends in OnErrorReceived.
    void PlayPrepared(bool loop);
    void Pause();
    void Resume();
    void Stop();
    void OnClickMovieObj();
    DESCRIBED

  protected:
    void Show(SkipTriggerType trigger, bool isPause);
    void PlayAtOnce(bool loop);
    void StartPlaying(bool loop);
    virtual void OnStatus(engine::Movie::Status status);
    virtual void ErrorReceived(std::string message);
    virtual void PlayEnd();
    // Taps leave no traces on a movie.
    virtual void ShowTouches(bool on) {}

    Ref<engine::CanvasGroup> VideoPlayerCanvasGroup;
    Ref<engine::MovieImage> screen;
    bool isPause = false;  // a pause counts only while it plays
    PlayState playState = PlayState::Stoped;
    SkipTriggerType skipTriggerType = SkipTriggerType::Ignore;
};

}  // namespace ZQ
