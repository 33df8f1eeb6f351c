/*
 * Turns a menu row into a working button, and ignores rows of other types.
 */
#include "ui/lists/SortTableViewBtn.h"

DESCRIBE_LAYOUT(SortTableViewBtn, Component, FIELDS(Btn, selectedImg, lineImg), ACTIONS())

void SortTableViewBtn::tableViewCell(int, const Nuvo::UI::CellData& row) {
    data = std::dynamic_pointer_cast<SortTableViewBtnData>(row);
    if (!data) return;
    // A cell is used again for other rows, so without this a click would also run the callback of
    // the row before.
    Btn->onClick.RemoveAllListeners();
    if (data->Callback) Btn->onClick.AddListener(*this, data->Callback);
    Btn->SetText(data->Name);
    // No pointer has to leave a cell that is bound anew, so the old highlight is put out here.
    Highlight(false);
    if (lineImg) lineImg->node->SetActive(data->IsShowedLineImage);
}
