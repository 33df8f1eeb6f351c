// The cards on show in the player's profile while they are edited. The profile sends them when the player saves.
#pragma once
#include "frame/single/DataController.h"
#include "protocol/CardRecords.h"
#include "ui/sort/SortKinds.h"

namespace ZQ::UserProfile {

class AppealDeckDataController : public Nuvo::DataController<AppealDeckDataController> {
  public:
    // By slot: the card's id in the tables, 0 where there is none, and the level whose picture is shown.
    std::vector<int> DeckIdAry, ShowLevelAry;
    // What the server holds; without a deck all slots are empty.
    void Reset(const PlayerDeckInfo* deck);

    // The slot that the editor works on, and what it held when the editor was opened.
    int SelectDeckId = 0, SelectCardId = 0, SelectLevel = 0;

    // Cards that pass the filter.
    std::vector<int> filterIds;
    Signal<> FilterActionSubject;
    void CallbackFilterIds(std::vector<int> ids);
    // The player's cards in that order, as far as they pass the filter; none for an unknown order.
    Records<PlayerCardInfo> GetSwitchSortList(EDeckSort sort) const;

  private:
    static constexpr std::size_t DEFAULT_APPEALCAED_NUM = 6;  // slots
};

inline AppealDeckDataController& Deck() { return AppealDeckDataController::Instance(); }

}  // namespace ZQ::UserProfile
