/*
 * Lets the player set a transfer password, with one mode that explains and one that takes the
 * input. SetMode shows the nodes of the chosen mode and fits the texts to whether a password
 * exists already. While the player types, PlainLetter filters each letter. Register sends the
 * result and shows either a masked confirmation with the friend id or the limits on length.
 */
#include "startup/account/PasswordDialog.h"

#include <cctype>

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
                ACTIONS(OnModeRegister, OnModeSetting, OnPasswordRegister))

static const API::ZQPlayerInfo& Player() { return *API::ZQGameModel::GetInstance()->UpdateInfo->Player; }

// Takes digits and small letters, also from a keyboard for Japanese, which makes them as wide as its own.
static char32_t PlainLetter(const std::string&, int, char32_t letter) {
    // Full-width forms lie this far above their ASCII partners: 0xFF21, the wide A, becomes 0x41
    // and then a small a.
    constexpr char32_t toHalfWidth = 0xFEE0;
    if (letter > toHalfWidth + ' ') letter -= toHalfWidth;
    // Has to come before the cast to char and before tolower, which takes only values that fit an
    // unsigned char. A kana such as 0x3042 is not shifted above and ends here.
    if (letter > '~') return 0;
    const char plain = char(std::tolower(int(letter)));
    // 0 stands for a letter that is not accepted.
    return NGwordUtility::IsAlphanumeric({&plain, 1}) ? char32_t(plain) : 0;
}

void PasswordDialog::OnShow() {
    if (isReturn()) return;
    // The field keeps the upper limit only. The lower one is told to the player in texts, and a
    // shorter password is still sent to the server.
    m_InputField->characterLimit = max_passwordLimit;
    m_InputField->validate = PlainLetter;
    m_PassNoticeDescription->text = Localized("PasswordAnnounceDescription", min_passwordLimit, max_passwordLimit);
    SetMode(EPassState::Setting);
}

void PasswordDialog::SetMode(EPassState state) {
    // Player() reads UpdateInfo and its Player unchecked, so both must be there on each change of
    // mode. Whether a password exists is asked anew each time, not remembered from the opening.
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
    // Going back leaves the typed text in the field.
    SetMode(EPassState::Setting);
}

// The text is handed over by value: what is sent and what is later counted stay the same even if
// the field changes while the answer is awaited.
void PasswordDialog::OnPasswordRegister() { Go(Register(m_InputField->Text())); }

Task<> PasswordDialog::Register(std::string password) {
    const auto status = co_await API::Send<API::SetPasswordApi>(password);
    // Looked up after the answer has come. It may be null, so the error branch tests it before
    // reading the code.
    const auto& info = API::ZQGameModel::GetInstance()->ApiInfo;
    // Shows one star for each letter, so a password of ten letters gives ten stars. The byte count
    // serves for this because PlainLetter lets only ASCII through. An error shows the limits only
    // where ErrorRoutes leaves its code to the caller.
    if (status == API::EResponseStatus::OK)
        DialogController::Simple::Show(
            Localized("PasswordResultDescription", std::string(password.size(), '*'), Player().FriendId));
    else if (status == API::EResponseStatus::Error && info &&
             API::ErrorRoutes::IsLeftToCaller("game/player/setPassword", info->ErrorCode))
        DialogController::Simple::Show(Localized("PasswordErrorDescription", min_passwordLimit, max_passwordLimit));
}

}  // namespace ZQ::Password
