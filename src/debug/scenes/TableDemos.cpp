/*
 * Fills two lists with rows that hold no data, so that the index alone decides a cell's text and,
 * in the second list, its size.
 */
#include "debug/scenes/TableDemos.h"

// The cells show nothing but their numbers.
template <class Data>
static std::vector<std::shared_ptr<Data>> EmptyRows(std::size_t count) {
    // The vector copies one shared pointer, so 1000 rows cost a single object, and a write through
    // one row would show in the others.
    return std::vector(count, std::make_shared<Data>());
}

namespace QH::DemoTable {

DESCRIBE_LAYOUT(DemoTableViewMain, Component, FIELDS(tv), ACTIONS(Set))
DESCRIBE_LAYOUT(DemoTableViewCell, Component, FIELDS(txt), ACTIONS())

void DemoTableViewMain::Set() { tv->SetData(EmptyRows<Nuvo::UI::ITableViewCellData>(30), true); }

}  // namespace QH::DemoTable

namespace ZQ::DemoVariableTableView {

using namespace Nuvo::UI;

DESCRIBE_LAYOUT(DemoVariableTableViewMain, UIComponent, FIELDS(tableView), ACTIONS())
DESCRIBE_LAYOUT(DemoVariableTableViewCell, UIComponent, FIELDS(txt), ACTIONS())

static engine::Vec2 SizeOf(int index) { return {1800, index % 5 == 3 ? 400.0f : 200.0f}; }

void DemoVariableTableViewMain::OnStart() { tableView->SetData(EmptyRows<IVariableTableViewCellData>(1000), true); }

engine::Vec2 DemoVariableTableViewMain::variableTableView(VariableTableView&, int index) { return SizeOf(index); }

void DemoVariableTableViewCell::tableViewCell(int index, const VariableCellData&) {
    txt->text = engine::Format("{0:D4}", index);
    // This must be the size that variableTableView gives for the same index, or neighbours would
    // overlap or gape: 3 and 8 are 400 high, 4 is 200.
    rectTransform().SetSize(SizeOf(index));
}

}  // namespace ZQ::DemoVariableTableView
