// Which workshop a kind of material is for.
#pragma once
#include "master/Enums.h"

namespace ZQ {

// Sorts material types into cooking, furniture and costume by comparing enum values, at compile
// time where wanted.
struct MaterialUtility {
    static constexpr bool IsCookingType(EMaterialType type) {
        return type == EMaterialType::CookingIngredient || type == EMaterialType::CookingSpice;
    }
    static constexpr bool IsFurnitureType(EMaterialType type) {
        return type == EMaterialType::FurnitureParts || type == EMaterialType::FurnitureFixture;
    }
    // This is a range, so it depends on the enum's order: whatever lies between CostumeFabric and
    // CostumeFlair counts too.
    static constexpr bool IsCostumeType(EMaterialType type) {
        return type >= EMaterialType::CostumeFabric && type <= EMaterialType::CostumeFlair;
    }
};

}  // namespace ZQ
