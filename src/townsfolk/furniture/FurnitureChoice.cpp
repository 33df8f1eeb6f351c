/*
 * Pairs the placed furniture with the rows of room actions and books seats on the chosen piece for
 * a unit.
 */
#include "townsfolk/furniture/FurnitureChoice.h"

#include "frame/lists/ListUtility.h"
#include "master/CharacterRows.h"
#include "master/GoodsRows.h"
#include "master/IMasterDataManager.h"

namespace ZQ::FurnitureChoice {

using Furnitures = TownsfolkHooks::Furnitures;

Furnitures Candidates(const std::function<bool(UsableFurniture&, const Row<MCharacterRoomAction>&, bool)>& fits) {
    // Pieces that are gone or have no data are dropped first, because the type comparison below
    // reads the data.
    auto placed = engine::The<TownsfolkHooks>().placedFurnitures().value_or(Furnitures());
    std::erase_if(placed, [](auto& piece) { return !piece || !piece->data; });
    // The pieces are shuffled once and the rows keep their order, so all finds for the first row
    // come before those for the second.
    Nuvo::ListUtility::DisorderList(placed);
    Furnitures found;
    for (auto& action : Lumeria::IMaster::IMasterDataManager::GetList<MCharacterRoomAction>())
        for (auto& piece : placed)
            if (fits(*piece, action, int(piece->data->furniture_type) == action->my_room_furniture_type))
                found.push_back(piece);
    return found;
}

bool Book(UnitCore& unit, UsableFurniture& piece) {
    const auto seat = piece.BookingSeat(*unit.node);
    if (!seat) return false;
    // BookingSeat has already marked the seat as taken, so it must be released here. Other free
    // seats of the piece are not tried.
    if (!seat->IsSitDownable()) return seat->SitUp(), false;
    unit.SetSeat(seat);
    return true;
}

}  // namespace ZQ::FurnitureChoice
