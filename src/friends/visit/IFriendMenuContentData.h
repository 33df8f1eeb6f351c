// What the visiting menu shows of a host, and what its buttons do for that kind of host.
#pragma once
#include "engine/canvas/Label.h"
#include "friends/dialogs/FriendAvatar.h"
#include "friends/loving/FriendLovingState.h"
#include "ui/widgets/UIMaskDisable.h"

namespace ZQ::Friend {

// The parts of the menu that a content fills.
class BaseFriendMenuContent : public Component {
  public:
    void ShowHost(EPlayerAvatar avatar, int rank, std::string name);
    // What only a player's room has: the counts of the day, the affection, and two of the buttons.
    void ShowPlayersParts(bool isPlayer);

    Ref<engine::Label> RemaingLikeTxt, RemaingHelpTxt;
    Ref<FriendLovingState> LovingState;
    Ref<UIMaskDisable> LikeBtnMask, HelpBtnMask, TogetherBtnMask, RandomVisitMask;
    DESCRIBED

  private:
    Ref<FriendAvatar> CharacterIcon;
    Ref<engine::Label> RankText, FriendNameText;
    std::vector<Ref<Node>> FriendOnlyUI;
};

// The menu makes a new one at each return, so what outlasts a dialog is kept elsewhere.
class IFriendMenuContentData {
  public:
    virtual ~IFriendMenuContentData() = default;
    virtual void SetUp(Ref<BaseFriendMenuContent> view) = 0;
    virtual void LikeAction() = 0;
    virtual void HelpAction() = 0;
    virtual void FriendProfileAction() {}
    virtual void RandomJumpAction() {}
    virtual void TogetherCookingAction() {}

  protected:
    Ref<BaseFriendMenuContent> content;
};

}  // namespace ZQ::Friend
