/*
 * Shows the player's notices by category and page. A chosen tab goes through List, which reads its
 * notices into m_dispDataList and turns to page 1; ShowPage draws from that list alone, so the
 * list must be read again whenever the notices have changed.
 */
#include "menu/news/NewsPanel.h"

#include "content/PlayerState.h"
#include "frame/records/PersistentUserBadgeInfo.h"
#include "protocol/requests/Requests.h"
#include "ui/Hooks.h"
#include "ui/notices/Badge.h"

namespace ZQ::News {

DESCRIBE_LAYOUT(NewsPanel, Nuvo::UI::DialogPanel,
                FIELDS(m_segmentController, m_baseCell, cells, m_enptyText, m_scrollRect, m_nextPageButtonMask,
                       m_beforePageButtonMask, pageText),
                ACTIONS(OnClickPageChangeButton))

// Only what was fetched counts as seen.
static void MarkAsSeen() {
    PersistentUserBadgeInfo::DB().information.LastNotificationAt =
        API::ZQGameModel::GetInstance()->SystemInfo->LastNotificationAt;
    PersistentUserBadgeInfo::Save();
    BadgeBroadcaster::Instance().Count(EBadge::Information).Set(0);
}

void NewsPanel::OnAwake() {
    m_segmentController->OnEvent = [this](int category) { List(category); };
}

void NewsPanel::OnShowApiReq() {
    if (!isReturn()) m_segmentController->SelectedFirst(true);
    // MarkAsSeen is handed over as the callback of the request, so the badge is not cleared by the
    // opening itself.
    if (IsOutdated()) API::ZQApiLogic::Get<API::NewsQueryApiLogic>(MarkAsSeen)->Send();
}

void NewsPanel::OnShow() {
    if (!isReturn()) return m_segmentController->Refresh();
    if (!IsOutdated()) return;
    // The list is read anew but the page is kept; ShowPage moves it back if there are now fewer
    // pages.
    Read(m_segmentController->Index());
    ShowPage();
}

void NewsPanel::OnReturnBtn() {
    DialogPanel::OnReturnBtn();
    // Taken out of the member before it runs, so the callback may set a new one.
    if (const auto callback = std::exchange(OnHideCallBack, nullptr)) callback();
}

void NewsPanel::List(int category) {
    Read(category);
    TurnTo(1);
}

void NewsPanel::Read(int category) {
    m_dispDataList.clear();
    // Tabs count from 0 and types from 1: tab 2 takes the notices of type 3. Empty entries are
    // passed over.
    for (auto& notice : PlayerState().SysNotification)
        if (notice && notice->NotificationType == category + 1) m_dispDataList.push_back(notice);
    // The highest Index comes first, and equal ones keep the order of the player's list.
    std::ranges::stable_sort(m_dispDataList, std::greater(), &SysNotificationInfo::Index);
}

void NewsPanel::TurnTo(int page) {
    m_pageIndex = page;
    m_scrollRect->StopMovement();
    m_scrollRect->content->SetAnchoredPosition({});
    ShowPage();
}

void NewsPanel::ShowPage() {
    // Rounds up: 23 notices give (23 + 9) / 10 = 3 pages. None give 0, which is raised to 1, so
    // the text reads 1 / 1.
    const int total = int(m_dispDataList.size()), pages = std::max(1, (total + MAX_DISP_COUNT - 1) / MAX_DISP_COUNT);
    m_pageIndex = std::clamp(m_pageIndex, 1, pages);
    m_beforePageButtonMask->SetInteractable(m_pageIndex > 1);
    m_nextPageButtonMask->SetInteractable(m_pageIndex < pages);
    pageText->text = engine::Format("{0} / {1}", m_pageIndex, pages);
    m_enptyText->SetActive(total == 0);
    cells->Clean<NewsCell>();
    // Page 3 of 23 notices runs from 20 up to 22, as the total cuts it short.
    for (int i = (m_pageIndex - 1) * MAX_DISP_COUNT; i < std::min(total, m_pageIndex * MAX_DISP_COUNT); ++i)
        cells->Get(m_baseCell, m_scrollRect->content->node)->Initialize(m_dispDataList[std::size_t(i)]);
}

void NewsPanel::OnClickPageChangeButton(bool isNext) {
    engine::The<UiHooks>().playSound("se_common_switchingTab");
    TurnTo(m_pageIndex + (isNext ? 1 : -1));
}

}  // namespace ZQ::News
