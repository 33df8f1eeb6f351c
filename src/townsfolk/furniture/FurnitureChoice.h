// How a character comes to think of one piece of the room's furniture.
#pragma once
#include "engine/core/Random.h"
#include "townsfolk/Hooks.h"
#include "townsfolk/furniture/UsableFurniture.h"
#include "townsfolk/unit/UnitCore.h"

namespace ZQ::FurnitureChoice {

enum RoomAction { Sit = 1, Sleep = 2 };

// Of a list that is not empty.
template <class T>
const T& AnyOf(const std::vector<T>& all) {
    return all[std::size_t(engine::The<engine::Random>().Range(0, int(all.size())))];
}

// The room's furniture in a random order, once for each row of the room actions that `fits` it.
TownsfolkHooks::Furnitures Candidates(
    const std::function<bool(UsableFurniture& piece, const Row<MCharacterRoomAction>& action, bool isOfType)>& fits);
// Hands the unit the piece's nearest free seat, if there is room to stand in front of that.
bool Book(UnitCore& unit, UsableFurniture& piece);

}  // namespace ZQ::FurnitureChoice
