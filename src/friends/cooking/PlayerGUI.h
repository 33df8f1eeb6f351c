// One of the two cooks of a dish: face, name, and the skill points to be expected, which count up and down.
#pragma once
#include "engine/canvas/Label.h"
#include "engine/core/Tween.h"
#include "friends/dialogs/FriendAvatar.h"

namespace ZQ::PairCooking {

class PlayerGUI final : public Nuvo::UI::UIComponent {
  public:
    // The points begin at 0.
    void Show(EPlayerAvatar avatar, std::string name, int mSkillId);
    void CountTo(int points);
    DESCRIBED

  private:
    void SetShown(float points);

    Ref<Friend::FriendAvatar> Avatar;
    Ref<engine::Label> nameText, skillPointText;
    Ref<engine::Image> skillPointIcon;
    float shown = 0;
    engine::Tween counting;
};

}  // namespace ZQ::PairCooking
