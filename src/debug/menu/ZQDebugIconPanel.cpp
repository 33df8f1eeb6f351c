/*
 * Builds a catalogue of resources and shows it in a table, whole or narrowed to one kind. Set
 * fills the catalogue; the filter button only steps to the next kind and selects again from what
 * is already there. The selected data goes to the table view, and each cell draws its entry in
 * tableViewCell.
 */
#include "debug/menu/ZQDebugIconPanel.h"

#include "content/ResName.h"
#include "content/ResUtility.h"

namespace ZQ {

DESCRIBE_LAYOUT(ZQDebugIconPanel, Nuvo::UI::UIComponent, FIELDS(resCountText, filterBtn, tableView, FilterResType),
                ACTIONS(Set, OnFilterBtn))
DESCRIBE_LAYOUT(ZQDebugIconPanelCell, Nuvo::UI::UIComponent,
                FIELDS(iconParent, typeTxt, idTxt, nameTxt, descriptionTxt), ACTIONS())

ZQDebugIconPanelCellData::ZQDebugIconPanelCellData(EResourceType type, int id, int amount)
    : ResType(type), ResId(id), IconData(std::make_shared<ResIconData>(type, id, amount)) {
    // An amount of 0 means that the icon shows no number.
    IconData->Param.IsAmount = amount != 0;
}

void ResourceCatalogue::Fill(bool isIdAsAmount) {
    cellList.clear();
    // Goes through the named values of the enum and, for each, the ids that ResId knows, so the
    // cells are grouped by kind.
    for (auto& name : NamesOf(EResourceType()))
        for (const auto type = EResourceType(name.value); const int id : ResId::Get(type))
            cellList.push_back(std::make_shared<ZQDebugIconPanelCellData>(type, id, isIdAsAmount ? id : 0));
}

ResourceCatalogue::Cells ResourceCatalogue::Of(EResourceType type) const {
    // Copies the list but shares its entries, so narrowing it leaves the catalogue whole for the
    // next filter.
    Cells cells = cellList;
    if (type != EResourceType::Error) std::erase_if(cells, [type](auto& cell) { return cell->ResType != type; });
    return cells;
}

EResourceType ResourceCatalogue::NextResType(EResourceType type) {
    const auto names = NamesOf(type);
    // Stops one short of the end, so the last kind, like a value without a name, falls through to
    // Error. With kinds A, B and C, A leads to B and C leads to Error, which shows all again.
    for (std::size_t i = 0; i + 1 < names.size(); ++i)
        if (names[i].value == int(type)) return EResourceType(names[i + 1].value);
    return EResourceType::Error;
}

void ZQDebugIconPanel::Set() {
    catalogue.Fill(false);
    mSetTableView();
}

void ZQDebugIconPanel::mSetTableView() {
    const auto cells = catalogue.Of(FilterResType);
    resCountText->text = engine::Format("{0:N0}", cells.size());
    tableView->SetData(cells, false);
}

void ZQDebugIconPanel::OnFilterBtn() {
    FilterResType = ResourceCatalogue::NextResType(FilterResType);
    filterBtn->SetText(FilterResType == EResourceType::Error ? "ALL" : engine::NameOf(FilterResType));
    mSetTableView();
}

void ZQDebugIconPanelCell::tableViewCell(int, const Nuvo::UI::CellData& data) {
    // The table hands over its general data type; data of another kind leaves the cell as it was.
    const auto cell = std::dynamic_pointer_cast<ZQDebugIconPanelCellData>(data);
    if (!cell) return;
    // The icon is made once and kept, so a cell that is given new data changes its icon and does
    // not stack a second one.
    if (!resIcon) resIcon = ResIcon::Create(iconParent);
    resIcon->Set(cell->IconData);
    typeTxt->text = "ResType: " + engine::NameOf(cell->ResType);
    idTxt->text = engine::Format("ID: {0:N0}", cell->ResId);
    nameTxt->text = ResName::Get(cell->ResType, cell->ResId);
    descriptionTxt->text = ResDescription::Get(cell->ResType, cell->ResId);
}

}  // namespace ZQ
