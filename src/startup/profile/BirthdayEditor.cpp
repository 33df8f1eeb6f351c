/*
 * Lets a birthday be picked from a month list and a day list, with the two labels as the only
 * store of the chosen numbers. Opening a list reads the labels back through Number and fills the
 * cells. A pick arrives through the signals of UserService, closes its list, updates the label,
 * trims the day to the month and then tells the owner. Follow must have been called before picks
 * have an effect.
 */
#include "startup/profile/BirthdayEditor.h"

#include <chrono>

#include "protocol/UserService.h"

namespace ZQ::UserProfile {

static int Number(const engine::Label& label) {
    // The value that stands if ReadText writes none, so the lists open at their beginning.
    int number = 1;
    engine::ReadText(engine::typeOf<int>, &number, label.text);
    return number;
}

int BirthdayEditor::DaysOf(int month) {
    const std::chrono::month_day_last last{std::chrono::month(unsigned(month))};
    // 2004 is a leap year, so February gives 29. A number that is no month, such as 13, gives 31.
    return last.ok() ? int(unsigned((std::chrono::year(2004) / last).day())) : 31;
}

void BirthdayEditor::Show(int monthNumber, int dayNumber) {
    month->text = std::to_string(monthNumber);
    day->text = std::to_string(dayNumber);
    CloseLists();
}

void BirthdayEditor::CloseLists() {
    for (auto& list : {months, days}) list->node->SetActive(false);
}

void BirthdayEditor::OpenMonths() {
    months->node->SetActive(true);
    Fill(*months, EUserBirthdayType::Month, 12, Number(*month));
}

void BirthdayEditor::OpenDays() {
    days->node->SetActive(true);
    Fill(*days, EUserBirthdayType::Day, DaysOf(Number(*month)), Number(*day));
}

void BirthdayEditor::Fill(TableView& list, EUserBirthdayType type, int count, int shown) {
    std::vector<std::shared_ptr<UserProfileBdayBtnData>> cells;
    // Starts one before the shown number and wraps round: 4 of 12 gives 3, 4 and so on to 12, then
    // 1 and 2. A shown 1 starts at 1, not at 12.
    const int first = std::max(1, shown - 1);
    for (int i = 0; i < count; ++i)
        cells.push_back(std::make_shared<UserProfileBdayBtnData>((first - 1 + i) % count + 1, type));
    list.SetData(cells, true);
}

void BirthdayEditor::Follow(const Component& owner, std::function<void()> onPicked) {
    // Another screen may have a list of the same kind open.
    const auto follow = [&](Signal<std::string>& picks, Ref<TableView> list, Ref<engine::Label> label) {
        // Holds a plain pointer to this editor, so the editor must live as long as the owner's
        // connection.
        picks.Connect(owner, [=, this](std::string number) {
            if (!list->node->IsActive()) return;
            list->node->SetActive(false);
            label->text = number;
            KeepDayInMonth();
            onPicked();
        });
    };
    auto& user = UserService::Instance();
    follow(user.SelectMonthSubject, months, month);
    follow(user.SelectDaySubject, days, day);
}

// With day 31 shown, a change to April makes it 30. Going back to a longer month does not restore
// the 31.
void BirthdayEditor::KeepDayInMonth() { day->text = std::to_string(std::min(Number(*day), DaysOf(Number(*month)))); }

}  // namespace ZQ::UserProfile
