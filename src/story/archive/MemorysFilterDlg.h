// The switches that choose which stories the archive's tab lists, and how many that leaves.
#pragma once
#include "engine/canvas/Label.h"
#include "engine/canvas/Toggle.h"
#include "story/archive/MemorysDataController.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ::Memorys {

struct MemoryFilterDlgToggle {
    EFilterToggle mStatus = EFilterToggle::None;
    Ref<engine::Toggle> mToggle;
    DESCRIBED
};

class MemorysFilterDlg : public Nuvo::UI::DialogPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    void OnSwitch(EFilterToggle status);
    void RefreshGreying();
    void AnimateCount();

    Ref<engine::Label> filterNum, maxNum;
    std::vector<MemoryFilterDlgToggle> mToogleList;
    int num = 0;
    engine::Tween mTw;
};

}  // namespace ZQ::Memorys
