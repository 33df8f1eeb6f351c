/*
 * Shows the achievements under tabs and receives their rewards, one by one from a cell or together
 * from the dialog's button. Both ways send the ids by Accept and then open the reward dialog
 * through ShowRewards. An answer that names received achievements brings OnRefresh, which rebuilds
 * the list before the badges and the tab are drawn. The chosen tab lives in AchievementDialogData,
 * which the dialog and the button's action share.
 */
#include "progression/achievements/AchievementDialog.h"

#include <algorithm>

#include "content/picturebook/PictureBookDataController.h"
#include "frame/records/PersistentUserBadgeInfo.h"
#include "frame/texts/StringUtility.h"
#include "frame/time/DOUtility.h"
#include "frame/time/Date.h"
#include "master/MasterDataManage.h"
#include "master/RowsBy.h"
#include "progression/missions/MissionDataController.h"
#include "protocol/GameModel.h"
#include "protocol/requests/Requests.h"
#include "ui/Hooks.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/InputGuard.h"
#include "ui/resources/RewardDialog.h"

namespace ZQ {

using namespace Achievement;
using Icons = std::vector<ResIcon::Data>;

DESCRIBE_LAYOUT(AchievementDialogCell, Nuvo::UI::UIComponent,
                FIELDS(titleText, countText, timerValueText, timerUnitText, gauge, rewardIcon, clearMark, timer,
                       receiveButton),
                ACTIONS(OnAchievementGetReward))

// ---- receiving ----

static Task<API::EResponseStatus> Accept(EAchievementType type, const std::vector<int>& ids) {
    // The ids travel as one text, so 12 and 15 are sent as "12,15".
    const std::string text = Nuvo::StringUtility::Join(ids, ",");
    if (type == EAchievementType::Daily) return API::Send<API::AchievementAcceptDailyReward>(text);
    if (type == EAchievementType::Weekly) return API::Send<API::AchievementAcceptWeeklyReward>(text);
    // Every type other than daily and weekly goes by this request.
    return API::Send<API::AchievementAcceptReward>(text);
}

// A rise in rank by their experience waits until they have been seen.
static Task<> ShowRewards(Icons icons) {
    const auto receiving = Mission::MissionDataController::Instance().HoldGetReward();
    // The coroutine keeps the icons and the hold until closed is called, so both last as long as
    // the dialog is open.
    co_await engine::FromCallback([&](engine::Callback<> closed) { RewardDialog::Show(icons, closed); });
}

// Takes the step by shared pointer, so it outlives the cell that started it, which may be given
// other data or end during the wait.
static Task<> ReceiveOne(std::shared_ptr<AchievementDialogCellData> step) {
    const InputGuard guard;
    const std::vector ids{step->mAchievement->id};
    // On a failure nothing has been marked yet, so the step can be received again.
    if (co_await Accept(step->mAchievement->type, ids) != API::EResponseStatus::OK) co_return;
    // The cell holds this same step, so a further tap on it is turned away in
    // OnAchievementGetReward even before the list is rebuilt.
    step->IsReceived = true;
    Icons icons;
    for (auto& row : step->mAchievementRewards)
        icons.push_back(std::make_shared<ResIconData>(row->res_type, row->res_id, row->res_amount));
    // Started on its own and not awaited, so the input guard ends with this function and does not
    // last until the reward dialog is closed.
    Go(ShowRewards(icons));
}

// Adds an achievement's rewards to the icons and merges those of the same type and id: 100 and
// then 50 of one item become a single icon with 150.
static void AddRewards(Icons& icons, const MAchievement& achievement) {
    for (auto& row : RowsBy<MAchievementRewards>(achievement.m_achievement_rewards_group_id)) {
        const auto same =
            std::ranges::find_if(icons, [&](auto& i) { return i->mType == row->res_type && i->mId == row->res_id; });
        if (same != icons.end())
            (*same)->amount += row->res_amount;
        else
            icons.push_back(std::make_shared<ResIconData>(row->res_type, row->res_id, row->res_amount));
    }
}

// A request for each kind. When one fails, what the earlier ones have brought is shown all the same.
static Task<> ReceiveAll(ESegment tab) {
    // This hold covers the requests; ShowRewards takes its own for the time of the dialog.
    const auto receiving = Mission::MissionDataController::Instance().HoldGetReward();
    const InputGuard guard;
    std::vector<std::pair<EAchievementType, std::vector<int>>> batches;
    // The tabs ALL and Mission receive all three kinds, Daily and Weekly only their own. The ids
    // are gathered before the first request, because an answer may rebuild the list while the
    // later ones are still to be sent.
    for (const auto kind : {ESegment::Daily, ESegment::Weekly, ESegment::Mission})
        if (tab == kind || tab == ESegment::ALL || tab == ESegment::Mission)
            batches.emplace_back(EAchievementType(kind), AchievementDataController::ReceivableIds(kind));
    Icons icons;
    for (const auto& batch : batches) {
        // A kind with nothing to receive costs no request.
        if (batch.second.empty()) continue;
        if (co_await Accept(batch.first, batch.second) != API::EResponseStatus::OK) break;
        // Rewards are taken from the ids that the answer confirms, not from those that were sent,
        // so an id left out of the answer adds no icon.
        if (const auto ids = API::ZQGameModel::GetInstance()->ApiInfo->SuccessMAchievementIds)
            for (auto& row : MasterDataManage::GetList<MAchievement>(*ids)) AddRewards(icons, *row);
    }
    Go(ShowRewards(icons));
}

// ---- a cell ----

void AchievementDialogCell::tableViewCell(int, const Nuvo::UI::CellData& data) {
    // The data must be an AchievementDialogCellData, as the lines below use the result of the cast
    // unchecked.
    cellData = std::dynamic_pointer_cast<AchievementDialogCellData>(data);
    node->name = engine::Format("Achievement_{0}", cellData->mAchievement->id);
    titleText->text = Localized(cellData->mAchievement->name);
    rewardIcon->node->SetActive(!cellData->mAchievementRewards.empty());
    if (!cellData->mAchievementRewards.empty()) {
        // The cell has room for the first reward only; all of them appear in the reward dialog
        // after receiving.
        const auto row = cellData->mAchievementRewards[0];
        const auto icon = std::make_shared<ResIconData>(row->res_type, row->res_id, row->res_amount);
        // The callback keeps the row itself and not the cell, so it stays right when the cell is
        // given other data.
        icon->Param.callBack = [row] { engine::The<UiHooks>().openItemDetail(row->res_type, row->res_id); };
        rewardIcon->Set(icon);
        PictureBook::PictureBookDataController::Instance().SetSee(row->res_type, row->res_id);
    }
    ShowGauge();
    ShowTimer();
    receiveButton->SetActive(cellData->IsReceivable());
}

// Draws progress as value out of most. At 3 of 10 the gauge stands at 0.3 and the text is given 3
// and 10. A cleared achievement counts as 1 of 1, which also keeps a condition_value of 0 from
// becoming the divisor.
void AchievementDialogCell::ShowGauge() {
    const bool isClear = cellData->IsClear();
    const bool isStory = cellData->mAchievement->condition_type == EAchievementConditionType::StoryClear;
    const int most = isStory || isClear ? 1 : cellData->mAchievement->condition_value;
    const int value = isClear ? 1 : std::min(cellData->Value, most);
    gauge->SetValue(float(value) / float(most));
    clearMark->SetActive(isClear);
    countText->text = isClear ? std::string() : Localized("AchievementGaugeValue", value, most);
}

void AchievementDialogCell::ShowTimer() {
    // The cell may have shown another achievement before, and its countdown would go on writing
    // over the new text. It must end even when the new one has no timer.
    countdown.Kill();
    timer->SetActive(cellData->EndAt > 0);
    if (cellData->EndAt < 1) return;
    const auto write = [this](std::int64_t left) {
        static constexpr std::pair<std::int64_t, const char*> units[] = {
            {DaySeconds, "Day"}, {3600, "Hour"}, {60, "Minute"}, {1, "Second"}};
        // Only the first three units are searched, so a time below a minute falls through to the
        // last, seconds. 7300 seconds give 2 hours, the remainder dropped, and 0 gives 0 seconds.
        const auto unit = std::find_if(units, units + 3, [&](auto& u) { return left >= u.first; });
        timerValueText->text = Localized(std::string("AchievementTimerValue") + unit->second, left / unit->first);
        timerUnitText->text = Localized(std::string("AchievementTimerUnit") + unit->second, left / unit->first);
    };
    // Writes once at once, so the text of the former data is not left standing until the countdown
    // first writes. An end already past shows as 0.
    write(std::max<std::int64_t>(0, cellData->EndAt - GameEngine::GameTime::Timestamp()));
    countdown = Nuvo::VZ::TweenUtility::DOUtility::DOEndTimer(*this, cellData->EndAt, write);
}

void AchievementDialogCell::OnAchievementGetReward() {
    // Only the received state is checked here; that the step is cleared rests on the button being
    // shown for receivable steps alone.
    if (cellData->IsReceived) return;
    const engine::InScope in(AchievementDataController::Instance().scope);  // a question in between ends the cell
    Go(ReceiveOne(cellData));
}

// ---- the dialog ----

namespace Achievement {

DESCRIBE_LAYOUT(AchievementDialog, Nuvo::UI::ChildPanel, FIELDS(segment, tableView, dailyBadge, weeklyBadge), ACTIONS())

void AchievementDialog::Show() {
    const auto data = std::make_shared<AchievementDialogData>();
    // Holds the data and not the dialog, so it reads the tab chosen at the moment of the press,
    // also after the dialog has been built anew.
    const auto receiveAll = [data] {
        const engine::InScope in(AchievementDataController::Instance().scope);
        Go(ReceiveAll(data->Segment));
    };
    // The button for receiving all follows IsNothingToReceive, which OnSegment sets anew for each
    // tab.
    DialogController::Show(
        Localized("AchievementTitle"), data,
        {ParentBtn(EBtnSprite::CLOSE), ParentBtn(EBtnSprite::PINK, Localized("PresentBoxAllReceive"), receiveAll)
                                           .SetNotPanelReturn()
                                           .DisabledWhile(data->IsNothingToReceive)},
        {.fieldSize = {.IsIgnore = true}});
}

void AchievementDialog::OnShow() {
    // The handler is set before the index, so that choosing the kept tab can already reach it.
    segment->OnEvent = [this](int index) { OnSegment(index); };
    segment->Index(int(Data<AchievementDialogData>().Segment));
    OnRefresh();
    // Also a receipt that brings no dialog with it shows at once.
    API::ZQGameModel::OnUpdateInfo().Connect(*this, [this](auto&) {
        const auto& answer = API::ZQGameModel::GetInstance()->ApiInfo;
        // Updates come for other answers too; those without achievement ids leave the dialog as it
        // is.
        if (answer && answer->SuccessMAchievementIds) OnRefresh();
    });
}

void AchievementDialog::OnRefresh() {
    // Must come first: it rebuilds the list and the counts that the badges and the tab below are
    // drawn from.
    AchievementDataController::UpdateBadge();
    const auto& counts = PersistentUserBadgeInfo::DB().achievement;
    dailyBadge->SetActive(counts.DailyClearCount > 0);
    weeklyBadge->SetActive(counts.WeeklyClearCount > 0);
    segment->Refresh();
}

void AchievementDialog::OnSegment(int index) {
    auto& data = Data<AchievementDialogData>();
    data.Segment = ESegment(index);
    // On the Mission tab the button receives every kind, as in ReceiveAll, so the check counts
    // them all. With only a daily reward waiting, the button works there although the table lists
    // missions alone.
    const auto counted = data.Segment == ESegment::Mission ? ESegment::ALL : data.Segment;
    data.IsNothingToReceive->Set(AchievementDataController::ReceivableIds(counted).empty());
    tableView->SetData(AchievementDataController::FilterAchievementDataList(data.Segment), true);
}

}  // namespace Achievement
}  // namespace ZQ
