// A caption and a bar for those who wait.
#pragma once
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/Slider.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ::Loading {

class LoadingBar : public Nuvo::UI::UIComponent {
  public:
    // Without progress there is only the caption.
    void OnInitialize(float maxValue, bool isProgress);
    void OnProgress(float value);  // never goes back
    float Value() const { return mLoadingSlider ? mLoadingSlider->Value() : 0; }
    engine::Tween OnFade(bool isFadeIn, float duration, engine::Ease ease = engine::Ease::Linear);
    void SetText(std::string text);
    Ref<engine::CanvasGroup> CanvasGroup() const { return mCanvasGroup; }
    DESCRIBED

  private:
    Ref<engine::Label> mLoadingTxt;
    Ref<engine::Slider> mLoadingSlider;
    Ref<engine::CanvasGroup> mCanvasGroup;
};

// Fades a group from where it stands.
engine::Tween FadeGroup(const Component& owner, Ref<engine::CanvasGroup> group, float to, float duration,
                        engine::Ease ease = engine::Ease::Linear);

}  // namespace ZQ::Loading
