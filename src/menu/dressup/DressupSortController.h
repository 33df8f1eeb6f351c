// Which of the player's costumes the wardrobe lists, and in what order.
#pragma once
#include "master/Enums.h"
#include "protocol/BoxRecords.h"
#include "ui/sort/SortKinds.h"

namespace ZQ {

struct DressupSortController {
    using Costumes = std::vector<std::shared_ptr<PlayerGoodsInfo>>;

    // Whether the main character wears it.
    static bool IsWorn(int mGoodsId);
    // Of one series: what is worn, then the favourites, then the rest; each of them in the chosen order.
    Costumes GetAllCostumeList(ESeries series) const;

    EDressupSortType DefaultSortState = EDressupSortType::MId;
    EDressupFilterType DefaultFilterState = EDressupFilterType::All;
};

}  // namespace ZQ
