/*
 * Answers what the player holds and has placed in the room, and tidies up argument lists for that.
 * Amounts come from the user's goods or from ResUtility, depending on the type. Placed pieces are
 * counted by one shared template with a test for each question, and floor and wall tiles by one
 * function that is told which surface to read.
 */
#include "progression/missions/PlayerFacts.h"

#include <algorithm>

#include "content/PlayerState.h"
#include "content/ResUtility.h"
#include "master/MasterDataManage.h"
#include "protocol/RoomTiles.h"
#include "protocol/UserService.h"
#include "townsfolk/control/CharacterController.h"

namespace ZQ::Mission::PlayerFacts {

std::vector<int> Positive(std::span<const int> args) {
    std::vector<int> ids;
    std::ranges::copy_if(args, std::back_inserter(ids), [](int id) { return id > 0; });
    return ids;
}

// Reads pairs of an id and an amount and adds up repeated ids, in the order in which they first
// appear: 5, 2, 0, 9, 5, 1 gives 3 of item 5. Ids below 1 and an odd last value are dropped.
std::vector<std::pair<int, int>> Totals(std::span<const int> args) {
    std::vector<std::pair<int, int>> totals;
    for (std::size_t i = 0; i + 1 < args.size(); i += 2) {
        if (args[i] < 1) continue;
        const auto known = std::find_if(totals.begin(), totals.end(), [&](auto& t) { return t.first == args[i]; });
        if (known == totals.end())
            totals.emplace_back(args[i], args[i + 1]);
        else
            known->second += args[i + 1];
    }
    return totals;
}

int Spare(EResourceType type, int id) {
    // Goods go by RemainderCount instead of the general amount, and goods that the player has no
    // entry for count as 0.
    if (type != EResourceType::Goods) return ResUtility::GetHaveAmount(type, id);
    const auto owned = UserService::Instance().FindInfoForGoods(id);
    return owned ? owned->RemainderCount : 0;
}

template <class Test>
static int CountPieces(Test fits) {
    return int(std::ranges::count_if(PlayerState().PlayerRoomBuilding,
                                     [&](auto& piece) { return piece->MGoods() && fits(*piece->MGoods()); }));
}

int Placed(int mGoodsId) {
    return CountPieces([=](const MGoods& goods) { return goods.id == mGoodsId; });
}

int PlacedOfType(EFurnitureType type) {
    return CountPieces([=](const MGoods& goods) { return goods.furniture_type == type; });
}

int PlacedOfTaste(int tasteId) {
    return CountPieces([=](const MGoods& goods) { return goods.m_goods_taste_id == tasteId; });
}

// The member pointer picks the text of the floor or of the wallpaper, so both share this count. It
// reads the first room floor, and a player without one has 0 tiles.
static int Tiles(std::string RoomFloor::*surface, int tasteId) {
    const auto floors = PlayerState().PlayerRoomFloor;
    if (floors.empty()) return 0;
    return int(std::ranges::count_if(ReadTiles((*floors[0]).*surface), [=](auto& tile) {
        const auto goods = MasterDataManage::Get<MGoods>(tile.MId);
        // Tiles whose id has no goods row do not count.
        return goods && goods->m_goods_taste_id == tasteId;
    }));
}

int FloorTilesOfTaste(int tasteId) { return Tiles(&RoomFloor::MGoodsFloorId, tasteId); }

int WallTilesOfTaste(int tasteId) { return Tiles(&RoomFloor::MGoodsWallpaperId, tasteId); }

bool IsCalled(int mCharacterId) {
    // The count becomes a bool: one or more matches mean true.
    return std::ranges::count(Character::CharacterController::GetCharacterIds(), mCharacterId);
}

}  // namespace ZQ::Mission::PlayerFacts
