// What the server says of itself and of the game's tuning, with any answer.
#pragma once
#include "frame/time/Date.h"
#include "protocol/Records.h"

namespace GameEngine::API::Model {

struct SystemInformation {
    int SystemCode = 0;
    std::int64_t CurrentTime = 0;
    std::string ApiToken, AssetVersion, AppVersion;
    std::int64_t LastNotificationAt = 0;  // when the latest news appeared

    void SetCurrentTime(std::int64_t time);  // the game's clock follows
    DESCRIBED
};

}  // namespace GameEngine::API::Model

namespace ZQ::Cost {

// A point of the price table for finishing at once: so many diamonds for so many seconds.
struct CRes {
    std::int64_t Res = 0, Diamond = 0;
    static CRes Set(std::int64_t res, std::int64_t diamond) { return {res, diamond}; }
    DESCRIBED
};

}  // namespace ZQ::Cost

namespace ZQ::API {

// The tuning values. Lists are texts of whole numbers with commas between them.
struct ZQSystemParameter {
    int BuyBagCost = 0;
    std::string BuyCardDeckCost;
    // The price of the next slot, an entry for each slot that was bought before.
    std::string BuyGridGoodsCookingCost, BuyGridGoodsFurnitureCost, BuyGridGoodsClothesCost, BuyGridMaterialCookingCost,
        BuyGridMaterialFurnitureCost, BuyGridMaterialClothesCost;
    // How many slots one purchase adds.
    int BuyGridGoodsClothesAddNum = 0, BuyGridGoodsCookingAddNum = 0, BuyGridGoodsFurnitureAddNum = 0,
        BuyGridMaterialCookingAddNum = 0, BuyGridMaterialFurnitureAddNum = 0, BuyGridMaterialClothesAddNum = 0;
    int MaterialBagMaxCooking = 0, MaterialBagMaxFurniture = 0, MaterialBagMaxClothes = 0;
    int BuyMaterialBagCookingAddNum = 0, BuyMaterialBagFurnitureAddNum = 0, BuyMaterialBagClothesAddNum = 0;
    int BuyMaterialBagCookingCost = 0, BuyMaterialBagFurnitureCost = 0, BuyMaterialBagClothesCost = 0;
    int ProductionGridMaxGoodsCooking = 0, ProductionGridMaxGoodsFurniture = 0, ProductionGridMaxGoodsClothes = 0;
    int ProductionGridMaxMaterialCooking = 0, ProductionGridMaxMaterialFurniture = 0,
        ProductionGridMaxMaterialClothes = 0;
    int ShareGridMaxNum = 0, BuyShareGridGoodsCookingAddNum = 0;
    std::string BuyShareGridGoodsCookingCost;
    int DeckEffectDuration = 0;  // minutes
    int DeckCoolDownInterval = 0, MaxFriend = 0, MaxFriendPoint = 0;
    int FriendAttentionRewardCoin = 0, FriendHelpCookingRewardCoin = 0;
    int GameTimeStartAt = 0;  // the hour, UTC, at which a day of the game begins
    int GameTimeIntervals = 0, MaxAcceptTask = 0;
    std::string AdvUrl, AssetBundleUrl;
    std::string FastFinishCostInfo, FastFinishCostTimeInfo;
    List<Cost::CRes> TimeCostRange;
    bool CanPayment = false;
    std::string DisableGachaIds;

    // Of the model; none before the first answer that brings them.
    static std::shared_ptr<ZQSystemParameter> Parameter();
    // Makes TimeCostRange of the two lists of prices and times.
    void SetTimeResRange();
    void SetFastFinishCostInfo(std::string text);
    void SetFastFinishCostTimeInfo(std::string text);
    DESCRIBED
};

struct ZQSystemInformation : GameEngine::API::Model::SystemInformation {
    std::string OneTimeToken;
    int ServerStatus = 0;
    std::shared_ptr<ZQSystemParameter> SystemParameter;

    DateTime CurrentDateTime() const;
    DESCRIBED
};

}  // namespace ZQ::API
