/*
 * Shows the missions being played as a strip of icons in the main menu and opens the detail panel
 * for the one that is tapped. Refresh() gives each icon a mission id, and the icon then draws its
 * character, marks and countdown from a fresh TaskInfo. Selection runs from the icon's toggle
 * through the area, which switches the previous icon off, to `showDetailTaskId` in
 * MissionDataController, which the icon sets before it opens or refreshes the panel.
 */
#include "progression/missions/MainMenuMissionArea.h"

#include "content/ImagePathFactory.h"
#include "content/Res.h"
#include "frame/time/Date.h"
#include "master/Localized.h"
#include "progression/missions/MissionDataController.h"
#include "progression/missions/MissionDetailPanel.h"
#include "progression/missions/MissionUtility.h"
#include "progression/missions/TaskInfo.h"
#include "ui/Hooks.h"
#include "ui/panels/PanelController.h"
#include "ui/resources/ResIcon.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ::MainMenu {

using namespace Mission;

DESCRIBE_LAYOUT(MainMenuMissionAreaIcon, Nuvo::UI::UIComponent,
                FIELDS(toggle, charaImage, backImage, backPatternImage, seriesImage, timerText, timerFrame, bubble,
                       doneMark, failedMark, resIconParent),
                ACTIONS(OnToggle))
DESCRIBE_LAYOUT(MainMenuMissionArea, Nuvo::UI::UIComponent,
                FIELDS(missionListBtn, missionIconParent, m_ChallengeIageRt, m_MissionIcon, iconSize, m_Spacing,
                       defaultChallengeIageHeight),
                ACTIONS())

static Ref<MissionDetailPanel> ShownDetail() {
    const auto panel = PanelController::Get<MissionDetailPanel>();
    return panel && panel->IsShow() ? panel : nullptr;
}

// ---- the strip ----

Ref<MainMenuMissionArea> MainMenuMissionArea::Clone(Ref<Node> parent) {
    const auto copy = Nuvo::Res::Instantiate<MainMenuMissionArea>(parent);
    if (!copy) return nullptr;
    // Refresh() later reads this hidden button as the sign that the strip is a copy.
    copy->missionListBtn->SetActive(false);
    copy->m_ChallengeIageRt->Get<engine::Image>()->color.a = 1;  // the hub's own strip lies behind it
    return copy;
}

void MainMenuMissionArea::Refresh(bool) {
    // Icons are added but never removed; those beyond the number of missions are only hidden and
    // keep their old mission id.
    const auto ids = MissionUtility::GetPlayerPlayTaskIds();
    while (missionIconList.size() < ids.size())
        missionIconList.push_back(engine::Instantiate(m_MissionIcon, *missionIconParent));
    const float step = iconSize.y + m_Spacing;
    for (std::size_t i = 0; i < missionIconList.size(); ++i) {
        auto& icon = *missionIconList[i];
        icon.node->SetActive(i < ids.size());
        if (i >= ids.size()) continue;
        icon.rectTransform().SetAnchoredPosition({0, -step * float(i)});
        icon.Set(ids[i], this);
    }
    auto& backing = *m_ChallengeIageRt->GetRect();
    // The last icon has no gap after it. With icons 100 high, a spacing of 10 and three missions,
    // they stand at 0, -110 and -220, and the backing grows by 320. No missions must give 0, not
    // minus the spacing.
    const float icons = ids.empty() ? 0 : step * float(ids.size()) - m_Spacing;
    backing.SetSize({backing.Size().x, defaultChallengeIageHeight + icons});
    // A copy has nothing to show without missions.
    m_ChallengeIageRt->SetActive(!ids.empty() || missionListBtn->IsActiveSelf());
}

// The new icon is stored before the old one is switched off. Null just clears the selection.
void MainMenuMissionArea::Toggle(Ref<MainMenuMissionAreaIcon> icon) {
    if (const auto before = std::exchange(mSelectedToggle, icon); before && before != icon) before->OnSwitch(false);
}

void MainMenuMissionArea::OnUnSelected(bool isSelectedMissionIcon) {
    Toggle(nullptr);
    if (!isSelectedMissionIcon || !ShownDetail()) return;
    // Picks out the icon of the mission that the open detail panel shows. Hidden icons are
    // skipped, since their ids may be left over from a longer list.
    for (auto& icon : missionIconList)
        if (icon->node->IsActiveSelf() && icon->mTaskId == MissionDataController::Instance().showDetailTaskId)
            return icon->OnSwitch(true);
}

// ---- an icon ----

void MainMenuMissionAreaIcon::Set(int missionId, Ref<MainMenuMissionArea> owner) {
    // The face is dropped only when the mission changes, so refreshing the same one keeps its
    // picture.
    if (std::exchange(mTaskId, missionId) != missionId) charaImage->SetPicture(nullptr);  // that was another's face
    area = owner;
    node->name = engine::Format("Held_{0}", mTaskId);
    Show();
}

// Runs on each refresh and again when the countdown ends, so everything here must bear being
// repeated on the same icon.
void MainMenuMissionAreaIcon::Show() {
    const TaskInfo task(mTaskId);
    ShowCharacter(task);
    ShowMarks(task);
    // Hidden first, so that the series of an earlier mission does not stay when this one has none.
    seriesImage->node->SetActive(false);
    if (task.mTask && task.mTask->series != ESeries::Error)
        Nuvo::UI::Utility::ImageUtility::LoadAsync(seriesImage, ImagePathFactory::BookStoryIcon(task.mTask->series),
                                                   false, true);
    ShowTimer(task);
}

static bool IsNewFailure(const TaskInfo& task) {
    return task.Status() == ETaskStatus::Fail && !task.info->IsShowWhenFailed;
}

void MainMenuMissionAreaIcon::ShowCharacter(const TaskInfo& task) {
    if (!task.info || !task.mTask) return;
    const auto status = task.Status();
    // Play, success and a new failure each have their own speaker. Any other state gives 0, and
    // the pictures stay as they are.
    const int navigator = status == ETaskStatus::Play       ? task.mTask->menu_after_order_m_task_character_id
                          : status == ETaskStatus::Complete ? task.mTask->menu_success_m_task_character_id
                          : IsNewFailure(task)              ? task.mTask->menu_failure_m_task_character_id
                                                            : 0;
    // A countdown may end on a hidden icon whose mission is over by now: nobody speaks for that.
    if (navigator) ShowNavigator(navigator, charaImage, backImage, backPatternImage);
}

void MainMenuMissionAreaIcon::ShowMarks(const TaskInfo& task) {
    const auto status = task.Status();
    // Only a mission in play can lack something; for the rest the bubble stays hidden.
    const auto needed = status == ETaskStatus::Play ? MissionUtility::GetClearNeedResIcon(mTaskId) : nullptr;
    doneMark->SetActive(status == ETaskStatus::Complete);
    failedMark->SetActive(IsNewFailure(task));
    bubble->SetActive(bool(needed));
    if (!needed) return;
    // Made on first need and reused afterwards, as the icon itself goes from mission to mission.
    if (!resIcon) resIcon = ResIcon::Create(resIconParent);
    needed->Param.IsAmount = needed->Param.IsFrame = false;
    needed->Param.IsOutLine = true;
    resIcon->Set(needed);
}

void MainMenuMissionAreaIcon::ShowTimer(const TaskInfo& task) {
    // Stopped before anything else, or the countdown of an earlier mission would go on writing
    // into this icon.
    deadline.Stop();
    const bool isTimed = task.info && task.info->EndAt > 0 && !task.IsServerComplete();
    timerFrame->SetActive(isTimed);
    if (!isTimed) return;
    // The unit follows the time left: 7200 seconds take the hour text, 3599 the minute text. The
    // localized text is put inside the braces as the format of the time span, so translations must
    // be valid time formats.
    const auto write = [this](std::int64_t left) {
        const char* key = left >= DaySeconds ? "TaskIconTimerDay"
                          : left >= 3600     ? "TaskIconTimerHour"
                                             : "TaskIconTimerMinute";
        timerText->text = engine::Format("{0:" + Localized(key) + "}", engine::TimeSpan{double(left)});
    };
    // At the end Show() reads the mission anew, so the marks and the speaker follow its new
    // status.
    deadline.Start(*this, task.info->EndAt, write, [this] { Show(); });
}

void MainMenuMissionAreaIcon::OnSwitch(bool value) {
    if (toggle->IsOn() != value) toggle->SetIsOn(value);
}

// A selected icon cannot be switched off by another tap.
void MainMenuMissionAreaIcon::OnToggle() {
    // Done before the early return, so that an icon that has been switched off can be tapped
    // again.
    toggle->SetInteractable(!toggle->IsOn());
    if (!toggle->IsOn()) return;
    area->Toggle(this);
    // The id must be stored before the panel is refreshed. Selecting the mission that is already
    // shown refreshes the panel without the switching sound.
    const bool isOther = std::exchange(MissionDataController::Instance().showDetailTaskId, mTaskId) != mTaskId;
    if (const auto detail = ShownDetail()) {
        if (isOther) engine::The<UiHooks>().playSound("se_common_switchingTab");
        return detail->RefreshUGUI();
    }
    engine::The<UiHooks>().playSound("se_common_positive");
    MissionDetailPanel::Show(mTaskId, true);
}

}  // namespace ZQ::MainMenu
