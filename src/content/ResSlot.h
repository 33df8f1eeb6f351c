// How many decks, boxes and slots the player has, how many there can be, and what the next one costs.
#pragma once
#include <optional>

#include "master/Enums.h"

namespace ZQ {

struct ResSlot {
    struct Deck {
        static int Amount();
        static bool IsMax();
        static int Cost(int Idx);  // by its place in the list of prices, which begins with that of the second deck
        static int Cost() { return Cost(Amount() - 1); }  // 0 where there is none to buy
    };

    struct MaterialBox {
        static int Amount(EProductionCategory category);  // what fits into it
        static int Cost(EProductionCategory category);
        static int AddNum(EProductionCategory category);
        static bool IsMax(EProductionCategory category);

        template <EProductionCategory category>
        struct Of {
            static int Amount() { return MaterialBox::Amount(category); }
            static int Cost() { return MaterialBox::Cost(category); }
            static int AddNum() { return MaterialBox::AddNum(category); }
            static bool IsMax() { return MaterialBox::IsMax(category); }
        };
        using Cooking = Of<EProductionCategory::Cooking>;
        using Furniture = Of<EProductionCategory::Furniture>;
        using Costume = Of<EProductionCategory::Costume>;
    };

    struct Product {
        struct Cooking {
            static int Amount();
            static int AddNum();
            static bool IsMax();
            static std::optional<int> Cost();  // none when no further slot is for sale
            static bool IsFill();              // every slot is at work
        };
    };
};

}  // namespace ZQ
