// Receipts: how much of a resource the player holds now, what a use of it would leave, and whether it can be paid. A
// receipt is a snapshot; whoever shows one makes a new one to refresh it.
#pragma once
#include <memory>

#include "frame/Bounded.h"
#include "master/Enums.h"

namespace ZQ {

class IResReceipt {
  public:
    virtual ~IResReceipt() = default;
    virtual bool enabled() const = 0;  // the use can be paid
};

// Of anything but diamonds. A negative use stands for a gain.
class ResUsedReceipt final : public IResReceipt {
  public:
    ResUsedReceipt() = default;
    ResUsedReceipt(EResourceType type, int id, int amount, int usedAmount) { Init(int(type), id, amount, usedAmount); }
    void Init(int type, int id, int amount, int usedAmount);

    int remaining() const { return Bounded(std::int64_t(amount) - useAmount); }
    bool enabled() const override { return remaining() >= 0; }

    int mType = 0, mId = 0, amount = 0, useAmount = 0;
};

// Of diamonds. The free ones go first, and the paid ones cover what they lack.
class ResUsedDiaReceipt final : public IResReceipt {
  public:
    struct DiaReceipt {
        int amount = 0, useAmount = 0;
        int remaining() const { return Bounded(std::int64_t(amount) - useAmount); }
        bool enabled() const { return remaining() >= 0; }
    };

    ResUsedDiaReceipt(int usedFreeAmount, int usedChgAmount) { UpdateReceipt(usedFreeAmount, usedChgAmount); }
    // Looks into the wallet anew.
    void UpdateReceipt(int usedFreeAmount, int usedChgAmount);

    int amount() const { return Bounded(std::int64_t(Free.amount) + Chg.amount); }
    int useAmount() const { return Bounded(std::int64_t(Free.useAmount) + Chg.useAmount); }
    int remaining() const { return Bounded(std::int64_t(amount()) - useAmount()); }
    bool enabled() const override { return Free.enabled() && Chg.enabled(); }

    DiaReceipt Free, Chg;
};

class ResEnable {
  public:
    using Any = std::shared_ptr<const IResReceipt>;

    // Diamonds with id 1 are charged to the paid ones alone.
    static Any Receipt(EResourceType mType, int mId, int useAmount);
    static Any Receipt(int mType, int mId, int useAmount) { return Receipt(EResourceType(mType), mId, useAmount); }
    static bool IsEnable(EResourceType mType, int mId, int useAmout) {
        return Receipt(mType, mId, useAmout)->enabled();
    }
    static bool IsEnable(int mType, int mId, int useAmout) { return IsEnable(EResourceType(mType), mId, useAmout); }

    static ResUsedReceipt IllustCardReceipt(int mId, int useAmount);
    static ResUsedReceipt MagicCardReceipt(int mId, int useAmount);
    static ResUsedReceipt GoodsReceipt(int mId, int useAmount);
    static ResUsedReceipt MaterialReceipt(int mId, int useAmount);
    static ResUsedReceipt RecipeReceipt(int mId, int useAmount);
    static ResUsedReceipt EffectItemReceipt(int mId, int useAmount);
    static ResUsedReceipt CostumeTicketReceipt(int mId, int useAmount);
    static ResUsedReceipt GachaTicketReceipt(int mId, int useAmount);
    static ResUsedReceipt StoryReceipt(int mId, int useAmount);
    static ResUsedReceipt CoinReceipt(int mId, int useAmount);
    static ResUsedReceipt EventItemReceipt(int mId, int useAmount);
    static ResUsedDiaReceipt DiaReceipt(int usedFree, int usedChg) { return {usedFree, usedChg}; }

    static bool IsIllustCard(int mId, int useAmount) { return IllustCardReceipt(mId, useAmount).enabled(); }
    static bool IsMagicCard(int mId, int useAmount) { return MagicCardReceipt(mId, useAmount).enabled(); }
    static bool IsGoods(int mId, int useAmount) { return GoodsReceipt(mId, useAmount).enabled(); }
    static bool IsMaterial(int mId, int useAmount) { return MaterialReceipt(mId, useAmount).enabled(); }
    static bool IsRecipe(int mId, int useAmount) { return RecipeReceipt(mId, useAmount).enabled(); }
    static bool IsEffectItem(int mId, int useAmount) { return EffectItemReceipt(mId, useAmount).enabled(); }
    static bool IsCostumeTicket(int mId, int useAmount) { return CostumeTicketReceipt(mId, useAmount).enabled(); }
    static bool IsGachaTicket(int mId, int useAmount) { return GachaTicketReceipt(mId, useAmount).enabled(); }
    static bool IsStory(int mId, int useAmount) { return StoryReceipt(mId, useAmount).enabled(); }
    static bool IsCoin(int mId, int useAmount) { return CoinReceipt(mId, useAmount).enabled(); }
    static bool IsEventItem(int mId, int useAmount) { return EventItemReceipt(mId, useAmount).enabled(); }
    static bool IsDia(int usedFree, int usedChg) { return DiaReceipt(usedFree, usedChg).enabled(); }
};

}  // namespace ZQ
