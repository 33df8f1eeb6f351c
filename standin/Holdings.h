// What players own: counting, paying and receiving resources of every kind, experience and ranks.
#pragma once
#include <string>

#include "standin/Call.h"

namespace standin {

enum ResourceType {
    IllustCard = 10,
    MagicCardType = 11,
    GoodsType = 30,
    Material = 31,
    Recipe = 32,
    Effect = 34,
    CostumeTicket = 35,
    GachaTicket = 36,
    Story = 37,
    Diamond = 60,
    Coin = 61,
    EventItem = 62,
};
// What the ids of glass and coins stand for. A price in found glass may be paid with both kinds.
enum Glass { BoughtGlass = 1, FoundGlass = 2 };
enum Coins { PumoCoin = 1, GachaPoint = 2 };
enum Category { Cooking = 1, Furnishing = 2, Dressing = 3 };

struct Resource {
    int type = 0, id = 0;
    std::int64_t amount = 0;
};
// From the columns res_type, res_id and res_amount.
Resource ResourceOf(const Row& row);

std::int64_t Held(const Account& player, int type, int id);

// Takes it from the player, or refuses with the code that fits what is short.
void Take(Call& call, const Resource& resource);
// Premium currency: the free part goes first.
void TakeDiamonds(Call& call, std::int64_t amount);

// Success, or the code that says why the player cannot hold that much more.
Code Fits(const Call& call, const Resource& resource);
// Goods that one has in full turn into the costume ticket that their row names.
bool TurnsIntoTicket(const Call& call, const Resource& resource);
// Hands it over, or refuses when it does not fit. Gives the entry for "ResourceChange".
Json Give(Call& call, const Resource& resource);
// A reward is never lost: what does not fit goes to the present box.
Json Reward(Call& call, const Resource& resource, const std::string& title);
void SendPresent(Call& call, const Resource& resource, const std::string& title);

// Adds experience; a new rank's rewards are reported in "RankRewardResourceChange".
void AddExp(Call& call, int exp);

}  // namespace standin
