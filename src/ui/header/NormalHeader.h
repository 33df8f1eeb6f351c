// The header bar of the feature screens: the way back, what is in the purse, the deck in force, and ways to the shop.
// It slides in from above for the screens that wish for it.
#pragma once
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Label.h"
#include "ui/panels/PanelKinds.h"
#include "ui/widgets/Buttons.h"
#include "ui/widgets/UIMaskDisable.h"

namespace ZQ::Header {

class NormalHeader : public Nuvo::UI::NavigationPanel {
  public:
    struct TweenInfo {
        float positionY = 0;
        engine::Ease easing = engine::Ease::Linear;
        float duration = 0.4f;
        DESCRIBED
    };

    // At once, without a slide. Without a header it is not active, and nothing is set.
    static bool IsPanelActive();
    static void SetPanelActive(bool active);

    // Called in every frame, it fades what lies under the bar as that slides in, and back. Also the one in front of
    // dialogs counts.
    static void MakeWay(engine::CanvasGroup& part);

    void AnimateAppear();
    void AnimateDisappear();

    void OnAwake() override;
    void OnShow() override { AnimateAppear(); }
    void OnHide() override { AnimateDisappear(); }
    bool IsHideActiveSelf() const override { return true; }
    void OnNavUpdate(Nuvo::UI::EHeaderType type) override;
    DESCRIBED

  private:
    void OnReturn();
    void OnCoinBtn();
    void OnDiaBtn();
    void OnShopBtn();
    void ShowLeads();
    engine::Tween& Slide(const TweenInfo& to);

    Ref<engine::Label> coinTxt, diaTxt;
    Ref<engine::Button> coinBtn, diaBtn;
    Ref<Node> coinBtnImg, diaBtnImg, back;
    Ref<UIMaskDisable> shopIconDisable;
    Ref<engine::Rect> bar;
    TweenInfo open, hide{350};
    engine::Tween activeTween;
};

}  // namespace ZQ::Header
