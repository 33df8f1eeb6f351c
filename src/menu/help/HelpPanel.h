// The help: topics by category, each of which unfolds in its place.
#pragma once
#include "engine/canvas/ScrollView.h"
#include "frame/single/DataController.h"
#include "menu/help/HelpCell.h"
#include "ui/panels/PanelKinds.h"
#include "ui/widgets/PoolComponent.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ::Help {

struct HelpDataController : Nuvo::DataController<HelpDataController> {
    int OpenHelpId = 0;  // the topic that the next show unfolds and scrolls to
};

class HelpPanel : public Nuvo::UI::DialogPanel {
  public:
    // With that topic unfolded; 0 for none.
    static void Open(int mHelpId);

    void OnInit() override;
    void OnShow() override;
    DESCRIBED

  private:
    void List(EHelpCategory category);
    void ScrollTo(const HelpCell& cell);

    Ref<SegmentController> m_segmentController;  // a tab for each category, in their order
    Ref<HelpCell> m_helpCell;
    Ref<Nuvo::UI::PoolComponent> cells;
    Ref<engine::ScrollView> m_helpScrollRect;
    engine::Connection scrolling;
};

}  // namespace ZQ::Help
