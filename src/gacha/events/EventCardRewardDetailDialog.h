// The cards that can be won in an event.
#pragma once
#include "frame/single/DataController.h"
#include "ui/lists/TableView.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ::Event {

struct EventCardRewardDetailDialogDataController : Nuvo::DataController<EventCardRewardDetailDialogDataController> {
    int mEventId = 0;
};

class EventCardRewardDetailDialog : public Nuvo::UI::DialogPanel {
  public:
    // False for an event without such cards.
    static bool Show(int mEventId);
    void OnShow() override;
    DESCRIBED

  private:
    Ref<TableView> cardTable;
};

}  // namespace ZQ::Event
