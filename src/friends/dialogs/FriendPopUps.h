// The small contents of the friends' dialogs. They only show their data; the buttons belong to whoever opens them.
#pragma once
#include "friends/data/FriendKinds.h"
#include "friends/dialogs/FriendAvatar.h"
#include "protocol/FriendRecords.h"
#include "protocol/ProductionRecords.h"
#include "ui/panels/ParentPanel.h"
#include "ui/resources/ResIcon.h"

namespace ZQ::Friend {

// Another player's card, and what is about to be done with them: parting, blocking, releasing.
class PopUpFriendDelete : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Ref<FriendAvatar> Avatar;
    Ref<engine::Label> Name, FriendRankNum, LikeNum, Description;
};
struct PopUpFriendDeleteData : Nuvo::UI::ChildData<PopUpFriendDelete> {
    PopUpFriendDeleteData(IFriendInfo other, EFriendDlgType type) : Other(std::move(other)), Type(type) {}
    const IFriendInfo Other;
    const EFriendDlgType Type;
};

// A friend's dish, and how long it still needs.
class PopUpFriendCookingHelp : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    void OnHide() override;
    DESCRIBED

  private:
    Task<> CountDown(std::shared_ptr<PlayerProductionInfo> production);

    Ref<ResIcon> icon;
    Ref<engine::Label> title, helpLimitText;
    std::optional<Task<>> countdown;
};
struct PopUpFriendCookingHelpData : Nuvo::UI::ChildData<PopUpFriendCookingHelp> {
    PopUpFriendCookingHelpData(int mGoodsRecipeId, std::shared_ptr<PlayerProductionInfo> production);
    std::shared_ptr<ResIconData> resIConData;  // none for a recipe that the tables don't know
    std::string title;
    std::shared_ptr<PlayerProductionInfo> Info;
};

// How many likes have been collected.
class PopUpFriendGetLikeNum : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Ref<engine::Label> LikeNumText;
};
struct PopUpFriendGetLikeNumData : Nuvo::UI::ChildData<PopUpFriendGetLikeNum> {
    explicit PopUpFriendGetLikeNumData(int likeNum) : LikeNum(likeNum) {}
    const int LikeNum;
};

// What a help or a like has earned.
class PopUpFriendHelpedReward : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Ref<ResIcon> Icon;
    Ref<engine::Label> DesText;
};
struct PopUpFriendHelpedRewardData : Nuvo::UI::ChildData<PopUpFriendHelpedReward> {
    PopUpFriendHelpedRewardData(EResourceType type, int id, int amount, std::string text)
        : resIConData(std::make_shared<ResIconData>(type, id, amount)), DesText(std::move(text)) {}
    const std::shared_ptr<ResIconData> resIConData;
    const std::string DesText;
};

}  // namespace ZQ::Friend
