#include "production/box/MaterialBoxItemDetailDialog.h"

#include "content/ResName.h"
#include "ui/dialogs/DialogController.h"
#include "ui/texts/Ellipsis.h"

namespace ZQ {

DESCRIBE_LAYOUT(MaterialBoxItemDetailDialog, Nuvo::UI::ChildPanel, FIELDS(iconParent, nameTxt, descriptionTxt),
                ACTIONS())

void MaterialBoxItemDetailDialog::Open(EResourceType type, int id) {
    DialogController::Simple::Show(std::make_shared<MaterialBoxItemDetailDialogData>(type, id));
}

void MaterialBoxItemDetailDialog::OnShow() {
    constexpr int Letters = 31;
    const auto& item = Data<MaterialBoxItemDetailDialogData>();
    nameTxt->text = ResName::Get(item.Type, item.Id);
    descriptionTxt->text = StringUtility::ToEllipsis(ResDescription::Get(item.Type, item.Id), Letters, "...");
    iconParent->Show(item.Type, item.Id);
}

}  // namespace ZQ
