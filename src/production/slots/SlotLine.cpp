/*
 * Works out how a line of slots stands. The category and isMaterial select a pair of member
 * pointers, through which the unlocked count is read from the player's profile and the maximum
 * from the system parameters. States() turns such counts into one state per slot, and ProductOf()
 * finds what to display for a production.
 */
#include "production/slots/SlotLine.h"

#include "content/PlayerState.h"
#include "frame/log/GDebug.h"
#include "protocol/UserService.h"

namespace ZQ {

DESCRIBE_ENUM(ProductionSlotState, Locked, Open, Current, Finished, Purchasable)

namespace {

using Player = API::ZQPlayerInfo;
using Parameter = API::ZQSystemParameter;

struct Counts {
    int Player::*unlocked;
    int Parameter::*maximum;
};

// Null for a category without a line: None becomes -1 and, unsigned, fails the range test. Both
// tables must keep the order of the enum.
const Counts* CountsOf(const SlotLine& line) {
    static constexpr Counts goods[] = {{&Player::CookingGrid, &Parameter::ProductionGridMaxGoodsCooking},
                                       {&Player::BuildingGrid, &Parameter::ProductionGridMaxGoodsFurniture},
                                       {&Player::ClothesGrid, &Parameter::ProductionGridMaxGoodsClothes}};
    static constexpr Counts materials[] = {
        {&Player::CookingMaterialGrid, &Parameter::ProductionGridMaxMaterialCooking},
        {&Player::BuildingMaterialGrid, &Parameter::ProductionGridMaxMaterialFurniture},
        {&Player::ClothesMaterialGrid, &Parameter::ProductionGridMaxMaterialClothes}};
    const auto index = std::size_t(int(line.category) - 1);
    return index < std::size(goods) ? &(line.isMaterial ? materials : goods)[index] : nullptr;
}

}  // namespace

int SlotLine::Unlocked() const {
    auto* counts = CountsOf(*this);
    return counts ? PlayerProfile().*counts->unlocked : 0;
}

int SlotLine::Maximum() const {
    auto* counts = CountsOf(*this);
    const auto parameter = Parameter::Parameter();
    // Also 0 while there are no system parameters; CanGrow() is then false and nothing is offered
    // for sale.
    return counts && parameter ? (*parameter).*counts->maximum : 0;
}

Productions SlotLine::List() const { return ProductionService::Instance().CurrentProductionList(category, isMaterial); }

std::optional<int> SlotLine::Price() const {
    return CanGrow() ? UserService::Instance().GetExpandCost(category, isMaterial) : std::nullopt;
}

// With 3 unlocked, a maximum of 5 and 2 productions: Current, Current, Open, Purchasable, Locked.
// At most one slot is Purchasable, the first after the unlocked ones. Finished is not told apart
// here.
std::vector<ProductionSlotState> SlotLine::States(int unlocked, int maximum, int productions) {
    using enum ProductionSlotState;
    if (productions > maximum) GDebug::Warning.Log("More production underway than max slot count.");
    if (productions > unlocked) GDebug::Warning.Log("More production underway than unlocked slot count.");
    // Productions outweigh both limits: 4 of them with 2 unlocked and a maximum of 3 give four
    // Current slots. That is why Most is applied first and may be exceeded.
    unlocked = std::max(unlocked, productions);
    maximum = std::max(std::min(maximum, Most), productions);
    std::vector<ProductionSlotState> states;
    for (int i = 0; i < maximum; ++i)
        states.push_back(i < productions ? Current : i < unlocked ? Open : i == unlocked ? Purchasable : Locked);
    return states;
}

// The material is tested first, because a material production has a category too and would
// otherwise be looked up as a costume or goods. A missing recipe row gives an empty resource.
ZQResource ProductOf(const PlayerProductionInfo& production) {
    using enum EResourceType;
    if (production.MMaterialId > 0) return {Material, production.MMaterialId, production.Count};
    if (production.Category == EProductionCategory::Costume) {
        const auto recipe = production.MCostumeRecipe();
        if (!recipe) return {};
        // A first weight of 0 means the costume is fixed, so it can be shown itself; otherwise the
        // pattern stands in.
        return recipe->costume_weight_1 == 0 ? ZQResource{Goods, recipe->costume_1, production.Count}
                                             : ZQResource{Recipe, recipe->m_recipe_id, production.Count};
    }
    if (production.MPartyRecipeId > 0) {
        const auto recipe = production.MPartyRecipe();
        return recipe ? ZQResource{Goods, recipe->goods_id, production.Count} : ZQResource{};
    }
    const auto recipe = production.MGoodsRecipe();
    return recipe ? ZQResource{Goods, recipe->m_goods_id, production.Count} : ZQResource{};
}

}  // namespace ZQ
