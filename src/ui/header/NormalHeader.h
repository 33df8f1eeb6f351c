// The header bar of the feature screens: the way back, and what is in the purse.
#pragma once
#include "engine/canvas/Label.h"
#include "ui/panels/PanelKinds.h"
#include "ui/widgets/Buttons.h"

namespace ZQ::Header {

class NormalHeader : public Nuvo::UI::NavigationPanel {
  public:
    void OnInit() override;
    void OnNavUpdate(Nuvo::UI::EHeaderType type) override;
    DESCRIBED

  private:
    void OnReturn();
    Ref<engine::Label> coins, diamonds;
    Ref<Node> back;
};

}  // namespace ZQ::Header
