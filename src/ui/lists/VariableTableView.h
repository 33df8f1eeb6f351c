// A list whose cells have sizes of their own, one after another along the scroll axis. Like a TableView it has only the
// cells that are seen.
#pragma once
#include "ui/lists/TableView.h"

namespace Nuvo::UI {

class IVariableTableViewCellData {
  public:
    virtual ~IVariableTableViewCellData() = default;
};
using VariableCellData = std::shared_ptr<IVariableTableViewCellData>;

// On the cell: shows a row. Everything it shows comes from the data.
struct IVariableTableViewCellDelegate {
    virtual ~IVariableTableViewCellDelegate() = default;
    virtual void tableViewCell(int index, const VariableCellData& data) = 0;
};

class VariableTableView;
// Knows how large the cell of each row is.
struct IVariableTableViewDelegate {
    virtual ~IVariableTableViewDelegate() = default;
    virtual engine::Vec2 variableTableView(VariableTableView& view, int index) = 0;
};

class VariableTableView : public engine::ScrollView {
  public:
    template <class T>
    void SetData(const std::vector<std::shared_ptr<T>>& rows, bool isResetScrollBar) {
        m_DataList.assign(rows.begin(), rows.end());
        Refresh(isResetScrollBar);
    }
    // Asks for all sizes anew. Without the reset the list stays where it is scrolled to.
    void Refresh(bool isResetScrollBar);
    int TotalItemCount() const { return int(m_DataList.size()); }
    bool IsVertical() const { return m_Direction == EDirection::Vertical; }

    void OnCreate() override;
    void OnLateUpdate() override;
    DESCRIBED

  private:
    struct Cell {
        Ref<engine::Rect> rect;
        int row = -1;
    };
    float Along(engine::Vec2 v) const { return IsVertical() ? v.y : v.x; }
    void Measure();
    void ShowRows();
    void Bind(Cell& cell, int row);

    Ref<engine::Rect> itemPrototype;
    Ref<Node> delegatePrototype;  // has the component that knows the sizes
    engine::Edges m_Padding;
    engine::Vec2 m_Spacing;
    EDirection m_Direction = EDirection::Vertical;
    TableViewScrollbarSize m_ScrollBarSize;
    float m_HorizonScrollPoint = 0, m_VerticalScrollPoint = 1;  // where a reset puts the bars: at the list's start
    std::vector<VariableCellData> m_DataList;
    std::vector<engine::Vec2> sizes;
    std::vector<float> begins;  // of the rows, and where a further one would begin
    std::vector<Cell> cells;    // a row is always shown by the cell at its number modulo their count
};

}  // namespace Nuvo::UI
