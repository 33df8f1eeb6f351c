// The neighbours at home and as guests, so that a lone player can visit, help and cook together from both sides.
#pragma once
#include "standin/Call.h"

namespace standin {

// Before anybody looks in: the room is furnished, dishes are on the stove, the share box has been filled today, and
// what guests left has been collected.
void KeepHouse(Call& neighbour);
// Once a day a neighbour cooks in the player's kitchen, with something that has lain in the share box for a while.
void LetNeighbourCook(Call& host);

}  // namespace standin
