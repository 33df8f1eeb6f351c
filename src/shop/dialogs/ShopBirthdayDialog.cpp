/*
 * Lets the player pick a year, month and day from lists, and keeps the picks in three observables
 * of the ShopDataController. Opening a list builds its rows from the present picks; a tapped row
 * calls back into Pick, which stores the number, fits the day to the month and closes the lists.
 * Observers of the picks write the fields.
 */
#include "shop/dialogs/ShopBirthdayDialog.h"

#include <numeric>

#include "frame/time/GameTime.h"
#include "shop/ShopDataController.h"

namespace ZQ::Shop {

using enum EBirthDayType;

DESCRIBE_LAYOUT(ShopDrumRollItem, DrumRollItem, FIELDS(), ACTIONS(OnPick))
DESCRIBE_LAYOUT(ShopBirthdayDialog, Nuvo::UI::ChildPanel, FIELDS(fields, lists), ACTIONS(OnOpenList, CloseLists))

namespace {

constexpr int OLD_YEAR = 1900;

Observable<int>& Picked(EBirthDayType type) {
    auto& shop = ShopDataController::Instance();
    return type == Year ? shop.YearBirthDay : type == Month ? shop.MonthBirthDay : shop.DayBirthDay;
}

int DaysOfPickedMonth() {
    using namespace std::chrono;
    // Needs a month from 1 to 12 already picked. February gives 29 days in 2000 and 28 in 2001.
    return int(unsigned((year(Picked(Year).Value()) / Picked(Month).Value() / last).day()));
}

}  // namespace

std::vector<int> BirthdayChoices(EBirthDayType type) {
    const int first = type == Year ? OLD_YEAR : 1;
    const int last = type == Year    ? PartsOf(GameEngine::GameTime::Now()).year - 1
                     : type == Month ? 12
                                     : DaysOfPickedMonth();
    std::vector<int> numbers(std::size_t(std::max(0, last - first + 1)));
    std::iota(numbers.begin(), numbers.end(), first);
    // Turns the sorted numbers so that they begin at the pick less one: a picked month 3 gives 2,
    // 3 and so on to 12, then 1.
    std::ranges::rotate(numbers, std::ranges::lower_bound(numbers, Picked(type).Value() - 1));
    return numbers;
}

void ShopDrumRollItem::tableViewCell(int, const Nuvo::UI::CellData& row) {
    data = std::static_pointer_cast<ShopDrumRollItemData>(row);
    UpdateItem(std::to_string(data->number));
    uiBack->color = {};
}

void ShopBirthdayDialog::OnShow() {
    for (const auto type : {Year, Month, Day})
        Picked(type).Observe(*this,
                             [field = fields.at(std::size_t(type))](int n) { field->SetText(std::to_string(n)); });
    CloseLists();
}

void ShopBirthdayDialog::OnOpenList(int index) {
    const auto type = EBirthDayType(index);
    std::vector<std::shared_ptr<ShopDrumRollItemData>> rows;
    for (const int number : BirthdayChoices(type))
        rows.push_back(std::make_shared<ShopDrumRollItemData>(number, [this, type](int n) { Pick(type, n); }));
    CloseLists();
    const auto list = lists.at(std::size_t(index));
    list->node->SetActive(true);
    list->SetData(rows, true);
}

void ShopBirthdayDialog::Pick(EBirthDayType type, int number) {
    Picked(type).Set(number);
    // The new month or year may lack the picked day: 31 becomes 30 when the month turns to 4.
    Picked(Day).Set(std::min(Picked(Day).Value(), DaysOfPickedMonth()));
    CloseLists();
}

void ShopBirthdayDialog::CloseLists() {
    for (auto& list : lists) list->node->SetActive(false);
}

}  // namespace ZQ::Shop
