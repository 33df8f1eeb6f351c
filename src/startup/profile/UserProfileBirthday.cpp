/*
 * Turns the text of a tapped month or day button into a number for the subscribers, and fits the
 * day buttons to the length of a month.
 */
#include "startup/profile/UserProfileBirthday.h"

#include "startup/profile/BirthdayEditor.h"

namespace ZQ::UserProfile {

DESCRIBE_LAYOUT(UserProfileBirthday, Nuvo::UI::UIComponent, FIELDS(DayBtnList, monParent, dayParent), ACTIONS())

static void Tell(Signal<int>& picks, const UserProfileBdayBtn& button) {
    int number = 0;
    if (engine::ReadText(engine::typeOf<int>, &number, button.Text())) picks.Emit(number);
}

void UserProfileBirthday::setClickMonth(const UserProfileBdayBtn& button) { Tell(MonId, button); }
void UserProfileBirthday::setClickDay(const UserProfileBdayBtn& button) { Tell(DayId, button); }

std::string UserProfileBirthday::setDayNumber(int month, int day) {
    const int last = BirthdayEditor::DaysOf(month);
    // Index i stands for day i + 1. When last is 30, only index 30 is hidden, and a day of 31
    // comes back as "30".
    for (std::size_t i = 0; i < DayBtnList.size(); ++i) DayBtnList[i]->node->SetActive(int(i) < last);
    return std::to_string(std::min(day, last));
}

}  // namespace ZQ::UserProfile
