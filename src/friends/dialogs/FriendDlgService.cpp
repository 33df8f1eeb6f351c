/*
 * Puts together the questions, rewards and notices of the friend screens and hands them to the
 * simple dialog or, for those that close by themselves, to AutoDialog. A question pairs a
 * declining button without an action with a confirming one that carries the caller's. Most plain
 * notices go through Notice, which looks up the text by its key and gives the close button the
 * follow-up step. Names of other players pass through Naming first.
 */
#include "friends/dialogs/FriendDlgService.h"

#include "content/sound/SoundCueManager.h"
#include "friends/data/FriendDataController.h"
#include "friends/dialogs/FriendPopUps.h"
#include "friends/tabs/FriendDialogManager.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "master/SystemRows.h"
#include "protocol/GameModel.h"
#include "ui/dialogs/DialogController.h"
#include "ui/notices/AutoDialog.h"

namespace ZQ::Friend {

using Simple = DialogController::Simple;

// ---- questions ----

static ParentBtn No() { return {EBtnSprite::GOLD, Localized("FriendDlgNo")}; }

static ParentBtn Yes(FriendDlgService::Action action, const char* key = "FriendDlgYes") {
    return {EBtnSprite::PINK, Localized(key), std::move(action)};
}

// The type only picks the description that the card shows; what happens on yes is entirely up to
// the caller's action, so the two have to match. The card keeps its own copy of the other player's
// data, and the caller's record may go while the question is open.
void FriendDlgService::SetFriendDeleteDlg(Action onYes, const IFriendInfo& other, EFriendDlgType type) {
    Simple::Show(std::make_shared<PopUpFriendDeleteData>(other, type),
                 {No(), Yes(std::move(onYes)).SetSoundName("se_common_retire")});
}

void FriendDlgService::SetFriendBlockReleaseDlg(Action onYes, const IFriendInfo& other) {
    Simple::Show(std::make_shared<PopUpFriendDeleteData>(other, EFriendDlgType::Release),
                 {No(), Yes(std::move(onYes))});
}

void FriendDlgService::SetBlocklistDlg(Action onYes, const IFriendInfo& other) {
    Simple::Show(std::make_shared<PopUpFriendDeleteData>(other, EFriendDlgType::Block),
                 {No(), Yes(std::move(onYes), "FriendBlockDlgYes")});
}

void FriendDlgService::SetHelpCookingDlg(Action onHelp, int mGoodRecipeId,
                                         std::shared_ptr<PlayerProductionInfo> production) {
    // The confirming button takes its state from an observable made as the dialog is built: once
    // 10 friends have been helped today it holds true and the button is disabled.
    Simple::Show(std::make_shared<PopUpFriendCookingHelpData>(mGoodRecipeId, std::move(production)),
                 {ParentBtn(EBtnSprite::GOLD, Localized("FriendHelpCookingDlgNotHelpBtn")),
                  Yes(std::move(onHelp), "FriendHelpCookingDlgHelpBtn")
                      .DisabledWhile(FriendDataController::Instance().GetHelpCountBtn())});
}

// ---- rewards ----

static auto& Parameters() { return *API::ZQGameModel::GetInstance()->SystemInfo->SystemParameter; }

void FriendDlgService::SetFriendRewardLikeDlg(EResourceType mType, int mId, int useAmount, std::string desText) {
    Simple::Show(std::make_shared<PopUpFriendHelpedRewardData>(mType, mId, useAmount, std::move(desText)));
}

void FriendDlgService::OnHelpCookingReward(std::string desText) {
    // The amount shown is the one set in the system parameters, not one reported for this
    // particular help.
    SetFriendRewardLikeDlg(EResourceType::Coin, 1, Parameters().FriendHelpCookingRewardCoin, std::move(desText));
}

void FriendDlgService::OnLikeReward(std::string desText) {
    SetFriendRewardLikeDlg(EResourceType::Coin, 1, Parameters().FriendAttentionRewardCoin, std::move(desText));
}

// ---- notices ----

// What another player has typed as their name is no markup.
static std::string Naming(const char* key, const std::string& name) {
    return Localized(key, engine::WithoutMarkup(name));
}

void FriendDlgService::Notice(const char* key, Action onClose) {
    Simple::Show(Localized(key), {ParentBtn(EBtnSprite::CLOSE, std::move(onClose))});
}

void FriendDlgService::SetFriendIsBeBlockRoom() {
    // The list is renewed as the action of the close button, not while the notice is being opened.
    Notice("FriendErrorBlockFriendDlgTxt", FriendDialogManager::RenewList);
}

// The caller's own step runs before the list is renewed, and may be left out. It is captured by
// copy because the button is pressed long after this call has returned.
void FriendDlgService::OnNotFriendDialog(Action onClose) {
    Notice("ErrorCodeNotFriendTxt", [onClose] {
        if (onClose) onClose();
        FriendDialogManager::RenewList();
    });
}

void FriendDlgService::OnListError() {
    // The error is not passed in but read from the game model, so this judges whatever code is
    // held there at the moment of the call. The general notice appears if the table has no row for
    // it or the row is of the default type.
    const auto row = MasterDataManage::Get<MErrorCode>(API::ZQGameModel::GetInstance()->ApiInfo->ErrorCode);
    if (!row || row->type == EErrorProcessType::Default) Notice("FriendErrorNotRecommondFriendInfo");
}

void FriendDlgService::OnFriendNumLackDlg() {
    // A result of 0 means that no rank to aim for was found, which leads to the notice about the
    // maximum; a result of 12 would be named in the text as the rank to reach.
    const int rank = FriendDataController::GetNextFriendNumUpRank();
    rank < 1 ? SetMaxFriendNumDlg() : SetFrinedNumLimitDlg(rank);
}

void FriendDlgService::SetFrinedNumLimitDlg(int playerRank) {
    Simple::Show(Localized("FriendNumLimitDlgDec", playerRank),
                 {ParentBtn(EBtnSprite::CLOSE, Localized("DeckResetDlgCancel"))});
}

void FriendDlgService::SetFriendBeAttentionUpperLimitDlg(const std::string& friendName) {
    Simple::Show(Naming("FriendBeAttentionUpperLimit", friendName));
}

void FriendDlgService::SetFriendPointUpperLimit(const std::string& friendName) {
    Simple::Show(Naming("FriendPointUpperLimit", friendName));
}

void FriendDlgService::OnRequestSent(const std::string& name, Action onEnd) {
    // The sound is left with AutoDialog before Show is called, whereas OnBecameFriends plays its
    // own straight away.
    AutoDialog::ShowAction() = [] { SoundCueManager::Instance().Play("se_action_friendRequest"); };
    AutoDialog::Show(Naming("AutoDialogFriendApplyTxt", name), std::move(onEnd));
}

void FriendDlgService::OnBecameFriends(const std::string& name, Action onEnd) {
    SoundCueManager::Instance().Play("se_actionResult_toBecomeFriends");
    AutoDialog::Show(Naming("AutoDialogFriendAgreeTxt", name), std::move(onEnd));
}

}  // namespace ZQ::Friend
