// A movie as a step of the lessons: it fades out when it has played. No lesson has one at present.
#pragma once
#include "engine/canvas/CanvasGroup.h"
#include "ui/movies/VideoPlayerOnUI.h"

namespace ZQ::Tutorial {

class TutorialMovie final : public Component {
  public:
    Ref<Nuvo::UI::VideoPlayerOnUI> videoPlayer;
    Ref<engine::CanvasGroup> videoPlayerCanvasGroup;

    // Waits for the player to begin and to end.
    Task<> CrPlayMovie(float fadeOutTime, std::function<void()> onEnd);
    // Ends the step, and removes the canvas on which the movie stood.
    void OnEndMovie();
    DESCRIBED
};

}  // namespace ZQ::Tutorial
