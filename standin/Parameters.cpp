/*
 * Holds the tuning values as one JSON object whose built-in entries settle which keys exist and
 * which type each one has. The rows of a table are laid over them through Set, which refuses
 * unknown keys and texts of another type, so the getters can rely on the built-in types. Each
 * accepted change also renews the serialized text, so that answers can take it without dumping the
 * object again.
 */
#include "standin/Parameters.h"

#include <algorithm>

#include "standin/Call.h"

namespace standin {

// The class declares values before text, so the object is complete when dump() reads it here.
// Swapping the two declarations would break that.
Parameters::Parameters()
    : values{{"BuyBagCost", 0},
             {"BuyCardDeckCost", "300,500"},
             {"BuyGridGoodsCookingCost", "50,100,200,300"},
             {"BuyGridGoodsFurnitureCost", "50,100,200,300"},
             {"BuyGridGoodsClothesCost", "50,100,200,300"},
             {"BuyGridMaterialCookingCost", "30,60,120,200"},
             {"BuyGridMaterialFurnitureCost", "30,60,120,200"},
             {"BuyGridMaterialClothesCost", "30,60,120,200"},
             {"BuyGridGoodsClothesAddNum", 1},
             {"BuyGridGoodsCookingAddNum", 1},
             {"BuyGridGoodsFurnitureAddNum", 1},
             {"BuyGridMaterialCookingAddNum", 1},
             {"BuyGridMaterialFurnitureAddNum", 1},
             {"BuyGridMaterialClothesAddNum", 1},
             {"MaterialBagMaxCooking", 1000},
             {"MaterialBagMaxFurniture", 1000},
             {"MaterialBagMaxClothes", 1000},
             {"BuyMaterialBagCookingAddNum", 50},
             {"BuyMaterialBagFurnitureAddNum", 50},
             {"BuyMaterialBagClothesAddNum", 50},
             {"BuyMaterialBagCookingCost", 50},
             {"BuyMaterialBagFurnitureCost", 50},
             {"BuyMaterialBagClothesCost", 50},
             {"ProductionGridMaxGoodsCooking", 6},
             {"ProductionGridMaxGoodsFurniture", 6},
             {"ProductionGridMaxGoodsClothes", 6},
             {"ProductionGridMaxMaterialCooking", 8},
             {"ProductionGridMaxMaterialFurniture", 8},
             {"ProductionGridMaxMaterialClothes", 8},
             {"ShareGridMaxNum", 4},
             {"BuyShareGridGoodsCookingAddNum", 1},
             {"BuyShareGridGoodsCookingCost", "50,100,200"},
             {"DeckEffectDuration", 60},
             {"DeckCoolDownInterval", 120},
             {"MaxFriend", 110},
             {"MaxFriendPoint", 9999},
             {"FriendAttentionRewardCoin", 50},
             {"FriendHelpCookingRewardCoin", 100},
             {"GameTimeStartAt", 18},
             {"GameTimeIntervals", 6},
             {"MaxAcceptTask", 5},
             {"AdvUrl", ""},
             {"AssetBundleUrl", ""},
             {"FastFinishCostInfo", "1,10,20"},
             {"FastFinishCostTimeInfo", "60,3600,10800"},
             {"CanPayment", true},
             {"DisableGachaIds", ""}},
      text(values.dump()) {}

// The built-in values must stand first, because Set changes only keys that exist. Its result is
// ignored: an unsuitable row is skipped, and of several suitable rows with one key the last wins.
Parameters::Parameters(const Table& table) : Parameters() {
    for (const Row& row : table.All()) Set(row.Text("key"), row.Text("value"));
}

bool Parameters::Set(const std::string& key, const std::string& value) {
    const auto held = values.find(key);
    if (held == values.end()) return false;
    // A text parameter takes the value as it is. For the others "60" parses to an integer, while
    // malformed text gives a discarded value instead of an exception and then fails the type test.
    // "1" is refused for CanPayment, since it is no boolean.
    const Json given = held->is_string() ? Json(value) : Json::parse(value, nullptr, false);
    if (given.is_number_integer() != held->is_number_integer() || given.is_boolean() != held->is_boolean())
        return false;
    *held = given;
    text = values.dump();
    return true;
}

// Throws for an unknown key and for a text parameter.
int Parameters::Int(std::string_view key) const { return values.at(std::string(key)).get<int>(); }

std::vector<int> Parameters::List(std::string_view key) const {
    return Numbers(values.at(std::string(key)).get_ref<const std::string&>());
}

int Parameters::Price(std::string_view key, int n) const {
    const std::vector<int> prices = List(key);
    // With "50,100,200,300", n = 1 gives 100, n = 9 gives 300 and n = -1 gives 50. The empty list
    // is sorted out first, since clamp needs an upper bound that is not below the lower one.
    return prices.empty() ? -1 : prices[std::size_t(std::clamp(n, 0, int(prices.size()) - 1))];
}

}  // namespace standin
