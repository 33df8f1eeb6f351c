// One player: what the client is told, and what only the server knows.
#pragma once
#include <map>
#include <set>
#include <string>
#include <vector>

#include "standin/Records.h"
#include "standin/friends/FriendRecords.h"
#include "standin/gacha/GachaRecords.h"
#include "standin/progression/ProgressRecords.h"

namespace standin {

// Days of one login bonus that the player has been given.
struct BonusDays {
    int Count = 0;
    std::vector<int> Days;
    Time LastDay = 0;  // the game day on which it was given last
    KEYS(BonusDays, Count, Days, LastDay)
};

// What the player has bought in the shop.
struct Purchases {
    std::map<int, int> Bought, Paid;     // how often: by offer, by product of the store
    std::set<std::string> Transactions;  // that were credited
    int Month = 0, Charged = 0;          // the month of the last payment, and the yen paid in it
    KEYS(Purchases, Bought, Paid, Transactions, Month, Charged)
};

// One of the player's times that lay too far ahead of the server's clock.
struct TimeAhead {
    std::string Name;
    Time Was = 0;
    Time RunsSince = 0;  // when the clock has jumped last
    KEYS(TimeAhead, Name, Was, RunsSince)
};

struct Secrets {
    Purchases shop;
    std::string PasswordSalt, PasswordHash;
    std::string Token;                           // the next request must carry it
    Time Day = 0, Week = 0;                      // the game day and week that the counts below belong to
    std::map<int, int> MadeToday, MadeThisWeek;  // productions a material
    std::map<int, std::set<int>> Owned, Seen;    // the picture book, by resource type
    std::map<int, BonusDays> Bonuses;            // by login bonus
    GachaLedger Gacha;
    ProgressLedger Progress;
    FriendLedger Friends;
    std::vector<TimeAhead> BroughtBack;  // and may come again
    Json Together = Json::object();      // of visits and shared kitchens
    KEYS(Secrets, shop, Gacha, Progress, Friends, BroughtBack, Together, PasswordSalt, PasswordHash, Token, Day, Week,
         MadeToday, MadeThisWeek, Owned, Seen, Bonuses)
};

struct Account {
    PlayerInfo Player;
    std::vector<Card> PlayerCard;
    std::vector<Deck> PlayerCardDeck;
    std::vector<MagicCard> PlayerMagicCard;
    std::vector<Goods> PlayerGoodsBox;
    std::vector<BoxItem> PlayerMaterialBox, PlayerSundriesBox;
    std::vector<Production> PlayerProductionInfo;
    std::vector<Character> PlayerCharacter;
    std::vector<Costume> PlayerCharacterClothes;
    std::vector<EventStep> PlayerEventStep;
    std::vector<Furniture> PlayerRoomBuilding;
    std::vector<Floor> PlayerRoomFloor;
    StoryMemory PlayerStoryMemory;
    std::vector<Mission> PlayerTask;
    std::vector<PeriodAchievement> PlayerAchievementDaily, PlayerAchievementWeek;
    std::vector<LastingAchievement> PlayerAchievementStatus;
    std::map<std::string, int> PlayerAchievementCount;
    std::vector<Present> PlayerPresent;
    std::vector<ReceivedPresent> LogReceivedPresent;
    // Lists that no rule of the server changes; the control address can fill them.
    std::map<std::string, Json> Others;

    Secrets secrets;
    std::set<std::string> untold;  // parts that changed without a request; the next answer carries them

    Account();
};

// Calls f("Player", a.Player ...) and so on, for each part that the client knows, of one or several accounts at once.
template <class F, class... A>
void EachPart(F f, A&... a) {
    f("Player", a.Player...);
    f("PlayerCard", a.PlayerCard...);
    f("PlayerCardDeck", a.PlayerCardDeck...);
    f("PlayerMagicCard", a.PlayerMagicCard...);
    f("PlayerGoodsBox", a.PlayerGoodsBox...);
    f("PlayerMaterialBox", a.PlayerMaterialBox...);
    f("PlayerSundriesBox", a.PlayerSundriesBox...);
    f("PlayerProductionInfo", a.PlayerProductionInfo...);
    f("PlayerCharacter", a.PlayerCharacter...);
    f("PlayerCharacterClothes", a.PlayerCharacterClothes...);
    f("PlayerEventStep", a.PlayerEventStep...);
    f("PlayerRoomBuilding", a.PlayerRoomBuilding...);
    f("PlayerRoomFloor", a.PlayerRoomFloor...);
    f("PlayerStoryMemory", a.PlayerStoryMemory...);
    f("PlayerTask", a.PlayerTask...);
    f("PlayerAchievementDaily", a.PlayerAchievementDaily...);
    f("PlayerAchievementWeek", a.PlayerAchievementWeek...);
    f("PlayerAchievementStatus", a.PlayerAchievementStatus...);
    f("PlayerAchievementCount", a.PlayerAchievementCount...);
    f("PlayerPresent", a.PlayerPresent...);
    f("LogReceivedPresent", a.LogReceivedPresent...);
}

// The whole state as an answer carries it under "UpdateInfo".
Json State(const Account& account);
// What `now` has that `before` had not; of the player's own record only the members that differ. The parts in `shown`
// are there in any case, and whole.
Json Changes(const Account& before, const Account& now, const std::set<std::string>& shown = {});
// Replaces one part by what the text form gives; false when there is no such part.
bool SetPart(Account& account, const std::string& name, const Json& value);

void to_json(Json& json, const Account& account);
void from_json(const Json& json, Account& account);

}  // namespace standin
