/*
 * Decides whether an amount that the player is about to get stays within the limits. Check picks
 * the rule by resource type and logs the answer; the rule then compares what is held plus what
 * comes with a limit from the master row, the client config or the player's profile. Held amounts
 * of single resources come through ResUtility::GetHaveAmount, while the material boxes and the
 * diamond total are read from the player directly. These methods add nothing to what is held, so
 * an answer counts only until the holdings change.
 */
#include "content/ResUpperLimit.h"

#include "content/PlayerState.h"
#include "content/ResEnable.h"
#include "content/ResUtility.h"
#include "frame/log/GDebug.h"
#include "master/EventRows.h"
#include "master/IConfig.h"
#include "master/IMasterDataManager.h"

namespace ZQ {

using Lumeria::IMaster::IMasterDataManager;

namespace {

// Widened before the addition, so that 2,147,483,647 held and 1 more give 2,147,483,648 and not an
// int overflow.
std::int64_t After(EResourceType type, int mId, int getAmount) {
    return std::int64_t(ResUtility::GetHaveAmount(type, mId)) + getAmount;
}

// What the player would then have, against the row's limit.
template <class T>
bool Fits(const Row<T>& row, EResourceType type, int getAmount) {
    // An empty row does not fit, and is tested first because the rest reads through it. The limit
    // itself is still allowed: with 95 held and a limit of 99, 4 more fit and 5 do not.
    return row && After(type, row->id, getAmount) <= row->limit;
}
template <class T>
bool FitsSundries(EResourceType type, int mId, int getAmount, ResUpperLimit::EGrantType grantType) {
    auto row = IMasterDataManager::Get<T>(mId);
    // A direct grant skips the limit but not the row, so an id without a master row is refused
    // either way.
    return row && (grantType == ResUpperLimit::EGrantType::Direct || Fits(row, type, getAmount));
}

// A cap below 1 is none.
bool FitsCap(const char* key, std::int64_t amount) {
    const int cap = ClientConfig(key).ToInt(0);
    return cap < 1 || amount <= cap;
}

}  // namespace

bool ResUpperLimit::Check(EResourceType mType, int mId, int getAmount, EGrantType grantType) {
    // The switch sits in a lambda called on the spot, so that every case's result passes through
    // the log line below before it is returned.
    const bool fits = [&] {
        switch (mType) {
            case EResourceType::IllustCard:
                // With true for isOverride the answer is true even for a card already held;
                // IllustCardLimit counts only for callers that pass false.
                return IllustCard(mId, getAmount, true);
            case EResourceType::MagicCard:
                return MagicCard(mId, getAmount);
            case EResourceType::Goods:
                return Goods(mId, getAmount);
            case EResourceType::Material:
                return Material(mId, getAmount);
            case EResourceType::Recipe:
                return Recipe(mId, getAmount);
            case EResourceType::Effect:
                return EffectItem(mId, getAmount, grantType);
            case EResourceType::CostumeTicket:
                return CostumeTicket(mId, getAmount, grantType);
            case EResourceType::GachaTicket:
                return GachaTicket(mId, getAmount, grantType);
            case EResourceType::Story:
                return Story(mId, getAmount);
            case EResourceType::Diamond:
                // The cast also chooses the overload: with a plain int, mId would be taken for an
                // amount of free diamonds.
                return Diamond(EDiamondType(mId), getAmount);
            case EResourceType::Coin:
                return Coin(mId, getAmount);
            case EResourceType::EventItem:
                return EventItem(mId, getAmount);
            default:
                // A type without a case, such as TownDecoration, is refused, so a new type needs
                // its own case here.
                return false;
        }
    }();
    GDebug::Trace.LogFormat("ResUpperLimitCheck\nType: {0}, Id: {1}, Amount: {2}, EGrantType: {3} -- IsCheck: {4}",
                            engine::NameOf(mType), mId, getAmount,
                            grantType == EGrantType::Direct ? "Direct" : "Receive", fits);
    return fits;
}

bool ResUpperLimit::IllustCard(int mId, int, bool isOverride) {
    // The coming amount is not counted: without the override, 0 held passes and 1 held does not.
    return isOverride || ResUtility::GetHaveAmount(EResourceType::IllustCard, mId) < IllustCardLimit;
}
// Goods with a ticket id pass at any amount, even where IsGoodsUpperLimit reports the limit as
// exceeded.
bool ResUpperLimit::Goods(int mId, int getAmount) {
    auto row = IMasterDataManager::Get<MGoods>(mId);
    // Clothes that come once more turn into a ticket.
    return row && (row->repeat_get_m_clothes_ticket_id != 0 || Fits(row, EResourceType::Goods, getAmount));
}
bool ResUpperLimit::Material(int mId, int getAmount) {
    auto row = IMasterDataManager::Get<MMaterial>(mId);
    // Both the item's own limit and the room in its category's box must suffice. Fits comes first
    // because it also proves that the row is there before its category is read.
    return Fits(row, EResourceType::Material, getAmount) && MaterialBox(row->category, getAmount);
}
bool ResUpperLimit::Recipe(int mId, int getAmount) {
    auto row = IMasterDataManager::Get<MRecipe>(mId);
    // Recipes take room in the same boxes as materials, and here too Fits guards the reading of
    // the row.
    return Fits(row, EResourceType::Recipe, getAmount) && MaterialBox(row->category, getAmount);
}
bool ResUpperLimit::EffectItem(int mId, int getAmount, EGrantType grantType) {
    return FitsSundries<MEffect>(EResourceType::Effect, mId, getAmount, grantType);
}
bool ResUpperLimit::CostumeTicket(int mId, int getAmount, EGrantType grantType) {
    return FitsSundries<MClothingTicket>(EResourceType::CostumeTicket, mId, getAmount, grantType);
}
bool ResUpperLimit::GachaTicket(int mId, int getAmount, EGrantType grantType) {
    return FitsSundries<MGachaTicket>(EResourceType::GachaTicket, mId, getAmount, grantType);
}

static std::int64_t Diamonds() { return std::int64_t(PlayerProfile().FreeDiamond) + PlayerProfile().Diamond; }
// The kind is ignored: DiamondMax is held against free and paid diamonds together.
bool ResUpperLimit::Diamond(EDiamondType, int getAmount) { return FitsCap("DiamondMax", Diamonds() + getAmount); }
bool ResUpperLimit::Diamond(int getFreeAmount, int getChgAmount) {
    // Here the bound itself is too much: a total of 999,999,999 passes and 1,000,000,000 does not.
    // DiamondMax plays no part.
    return Diamonds() + getFreeAmount + getChgAmount < 1'000'000'000;
}
bool ResUpperLimit::Coin(int mId, int useAmount) {
    // Despite its name, useAmount is added to the coins held, not taken off.
    return FitsCap("CoinMax", After(EResourceType::Coin, mId, useAmount));
}
bool ResUpperLimit::EventItem(int mId, int getAmount) {
    return Fits(IMasterDataManager::Get<MEventItem>(mId), EResourceType::EventItem, getAmount);
}

// One count per category is held against the capacity in the player's profile; a box of 100 with
// 90 in it takes 10 more, not 11.
bool ResUpperLimit::MaterialBox(EProductionCategory category, int getAmount) {
    auto& player = PlayerProfile();
    auto& held = PlayerState().PlayerMaterialBoxAmount;
    const auto fits = [&](int capacity, int amount) { return std::int64_t(amount) + getAmount <= capacity; };
    switch (category) {
        case EProductionCategory::Cooking:
            return fits(player.CookingMaterialCap, held.Cooking);
        case EProductionCategory::Furniture:
            return fits(player.BuildingMaterialCap, held.Furniture);
        case EProductionCategory::Costume:
            return fits(player.ClothesMaterialCap, held.Costume);
        default:
            // Any other category has no box, so a material or recipe that belongs to one is
            // refused whatever its own limit.
            return false;
    }
}

bool ResUpperLimit::IsGoodsUpperLimit(int mId, int getAmount) {
    auto row = IMasterDataManager::Get<MGoods>(mId);
    // False also comes back for an unknown id, so it does not prove that the goods can be
    // received.
    return row && !Fits(row, EResourceType::Goods, getAmount);
}
bool ResUpperLimit::IsMaterialUpperLimit(int mId, int getAmount) {
    auto row = IMasterDataManager::Get<MMaterial>(mId);
    // The box is left out: a material can be under its own limit here and still be refused by
    // Material.
    return row && !Fits(row, EResourceType::Material, getAmount);
}

}  // namespace ZQ
