/*
 * Finds a legal text in the table by the number of its ETerms value and opens a dialog with it,
 * whose OnShow copies the text from the dialog's data into the label.
 */
#include "shop/ShopLawDlg.h"

#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "master/SystemRows.h"
#include "ui/dialogs/DialogController.h"

namespace ZQ::Shop {

DESCRIBE_LAYOUT(ShopLawDlg, Nuvo::UI::ChildPanel, FIELDS(LawTxt), ACTIONS())

void ShopLawDlg::Open(ETerms terms) {
    const auto row = MasterDataManage::Get<MTerms>(int(terms));
    DialogController::Show({}, std::make_shared<ShopLawDlgData>(row ? Localized(row->description) : ""), {},
                           {.titleWidth = 0, .fieldSize = {.Top = 40, .Buttom = 145, .Right = 63, .Left = 63}});
}

void ShopLawDlg::OnShow() { LawTxt->text = Data<ShopLawDlgData>().LawTxt; }

}  // namespace ZQ::Shop
