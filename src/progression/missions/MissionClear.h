// The celebration of a cleared mission: the lettering springs in, wings fan out, and all of it flares and fades.
#pragma once
#include <vector>

#include "engine/core/Tween.h"
#include "ui/panels/PanelKinds.h"

class MissionClear : public Nuvo::UI::EffectPanel {
  public:
    // Ends when the effect has played out and has been asked to close.
    static Task<> Play();

    Task<> OnShowTask() override;
    DESCRIBED

  private:
    void AnimateIn();
    engine::Tween AnimateOut();
    engine::Tween Fade(Ref<Node> part, float from, float to, double seconds);
    engine::Tween Scale(Ref<Node> part, float from, float to, double seconds);

    Ref<Node> GradientImage, WingLeft, WingRight, ClearText, ClearTextBright;
    std::vector<engine::Tween> tweens;
};
