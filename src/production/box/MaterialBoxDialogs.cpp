/*
 * Fills the dialogs of a sale and of a capacity purchase from the data object that each one is
 * opened with. The amount dialog also changes its data: a step moves the counter, hands the new
 * value to the callback and redraws the labels and buttons from it. The other three just write
 * their texts when they are shown.
 */
#include "production/box/MaterialBoxDialogs.h"

#include "content/ResName.h"
#include "content/ResSlot.h"
#include "content/ResUtility.h"
#include "ui/Hooks.h"

namespace ZQ {

DESCRIBE_LAYOUT(MaterialBoxItemSellDialog, Nuvo::UI::ChildPanel,
                FIELDS(iconParent, nameTxt, priceCoinValue, sellNum, coinNum, plusButton, minusButton), ACTIONS())
DESCRIBE_LAYOUT(MaterialSellDialog, Nuvo::UI::ChildPanel, FIELDS(iconParent, descriptionTxt, coinUsedField), ACTIONS())
DESCRIBE_LAYOUT(MaterialSoldDialog, Nuvo::UI::ChildPanel, FIELDS(descriptionTxt, coinUsedField), ACTIONS())
DESCRIBE_LAYOUT(MaterialBoxCapacityUpdateDialog, Nuvo::UI::ChildPanel,
                FIELDS(descriptionTxt, diaUsedField, boxAddCapacityField), ACTIONS())

// A recipe has the name of its dish.
static std::string NameForSale(EResourceType type, int id) {
    const std::string name = ResName::Get(type, id);
    return type == EResourceType::Recipe ? Localized("MaterialBoxRecipeName", name) : name;
}

// ---- how many ----

MaterialBoxItemSellDialogData::MaterialBoxItemSellDialogData(MaterialBox::Entry materialInfo, int settingCount,
                                                             int counter, std::function<void(int)> valueChangeCallback)
    : MaterialInfo(std::move(materialInfo)),
      SelectedItemMaxAmount(ResUtility::GetHaveAmount(MaterialInfo->MResourceId, MaterialInfo->MId) - settingCount),
      Counter(std::clamp(counter, 0, std::max(SelectedItemMaxAmount, 0))),
      ValueChangeCallback(std::move(valueChangeCallback)) {
    // By now the counter is in range. With 5 held and 2 in the room the maximum is 3, so a given
    // count of 4 starts at 3. If the maximum comes out negative, the counter starts at 0.
    OverrideSize = {1045, 790};
}

void MaterialBoxItemSellDialog::OnShow() {
    const auto& entry = *Data<MaterialBoxItemSellDialogData>().MaterialInfo;
    nameTxt->text = NameForSale(entry.MResourceId, entry.MId);
    priceCoinValue->text = std::to_string(entry.SellPrice);
    iconParent->Show(entry.MResourceId, entry.MId);
    // Tap and hold lead to the same step. The direction is worked out here and captured by value,
    // since the loop variable is gone when the signal fires.
    for (auto& button : {plusButton, minusButton})
        for (auto* step : {&button->OnTap, &button->OnHold})
            step->Connect(*this, [this, isUp = button == plusButton](int) { OnCnt(isUp); });
    ShowCounter();
}

void MaterialBoxItemSellDialog::OnCnt(bool isUp) {
    auto& data = Data<MaterialBoxItemSellDialogData>();
    // The wanted value is kept apart from the clamped one so that a blocked step is silent: with a
    // maximum of 3, a step up from 3 wants 4, stays at 3 and plays nothing.
    const int wanted = data.Counter + (isUp ? 1 : -1);
    data.Counter = std::clamp(wanted, 0, std::max(data.SelectedItemMaxAmount, 0));
    if (data.Counter == wanted) engine::The<UiHooks>().playSound("se_common_switchingTab");
    // This runs even when the count did not move.
    if (data.ValueChangeCallback) data.ValueChangeCallback(data.Counter);
    ShowCounter();
}

void MaterialBoxItemSellDialog::ShowCounter() {
    const auto& data = Data<MaterialBoxItemSellDialogData>();
    sellNum->text = std::to_string(data.Counter);
    coinNum->text = engine::Format("{0:N0}", data.MaterialInfo->SellPrice * data.Counter);
    // At either end the button that leads further is disabled; with a maximum of 0 both are.
    plusButton->SetInteractable(data.Counter < data.SelectedItemMaxAmount);
    minusButton->SetInteractable(data.Counter > 0);
}

// ---- the question, and the reports ----

void MaterialSellDialog::OnShow() {
    const Sale& sale = Data<MaterialSellDialogData>();
    descriptionTxt->text = Localized("MaterialBoxSellDlgTxt", NameForSale(sale.Type, sale.Id), sale.Amount);
    iconParent->Show(sale.Type, sale.Id);
    // SellPrice is already the total for all pieces. Its sign is turned because a sale brings
    // coins in instead of using them.
    coinUsedField->Set(-sale.SellPrice);
}

void MaterialSoldDialog::OnShow() {
    const Sale& sale = Data<MaterialSoldDialogData>();
    descriptionTxt->text = Localized("MaterialBoxSoldDlgTxt", NameForSale(sale.Type, sale.Id), sale.Amount);
    coinUsedField->SetAfterUsing(sale.SellPrice);
}

void MaterialBoxCapacityUpdateDialog::OnShow() {
    const auto& data = Data<MaterialBoxCapacityUpdateDialogData>();
    // The text key contains the enumerator's name, so for Cooking it is
    // MaterialBoxPanelAddCookingCapacityDlgMsg. Renaming an enumerator means renaming its texts
    // too.
    descriptionTxt->text = Localized("MaterialBoxPanelAdd" + engine::NameOf(data.Category) + "CapacityDlgMsg",
                                     ResSlot::MaterialBox::AddNum(data.Category));
    diaUsedField->Set(data.Receipt);
    boxAddCapacityField->Add(data.Category);
}

}  // namespace ZQ
