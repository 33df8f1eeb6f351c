// Once the lessons are over, each feature explains itself in a few pages, until the player says that it need not.
#pragma once
#include "engine/canvas/Toggle.h"
#include "gacha/parts/GachaListPageController.h"
#include "master/Row.h"
#include "master/SystemRows.h"
#include "protocol/tutorial/ETutorialStep.h"
#include "tutorial/tips/ETips.h"
#include "ui/panels/PanelKinds.h"
#include "ui/widgets/Buttons.h"
#include "ui/widgets/UIMaskDisable.h"

namespace ZQ {

// What Show hands to the dialog.
struct TipsDataController : Nuvo::DataController<TipsDataController> {
    int mTipsId = 0;
    std::function<void()> onComplete;
};

class TipsPanel final : public Nuvo::UI::DialogPanel {
  public:
    // True when it opens; only then `onComplete` runs, as it closes. `isForce`: also when it has been read.
    static bool Show(int mTipsId, bool isForce, std::function<void()> onComplete = nullptr);
    // The bit of the step that marks it as read.
    static ETutorialStep CastStepForId(int mTipsId) { return ETutorialStep(1u << (mTipsId & 31)); }

    void OnShow() override;
    Task<> Refresh() override { return engine::Finished<>(); }  // the page and the tick stay
    void OnReturnBtn() override;
    DESCRIBED

  private:
    void ShowPage();
    void OnLeftSlide() { Slide(-1); }
    void OnRightSlide() { Slide(1); }
    void Slide(int side);
    void SetToggleSound(bool on);

    Ref<engine::Image> tipsImage;
    Ref<engine::Label> titleTxt, descriptionTxt;
    Ref<engine::Toggle> IgnoreToggle;
    Ref<Node> SlideBtnArea;
    Ref<UIMaskDisable> LeftSlideMask, RightSlideMask;
    Ref<GachaListPageController> PochiArea;

    std::vector<Row<MTipsDetail>> mTipsDetail;
    int mCurrentId = 0;
    ETutorialStep tutorialStep{};
    std::function<void()> onComplete;
};

// Opens a feature's tips, read or not.
class TipsButton final : public LabelButton {
  public:
    ZQ::ETips ETips{};
    void OnPress() override;
    void OnTips() { TipsPanel::Show(int(ETips), true); }
    DESCRIBED
};

}  // namespace ZQ
