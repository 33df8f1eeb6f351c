// What the box asks of the server: selling, and more room.
#include "content/ResSlot.h"
#include "content/ResUtility.h"
#include "production/box/MaterialBoxDialogs.h"
#include "production/box/MaterialBoxPanel.h"
#include "protocol/requests/Requests.h"
#include "ui/Hooks.h"
#include "ui/panels/InputGuard.h"
#include "ui/resources/SpendDialogs.h"

namespace ZQ {

namespace MaterialBox {

using API::EResponseStatus;
using API::Send;

// ---- selling ----

static void ShowSellStep(DialogController::Content content, ParentBtn cancel, ParentBtn confirm) {
    // The amount dialog and the question share this title and size, so going back and forth looks
    // like one dialog.
    DialogController::Show(Localized("MaterialBoxSellDlgTitleTxt"), std::move(content), {cancel, confirm},
                           {.fieldSize = {470, 145, 63, 63}});
}

void MaterialBoxPanel::OnSelectedIcon(const Item& item) {
    // In sell mode a tap on a free place does nothing; otherwise it offers more room, and a tap on
    // an item shows its details.
    if (IsSellMode) {
        if (!item->IsFree()) AskHowMany(item);
    } else if (item->IsFree()) {
        OnFreePocket();
    } else {
        engine::The<UiHooks>().openItemDetail(item->materialInfo->MResourceId, item->materialInfo->MId);
    }
}

void MaterialBoxPanel::Choose(const Item& item) {
    const Item before = std::exchange(selectedItemData, item);
    // Compared by pointer: coming back from the question with the same item keeps the count, while
    // a rebuilt list has new items and starts at 0.
    if (before != item) Cnter = 0;
    // The old mark is cleared before the new one is set, so choosing the same item again leaves it
    // marked.
    if (before) before->iconData->Param.IsSelected = false;
    if (item) item->iconData->Param.IsSelected = true;
    tableView->Refresh(false);
    SetCounterTxt();
    for (auto& part : {plusBtnMask->node, minusBtnMask->node, sellBtnMask->node, counterTxt->node})
        part->SetActive(bool(item));
    // Without an item the first operand is false, so the entry is not read.
    OnDisableSellBtns(item && item->materialInfo->CanSell());
}

void MaterialBoxPanel::SetCounterTxt() { counterTxt->text = Localized("MaterialBoxPanelSellNum", Cnter); }

void MaterialBoxPanel::OnDisableSellBtns(bool value) {
    for (auto& button : {plusBtnMask, minusBtnMask, sellBtnMask}) button->SetInteractable(value);
}

void MaterialBoxPanel::OnCnt(bool isUp) {
    if (!selectedItemData) return;
    const auto& entry = *selectedItemData->materialInfo;
    Cnter = std::clamp(Cnter + (isUp ? 1 : -1), 0, ResUtility::GetHaveAmount(entry.MResourceId, entry.MId));
    SetCounterTxt();
}

void MaterialBoxPanel::AskHowMany(const Item& item) {
    // Comes before the dialog's data is made, because it decides whether Cnter starts at 0 or
    // keeps the count from before.
    Choose(item);
    // The button callbacks run after this method has returned, so each holds a reference of its
    // own.
    const Ref<MaterialBoxPanel> self = this;
    // Shared between the dialog's callback and the confirm button. It needs its first value here,
    // as the callback runs only on steps; at count 0 the confirm button starts disabled.
    const auto isNoneChosen = std::make_shared<Observable<bool>>(Cnter < 1);
    const auto data = std::make_shared<MaterialBoxItemSellDialogData>(
        item->materialInfo, item->SettingCount, Cnter, [isNoneChosen](int count) { isNoneChosen->Set(count < 1); });
    ShowSellStep(data,
                 ParentBtn(EBtnSprite::GOLD, Localized("MaterialBoxSellDlgCancel"), [self] { self->Choose(nullptr); }),
                 ParentBtn(EBtnSprite::PINK, Localized("MaterialBoxSellDlgOK"), [self, data] {
                     // The dialog counts in its own data. The panel takes the number over on
                     // confirmation, as OnSellBtn reads Cnter.
                     self->Cnter = data->Counter;
                     self->SetCounterTxt();
                     self->OnSellBtn();
                 }).DisabledWhile(isNoneChosen));
}

void MaterialBoxPanel::OnSellBtn() {
    // The layout can call this as well as the amount dialog, so there may be no item or a count of
    // 0.
    if (!selectedItemData || Cnter < 1) return;
    const Ref<MaterialBoxPanel> self = this;
    // Item and count are fixed now, so what is sold is what the question names, even if the
    // selection changes meanwhile.
    const Item item = selectedItemData;
    const int count = Cnter;
    ShowSellStep(std::make_shared<MaterialSellDialogData>(Sale(*item->materialInfo, count)),
                 ParentBtn(EBtnSprite::GOLD, Localized("MaterialBoxSellDlgCancel"), [=] { self->AskHowMany(item); }),
                 ParentBtn(EBtnSprite::PINK, Localized("MaterialBoxSellDlgOK"),
                           [=] { Go(self->Sell(item->materialInfo, count)); }));
}

// The entry is passed by value, which keeps it alive across the waits even if the list lets go of
// it.
Task<> MaterialBoxPanel::Sell(Entry entry, int count) {
    // Lives until the coroutine ends, through the early return as well.
    InputGuard guard;
    // On any other status no report is shown and the list, item and count stay as they are.
    if (co_await Send<API::SellItemApi>(entry->MResourceId, entry->MId, count) != EResponseStatus::OK) co_return;
    co_await engine::Frames{1};
    DialogController::Simple::Show(std::make_shared<MaterialSoldDialogData>(Sale(*entry, count)));
    RefreshAfterTrade();
}

// ---- more room ----

std::string MaterialBoxPanel::GetAddCapacityText(EProductionCategory category) {
    // This compares by the enum's order, so categories that have a text must lie between these
    // two. The rest get an empty text.
    if (category < EProductionCategory::Cooking || category > EProductionCategory::Costume) return {};
    return Localized("MaterialBoxPanelAdd" + engine::NameOf(category) + "CapacityDlg",
                     ResSlot::MaterialBox::Cost(category), ResSlot::MaterialBox::AddNum(category));
}

void MaterialBoxPanel::OnFreePocket() {
    // Goods end here too, not just a box at its limit.
    if (isMaxSelectedCategoryMateralBox()) return;
    // Copied so that the purchase is for the category named in the dialog, whatever the filter
    // says by then.
    const EProductionCategory category = filter.category;
    DialogController::Simple::ShowUsed(
        std::make_shared<UseDialog::UseDiaDialogData>(GetAddCapacityText(category),
                                                      ResSlot::MaterialBox::Cost(category), 0),
        ParentBtn(EBtnSprite::CLOSE),
        ParentBtn(EBtnSprite::PINK, Localized("MaterialBoxPanelAddCapacityDlgOK"),
                  [self = Ref<MaterialBoxPanel>(this), category] { Go(self->AddCapacityApi(category)); }));
}

Task<> MaterialBoxPanel::AddCapacityApi(EProductionCategory category) {
    InputGuard guard;
    // Made before the request, since a successful purchase changes the balance that the receipt
    // describes.
    const ResUsedDiaReceipt receipt = ResEnable::DiaReceipt(ResSlot::MaterialBox::Cost(category), 0);
    if (co_await Send<API::BuyMaterialCapacityApi>(category) != EResponseStatus::OK) co_return;
    DialogController::Simple::Show(std::make_shared<MaterialBoxCapacityUpdateDialogData>(category, receipt));
    // Brings the capacity text up to date, and hides the button for more room once the limit is
    // reached.
    RefreshAfterTrade();
}

}  // namespace MaterialBox

}  // namespace ZQ
