// What other rules need of gachas and events.
#pragma once
#include "standin/Holdings.h"

namespace standin {

enum TurnType { SingleTurn = 1, MultiTurn = 2 };

// From the columns res_type, res_id and price.
Resource PriceOf(const Row& cost);

// Where the player stands with each gacha, as "GachaStatus".
void TellGachas(Call& call);

// The player's counters of an event item; they begin at the first question.
EventStep& CountersOf(Call& call, int mEventItemId);
// What a mission's event items become with the skills of the event deck. Any other resource stays as it is.
Resource WithEventDeck(const Call& call, Resource resource);

// Pays every row of that group, and adds them to "ResourceChange".
void RewardGroup(Call& call, std::string_view table, int group, const std::string& title);

}  // namespace standin
