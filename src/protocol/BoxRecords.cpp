/*
 * Joins the entries of the player's boxes with their rows in the master tables, in two ways. Plain
 * entries look their row up when they are first asked and keep it. The view types copy an entry,
 * bind its row in the constructor and then take price, category and saleability from that row.
 */
#include "protocol/BoxRecords.h"

#include "master/MasterDataManage.h"

using ZQ::EResourceType;

DESCRIBE(PlayerGoodsInfo, ID, Count, IsFavourite, MCharacterId, MId, CreatedAt, RemainderCount)
DESCRIBE(PlayerMaterialBoxInfo, ID, MId, Count, CreatedAt, MResourceId, SellPrice)
DESCRIBE(PlayerSundriesBoxInfo, ID, MId, MResourceId, Count, CreatedAt)
DESCRIBE(PlayerShareBoxInfo, ID, MId, Count, ResType, CreatedAt)

// Looks a row up until it was found.
template <class T, class Kept>
static const Kept& Cached(Kept& kept, int id) {
    // A miss is not remembered, so the next call searches again. A row that was found stays even
    // if the id changes later, so set the id before the first call.
    if (!kept) kept = MasterDataManage::Get<T>(id);
    return kept;
}

const ZQ::Row<ZQ::MGoods>& PlayerGoodsInfo::MGoods() const { return Cached<ZQ::MGoods>(mGoods, MId); }

// ---- the material box ----

const ZQ::Row<ZQ::MMaterial>& PlayerMaterialBoxInfo::MMaterial() const { return Cached<ZQ::MMaterial>(material, MId); }
const ZQ::Row<ZQ::MRecipe>& PlayerMaterialBoxInfo::MRecipe() const { return Cached<ZQ::MRecipe>(recipe, MId); }

bool PlayerMaterialBoxInfo::CanSell() const {
    if (MMaterial()) return MMaterial()->can_sell;
    return MRecipe() && MRecipe()->can_sell;
}

ZQ::EProductionCategory PlayerMaterialBoxInfo::Category() const {
    // The kind of the entry chooses the table, because materials and recipes share the field MId.
    // Other kinds, and ids without a row, end at None.
    if (MResourceId == EResourceType::Recipe && MRecipe()) return MRecipe()->category;
    if (MResourceId == EResourceType::Material && MMaterial()) return MMaterial()->category;
    return ZQ::EProductionCategory::None;
}

// SellPrice is left out, since Bind sets it from the row. Rows that this entry has already looked
// up stay as they are.
void PlayerMaterialBoxInfo::Copy(const PlayerMaterialBoxInfo& entry) {
    ID = entry.ID;
    MId = entry.MId;
    Count = entry.Count;
    CreatedAt = entry.CreatedAt;
    MResourceId = entry.MResourceId;
}

void PlayerMaterialBoxInfo::CopyGoods(const PlayerGoodsInfo& goods) {
    ID = goods.ID;
    MId = goods.MId;
    Count = goods.Count;
    CreatedAt = goods.CreatedAt;
    // Goods entries carry no kind of their own, so it is set here.
    MResourceId = EResourceType::Goods;
}

PlayerMaterialInfo::PlayerMaterialInfo(const PlayerMaterialBoxInfo& entry) {
    // Copy has to come before Bind, which needs the new MId. Without a row the price is 0 and the
    // entry can't be sold.
    Copy(entry);
    Bind(MasterDataManage::Get<ZQ::MMaterial>(MId));
}
PlayerRecipeInfo::PlayerRecipeInfo(const PlayerMaterialBoxInfo& entry) {
    Copy(entry);
    Bind(MasterDataManage::Get<ZQ::MRecipe>(MId));
}
PlayerBoxGoodsInfo::PlayerBoxGoodsInfo(const PlayerGoodsInfo& goods) {
    CopyGoods(goods);
    Bind(MasterDataManage::Get<ZQ::MGoods>(MId));
}

// ---- sundries ----

PlayerEffectItemInfo::PlayerEffectItemInfo(const PlayerSundriesBoxInfo& entry)
    : PlayerSundriesBoxInfo(entry), mEffect(MasterDataManage::Get<ZQ::MEffect>(MId)) {}
// The base is initialised before the member, so MId already holds the entry's id here.
PlayerCostumeTicketInfo::PlayerCostumeTicketInfo(const PlayerSundriesBoxInfo& entry)
    : PlayerSundriesBoxInfo(entry), mCostumeTicket(MasterDataManage::Get<ZQ::MClothingTicket>(MId)) {}
PlayerGachaTicketInfo::PlayerGachaTicketInfo(const PlayerSundriesBoxInfo& entry)
    : PlayerSundriesBoxInfo(entry), mGachaTicket(MasterDataManage::Get<ZQ::MGachaTicket>(MId)) {}

// ---- the shared box ----

const ZQ::Row<ZQ::IMData>& PlayerShareBoxInfo::Master() const {
    // One cache serves both tables, so kind and id must be settled before the first call. For
    // other kinds it stays null.
    if (ResType == int(EResourceType::Material)) return Cached<ZQ::MMaterial>(master, MId);
    if (ResType == int(EResourceType::Goods)) return Cached<ZQ::MGoods>(master, MId);
    return master;
}
