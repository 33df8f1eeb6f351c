// What follows a gift: the gauge that fills, and the rewards of a rank that it has completed.
#pragma once
#include <functional>

#include "progression/call/CharacterLovingState.h"
#include "ui/panels/PanelKinds.h"
#include "ui/resources/ResIcon.h"

namespace ZQ::Character::Call {

class CharacterCallUpdateGaugeDlg : public Nuvo::UI::DialogPanel {
  public:
    // For the character and the points from before that the data controller holds. Ends when it has been closed.
    static Task<> Show(Row<MLovingCharacterGiveItem> gift);
    void OnShow() override;
    Task<> Refresh() override { return engine::Finished<>(); }  // the gauge rises once
    // Not before the gauge has come to rest.
    void OnReturnBtn() override;
    DESCRIBED

  private:
    Ref<ResIcon> m_ResIcon;
    Ref<engine::Image> m_CharacterImg;
    Ref<CharacterLovingState> LovingState;
    Ref<engine::Label> m_RewardExpText;
    std::optional<Task<>> rise;
    bool isClosed = false;
};

class CharacterCallGiveReward : public Nuvo::UI::DialogPanel {
  public:
    // Ends when the player has closed it.
    static Task<> OnShowReward(int rewardGroupId);
    void OnShow() override;
    void OnReturnBtn() override;
    DESCRIBED

  private:
    Ref<Node> m_ResParent;
    bool isClosed = false;
};

}  // namespace ZQ::Character::Call
