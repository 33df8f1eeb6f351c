/*
 * Picks the costumes of one series from the player's goods, drops those the filter rejects and
 * sorts what is left. The result shares the box's records, and the box itself keeps its order.
 */
#include "menu/dressup/DressupSortController.h"

#include "content/PlayerState.h"
#include "master/GoodsRows.h"
#include "master/MasterDataManage.h"
#include "protocol/UserService.h"

namespace ZQ {

// A filter without a case of its own, such as All, lets everything through.
static bool Passes(const MGoods& costume, EDressupFilterType filter) {
    switch (filter) {
        case EDressupFilterType::EveryDay:
            return costume.ui_category == EUIGoodsCategory::Everyday;
        case EDressupFilterType::Uniform:
            return costume.ui_category == EUIGoodsCategory::Uniform;
        case EDressupFilterType::Battle:
            return costume.ui_category == EUIGoodsCategory::Battle;
        default:
            return true;
    }
}

bool DressupSortController::IsWorn(int mGoodsId) { return mGoodsId == UserService::Instance().NeliaCostumeId; }

DressupSortController::Costumes DressupSortController::GetAllCostumeList(ESeries series) const {
    Costumes costumes;
    for (auto& owned : PlayerState().PlayerGoodsBox) {
        const auto row = MasterDataManage::Get<MGoods>(owned->MId);
        // Goods without a master row are left out, as is anything that is no costume.
        if (row && row->category == EProductionCategory::Costume && row->series == series &&
            Passes(*row, DefaultFilterState))
            costumes.push_back(owned);
    }
    // The tuple is compared from left to right and false sorts before true, hence the negations.
    std::ranges::stable_sort(costumes, {}, [this](auto& owned) {
        // Negating the ID reverses the order: IDs 3 and 8 give -3 and -8, so 8 comes first.
        const int key = DefaultSortState == EDressupSortType::MId       ? owned->MId
                        : DefaultSortState == EDressupSortType::OrderBy ? owned->ID
                                                                        : -owned->ID;
        return std::tuple(!IsWorn(owned->MId), !owned->IsFavourite, key);
    });
    return costumes;
}

}  // namespace ZQ
