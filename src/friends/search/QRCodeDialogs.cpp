/*
 * Offers the choice between showing the player's own code and scanning another, and draws the own
 * code. The caller's two actions travel in the dialog's data until a button is tapped. CloseAnd
 * then closes the dialog and runs the chosen one.
 */
#include "friends/search/QRCodeDialogs.h"

#include "content/PlayerState.h"
#include "engine/media/QrCode.h"
#include "friends/dialogs/FriendDlgService.h"
#include "ui/dialogs/DialogController.h"

namespace ZQ::Friend {

DESCRIBE_LAYOUT(PopUpFriendORCodeDes, Nuvo::UI::ChildPanel, FIELDS(), ACTIONS(OnQRCodeButton, OnQRCodeReader))
DESCRIBE_LAYOUT(PopUpFriendMyQRCode, Nuvo::UI::ChildPanel, FIELDS(QRcodeSprite), ACTIONS())

void FriendDlgService::SetAddQRCodeDlg(Action showMyQRCode, Action showWebCam) {
    const auto choice = std::make_shared<PopUpFriendORCodeDesData>();
    choice->QRCodeBtn = std::move(showMyQRCode);
    choice->ReaderBtn = std::move(showWebCam);
    DialogController::Simple::Show(choice);
}

void FriendDlgService::SetShowMyQRCodeDlg() {
    DialogController::Simple::Show(std::make_shared<Nuvo::UI::ChildData<PopUpFriendMyQRCode>>());
}

void PopUpFriendORCodeDes::OnQRCodeButton() { CloseAnd(Data<PopUpFriendORCodeDesData>().QRCodeBtn); }

void PopUpFriendORCodeDes::OnQRCodeReader() { CloseAnd(Data<PopUpFriendORCodeDesData>().ReaderBtn); }

void PopUpFriendORCodeDes::CloseAnd(std::function<void()> action) {
    // Marked before anything else happens, so a second tap, on either button, does nothing.
    if (std::exchange(isChosen, true)) return;
    node->GetInParents<Nuvo::UI::ParentPanel>()->OnReturnBtn();
    // The action was passed by value, so it does not depend on the dialog's data, and what it
    // opens comes after the closing.
    if (action) action();
}

void PopUpFriendMyQRCode::OnShow() {
    QRcodeSprite->SetPicture(engine::EncodeQrCode(PlayerProfile().FriendId, 256, 256));
}

}  // namespace ZQ::Friend
