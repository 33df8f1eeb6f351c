// Two lists of numbered cells: all of one size, and of two sizes.
#pragma once
#include "engine/canvas/Label.h"
#include "ui/lists/TableView.h"
#include "ui/lists/VariableTableView.h"
#include "ui/widgets/UIComponent.h"

namespace QH::DemoTable {

class DemoTableViewMain : public Component {
  public:
    // Set is among the layout's actions too, so it must also work on a list that already has rows.
    void OnCreate() override { Set(); }
    void Set();
    DESCRIBED

  private:
    Ref<TableView> tv;
};

class DemoTableViewCell : public Component, public Nuvo::UI::ITableViewCellDelegate {
  public:
    // Pads to four digits, so index 7 reads 0007. The data goes unread, because the rows share one
    // empty object.
    void tableViewCell(int idx, const Nuvo::UI::CellData&) override { txt->text = engine::Format("{0:D4}", idx); }
    DESCRIBED

  private:
    Ref<engine::Label> txt;
};

}  // namespace QH::DemoTable

namespace ZQ::DemoVariableTableView {

class DemoVariableTableViewMain : public Nuvo::UI::UIComponent, public Nuvo::UI::IVariableTableViewDelegate {
  public:
    void OnStart() override;
    // Gives the size by index alone, with no cell at hand. DemoVariableTableViewCell has to take
    // the same size for that index.
    engine::Vec2 variableTableView(Nuvo::UI::VariableTableView& view, int index) override;
    DESCRIBED

  private:
    Ref<Nuvo::UI::VariableTableView> tableView;
};

class DemoVariableTableViewCell : public Nuvo::UI::UIComponent, public Nuvo::UI::IVariableTableViewCellDelegate {
  public:
    // Sets both text and size on each call, so a cell that showed another index before keeps
    // nothing of it.
    void tableViewCell(int index, const Nuvo::UI::VariableCellData& data) override;
    DESCRIBED

  private:
    Ref<engine::Label> txt;
};

}  // namespace ZQ::DemoVariableTableView
