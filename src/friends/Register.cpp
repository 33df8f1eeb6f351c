#include "friends/Register.h"

#include "content/TemplatePaths.h"
#include "friends/cooking/Register.h"
#include "friends/data/FriendDataController.h"
#include "friends/dialogs/FriendPopUps.h"
#include "friends/loving/FriendLikeDlg.h"
#include "friends/loving/FriendLovingRewardDlg.h"
#include "friends/visit/Register.h"
#include "progression/Hooks.h"

namespace ZQ::Friend {

static engine::ComponentTypes& Types() { return engine::The<engine::ComponentTypes>(); }

static void RegisterDialogs() {
    Types().Add<FriendAvatar>();
    TemplatePaths::Add<PopUpFriendDelete>("Friend/PopUp/PopUpFriendDelete");
    TemplatePaths::Add<PopUpFriendCookingHelp>("Friend/PopUp/PopUpFriendCookingHelp");
    TemplatePaths::Add<PopUpFriendGetLikeNum>("Friend/PopUp/PopUpFriendGetLikeNum");
    TemplatePaths::Add<PopUpFriendHelpedReward>("Friend/PopUp/PopUpFriendHelpedReward");
}

static void RegisterAffection() {
    TemplatePaths::Add<FriendLovingState>("Friend/FriendLovingState");
    TemplatePaths::Add<FriendLikeDlg>("Friend/FriendLikeDlg");
    TemplatePaths::Add<FriendLovingRewardDlg>("Friend/FriendLovingRewardDlg");
    ProgressionSlots().lovingFriendIdList = [] { return FriendDataController::Instance().MLovingFriendIdList; };
}

}  // namespace ZQ::Friend

void RegisterFriends() {
    RegisterVisits();
    RegisterPairCooking();
    ZQ::Friend::RegisterDialogs();
    ZQ::Friend::RegisterAffection();
}
