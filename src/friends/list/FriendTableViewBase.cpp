/*
 * Turns one row of data into what a cell shows. tableViewCell stores the row before anything else,
 * because ShowPlace, ShowButtons and FollowMasks read it from there. The same cell serves many
 * rows, so each step overwrites or disconnects what the row before has left. Texts and buttons are
 * set once for a row, while the masks go on following its observables after the cell has been
 * filled.
 */
#include "friends/list/FriendTableViewBase.h"

#include "engine/canvas/CanvasGroup.h"
#include "friends/data/FriendRanking.h"
#include "master/Localized.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ::Friend {

using Kind = FriendTableViewUI;

DESCRIBE_LAYOUT(FriendTableViewBase, Nuvo::UI::UIComponent,
                FIELDS(FriendFrame, UserFrame, Avatar, CrownImage, Name, Rank, LastLoginTimeAgo, LikeNum, RankingNum,
                       LovingState, ProfileBtn, HungOutBtn, HelpBtn, LikeBtn, DinialButton, ApprovalButton,
                       CanselButton, ReleaseBtn, RecommondApplyBtn),
                ACTIONS())

void FriendTableViewBase::tableViewCell(int, const Nuvo::UI::CellData& row) {
    // A row of another type casts to null, and nothing further is touched.
    data = std::dynamic_pointer_cast<FriendTableViewBaseData>(row);
    if (!data) return;
    FriendFrame->SetActive(!data->IsPlayer);
    UserFrame->SetActive(data->IsPlayer);
    Avatar->Show(data->Avatar, data->IsPlayer);
    Name->text = data->Name;
    Rank->text = data->Rank;
    LastLoginTimeAgo->text = data->LastLoginTimeAgo;
    LikeNum->text = data->LikeNum;
    // A row with a gauge may still end up without one, since ShowIfFriend hides it for a player
    // who is not a friend.
    if (data->HasLovingGauge)
        LovingState->ShowIfFriend(data->FriendId);
    else
        LovingState->SetLovingGaugeActive(false);
    ShowPlace();
    ShowButtons();
    FollowMasks();
}

// The first three have a crown and no number. Later places have a number, and in the ranking a plain crown as well.
void FriendTableViewBase::ShowPlace() {
    // Place 2 gets the crown of index 1 and no number; place 5 gets "5", with a crown only in the
    // ranking; place 0 gets neither.
    const int place = data->Ranking;
    const bool hasCrown = place > 0 && (place <= 3 || data->ViewUI == Kind::Ranking);
    CrownImage->node->SetActive(hasCrown);
    if (hasCrown)
        Nuvo::UI::Utility::ImageUtility::LoadAsync(
            CrownImage, RankingExtensions::SpritePath(RankingExtensions::GetRankingEnum(place - 1)));
    RankingNum->text = place > 3 ? std::to_string(place) : "";
}

void FriendTableViewBase::ShowButtons() {
    const auto offer = [this](const Ref<engine::Button>& button, bool isShown, const std::function<void()>& action) {
        button->node->SetActive(isShown);
        // Listeners go even when the button is hidden, or the action of an earlier row would fire
        // together with the new one. A shown button whose action is empty stays without a
        // listener.
        button->onClick.RemoveAllListeners();
        if (isShown && action) button->onClick.AddListener(*this, action);
    };
    const Kind kind = data->ViewUI;
    const bool isPending = kind == Kind::Approval || kind == Kind::Request;
    offer(ProfileBtn, kind != Kind::PlayerInfo, data->OnProfile);
    offer(HungOutBtn, !data->IsPlayer && !isPending && kind != Kind::Block, data->OnHungOut);
    offer(HelpBtn, kind == Kind::Friend, data->OnHelp);
    offer(LikeBtn, kind == Kind::Friend, data->OnLike);
    offer(DinialButton, kind == Kind::Approval, data->OnDinial);
    offer(ApprovalButton, kind == Kind::Approval, data->OnApproval);
    offer(CanselButton, kind == Kind::Request, data->OnCansel);
    offer(RecommondApplyBtn, kind == Kind::Recommond, data->OnRecommondApply);
    offer(ReleaseBtn, kind == Kind::Block, data->OnRelease);
}

// Paleness alone hardly shows on these round pictures.
static void ShowUsed(engine::Button& button, bool isUsed) {
    button.SetInteractable(!isUsed);
    // The button's node has to carry a CanvasGroup.
    button.node->Get<engine::CanvasGroup>()->alpha = isUsed ? 0.3f : 1;
}

void FriendTableViewBase::FollowMasks() {
    // The earlier row can outlive its time in this cell, and a change of its masks would then
    // disable buttons that now belong to somebody else.
    for (auto& mask : masks) mask.Disconnect();
    // All three are followed for every kind of row, also where the button itself is hidden.
    masks = {data->OnLikeMaskSubject.Observe(*this, [this](bool isUsed) { ShowUsed(*LikeBtn, isUsed); }),
             data->OnHelpMaskSubject.Observe(*this, [this](bool isUsed) { ShowUsed(*HelpBtn, isUsed); }),
             data->OnMaskSubject.Observe(*this, [this](bool isSent) {
                 RecommondApplyBtn->SetInteractable(!isSent);
                 RecommondApplyBtn->SetText(Localized(isSent ? "FriendClaimed" : "FriendRequest"));
             })};
}

}  // namespace ZQ::Friend
