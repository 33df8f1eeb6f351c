/*
 * Fills the dialogs for spending and receiving each time they are shown. Each OnShow reads its own
 * kind of data, lets Field make or find the matching amounts field, and passes the numbers on. The
 * message goes to the shared label, except for event items, which have two labels of their own and
 * an icon.
 */
#include "ui/resources/SpendDialogs.h"

namespace ZQ {

DESCRIBE_LAYOUT(AmountDialog, Nuvo::UI::ChildPanel, FIELDS(msgTxt, fieldParent), ACTIONS())

namespace UseDialog {

DESCRIBE_LAYOUT(UseResDialog, AmountDialog, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(UseDiaDialog, AmountDialog, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(UseCoolDownDialog, AmountDialog, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(UseEventItemDialog, AmountDialog, FIELDS(eventItemIconParent, msgTxtTop, msgTxtUnder), ACTIONS())

void UseResDialog::OnShow() {
    auto& use = Data<UseResDialogData>();
    Field<UsedField::ResUsedField>().Set(use.mResType, use.mResId, use.useAmount);
    msgTxt->text = use.Msg;
}

void UseDiaDialog::OnShow() {
    auto& use = Data<UseDiaDialogData>();
    Field<UsedField::DiaUsedField>().Set(use.useFreeAmount, use.useChgAmount);
    msgTxt->text = use.Msg;
}

void UseCoolDownDialog::OnShow() {
    auto& use = Data<UseCoolDownDialogData>();
    // isResult matters to the field alone; the receipt in the data is made from the amount.
    Field<UsedField::CoolDownUsedField>().Set(use.useAmount, use.isResult);
    msgTxt->text = use.Msg;
}

void UseEventItemDialog::OnShow() {
    auto& use = Data<UseEventItemDialogData>();
    // The 0 is never seen, for the number and the frame are switched off before the icon gets the
    // data. The real amount stands in the upper text and in the field.
    auto icon = std::make_shared<ResIconData>(EResourceType::EventItem, use.ResId, 0);
    icon->Param.IsAmount = icon->Param.IsFrame = false;
    ResIcon::Create(eventItemIconParent)->Set(icon);
    msgTxtTop->text = Localized("EventBoxGachaConfirmMesTxt1", use.UseAmount);
    msgTxtUnder->text = Localized("EventBoxGachaConfirmMesTxt2", use.GachaName);
    Field<UsedField::EventItemUsedField>().Set(use.ResId, use.UseAmount);
}

}  // namespace UseDialog

namespace GetDialog {

DESCRIBE_LAYOUT(GetResDialog, AmountDialog, FIELDS(), ACTIONS())

void GetResDialog::OnShow() {
    auto& got = Data<GetResDialogData>();
    Field<GotField::ResGotField>().Set(got.mResType, got.mResId, got.getAmount);
    msgTxt->text = got.Msg;
}

}  // namespace GetDialog

}  // namespace ZQ
