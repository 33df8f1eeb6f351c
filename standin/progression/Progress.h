// Missions, achievements and affection follow all that a player does. No other rule has to tell them: they look at each
// request before and after it is carried out.
#pragma once
#include <string>

#include "standin/Call.h"

namespace standin {

// Time has passed: missions fail, and days and weeks begin.
void CatchUp(Call& call, const std::string& path);
// Counts what the request has done to `before`.
void CountProgress(Call& call, const std::string& path, const Account& before);

// ---- their parts ----

// Something that a request has done, and how often or how many.
struct Deed {
    enum Kind {
        Login,
        Exp,
        Coins,
        Made,      // goods of a category; `amount` of them in one go
        Gathered,  // the same for a material
        Bought,
        Divined,
        DeckActivated,
        Trained,  // a card; its rarity is the category
        Evolved,  // the same
        Drawn,
        DrawnForCoins,
        Helped,
        Liked,
        Visited,
        Gave,  // the character is the category
        MissionCleared,
        DailyReceived,
        WeeklyReceived,
    };
    Kind kind;
    int amount = 1, category = 0, type = 0, id = 0;
};
using Deeds = std::vector<Deed>;
Deeds DeedsOf(const Call& call, const std::string& path, const Account& before);

void FailLateMissions(Call& call);
// After a clock that was ahead.
void BringBackMissions(Call& call);
void CountForMissions(Call& call, const Deeds& deeds);
void TellClearCounts(Call& call);
// Gives whether a new day has begun for the player.
bool RenewAchievements(Call& call);
void CountForAchievements(Call& call, const Deeds& deeds);
// Characters whose points stood at a lock that the player's rank has lifted reach their next rank.
void LiftAffectionLocks(Call& call);
// All hearts of that character are full: they take no more gifts.
bool IsAtTop(const Call& call, const Character& character);

// Adds without overflowing.
void Raise(int& count, std::int64_t by);

}  // namespace standin
