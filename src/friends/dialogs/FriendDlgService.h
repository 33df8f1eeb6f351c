// The one place from which the friend screens open their dialogs. None has a title: a notice has a button that closes
// it, a question one that declines and one that confirms. An action that is given here may outlive the screen that gave
// it.
#pragma once
#include <functional>
#include <memory>

#include "friends/data/FriendKinds.h"
#include "master/Enums.h"
#include "protocol/FriendRecords.h"

namespace ZQ {
class PlayerProductionInfo;
}

namespace ZQ::Friend {

class FriendDlgService {
  public:
    using Action = std::function<void()>;

    // ---- screens ----
    static void ShowFriendDialog(EFriendDialogTabEnum tab = EFriendDialogTabEnum::Friend);
    static void ShowOwnProfile();
    // `onEnd` runs when the profile closes, with what the two are to each other by then.
    using ProfileEnd = std::function<void(TypeProfile)>;
    static void CreateFriendProfile(const IFriendInfo& data, TypeProfile type, ProfileEnd onEnd = nullptr,
                                    bool isRanking = false);
    // The profile of anybody, of the kind that the player's lists say.
    static void FindSearchFriendId(const IFriendInfo& data, bool isRanking = false, ProfileEnd onEnd = nullptr);

    // ---- questions ----
    static void SetFriendDeleteDlg(Action onYes, const IFriendInfo& other,
                                   EFriendDlgType type = EFriendDlgType::Delete);
    static void SetFriendBlockReleaseDlg(Action onYes, const IFriendInfo& other);
    static void SetBlocklistDlg(Action onYes, const IFriendInfo& other);
    static void SetHelpCookingDlg(Action onHelp, int mGoodRecipeId, std::shared_ptr<PlayerProductionInfo> production);
    static void SetAddQRCodeDlg(Action showMyQRCode, Action showWebCam);
    static void SetShowMyQRCodeDlg();

    // ---- rewards; their texts are shown without markup ----
    static void OnHelpCookingReward(std::string desText);
    static void OnLikeReward(std::string desText);
    static void SetFriendRewardLikeDlg(EResourceType mType, int mId, int useAmount, std::string desText);

    // ---- notices ----
    // A list could not be had, or help not be given. Says nothing where the table of errors has given the reason.
    static void OnListError();
    static void SetNotFindFrinedIdDlg() { Notice("FriendSearchDlgDec"); }
    // The player has all the friends that the rank allows: says which rank allows more, if any does.
    static void OnFriendNumLackDlg();
    static void SetFrinedNumLimitDlg(int playerRank);
    static void SetMaxFriendNumDlg() { Notice("FriendMaxNumDlgDec"); }
    static void AfterBlockDialog() { Notice("FriendBlocklistAfterDlg"); }
    static void SetBlocklistNumMaxDlg() { Notice("FriendBlocklistDlgDec"); }
    static void SetHelpResOneDayDlg(Action onClose) { Notice("FriendHelpCookingLimitCmt", std::move(onClose)); }
    static void SetFriendRepeatAttentionDlg() { Notice("FriendHelpCookingLimitCmt"); }
    static void SetFriendAttentionUpperLimitDlg() { Notice("FriendAttentionUpperLimit"); }
    static void SetFriendBeAttentionUpperLimitDlg(const std::string& friendName);
    static void SetFriendPointUpperLimit(const std::string& friendName);
    static void SetFriendIsBeBlockRoom();
    static void SetFriendIsBlockDialog() { Notice("FriendErrorBlockDlgTxt"); }
    static void OnNoFriendApplyDialog(Action onClose = nullptr) { Notice("ErrorCodeNoFriendApplyTxt", onClose); }
    static void OnNotFriendDialog(Action onClose = nullptr);
    static void OnNotFriendApply() { Notice("FriendNotApplyTxt"); }
    static void OnNotCanselFriend() { Notice("FriendNotCanselTxt"); }

    // ---- notices that close by themselves ----
    static void OnRequestSent(const std::string& name, Action onEnd = nullptr);
    static void OnBecameFriends(const std::string& name, Action onEnd = nullptr);

  private:
    static void Notice(const char* key, Action onClose = nullptr);
};

}  // namespace ZQ::Friend
