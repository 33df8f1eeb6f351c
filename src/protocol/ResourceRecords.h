// Records of what actions give, and of presents that wait for the player.
#pragma once
#include "master/GoodsRows.h"
#include "master/Row.h"
#include "protocol/Enums.h"
#include "protocol/Records.h"
#include "protocol/cards/MCardInfo.h"

// One resource that an action gave. One that the player cannot hold is turned into another.
struct ResourceChangeInfo {
    int GetResType = 0, GetResId = 0, GetAmount = 0;
    bool IsChange = false;
    int ChangeResType = 0, ChangeResId = 0, ChangeAmount = 0;
    int RealGetAmount = 0;

    // None for anything but a card.
    std::shared_ptr<ZQ::GetCardInfo> GetCardInfo(bool isRarityUp) const;
    DESCRIBED
};

namespace ZQ::Rank {

// One reward of a new player rank.
struct RankRewardResChange {
    EResourceType GetResType{};
    int GetResId = 0, GetAmount = 0, RealGetAmount = 0;
    bool IsChange = false;
    EResourceType ChangeResType{};
    int ChangeResId = 0, ChangeAmount = 0, AfterChangeAmount = 0;
    DESCRIBED
};

}  // namespace ZQ::Rank

namespace ZQ {

// What a finished production yielded.
struct ResourceInfo {
    int Mid = 0;
    EResourceType MResourceId{};
    int Count = 0;

    // None, and a complaint, for a resource of another kind.
    Row<ZQ::MGoods> MGoods() const;
    Row<ZQ::MMaterial> MMaterial() const;
    EProductionType ProductionType() const;
    DESCRIBED
};

}  // namespace ZQ

// A present in the present box.
struct PlayerPresentInfo {
    int ID = 0;
    std::string Uuid, Title, Content;
    int PresentType = 0;
    ZQ::EResourceType ResType{};
    int ResId = 0, ResCount = 0;
    std::int64_t CreatedAt = 0, EndTime = 0;  // from EndTime on it is gone
    DESCRIBED
};

// A present that was received earlier.
struct LogReceivedPresentInfo {
    int ID = 0;
    std::string PresentUuid, Title, Content;
    int PresentType = 0;
    ZQ::EResourceType ResType{};
    int ResId = 0, ResCount = 0;
    bool IsReceive = false;
    std::int64_t CreatedAt = 0, UpdatedAt = 0, EndTime = 0;
    DESCRIBED
};

// What came of collecting several presents at once.
struct PlayerPresentMultiInfo {
    struct FailIdsInfo {
        std::string FailId;
        int ErrorCode = 0;
        std::string ErrorTitle, ErrorText;
        DESCRIBED
    };
    int ID = 0;
    List<std::string> SuccessIds;
    Records<FailIdsInfo> FailIds;
    Records<ResourceChangeInfo> ResourceChange;
    DESCRIBED
};

// How many days of a login bonus the player has had.
struct LoginBonusHistoryInfo {
    int MLoginBonusId = 0, Count = 0;
    DESCRIBED
};

// All login bonuses that the player has had.
struct LoginBonusInfo {
    Records<LoginBonusHistoryInfo> LoginBonusHistoryList;
    DESCRIBED
};

// On which days of a login bonus the player came.
struct LoginBonusDaysInfo {
    int MId = 0;
    List<int> Days;
    DESCRIBED
};
