/*
 * Opens a dialog for a resource given by type and id, and fills in its name, its icon and a
 * description cut to a length that depends on the language.
 */
#include "production/box/MaterialBoxItemDetailDialog.h"

#include "content/ResName.h"
#include "master/Localized.h"
#include "ui/dialogs/DialogController.h"
#include "ui/texts/Ellipsis.h"

namespace ZQ {

DESCRIBE_LAYOUT(MaterialBoxItemDetailDialog, Nuvo::UI::ChildPanel, FIELDS(iconParent, nameTxt, descriptionTxt),
                ACTIONS())

void MaterialBoxItemDetailDialog::Open(EResourceType type, int id) {
    // The data's type names its dialog as a template argument, so the data alone is enough to open
    // it.
    DialogController::Simple::Show(std::make_shared<MaterialBoxItemDetailDialogData>(type, id));
}

void MaterialBoxItemDetailDialog::OnShow() {
    const int letters = ZQLanguageManager::Language() == EZQLanguage::EN ? 62 : 31;  // which are half as wide
    const auto& item = Data<MaterialBoxItemDetailDialogData>();
    nameTxt->text = ResName::Get(item.Type, item.Id);
    descriptionTxt->text = StringUtility::ToEllipsis(ResDescription::Get(item.Type, item.Id), letters, "...");
    iconParent->Show(item.Type, item.Id);
}

}  // namespace ZQ
