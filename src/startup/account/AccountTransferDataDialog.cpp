/*
 * Takes over an account in two steps: the player first chooses the way, then types id and
 * password. ShowMode switches between the two sets of nodes. Transfer sends what was typed and
 * either hands the account's uuid to TakeOver or shows why it was refused. TakeOver stores the
 * uuid on this device and leads to a restart, whether storing it worked or not.
 */
#include "startup/account/AccountTransferDataDialog.h"

#include "engine/core/Loop.h"
#include "frame/Run.h"
#include "frame/log/GDebug.h"
#include "frame/notification/MobileNotificationManager.h"
#include "frame/records/PersistentUserAuthInfo.h"
#include "master/Localized.h"
#include "protocol/APIErrorCode.h"
#include "protocol/GameModel.h"
#include "protocol/requests/ErrorRoutes.h"
#include "protocol/requests/Requests.h"
#include "ui/Hooks.h"
#include "ui/application/AppSettingController.h"
#include "ui/dialogs/DialogController.h"

namespace ZQ::StartUp {

DESCRIBE_LAYOUT(AccountTransferDataDialog, DialogPanel,
                FIELDS(CloseBtn, BackBtn, AccountTransferBtn, SelectStateContent, InputStateContent, UserIdInputField,
                       AccountTransferPasswordInputField),
                ACTIONS(OnAccountTransferUserIdAndPassword, OnTwitterCoopretion, OnBackBtn, OnAccountTransferBtn))

void AccountTransferDataDialog::OnShow() {
    // On a return, the mode and both typed texts stay as they were; otherwise the dialog begins
    // with the choice.
    if (!isReturn()) ShowMode(false);
}

void AccountTransferDataDialog::ShowMode(bool isInput) {
    for (auto& node : {InputStateContent, BackBtn, AccountTransferBtn}) node->SetActive(isInput);
    for (auto& node : {SelectStateContent, CloseBtn}) node->SetActive(!isInput);
    // Only the way back to the choice empties the fields, so a typed password does not wait there
    // for the next visit to the input.
    if (isInput) return;
    UserIdInputField->SetText("");
    AccountTransferPasswordInputField->SetText("");
}

void AccountTransferDataDialog::OnAccountTransferUserIdAndPassword() {
    engine::The<UiHooks>().playSound("se_common_positive");
    GDebug::Important.Log("OnAccountTransferUserIdAndPassword");
    ShowMode(true);
}

void AccountTransferDataDialog::OnTwitterCoopretion() { GDebug::Important.Log("OnTwitterCoopretion"); }

void AccountTransferDataDialog::OnBackBtn() {
    engine::The<UiHooks>().playSound("se_common_negative");
    ShowMode(false);
}

void AccountTransferDataDialog::OnAccountTransferBtn() { Go(Transfer()); }

// Gives the key of the text, not the text itself. A code that neither case names gets the general
// message, which also serves an OK answer that carries no account.
static std::string Refusal(int errorCode) {
    switch (APIErrorCode(errorCode)) {
        case APIErrorCode::ErrorCodeUserNotExist:
            return "StartUpPanelUserIdErrorTxt";
        case APIErrorCode::ErrorCodeUserOrPasswordError:
            return "StartUpPanelUserOrPasswordErrorTxt";
        default:
            return "StartUpPaneErrorCodeRequestParamError";
    }
}

Task<> AccountTransferDataDialog::Transfer() {
    using namespace API;
    // The password goes first and the user id second. Both are strings, so the compiler would not
    // notice an exchange.
    const auto status =
        co_await Send<QueryInfoByPassApi>(AccountTransferPasswordInputField->Text(), UserIdInputField->Text());
    // Ends without a message from here, before anything is read from the model.
    if (status == EResponseStatus::Refused) co_return;
    auto& model = *ZQGameModel::GetInstance();
    // ApiInfo and UpdateInfo may each be null. A missing error code counts as 0 and a missing
    // player as a refusal. Where the status is not OK, a message appears only if ErrorRoutes
    // leaves this code to the caller.
    const int errorCode = model.ApiInfo ? model.ApiInfo->ErrorCode : 0;
    const auto player = model.UpdateInfo ? model.UpdateInfo->Player : nullptr;
    // An answer without an account is a refusal too.
    if (status == EResponseStatus::OK && player && !player->Uuid.empty())
        TakeOver(player->Uuid);
    else if (status == EResponseStatus::OK || ErrorRoutes::IsLeftToCaller("player/queryInfoByPass", errorCode))
        DialogController::Simple::Show(Localized(Refusal(errorCode)));
}

// The model holds the other town by now; the restart brings back this device's where that one could not be stored.
void AccountTransferDataDialog::TakeOver(const std::string& uuid) {
    // uuid refers to the string inside the answer's player, so it is used before UpdateInfo is let
    // go.
    const bool isStored = PersistentUserAuthInfo::TransferAccount(uuid);
    API::ZQGameModel::GetInstance()->UpdateInfo = nullptr;
    // Messages already planned belong to the town that is being left. If the new account was not
    // stored, this device keeps its town and so its messages too.
    if (isStored) Nuvo::LocalMobileNotification::MobileNotificationManager::Instance().CancelALLMessage();
    DialogController::Simple::Show(Localized(isStored ? "StartUpQueryInfoByPassSuccessTxt" : "AccountNotStored"),
                                   {ParentBtn(EBtnSprite::CLOSE, [] {
                                       // The wait of 0.8 seconds hangs on the run's scope and
                                       // captures nothing of the dialog, so the restart does not
                                       // depend on the dialog staying open.
                                       engine::After(Run::Current().scope, 0.8, AppSettingController::ReStart);
                                   })});
}

}  // namespace ZQ::StartUp
