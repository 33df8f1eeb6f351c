// Small things that all screens of cooking together ask about dishes and their ingredients.
#pragma once
#include "engine/canvas/Label.h"
#include "engine/core/Tween.h"
#include "protocol/BoxRecords.h"
#include "protocol/ProductionRecords.h"

namespace ZQ::PairCooking {

using ShareCooking = std::shared_ptr<PlayerShareCookingInfo>;

// The dish of a production or of a slot's record; 0 when the tables don't know its recipe.
template <class TRecord>
int GoodsOf(const TRecord& record) {
    const auto recipe = record.MPartyRecipe();
    return recipe ? recipe->goods_id : 0;
}

// How many of an item a share box holds.
int CountIn(const Records<PlayerShareBoxInfo>& box, EResourceType type, int id);

// The game's clock has reached it.
bool IsOver(std::int64_t endAt);
// In the pattern that the language table has under that key.
std::string TimeText(std::int64_t seconds, const char* patternKey);
engine::Tween CountDownTo(Ref<engine::Label> label, std::int64_t endAt, const char* patternKey);

}  // namespace ZQ::PairCooking
