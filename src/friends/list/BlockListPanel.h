// The players whom the player has blocked, to look at and to release.
#pragma once
#include "engine/canvas/Label.h"
#include "friends/list/FriendList.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ::Friend {

class BlockListPanel : public Nuvo::UI::ViewPanel {
  public:
    // How many are blocked, of how many can be.
    static std::string CountText();

    void OnShowApiReq() override;
    void OnShow() override { MakeList(); }
    DESCRIBED

  private:
    void MakeList();
    Task<> Release(std::string friendId);

    Ref<engine::Label> BlockNumText;
    Ref<FriendList> Players;
};

}  // namespace ZQ::Friend
