// The strip of the missions that the player holds: an icon for each, which opens it. The hub has one, and the mission
// screens have copies without the button to the list.
#pragma once
#include <vector>

#include "engine/canvas/Label.h"
#include "engine/canvas/Toggle.h"
#include "progression/missions/Navigator.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ {
class ResIcon;
class TaskInfo;
}  // namespace ZQ

namespace ZQ::MainMenu {

class MainMenuMissionArea;

class MainMenuMissionAreaIcon : public Nuvo::UI::UIComponent {
  public:
    void Set(int missionId, Ref<MainMenuMissionArea> owner);
    void OnSwitch(bool value);

    int mTaskId = 0;
    DESCRIBED

  private:
    void OnToggle();
    void Show();
    void ShowCharacter(const TaskInfo& task);
    void ShowMarks(const TaskInfo& task);
    void ShowTimer(const TaskInfo& task);

    Ref<engine::Toggle> toggle;
    Ref<engine::Image> charaImage, backImage, backPatternImage, seriesImage;
    Ref<engine::Label> timerText;
    Ref<Node> timerFrame, bubble, doneMark, failedMark, resIconParent;
    Ref<ResIcon> resIcon;
    Ref<MainMenuMissionArea> area;
    Mission::Deadline deadline;
};

class MainMenuMissionArea : public Nuvo::UI::UIComponent {
  public:
    static Ref<MainMenuMissionArea> Clone(Ref<Node> parent);

    void Refresh(bool isForce = false);
    // This icon is the selected one from now on; may be none.
    void Toggle(Ref<MainMenuMissionAreaIcon> icon);
    // Forgets the selection. With the flag, the mission that the detail screen shows is selected.
    void OnUnSelected(bool isSelectedMissionIcon);
    DESCRIBED

  private:
    Ref<Node> missionListBtn, missionIconParent, m_ChallengeIageRt;
    Ref<MainMenuMissionAreaIcon> m_MissionIcon, mSelectedToggle;
    engine::Vec2 iconSize{125, 125};
    float m_Spacing = 0, defaultChallengeIageHeight = 160;
    std::vector<Ref<MainMenuMissionAreaIcon>> missionIconList;
};

}  // namespace ZQ::MainMenu
