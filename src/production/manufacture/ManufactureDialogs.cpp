/*
 * Fills the limit mark and the two dialog contents from the data they were opened with. The limit
 * dialog carries only an id and looks up its row here, while the received one brings its row
 * along; either logs an error and fills nothing when the row is missing.
 */
#include "production/manufacture/ManufactureDialogs.h"

#include "content/GoodsLookups.h"
#include "content/ResName.h"
#include "frame/log/GDebug.h"
#include "master/MasterDataManage.h"
#include "production/town/TownProduction.h"

namespace ZQ {

DESCRIBE_LAYOUT(ManufactureLimitMark, Nuvo::UI::UIComponent, FIELDS(periodText, countText), ACTIONS())
DESCRIBE_LAYOUT(ManufactureLimitSimpleChild, Nuvo::UI::ChildPanel, FIELDS(limitIcon), ACTIONS())
DESCRIBE_LAYOUT(ManufactureRecievedSimpleChild, Nuvo::UI::ChildPanel, FIELDS(materialNameText, materialIconPosition),
                ACTIONS())

void ManufactureLimitMark::Show(const Row<MMaterial>& material) {
    const bool isLimited = CsvClassExtensions::IsProductionLimit(material);
    // Set both ways, since a mark hidden for one material must come back for the next that has a
    // limit.
    node->SetActive(isLimited);
    if (!isLimited) return;
    periodText->text = CsvClassExtensions::LimitTypeText(material);
    // The count is read once, so the text stays as it is until Show is called again.
    countText->text = Localized("ManufacturePanelDialogLimitCount", TownProduction::GetProductionCount(material->id),
                                material->production_limit);
}

void ManufactureLimitSimpleChild::OnShow() {
    const auto material = MasterDataManage::Get<MMaterial>(Data<ManufactureLimitChildData>().MMaterialId);
    material ? limitIcon->Show(material) : GDebug::Error.Log("Not set MMaterial Data.");
}

void ManufactureRecievedSimpleChild::OnShow() {
    const auto& received = Data<ManufactureRecievedChildData>();
    if (!received.MMaterial) return GDebug::Error.Log("Not set MMaterial Data.");
    materialIconPosition->Show(EResourceType::Material, received.MMaterial->id, {.amount = received.Amount});
    materialNameText->text = Localized("ManufactureRecievedDialog", ResName::Material(received.MMaterial->id));
}

}  // namespace ZQ
