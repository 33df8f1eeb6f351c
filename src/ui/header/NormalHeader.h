// The header bar of the feature screens: the way back, what is in the purse, the deck in force, and ways to the shop.
// It slides in from above for the screens that wish for it.
#pragma once
#include "engine/canvas/Label.h"
#include "ui/hub/DeckEffectTimer.h"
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

    // Also the one in front of dialogs counts.
    static bool IsAnyShown();

    void AnimateAppear();
    void AnimateDisappear();
    void UpdateTime() { timer->UpdateTime(); }

    void OnAwake() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnShow() override;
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
    void Count(bool isSeen);

    Ref<engine::Label> coinTxt, diaTxt;
    Ref<engine::Button> coinBtn, diaBtn;
    Ref<Node> coinBtnImg, diaBtnImg, back;
    Ref<UIMaskDisable> shopIconDisable;
    Ref<DeckEffectTimer> timer;
    Ref<engine::Rect> bar;
    TweenInfo open, hide{350};
    engine::Tween activeTween;
    bool isAway = true, isCounted = false;  // it stands above the screen; it is among those that are shown
};

}  // namespace ZQ::Header
