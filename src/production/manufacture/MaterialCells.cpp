/*
 * Fills the cells of the material lists and passes their taps and drags on. tableViewCell takes
 * the data of a row and sets the icon and its marks, and the larger cell adds name, time and
 * stock. OnTap and OnDrag both go through Tell, which calls the handler stored in that data unless
 * the cell is locked.
 */
#include "production/manufacture/MaterialCells.h"

#include "content/GoodsLookups.h"
#include "content/PlayerState.h"
#include "content/ResName.h"
#include "content/ResUtility.h"
#include "frame/log/GDebug.h"
#include "production/dialogs/Clocks.h"
#include "production/town/TownProduction.h"

namespace ZQ {

DESCRIBE_LAYOUT(ManufactureOptionIcon, Nuvo::UI::UIComponent, FIELDS(iconPosition, lockObject, limitIcon, lockText),
                ACTIONS(OnTap, OnDrag))
DESCRIBE_LAYOUT(OrderMaterialCellIcon, ManufactureOptionIcon,
                FIELDS(ProductionTimeObject, OwnAmountObject, nameText, ProductionTimeText, OwnAmountText), ACTIONS())

bool ManufactureOptionIcon::isLock() const {
    // The rank itself is enough: a material for rank 5 is locked at 4 and free at 5. A cell
    // without material counts as locked, which also shields Tell from null data.
    return !MMaterial() || PlayerProfile().Rank < MMaterial()->unlock_at_rank;
}

void ManufactureOptionIcon::tableViewCell(int, const Nuvo::UI::CellData& cellData) {
    data = std::dynamic_pointer_cast<ManufactureOptionIconData>(cellData);
    if (!data) return GDebug::Error.Log("this.data is null.");
    const auto material = MMaterial();
    if (!material) return GDebug::Error.Log("Not set MMaterial Data.");
    const bool isLocked = isLock();
    // The icon is greyed for an exceeded limit too, though the lock shows only for the rank. Such
    // a material can still be tapped.
    iconPosition->Show(EResourceType::Material, material->id,
                       {.isDisable = isLocked || TownProduction::IsExceededLimit(material->id)});
    lockText->text = Localized("CharacterCallSquareIconUnlockRankTxt", material->unlock_at_rank);
    lockObject->SetActive(isLocked);
    limitIcon->SetActive(!isLocked && CsvClassExtensions::IsProductionLimit(material));
}

void ManufactureOptionIcon::Tell(ManufactureOptionIconData::Handler ManufactureOptionIconData::*handler) {
    // The local copy keeps the data, and with it the running handler, alive if the call gives this
    // cell other data.
    if (const auto shown = data; !isLock() && *shown.*handler) (*shown.*handler)(*this);
}

void OrderMaterialCellIcon::tableViewCell(int index, const Nuvo::UI::CellData& cellData) {
    ManufactureOptionIcon::tableViewCell(index, cellData);
    const auto material = MMaterial();
    // The base has already logged the missing data and left the cell as it was.
    if (!material) return;
    nameText->text = ResName::Material(material->id);
    ProductionTimeObject->SetActive(!isLock());
    OwnAmountObject->SetActive(!isLock());
    // The table's time without skills, so it can differ from the detail's. An entry of 3 is shown
    // as 180 seconds.
    ProductionTimeText->text = DurationText(material->production_time * 60);
    OwnAmountText->text = std::to_string(ResUtility::GetHaveAmount(EResourceType::Material, material->id));
}

}  // namespace ZQ
