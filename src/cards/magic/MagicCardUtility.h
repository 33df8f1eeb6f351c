// Which magic cards the player has.
#pragma once
#include <vector>

#include "master/CardRows.h"
#include "master/Row.h"

namespace ZQ::MagicCards {

struct MagicCardUtility {
    static int GetKindCount();
    static bool IsHave(const std::vector<int>& mCardIds);
    static bool IsHave(const Row<MMagicCard>& self) { return self && IsHave(std::vector{self->id}); }
    // The row that is the back of a series' cards; 0 where the table has none.
    static int CardBackId(ESeries series);
    // It may be shown in its colours: the player has it, or it is a back.
    static bool IsAvailable(const Row<MMagicCard>& self);
};

}  // namespace ZQ::MagicCards
