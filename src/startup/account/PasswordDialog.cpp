#include "startup/account/PasswordDialog.h"

#include "engine/core/Utf8.h"
#include "master/Localized.h"
#include "protocol/GameModel.h"
#include "protocol/requests/ErrorRoutes.h"
#include "protocol/requests/Requests.h"
#include "startup/account/NGwordUtility.h"
#include "ui/Hooks.h"
#include "ui/dialogs/DialogController.h"

namespace ZQ::Password {

DESCRIBE_LAYOUT(PasswordDialog, DialogPanel,
                FIELDS(m_Title, m_FristDescription, m_TransferPassDescription, m_PassNoticeDescription, m_Placeholder,
                       m_PasswordRegisterBtn, CloseBtn, RefuseBtn, RegisterBtn, m_ModeSetting, m_ModeRegister,
                       m_InputField),
                ACTIONS(OnModeRegister, OnModeSetting, OnPasswordRegister, CheckTextAlphanumeric))

static const API::ZQPlayerInfo& Player() { return *API::ZQGameModel::GetInstance()->UpdateInfo->Player; }

void PasswordDialog::OnShow() {
    if (isReturn()) return;
    m_InputField->characterLimit = max_passwordLimit;
    m_PassNoticeDescription->text = Localized("PasswordAnnounceDescription", min_passwordLimit, max_passwordLimit);
    SetMode(EPassState::Setting);
}

void PasswordDialog::SetMode(EPassState state) {
    const bool isInput = state == EPassState::Register, hasOne = Player().IsSetMigrationPw;
    m_FristDescription->node->SetActive(!hasOne);
    m_TransferPassDescription->node->SetActive(hasOne);
    m_PasswordRegisterBtn->SetText(Localized(hasOne ? "PasswordNewTransferBtn" : "PasswordRegisterBtn"));
    for (auto& node : {m_ModeRegister, RefuseBtn, RegisterBtn}) node->SetActive(isInput);
    for (auto& node : {m_ModeSetting, CloseBtn}) node->SetActive(!isInput);
    m_Title->text = Localized(isInput ? "PasswordRegisterBtn" : "PasswordTransferTitle");
    if (isInput) m_Placeholder->text = Localized("PasswordPlaceholderTxt");
}

void PasswordDialog::OnModeRegister() {
    engine::The<UiHooks>().playSound("se_common_positive");
    SetMode(EPassState::Register);
}

void PasswordDialog::OnModeSetting() {
    engine::The<UiHooks>().playSound("se_common_negative");
    SetMode(EPassState::Setting);
}

// Digits and small letters stay, and the caret stands where it stood among them.
void PasswordDialog::CheckTextAlphanumeric(std::string text) {
    std::string clean;
    int place = 0, caret = 0;
    for (std::string_view rest = text; !rest.empty(); ++place) {
        const std::string_view letter = rest.substr(0, engine::Utf8Size(rest));
        rest.remove_prefix(letter.size());
        if (!NGwordUtility::IsAlphanumeric(letter)) continue;
        clean += letter[0] >= 'A' && letter[0] <= 'Z' ? char(letter[0] + 32) : letter[0];
        if (place < m_InputField->Caret()) ++caret;
    }
    if (clean == text) return;
    m_InputField->SetText(clean);
    m_InputField->SetCaret(caret);
}

void PasswordDialog::OnPasswordRegister() { Go(Register(m_InputField->Text())); }

Task<> PasswordDialog::Register(std::string password) {
    const auto status = co_await API::Send<API::SetPasswordApi>(password);
    const auto& info = API::ZQGameModel::GetInstance()->ApiInfo;
    if (status == API::EResponseStatus::OK)
        DialogController::Simple::Show(
            Localized("PasswordResultDescription", std::string(password.size(), '*'), Player().FriendId));
    else if (status == API::EResponseStatus::Error && info &&
             API::ErrorRoutes::IsLeftToCaller("game/player/setPassword", info->ErrorCode))
        DialogController::Simple::Show(Localized("PasswordErrorDescription", min_passwordLimit, max_passwordLimit));
}

}  // namespace ZQ::Password
