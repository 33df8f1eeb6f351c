/*
 * Decides whether the condition of a mission is met, and counts deeds towards it. The constructor
 * reads one row of task_condition into a type and a list of arguments, and the rest branches on
 * that type, which fixes what the arguments mean. Some types are counted: Counters turns the
 * arguments into counters, Count and CountRefusedGifts write the progress into the Mission, and
 * IsMet compares it with what is needed. The others keep no progress; Holds reads them off the
 * player's account when it is asked.
 */
#include "standin/progression/Condition.h"

#include <algorithm>

#include "standin/progression/ConditionTypes.h"
#include "standin/story/Stories.h"

namespace standin {

Condition::Condition(const Call& call, int id) : call(call), id(id) {
    const Row row = call.Rows("task_condition").Find(id);
    if (!row) return;
    type = task::TypeOf(row);
    for (std::size_t i = 0; i < args.size(); ++i) args[i] = row.Int("arg" + std::to_string(i + 1));
}

// ---- what is counted ----

std::vector<Condition::Counter> Condition::Counters() const {
    // An entry holds place, kind, need, whether amounts are added or deeds counted, and then the
    // category, type and id a deed must match, where 0 matches anything.
    std::vector<Counter> all;
    // Reads pairs of an id and a count. The place is the position of the pair among the arguments,
    // so 7, 2, 0, 0, 9, 1 gives places 0 and 2.
    const auto pairs = [&](Deed::Kind kind, std::size_t from, std::size_t to) {
        for (std::size_t n = from; n < to; ++n)
            if (args[2 * n]) all.push_back({n, kind, args[2 * n + 1], true, 0, 0, args[2 * n]});
    };
    switch (type) {
        case task::GetPlayerExperienceValue:
            return {{0, Deed::Exp, args[0], true}};
        case task::GetPumoCoin:
            return {{0, Deed::Coins, args[0], true}};
        case task::DivineWithCard:
            return {{0, Deed::Divined, args[0]}};
        case task::ActivateNuvoPhoto:
            return {{0, Deed::DeckActivated, args[0]}};
        case task::HelpCooking:
            return {{0, Deed::Helped, args[0]}};
        case task::GoodCount:
            return {{0, Deed::Liked, args[0]}};
        case task::VisitFriendRoom:
            return {{0, Deed::Visited, args[0]}};
        case task::EnhancedCardSpecifiedRarity:
            return {{0, Deed::Trained, 1, false, args[0]}};
        case task::EnhancedCardSpecifiedCard:
            return {{0, Deed::Trained, 1, false, 0, 0, args[0]}};
        case task::PresentItemCountCharacter:
        case task::PresentItemTimesCharacter:
            // The category of a gift is the character's id, which CountRefusedGifts relies on.
            return {{0, Deed::Gave, args[1], type == task::PresentItemCountCharacter, args[0]}};
        case task::CreateCookingCount:
        case task::CreateFurnitureCount:
        case task::CreateCostumeCount:
            // The three types follow each other in the order of the categories, so the distance
            // from the first one gives the category.
            return {{0, Deed::Made, args[0], false, type - task::CreateCookingCount + Cooking}};
        case task::CraftCookingMaterialCount:
        case task::CraftFurnitureMaterialCount:
        case task::CraftCostumeMaterialCount:
            return {{0, Deed::Gathered, args[0], false, type - task::CraftCookingMaterialCount + Cooking}};
        case task::CreateCookingGoods:
        case task::CreateCostume:
        case task::CreateFurniture:
        case task::SpecifiedProduction:
            pairs(Deed::Made, 0, 5);
            break;
        case task::ProductionMaterial:
            pairs(Deed::Gathered, 0, 5);
            break;
        case task::SpecifiedProductionMaterialAndGoods:
            // Pairs 0 and 1 are materials, 2 and 3 goods; as the places differ, both keep their
            // progress in one mission without mixing.
            pairs(Deed::Gathered, 0, 2);
            pairs(Deed::Made, 2, 4);
            break;
        case task::SpecifiedComsumptionBuyItem:
        case task::SpecifiedComsumptionBuyMultiItem:
            // Threes of type, id and count: one of them for the first task type, up to three for
            // the other.
            for (std::size_t n = 0; n < (type == task::SpecifiedComsumptionBuyItem ? 1u : 3u); ++n)
                if (args[3 * n])
                    all.push_back({n, Deed::Bought, args[3 * n + 2], true, 0, args[3 * n], args[3 * n + 1]});
            break;
        case task::PresentSpecifiedItemCountCharacter:
            // Fours of character, type, id and count; a character below 1 leaves the place unused.
            for (std::size_t n = 0; n < 2; ++n)
                if (args[4 * n] > 0)
                    all.push_back(
                        {n, Deed::Gave, args[4 * n + 3], true, args[4 * n], args[4 * n + 1], args[4 * n + 2]});
            break;
    }
    return all;
}

void Condition::Count(Mission& mission, const Deed& deed) const {
    const auto fits = [](int wanted, int value) { return wanted == 0 || wanted == value; };
    for (const Counter& counter : Counters()) {
        if (counter.kind != deed.kind || !fits(counter.category, deed.category) || !fits(counter.type, deed.type) ||
            !fits(counter.id, deed.id))
            continue;
        int& count = mission.Count(counter.place);
        // Progress stops at the need: at 4 of 5, a deed with an amount of 3 leaves 5.
        Raise(count, counter.byAmount ? deed.amount : 1);
        count = std::min(count, counter.need);
    }
}

// Fills the gift counters of a character who is already at the top, so the mission does not wait
// for gifts to them.
void Condition::CountRefusedGifts(Mission& mission) const {
    for (const Counter& counter : Counters()) {
        const Character* character = Find(call.player.PlayerCharacter, &Character::MCharacterId, counter.category);
        if (counter.kind == Deed::Gave && character && IsAtTop(call, *character))
            mission.Count(counter.place) = counter.need;
    }
}

// ---- what the player has ----

std::vector<Resource> Condition::Items() const {
    std::vector<Resource> items;
    if (type == task::ResItemHold) {
        // Here the arguments are threes of type, id and amount; the types further down hold pairs
        // of id and amount, whose resource type follows from the task type.
        for (std::size_t i = 0; i < 9; i += 3)
            if (args[i]) items.push_back({args[i], args[i + 1], args[i + 2]});
        return items;
    }
    const bool isGoods = type == task::DeliveryCookingGoods || type == task::DeliveryFurniture ||
                         type == task::HoldGoodsVisitTownDecoration;
    if (isGoods || type == task::DeliveryMaterial || type == task::HoldMaterialVisitTownDecoration)
        for (std::size_t i = 0; i < 10; i += 2)
            if (args[i]) items.push_back({isGoods ? GoodsType : Material, args[i], args[i + 1]});
    return items;
}

bool Condition::HasItems() const {
    return std::ranges::all_of(Items(),
                               [&](auto& item) { return Held(call.player, item.type, item.id) >= item.amount; });
}

template <class Test>
bool Condition::Each(Test holds) const {
    // Arguments below 1 are unused places and do not count against the condition.
    return std::ranges::all_of(args, [&](int arg) { return arg < 1 || holds(arg); });
}

int Condition::Pieces(std::string_view column, int value) const {
    return int(std::ranges::count_if(call.player.PlayerRoomBuilding, [&](const Furniture& piece) {
        const Row goods = call.Rows("goods").Find(piece.MGoodsId);
        return goods && goods.Int(column) == value;
    }));
}

int Condition::Tiles(std::string Floor::*surface, int taste) const {
    if (call.player.PlayerRoomFloor.empty()) return 0;
    // The last argument turns exceptions off: text that cannot be parsed gives a discarded value,
    // which is no array, so the count is 0.
    const Json tiles = Json::parse(call.player.PlayerRoomFloor[0].*surface, nullptr, false);
    int count = 0;
    for (const Json& tile : tiles.is_array() ? tiles : Json::array()) {
        const Row goods = tile.is_object() ? call.Rows("goods").Find(tile.value("MId", 0)) : Row();
        count += goods && goods.Int("m_goods_taste_id") == taste;
    }
    return count;
}

// Pairs of a type or a taste and a count; those of one kind add up.
bool Condition::IsRoomFurnished() const {
    std::map<int, int> needs;
    for (std::size_t i = 0; i < 10; i += 2)
        if (args[i] > 0) needs[args[i]] += args[i + 1];
    return std::ranges::all_of(needs, [&](const auto& need) {
        // With 5 pieces, 4 floor tiles and 3 wall tiles of one taste, the count is 12 for the type
        // that includes floor and wall, and 5 for plain furniture.
        int count = Pieces(type == task::FurnitureTypeMyRoom ? "furniture_type" : "m_goods_taste_id", need.first);
        if (type == task::TasteFurnitureFloorWallMyRoom)
            count += Tiles(&Floor::MGoodsFloorId, need.first) + Tiles(&Floor::MGoodsWallpaperId, need.first);
        return count >= need.second;
    });
}

bool Condition::Holds() const {
    const Account& player = call.player;
    const auto owns = [&](int kind) { return [&player, kind](int what) { return Held(player, kind, what) > 0; }; };
    switch (type) {
        // No state of the account is asked for here, so these hold as soon as they are looked at.
        case task::TimeSetting:
        case task::CallCharacter:
        case task::VisitCharacterRoom:
        case task::VisitTownDecoration:
            return true;
        case task::ResItemHold:
        case task::DeliveryCookingGoods:
        case task::DeliveryFurniture:
        case task::DeliveryMaterial:
        case task::HoldMaterialVisitTownDecoration:
        case task::HoldGoodsVisitTownDecoration:
            return HasItems();
        case task::FurnitureTypeMyRoom:
        case task::TasteFurnitureMyRoom:
        case task::TasteFurnitureFloorWallMyRoom:
            return IsRoomFurnished();
        case task::PlayerRank:
            return player.Player.Rank >= args[0];
        case task::CustomizeMyRoom:
            return Each([&](int goods) { return Pieces("id", goods) > 0; });
        case task::TasteFurnitureFloorMyRoom:
            return Tiles(&Floor::MGoodsFloorId, args[0]) >= args[1];
        case task::TasteFurnitureWallMyRoom:
            return Tiles(&Floor::MGoodsWallpaperId, args[0]) >= args[1];
        case task::ChangeCostume:
            return std::ranges::count(player.PlayerCharacterClothes, Costume{args[0], args[1]});
        case task::ClearTask:
            return Each([&](int mission) { return player.secrets.Progress.Cleared.contains(mission); });
        case task::IllustCardHold:
            return Each(owns(IllustCard));
        case task::IllustCardAnyOneHold:
            return std::ranges::any_of(args, owns(IllustCard));
        case task::MagicCardHold:
            return Each(owns(MagicCardType));
        case task::CostumeHold:
            return Each(owns(GoodsType));
        case task::ReadStory:
            return Each([&](int story) { return HasReadStory(player, story); });
        case task::IllustCardKind:
            return std::ssize(player.PlayerCard) >= args[0];
        case task::MagicCardKind:
            return std::ssize(player.PlayerMagicCard) >= args[0];
        default:
            // An id below 1 stands for no condition and holds; a type without a case above does
            // not.
            return id < 1;
    }
}

// The mission is a copy because its Count hands out a number that can be written to; the caller's
// progress stays as it is.
bool Condition::IsMet(Mission mission) const {
    const std::vector<Counter> counters = Counters();
    // A counted type with no place filled in also comes this way and, having no case in Holds, is
    // not met. An id below 1 is not met here, although Holds accepts it.
    if (counters.empty()) return id > 0 && Holds();
    return std::ranges::all_of(counters, [&](auto& counter) { return mission.Count(counter.place) >= counter.need; });
}

}  // namespace standin
