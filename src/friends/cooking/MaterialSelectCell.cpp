/*
 * Shows one ingredient and lets the guest choose their part with a slider. The cell keeps no
 * amounts itself: a move goes to SetPlayerSelected in the shared data, and ShowAmounts writes what
 * was stored there.
 */
#include "friends/cooking/MaterialSelectCell.h"

#include <cmath>

#include "master/Localized.h"

namespace ZQ::PairCooking {

DESCRIBE_LAYOUT(MaterialSelectCell, Nuvo::UI::UIComponent,
                FIELDS(iconParent, slider, playerAmountText, otherAmountText, playerSelectText, otherSelectText,
                       warningText, sliderMask, underline),
                ACTIONS(OnSelectedPlayerAmount))

void MaterialSelectCell::tableViewCell(int index, const Nuvo::UI::CellData& data) {
    ingredient = std::dynamic_pointer_cast<MaterialSelectCellData>(data);
    // Data of another kind leaves the cell without an ingredient, and slider moves are then
    // ignored.
    if (!ingredient) return;
    const auto& row = *ingredient->mRecipeIngredient;
    const int shortfall = ingredient->Shortfall();
    node->name = engine::Format("Ingredient{0}", index + 1);
    iconParent->Show(EResourceType(row.res_type), row.res_id, {.amount = row.res_amount});
    underline->SetActive(!ingredient->IsLast);
    sliderMask->SetActive(shortfall > 0);
    warningText->text = shortfall > 0 ? Localized("{0}個 足りません", shortfall) : "";
    slider->node->SetActive(shortfall == 0);
    if (shortfall == 0) {
        // The scale covers the whole need while the handle keeps to what can be paid: for 10
        // needed, 7 held and 5 in the box, it moves from 5 to 7 on a scale of 10.
        slider->maxValue = float(row.res_amount);
        slider->rangeMin(float(ingredient->Least()));
        slider->rangeMax(float(ingredient->Most()));
        slider->Set(float(ingredient->PlayerSelectAmount), false);
    }
    ShowAmounts();
}

void MaterialSelectCell::OnSelectedPlayerAmount(float amount) {
    if (!ingredient) return;
    // Rounding makes 6.6 a 7, where a plain cast would give 6.
    ingredient->SetPlayerSelected(int(std::lround(amount)));
    ShowAmounts();
}

void MaterialSelectCell::ShowAmounts() {
    const auto write = [](engine::Label& label, int amount) { label.text = engine::Format("{0:N0}", amount); };
    write(*playerAmountText, ingredient->PlayerAmount);
    write(*otherAmountText, ingredient->OtherAmount);
    write(*playerSelectText, ingredient->PlayerSelectAmount);
    // In a shortfall the guest's choice is 0, and OtherSelectAmount would still offer the box: 5
    // of 10 needed, say. Nothing can be paid then, so 0 is shown.
    write(*otherSelectText, ingredient->Shortfall() > 0 ? 0 : ingredient->OtherSelectAmount());
}

}  // namespace ZQ::PairCooking
