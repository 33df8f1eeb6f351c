/*
 * Decides how an offer appears in the shop. The two Of functions compare a table row with the
 * counts in ShopDataController and return null for what is not to be listed, otherwise the data
 * with the number left or the sold out mark. Buy later sends the chosen offer to the road that
 * fits its price.
 */
#include "shop/ShopItemData.h"

#include "content/ResUtility.h"
#include "frame/log/GDebug.h"
#include "master/GoodsRows.h"
#include "master/MasterDataManage.h"
#include "protocol/TimeUtility.h"
#include "shop/ShopDataController.h"
#include "shop/dialogs/ShopBuyDialog.h"

namespace ZQ::Shop {

static bool IsPredecessorSoldOut(int mShopId) {
    const auto bought = ShopDataController::Instance().BuyCount(mShopId);
    const auto row = MasterDataManage::Get<MShop>(mShopId);
    if (!row) GDebug::Error.Log(" error buyCountInfo  or checkItem ");
    // A predecessor that was never bought has no count and holds its follower back. With a limit
    // of 3, the third purchase releases the follower.
    return bought && row && *bought >= row->limit_count;
}

// A costume that the player has would turn into a ticket.
static bool IsOwnedCostume(const MShopItems& item) {
    const auto goods = item.res_type == EResourceType::Goods ? MasterDataManage::Get<MGoods>(item.res_id) : nullptr;
    // With a limit of 1, a player who has one and would get one more makes 2 > 1, so it counts as
    // owned; with none, 1 > 1 is false.
    return goods && goods->repeat_get_m_clothes_ticket_id &&
           ResUtility::GetHaveAmount(item.res_type, item.res_id) + item.res_amount > goods->limit;
}

std::shared_ptr<ShopItemData> ShopItemData::Of(const MShopInfo& offer) {
    const MShop& row = *offer.mShop;
    if (row.preb_m_shop_id > 0 && !IsPredecessorSoldOut(row.preb_m_shop_id)) return nullptr;
    auto data = std::make_shared<ShopItemData>();
    data->mShopInfo = offer;
    // With a limit of 3, one purchase leaves 2; after three the offer is dropped, or marked sold
    // out if it costs tickets. A limit of 0 means none, and no number is shown. An owned costume
    // is sold out in any case.
    const auto bought = ShopDataController::Instance().BuyCount(row.id);
    const bool isOwned = IsOwnedCostume(*offer.mShopItems);
    // What tickets buy stays in the list when it is gone, and is gone after once where it has no limit.
    if (const int left = row.limit_count - bought.value_or(0); left > 0 && !isOwned)
        data->RemainCnt = left;
    else if (isOwned || (bought && row.cost_res_type == EResourceType::CostumeTicket))
        data->IsSoldOut = true;
    else if (row.limit_count > 0)
        return nullptr;
    return data;
}

std::shared_ptr<ShopItemData> ShopItemData::Of(const MShopProductInfo& product) {
    if (!product.IsSuccess) return nullptr;
    const MShopProduct& listing = *product.mMShopProduct;
    if (!TimeUtility::IsRange(listing.start_at, listing.end_at)) return nullptr;
    auto data = std::make_shared<ShopItemData>();
    data->mShopProductInfo = product;
    // Payments are counted by the id of the MProduct row, not of the MShopProduct row.
    const auto bought = ShopDataController::Instance().PaymentCount(product.mMProduct->id);
    // With a limit of 2, one payment leaves 1; a second leaves 0, and the product is no longer
    // listed.
    if (listing.limit_count > 0 && bought) data->RemainCnt = listing.limit_count - *bought;
    return data->RemainCnt && *data->RemainCnt <= 0 ? nullptr : data;
}

void ShopItemData::Buy() const {
    if (mShopProductInfo) return ShopDataController::Instance().BuyForMoney(*mShopProductInfo);
    using enum EResourceType;
    const EResourceType cost = mShopInfo->mShop->cost_res_type;
    // Other kinds of cost open no dialog, so a tap on such an offer does nothing.
    if (cost == Coin || cost == Diamond || cost == CostumeTicket) ShopBuyDialog::Show(*mShopInfo);
}

}  // namespace ZQ::Shop
