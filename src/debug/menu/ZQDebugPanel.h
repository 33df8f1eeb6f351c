// The menu of all tools: a list of sections, one of which is open at a time.
#pragma once
#include "debug/menu/SubPanels.h"
#include "debug/menu/ZQDebugIllustCardEnhance.h"
#include "debug/menu/ZQDebugMissionPanel.h"
#include "engine/canvas/CanvasGroup.h"
#include "master/StoryRows.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ {

class ZQDebugPanel : public Nuvo::UI::DebugPanel {
  public:
    void OnAwake() override;
    void OnShow() override;
    void OnHide() override;
    void OnUpdate() override;
    DESCRIBED

  private:
    // ---- the way through the sections ----
    void OnShowPanel(std::string section);
    void OnReturn();
    void AddReturn(std::function<void()> back);
    void updateMenuText();
    void pushMenuText(std::size_t level, std::string text);

    // ---- presents and recipes ----
    void SetResEnumList();
    void SetSelectedResItemList(EResourceType type);
    void OnPost() { mOnPost(presentIdField->Text()); }
    void mOnPost(std::string ids);
    void GoodsRecipeList();
    void OnCostumeRecipeList();
    Task<> GrantRecipe(int mRecipeId, int amount, std::vector<Row<MGroupedResource>> ingredients);

    // ---- clocks and the timers of missions ----
    void ShowInformation();
    void UpdateInformation();
    void ViewTaskCache();
    void TaskClear();

    // ---- stories ----
    void OnStoryEpisodeList();
    void OnStoryList(Row<MStoryEpisode> episode);
    void OnPublisher();
    void OnOutLineMaterial();

    void OnRank() { rank->Set(); }
    void OnTask() { taskComplete->Set(); }
    void OnEffectPanel() { effectPanel->Set(); }
    void OnIllustCardEnhance() { illustCardEnhance->Set(); }
    void OnMission() { mZQDebugMissionPanel->Set(); }
    void ShowProfiler();
    void ReStart();
    void HideThisPanel();

    Ref<engine::CanvasGroup> view;
    Ref<Node> returnBtn, menuRt, sections;
    Ref<engine::Label> menuText, nowTimeTxt, lastApiTimeTxt, GameInTimeTxt;
    Ref<engine::InputField> presentTypeField, presentIdField, presentAmountField;
    Ref<DebugList> presentList, taskCacheList, goodsRecipeList, costumeRecipeList, storyList, publisherList;
    Ref<ZQDebugRank> rank;
    Ref<ZQDebugTaskComplete> taskComplete;
    Ref<ZQDebugEffectPanel> effectPanel;
    Ref<ZQDebugIllustCardEnhance> illustCardEnhance;
    Ref<ZQDebugMissionPanel> mZQDebugMissionPanel;

    engine::Tween updateTw;
    std::vector<std::function<void()>> mReturn;  // the newest last
    std::vector<std::string> menuTextStack;
    bool IsHideSignInFlg = false;  // something was granted: signing in again brings the whole state
};

// Closes the menu, plays the story, and brings the hub back after it.
void PlayFromDebugMenu(int mStoryId);

}  // namespace ZQ
