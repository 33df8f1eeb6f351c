// The materials of one facility on two tabs: the regular ones, and those of the events that are open.
#pragma once
#include "production/manufacture/MaterialCells.h"
#include "ui/lists/TableView.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ {

struct OrderItemListData {
    EProductionCategory category{};
    ManufactureOptionIconData::Handler onSelectCallback, onPressDurationCallback;  // a tap, a drag
};

class OrderListWindow final : public Nuvo::UI::UIComponent {
  public:
    void Setup(OrderItemListData listData);
    DESCRIBED

  private:
    void changeTab(int index);

    Ref<SegmentController> materialCategoryTabs;
    Ref<TableView> tableView;
    Ref<Node> emptyText;
    bool isProducibleOnly = false;  // leaves out what can only be won
    bool isOrderedById = false;     // within one rank, in place of the table's order
    bool isScrollKept = false;      // when the same list is filled again
    OrderItemListData data;
    std::pair<EProductionCategory, int> listed;  // with the tab
};

}  // namespace ZQ
