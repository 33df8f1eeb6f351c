// Tells about one thing that training gives or has given: items, a skill, a picture or a story.
#pragma once
#include "cards/training/IllustCardEnhanceRewardDC.h"
#include "cards/widgets/SkillCell.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ::IllustCardAlbum {

class IllustCardEnhanceReward : public Nuvo::UI::DialogPanel {
  public:
    // One after another, until the last has been closed. True when the player left by the button to the mission.
    static Task<bool> ShowEach(std::vector<RewardNotice> notices);

    std::function<void()> m_CloseAction, m_MissionAction;
    void OnShow() override;
    void OnReturnBtn() override { OnClose(); }
    void OnClose();
    void OnMission();
    DESCRIBED

  private:
    using SkillCell = Deck::EffectCell::SkillCell;
    void ShowItems(const RewardRows& rewards);
    void ShowPictureAndStory(const RewardNotice& notice);

    Ref<engine::Label> captionTxt;
    Ref<Node> itemSection, skillEnhanceSection, skillOpenSection, imageSection;
    Ref<SkillCell> skillBefore, skillAfter, skillOpened;
    Ref<Node> achievedPart, achievedImageTxt, achievedStoryTxt, confirmPart, confirmImageTxt, confirmStoryTxt;
    Ref<Node> itemOriginal, missionBtn;
};

}  // namespace ZQ::IllustCardAlbum
