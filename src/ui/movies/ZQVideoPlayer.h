// Plays any movie file over the whole screen.
#pragma once
#include "ui/movies/MoviePlayer.h"

namespace ZQ {

class ZQVideoPlayer : public MoviePlayer {
  public:
    static std::string OpeningMoviePath();

    void Init(SkipTriggerType trigger, bool isPause);
    void Preload(std::string filePath);
    void Play(std::string filePath, bool loop);
    void SetEnabled(bool enabled) { screen->SetEnabled(enabled); }
    void SetActive(bool isUser) { node->SetActive(isUser); }
    double Duration() const { return screen->movie.Duration(); }  // in seconds; 0 until it is prepared
    DESCRIBED
};

}  // namespace ZQ
