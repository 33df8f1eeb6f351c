/*
 * Compares what the player owns, from PlayerState and PlayerProfile, with the limits, prices and
 * step sizes in the system parameters. Values are read anew at each call and nothing is kept here.
 * A limit counts as reached when the next full step would go beyond it, even if some room is left.
 */
#include "content/ResSlot.h"

#include "content/PlayerState.h"
#include "protocol/APIExtension.h"
#include "protocol/UserService.h"

namespace ZQ {

using API::Utility::APIExtension;

// Falls back to the engine's own instance when no parameters are there, so callers get a reference
// without testing for null.
static const API::ZQSystemParameter& Parameter() {
    const auto parameter = API::ZQSystemParameter::Parameter();
    return parameter ? *parameter : engine::The<API::ZQSystemParameter>();  // the model keeps it
}

int ResSlot::Deck::Amount() { return int(PlayerState().PlayerTownDeck.size()); }
// The first deck has no price, so three prices allow four decks: with three decks Cost() reads
// index 2, with four this is true and index 3 is out of range, giving 0.
bool ResSlot::Deck::IsMax() { return int(APIExtension::ToIntArray(Parameter().BuyCardDeckCost).size()) < Amount(); }
int ResSlot::Deck::Cost(int Idx) {
    const auto costs = APIExtension::ToIntArray(Parameter().BuyCardDeckCost);
    return Idx >= 0 && Idx < int(costs.size()) ? costs[std::size_t(Idx)] : 0;
}

// The value of the three that belongs to the category.
static int Choose(EProductionCategory category, int cooking, int furniture, int costume) {
    switch (category) {
        case EProductionCategory::Cooking:
            return cooking;
        case EProductionCategory::Furniture:
            return furniture;
        case EProductionCategory::Costume:
            return costume;
        default:
            return 0;
    }
}
int ResSlot::MaterialBox::Amount(EProductionCategory category) {
    auto& p = PlayerProfile();
    return Choose(category, p.CookingMaterialCap, p.BuildingMaterialCap, p.ClothesMaterialCap);
}
int ResSlot::MaterialBox::Cost(EProductionCategory category) {
    auto& p = Parameter();
    return Choose(category, p.BuyMaterialBagCookingCost, p.BuyMaterialBagFurnitureCost, p.BuyMaterialBagClothesCost);
}
int ResSlot::MaterialBox::AddNum(EProductionCategory category) {
    auto& p = Parameter();
    return Choose(category, p.BuyMaterialBagCookingAddNum, p.BuyMaterialBagFurnitureAddNum,
                  p.BuyMaterialBagClothesAddNum);
}
bool ResSlot::MaterialBox::IsMax(EProductionCategory category) {
    auto& p = Parameter();
    // Relies on the three categories being consecutive in the enum. Without this test an unknown
    // category would compare 0 < 0 and seem expandable.
    if (category < EProductionCategory::Cooking || category > EProductionCategory::Costume) return true;
    // With a limit of 100 and steps of 10, a cap of 90 can still grow, but 95 counts as full
    // because 105 would exceed the limit.
    return Choose(category, p.MaterialBagMaxCooking, p.MaterialBagMaxFurniture, p.MaterialBagMaxClothes) <
           Amount(category) + AddNum(category);
}

int ResSlot::Product::Cooking::Amount() { return PlayerProfile().CookingGrid; }
int ResSlot::Product::Cooking::AddNum() { return Parameter().BuyGridGoodsCookingAddNum; }
bool ResSlot::Product::Cooking::IsMax() { return Parameter().ProductionGridMaxGoodsCooking < Amount() + AddNum(); }
std::optional<int> ResSlot::Product::Cooking::Cost() {
    return UserService::Instance().GetExpandCost(EProductionCategory::Cooking, false);
}
// Only cooking productions whose MMaterialId is 0 take up a slot in this count. With no slots at
// all the answer is true.
bool ResSlot::Product::Cooking::IsFill() {
    return std::ranges::count_if(PlayerState().PlayerProductionInfo, [](auto& production) {
               return production->Category == EProductionCategory::Cooking && production->MMaterialId == 0;
           }) >= Amount();
}

}  // namespace ZQ
