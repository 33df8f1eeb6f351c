/*
 * Takes stock of what the player holds and turns it into receipts that say what a use would leave.
 * Receipt picks a maker by resource type; the maker counts holdings in PlayerState or
 * PlayerProfile and hands them with the use to a receipt, whose enabled() gives the answer.
 * Diamonds go another way, since their receipt reads both balances itself and can shift part of
 * the cost between them. Nothing here changes the player's state, so a receipt grows stale once
 * the holdings change.
 */
#include "content/ResEnable.h"

#include "content/Kinds.h"
#include "content/PlayerState.h"
#include "frame/log/GDebug.h"

namespace ZQ {

// The four values have to be stored before the log call, because remaining() and enabled() compute
// their results from them.
void ResUsedReceipt::Init(int type, int id, int held, int usedAmount) {
    mType = type;
    mId = id;
    amount = held;
    useAmount = usedAmount;
    GDebug::Trace.LogFormat(
        "Receipt\nType : {0}\nID : {1}\nAmount : {2}\nUsed Amount :{3}\nRemaining : {4}\nEnable : {5}", mType, mId,
        amount, useAmount, remaining(), enabled());
}

// Both balances are read first, then whatever the free diamonds lack is moved to the paid side.
// With 30 free and 100 paid, a use of 50 and 10 lacks 20, so the uses become 30 and 30, leaving 0
// and 70. With only 20 paid the paid side would end at -10 and the receipt is not enabled. A
// shortage of paid diamonds is not moved to the free ones.
void ResUsedDiaReceipt::UpdateReceipt(int usedFreeAmount, int usedChgAmount) {
    auto& player = PlayerProfile();
    Free = {player.FreeDiamond, usedFreeAmount};
    Chg = {player.Diamond, usedChgAmount};
    const int lack = Bounded(std::int64_t(usedFreeAmount) - player.FreeDiamond);
    if (lack <= 0) return;
    Free.useAmount -= lack;
    Chg.useAmount = Bounded(std::int64_t(usedChgAmount) + lack);
}

namespace {

// Entries of a box with that id, added up.
template <class T>
int Held(const Records<T>& box, int mId) {
    // Several entries may carry the same id, so the sum runs in 64 bits and is made an int only at
    // the end.
    std::int64_t sum = 0;
    for (auto& entry : box)
        if (entry->MId == mId) sum += entry->Count;
    return Bounded(sum);
}

// Entries with that id, each of which is one piece.
template <class T, class Id>
int Pieces(const Records<T>& list, Id id, int mId) {
    // The id is passed as a pointer to member because the card types name that field differently.
    return int(std::ranges::count_if(list, [&](auto& entry) { return (*entry).*id == mId; }));
}

}  // namespace

ResUsedReceipt ResEnable::IllustCardReceipt(int mId, int useAmount) {
    return {EResourceType::IllustCard, mId, Pieces(PlayerState().PlayerCard, &PlayerCardInfo::MId, mId), useAmount};
}
ResUsedReceipt ResEnable::MagicCardReceipt(int mId, int useAmount) {
    const int held = Pieces(PlayerState().PlayerMagicCard, &PlayerMagicCardInfo::MMagicCardId, mId);
    return {EResourceType::MagicCard, mId, held, useAmount};
}
ResUsedReceipt ResEnable::GoodsReceipt(int mId, int useAmount) {
    return {EResourceType::Goods, mId, Held(PlayerState().PlayerGoodsBox, mId), useAmount};
}
ResUsedReceipt ResEnable::MaterialReceipt(int mId, int useAmount) {
    return {EResourceType::Material, mId, Held(PlayerState().PlayerMaterial, mId), useAmount};
}
ResUsedReceipt ResEnable::RecipeReceipt(int mId, int useAmount) {
    return {EResourceType::Recipe, mId, Held(PlayerState().PlayerRecipe, mId), useAmount};
}
ResUsedReceipt ResEnable::EffectItemReceipt(int mId, int useAmount) {
    return {EResourceType::Effect, mId, Held(PlayerState().PlayerEffectItem, mId), useAmount};
}
ResUsedReceipt ResEnable::CostumeTicketReceipt(int mId, int useAmount) {
    return {EResourceType::CostumeTicket, mId, Held(PlayerState().PlayerCostumeTicket, mId), useAmount};
}
ResUsedReceipt ResEnable::GachaTicketReceipt(int mId, int useAmount) {
    return {EResourceType::GachaTicket, mId, Held(PlayerState().PlayerGachaTicket, mId), useAmount};
}
ResUsedReceipt ResEnable::StoryReceipt(int mId, int useAmount) {
    // Held stories are a plain list of ids, so one held once counts as 1 and a use of 2 is
    // refused.
    return {EResourceType::Story, mId, int(std::ranges::count(PlayerState().HoldStoryIds, mId)), useAmount};
}

ResUsedReceipt ResEnable::CoinReceipt(int mId, int useAmount) {
    int held = 0;
    switch (ECoinType(mId)) {
        case ECoinType::None:
            break;
        case ECoinType::PumoCoin:
            held = PlayerProfile().Coin;
            break;
        case ECoinType::GachaPoint:
            held = PlayerProfile().GachaPoint;
            break;
        default:
            GDebug::Fatal.LogFormat("Not Used MID for EResourceType.Coin, ECoinType Not Find == {0}", mId);
    }
    return {EResourceType::Coin, mId, held, useAmount};
}

// Takes the count of the first entry with that item id and adds nothing up; without an entry 0 is
// held.
ResUsedReceipt ResEnable::EventItemReceipt(int mId, int useAmount) {
    int held = 0;
    auto& steps = PlayerState().PlayerEventStep;
    const auto step = std::ranges::find(steps, mId, [](auto& entry) { return entry->MEventItemId; });
    if (step != steps.end()) held = (*step)->Count;
    return {EResourceType::EventItem, mId, held, useAmount};
}

ResEnable::Any ResEnable::Receipt(EResourceType mType, int mId, int useAmount) {
    // Wraps the value a maker returns in a shared pointer, so that plain and diamond receipts can
    // leave through the same return type.
    auto plain = [&](auto make) { return std::make_shared<const ResUsedReceipt>(make(mId, useAmount)); };
    switch (mType) {
        case EResourceType::IllustCard:
            return plain(IllustCardReceipt);
        case EResourceType::MagicCard:
            return plain(MagicCardReceipt);
        case EResourceType::Goods:
            return plain(GoodsReceipt);
        case EResourceType::Material:
            return plain(MaterialReceipt);
        case EResourceType::Recipe:
            return plain(RecipeReceipt);
        case EResourceType::Effect:
            return plain(EffectItemReceipt);
        case EResourceType::CostumeTicket:
            return plain(CostumeTicketReceipt);
        case EResourceType::GachaTicket:
            return plain(GachaTicketReceipt);
        case EResourceType::Story:
            return plain(StoryReceipt);
        case EResourceType::Coin:
            return plain(CoinReceipt);
        case EResourceType::EventItem:
            return plain(EventItemReceipt);
        case EResourceType::Diamond:
            // The whole use goes into one of the two arguments: as paid it must be covered by paid
            // diamonds alone, as free it may spill over to them.
            return mId == int(EDiamondType::Charge) ? std::make_shared<const ResUsedDiaReceipt>(0, useAmount)
                                                    : std::make_shared<const ResUsedDiaReceipt>(useAmount, 0);
        default:
            // With 0 held, a use of 5 leaves -5 and is refused, while a use of 0 or a gain is
            // still enabled.
            return std::make_shared<const ResUsedReceipt>(mType, mId, 0, useAmount);  // nobody holds such a thing
    }
}

}  // namespace ZQ
