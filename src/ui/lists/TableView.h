// A scrolling list or grid of any length. It has only the cells that are seen, and two lines more; what scrolls out at
// one end comes back at the other with the next items.
//
//     recipes->SetData(items, true);       // items: std::vector<std::shared_ptr<RecipeCellData>>
//
// Its template has a prototype of the cell, with a component that is an ITableViewCellDelegate.
#pragma once
#include "ui/lists/CellGrid.h"

namespace Nuvo::UI {

// How small and how large the handles of scroll bars get, as shares of the bar.
struct TableViewScrollbarSize {
    float min = 0.1f, max = 1;
    DESCRIBED
};

class TableView : public CellGrid {
  public:
    // Without the reset the list stays where it is scrolled to.
    template <class T>
    void SetData(const std::vector<std::shared_ptr<T>>& items, bool isResetScrollBar) {
        Keep(items);
        Refresh(isResetScrollBar);
    }
    // Shows the items anew.
    void Refresh(bool isResetScrollBar);
    // Whether a line has to move to the other end.
    bool IsScrollUp() const { return contentAnchoredPosition() - _prevAnchoredPosition < -2 * m_ItemSize(); }
    bool IsScrollDown() const { return contentAnchoredPosition() - _prevAnchoredPosition > 0; }

    void OnCreate() override;
    void OnStart() override;
    void OnLateUpdate() override;
    DESCRIBED

  private:
    void Fit() override { Refresh(false); }
    void createPoolItems();
    void Show(int line);
    void MoveCells(int lines);
    void Update(engine::Rect& cell, int index);
    void scrollLock();
    void ScrollBarValueChanged();

    TableViewScrollbarSize m_ScrollBarSize;
    float m_HorizonScrollPoint = 0, m_VerticalScrollPoint = 1;  // where a reset puts the bars: at the list's start
    float _prevAnchoredPosition = 0;                            // the position at which the first line was aligned
    int _nextInsertItemNo = 0;                                  // the index that the first cell shows
};

}  // namespace Nuvo::UI

using Nuvo::UI::TableView;
