// Plays the opening movie that comes with the game: at the first download, and whenever the options screen is asked for
// it.
#pragma once
#include "ui/movies/MoviePlayer.h"

namespace ZQ {

class ZQCueMoviePlayer : public MoviePlayer {
  public:
    using PlayState = ZQ::PlayState;
    static std::string MoviePath();

    // Shows it; bgmVolume is 0 to 1.
    void Init(SkipTriggerType trigger, float bgmVolume, bool isPause);
    void Prepare();
    void Play(bool loop) { PlayAtOnce(loop); }
    void SetLoop(bool isLoop) { screen->movie.SetLoop(isLoop); }
    DESCRIBED

  protected:
    void OnStatus(engine::Movie::Status status) override;
    void ErrorReceived(std::string message) override;
    void ShowTouches(bool on) override;
};

}  // namespace ZQ
