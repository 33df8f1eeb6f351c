// Covers the change of a scene: a round curtain closes over the screen, and a hint passes the time.
#pragma once
#include "engine/canvas/Image.h"
#include "frame/single/DataController.h"
#include "ui/loading/LoadingBar.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ::Loading {

class SceneLoadingDataController : public Nuvo::DataController<SceneLoadingDataController> {
  public:
    int MTipsId = 0;  // the hint to show next; 0 draws one
};

class SceneLoading : public Nuvo::UI::LongLoadingPanel {
  public:
    Task<> OnShowTask() override;
    Task<> OnHideTask() override;
    void OnUpdate() override { SetMask(mask); }  // the window may change its size
    DESCRIBED

  private:
    // 0: the curtain is open; 1: it covers everything.
    void SetMask(float amount);
    engine::Tween TweenTo(float amount);
    bool SetTips();
    bool SetTips(int mTipsId);
    static int DrawTips();

    Ref<Node> curtain, tipsArea;
    Ref<engine::CanvasGroup> tipsCanvasGroup;
    Ref<engine::Image> mTipsImg;
    Ref<engine::Label> mTipsTitleText;
    Ref<LoadingBar> mBar;
    float mask = 0;
};

// A plainer one: a picture that fades.
class SceneGachaSkipLoading : public Nuvo::UI::LongLoadingPanel {
  public:
    Task<> OnShowTask() override;
    Task<> OnHideTask() override;
    DESCRIBED

  private:
    Ref<engine::CanvasGroup> loadingImage;
};

}  // namespace ZQ::Loading
