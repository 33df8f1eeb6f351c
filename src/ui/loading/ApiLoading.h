// Covers the screen softly while requests run.
#pragma once
#include "ui/loading/LoadingBar.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ::Loading {

class ApiLoading : public Nuvo::UI::ShortLoadingPanel {
  public:
    void OnInit() override;
    void OnShow() override;
    void OnHide() override;
    void OnUpdate() override;
    DESCRIBED

  private:
    Ref<engine::CanvasGroup> canvasGroup;
    Ref<engine::Node> Plate;
    float fadeIn = 0.5f, fadeOut = 0.5f;  // seconds
    engine::Tween tw;
};

}  // namespace ZQ::Loading
