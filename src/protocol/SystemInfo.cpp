/*
 * Takes in what the server says of its time and of the game's tuning. CurrentTime and the two
 * texts of the fast finish prices are listed with setters, because more depends on them: the
 * game's clock on the one, the price table on the others. The price setters only clear the table;
 * SetTimeResRange has to run after both texts are in place to make it again.
 */
#include "protocol/SystemInfo.h"

#include "frame/time/GameTime.h"
#include "protocol/APIExtension.h"
#include "protocol/GameModel.h"

namespace GameEngine::API::Model {

DESCRIBE(SystemInformation, SystemCode, (CurrentTime, SetCurrentTime), ApiToken, AssetVersion, AppVersion,
         LastNotificationAt)

void SystemInformation::SetCurrentTime(std::int64_t time) {
    constexpr std::int64_t year10000 = 253'402'300'800;
    // A refused time leaves both CurrentTime and the clock as they were. The limit is the first
    // second of year 10000, so 253402300799 is the last one accepted.
    if (time <= 0 || time >= year10000) return;  // says nothing
    CurrentTime = time;
    GameTime::Init(time);
}

}  // namespace GameEngine::API::Model

namespace ZQ::Cost {

DESCRIBE(CRes, Res, Diamond)

}  // namespace ZQ::Cost

namespace ZQ::API {

DESCRIBE(ZQSystemParameter, BuyBagCost, BuyCardDeckCost, BuyGridGoodsCookingCost, BuyGridGoodsFurnitureCost,
         BuyGridGoodsClothesCost, BuyGridMaterialCookingCost, BuyGridMaterialFurnitureCost, BuyGridMaterialClothesCost,
         BuyGridGoodsClothesAddNum, BuyGridGoodsCookingAddNum, BuyGridGoodsFurnitureAddNum,
         BuyGridMaterialCookingAddNum, BuyGridMaterialFurnitureAddNum, BuyGridMaterialClothesAddNum,
         MaterialBagMaxCooking, MaterialBagMaxFurniture, MaterialBagMaxClothes, BuyMaterialBagCookingAddNum,
         BuyMaterialBagFurnitureAddNum, BuyMaterialBagClothesAddNum, BuyMaterialBagCookingCost,
         BuyMaterialBagFurnitureCost, BuyMaterialBagClothesCost, ProductionGridMaxGoodsCooking,
         ProductionGridMaxGoodsFurniture, ProductionGridMaxGoodsClothes, ProductionGridMaxMaterialCooking,
         ProductionGridMaxMaterialFurniture, ProductionGridMaxMaterialClothes, ShareGridMaxNum,
         BuyShareGridGoodsCookingAddNum, BuyShareGridGoodsCookingCost, DeckEffectDuration, DeckCoolDownInterval,
         MaxFriend, MaxFriendPoint, FriendAttentionRewardCoin, FriendHelpCookingRewardCoin, GameTimeStartAt,
         GameTimeIntervals, MaxAcceptTask, AdvUrl, AssetBundleUrl, (FastFinishCostInfo, SetFastFinishCostInfo),
         (FastFinishCostTimeInfo, SetFastFinishCostTimeInfo), TimeCostRange, CanPayment, DisableGachaIds)
DESCRIBE_MORE(ZQSystemInformation, GameEngine::API::Model::SystemInformation, OneTimeToken, ServerStatus,
              SystemParameter)

std::shared_ptr<ZQSystemParameter> ZQSystemParameter::Parameter() {
    auto* model = ZQGameModel::GetInstance();
    // Null as long as the model, its SystemInfo or the parameters in it are missing, so callers
    // have to check.
    return model && model->SystemInfo ? model->SystemInfo->SystemParameter : nullptr;
}

void ZQSystemParameter::SetTimeResRange() {
    const auto prices = Utility::APIExtension::ToIntArray(FastFinishCostInfo);
    const auto times = Utility::APIExtension::ToIntArray(FastFinishCostTimeInfo);
    std::vector<Cost::CRes> points;
    // Times and prices are paired by position, and what the longer list has beyond the shorter is
    // left out. Times "60,120,300" with prices "10,20" give the points (60, 10) and (120, 20).
    for (std::size_t i = 0; i < std::min(prices.size(), times.size()); ++i)
        points.push_back(Cost::CRes::Set(times[i], prices[i]));
    TimeCostRange = std::move(points);
}

// A table of old prices would have the player confirm one and pay another.
void ZQSystemParameter::SetFastFinishCostInfo(std::string text) {
    // The same text again keeps the table that was made of it.
    if (text == FastFinishCostInfo) return;
    FastFinishCostInfo = std::move(text);
    TimeCostRange = {};
}
void ZQSystemParameter::SetFastFinishCostTimeInfo(std::string text) {
    if (text == FastFinishCostTimeInfo) return;
    FastFinishCostTimeInfo = std::move(text);
    // Either text can change alone, and the table is made of both, so each setter clears it.
    TimeCostRange = {};
}

// Stands still between answers, since it is made of the last time that was accepted and not of the
// running clock.
DateTime ZQSystemInformation::CurrentDateTime() const { return GameEngine::GameTime::TimestampToDateTime(CurrentTime); }

}  // namespace ZQ::API
