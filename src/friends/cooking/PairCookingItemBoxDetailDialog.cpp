/*
 * Lets the player step a count up and down and hands it on when confirmed. Ask builds the data and
 * the buttons, and the panel reports each change through valueChangeCallback. That callback keeps
 * the count for the confirm button and disables the button while the count is below 1. All changes
 * pass through Choose, which keeps the range, the callback and the labels in step.
 */
#include "friends/cooking/PairCookingItemBoxDetailDialog.h"

#include "content/PlayerState.h"
#include "content/ResName.h"
#include "friends/cooking/PartyRecipes.h"
#include "master/Localized.h"
#include "ui/dialogs/DialogController.h"

namespace ZQ::PairCooking {

using DetailData = PairCookingItemBoxDetailDialogData;
using enum ItemBoxDetailDialogType;

DESCRIBE_LAYOUT(PairCookingItemBoxDetailDialog, Nuvo::UI::ChildPanel,
                FIELDS(iconParent, nameText, beforeText, afterText, counterText, announceText, plusButton, minusButton),
                ACTIONS())

void PairCookingItemBoxDetailDialog::Ask(ItemBoxDetailDialogType way, EResourceType type, int id, int most,
                                         std::function<void(int)> onChosen) {
    // Shared pointers, because the callbacks that use these values run after Ask has returned.
    // isNone starts true, so nothing can be confirmed before a count is chosen.
    const auto chosen = std::make_shared<int>(0);
    const auto isNone = std::make_shared<Observable<bool>>(true);
    const auto data = std::make_shared<DetailData>();
    data->Type = type;
    data->Id = id;
    data->Count = most;
    data->dialogType = way;
    data->OverrideSize = {1015, 700};
    data->valueChangeCallback = [chosen, isNone](int count) {
        *chosen = count;
        isNone->Set(count < 1);
    };
    ParentBtn confirm(EBtnSprite::PINK,
                      Localized(way == AddBox ? "PairCookingItemBoxDialogStack" : "PairCookingItemBoxDialogPop"),
                      [chosen, onChosen] { onChosen(*chosen); });
    DialogController::Simple::Show(
        data, {ParentBtn(EBtnSprite::GOLD, Localized("PairCookingItemBoxDialogClose")), confirm.DisabledWhile(isNone)});
}

void PairCookingItemBoxDetailDialog::OnShow() {
    const auto& data = Data<DetailData>();
    stockCount = CountIn(PlayerState().PlayerShareBox, data.Type, data.Id);
    iconParent->Show(data.Type, data.Id);
    nameText->text = ResName::Get(data.Type, data.Id);
    beforeText->text = std::to_string(stockCount);
    announceText->text =
        Localized(data.dialogType == AddBox ? "PairCookingBoxDialogOperation" : "PairCookingBoxDialogPopOperation");
    // Connects tap and hold of both buttons to the same step. The event's own number is ignored,
    // so each event moves the count by one.
    for (auto& button : {plusButton, minusButton})
        for (auto* step : {&button->OnTap, &button->OnHold})
            step->Connect(*this, [this, isUp = button == plusButton](int) { OnCount(isUp); });
    // Starts from zero, clearing the count of an earlier item and reporting it, so the confirm
    // button is disabled again.
    Choose(0);
}

void PairCookingItemBoxDetailDialog::OnCount(bool isUp) {
    // Choose needs the dialog's data, so a step that arrives when there is none is dropped.
    if (childData) Choose(releaseCount + (isUp ? 1 : -1));
}

void PairCookingItemBoxDetailDialog::Choose(int count) {
    const auto& data = Data<DetailData>();
    // With a Count of 3, 4 becomes 3 and -1 becomes 0. The lower bound is applied last, so even a
    // negative Count gives 0.
    releaseCount = std::max(0, std::min(count, data.Count));
    data.valueChangeCallback(releaseCount);
    counterText->text = std::to_string(releaseCount);
    // With 5 in the box and 2 chosen, adding shows 7 and taking out shows 3.
    afterText->text = std::to_string(stockCount + (data.dialogType == AddBox ? releaseCount : -releaseCount));
}

}  // namespace ZQ::PairCooking
