// Which of the presents fit into what the player can hold, the newest first.
#pragma once
#include "progression/presents/PresentCommon.h"

namespace ZQ::PresentBox {

struct ReceivePlan {
    static ReceivePlan Make();
    // The material box that it goes into; none for anything but materials and recipes.
    static EProductionCategory GetMaterialCategory(EResourceType type, int itemId);
    // Those that the server has given.
    std::vector<Present> Confirmed(const PlayerPresentMultiInfo& result) const;

    // Says that no more of the first one that does not fit can be held.
    DialogContent Full() const;

    std::vector<Present> DataList;
    Present FirstFull;         // none when all fit
    bool IsNoPresent = false;  // the box is empty
    bool IsSameItem = false;   // of one item some presents fit, and some don't
    bool IsGetCard = false;
};

}  // namespace ZQ::PresentBox
