// Takes the birthday by which the server sets the monthly limit. What is picked lies in the ShopDataController.
#pragma once
#include "ui/lists/TableView.h"
#include "ui/panels/ParentPanel.h"
#include "ui/widgets/DrumRoll.h"

namespace ZQ::Shop {

enum class EBirthDayType { Year, Month, Day };

// What can be picked, beginning with the number before the picked one and going round.
std::vector<int> BirthdayChoices(EBirthDayType type);

struct ShopDrumRollItemData : Nuvo::UI::ITableViewCellData {
    ShopDrumRollItemData(int number, std::function<void(int)> pick) : number(number), pick(std::move(pick)) {}
    int number;
    std::function<void(int)> pick;
};

class ShopDrumRollItem : public DrumRollItem, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int index, const Nuvo::UI::CellData& row) override;
    DESCRIBED

  private:
    void OnPick() { data->pick(data->number); }
    std::shared_ptr<ShopDrumRollItemData> data;
};

class ShopBirthdayDialog : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    void OnHide() override { CloseLists(); }
    DESCRIBED

  private:
    void OnOpenList(int type);
    void Pick(EBirthDayType type, int number);
    void CloseLists();

    // In the order of the types.
    std::vector<Ref<LabelButton>> fields;
    std::vector<Ref<TableView>> lists;
};

struct ShopBirthdayDialogData : Nuvo::UI::ChildData<ShopBirthdayDialog> {
    ShopBirthdayDialogData() { OverrideSize = {1040, 840}; }
};

}  // namespace ZQ::Shop
