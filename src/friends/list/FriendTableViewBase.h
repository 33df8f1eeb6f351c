// The cell of every list of players. It serves one row after another, and keeps nothing of the last.
#pragma once
#include "friends/dialogs/FriendAvatar.h"
#include "friends/list/FriendTableViewBaseData.h"
#include "friends/loving/FriendLovingState.h"
#include "ui/widgets/Buttons.h"

namespace ZQ::Friend {

class FriendTableViewBase : public Nuvo::UI::UIComponent, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int index, const Nuvo::UI::CellData& row) override;
    DESCRIBED

  private:
    void ShowPlace();
    void ShowButtons();
    void FollowMasks();

    Ref<Node> FriendFrame, UserFrame;
    Ref<FriendAvatar> Avatar;
    Ref<engine::Image> CrownImage;
    Ref<engine::Label> Name, Rank, LastLoginTimeAgo, LikeNum, RankingNum;
    Ref<FriendLovingState> LovingState;
    Ref<engine::Button> ProfileBtn, HungOutBtn, HelpBtn, LikeBtn, DinialButton, ApprovalButton, CanselButton,
        ReleaseBtn;
    Ref<LabelButton> RecommondApplyBtn;

    FriendRow data;
    std::vector<engine::Connection> masks;
};

}  // namespace ZQ::Friend
