// A magic card as an item among rewards: one picture for each series, and never an amount.
#pragma once
#include "master/CardRows.h"
#include "ui/resources/ItemIcons.h"

namespace ZQ {

struct MagicCardIconData {
    MagicCardIconData() = default;
    MagicCardIconData(int id, int amount);
    int mId = 0, mAmount = 0;
    Row<MMagicCard> mMagicCard;
    BaseResIconParam Param{.IsAmount = false};
};

class MagicCardIcon final : public ItemIcon<MagicCardIcon, MagicCardIconData> {
  public:
    void Set(MagicCardIconData card);
    void Set(int mId, int amount) { Set(MagicCardIconData(mId, amount)); }
    DESCRIBED
};

}  // namespace ZQ
