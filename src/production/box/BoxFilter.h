// Which part of the player's box is looked at, and in which order.
#pragma once
#include "protocol/BoxRecords.h"

namespace ZQ {

namespace MaterialBox {

using Entry = std::shared_ptr<PlayerMaterialBoxInfo>;

enum class ESort { GotAtUp = 0, GotAtDown = 1, NameUp = 2, NameDown = 3 };
DESCRIBED_ENUM(ESort)
// Goods of one kind, all of the category, or those that go into other goods.
enum class EGoodsSelectedDetailType { None = 0, AllGoods = 1, MiddleGoods = 2 };
DESCRIBED_ENUM(EGoodsSelectedDetailType)

struct BoxFilter {
    EProductionCategory category = EProductionCategory::Costume;
    bool isGoods = false;
    // ---- among materials and recipes ----
    EMaterialType materialType = EMaterialType::All;
    EProductionCategory recipeCategory = EProductionCategory::None;  // only the recipes of that one
    // ---- among goods ----
    EGoodsSelectedDetailType goodsDetailType = EGoodsSelectedDetailType::AllGoods;
    EUIGoodsCategory goodsCategory = EUIGoodsCategory::AllCooking;
    bool operator==(const BoxFilter&) const = default;

    // What the player holds of it. Entries that rank the same keep their order: materials before recipes.
    std::vector<Entry> List(ESort sort) const;
    // The goods that are shown; else all that takes room in the category's box.
    int Count() const;
};

}  // namespace MaterialBox

}  // namespace ZQ
