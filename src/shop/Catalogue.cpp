/*
 * Joins the shop's master tables into what the shop shows. Offers pair a shop row with one item of
 * its group; a product for real money is followed from its store id through the tables to its
 * price and amounts. Gaps in the data are logged, and leave out the offer or leave IsSuccess
 * unset.
 */
#include "shop/Catalogue.h"

#include "content/ResUtility.h"
#include "frame/log/GDebug.h"
#include "master/MasterDataManage.h"
#include "protocol/TimeUtility.h"
#include "shop/store/Purchaser.h"

namespace ZQ::Shop {

std::vector<MShopInfo> GetMShopTabCategoryList(EShopCategory category, int subCategory) {
    // Rows with a negative preb_m_shop_id, or outside their period, don't appear.
    auto rows = MasterDataManage::GetList<MShop>([&](const MShop& row) {
        return row.category == category && row.sub_category == subCategory && row.preb_m_shop_id >= 0 &&
               TimeUtility::IsRange(row.start_at, row.end_at);
    });
    if (rows.empty()) GDebug::Error.Log(" Error ! Null GetMShopTabCategoryList Category GameItem");
    // Rows with 0 share one key and keep their table order; those above 0 follow by id. Ids 5 and
    // 2 with 0, and 9 and 3 above it, give 5, 2, 3, 9.
    std::ranges::stable_sort(rows, {}, [](auto& row) { return row->preb_m_shop_id > 0 ? row->id : 0; });

    std::unordered_map<int, Row<MShopItems>> firstOfGroup;
    // try_emplace keeps the first item of a group and passes over later ones.
    for (auto& item : MasterDataManage::GetList<MShopItems>()) firstOfGroup.try_emplace(item->group_id, item);
    std::vector<MShopInfo> offers;
    for (auto& row : rows)
        if (const auto item = firstOfGroup.find(row->m_shop_items_group_id); item != firstOfGroup.end())
            offers.push_back({row, item->second});
        else
            GDebug::Error.LogFormat("this.mShopItems.group_id == {0}が見つかりません", row->m_shop_items_group_id);
    return offers;
}

// Each number comes once, in ascending order. Periods are not looked at, so a listed sub-category
// may have no offers at the moment.
std::vector<int> GetSubCategories(EShopCategory category) {
    std::set<int> found;
    for (auto& row : MasterDataManage::GetList<MShop>())
        if (row->category == category) found.insert(row->sub_category);
    return {found.begin(), found.end()};
}

// Each step needs the row found before it, and a gap ends the search with IsSuccess unset. Fields
// found up to then stay filled, so callers must go by IsSuccess, not by a single field.
MShopProductInfo::MShopProductInfo(const std::string& productId, Nuvo::EPlatform platform) : mProductId(productId) {
    mMProduct = MasterDataManage::Get<MProduct>(
        [&](const MProduct& row) { return row.product_id == productId && row.platform_type == platform; });
    if (!mMProduct) {
        GDebug::Error.Log("mProduct null :: " + productId);
        return;
    }
    mMShopProduct =
        MasterDataManage::Get<MShopProduct>([&](const MShopProduct& row) { return row.m_product_id == mMProduct->id; });
    if (!mMShopProduct) {
        GDebug::Error.LogFormat("MShopProduct null :: {0} ", mMProduct->id);
        return;
    }
    const int group = mMShopProduct->m_shop_product_items_group_id;
    // Finds the group's row for one kind of diamond; used for the paid ones, which must exist, and
    // for the free ones, which need not.
    const auto glass = [group](EDiamondType kind) {
        return MasterDataManage::Get<MShopProductItems>([=](const MShopProductItems& row) {
            return row.group_id == group && ResUtility::IsDiamond(row.res_type, row.res_id, kind);
        });
    };
    mMShopProductItems = glass(EDiamondType::Charge);
    const auto* product = Nuvo::IAP::Purchaser::Instance().GetProduct(productId);
    if (!mMShopProductItems) {
        GDebug::Error.LogFormat("mShopProductItem null :: {0} ", group);
    } else if (!product) {
        GDebug::Error.Log("Error! Null Purchasing.ProductMetadata");
    } else if (product->localizedPriceString.empty()) {
        GDebug::Error.Log("Error! Null or Empty localizedPriceString");
    } else {
        const auto free = glass(EDiamondType::Free);
        mPrice = product->localizedPriceString;
        mResPayAmount = mMShopProductItems->res_amount;
        // Without a free row the bonus is 0, and the product still counts as found.
        mResFreeAmount = free ? free->res_amount : 0;
        IsSuccess = true;
    }
}

}  // namespace ZQ::Shop
