// A card as an item among rewards and presents: one picture for each rarity, and never an amount.
#pragma once
#include "master/CardRows.h"
#include "ui/resources/ItemIcons.h"

namespace ZQ {

struct IllustCardIconData {
    IllustCardIconData() = default;
    IllustCardIconData(int id, int amount);
    int mId = 0, mAmount = 0;
    Row<MCard> mCard;
    BaseResIconParam Param{.IsAmount = false};
};

class IllustCardIcon final : public ItemIcon<IllustCardIcon, IllustCardIconData> {
  public:
    void Set(IllustCardIconData card);
    void Set(int mId, int mAmount) { Set(IllustCardIconData(mId, mAmount)); }
    DESCRIBED
};

}  // namespace ZQ
