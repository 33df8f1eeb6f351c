/*
 * Opens a dialog that shows one resource with its icon, description and the amount held; Open
 * packs type and id into the data that OnShow reads.
 */
#include "ui/resources/ItemCard.h"

#include "content/ResName.h"
#include "content/ResUtility.h"
#include "ui/dialogs/DialogController.h"

namespace ZQ {

DESCRIBE_LAYOUT(ItemCard, Nuvo::UI::ChildPanel, FIELDS(iconParent, description, held), ACTIONS())

void ItemCard::Open(EResourceType type, int id) {
    DialogController::Show(ResName::Get(type, id), std::make_shared<ItemCardData>(type, id));
}

void ItemCard::OnShow() {
    auto& item = Data<ItemCardData>();
    // The 0 is never seen, as the icon's amount is switched off below.
    auto icon = std::make_shared<ResIconData>(item.type, item.id, 0);
    icon->Param.IsAmount = false;
    ResIcon::Create(iconParent)->Set(icon);
    description->text = ResDescription::Get(item.type, item.id);
    held->text = Localized("ItemCardHeld", ResUtility::GetHaveAmount(item.type, item.id));
}

}  // namespace ZQ
