// Whether what the player is about to get still fits. Features ask before they ask the server, and show a dialog of
// their own when it does not. True always means that it fits.
#pragma once
#include "content/Kinds.h"
#include "master/Enums.h"

namespace ZQ {

class ResUpperLimit {
  public:
    // Received things go to what the player holds; those given directly pass the limit of effects and tickets.
    enum class EGrantType { Receive = 0, Direct = 1 };
    static constexpr int IllustCardLimit = 1, MagicCardLimit = 1, StoryLimit = 1;

    static bool Check(EResourceType mType, int mId, int getAmount, EGrantType grantType = EGrantType::Receive);
    static bool Check(int mType, int mId, int getAmount, EGrantType grantType = EGrantType::Receive) {
        return Check(EResourceType(mType), mId, getAmount, grantType);
    }

    static bool IllustCard(int mId, int getAmount, bool isOverride);
    static bool MagicCard(int mId, int getAmount) { return true; }
    static bool Goods(int mId, int getAmount);
    static bool Material(int mId, int getAmount);
    static bool Recipe(int mId, int getAmount);
    static bool EffectItem(int mId, int getAmount, EGrantType grantType);
    static bool CostumeTicket(int mId, int getAmount, EGrantType grantType);
    static bool GachaTicket(int mId, int getAmount, EGrantType grantType);
    static bool Story(int mId, int getAmount) { return true; }
    static bool Diamond(EDiamondType diaType, int getAmount);
    static bool Diamond(int getFreeAmount, int getChgAmount);  // against the most that can be held at all
    static bool Coin(int mId, int useAmount);
    static bool EventItem(int mId, int getAmount);
    // Whether the box of that category has room for so many more.
    static bool MaterialBox(EProductionCategory category, int getAmount);

    // The other way round, and against the row's own limit alone: whether the amount would pass it.
    static bool IsGoodsUpperLimit(int mId, int getAmount);
    static bool IsMaterialUpperLimit(int mId, int getAmount);
};

}  // namespace ZQ
