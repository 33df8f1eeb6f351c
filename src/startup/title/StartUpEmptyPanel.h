// The screen below all others while the game begins: nothing to see, and never returned from.
#pragma once
#include "ui/panels/PanelKinds.h"

namespace ZQ::StartUp {

class StartUpEmptyPanel : public Nuvo::UI::ViewPanel {
  public:
    static constexpr bool IsMasterPanel = true;
    StartUpEmptyPanel() { m_MaskType = Nuvo::UI::EPanelMaskType::None; }
    DESCRIBED
};

}  // namespace ZQ::StartUp
