// What the town's decks are doing. It follows the server's answers, the lessons and the clock, since a screen that shows
// a deck's help may still be open when that ends.
#pragma once
#include "frame/single/DataController.h"
#include "protocol/CardRecords.h"

namespace ZQ {

class TownDecks : public Nuvo::DataController<TownDecks> {
  public:
    TownDecks();
    // Of each deck. It changes when one begins to help, begins to rest, or is ready again.
    const Observable<std::vector<EDeckStatus>>& Status() const { return status; }
    // How long the deck in force still helps; 0 without one. The lessons' help does not run down.
    const Observable<std::int64_t>& SecondsLeft() const { return secondsLeft; }

  private:
    void Look();
    Observable<std::vector<EDeckStatus>> status;
    Observable<std::int64_t> secondsLeft;
};

}  // namespace ZQ
