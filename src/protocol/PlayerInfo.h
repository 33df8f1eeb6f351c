// The player's profile, wallet and capacities, as the server last gave each of them.
#pragma once
#include "protocol/Enums.h"

namespace ZQ::API {

struct ZQPlayerInfo {
    std::string Birthday;             // "month-day"; empty when not set
    std::int64_t BirthdayForPay = 0;  // asked for before the first purchase; 0 until then
    int BuildingGrid = 0, BuildingMaterialCap = 0, BuildingMaterialGrid = 0;
    int ClothesGrid = 0, ClothesMaterialCap = 0, ClothesMaterialGrid = 0, ClothingTicket = 0;
    int Coin = 0, ComebackLoginCount = 0;
    EPlayerComment Comment{};
    int CookingGrid = 0, CookingShareGrid = 0, CookingMaterialCap = 0, CookingMaterialGrid = 0;
    int DailyLoginCount = 0;
    int Diamond = 0;  // the paid ones
    int Exp = 0;      // within the current rank
    // Slots bought so far.
    int ExpandBuildingGridNum = 0, ExpandBuildingMaterialGridNum = 0, ExpandClothesGridNum = 0,
        ExpandClothesMaterialGridNum = 0, ExpandCookingGridNum = 0, ExpandCookingMaterialGridNum = 0,
        ExpandCookingShareGridNum = 0;
    int FreeDiamond = 0, FriendPoint = 0, GachaPoint = 0, ID = 0;
    bool IsSetMigrationPw = false, IsShowBirthday = false;
    std::int64_t LastLoginAt = 0, LastLoginBonusAt = 0;
    std::string Name;
    int NewcomerLoginCount = 0;
    EPlayerAvatar ProfilePhoto{};
    int Rank = 0;
    std::string FriendId;  // what other players see and search for
    std::int64_t SignUpAt = 0;
    int SpecialLoginCount = 0, Status = 0, TotalLoginCount = 0;
    std::int64_t TutorialEndTime = 0;
    std::string TutorialInfo;
    int TutorialStep = 0;
    std::string Uuid;  // the key to the account: never show or log it
    std::string SnsId;
    int MPlayerTitleId = 0;
    DESCRIBED
};

}  // namespace ZQ::API
