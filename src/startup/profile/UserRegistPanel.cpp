/*
 * Takes a name and a birthday and registers them with the server. Two flags in UserService steer
 * it: ObservavleSelecting is true while an editor is open and keeps a second one from opening, and
 * ObservableSave says that there is something to register. Ending an edit sets the second and
 * clears the first. After a successful request both are cleared, the panel returns and the end
 * callback runs.
 */
#include "startup/profile/UserRegistPanel.h"

#include "content/PlayerState.h"
#include "protocol/UserService.h"
#include "startup/account/NGwordUtility.h"
#include "ui/Hooks.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/PanelController.h"

namespace ZQ::UserRegist {

DESCRIBE_LAYOUT(UserRegistPanel, DialogPanel,
                FIELDS(registBtn, changeNameBtn, maskRegistBtn, userNameText, nameHint, monthBirthDay, dayBirthDay,
                       inputField, bitMonthScroll, bitDayScroll, defaultMonth, defaultDay),
                ACTIONS(OnEndChangeName, OnSelectMonthDay, OnSelectDay, CloseLists))

static UserService& User() { return UserService::Instance(); }

// There is something to register, and no editor is open.
static void EndEdit() {
    User().ObservableSave.Set(true);
    User().ObservavleSelecting.Set(false);
}

void UserRegistPanel::OnAwake() {
    // Must come before the first OnShow, which uses the birthday without asking whether it is
    // there.
    birthday.emplace(monthBirthDay, dayBirthDay, bitMonthScroll, bitDayScroll);
    birthday->Follow(*this, EndEdit);
    User().ObservableSave.Observe(*this, [this](bool isEdited) {
        // This only unlocks the button. A change to false does not lock it, so OnShow sets the
        // mask itself.
        if (isEdited) maskRegistBtn->SetInteractable(true);
    });
    registBtn->onClick.AddListener(*this, [this] { Go(setUpdateUserInfo()); });
    changeNameBtn->onClick.AddListener(*this, [this] { onChangeName(); });
    inputField->SetCharacterLimit(NameLength);
}

void UserRegistPanel::OnShow() {
    if (isReturn()) return;
    ShowName(PlayerProfile().Name);
    inputField->node->SetActive(false);
    birthday->Show(defaultMonth, defaultDay);
    // A player who already has a name can register at once; with an empty one the button stays
    // locked until an edit begins or ends.
    const bool hasName = !userNameText->text.empty();
    maskRegistBtn->SetInteractable(hasName);
    User().ObservableSave.Set(hasName);
    User().ObservavleSelecting.Set(false);
}

void UserRegistPanel::ShowName(const std::string& name) {
    userNameText->text = name;
    nameHint->SetActive(name.empty());
}

void UserRegistPanel::onChangeName() {
    if (User().ObservavleSelecting.Value()) return;
    User().ObservavleSelecting.Set(true);
    inputField->SetText(userNameText->text);
    inputField->node->SetActive(true);
    inputField->SetTouchScreenKeyboard();
    inputField->MoveTextEnd();
    maskRegistBtn->SetInteractable(true);  // a click there ends the edit, and counts
}

// Takes the text over unchecked, even an empty one, for which the hint appears. CheckNgWard looks
// at the name when it is to be registered.
void UserRegistPanel::OnEndChangeName() {
    ShowName(inputField->Text());
    inputField->node->SetActive(false);
    EndEdit();
}

// Opens the months or the days, whichever method is handed in. The flag is shared with the name
// edit, so a tap does nothing while any of the three is open.
void UserRegistPanel::OpenList(void (UserProfile::BirthdayEditor::*open)()) {
    if (User().ObservavleSelecting.Value()) return;
    engine::The<UiHooks>().playSound("se_common_positive");
    ((*birthday).*open)();
    User().ObservavleSelecting.Set(true);
}

void UserRegistPanel::CloseLists() {
    birthday->CloseLists();
    // ObservableSave is not set here: closing a list is not yet a choice.
    User().ObservavleSelecting.Set(false);
}

// Why the name cannot be used; then it is gone.
std::string UserRegistPanel::CheckNgWard(const std::string& name) {
    const ENgWord result = NGwordUtility::IsNGword(name);
    if (result == ENgWord::Success) return {};
    inputField->ResetText();
    ShowName({});
    return NGwordUtility::Text(result);
}

Task<> UserRegistPanel::setUpdateUserInfo() {
    if (!User().ObservableSave.Value()) co_return;
    // A copy, because CheckNgWard empties the label when it refuses the name, and because the
    // request below outlasts this step.
    const std::string name = userNameText->text;
    if (const std::string refusal = CheckNgWard(name); !refusal.empty()) {
        DialogController::Simple::Show(refusal);
        co_return;
    }
    // Only the name and the birthday come from the player; comment and avatar start with fixed
    // values.
    const auto code =
        co_await User().UpdateBaseInfo(name, birthday->Birthday(), EPlayerComment::DEFAULT, EPlayerAvatar::NELIA);
    if (code != APIErrorCode::Success) co_return;  // the dialog has spoken, and the input is still there
    User().ObservableSave.Set(false);
    User().ObservavleSelecting.Set(false);
    PanelController::Return({.record = Record()});
    // The callback is taken out before it is called, so it cannot run twice, even if it leads back
    // here. A failed request returns earlier and keeps it for the next try.
    if (const auto call = std::exchange(endCallback, nullptr)) call();
}

}  // namespace ZQ::UserRegist
