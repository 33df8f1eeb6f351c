// Plays the opening movie over the options screen, while all other sound is faded out.
#pragma once
#include <optional>

#include "engine/core/Tween.h"
#include "ui/movies/ZQCueMoviePlayer.h"

namespace ZQ::Option {

class OptionMovie : public Component {
  public:
    void Play();
    // However often it is called, a movie ends once.
    void End();
    bool IsPlaying() const { return isPlayMovie; }
    // What the back key does meanwhile: it asks whether to end the movie.
    void AskToEnd();
    // All other sound is at once as loud as before the movie.
    void FinishFade() { volumeFade.Complete(); }

    void OnDisable() override { End(); }
    DESCRIBED

  private:
    void FadeVolume(float to);
    void RemovePlayer();

    Ref<Node> m_videoPlayerParent;
    Ref<ZQCueMoviePlayer> player;
    bool isPlayMovie = false;
    struct Volumes {
        float bgm = 0, se = 0, voice = 0;
    } before;            // the movie began
    float loudness = 1;  // of all other sound, as a share of that
    engine::Tween volumeFade, pictureFade;
};

}  // namespace ZQ::Option
