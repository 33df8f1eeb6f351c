// What missions ask about the rest of the game: the room, who is called, what has been read.
#pragma once
#include <map>
#include <span>
#include <vector>

#include "master/Enums.h"

namespace ZQ::Mission::PlayerFacts {

// The arguments that name something.
std::vector<int> Positive(std::span<const int> args);
// Pairs of a kind and a count, with the counts of one kind added up, in the order in which the kinds first appear.
std::vector<std::pair<int, int>> Totals(std::span<const int> args);

// What the player can hand over: goods that stand in the room don't count.
int Spare(EResourceType type, int id);

int Placed(int mGoodsId);
int PlacedOfType(EFurnitureType type);
int PlacedOfTaste(int tasteId);
int FloorTilesOfTaste(int tasteId);
int WallTilesOfTaste(int tasteId);
inline int AllOfTaste(int tasteId) {
    return PlacedOfTaste(tasteId) + FloorTilesOfTaste(tasteId) + WallTilesOfTaste(tasteId);
}

bool IsCalled(int mCharacterId);

}  // namespace ZQ::Mission::PlayerFacts
