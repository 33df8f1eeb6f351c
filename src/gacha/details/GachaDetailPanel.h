// Tells in words what a gacha is, and what to mind before drawing.
#pragma once
#include "engine/canvas/Label.h"
#include "engine/canvas/ScrollView.h"
#include "frame/single/DataController.h"
#include "master/GachaRows.h"
#include "master/Row.h"
#include "ui/panels/PanelKinds.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ {

// Whoever opens the panel has to set MGacha first, as OnShow dereferences it.
struct GachaDetailPanelDC : Nuvo::DataController<GachaDetailPanelDC> {
    Row<ZQ::MGacha> MGacha;
};

class GachaDetailPanel : public Nuvo::UI::DialogPanel {
  public:
    // The values are the indices of the segments, which OnInit casts straight to ETab. Moving a
    // tab means changing its value here.
    enum class ETab { None = -1, Detail = 0, Precautions = 1 };
    void OnInit() override;
    void OnShow() override;
    DESCRIBED

  private:
    // Shows one of the two texts and scrolls it to its top.
    void ChangeTab(ETab tab);

    Ref<engine::Label> detailText, precautionsText;
    Ref<engine::ScrollView> detailScroll, precautionsScroll;
    Ref<SegmentController> tabSegment;
};

}  // namespace ZQ
