// The player's birthday: a cake over the whole screen, and after a tap the presents.
#pragma once
#include "engine/canvas/CanvasGroup.h"
#include "engine/world/Animator.h"
#include "progression/loginbonus/LoginBonusDialogs.h"
#include "ui/panels/PanelKinds.h"
#include "ui/panels/ParentPanel.h"

namespace ZQ {

class BirthdayLoginEffect : public Nuvo::UI::EffectPanel {
  public:
    // Until it has played and the player has touched the screen; then it closes.
    Task<> Play();
    // The back key leaves it be: the day's other bonuses are still to come.
    void OnReturnBtn() override {}
    DESCRIBED

  private:
    Ref<engine::Animator> m_Animator;
    Ref<engine::CanvasGroup> tapPrompt;
};

namespace LoginBonus {

class LoginBonusBirthday : public LoginBonusDialogBase {
  public:
    // Ends when the list of the presents has been closed.
    Task<> Celebrate(TodaysBonus bonus);
    DESCRIBED

  private:
    float voiceDelayTime = 1;
};

class LoginBonusBirthdayRewadDialog : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Ref<Node> iconParent;
};

struct LoginBonusBirthdayRewadDialogData : Nuvo::UI::ChildData<LoginBonusBirthdayRewadDialog> {
    Row<MLoginBonusDaily> MDaily;
};

}  // namespace LoginBonus
}  // namespace ZQ
