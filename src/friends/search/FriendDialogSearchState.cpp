/*
 * Fills the search tab with the player's own details and leads from a typed or scanned id to
 * another player's profile. Typed text goes to Search as it stands in the field, while a scan
 * first passes through the camera screen and a check of its characters and length. Search turns
 * the player's own id away to the own profile and asks the server about others. The result lies in
 * the answer that FriendAPIService shares between requests, so it is copied before another request
 * can follow.
 */
#include "friends/search/FriendDialogSearchState.h"

#include <algorithm>

#include "content/PlayerState.h"
#include "engine/canvas/Clipboard.h"
#include "friends/data/FriendAPIService.h"
#include "friends/dialogs/FriendDlgService.h"
#include "friends/search/FriendSearchRecommendListPanel.h"
#include "friends/search/PopUpWebCam.h"
#include "protocol/APIErrorCode.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Friend {

DESCRIBE_LAYOUT(FriendDialogSearchState, FriendDialogStateBase,
                FIELDS(OwnAvatar, OwnName, IDNum, m_InputField, MAX_FRIENDID_LIMIT),
                ACTIONS(copyPlayerId, CheckTextAlphanumeric, SentSearchApi, ClickAddQRCode, ClickRecommendList))

static std::string UpperCase(std::string text) {
    // Letters outside a to z, digits and the bytes of longer characters stay as they are: "ab12c"
    // becomes "AB12C".
    for (char& letter : text)
        if (letter >= 'a' && letter <= 'z') letter = char(letter - 'a' + 'A');
    return text;
}

void FriendDialogSearchState::OnEnter() {
    const auto& player = PlayerProfile();
    m_InputField->SetCharacterLimit(MAX_FRIENDID_LIMIT);
    m_InputField->ResetText();
    OwnAvatar->Show(player.ProfilePhoto, true);
    OwnName->text = player.Name;
    IDNum->text = player.FriendId;
}

void FriendDialogSearchState::copyPlayerId() { engine::The<engine::Clipboard>().put(IDNum->text); }

void FriendDialogSearchState::CheckTextAlphanumeric() { m_InputField->Set(UpperCase(m_InputField->Text()), false); }

void FriendDialogSearchState::ClickRecommendList() { PanelController::Show<FriendSearchRecommendListPanel>(); }

void FriendDialogSearchState::ClickAddQRCode() {
    FriendDlgService::SetAddQRCodeDlg(FriendDlgService::SetShowMyQRCodeDlg,
                                      [self = Ref<FriendDialogSearchState>(this)] {
                                          // The dialog may outlive the tab, so the handle is
                                          // tested before the scan starts.
                                          if (self) Go(self->Scan());
                                      });
}

// A code may hold anything: only what could be an id is sent.
Task<> FriendDialogSearchState::Scan() {
    const std::string text = co_await PopUpWebCam::Scan();
    if (text.empty()) co_return;
    // The letters are taken as unsigned char because std::isalnum is undefined for negative
    // values, which bytes of non-ASCII text can have.
    const bool isPlain = std::ranges::all_of(text, [](unsigned char letter) { return std::isalnum(letter); });
    // With a limit of 6, "AB12CD" goes on to the search, while "AB12CDE" gets the not-found dialog
    // without a request.
    if (!isPlain || std::ssize(text) > MAX_FRIENDID_LIMIT) co_return FriendDlgService::SetNotFindFrinedIdDlg();
    co_await Search(UpperCase(text), true);
}

static void OnSearchRefused() {
    // A refusal because of a block gets no dialog here; the other codes look to the player like an
    // unknown id.
    if (FriendAPIService::Answer().ErrorCode != int(APIErrorCode::ErrorCodeFriendIsBlock))
        FriendDlgService::SetNotFindFrinedIdDlg();
}

Task<> FriendDialogSearchState::Search(std::string friendId, bool isScanned) {
    if (friendId == PlayerProfile().FriendId) {
        m_InputField->ResetText();
        co_return FriendDlgService::ShowOwnProfile();
    }
    // A scanned id is searched only after the friend lists have been asked for anew. If that
    // fails, nothing is searched.
    if (isScanned && !co_await FriendAPIService::QueryAllFriendApi()) co_return;
    if (!co_await FriendAPIService::SearchFriendApi(friendId, OnSearchRefused)) co_return;
    m_InputField->ResetText();
    const auto found = FriendAPIService::Answer().SearchFriend;
    // A request can succeed and still bring nobody: a missing record and one with an empty id both
    // count as not found. What an empty search text brings is not opened.
    if (!found || found->FriendId.empty())
        FriendDlgService::SetNotFindFrinedIdDlg();
    else if (!friendId.empty())
        FriendDlgService::FindSearchFriendId(*found);
}

}  // namespace ZQ::Friend
