// Players whom the server recommends, below the friend whom everybody has. Others can be asked for once in a while.
#pragma once
#include "engine/canvas/Button.h"
#include "engine/canvas/Label.h"
#include "friends/dialogs/FriendAvatar.h"
#include "friends/list/FriendList.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ::Friend {

// The row of the friend whom everybody has.
class FriendDialogSearchRecommendInfo : public Nuvo::UI::UIComponent {
  public:
    void Set();
    DESCRIBED

  private:
    void OnHungOut();
    Ref<FriendAvatar> Avatar;
    Ref<engine::Label> Name, RankNum;
};

class FriendSearchRecommendListPanel : public Nuvo::UI::DialogPanel {
  public:
    void OnShowApiReq() override;
    void OnShow() override;
    void OnUpdate() override;
    DESCRIBED

  private:
    Task<bool> Fetch();
    Task<> OnClickChangeList();
    void MakeList();
    Task<> setRequestBtn(FriendRow row);

    Ref<FriendDialogSearchRecommendInfo> NPCInfo;
    Ref<FriendList> Players;
    Ref<engine::Button> ChangeButton;
};

}  // namespace ZQ::Friend
