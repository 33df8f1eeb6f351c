// A birthday whose month and day are picked from two lists. The first registration and the profile share it.
#pragma once
#include "engine/canvas/Label.h"
#include "startup/profile/UserProfileBdayBtn.h"
#include "ui/lists/TableView.h"

namespace ZQ::UserProfile {

class BirthdayEditor {
  public:
    BirthdayEditor(Ref<engine::Label> monthText, Ref<engine::Label> dayText, Ref<TableView> monthList,
                   Ref<TableView> dayList)
        : month(monthText), day(dayText), months(monthList), days(dayList) {}

    // From now on a pick in one of its lists closes the list, shows the number and is told.
    void Follow(const Component& owner, std::function<void()> onPicked);
    void Show(int monthNumber, int dayNumber);
    void CloseLists();
    // Each list begins just before the number that is shown.
    void OpenMonths();
    void OpenDays();
    // Month and day without leading zeros: "4-15".
    std::string Birthday() const { return month->text + "-" + day->text; }

    // Every day that the month can have, the 29th of February too.
    static int DaysOf(int month);

  private:
    static void Fill(TableView& list, EUserBirthdayType type, int count, int shown);
    void KeepDayInMonth();
    Ref<engine::Label> month, day;
    Ref<TableView> months, days;
};

}  // namespace ZQ::UserProfile
