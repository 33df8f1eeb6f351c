// One mission with all that the player can do about it: take it, hand it in, give it up, accept that it failed.
#pragma once
#include <optional>

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/LinearGroup.h"
#include "progression/missions/ConditionRows.h"
#include "progression/missions/Navigator.h"
#include "progression/missions/TaskInfo.h"
#include "ui/panels/PanelKinds.h"
#include "ui/resources/ItemIcons.h"
#include "ui/widgets/Buttons.h"

namespace ZQ::MainMenu {
class MainMenuMissionArea;
}

namespace ZQ::Mission {

class MissionDetailPanel : public Nuvo::UI::DialogPanel {
  public:
    static void Show(int mTaskId, bool isShowIcon);
    // Shows the mission that the data controller names; the strip stays as it is.
    void RefreshUGUI();

    void OnAwake() override;
    void OnShow() override;
    void OnHide() override { deadline.Stop(); }
    DESCRIBED

  private:
    void ShowMission();
    void ShowNavigator(ETaskStatus status);
    void ShowTimer(ETaskStatus status);
    void ShowConditions(ETaskStatus status);
    void ShowRewards();
    void ShowButtons(ETaskStatus status);

    void OnRequest() { Go(Accept(taskData->mTaskId)); }
    void OnRetire();
    void OnFogo();
    void OnGetReward();
    Task<> Accept(int mTaskId);
    template <class TRequest>
    Task<> SendAndClose(int mTaskId);
    static Task<> HandIn(Ref<MissionDetailPanel> panel, TaskInfo task);

    Ref<engine::CanvasGroup> canvasGroup;
    Ref<engine::Image> m_NaviCharaIcon, m_NaviCharaBackImage, m_NaviCharaBackPatternImage;
    Ref<engine::Label> m_NaviCharaSerifTxt, m_TitleTxt, timerTitleTxt, timerTxt, requestSubTxt, getRewardSubTxt;
    Ref<Node> m_WarningTxt, m_NotUseItemWarningTxt, timerRt, timeOutTxt, window, rewardRt, areaParent;
    Ref<engine::VerticalGroup> conditionItemGroup;
    Ref<TextOnly> textOnly;
    Ref<ImgAndText> imgAndText;
    Ref<GiveItems> giveItems;
    Ref<ImgListAndText> imgListAndText;
    Ref<TwoColumns> twoColumns;
    Ref<ResIcon> rewardIcon;
    Ref<ExpIcon> expIcon;
    Ref<Nuvo::UI::PoolComponent> m_Pool;
    Ref<LabelButton> close, notRequest, request, fogo, retire, later, getReward;

    std::optional<TaskInfo> taskData;
    Ref<MainMenu::MainMenuMissionArea> area;
    Deadline deadline;
    engine::Tween fade;   // it makes way for the celebration
    float addHeight = 0;  // what the rows of the conditions have added to the window
    bool isNextShowAlphaResetSkip = false;
};

}  // namespace ZQ::Mission
