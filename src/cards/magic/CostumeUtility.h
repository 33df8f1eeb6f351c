// Which costumes the player owns, and who wears which.
#pragma once
#include <vector>

#include "master/GoodsRows.h"
#include "master/Row.h"

namespace ZQ::IllustCard {

struct CostumeUtility {
    static std::vector<Row<MGoods>> haveGoods();
    static int GetKindCount() { return int(haveGoods().size()); }
    static bool IsHave(const std::vector<int>& mGoodIds);
    static bool IsHave(const Row<MGoods>& self) { return self && IsHave(std::vector{self->id}); }
    // 0 for a character in their own clothes.
    static int PutGoodsId(int mCharacterId);
    static bool IsPut(int mCharacterId, int mGoodsId) { return mGoodsId == PutGoodsId(mCharacterId); }
};

}  // namespace ZQ::IllustCard
