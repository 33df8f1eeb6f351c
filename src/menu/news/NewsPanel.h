// The town's notice board: a tab for each category, ten notices a page. They are fetched at every opening, and again when
// the window was put away.
#pragma once
#include "engine/canvas/ScrollView.h"
#include "menu/news/NewsCell.h"
#include "ui/panels/PanelKinds.h"
#include "ui/widgets/PoolComponent.h"
#include "ui/widgets/SegmentController.h"
#include "ui/widgets/UIMaskDisable.h"

namespace ZQ::News {

class NewsPanel : public Nuvo::UI::DialogPanel {
  public:
    static constexpr int MAX_DISP_COUNT = 10;

    // Runs once, when the player closes the dialog.
    std::function<void()> OnHideCallBack;

    void OnAwake() override;
    void OnShowApiReq() override;
    void OnShow() override;
    void OnReturnBtn() override;
    DESCRIBED

  private:
    void List(int category);
    void Read(int category);
    void TurnTo(int page);
    void ShowPage();
    void OnClickPageChangeButton(bool isNext);

    Ref<SegmentController> m_segmentController;
    Ref<NewsCell> m_baseCell;
    Ref<Nuvo::UI::PoolComponent> cells;
    Ref<Node> m_enptyText;
    Ref<engine::ScrollView> m_scrollRect;
    Ref<UIMaskDisable> m_nextPageButtonMask, m_beforePageButtonMask;
    Ref<engine::Label> pageText;

    std::vector<Notice> m_dispDataList;  // of the category, in their order
    int m_pageIndex = 1;
};

}  // namespace ZQ::News
