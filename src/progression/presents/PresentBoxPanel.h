// The presents that wait for the player, twenty to a page, and the history of those that were received.
#pragma once
#include <vector>

#include "engine/canvas/Label.h"
#include "progression/presents/PresentCommon.h"
#include "ui/lists/TableView.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ {
// Names are enough here, as the classes below hold these only through Ref.
class EvoCardManager;
class GetPlayerTitleManager;
class ResIcon;
class UIMaskDisable;
}  // namespace ZQ

namespace ZQ::PresentBox {

class PresentBoxPanel : public Nuvo::UI::DialogPanel {
  public:
    // Pages count from 1, so page n covers the entries from (n - 1) * 20 up to, but not including,
    // n * 20.
    static constexpr int MAX_SHOW_COUNT = 20, START_PAGE_NUM = 1;

    void OnShow() override;
    DESCRIBED

  private:
    void UpdatePageInfo();
    // Started by OnShow when the box is close to full.
    Task<> WarnOfLimit();

    void OnClickChangePage(bool isNext);
    void OnAllReceive();
    void OnHistory() { Go(ShowHistory()); }
    void OnSaveUpperLimit();
    void OnCloseBtn();
    Task<> ShowHistory();

    Ref<engine::Label> PageCntText;
    Ref<UIMaskDisable> m_beforePageButtonMask, m_nextPageButtonMask, m_AllReceiveButtonMask;
    Ref<TableView> m_tableView;
    Ref<Node> m_enptyText;
    Ref<GetPlayerTitleManager> m_playerTitle;
    Ref<EvoCardManager> m_evoCard;

    // After OnShow, m_cullPage lies between 1 and m_pageCount, and an empty box still has one
    // page. The page is remembered while the player visits another panel.
    int m_cullPage = START_PAGE_NUM, m_pageCount = 1;
    // Filled by OnShow alone; turning pages doesn't look at the player state again.
    std::vector<Present> m_presentInfoList;
};

class PresentBoxItem : public Component, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int idx, const Nuvo::UI::CellData& data) override;
    DESCRIBED

  private:
    void OnReceive();
    void OnPresentInfo();

    Ref<ResIcon> m_resIcon;
    Ref<engine::Label> DesGetNumText, DesText, ObtatinDateText, SaveDateText;
    // Null until tableViewCell has run; OnReceive and OnPresentInfo dereference it without a
    // check.
    Present m_presentData;
};

// Shows the log as the player state holds it, so ShowHistory requests it before opening this.
class PresentBoxHistoryDialog : public Nuvo::UI::DialogPanel {
  public:
    void OnShow() override;
    void OnReturnBtn() override;
    DESCRIBED

  private:
    Ref<TableView> m_tableView;
    Ref<Node> m_enptyText;
};

// Formats only the time; the title arrives as finished text.
class PreBoxHistoryItem : public Component, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int idx, const Nuvo::UI::CellData& data) override;
    DESCRIBED

  private:
    Ref<engine::Label> Name, ReceiveDate;
};

}  // namespace ZQ::PresentBox
