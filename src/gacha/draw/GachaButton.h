// The buttons that begin a draw: what it costs, how many cards it gives, and whether it can be had now.
#pragma once
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "master/GachaRows.h"
#include "production/icons/IconPlace.h"
#include "ui/panels/ParentPanel.h"

namespace ZQ {

using GachaTap = std::function<void(Row<MGachaCost>)>;

// What every look of such a button shows.
class GachaButtonFace : public Nuvo::UI::UIComponent {
  public:
    void Set(const MGachaCost& cost, int drawCardNum, bool showsDiscount);
    void SetPressable(bool on) { node->Get<UIMaskDisable>()->SetInteractable(on); }
    DESCRIBED

  private:
    Ref<engine::Image> labelImage;
    Ref<engine::Label> drawText, priceText;
    Ref<IconPlace> costIcon;
};

class GachaButton : public Nuvo::UI::UIComponent {
  public:
    // The counts are cards: of one draw, drawn so far, and at most (0: no limit).
    void Setup(Row<MGachaCost> cost, int drawCardNum, int currentDrawCardNum, int limitDrawCardNum, bool isActive,
               GachaTap tapCallback);
    DESCRIBED

  private:
    void ShowLimit(int drawCardNum, int currentDrawCardNum, int limitDrawCardNum);
    void TapButton();
    void TapStepUpDetailButton();

    Ref<GachaButtonFace> normal, limited, stepUp;
    Ref<engine::Label> announceText, totalText, remainingText;
    Ref<engine::Image> stepImage;
    Ref<Node> onceDailyMessage;

    Row<MGachaCost> costInfo;
    GachaTap OnTapCallback;
};

class GachaButtonForTutorial : public Nuvo::UI::UIComponent {
  public:
    void Setup(Row<MGachaCost> cost, int drawCardNum, GachaTap tapCallback);
    DESCRIBED

  private:
    void TapButton();

    Ref<GachaButtonFace> face;
    Row<MGachaCost> costInfo;
    GachaTap OnTapCallback;
};

// The picture that explains the steps of a gacha.
class GachaStepupTipsDialog : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Ref<engine::Image> tipsImage;
};

struct GachaStepupTipsDialogData : Nuvo::UI::ChildData<GachaStepupTipsDialog> {
    explicit GachaStepupTipsDialogData(int gachaId);
    std::string TipsImgPath;
};

}  // namespace ZQ
