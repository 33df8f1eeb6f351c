// The event whose page is being opened or shown.
#pragma once
#include "frame/single/DataController.h"

namespace ZQ::Event {

class EventPanelDataController : public Nuvo::DataController<EventPanelDataController> {
  public:
    int mEventId = 0;
};

}  // namespace ZQ::Event
