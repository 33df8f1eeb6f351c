/*
 * Lists the missions on offer under a row of filter tabs and draws the cell of a single mission.
 * OnInit makes the tabs, OnUpdatePanel builds the sorted list and then drives the segment control,
 * and OnSegment hands the part that fits the tab to the table. Tab positions, not filter values,
 * pass between these steps, and filterIndexList turns one into the other. The wish to keep the
 * scroll position travels from OnUpdatePanel to OnSegment in isNextNotScrollReset. A cell holds on
 * to the mission it was given last, which its drawing steps and its click then read.
 */
#include "progression/missions/MissionPanel.h"

#include <algorithm>
#include <set>

#include "content/ImagePathFactory.h"
#include "content/JoinPath.h"
#include "content/picturebook/PictureBookDataController.h"
#include "master/IConfig.h"
#include "master/MasterDataManage.h"
#include "progression/missions/MainMenuMissionArea.h"
#include "progression/missions/MissionDataController.h"
#include "progression/missions/MissionDetailPanel.h"
#include "progression/missions/MissionRewards.h"
#include "progression/missions/MissionUtility.h"
#include "protocol/PersistentUserTask.h"
#include "ui/Hooks.h"
#include "ui/resources/SeriesIcon.h"
#include "ui/widgets/ColorUtility.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ::Mission {

using Nuvo::UI::Utility::ImageUtility;

DESCRIBE_LAYOUT(MissionPanel, Nuvo::UI::DialogPanel,
                FIELDS(m_SegmentCntroller, m_TableView, filterButtonPrototype, noMissionText, areaParent), ACTIONS())
DESCRIBE_LAYOUT(MissionTableViewCell, Nuvo::UI::UIComponent,
                FIELDS(m_DescTxt, m_LockRank, m_SeriesIconParentRt, m_LockParent, m_GradeMask, m_GradeIcon, m_Face,
                       m_ResIcon, m_ExpIcon, m_UIMaskDisable),
                ACTIONS(OnClick))

static constexpr int MissionTips = 16;

// ---- the list ----

std::vector<int> MissionPanel::Filters() {
    // The set sorts and drops duplicates, and 0 is left out because it is the value of ALL: rows
    // with 3, 1, 3 and 0 give the tabs 1, 3 and 0. Without any fitting row the ALL tab still
    // remains.
    std::set<int> used;
    for (auto& task : MasterDataManage::GetList<MTask>())
        if (task->filter_index > 0) used.insert(task->filter_index);
    std::vector<int> filters(used.begin(), used.end());
    filters.push_back(int(EFilter::ALL));
    return filters;
}

void MissionPanel::OnAwake() { area = MainMenu::MainMenuMissionArea::Clone(areaParent); }

void MissionPanel::OnInit() {
    filterIndexList = Filters();
    for (const int filter : filterIndexList) {
        const auto tab = engine::Instantiate(filterButtonPrototype, *filterButtonPrototype->node->Parent());
        // The node name doubles as the text key, so filter 3 is looked up as TaskFilter_003.
        // Changing this format would change the keys too.
        tab->node->name = engine::Format("TaskFilter_{0:D3}", filter);
        tab->SetText(Localized(tab->node->name));
        tab->node->SetActive(true);
        m_SegmentCntroller->Add(tab);
    }
    // Tabs were added in the order of filterIndexList, so idx is a position in that list. The
    // handler is set after the last Add, so adding tabs cannot reach OnSegment.
    m_SegmentCntroller->OnEvent = [this](int idx) { OnSegment(idx); };
}

void MissionPanel::OnShowApiReq() { MissionDataController::GetQueryListApi(); }

void MissionPanel::OnShow() {
    if (!isReturn()) engine::The<UiHooks>().showTips(MissionTips, false, nullptr);
    // A return to the panel leaves the list alone unless a change has been flagged, and even then
    // asks for the scroll position to be kept. A fresh showing rebuilds the list and resets the
    // scroll.
    if (!isReturn() || MissionDataController::Instance().IsMissionPanelUpdate) OnUpdatePanel(!isReturn());
    area->Refresh();
    area->OnUnSelected(true);
}

void MissionPanel::OnHide() { area->OnUnSelected(false); }

void MissionPanel::OnUpdatePanel(bool isScrollReset) {
    auto& missions = MissionDataController::Instance();
    missions.IsMissionPanelUpdate = false;
    m_MissionList.clear();
    for (const int id : MissionUtility::GetShowTaskIdList(false))
        m_MissionList.push_back(std::make_shared<TaskInfo>(id));
    // This sort and the partition after it are both stable, so playable and locked missions each
    // stay in order_index order, with ties in the order of the id list. If 1 is locked while 2 and
    // 3 are playable, the result is 2, 3, 1.
    std::ranges::stable_sort(m_MissionList, {}, [](auto& task) { return task->mTask->order_index; });
    const auto locked = std::stable_partition(m_MissionList.begin(), m_MissionList.end(),
                                              [](auto& task) { return task->IsPlayCondition(); });
    std::vector<int> playable;
    for (auto task = m_MissionList.begin(); task != locked; ++task) playable.push_back((*task)->mTaskId);

    // The remembered position may lie beyond the present tabs: with four of them, 7 becomes 3. The
    // clamp needs at least one tab, so OnInit has to come first.
    const int tab = std::clamp(missions.SelectedFilterIndex, 0, int(filterIndexList.size()) - 1);
    // Set before the segment control is touched, because OnSegment reads the flag and uses it up.
    isNextNotScrollReset = !isScrollReset;
    if (tab == m_SegmentCntroller->Index())
        m_SegmentCntroller->Refresh();
    else
        m_SegmentCntroller->Index(tab);
    PersistentUserTask::ViewCache(playable);
}

MissionPanel::Missions MissionPanel::GetFilterList(int filterIndex) const {
    // The copy holds the same TaskInfo objects, so a change to one of them shows in m_MissionList
    // as well. Erasing keeps the order of the rest.
    Missions list = m_MissionList;
    if (filterIndex != int(EFilter::ALL))
        std::erase_if(list, [&](auto& task) { return task->mTask->filter_index != filterIndex; });
    return list;
}

void MissionPanel::OnSegment(int idx) {
    const auto list = GetFilterList(filterIndexList.at(std::size_t(idx)));
    // The exchange clears the flag as it is read, so it holds for one refresh and the next change
    // of tab resets the scroll again.
    m_TableView->SetData(list, !std::exchange(isNextNotScrollReset, false));
    noMissionText->SetActive(list.empty());
    // What is remembered is the position of the tab, as OnUpdatePanel expects, not the filter
    // value.
    MissionDataController::Instance().UpDateFilterIndex(idx);
}

// ---- a cell ----

void MissionTableViewCell::tableViewCell(int, const Nuvo::UI::CellData& data) {
    // Data of another kind leaves taskData null. The cell then keeps its old look, but TaskId
    // gives 0 and a click does nothing.
    taskData = std::dynamic_pointer_cast<TaskInfo>(data);
    if (!taskData) return;
    const MTask& task = *taskData->mTask;
    node->name = engine::Format("Mission_{0}", task.id);
    m_DescTxt->text = Localized(task.name);
    ImageUtility::LoadAsync(m_Face,
                            ImagePathFactory::GetMissionNaviCharacterIcon(task.before_order_m_task_character_id));
    ShowSeries(task.series);
    ShowLock();
    ShowGrade();
    ShowReward();
}

void MissionTableViewCell::ShowSeries(ESeries series) {
    const bool hasSeries = series != ESeries::Error;
    m_SeriesIconParentRt->SetActive(hasSeries);
    if (!hasSeries) return;
    // The icon is made when a series first needs one and is then reused, so a cell that gets new
    // data does not pile up icons.
    if (!m_SeriesIcon) m_SeriesIcon = SeriesIcon::Create(m_SeriesIconParentRt);
    m_SeriesIcon->Set(series, true, true, engine::Vec3{-9, 30, 0});
    m_SeriesIcon->node->SetActive(true);
}

void MissionTableViewCell::ShowLock() {
    const bool canPlay = taskData->IsPlayCondition();
    const auto& condition = taskData->mPlayTaskCondition;
    // A rank is shown just for missions locked by player rank. Those locked for another reason are
    // masked without a label.
    const bool needsRank = !canPlay && condition && condition->condition_type == ETaskConditionType::PlayerRank;
    m_UIMaskDisable->SetInteractable(canPlay);
    m_LockParent->SetActive(needsRank);
    if (needsRank) m_LockRank->text = engine::Format("{0:N0}", condition->arg1);
}

void MissionTableViewCell::ShowGrade() {
    const auto grade = MasterDataManage::Get<MTaskGrade>(taskData->mTask->m_task_grade_id);
    if (!grade) return;
    m_GradeMask->color = Nuvo::UI::Utility::ColorUtility::ToColor(grade->color);
    ImageUtility::LoadAsync(m_GradeIcon, JoinPath({"Images/Mission", grade->badge_image_path}));
}

void MissionTableViewCell::ShowReward() {
    const auto reward = MissionRewards::Foremost(*taskData);
    m_ResIcon->node->SetActive(bool(reward));
    m_ExpIcon->node->SetActive(!reward);
    if (reward) {
        // Foremost makes new icon data for each call, so hiding the amount here does not affect
        // other users of the reward.
        reward->Param.IsAmount = false;
        m_ResIcon->Set(reward);
        PictureBook::PictureBookDataController::Instance().SetSee(reward->mType, reward->mId);
    } else {
        ExpIconData exp(0);
        exp.Param.IsAmount = false;
        m_ExpIcon->Set(exp);
    }
}

void MissionTableViewCell::OnClick() {
    // A locked mission opens its details when the client setting allows it; without the setting it
    // stays shut.
    if (taskData && (taskData->IsPlayCondition() || ClientConfig("IsLockTaskShowDetail").ToBool(false)))
        MissionDetailPanel::Show(taskData->mTaskId, true);
}

}  // namespace ZQ::Mission
