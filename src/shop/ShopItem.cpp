/*
 * Fills one cell of the shop's list from a ShopItemData. tableViewCell sets what both kinds of
 * offer share, then lets one of the two Show overloads write the icon, the texts and the price,
 * and last sets what depends on their result: the place of the name and whether the cell can be
 * tapped.
 */
#include "shop/ShopItem.h"

#include "content/ImagePathFactory.h"
#include "content/PlayerState.h"
#include "content/ResName.h"
#include "content/ResUtility.h"
#include "master/Localized.h"
#include "ui/texts/Ellipsis.h"

namespace ZQ::Shop {

DESCRIBE_LAYOUT(ShopItem, Component,
                FIELDS(mask, icon, costIcon, background, nameText, descriptionText, priceText, limitText, lockRankText,
                       limitTag, lockRank, soldOut, limitedColor, limitSize),
                ACTIONS(OnBuy))

static constexpr int PERTH_LENGTH = 8;              // letters of a name
static constexpr float LIMIT_TAB_TEXT_OFFSET = 20;  // of the tag's width, for each letter
static constexpr float NAME_POSY_DESCRIPTION_NO_EMPTY = 28, NAME_POSY_DESCRIPTION_EMPTY = 0;

void ShopItem::tableViewCell(int, const Nuvo::UI::CellData& row) {
    data = std::static_pointer_cast<ShopItemData>(row);
    // Both states are set here and below, since a cell that showed another row before would
    // otherwise keep its tag, colour or lock.
    limitTag->SetActive(data->RemainCnt.has_value());
    if (data->RemainCnt) {
        limitText->text = Localized("ShopItemLimitCntTxt", *data->RemainCnt);
        // Grows with the text: at a width of 44 without letters, three letters give 44 + 3 * 20 =
        // 104. The height stays.
        limitTag->GetRect()->SetSize(
            {limitSize.x + LIMIT_TAB_TEXT_OFFSET * float(limitText->LetterCount()), limitSize.y});
    }
    background->color = data->RemainCnt ? limitedColor : engine::Color();
    soldOut->SetActive(data->IsSoldOut);
    // Switched off first, because only the Show for MShopInfo can switch it on.
    lockRank->SetActive(false);
    costIcon->node->SetActive(data->mShopInfo.has_value());
    if (data->mShopInfo)
        Show(*data->mShopInfo);
    else
        Show(*data->mShopProductInfo);
    // Has to follow Show, which writes the description: with one the name moves to 28, without one
    // it sits at 0.
    auto& name = *nameText->node->GetRect();
    name.SetAnchoredPosition({name.AnchoredPosition().x, descriptionText->text.empty()
                                                             ? NAME_POSY_DESCRIPTION_EMPTY
                                                             : NAME_POSY_DESCRIPTION_NO_EMPTY});
    // Also after Show, as the lock is decided there. A sold out or locked offer cannot be tapped.
    mask->SetInteractable(!data->IsSoldOut && !lockRank->IsActiveSelf());
}

void ShopItem::Show(const MShopInfo& offer) {
    const MShop& row = *offer.mShop;
    const MShopItems& item = *offer.mShopItems;
    // The row's icon_path only decides whether the shop has a picture of its own; the path itself
    // is made from the row's id.
    if (row.icon_path.empty())
        icon->Show(item.res_type, item.res_id, {.amount = item.res_amount});
    else
        icon->Show(std::make_shared<ResIconData>(ImagePathFactory::GetShopIconPath(row.id), item.res_amount));
    costIcon->Show(row.cost_res_type, row.cost_res_id, {.isFrame = false});
    nameText->text = StringUtility::ToEllipsis(ResName::Get(item.res_type, item.res_id), PERTH_LENGTH, "...");
    // These offers have no description, and emptying the label is what puts the name at 0.
    descriptionText->text.clear();
    priceText->text = std::to_string(row.cost_res_price);
    // An item unlocked at rank 10 is locked for a player of rank 9 and open from 10 on.
    if (const int rank = ResUtility::UnlockRank(item.res_type, item.res_id); PlayerProfile().Rank < rank) {
        lockRank->SetActive(true);
        lockRankText->text = std::to_string(rank);
    }
}

// Reads the rows unchecked, which holds because ShopItemData::Of lists no product without
// IsSuccess.
void ShopItem::Show(const MShopProductInfo& product) {
    icon->Show(product.mMShopProductItems->res_type, product.mMShopProductItems->res_id, {.isFrame = false});
    nameText->text = Localized(product.mMShopProduct->title);
    descriptionText->text = Localized(product.mMShopProduct->description);
    priceText->text = product.mPrice;
}

}  // namespace ZQ::Shop
