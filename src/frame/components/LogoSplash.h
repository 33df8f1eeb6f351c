// Shows logos on its canvas one after another, each fading in and out; then it says so and unloads its own scene. For
// a scene that is loaded on top of another.
#pragma once
#include "engine/canvas/RawImage.h"

namespace GameEngine::UI {

struct Logo {
    std::string texture;
    float fateInTime = 0, stayTime = 0, fateOutTime = 0;
    bool isNativeSize = true;  // otherwise as large as the screen that layouts are made for
    DESCRIBED
};

class LogoSplash : public Component {
  public:
    std::vector<Logo> logos;
    // Of whichever splash has ended.
    static Signal<>& finishEvent();

    // What the logo is doing now takes its whole time again.
    void Reset() { time = 0; }
    void OnStart() override;
    void OnFixedUpdate() override;
    DESCRIBED

  private:
    enum class State { Idle, FadingIn, Staying, FadingOut };
    void ShowNext();
    void Finish();
    void Enter(State next, float alpha);

    Ref<engine::RawImage> rawImage;
    Logo logo;
    std::size_t index = 0;  // of the next one
    State state = State::Idle;
    float time = 0;
};

}  // namespace GameEngine::UI
