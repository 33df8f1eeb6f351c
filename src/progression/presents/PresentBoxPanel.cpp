/*
 * Runs the box screen, its cells and the history dialog. OnShow takes a sorted copy of the
 * presents, and paging only moves a window over that copy. A cell receives its own present, while
 * receiving all starts with a question in the common dialog. Results also appear in that dialog,
 * and the controller it shares with the box carries the card and title managers that OnShow hands
 * over. The history is requested from the server first and then read from the player state.
 */
#include "progression/presents/PresentBoxPanel.h"

#include <algorithm>

#include "content/PlayerState.h"
#include "content/ResUpperLimit.h"
#include "frame/log/GDebug.h"
#include "frame/records/PersistentUserPresentCaution.h"
#include "master/IConfig.h"
#include "progression/presents/PresentBoxCommonDialog.h"
#include "progression/presents/PresentBoxCommonDialogDC.h"
#include "protocol/TimeUtility.h"
#include "protocol/requests/Requests.h"
#include "ui/Hooks.h"
#include "ui/panels/InputGuard.h"
#include "ui/panels/PanelController.h"

namespace ZQ::PresentBox {

using enum DialogContent::DialogType;

DESCRIBE_LAYOUT(PresentBoxPanel, Nuvo::UI::DialogPanel,
                FIELDS(PageCntText, m_beforePageButtonMask, m_nextPageButtonMask, m_AllReceiveButtonMask, m_tableView,
                       m_enptyText, m_playerTitle, m_evoCard),
                ACTIONS(OnClickChangePage, OnAllReceive, OnHistory, OnSaveUpperLimit, OnCloseBtn))
DESCRIBE_LAYOUT(PresentBoxItem, Component, FIELDS(m_resIcon, DesGetNumText, DesText, ObtatinDateText, SaveDateText),
                ACTIONS(OnReceive, OnPresentInfo))
DESCRIBE_LAYOUT(PresentBoxHistoryDialog, Nuvo::UI::DialogPanel, FIELDS(m_tableView, m_enptyText), ACTIONS())
DESCRIBE_LAYOUT(PreBoxHistoryItem, Component, FIELDS(Name, ReceiveDate), ACTIONS())

static std::string DayText(std::int64_t timestamp) {
    return engine::Format("{0:yyyy/MM/dd}", GameEngine::GameTime::TimestampToDateTime(timestamp));
}

static std::string MinuteText(std::int64_t timestamp) {
    return engine::Format("{0:yyyy/MM/dd HH:mm}", GameEngine::GameTime::TimestampToDateTime(timestamp));
}

// ---- the box ----

// The player can put the warning off for the rest of a game day.
static bool IsCautionWanted() {
    // This question can also write: once the day of the put-off is over, or its date can't be
    // read, the flag is turned on again and saved.
    auto& caution = PersistentUserPresentCaution::DB();
    const auto putOff = ParseDate(caution.LastDispDate);
    if (!caution.IsRedisplay && (!putOff || !TimeUtility::IsCurrentResetDay(*putOff))) {
        caution.IsRedisplay = true;
        PersistentUserPresentCaution::Save();
    }
    return caution.IsRedisplay;
}

void PresentBoxPanel::OnShow() {
    // The managers have to be in place before any request, because Cache takes its snapshot of the
    // cards through them.
    auto& dialog = PresentBoxCommonDialogDC::Instance();
    dialog.PlayerTitle = m_playerTitle;
    dialog.EvoCard = m_evoCard;
    m_presentInfoList = PresentCommon::GetPresentInfo();
    const int count = int(m_presentInfoList.size());
    m_enptyText->SetActive(count == 0);
    m_AllReceiveButtonMask->SetInteractable(count > 0);
    // Rounds up and never falls below one page: 0 and 20 presents give 1, 21 give 2.
    m_pageCount = (std::max(count, 1) - 1) / MAX_SHOW_COUNT + 1;
    // On return the player stays on the same page, unless receipts have removed it: page 3 with 40
    // presents left becomes page 2.
    m_cullPage = isReturn() ? std::min(m_cullPage, m_pageCount) : START_PAGE_NUM;
    UpdatePageInfo();
    // IsCautionWanted stands first, so an expired put-off is reset even when the box holds few
    // presents. Coming back from another panel never warns.
    if (IsCautionWanted() && !isReturn() && count >= ClientConfig("PresentBoxWarningAlert").ToInt(800))
        Go(WarnOfLimit());
}

Task<> PresentBoxPanel::WarnOfLimit() {
    // Puts the warning one frame after OnShow instead of opening a dialog from within it.
    co_await engine::Frames{1};
    OnSaveUpperLimit();
}

void PresentBoxPanel::UpdatePageInfo() {
    PageCntText->text = engine::Format("{0}/{1}", m_cullPage, m_pageCount);
    m_beforePageButtonMask->SetInteractable(m_cullPage > 1);
    m_nextPageButtonMask->SetInteractable(m_cullPage < m_pageCount);
    // Clamped to the end of the list, since the last page is rarely full: with 25 presents, page 2
    // runs from min(20, 25) to min(40, 25) and shows five.
    const auto at = [&](int page) {
        return m_presentInfoList.begin() + std::min(page * MAX_SHOW_COUNT, int(m_presentInfoList.size()));
    };
    m_tableView->SetData(PresentBoxItemData::Of({at(m_cullPage - 1), at(m_cullPage)}), true);
}

void PresentBoxPanel::OnClickChangePage(bool isNext) {
    engine::The<UiHooks>().playSound("se_common_switchingTab");
    // Keeps the page in range even if a click arrives at the first or last page.
    m_cullPage = std::clamp(m_cullPage + (isNext ? 1 : -1), 1, m_pageCount);
    UpdatePageInfo();
}

void PresentBoxPanel::OnAllReceive() {
    GDebug::Trace.Log("OnAllReceive:PresentBox");
    PresentCommon::OpenCommonDialog({AllReceiveConfirm});
}

Task<> PresentBoxPanel::ShowHistory() {
    GDebug::Trace.Log("OnHistory:PresentBox");
    // A local of the coroutine, so it lasts through the wait for the server and ends with the
    // task.
    const InputGuard guard;
    // PresentBoxHistoryDialog reads the log from the player state, so it opens only after the
    // answer; on failure nothing opens.
    if (co_await API::Send<API::PresentQueryLogApiLogic>() == API::EResponseStatus::OK)
        PanelController::Show<PresentBoxHistoryDialog>();
}

void PresentBoxPanel::OnSaveUpperLimit() {
    GDebug::Trace.Log("OnSaveUpperLimit");
    PresentCommon::OpenCommonDialog({Caution});
}

void PresentBoxPanel::OnCloseBtn() {
    // The controller refers to managers that belong to this panel, so it is given up together with
    // the box.
    PresentBoxCommonDialogDC::Instance().Delete();
    OnReturnBtn();
}

// ---- a present ----

void PresentBoxItem::tableViewCell(int, const Nuvo::UI::CellData& data) {
    const auto& item = dynamic_cast<PresentBoxItemData&>(*data);
    // Kept for the button handlers, which get no argument and act on whichever present was put
    // into this cell last.
    const auto& present = *(m_presentData = item.Info);
    DesGetNumText->text = PresentCommon::ShortItemText(present, 18);
    const auto icon = item.Icon();
    // A tap on the icon opens the same details as the info button.
    icon->Param.callBack = [this] { OnPresentInfo(); };
    m_resIcon->Set(icon);
    DesText->text = PresentCommon::Message(present.Title, present.Content);
    ObtatinDateText->text = Localized("PresentBoxGetDateTxt", DayText(present.CreatedAt));
    // A present without a limit gets a fixed text in place of a date; the others show the minute
    // too, as the hour of expiry matters.
    SaveDateText->text = Localized("PresentBoxReceiveLimitedDate", TimeUtility::IsInfinity(present.EndTime)
                                                                       ? Localized("PresentGetLimitInifinity")
                                                                       : MinuteText(present.EndTime));
}

// Takes the present by value: the coroutine keeps its own pointer and touches nothing of the cell,
// which may be reused or gone when the answer comes.
static Task<> Receive(Present present) {
    if (!co_await PresentCommon::RequestSingleReceive(present->Uuid)) co_return;
    PresentCommon::OpenCommonDialog(
        {Received, PresentCommon::ItemText(present->ResType, present->ResId, present->ResCount)});
    // Runs after the dialog has been told to show the receipt, and for cards only; other resources
    // end with the text.
    if (present->ResType == EResourceType::IllustCard) co_await PresentBoxCommonDialogDC::Instance().PlayEffect();
}

void PresentBoxItem::OnReceive() {
    GDebug::Trace.Log("OnReceive");
    // Checked before any request: a present that would exceed the limit stays in the box, and the
    // dialog offers the way to the material box.
    if (!ResUpperLimit::Check(m_presentData->ResType, m_presentData->ResId, m_presentData->ResCount))
        return PresentCommon::OpenCommonDialog(
            {.type = AllItem, .resType = m_presentData->ResType, .resId = m_presentData->ResId});
    const engine::InScope in(PresentBoxCommonDialogDC::Instance().scope);  // the cell may go before the answer comes
    Go(Receive(m_presentData));
}

void PresentBoxItem::OnPresentInfo() {
    GDebug::Trace.Log("OnPresentInfo");
    PresentCommon::OpenCommonDialog({.type = Detail, .resType = m_presentData->ResType, .resId = m_presentData->ResId});
}

// ---- the history ----

namespace {
struct PreBoxHistoryItemData : Nuvo::UI::ITableViewCellData {
    std::string Title;
    std::int64_t ReceiveDate = 0;
};
}  // namespace

void PresentBoxHistoryDialog::OnShow() {
    // A copy, because the filter and the sort below would otherwise change the player state
    // itself.
    auto entries = *PlayerState().LogReceivedPresent;
    std::erase_if(entries, [](auto& entry) { return !entry->IsReceive; });
    // The newest first; entries of the same time keep the order in which the log holds them.
    std::ranges::stable_sort(entries, std::greater(), [](auto& entry) { return entry->UpdatedAt; });
    const int most = ClientConfig("PresentBoxHistoryMaxNode").ToInt(200);
    std::vector<std::shared_ptr<PreBoxHistoryItemData>> rows;
    for (auto& entry : entries) {
        // The cut comes after filter and sort, so the limit drops the oldest receipts and counts
        // only received ones.
        if (int(rows.size()) >= most) break;
        auto& row = *rows.emplace_back(std::make_shared<PreBoxHistoryItemData>());
        row.Title = Localized("PresentBoxHistoryCellTitle",
                              PresentCommon::ItemText(entry->ResType, entry->ResId, entry->ResCount),
                              PresentCommon::Message(entry->Title, entry->Content));
        row.ReceiveDate = entry->UpdatedAt;
    }
    m_enptyText->SetActive(rows.empty());
    m_tableView->SetData(rows, true);
}

void PresentBoxHistoryDialog::OnReturnBtn() {
    engine::The<UiHooks>().playSound("se_common_negative");
    DialogPanel::OnReturnBtn();
}

void PreBoxHistoryItem::tableViewCell(int, const Nuvo::UI::CellData& data) {
    // Throws std::bad_cast for data other than the rows built in PresentBoxHistoryDialog::OnShow.
    const auto& row = dynamic_cast<PreBoxHistoryItemData&>(*data);
    Name->text = row.Title;
    ReceiveDate->text = MinuteText(row.ReceiveDate);
}

}  // namespace ZQ::PresentBox
