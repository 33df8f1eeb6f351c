/*
 * Fills in the icon, title and category clock of the product when the base class's OnShow asks for
 * it; countdown and buttons stay with the base.
 */
#include "production/dialogs/ProductionCheckDialog.h"

#include "content/ResName.h"
#include "production/slots/SlotLine.h"

namespace ZQ {

DESCRIBE_LAYOUT(ProductionCheckDialog, RunningProductionDialog, FIELDS(iconPosition, clock), ACTIONS())

void ProductionCheckDialog::ShowProduct(const PlayerProductionInfo& shown) {
    const ZQResource product = ProductOf(shown);
    iconPosition->Show(product.type, product.id);
    windowTitle->text = ResName::Get(product.type, product.id);
    clock->Show(shown.Category);
}

}  // namespace ZQ
