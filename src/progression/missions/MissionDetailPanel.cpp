/*
 * Shows one mission and carries out what its buttons ask. Show leaves the mission's id in
 * MissionDataController and opens the panel; OnShow then rebuilds a fresh TaskInfo from that id,
 * and its status decides the navigator, timer, conditions and buttons. Buttons send a request and
 * then close the panel or draw it again. Handing in runs as a static task in the data controller's
 * scope, because the celebration, the reward dialog and the story may outlast the panel.
 */
#include "progression/missions/MissionDetailPanel.h"

#include "content/PlayerState.h"
#include "content/picturebook/PictureBookDataController.h"
#include "engine/canvas/Aim.h"
#include "frame/log/GDebug.h"
#include "master/MasterDataManage.h"
#include "progression/missions/MainMenuMissionArea.h"
#include "progression/missions/MissionClear.h"
#include "progression/missions/MissionDataController.h"
#include "progression/missions/MissionRewards.h"
#include "progression/missions/MissionUtility.h"
#include "protocol/PersistentUserTask.h"
#include "protocol/requests/Requests.h"
#include "ui/Hooks.h"
#include "ui/dialogs/DialogController.h"
#include "ui/notices/AutoDialog.h"
#include "ui/panels/PanelController.h"
#include "ui/resources/RewardDialog.h"

namespace ZQ::Mission {

using API::EResponseStatus;
using API::Send;
namespace MissionApi = API::MissionApi;

DESCRIBE_LAYOUT(MissionDetailPanel, Nuvo::UI::DialogPanel,
                FIELDS(canvasGroup, m_NaviCharaIcon, m_NaviCharaBackImage, m_NaviCharaBackPatternImage,
                       m_NaviCharaSerifTxt, m_TitleTxt, timerTitleTxt, timerTxt, requestSubTxt, getRewardSubTxt,
                       m_WarningTxt, m_NotUseItemWarningTxt, timerRt, timeOutTxt, window, rewardRt, areaParent,
                       conditionItemGroup, textOnly, imgAndText, giveItems, imgListAndText, twoColumns, rewardIcon,
                       expIcon, m_Pool, close, notRequest, request, fogo, retire, later, getReward),
                ACTIONS(OnRequest, OnRetire, OnFogo, OnGetReward))

static MissionDataController& Missions() { return MissionDataController::Instance(); }

void MissionDetailPanel::Show(int mTaskId, bool isShowIcon) {
    // Both values must be stored before the panel opens, since OnShow reads them from there.
    Missions().showDetailTaskId = mTaskId;
    Missions().showDetailPanelIconArea = isShowIcon;
    PanelController::Show<MissionDetailPanel>();
}

void MissionDetailPanel::OnAwake() { area = MainMenu::MainMenuMissionArea::Clone(areaParent); }

void MissionDetailPanel::OnShow() {
    fade.Kill();
    // The exchange clears the flag on every showing, so it spares the alpha once at most, and only
    // on a return. The fade is killed first, or it would go on lowering the alpha set here.
    if (!std::exchange(isNextShowAlphaResetSkip, false) || !isReturn()) canvasGroup->alpha = 1;
    ShowMission();
}

// ---- what it shows ----

void MissionDetailPanel::ShowMission() {
    RefreshUGUI();
    area->node->SetActive(Missions().showDetailPanelIconArea);
    if (!Missions().showDetailPanelIconArea) return;
    area->Refresh();
    // Comes after Refresh, so that the selection is made among the current icons.
    area->OnUnSelected(true);
}

void MissionDetailPanel::RefreshUGUI() {
    taskData.emplace(Missions().showDetailTaskId);
    const auto& row = taskData->mTask;
    // An id without a master row gets the status Error. The helpers below read the row only under
    // other statuses or after a check of their own, so a new branch for Error must not touch it.
    const auto status = row ? taskData->Status() : ETaskStatus::Error;
    // The condition rows and reward icons both come from this pool, so it is emptied once, before
    // either is drawn.
    m_Pool->CleanAll();
    m_TitleTxt->text = row ? Localized(row->name) : std::string();
    ShowNavigator(status);
    ShowTimer(status);
    ShowConditions(status);
    ShowRewards();
    ShowButtons(status);
    const bool isComplete = status == ETaskStatus::Complete;
    // Items are taken only by the first completion. Once the server has recorded it, only the
    // reward is outstanding and the other notice shows.
    const bool takesItems = isComplete && row->is_consumption && !taskData->IsServerComplete();
    m_WarningTxt->SetActive(takesItems);
    if (takesItems) engine::The<engine::Aim>().RequireRest();  // nobody gives things away by clicking on
    m_NotUseItemWarningTxt->SetActive(isComplete && !takesItems);
}

static int NavigatorOf(const Row<MTask>& task, ETaskStatus status) {
    switch (status) {
        case ETaskStatus::Request:
            return task->before_order_m_task_character_id;
        case ETaskStatus::Play:
            return task->after_order_m_task_character_id;
        case ETaskStatus::Complete:
        case ETaskStatus::Received:
            return task->success_m_task_character_id;
        case ETaskStatus::Fail:
            return task->failure_m_task_character_id;
        default:
            return 0;
    }
}

void MissionDetailPanel::ShowNavigator(ETaskStatus status) {
    const auto row = MasterDataManage::Get<MTaskCharacter>(NavigatorOf(taskData->mTask, status));
    m_NaviCharaSerifTxt->text = row ? Localized(row->comment) : std::string();  // a plain line stands for itself
    if (!row) return GDebug::Error.Log("m_zq_task_characterに該当データがありません");
    Mission::ShowNavigator(row->id, m_NaviCharaIcon, m_NaviCharaBackImage, m_NaviCharaBackPatternImage);
}

void MissionDetailPanel::ShowTimer(ETaskStatus status) {
    using enum ETaskStatus;
    // Stopped before anything else, so the countdown of the mission shown earlier cannot write
    // into this one's label.
    deadline.Stop();
    const bool isRunning = status == Play || (status == Complete && !taskData->IsServerComplete());
    const bool isCounting = isRunning && taskData->info->EndAt > 0;
    // A mission not yet accepted, or running without an end time, shows its full limit as a still
    // value. A limit of 90 minutes becomes 5400 s and reads 1, 30, 0.
    const bool hasValue = isCounting || ((isRunning || status == Request) && taskData->mTask->limit_minutes > 0);
    timerRt->SetActive(hasValue || status == Fail);
    timeOutTxt->SetActive(status == Fail);
    timerTitleTxt->node->SetActive(hasValue);
    timerTxt->node->SetActive(hasValue);
    if (!hasValue) return;
    timerTitleTxt->text = Localized("TaskDetailTimerLimitTitle");
    const auto write = [this](std::int64_t s) {
        timerTxt->text = Localized("TaskDetailTimerValue", s / 3600, s / 60 % 60, s % 60);
    };
    // When the countdown runs out the whole mission is drawn again, because its status may have
    // changed.
    if (isCounting)
        deadline.Start(*this, taskData->info->EndAt, write, [this] { ShowMission(); });
    else
        write(std::int64_t(taskData->mTask->limit_minutes) * 60);
}

void MissionDetailPanel::ShowConditions(ETaskStatus status) {
    const bool isTaskEnd = status == ETaskStatus::Complete || status == ETaskStatus::Fail;
    const auto cells = MissionUtility::ConditionCellData(taskData->mTaskId);
    // Gaps lie between rows only, so three rows have two of them.
    float height = cells.empty() ? 0 : conditionItemGroup->spacing * float(cells.size() - 1);
    const auto add = [&](const auto& prototype, const auto* data) {
        // A cell holds one kind of data, so std::get_if gives null for the other kinds and those
        // calls add nothing.
        if (!data) return;
        const auto row = m_Pool->Get(prototype, conditionItemGroup->node);
        row->Set(*data, GetFlgType(status), isTaskEnd);
        height += row->rectTransform().Size().y;
    };
    for (auto& cell : cells) {
        add(textOnly, std::get_if<TextOnlyData>(&cell));
        add(imgAndText, std::get_if<ImgAndTextData>(&cell));
        add(giveItems, std::get_if<GiveItemsData>(&cell));
        add(imgListAndText, std::get_if<ItemListData>(&cell));
        add(twoColumns, std::get_if<TwoColumnsData>(&cell));
    }
    auto& frame = *window->GetRect();
    // Grows the window by the difference from the last showing, not by the full height. With three
    // rows of 40 and a spacing of 10 the height is 140; a next mission with one such row changes
    // the window by 40 - 140 = -100.
    frame.SetSize(frame.Size() + engine::Vec2{0, height - std::exchange(addHeight, height)});
}

void MissionDetailPanel::ShowRewards() {
    const int exp = taskData->mTask ? taskData->mTask->exp : 0;
    expIcon->node->SetActive(exp > 0);
    expIcon->Set(exp);
    for (auto& reward : MissionRewards::Promised(*taskData)) {
        // Type and id are copied into the callback, which runs long after this loop has ended.
        reward->Param.callBack = [type = reward->mType, id = reward->mId] {
            engine::The<UiHooks>().openItemDetail(type, id);
        };
        m_Pool->Get(rewardIcon, rewardRt)->Set(reward);
        PictureBook::PictureBookDataController::Instance().SetSee(reward->mType, reward->mId);
    }
}

void MissionDetailPanel::ShowButtons(ETaskStatus status) {
    // Close alone remains for every case not replaced below, such as a received mission, an
    // acknowledged failure or a request whose play condition is not met.
    std::vector<Ref<LabelButton>> shown{close};
    if (status == ETaskStatus::Request) {
        const auto parameters = API::ZQSystemParameter::Parameter();
        // Without parameters there is no limit. With a limit of 3, the third mission in hand
        // already disables the button.
        const bool isFull = parameters && int(PlayerState().PlayerPlayTask().size()) >= parameters->MaxAcceptTask;
        requestSubTxt->text = isFull ? Localized("TaskDetailBtnRequestSubTitle") : std::string();
        request->SetInteractable(!isFull);
        if (taskData->IsPlayCondition()) shown = {notRequest, request};
    } else if (status == ETaskStatus::Play) {
        shown = {retire, close};
    } else if (status == ETaskStatus::Complete) {
        const bool isTooMuch = MissionRewards::IsNotGetReward(*taskData);
        // True when this press would bring the reward itself. Only then does a lack of room block
        // the button; otherwise the mission can still be completed, and HandIn leaves the reward
        // for later.
        const bool paysNow = taskData->mTask->is_complete_need_receive || taskData->IsServerComplete();
        getRewardSubTxt->text = isTooMuch ? Localized("TaskDetailbtnGetRewardSubTitle") : std::string();
        getReward->SetInteractable(!paysNow || !isTooMuch);
        shown = {later, getReward};
    } else if (status == ETaskStatus::Fail && !taskData->info->IsShowWhenFailed) {
        shown = {fogo};
    }
    for (const auto& button : {close, notRequest, request, fogo, retire, later, getReward})
        button->node->SetActive(std::ranges::count(shown, button));
}

// ---- what the player does ----

Task<> MissionDetailPanel::Accept(int mTaskId) {
    const InputGuard guard;
    Missions().IsMissionPanelUpdate = true;
    // Beforehand: visits of an earlier round must not count for a moment, nor stay when the game ends before the answer.
    PersistentUserTask::InfoReset({mTaskId});
    if (co_await Send<MissionApi::Request>(mTaskId) != EResponseStatus::OK) co_return;
    engine::The<UiHooks>().playSound("se_action_orderAcceptance");
    AutoDialog::Show(Localized("MissionStart"));
}

template <class TRequest>
Task<> MissionDetailPanel::SendAndClose(int mTaskId) {
    const InputGuard guard;
    // Read before the wait, so that Return names this screen's record even if another screen has
    // opened meanwhile. A failed request leaves the panel open.
    const int record = Record();
    Missions().IsMissionPanelUpdate = true;
    if (co_await Send<TRequest>(mTaskId) == EResponseStatus::OK) PanelController::Return({.record = record});
}

void MissionDetailPanel::OnRetire() {
    // The dialog may outlast the panel, hence the check of self. The id is fixed when the question
    // is put, so a later redraw cannot change which mission is given up.
    const auto giveUp = [self = Ref(this), id = taskData->mTaskId] {
        if (self) Go(self->SendAndClose<MissionApi::Retire>(id));
    };
    DialogController::Simple::Show(Localized("TaskDetailRetireCheckDlg"),
                                   {ParentBtn(EBtnSprite::GOLD, Localized("TaskDetailRetireCheckDlgCancel")),
                                    ParentBtn(EBtnSprite::PINK, Localized("TaskDetailRetireCheckDlgOK"), giveUp)
                                        .SetSoundName("se_common_retire")});
}

void MissionDetailPanel::OnFogo() { Go(SendAndClose<MissionApi::UpdateIsShowWhenFailed>(taskData->mTaskId)); }

void MissionDetailPanel::OnGetReward() {
    // HandIn holds the receiver until its last step, so a second press does nothing while rewards
    // are still being shown.
    if (Missions().IsGetReward()) return;
    Missions().IsMissionPanelUpdate = true;
    // The status is asked again at the press, as time may have run out since the buttons were
    // drawn.
    if (taskData->Status() != ETaskStatus::Complete) return ShowMission();
    const engine::InScope in(Missions().scope);  // the rewards are shown whatever becomes of this screen
    Go(HandIn(this, *taskData));
}

// Works on its own copy of the task, and checks the panel after each wait because it may be gone
// by then.
Task<> MissionDetailPanel::HandIn(Ref<MissionDetailPanel> panel, TaskInfo task) {
    const auto receiving = Missions().HoldGetReward();
    const int record = panel->Record();
    const bool isCelebrated = !task.IsServerComplete();
    std::optional<MissionRewards::Icons> granted;
    {
        // The guard ends with this block, so the player can use the dialogs that follow.
        const InputGuard guard;
        if (isCelebrated && co_await Send<MissionApi::Complete>(task.mTaskId) != EResponseStatus::OK) {
            if (panel) panel->ShowMission();
            co_return;
        }
        // Completion may already include the reward, and then no second request goes out. A
        // mission completed earlier always asks for it. One completed just now asks only if the
        // player can take the reward; otherwise granted stays empty and the reward waits.
        bool isPaid = isCelebrated && task.mTask->is_complete_need_receive;
        if (!isPaid && (!isCelebrated || !MissionRewards::IsNotGetReward(task)))
            isPaid = co_await Send<MissionApi::GetReward>(task.mTaskId) == EResponseStatus::OK;
        if (isPaid) granted = MissionRewards::Granted(task);
    }
    if (isCelebrated) {
        if (panel)
            panel->fade =
                engine::Tween::Of(*panel, 0.15, [group = panel->canvasGroup](float t) { group->alpha = 1 - t; });
        co_await MissionClear::Play();
    }
    if (!granted) co_return;
    // Set only when a reward follows, and before the return, so that the faded panel does not
    // flash up again. Without a reward the flag stays false and the next OnShow restores the
    // alpha.
    if (panel) panel->isNextShowAlphaResetSkip = isCelebrated;
    PanelController::Return({.record = record});
    // The story waits until the reward dialog has closed.
    co_await engine::FromCallback([&](engine::Callback<> closed) { RewardDialog::Show(*granted, closed); });
    co_await MissionRewards::ReadStory(*granted);
}

}  // namespace ZQ::Mission
