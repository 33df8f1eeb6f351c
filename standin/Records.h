// What the server keeps of a player, in the form in which answers and the players' file carry it.
#pragma once
#include <cstdint>
#include <map>
#include <nlohmann/json.hpp>
#include <string>
#include <vector>

// Gives a record comparison by value and JSON conversion with the member names as keys, so
// renaming a member also renames its key in stored data. A key missing on reading takes the value
// of a default-constructed record, not the one that the target held. A member left out of the list
// still counts in comparisons but is neither written nor read.
#define KEYS(Type, ...)                           \
    bool operator==(const Type&) const = default; \
    NLOHMANN_DEFINE_TYPE_INTRUSIVE_WITH_DEFAULT(Type, __VA_ARGS__)

namespace standin {

using Json = nlohmann::json;
using Time = std::int64_t;  // Unix seconds

// The defaults matter for reading too: {"Coin": 5} gives a player with Rank 1, two CookingGrid and
// a CookingMaterialCap of 200. Changes compares this record member by member and sends just those
// that differ.
struct PlayerInfo {
    std::string Uuid, FriendId, Name, Birthday, TutorialInfo, SnsId;
    int ID = 0, Status = 0, Rank = 1, Exp = 0, Comment = 0, ProfilePhoto = 0, MPlayerTitleId = 0, TutorialStep = 0;
    int Coin = 0, Diamond = 0, FreeDiamond = 0, GachaPoint = 0, FriendPoint = 0, ClothingTicket = 0;
    int CookingGrid = 2, BuildingGrid = 2, ClothesGrid = 2, CookingShareGrid = 1;
    int CookingMaterialGrid = 2, BuildingMaterialGrid = 2, ClothesMaterialGrid = 2;
    int CookingMaterialCap = 200, BuildingMaterialCap = 200, ClothesMaterialCap = 200;
    int ExpandCookingGridNum = 0, ExpandBuildingGridNum = 0, ExpandClothesGridNum = 0, ExpandCookingShareGridNum = 0;
    int ExpandCookingMaterialGridNum = 0, ExpandBuildingMaterialGridNum = 0, ExpandClothesMaterialGridNum = 0;
    int DailyLoginCount = 0, TotalLoginCount = 0, NewcomerLoginCount = 0, ComebackLoginCount = 0, SpecialLoginCount = 0;
    // BringBack sets LastLoginBonusAt and SignUpAt back to the present when they lie more than a
    // week ahead of the clock.
    Time BirthdayForPay = 0, SignUpAt = 0, LastLoginAt = 0, LastLoginBonusAt = 0, TutorialEndTime = 0;
    bool IsSetMigrationPw = false, IsShowBirthday = true;
    KEYS(PlayerInfo, Uuid, FriendId, Name, Birthday, TutorialInfo, SnsId, ID, Status, Rank, Exp, Comment, ProfilePhoto,
         MPlayerTitleId, TutorialStep, Coin, Diamond, FreeDiamond, GachaPoint, FriendPoint, ClothingTicket, CookingGrid,
         BuildingGrid, ClothesGrid, CookingShareGrid, CookingMaterialGrid, BuildingMaterialGrid, ClothesMaterialGrid,
         CookingMaterialCap, BuildingMaterialCap, ClothesMaterialCap, ExpandCookingGridNum, ExpandBuildingGridNum,
         ExpandClothesGridNum, ExpandCookingShareGridNum, ExpandCookingMaterialGridNum, ExpandBuildingMaterialGridNum,
         ExpandClothesMaterialGridNum, DailyLoginCount, TotalLoginCount, NewcomerLoginCount, ComebackLoginCount,
         SpecialLoginCount, BirthdayForPay, SignUpAt, LastLoginAt, LastLoginBonusAt, TutorialEndTime, IsSetMigrationPw,
         IsShowBirthday)
};

struct Card {
    // TrainingLevel and UpperLevel count from 1, also for a stored card that lacks them.
    int ID = 0, MId = 0, TrainingExp = 0, TrainingStep = 0, TrainingLevel = 1, UpperLevel = 1;
    bool IsFavourite = false;
    Time CreatedAt = 0;
    KEYS(Card, ID, MId, TrainingExp, TrainingStep, TrainingLevel, UpperLevel, IsFavourite, CreatedAt)
};

constexpr int TownDeck = 1, AppealDeck = 2, EventDeck = 3;  // kinds of decks

struct Deck {
    // The default DeckType 0 is none of the kinds above.
    int ID = 0, DeckType = 0;
    // These two move together when the clock was set back, so that the distance between the end of
    // the effect and CoolDownAt stays the same.
    Time EffectEndAt = 0, CoolDownAt = 0;
    std::string MIds, ShowUpperLevel;
    KEYS(Deck, ID, DeckType, EffectEndAt, CoolDownAt, MIds, ShowUpperLevel)
};

struct MagicCard {
    int ID = 0, MMagicCardId = 0, MagicCardType = 0;
    Time CreatedAt = 0;
    KEYS(MagicCard, ID, MMagicCardId, MagicCardType, CreatedAt)
};

struct Goods {
    int ID = 0, MId = 0, Count = 0, RemainderCount = 0, MCharacterId = 0;
    bool IsFavourite = false;
    Time CreatedAt = 0;
    KEYS(Goods, ID, MId, Count, RemainderCount, MCharacterId, IsFavourite, CreatedAt)
};

// An entry of the material box or of the sundries box.
struct BoxItem {
    int ID = 0, MId = 0, MResourceId = 0, Count = 0;
    Time CreatedAt = 0;
    KEYS(BoxItem, ID, MId, MResourceId, Count, CreatedAt)
};

// One record serves several kinds of production, each with its own id member. Those that are not
// set stay 0 and are written all the same.
struct Production {
    int ID = 0, MId = 0, Count = 0, Category = 0;
    int MCostumeRecipeId = 0, MGoodsRecipeId = 0, MPartyRecipeId = 0, MMaterialId = 0;
    std::string FriendId, FriendName, ShareUUid;
    int ProfilePhoto = 0;
    bool IsTogetherCooking = false;
    // The duration is not stored; it is EndAt less CreatedAt. Whoever shifts one must shift the
    // other by the same amount, as BringBackTimers does.
    Time CreatedAt = 0, EndAt = 0;
    KEYS(Production, ID, MId, Count, Category, MCostumeRecipeId, MGoodsRecipeId, MPartyRecipeId, MMaterialId, FriendId,
         FriendName, ShareUUid, ProfilePhoto, IsTogetherCooking, CreatedAt, EndAt)
};

struct Character {
    int ID = 0, MCharacterId = 0, MLovingCharacterRankId = 0, TotalPoint = 0;
    Time CreatedAt = 0;
    KEYS(Character, ID, MCharacterId, MLovingCharacterRankId, TotalPoint, CreatedAt)
};

// Has no ID of its own, so the pair of character and goods is all that tells one entry from
// another.
struct Costume {
    int MCharacterId = 0, MGoodsId = 0;
    KEYS(Costume, MCharacterId, MGoodsId)
};

struct Furniture {
    int ID = 0, PlayerFloorId = 0, MGoodsId = 0, MGoodsType = 0, PosX = 0, PosY = 0, PosZ = 0, RotateAngle = 0,
        DbParentId = 0;
    KEYS(Furniture, ID, PlayerFloorId, MGoodsId, MGoodsType, PosX, PosY, PosZ, RotateAngle, DbParentId)
};

struct Floor {
    int ID = 0, MRoomFloorId = 0, Length = 0, Height = 0, CreatedAt = 0;
    // Texts that hold JSON arrays, not arrays themselves: a reader has to parse them a second
    // time. The default is therefore the text of an empty array and not an empty text.
    std::string MGoodsFloorId = "[]", MGoodsWallpaperId = "[]";
    KEYS(Floor, ID, MRoomFloorId, Length, Height, CreatedAt, MGoodsFloorId, MGoodsWallpaperId)
};

// The ids are kept as plain text, so the comparison in Changes goes by characters: the same ids in
// another order count as a change, and the whole record is sent.
struct StoryMemory {
    std::string ReadMainMStoryIds, ReadSubMStoryIds, ReadCardMStoryIds;
    std::string OpenMainMStoryIds, OpenSubMStoryIds, OpenCardMStoryIds;
    KEYS(StoryMemory, ReadMainMStoryIds, ReadSubMStoryIds, ReadCardMStoryIds, OpenMainMStoryIds, OpenSubMStoryIds,
         OpenCardMStoryIds)
};

// A present not yet moved to the log of received ones, which has a record type of its own below.
struct Present {
    int ID = 0, PresentType = 0, ResType = 0, ResId = 0, ResCount = 0;
    std::string Uuid, Title, Content;
    Time CreatedAt = 0, EndTime = 0;
    KEYS(Present, ID, PresentType, ResType, ResId, ResCount, Uuid, Title, Content, CreatedAt, EndTime)
};

// The id of the present is called PresentUuid here and Uuid in Present. Converting one into the
// other through JSON would therefore lose it silently, as an unknown key is ignored and a missing
// one takes its default.
struct ReceivedPresent {
    int ID = 0, PresentType = 0, ResType = 0, ResId = 0, ResCount = 0;
    std::string PresentUuid, Title, Content;
    // True by default, so an entry without this key also reads as received.
    bool IsReceive = true;
    Time CreatedAt = 0, UpdatedAt = 0, EndTime = 0;
    KEYS(ReceivedPresent, ID, PresentType, ResType, ResId, ResCount, PresentUuid, Title, Content, IsReceive, CreatedAt,
         UpdatedAt, EndTime)
};

}  // namespace standin
