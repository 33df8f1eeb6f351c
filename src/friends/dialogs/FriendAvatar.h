// The round picture of a player, wherever the friend screens show one.
#pragma once
#include "engine/canvas/Image.h"
#include "protocol/Enums.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ::Friend {

class FriendAvatar : public Nuvo::UI::UIComponent {
  public:
    // The player's own has colours and a portrait of its own.
    void Show(EPlayerAvatar avatar, bool isPlayer = false);
    DESCRIBED

  private:
    Ref<engine::Image> IconBase, IconPattern, Icon;
};

}  // namespace ZQ::Friend
