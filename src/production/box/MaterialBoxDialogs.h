// What the dialogs of the box hold: the three steps of a sale, and the report on more room.
#pragma once
#include "production/box/BoxFilter.h"
#include "production/icons/IconPlace.h"
#include "ui/panels/ParentPanel.h"
#include "ui/resources/AmountFields.h"
#include "ui/touch/PressWidgets.h"

namespace ZQ {

// ---- how many ----

class MaterialBoxItemSellDialog final : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    // Moves the count by one, but not below 0 or above the maximum.
    void OnCnt(bool isUp);
    DESCRIBED

  private:
    // Reads the data without changing it, so it has to be called after every change of the
    // counter.
    void ShowCounter();

    Ref<IconPlace> iconParent;
    Ref<engine::Label> nameTxt, priceCoinValue, sellNum, coinNum;
    Ref<HoldButton> plusButton, minusButton;
};

// State of the amount dialog. The opener keeps a pointer to it and reads Counter from it when the
// player confirms.
struct MaterialBoxItemSellDialogData final : Nuvo::UI::ChildData<MaterialBoxItemSellDialog> {
    // `settingCount`: so many stand in the room, and stay.
    MaterialBoxItemSellDialogData(MaterialBox::Entry materialInfo, int settingCount, int counter,
                                  std::function<void(int)> valueChangeCallback);
    // The constructor works out the maximum from this member, the parameter being moved from by
    // then, and the counter from the maximum. The three must stay declared in this order.
    MaterialBox::Entry MaterialInfo;
    // The maximum is what is held minus what stands in the room, and may be negative.
    int SelectedItemMaxAmount, Counter;
    // May be empty. It is called on steps but not for the starting count, so the opener has to set
    // up its own state for that.
    std::function<void(int)> ValueChangeCallback;
};

// ---- the question, and the report ----

struct Sale {
    // Copies what it needs and keeps no link to the entry. The amount is not checked against the
    // count held. 3 pieces at 120 give a SellPrice of 360.
    Sale(const PlayerMaterialBoxInfo& entry, int amount)
        : Type(entry.MResourceId), Id(entry.MId), Amount(amount), SellPrice(entry.SellPrice * amount) {}
    EResourceType Type;
    int Id, Amount, SellPrice;  // the price of all
};

// The second step, which only displays. What follows from the answer is decided by the buttons
// that the opener passes along.
class MaterialSellDialog final : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Ref<IconPlace> iconParent;
    Ref<engine::Label> descriptionTxt;
    Ref<UsedField::CoinUsedField> coinUsedField;
};

// Being a Sale itself, the data can be read by the dialog through a plain Sale reference.
struct MaterialSellDialogData final : Nuvo::UI::ChildData<MaterialSellDialog>, Sale {
    explicit MaterialSellDialogData(Sale sale) : Sale(sale) { OverrideSize = {1045, 790}; }
};

class MaterialSoldDialog final : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Ref<engine::Label> descriptionTxt;
    Ref<UsedField::CoinUsedField> coinUsedField;
};

// Holds the same facts as the question, but is made once the server has accepted the sale.
struct MaterialSoldDialogData final : Nuvo::UI::ChildData<MaterialSoldDialog>, Sale {
    explicit MaterialSoldDialogData(Sale sale) : Sale(sale) {}
};

// ---- more room ----

class MaterialBoxCapacityUpdateDialog final : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Ref<engine::Label> descriptionTxt;
    Ref<UsedField::DiaUsedField> diaUsedField;
    Ref<UsedField::BoxAddCapacityField> boxAddCapacityField;
};

struct MaterialBoxCapacityUpdateDialogData final : Nuvo::UI::ChildData<MaterialBoxCapacityUpdateDialog> {
    // The receipt is from before the purchase.
    MaterialBoxCapacityUpdateDialogData(EProductionCategory category, ResUsedDiaReceipt receipt)
        : Category(category), Receipt(receipt) {}
    // Selects both the message text and the capacity field's content.
    EProductionCategory Category;
    ResUsedDiaReceipt Receipt;
};

}  // namespace ZQ
