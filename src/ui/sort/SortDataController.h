// Remembers how the player sorts cards, for every screen that lists them, until the next restart.
#pragma once
#include "frame/single/DataController.h"
#include "ui/sort/SortKinds.h"

namespace ZQ {

class SortDataController : public Nuvo::DataController<SortDataController> {
  public:
    EDeckSort DefaultDeckSort() const { return defaultDeckSort; }
    void SetDeckSort(EDeckSort sort) { defaultDeckSort = sort; }

  private:
    EDeckSort defaultDeckSort{};
};

}  // namespace ZQ
