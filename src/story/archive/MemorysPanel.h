// The story archive: a tab for each series and one for the events, with episodes that unfold into their chapters.
#pragma once
#include "engine/canvas/ScrollView.h"
#include "story/archive/MemorysCell.h"
#include "ui/panels/PanelKinds.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ::Memorys {

class MemorysPanel : public Nuvo::UI::ViewPanel {
  public:
    // At the tab that MemorysDataController::SelectedFilterIndex makes of the number.
    static Task<> Open(int series);

    // The selected tab, with every episode folded.
    void ListAfresh();
    void ShowEpisode(int episodeId);  // scrolls no further than it has to

    void OnShowApiReq() override;
    void OnInit() override;
    void OnShow() override;
    void OnReturnBtn() override;
    DESCRIBED

  private:
    void OnSegment(int index);
    void OnFilterBtn();
    void OnClickCell(const MemorysCellData& cell);
    void RefreshTableViewData();
    void RefreshScrollRect();
    void ScrollToTop();

    Ref<SegmentController> mSegmentController;
    Ref<engine::ScrollView> mScrollRect;
    Ref<Nuvo::UI::PoolComponent> mPool;
    Ref<MemorysCell> mCellPrototype;
    Ref<Node> m_filterOffImage, m_filterOnImage, emptyNote;
    engine::Edges mPadding;
    engine::Vec2 mSpacing;

    std::vector<MemorysCellData> mCellDatas;
};

}  // namespace ZQ::Memorys
