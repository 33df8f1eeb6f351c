// Asks a newcomer for a name and a birthday.
#pragma once
#include <optional>

#include "startup/profile/BirthdayEditor.h"
#include "ui/panels/PanelKinds.h"
#include "ui/panels/UnsavedInput.h"
#include "ui/widgets/UIMaskDisable.h"
#include "ui/widgets/ZQInputField.h"

namespace ZQ::UserRegist {

class UserRegistPanel : public Nuvo::UI::DialogPanel, public UnsavedInput {
  public:
    // Runs once, when the player is registered.
    void SetEndCallBack(std::function<void()> action) { endCallback = std::move(action); }

    void OnAwake() override;
    void OnShow() override;
    DESCRIBED

  private:
    // Given to the input field as its character limit in OnAwake.
    static constexpr int NameLength = 10;
    void ShowName(const std::string& name);
    void onChangeName();
    void OnEndChangeName();
    void OnSelectMonthDay() { OpenList(&UserProfile::BirthdayEditor::OpenMonths); }
    void OnSelectDay() { OpenList(&UserProfile::BirthdayEditor::OpenDays); }
    void CloseLists();
    void OpenList(void (UserProfile::BirthdayEditor::*open)());
    // An empty result means that the name is accepted. Otherwise the result is the text to show,
    // and the input has been cleared.
    std::string CheckNgWard(const std::string& name);
    Task<> setUpdateUserInfo();

    Ref<LabelButton> registBtn;
    Ref<engine::Button> changeNameBtn;
    Ref<UIMaskDisable> maskRegistBtn;
    Ref<engine::Label> userNameText, monthBirthDay, dayBirthDay;
    Ref<Node> nameHint;  // in place of an empty name
    Ref<ZQInputField> inputField;
    Ref<TableView> bitMonthScroll, bitDayScroll;
    // Month and day count from 1. They are handed to the birthday editor on each show that is not
    // a return.
    int defaultMonth = 1, defaultDay = 1;

    // Empty until OnAwake, since the editor is built from the labels and lists above. The list
    // actions and OnShow rely on it being filled.
    std::optional<UserProfile::BirthdayEditor> birthday;
    // May be empty. It is used up by a successful registration.
    std::function<void()> endCallback;
};

}  // namespace ZQ::UserRegist
