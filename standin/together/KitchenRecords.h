// What the server keeps of a player's shared kitchen, and how rules get at it: they take a copy, and put it back.
#pragma once
#include "standin/Call.h"

namespace standin {

// An entry of the share box.
struct SharedItem {
    int ID = 0, ResType = 0, MId = 0, Count = 0;
    Time CreatedAt = 0;
    KEYS(SharedItem, ID, ResType, MId, Count, CreatedAt)
};

// A guest's dish as the host has it. The guest has a production with the same ShareUUid; each collects their own.
struct SharedDish {
    int ID = 0, FriendIdInt = 0, ProfilePhoto = 0, MId = 0, MPartyRecipeId = 0, Count = 0;
    int GetExp = 0, GetFriendLovingPoint = 0, MSkillId = 0, GetSkillPoint = 0;
    std::string FriendId, FriendName, ShareUUid;
    Time EndAt = 0;
    KEYS(SharedDish, ID, FriendIdInt, ProfilePhoto, MId, MPartyRecipeId, Count, GetExp, GetFriendLovingPoint, MSkillId,
         GetSkillPoint, FriendId, FriendName, ShareUUid, EndAt)
};

struct CookedWith {
    std::string FriendId;
    int MId = 0, MPartyRecipeId = 0, Count = 0;
    Time CookingAt = 0, EndAt = 0;
    KEYS(CookedWith, FriendId, MId, MPartyRecipeId, Count, CookingAt, EndAt)
};

// What is counted for one game day.
struct KitchenDay {
    Time Day = 0;
    int SlotsUsed = 0;
    std::vector<int> Helpers;  // player ids
    bool HelpedNpc = false, HadNeighbour = false, IsStocked = false;
    KEYS(KitchenDay, Day, SlotsUsed, Helpers, HelpedNpc, HadNeighbour, IsStocked)
};

struct KitchenLedger {
    KitchenDay Today;
    std::map<int, int> SkillPoints;          // by skill
    std::map<std::string, int> PointsToGet;  // for the player's dishes in other kitchens, by ShareUUid
    std::vector<CookedWith> Log;             // the latest first
    bool IsFurnished = false;                // of a neighbour
    KEYS(KitchenLedger, Today, SkillPoints, PointsToGet, Log, IsFurnished)
};

using ShareBox = std::vector<SharedItem>;
using SharedDishes = std::vector<SharedDish>;

ShareBox BoxOf(const Call& call);
SharedDishes DishesOf(const Call& call);
// Its day is the one that is running.
KitchenLedger KitchenOf(const Call& call);
void Keep(Call& call, const ShareBox& box);
void Keep(Call& call, const SharedDishes& dishes);
void Keep(Call& call, const KitchenLedger& ledger);

// The entry of that kind and id, or none.
SharedItem* FindItem(ShareBox& box, int type, int id);

}  // namespace standin
