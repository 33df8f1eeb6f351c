/*
 * Fills a list cell with its number and, on a tap, emits that number as text through the month or
 * day subject of UserService, as the row's type decides.
 */
#include "startup/profile/UserProfileBdayBtn.h"

#include "frame/log/GDebug.h"
#include "protocol/UserService.h"
#include "ui/Hooks.h"

namespace ZQ::UserProfile {

DESCRIBE_LAYOUT(UserProfileBdayBtn, PickItem, FIELDS(), ACTIONS())

void UserProfileBdayBtn::tableViewCell(int, const Nuvo::UI::CellData& row) {
    data = std::dynamic_pointer_cast<UserProfileBdayBtnData>(row);
    Highlight(false);
    // A cell can be filled again with another row; an old listener left in place would make one
    // tap count twice.
    Btn->onClick.RemoveAllListeners();
    Btn->SetText(data ? data->Text : std::string());
    if (data) Btn->onClick.AddListener(*this, [this] { OnPick(); });
}

void UserProfileBdayBtn::OnPick() {
    GDebug::Trace.Log("this.data.Text : " + data->Text);
    engine::The<UiHooks>().playSound("se_common_switchingTab");
    auto& user = UserService::Instance();
    (data->Type == EUserBirthdayType::Month ? user.SelectMonthSubject : user.SelectDaySubject).Emit(data->Text);
}

}  // namespace ZQ::UserProfile
