// Contents for dialogs about presents that no screen opens.
#pragma once
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "ui/panels/ParentPanel.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ::PresentBox {

// One row of PresentBoxAllReceiveDialog, which loads the image into Icon from outside; hence the
// public field.
class PreBoxRecItem : public Component {
  public:
    Ref<engine::Image> Icon;
    DESCRIBED
};

// Twenty rows with a placeholder.
class PresentBoxAllReceiveDialog : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    // The parent under which OnShow creates the rows.
    Ref<Node> Content;
};

class PresentBoxSaveUpperLimitDialog : public Nuvo::UI::ChildPanel {
  public:
    // Reports the button's state once per showing; a later change of the button emits nothing from
    // here.
    void OnShow() override { CheckIn.Emit(CheckBtn->isOn()); }

    Signal<bool> CheckIn;
    DESCRIBED

  private:
    Ref<SegmentBtn> CheckBtn;
};

class PresentInfoDialog : public Nuvo::UI::ChildPanel {
  public:
    DESCRIBED

  private:
    Ref<engine::Image> Icon;
    Ref<engine::Label> TitleText, DesText;
};

}  // namespace ZQ::PresentBox
