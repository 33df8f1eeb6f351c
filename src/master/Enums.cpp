/*
 * Lists the names of the enumerators for the enumerations that the game tables use. Only names
 * stand here; the numbers are set in the header, and many lists there have gaps, so a place in a
 * list is not a value. In ECardSkill, CostumeCraftTime is at index 3 when counted from zero, yet
 * its number is 4, and Event is at index 16 with the number 90. A new enumerator needs its number
 * in the header and its name here. Names are spelled exactly as in the header, odd ones such as
 * Suprrise and CraftCOunt included.
 */
#include "master/Enums.h"

namespace ZQ {

// A number means something only together with its enumeration. 100011 is
// SpecifiedComsumptionBuyMultiItem as a task condition but HelpCooking as an achievement
// condition, and the task condition HelpCooking is 223001. Floor is 1 as a furniture type, 2 as a
// furniture attribute and 208 as a goods category. Where the hundreds carry a meaning, whole
// division by 100 yields it: CostumeFabric is 303, which gives 3, the number of Costume in
// EProductionCategory. EEventType, ETaskNotificationType and EAchievementConditionType have no
// enumerator for zero, so a zero-initialized value of these matches none of their names.
DESCRIBE_ENUM(EResourceType, Error, IllustCard, MagicCard, Goods, Material, Recipe, TownDecoration, Effect,
              CostumeTicket, GachaTicket, Story, Diamond, Coin, EventItem)
DESCRIBE_ENUM(ESeries, Error, Vessic, Nelia, Clear)
DESCRIBE_ENUM(EProductionCategory, None, Cooking, Furniture, Costume)
DESCRIBE_ENUM(ECardRarity, Error, R, SR, SSR)
DESCRIBE_ENUM(ECardSkill, None, Exp, Coin, CostumeCraftTime, CookingCraftAmount, CookingCraftTime, FurnitureCraftTime,
              AllCraftTime, CookingProductionAmount, CookingProductionTime, CostumeProductionAmount,
              CostumeProductionTime, FurnitureProductionAmount, FurnitureProductionTime, AllProductionAmount,
              AllProductionTime, Event)
DESCRIBE_ENUM(EDivinationResultEffectType, Error, White, Yellow, Rainbow)
DESCRIBE_ENUM(ECallCharacter, Always, Enable, Disable)
DESCRIBE_ENUM(ECharacterFace, None, Normal, Smile_A, Smile_B, Blush, Suprrise, Trouble, Sad, Serious, Angry, Comical,
              Pinch)
DESCRIBE_ENUM(EMaterialType, All, CookingIngredient, CookingSpice, FurnitureParts, FurnitureFixture, CostumeFabric,
              CostumeThread, CostumeButton, CostumeFlair)
DESCRIBE_ENUM(EProductionLimitType, None, Daily, Weekly)
DESCRIBE_ENUM(EUIGoodsCategory, Error, AllCooking, Western, Japanese, Chinese, Dessert, Drink, Table, Sofa, Closet, Bed,
              Knicknacks, Electronics, Wall, Floor, Everyday, Battle, Uniform)
DESCRIBE_ENUM(EFurnitureAttribute, None, Table, Floor, Wall)
DESCRIBE_ENUM(EFurnitureUpSet, None, Table, All)
DESCRIBE_ENUM(EFurnitureType, None, Floor, Wallpaper, Bed, Cushion, Sofa, LowTable, Chair, Desk, DiningTable, Chest,
              LowBoard, StationaryTV, WallDecoration, Lamp, FloorLights, Bookshelf, WallClock, Accessory, PlushDoll,
              FoliagePlant, Rug, Partition, Food, SeatChair, Storage, Decor, Bedding)
DESCRIBE_ENUM(EEffectType, Error, DeckCoolTime)
DESCRIBE_ENUM(EEffectValueType, Error, Value, Percent)
DESCRIBE_ENUM(EGachaType, Error, Normal, Stepup, Beginner)
DESCRIBE_ENUM(EGachaTurnType, Error, Single, Multi)
DESCRIBE_ENUM(EGachaDiscountResetType, None, OneTimeOnly, OnceDaily, Unlimited)
DESCRIBE_ENUM(EEventType, Standard, BoxGacha)
DESCRIBE_ENUM(EShopCategory, Error, PaymentItem, PumoCoin, GameItems)
DESCRIBE_ENUM(EHelpCategory, All, Tessaly, Deck, Mission)
DESCRIBE_ENUM(EHelpTextType, Text, UrlImage)
DESCRIBE_ENUM(EScenarioType, Error, Revane, Chara)
DESCRIBE_ENUM(EStoryDisplayType, Ignore, View, GetView)
DESCRIBE_ENUM(EStoryItem, NONE, WAND_VESSIC, WAND_NELIA, WAND_CLEAR, CARD_VESSIC, CARD_NELIA, CARD_CLEAR, SWORD_KESTIN)
DESCRIBE_ENUM(EStoryCharacterMotion, IDLE, JUMP, ANGRY, SAD, SMARTPHONE, THINK, LOOK_AROUND, SURPRISE, NOD, HAND_OVER,
              APPLAUSE, WAVE_HANDS, EAT, DELIGHT, SMARTPHONE_EAR, CLEAR_IDLE, RUN, WALK, SIT, SLEEP, FITTING_1,
              FITTING_2, FITTING_3, FITTING_4, SIT_CHAIR_ACTION_FEMALE, SIT_CHAIR_ACTION_MALE, CHAIR_LOOK_LEFT,
              CHAIR_LOOK_RIGHT, CHAIR_NOD, CHAIR_EAT, CHAIR_LOOK_LEFT_MALE, CHAIR_LOOK_RIGHT_MALE, CHAIR_NOD_MALE,
              SIT_GROUND_ACTION, SIT_GROUND_IDLE, GROUND_LOOK_LEFT, GROUND_LOOK_RIGHT, GROUND_NOD, GROUND_EAT,
              GROUND_DOLL, STAND_UP_FROM_GROUND_ACTION, USE_CARD, SOLO_USE_CARD, SOLO_SECURE_01, SOLO_SECURE_02, SECURE,
              CHANGE, SOLO_CHANGE_01, SOLO_CHANGE_02, SOLO_CHANGE_03, RELEASE_CLEAR, SOLO_RELEASE_CLEAR_01,
              SOLO_RELEASE_CLEAR_02, SOLO_RELEASE_CLEAR_03, SOLO_RELEASE_CLEAR_04, RELEASE_NELIA, SOLO_RELEASE_NELIA_01,
              SOLO_RELEASE_NELIA_02, SOLO_RELEASE_NELIA_03, RELEASE_VESSIC, SOLO_RELEASE_VESSIC_01,
              SOLO_RELEASE_VESSIC_02, SOLO_RELEASE_VESSIC_03, PUMO_FLOAT, PUMO_GROUND, PUMO_FLOAT_MOVE, PUMO_FLOAT_ARMS,
              PUMO_RISE_UP, PUMO_GET_UP, LUSANE_CAMERA, LUSANE_SHOOTING, KESTIN_SWORD, BRELLON_FINGERS, DORVIK_BOW)
DESCRIBE_ENUM(ETaskType, None, Normal, Story, Card, DayOfTheWeek, Daily, Weekly)
DESCRIBE_ENUM(ETaskConditionType, Error, PlayerRank, TimeSetting, ResItemHold, CallCharacter, GetPlayerExperienceValue,
              DivineWithCard, SpecifiedComsumptionBuyMultiItem, SpecifiedComsumptionBuyItem, ActivateNuvoPhoto,
              VisitCharacterRoom, ChangeCostume, FurnitureTypeMyRoom, TasteFurnitureMyRoom, CustomizeMyRoom,
              TasteFurnitureFloorMyRoom, TasteFurnitureWallMyRoom, TasteFurnitureFloorWallMyRoom, TownDecoSetting,
              VisitTownDecoration, GetPumoCoin, CreateCookingCount, CreateFurnitureCount, CreateCostumeCount,
              CraftCookingMaterialCount, CraftFurnitureMaterialCount, CraftCostumeMaterialCount, ClearTask,
              CreateCookingGoods, CreateCostume, CreateFurniture, EnhancedCardSpecifiedRarity,
              EnhancedCardSpecifiedCard, HelpCooking, SpecifiedProductionMaterialAndGoods, IllustCardHold,
              IllustCardAnyOneHold, MagicCardHold, CostumeHold, ReadStory, SpecifiedProduction, ProductionMaterial,
              IllustCardKind, MagicCardKind, GoodCount, DeliveryCookingGoods, DeliveryFurniture, DeliveryMaterial,
              VisitFriendRoom, PresentItemCountCharacter, PresentItemTimesCharacter, PresentSpecifiedItemCountCharacter,
              HoldMaterialVisitTownDecoration, HoldGoodsVisitTownDecoration)
DESCRIBE_ENUM(ETaskNotificationType, PumoAnime)
DESCRIBE_ENUM(EAchievementType, Error, Daily, Weekly, Infinity)
DESCRIBE_ENUM(EAchievementConditionType, Login, RegisterElapsedTime, Rank, FriendCount, HelpCooking, GetPumoCoin,
              DailyAchievementClearCount, WeeklyAchievementClearCount, PumoCoinGachaCount, GachaCount,
              MaterialProductionCount, CookingMaterialProductionCount, FurenitureMaterialProductionCount,
              CostumeMaterialProductionCount, CraftCOunt, CookingCraftCount, FurnitureCraftCount, CostumeCraftCount,
              IllustCardKindAcquisition, SSR_IllustCardEvolutionCount, SR_IllustCardEvolutionCount,
              R_IllustCardEvolutionCount, MagicCardKindAcquisition, CookingKindAcquisition, FurnitureKindAcquisition,
              CostumeKindAcquisition, TaskClearCount, StoryClear, GoodsDo, GoodsToBe, FriendIntimacy,
              FriendsIntimacyMax, CharacterImtimacy, CharactersIntimacyMax, CharacterID01Intimacy,
              CharacterID02Intimacy, CharacterID03Intimacy, CharacterID04Intimacy, CharacterID05Intimacy,
              CharacterID06Intimacy, CharacterID07Intimacy, CharacterID08Intimacy, CharacterID09Intimacy,
              CharacterID10Intimacy, CharacterID11Intimacy, CharacterID12Intimacy, CharacterID13Intimacy)
DESCRIBE_ENUM(ELoginBonusPosition, Error, Left)
DESCRIBE_ENUM(ESoundType, Error, Bgm, Se, Voice, Jingle)
DESCRIBE_ENUM(EBtnSprite, CLOSE, PINK, GOLD, S_PINK, S_GOLD, M_PINK, M_GOLD)
DESCRIBE_ENUM(EErrorProcessType, Default, Dlg, ServerDlg, Retry, Downloading, Store, Review, ReStart)
DESCRIBE_ENUM(EJump, None, Shop, Task, Achievement, CharacterCall, Friend, Event, News, Memorys, NuvoPhoto, Divine,
              MyRoom, ChangeCostume, CustomizeMyRoom, Town, CreateCooking, CreateFurniture, CreateCostume,
              CraftCookingMaterial, CraftFurnitureMaterial, CraftCostumeMaterial, Gacha)

}  // namespace ZQ
