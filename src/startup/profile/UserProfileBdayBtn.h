// One month or day in a list. A tap is told to whoever edits a birthday.
#pragma once
#include "startup/profile/PickItem.h"
#include "ui/lists/CellGrid.h"

namespace ZQ::UserProfile {

enum class EUserBirthdayType { Month = 0, Day = 1 };

struct UserProfileBdayBtnData : Nuvo::UI::ITableViewCellData {
    UserProfileBdayBtnData(int num, EUserBirthdayType type) : Text(std::to_string(num)), Type(type) {}
    std::string Text;
    EUserBirthdayType Type;
};

class UserProfileBdayBtn : public PickItem, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int idx, const Nuvo::UI::CellData& row) override;
    std::string Text() const { return Btn->text(); }
    DESCRIBED

  private:
    void OnPick();
    std::shared_ptr<UserProfileBdayBtnData> data;
};

}  // namespace ZQ::UserProfile
