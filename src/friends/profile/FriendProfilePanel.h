// Another player's profile, with the actions that fit what they are to the player. After each it offers those that
// follow: a stranger is asked, the request can be withdrawn, and so on.
#pragma once
#include "friends/dialogs/FriendDlgService.h"
#include "friends/loving/FriendLovingState.h"
#include "friends/profile/FriendProfileContent.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ::Friend {

class FriendProfilePanel : public Nuvo::UI::DialogPanel {
  public:
    void OnShow() override;
    Task<> Refresh() override { return engine::Finished<>(); }  // its opener still waits
    void OnReturnBtn() override;
    DESCRIBED

  private:
    void SetTypeContent(TypeProfile next);
    // Makes it that kind, provided that it still shows the player whom it shows now.
    std::function<void()> Becomes(TypeProfile next);
    // For the button of a question, which may outlive the panel.
    std::function<void()> Starts(Task<> (FriendProfilePanel::*action)());

    Task<> OnApplyApi();
    Task<> OnCanselApi();
    Task<> OnAgreeApi();
    void OnDeleteApi() { FriendDlgService::SetFriendDeleteDlg(Starts(&FriendProfilePanel::Delete), data); }
    void ViewBlockPlayer() { FriendDlgService::SetBlocklistDlg(Starts(&FriendProfilePanel::Block), data); }
    void ReleaseButtonlist() { FriendDlgService::SetFriendBlockReleaseDlg(Starts(&FriendProfilePanel::Release), data); }
    Task<> Delete();
    Task<> Block();
    Task<> Release();

    Ref<FriendProfilePanelProfileContent> profileContent;
    Ref<ProfileAndAppealTab> tabs;
    Ref<FriendLovingState> lovingState;
    Ref<Node> BlockButton, BlockingBtn, ReleaseButton, FriendAppButton, FriendCanselButton, FriendAgreeBtn,
        DeleteButton;

    IFriendInfo data;
    TypeProfile type = TypeProfile::Approval;
    FriendDlgService::ProfileEnd EndCallback;
};

}  // namespace ZQ::Friend
