// A birthday picker whose month and day buttons all stand in the layout. It hides the days that a month doesn't have.
#pragma once
#include "startup/profile/UserProfileBdayBtn.h"

namespace ZQ::UserProfile {

class UserProfileBirthday : public Nuvo::UI::UIComponent {
  public:
    void setClickMonth(const UserProfileBdayBtn& button);
    void setClickDay(const UserProfileBdayBtn& button);
    // The day as text, or the month's last one.
    std::string setDayNumber(int month, int day);

    Signal<int> MonId, DayId;
    DESCRIBED

  private:
    std::vector<Ref<UserProfileBdayBtn>> DayBtnList;  // 1 to 31
    Ref<Node> monParent, dayParent;
};

}  // namespace ZQ::UserProfile
