// A resource with an amount, as recipes name their ingredients.
#pragma once
#include "engine/media/Sprite.h"
#include "master/Enums.h"

namespace ZQ {

struct ZQResource {
    EResourceType type{};
    int id = 0, amount = 0;

    // What the player has of it; for goods, materials and recipes.
    int HaveAmount() const;
    engine::SpritePtr Icon200() const;  // withdrawn: gives none. Show a ResIcon instead.
};

}  // namespace ZQ
