// The list of materials that a tap on a free slot of the plain screen opens.
#pragma once
#include "production/manufacture/OrderListWindow.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ {

class ManufactureItemListPanel final : public Nuvo::UI::DialogPanel {
  public:
    void Setup(OrderItemListData data) { list->Setup(std::move(data)); }
    DESCRIBED

  private:
    Ref<OrderListWindow> list;
};

}  // namespace ZQ
