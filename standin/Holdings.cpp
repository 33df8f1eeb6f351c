#include "standin/Holdings.h"

#include <algorithm>
#include <limits>

#include "standin/cards/Training.h"
#include "standin/gacha/Gacha.h"
#include "standin/server/Secret.h"
#include "standin/story/Stories.h"

namespace standin {

static constexpr Time never = 4070908800;  // 2099-01-01, which the client shows as no limit
static constexpr std::int64_t largest = std::numeric_limits<int>::max();

Resource ResourceOf(const Row& row) { return {row.Int("res_type"), row.Int("res_id"), row.Int("res_amount")}; }

static bool IsBoxed(int type) { return type == Material || type == Recipe; }

template <class T>
static auto FindItem(std::vector<T>& box, int type, int id) {
    return std::find_if(box.begin(), box.end(),
                        [&](const BoxItem& item) { return item.MResourceId == type && item.MId == id; });
}

std::int64_t Held(const Account& player, int type, int id) {
    std::int64_t held = 0;
    const auto count = [&](const std::vector<BoxItem>& box) {
        for (const BoxItem& item : box)
            if (item.MResourceId == type && item.MId == id) held += item.Count;
    };
    switch (type) {
        case IllustCard:
            return std::count_if(player.PlayerCard.begin(), player.PlayerCard.end(),
                                 [&](const Card& card) { return card.MId == id; });
        case MagicCardType:
            return std::count_if(player.PlayerMagicCard.begin(), player.PlayerMagicCard.end(),
                                 [&](const MagicCard& card) { return card.MMagicCardId == id; });
        case GoodsType:
            for (const Goods& goods : player.PlayerGoodsBox)
                if (goods.MId == id) held += goods.Count;
            return held;
        case Diamond:
            return player.Player.Diamond + (id == BoughtGlass ? 0 : player.Player.FreeDiamond);
        case Coin:
            return id == PumoCoin ? player.Player.Coin : id == GachaPoint ? player.Player.GachaPoint : 0;
        case EventItem: {
            const EventStep* counters = Find(player.PlayerEventStep, &EventStep::MEventItemId, id);
            return counters ? counters->Count : 0;
        }
        default:
            count(player.PlayerMaterialBox);
            count(player.PlayerSundriesBox);
            return held;
    }
}

static Code Short(const Resource& resource) {
    switch (resource.type) {
        case GoodsType:
            return GoodsLack;
        case Material:
        case Recipe:
            return MaterialLack;
        case CostumeTicket:
            return LackClothingTicket;
        case GachaTicket:
            return LackGachaTicket;
        case Diamond:
            return LackDiamond;
        case Coin:
            return resource.id == GachaPoint ? LackGachaPoint : LackCoin;
        default:
            return ResourceNotEnough;
    }
}

void TakeDiamonds(Call& call, std::int64_t amount) {
    PlayerInfo& player = call.player.Player;
    const int free = int(std::min<std::int64_t>(amount, player.FreeDiamond));
    if (amount - free > player.Diamond) throw Refused{LackDiamond, "it costs " + std::to_string(amount)};
    player.FreeDiamond -= free;
    player.Diamond -= int(amount - free);
}

static void TakeItem(std::vector<BoxItem>& box, const Resource& resource) {
    const auto item = FindItem(box, resource.type, resource.id);
    item->Count -= int(resource.amount);
    if (item->Count == 0) box.erase(item);
}

static void TakeGoods(Call& call, const Resource& resource) {
    std::vector<Goods>& box = call.player.PlayerGoodsBox;
    const auto goods = std::find_if(box.begin(), box.end(), [&](const Goods& g) { return g.MId == resource.id; });
    const auto worn = std::ranges::count(call.player.PlayerCharacterClothes, int(resource.id), &Costume::MGoodsId);
    if (goods->RemainderCount - worn < resource.amount) throw Refused{GoodsLack, "some of them are in use"};
    goods->Count -= int(resource.amount);
    goods->RemainderCount -= int(resource.amount);
    if (goods->Count == 0) box.erase(goods);
}

void Take(Call& call, const Resource& resource) {
    if (resource.amount < 0) throw Refused{ResourceCountError, "an amount below 0"};
    if (resource.amount == 0) return;
    if (Held(call.player, resource.type, resource.id) < resource.amount)
        throw Refused{Short(resource),
                      "short of resource " + std::to_string(resource.type) + "/" + std::to_string(resource.id)};
    PlayerInfo& player = call.player.Player;
    switch (resource.type) {
        case Material:
        case Recipe:
            return TakeItem(call.player.PlayerMaterialBox, resource);
        case Effect:
        case CostumeTicket:
        case GachaTicket:
            return TakeItem(call.player.PlayerSundriesBox, resource);
        case GoodsType:
            return TakeGoods(call, resource);
        case EventItem:
            CountersOf(call, resource.id).Count -= int(resource.amount);
            return;
        case Coin:
            (resource.id == GachaPoint ? player.GachaPoint : player.Coin) -= int(resource.amount);
            return;
        case Diamond:
            if (resource.id != BoughtGlass) return TakeDiamonds(call, resource.amount);
            player.Diamond -= int(resource.amount);
            return;
        default:
            throw Refused{ResourceTypeError, "this kind cannot be spent"};
    }
}

static int InBox(const Call& call, int category) {
    int count = 0;
    for (const BoxItem& item : call.player.PlayerMaterialBox) {
        const Row row = call.Rows(item.MResourceId == Recipe ? "recipe" : "material").Find(item.MId);
        if (row && row.Int("category") == category) count += item.Count;
    }
    return count;
}

static Code BoxFits(const Call& call, int category, std::int64_t amount) {
    const PlayerInfo& player = call.player.Player;
    const std::int64_t after = InBox(call, category) + amount;
    if (category == Cooking) return after <= player.CookingMaterialCap ? Success : CookingMaterialCapLack;
    if (category == Furnishing) return after <= player.BuildingMaterialCap ? Success : BuildingMaterialCapLack;
    if (category == Dressing) return after <= player.ClothesMaterialCap ? Success : ClothesMaterialCapLack;
    return ResourceUpperLimit;
}

static const char* TableOf(int type) {
    switch (type) {
        case IllustCard:
            return "card";
        case MagicCardType:
            return "magic_card";
        case GoodsType:
            return "goods";
        case Material:
            return "material";
        case Recipe:
            return "recipe";
        case Effect:
            return "effect";
        case CostumeTicket:
            return "clothing_ticket";
        case GachaTicket:
            return "gacha_ticket";
        case Story:
            return "story";
        case EventItem:
            return "event_item";
        default:
            return nullptr;
    }
}

static bool IsCurrency(const Resource& resource) {
    const int id = resource.id;
    return resource.type == Coin ? id == PumoCoin || id == GachaPoint : id == BoughtGlass || id == FoundGlass;
}

Code Fits(const Call& call, const Resource& resource) {
    const std::int64_t after = Held(call.player, resource.type, resource.id) + resource.amount;
    if (resource.amount < 0 || after > largest) return ResourceCountError;
    if (resource.type == Diamond || resource.type == Coin) {
        if (!IsCurrency(resource)) return ResourceIdError;
        const int most = call.world.Config(resource.type == Coin ? "CoinMax" : "DiamondMax");
        if (most < 1 || after <= most) return Success;
        return resource.type == Coin ? MaxCoinLimit : MaxDiamondLimit;
    }
    const char* table = TableOf(resource.type);
    if (!table) return ResourceTypeError;
    const Row row = call.Rows(table).Find(resource.id);
    if (!row) return ResourceIdError;
    if (resource.type < GoodsType || resource.type == Story) return Success;
    if (resource.type == GoodsType && row.Int("repeat_get_m_clothes_ticket_id")) return Success;
    if (after > row.Int("limit")) return ResourceUpperLimit;
    return IsBoxed(resource.type) ? BoxFits(call, row.Int("category"), resource.amount) : Success;
}

static Json Change(const Resource& got) {
    return {{"GetResType", got.type}, {"GetResId", got.id}, {"GetAmount", got.amount}, {"IsChange", false},
            {"ChangeResType", 0},     {"ChangeResId", 0},   {"ChangeAmount", 0},       {"RealGetAmount", got.amount}};
}

static Json Changed(const Resource& got, const Resource& into) {
    Json change = Change(got);
    change.update({{"IsChange", true},
                   {"ChangeResType", into.type},
                   {"ChangeResId", into.id},
                   {"ChangeAmount", into.amount},
                   {"RealGetAmount", 0}});
    return change;
}

static void AddItem(Call& call, std::vector<BoxItem>& box, const Resource& resource) {
    const auto item = FindItem(box, resource.type, resource.id);
    if (item != box.end())
        item->Count += int(resource.amount);
    else
        box.push_back({call.world.NewId(), resource.id, resource.type, int(resource.amount), call.now});
}

static void AddGoods(Call& call, const Resource& resource) {
    const Row row = call.Need("goods", resource.id);
    if (Goods* goods = Find(call.player.PlayerGoodsBox, &Goods::MId, resource.id)) {
        goods->Count += int(resource.amount);
        goods->RemainderCount += int(resource.amount);
        return;
    }
    Goods goods;
    goods.ID = call.world.NewId();
    goods.MId = resource.id;
    goods.Count = goods.RemainderCount = int(resource.amount);
    goods.MCharacterId = row.Int("m_character_id");
    goods.CreatedAt = call.now;
    call.player.PlayerGoodsBox.push_back(goods);
}

bool TurnsIntoTicket(const Call& call, const Resource& resource) {
    if (resource.type != GoodsType) return false;
    const Row row = call.Need("goods", resource.id);
    return row.Int("repeat_get_m_clothes_ticket_id") &&
           Held(call.player, GoodsType, resource.id) + resource.amount > row.Int("limit");
}

static Json GiveGoods(Call& call, const Resource& resource) {
    if (TurnsIntoTicket(call, resource)) {
        const Row row = call.Need("goods", resource.id);
        const Resource tickets{CostumeTicket, row.Int("repeat_get_m_clothes_ticket_id"), resource.amount};
        Reward(call, tickets, row.Text("name"));
        return Changed(resource, tickets);
    }
    AddGoods(call, resource);
    return Change(resource);
}

static int HighestLevel(const Call& call, const Row& card) {
    int highest = 1;
    for (const Row& base : call.Rows("card_base").Where("group_id", card.Int("m_card_base_group_id")))
        highest = std::max(highest, base.Int("level"));
    return highest;
}

// A further copy of a card raises its upper level; at the highest it turns into the card's rewards.
static Json GiveCard(Call& call, const Resource& resource) {
    const Row row = call.Need("card", resource.id);
    Json change = Change(resource);
    for (std::int64_t i = 0; i < resource.amount; ++i) {
        Card* card = Find(call.player.PlayerCard, &Card::MId, resource.id);
        if (!card) {
            Card fresh;
            fresh.ID = call.world.NewId();
            fresh.MId = resource.id;
            fresh.CreatedAt = call.now;
            call.player.PlayerCard.push_back(fresh);
            OpenStories(call, fresh.MId, 1);
        } else if (card->UpperLevel < HighestLevel(call, row)) {
            ++card->UpperLevel;
            EnterNextLevel(call, *card);
        } else {
            const int group = row.Int("m_card_upper_limit_reward_group_id");
            for (const Row& reward : call.Rows("card_upper_limit_reward").Where("group_id", group)) {
                Reward(call, ResourceOf(reward), row.Text("upper_limit_reward_present_text"));
                change = Changed(resource, ResourceOf(reward));
            }
        }
    }
    return change;
}

Json Give(Call& call, const Resource& resource) {
    if (const Code code = Fits(call, resource)) throw Refused{code, "the player cannot hold that much"};
    if (resource.type >= GoodsType && resource.type <= Recipe)
        call.player.secrets.Owned[resource.type].insert(resource.id);
    PlayerInfo& player = call.player.Player;
    switch (resource.type) {
        case IllustCard:
            return GiveCard(call, resource);
        case GoodsType:
            return GiveGoods(call, resource);
        case MagicCardType:
            if (!Held(call.player, resource.type, resource.id))
                call.player.PlayerMagicCard.push_back({call.world.NewId(), resource.id, 0, call.now});
            break;
        case Material:
        case Recipe:
            AddItem(call, call.player.PlayerMaterialBox, resource);
            break;
        case Effect:
        case CostumeTicket:
        case GachaTicket:
            AddItem(call, call.player.PlayerSundriesBox, resource);
            break;
        case Story:
            AddStory(call, resource.id);
            break;
        case EventItem: {
            EventStep& counters = CountersOf(call, resource.id);
            counters.Count += int(resource.amount);
            counters.TotalCount = int(std::min(counters.TotalCount + resource.amount, largest));
            break;
        }
        case Diamond:
            (resource.id == BoughtGlass ? player.Diamond : player.FreeDiamond) += int(resource.amount);
            break;
        case Coin:
            (resource.id == GachaPoint ? player.GachaPoint : player.Coin) += int(resource.amount);
            break;
        default:
            throw Refused{ResourceTypeError, "this kind cannot be received"};
    }
    return Change(resource);
}

void SendPresent(Call& call, const Resource& resource, const std::string& title) {
    Present present;
    present.ID = call.world.NewId();
    present.ResType = resource.type;
    present.ResId = resource.id;
    present.ResCount = int(resource.amount);
    present.Uuid = NewSecret();
    present.Title = title;
    present.CreatedAt = call.now;
    present.EndTime = never;
    call.player.PlayerPresent.push_back(present);
}

Json Reward(Call& call, const Resource& resource, const std::string& title) {
    if (Fits(call, resource) == Success) return Give(call, resource);
    SendPresent(call, resource, title);
    return Change(resource);
}

void AddExp(Call& call, int exp) {
    PlayerInfo& player = call.player.Player;
    call.earnedExp += exp;
    std::int64_t sum = std::int64_t(player.Exp) + exp;
    Json rewards = Json::array();
    for (;;) {
        const Row rank = call.Rows("player_rank").Find("rank", player.Rank);
        const Row next = call.Rows("player_rank").Find("rank", player.Rank + 1);
        if (rank && sum >= rank.Int("exp") && !next) sum = rank.Int("exp");
        if (!rank || !next || sum < rank.Int("exp")) break;
        sum -= rank.Int("exp");
        ++player.Rank;
        for (const Row& reward :
             call.Rows("player_rank_reward").Where("group_id", next.Int("m_player_rank_reward_group_id"))) {
            rewards.push_back(Reward(call, ResourceOf(reward), next.Text("present_text")));
            rewards.back()["AfterChangeAmount"] = 0;
        }
    }
    player.Exp = int(std::min(sum, largest));
    call.results["RankRewardResourceChange"] = rewards;
}

}  // namespace standin
