// Floor coverings and wallpapers among the goods, and the two that every player has without limit.
#pragma once
#include "master/GoodsRows.h"
#include "master/Row.h"

namespace ZQ::Room {

using Goods = Row<MGoods>;

inline constexpr int FloorTileType = 202, WallTileType = 203;
inline bool IsTile(const MGoods& goods) { return goods.type == FloorTileType || goods.type == WallTileType; }

struct DefaultGoods {
    static int Id(bool isFloor);
    static Goods Get(bool isFloor);
    static bool IsDefault(int id) { return id == Id(true) || id == Id(false); }
    // Layouts write the default as 0.
    static int StoredId(bool isFloor, int goodsId) { return goodsId == Id(isFloor) ? 0 : goodsId; }
};

}  // namespace ZQ::Room
