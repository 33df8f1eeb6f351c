// One offer as the shop lists it: whether it is listed at all, how often it can still be bought, and what a tap does.
#pragma once
#include <optional>

#include "shop/Catalogue.h"
#include "ui/lists/CellGrid.h"

namespace ZQ::Shop {

struct ShopItemData : Nuvo::UI::ITableViewCellData {
    // None for an offer that is not listed.
    static std::shared_ptr<ShopItemData> Of(const MShopInfo& offer);
    static std::shared_ptr<ShopItemData> Of(const MShopProductInfo& product);

    void Buy() const;

    // One of the two.
    std::optional<MShopInfo> mShopInfo;
    std::optional<MShopProductInfo> mShopProductInfo;
    std::optional<int> RemainCnt;  // none without a limit
    bool IsSoldOut = false;
};

}  // namespace ZQ::Shop
