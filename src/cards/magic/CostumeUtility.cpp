/*
 * Answers from the player's state which costumes are owned and worn.
 */
#include "cards/magic/CostumeUtility.h"

#include "content/PlayerState.h"
#include "content/ResEnable.h"

namespace ZQ::IllustCard {

std::vector<Row<MGoods>> CostumeUtility::haveGoods() {
    std::vector<Row<MGoods>> costumes;
    // An owned item without a master row is skipped.
    for (auto& goods : PlayerState().PlayerGoodsBox)
        if (auto& row = goods->MGoods(); row && row->category == EProductionCategory::Costume) costumes.push_back(row);
    return costumes;
}

bool CostumeUtility::IsHave(const std::vector<int>& mGoodIds) {
    // An empty list counts as owned.
    return std::ranges::all_of(mGoodIds, [](int id) { return ResEnable::IsGoods(id, 1); });
}

int CostumeUtility::PutGoodsId(int mCharacterId) {
    for (auto& worn : PlayerState().PlayerCharacterClothes)
        if (worn->MCharacterId == mCharacterId) return worn->MGoodsId;
    // IsPut with goods id 0 is therefore true for a character without an entry.
    return 0;
}

}  // namespace ZQ::IllustCard
