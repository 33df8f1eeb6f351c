// A button that names a list's order, and the menu of all orders below it. A tap beside the menu closes it.
#pragma once
#include "ui/lists/TableView.h"
#include "ui/sort/SortCommonParts.h"

namespace ZQ {

class SortMenu : public Component {
  public:
    // The labels in the order of the values that they stand for.
    void Set(std::vector<std::string> orderLabels, int current);
    void Close();
    bool IsOpen() const { return isOpen.Value(); }

    Observable<bool> isOpen{false};
    Signal<int> chosen;  // another order than the one in force, after the menu has closed
    DESCRIBED

  private:
    void OnSortBtn();
    void Choose(int order);

    Ref<SortCommonParts> sortCommonParts;
    Ref<TableView> sortTable;
    Ref<engine::Rect> sheet;
    std::vector<std::string> labels;
    int shown = 0;
};

}  // namespace ZQ
