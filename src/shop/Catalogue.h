// What the shop offers: rows that are paid for in the game, and products of the store, each joined with what it gives.
#pragma once
#include "master/Row.h"
#include "master/ShopRows.h"

namespace ZQ::Shop {

enum class ShopType { NuvoDiamond, PumoCoin, Item };

struct MShopInfo {
    Row<MShop> mShop;
    Row<MShopItems> mShopItems;  // the first of its group
};

// The rows of one tab that are on sale now: those without a predecessor in the table's order, then the others by id.
std::vector<MShopInfo> GetMShopTabCategoryList(EShopCategory category, int subCategory);
// Of all rows of the category, on sale or not; ascending.
std::vector<int> GetSubCategories(EShopCategory category);

struct MShopProductInfo {
    // What is missing is told in the log.
    MShopProductInfo(const std::string& productId, Nuvo::EPlatform platform);

    bool IsSuccess = false;
    std::string mProductId, mPrice;  // the price as the store writes it
    Row<MProduct> mMProduct;
    Row<MShopProduct> mMShopProduct;
    Row<MShopProductItems> mMShopProductItems;  // the paid glass
    int mResPayAmount = 0, mResFreeAmount = 0;
    int mResAmount() const { return mResPayAmount + mResFreeAmount; }
};

}  // namespace ZQ::Shop
