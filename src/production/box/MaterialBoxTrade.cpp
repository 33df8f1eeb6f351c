// What the box asks of the server: selling, and more room.
#include "content/ResSlot.h"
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
    DialogController::Show(Localized("MaterialBoxSellDlgTitleTxt"), std::move(content), {cancel, confirm},
                           {.fieldSize = {470, 145, 63, 63}});
}

void MaterialBoxPanel::OnSelectedIcon(const Item& item) {
    if (IsSellMode) {
        if (!item->IsFree()) AskHowMany(item, 0);
    } else if (item->IsFree()) {
        OnFreePocket();
    } else {
        engine::The<UiHooks>().openItemDetail(item->materialInfo->MResourceId, item->materialInfo->MId);
    }
}

void MaterialBoxPanel::Mark(const Item& item) {
    if (const Item before = std::exchange(selectedItemData, item)) before->iconData->Param.IsSelected = false;
    if (item) item->iconData->Param.IsSelected = true;
    tableView->Refresh(false);
}

void MaterialBoxPanel::AskHowMany(const Item& item, int counter) {
    Mark(item);
    const Ref<MaterialBoxPanel> self = this;
    const auto isNoneChosen = std::make_shared<Observable<bool>>(counter < 1);
    const auto data = std::make_shared<MaterialBoxItemSellDialogData>(
        item->materialInfo, item->SettingCount, counter, [isNoneChosen](int count) { isNoneChosen->Set(count < 1); });
    ShowSellStep(data,
                 ParentBtn(EBtnSprite::GOLD, Localized("MaterialBoxSellDlgCancel"), [self] { self->Mark(nullptr); }),
                 ParentBtn(EBtnSprite::PINK, Localized("MaterialBoxSellDlgOK"), [self, item, data] {
                     self->OnSellBtn(item, data->Counter);
                 }).DisabledWhile(isNoneChosen));
}

void MaterialBoxPanel::OnSellBtn(const Item& item, int count) {
    if (count < 1) return;
    const Ref<MaterialBoxPanel> self = this;
    const Entry entry = item->materialInfo;
    ShowSellStep(
        std::make_shared<MaterialSellDialogData>(Sale(*entry, count)),
        ParentBtn(EBtnSprite::GOLD, Localized("MaterialBoxSellDlgCancel"), [=] { self->AskHowMany(item, count); }),
        ParentBtn(EBtnSprite::PINK, Localized("MaterialBoxSellDlgOK"), [=] { Go(self->Sell(entry, count)); }));
}

Task<> MaterialBoxPanel::Sell(Entry entry, int count) {
    InputGuard guard;
    if (co_await Send<API::SellItemApi>(entry->MResourceId, entry->MId, count) != EResponseStatus::OK) co_return;
    co_await engine::Frames{1};
    DialogController::Simple::Show(std::make_shared<MaterialSoldDialogData>(Sale(*entry, count)));
    RefreshAfterTrade();
}

// ---- more room ----

void MaterialBoxPanel::OnFreePocket() {
    if (isMaxSelectedCategoryMateralBox()) return;
    const EProductionCategory category = filter.category;
    const int price = ResSlot::MaterialBox::Cost(category);
    const std::string message = Localized("MaterialBoxPanelAdd" + engine::NameOf(category) + "CapacityDlg", price,
                                          ResSlot::MaterialBox::AddNum(category));
    DialogController::Simple::ShowUsed(
        std::make_shared<UseDialog::UseDiaDialogData>(message, price, 0), ParentBtn(EBtnSprite::CLOSE),
        ParentBtn(EBtnSprite::PINK, Localized("MaterialBoxPanelAddCapacityDlgOK"),
                  [self = Ref<MaterialBoxPanel>(this), category] { Go(self->AddCapacityApi(category)); }));
}

Task<> MaterialBoxPanel::AddCapacityApi(EProductionCategory category) {
    InputGuard guard;
    const ResUsedDiaReceipt receipt = ResEnable::DiaReceipt(ResSlot::MaterialBox::Cost(category), 0);
    if (co_await Send<API::BuyMaterialCapacityApi>(category) != EResponseStatus::OK) co_return;
    DialogController::Simple::Show(std::make_shared<MaterialBoxCapacityUpdateDialogData>(category, receipt));
    RefreshAfterTrade();
}

}  // namespace MaterialBox

}  // namespace ZQ
