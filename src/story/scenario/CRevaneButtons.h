// What stands behind the buttons of the visual-novel scene.
#pragma once
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Toggle.h"
#include "story/scenario/CRevaneBase.h"

namespace RevaneCustom {

// Carries the auto mode from one scenario of a story to the next.
class CRevaneAutoButton : public CRevaneBase {
  public:
    void OnStart() override;
    DESCRIBED

  private:
    void mOnToggle();
    Task<> SettingAuto();
    Ref<engine::Toggle> toggle;
};

// Keeps the buttons away until the scenario has begun, then fades them in.
class CRevaneButtonActivator : public Component {
  public:
    void OnCreate() override;
    void OnStart() override { Go(Activate()); }
    DESCRIBED

  private:
    Task<> Activate();
    Ref<engine::CanvasGroup> canvasGroup;
};

}  // namespace RevaneCustom

// Clears the view of the picture, and brings everything back.
class CRevaneHideOtherButtons : public Component {
  public:
    void HideOtherButtons() { SetShown(false); }
    void ShowOtherButtons() { SetShown(true); }
    DESCRIBED

  private:
    void SetShown(bool on);
    std::vector<Ref<Node>> hideButton;
};
