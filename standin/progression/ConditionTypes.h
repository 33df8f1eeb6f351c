// The types of conditions that missions and achievements have. A table's cell holds the name or the number.
#pragma once
#include "standin/Tables.h"

// clang-format off
#define TASK_CONDITIONS(X) \
    X(PlayerRank, 100003) X(TimeSetting, 100004) X(ResItemHold, 100005) X(CallCharacter, 100006) \
    X(GetPlayerExperienceValue, 100007) X(DivineWithCard, 100008) X(SpecifiedComsumptionBuyMultiItem, 100011) \
    X(SpecifiedComsumptionBuyItem, 100012) X(ActivateNuvoPhoto, 100013) X(VisitCharacterRoom, 100100) \
    X(ChangeCostume, 103001) X(FurnitureTypeMyRoom, 103011) X(TasteFurnitureMyRoom, 103012) \
    X(CustomizeMyRoom, 103370) X(TasteFurnitureFloorMyRoom, 103371) X(TasteFurnitureWallMyRoom, 103372) \
    X(TasteFurnitureFloorWallMyRoom, 103373) X(TownDecoSetting, 103380) X(VisitTownDecoration, 103390) \
    X(GetPumoCoin, 106101) X(CreateCookingCount, 183001) X(CreateFurnitureCount, 183002) \
    X(CreateCostumeCount, 183003) X(CraftCookingMaterialCount, 183101) X(CraftFurnitureMaterialCount, 183102) \
    X(CraftCostumeMaterialCount, 183103) X(ClearTask, 200002) X(CreateCookingGoods, 213001) \
    X(CreateCostume, 213002) X(CreateFurniture, 213003) X(EnhancedCardSpecifiedRarity, 221000) \
    X(EnhancedCardSpecifiedCard, 221001) X(HelpCooking, 223001) X(SpecifiedProductionMaterialAndGoods, 230000) \
    X(IllustCardHold, 251000) X(IllustCardAnyOneHold, 251002) X(MagicCardHold, 251100) X(CostumeHold, 253003) \
    X(ReadStory, 253700) X(SpecifiedProduction, 273000) X(ProductionMaterial, 273100) X(IllustCardKind, 281000) \
    X(MagicCardKind, 281100) X(GoodCount, 300001) X(DeliveryCookingGoods, 323001) X(DeliveryFurniture, 323003) \
    X(DeliveryMaterial, 323100) X(VisitFriendRoom, 400001) X(PresentItemCountCharacter, 401001) \
    X(PresentItemTimesCharacter, 401002) X(PresentSpecifiedItemCountCharacter, 401003) \
    X(HoldMaterialVisitTownDecoration, 503100) X(HoldGoodsVisitTownDecoration, 503200)

// The spelling is a key as well as an identifier: TypeOf matches a cell's text against it letter
// for letter, so a respelled entry would no longer be found for rows that hold the old name. A
// number identifies a condition within its own list alone: 300001 is GoodsDo here and GoodCount
// among the task conditions, while HelpCooking is 100011 here and 223001 there.
#define ACHIEVEMENT_CONDITIONS(X) \
    X(Login, 100001) X(RegisterElapsedTime, 100002) X(Rank, 100003) X(FriendCount, 100010) X(HelpCooking, 100011) \
    X(GetPumoCoin, 106101) X(DailyAchievementClearCount, 110001) X(WeeklyAchievementClearCount, 110002) \
    X(PumoCoinGachaCount, 120001) X(GachaCount, 120002) X(MaterialProductionCount, 173100) \
    X(CookingMaterialProductionCount, 173101) X(FurenitureMaterialProductionCount, 173102) \
    X(CostumeMaterialProductionCount, 173103) X(CraftCOunt, 183000) X(CookingCraftCount, 183001) \
    X(FurnitureCraftCount, 183002) X(CostumeCraftCount, 183003) X(IllustCardKindAcquisition, 191001) \
    X(SSR_IllustCardEvolutionCount, 191002) X(SR_IllustCardEvolutionCount, 191003) \
    X(R_IllustCardEvolutionCount, 191004) X(MagicCardKindAcquisition, 191101) X(CookingKindAcquisition, 193001) \
    X(FurnitureKindAcquisition, 193002) X(CostumeKindAcquisition, 193003) X(TaskClearCount, 200001) \
    X(StoryClear, 213700) X(GoodsDo, 300001) X(GoodsToBe, 300002) X(FriendIntimacy, 400101) \
    X(FriendsIntimacyMax, 400102) X(CharacterImtimacy, 400201) X(CharactersIntimacyMax, 400202) \
    X(CharacterID01Intimacy, 400301) X(CharacterID02Intimacy, 400302) X(CharacterID03Intimacy, 400303) \
    X(CharacterID04Intimacy, 400304) X(CharacterID05Intimacy, 400305) X(CharacterID06Intimacy, 400306) \
    X(CharacterID07Intimacy, 400307) X(CharacterID08Intimacy, 400308) X(CharacterID09Intimacy, 400309) \
    X(CharacterID10Intimacy, 400310) X(CharacterID11Intimacy, 400311) X(CharacterID12Intimacy, 400312) \
    X(CharacterID13Intimacy, 400313)
// clang-format on

namespace standin {

// Makes an enumerator of each pair; the comma that it leaves after the last one is legal in an
// enum. It is undefined again below so that it does not reach the files that include this header,
// while the two lists stay defined for ConditionTypes.cpp to expand into maps.
#define MEMBER(name, number) name = number,
namespace task {
// Unscoped, so that its values compare directly with the int from TypeOf. The namespace keeps
// names that both lists use, such as GetPumoCoin, from clashing.
enum Type { TASK_CONDITIONS(MEMBER) };
// An int rather than a Type, since a cell may hold a number that is in no list. Code that chooses
// by it needs an answer for such a number too.
int TypeOf(const Row& condition);
}  // namespace task

namespace achievement {
// Expanded from its list, so a pair added there gains its enumerator here and its map entry in
// ConditionTypes.cpp together.
enum Type { ACHIEVEMENT_CONDITIONS(MEMBER) };
int TypeOf(const Row& row);
}  // namespace achievement
#undef MEMBER

}  // namespace standin
