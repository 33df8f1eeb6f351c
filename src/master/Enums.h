// The enumerations that are columns of the game tables. A cell holds a name or its number.
#pragma once
#include "engine/core/Describe.h"

namespace ZQ {

// What a resource is. With an id and an amount it names anything that the game gives or takes.
enum class EResourceType {
    Error = 0,
    IllustCard = 10,
    MagicCard = 11,
    Goods = 30,
    Material = 31,
    Recipe = 32,
    TownDecoration = 33,
    Effect = 34,
    CostumeTicket = 35,
    GachaTicket = 36,
    Story = 37,
    Diamond = 60,
    Coin = 61,
    EventItem = 62
};
DESCRIBED_ENUM(EResourceType)

// The worlds that cards, stories and costumes come from.
enum class ESeries { Error = 0, Vessic = 1, Nelia = 2, Clear = 3 };
DESCRIBED_ENUM(ESeries)

// What is made in the town.
enum class EProductionCategory { None = 0, Cooking = 1, Furniture = 2, Costume = 3 };
DESCRIBED_ENUM(EProductionCategory)

// How rare a card is.
enum class ECardRarity { Error = 0, R = 1, SR = 2, SSR = 3 };
DESCRIBED_ENUM(ECardRarity)

// What a card's skill works on: experience, coins, or the time or yield of some making.
enum class ECardSkill {
    None = 0,
    Exp = 1,
    Coin = 2,
    CostumeCraftTime = 4,
    CookingCraftAmount = 5,
    CookingCraftTime = 6,
    FurnitureCraftTime = 8,
    AllCraftTime = 10,
    CookingProductionAmount = 11,
    CookingProductionTime = 12,
    CostumeProductionAmount = 13,
    CostumeProductionTime = 14,
    FurnitureProductionAmount = 15,
    FurnitureProductionTime = 16,
    AllProductionAmount = 17,
    AllProductionTime = 18,
    Event = 90
};
DESCRIBED_ENUM(ECardSkill)

// The colour in which a divination shines.
enum class EDivinationResultEffectType { Error = 0, White = 1, Yellow = 2, Rainbow = 3 };
DESCRIBED_ENUM(EDivinationResultEffectType)

// Whether a character can be called to the player's room.
enum class ECallCharacter { Always = 0, Enable = 1, Disable = 2 };
DESCRIBED_ENUM(ECallCharacter)

// The expressions of a character's face.
enum class ECharacterFace {
    None = 0,
    Normal = 1,
    Smile_A = 2,
    Smile_B = 3,
    Blush = 4,
    Suprrise = 5,
    Trouble = 6,
    Sad = 7,
    Serious = 8,
    Angry = 9,
    Comical = 10,
    Pinch = 11
};
DESCRIBED_ENUM(ECharacterFace)

// The kinds of materials; the hundreds are the production category.
enum class EMaterialType {
    All = 0,
    CookingIngredient = 102,
    CookingSpice = 103,
    FurnitureParts = 202,
    FurnitureFixture = 203,
    CostumeFabric = 303,
    CostumeThread = 304,
    CostumeButton = 305,
    CostumeFlair = 306
};
DESCRIBED_ENUM(EMaterialType)

// How often a limit of production starts anew.
enum class EProductionLimitType { None = 0, Daily = 1, Weekly = 2 };
DESCRIBED_ENUM(EProductionLimitType)

// The tab that goods are listed under; the hundreds are the production category.
enum class EUIGoodsCategory {
    Error = 0,
    AllCooking = 100,
    Western = 101,
    Japanese = 102,
    Chinese = 103,
    Dessert = 104,
    Drink = 105,
    Table = 201,
    Sofa = 202,
    Closet = 203,
    Bed = 204,
    Knicknacks = 205,
    Electronics = 206,
    Wall = 207,
    Floor = 208,
    Everyday = 301,
    Battle = 302,
    Uniform = 303
};
DESCRIBED_ENUM(EUIGoodsCategory)

// Where a piece of furniture goes; Table is on top of another.
enum class EFurnitureAttribute { None = 0, Table = 1, Floor = 2, Wall = 3 };
DESCRIBED_ENUM(EFurnitureAttribute)

// What may stand on a piece of furniture.
enum class EFurnitureUpSet { None = 0, Table = 1, All = 2 };
DESCRIBED_ENUM(EFurnitureUpSet)

// The kinds of furniture.
enum class EFurnitureType {
    None = 0,
    Floor = 1,
    Wallpaper = 2,
    Bed = 3,
    Cushion = 4,
    Sofa = 5,
    LowTable = 6,
    Chair = 7,
    Desk = 8,
    DiningTable = 9,
    Chest = 10,
    LowBoard = 11,
    StationaryTV = 12,
    WallDecoration = 13,
    Lamp = 14,
    FloorLights = 15,
    Bookshelf = 16,
    WallClock = 17,
    Accessory = 18,
    PlushDoll = 19,
    FoliagePlant = 20,
    Rug = 21,
    Partition = 22,
    Food = 23,
    SeatChair = 24,
    Storage = 124,
    Decor = 125,
    Bedding = 126
};
DESCRIBED_ENUM(EFurnitureType)

// What an effect item acts on.
enum class EEffectType { Error = 0, DeckCoolTime = 1 };
DESCRIBED_ENUM(EEffectType)

// How an effect's value counts.
enum class EEffectValueType { Error = 0, Value = 1, Percent = 2 };
DESCRIBED_ENUM(EEffectValueType)

// The kinds of gacha.
enum class EGachaType { Error = 0, Normal = 1, Stepup = 2, Beginner = 3 };
DESCRIBED_ENUM(EGachaType)

// One draw or several at once.
enum class EGachaTurnType { Error = 0, Single = 1, Multi = 2 };
DESCRIBED_ENUM(EGachaTurnType)

// How often a discount can be had.
enum class EGachaDiscountResetType { None = 0, OneTimeOnly = 1, OnceDaily = 2, Unlimited = 3 };
DESCRIBED_ENUM(EGachaDiscountResetType)

// What an event is about: steps and an exchange shop, or a box gacha.
enum class EEventType { Standard = 1, BoxGacha = 2 };
DESCRIBED_ENUM(EEventType)

// The parts of the shop.
enum class EShopCategory { Error = 0, PaymentItem = 1, PumoCoin = 2, GameItems = 3 };
DESCRIBED_ENUM(EShopCategory)

// The parts of the help.
enum class EHelpCategory { All = 0, Tessaly = 1, Deck = 2, Mission = 3 };
DESCRIBED_ENUM(EHelpCategory)

// What a help paragraph holds: a text key or the path of a picture.
enum class EHelpTextType { Text = 0, UrlImage = 1 };
DESCRIBED_ENUM(EHelpTextType)

// How a story is played: as a visual novel or as a staged drama.
enum class EScenarioType { Error = 0, Revane = 1, Chara = 2 };
DESCRIBED_ENUM(EScenarioType)

// When a story is listed: never, always, or once the player has it.
enum class EStoryDisplayType { Ignore = 0, View = 1, GetView = 2 };
DESCRIBED_ENUM(EStoryDisplayType)

// What a character holds in the drama.
enum class EStoryItem {
    NONE = 0,
    WAND_VESSIC = 1,
    WAND_NELIA = 2,
    WAND_CLEAR = 3,
    CARD_VESSIC = 4,
    CARD_NELIA = 5,
    CARD_CLEAR = 6,
    SWORD_KESTIN = 7
};
DESCRIBED_ENUM(EStoryItem)

// The motions that the drama knows. Stories store the numbers.
enum class EStoryCharacterMotion {
    IDLE = 0,
    JUMP = 1,
    ANGRY = 2,
    SAD = 3,
    SMARTPHONE = 4,
    THINK = 6,
    LOOK_AROUND = 10,
    SURPRISE = 11,
    NOD = 12,
    HAND_OVER = 13,
    APPLAUSE = 14,
    WAVE_HANDS = 15,
    EAT = 16,
    DELIGHT = 17,
    SMARTPHONE_EAR = 18,
    CLEAR_IDLE = 99,
    RUN = 100,
    WALK = 101,
    SIT = 102,
    SLEEP = 103,
    FITTING_1 = 201,
    FITTING_2 = 202,
    FITTING_3 = 203,
    FITTING_4 = 204,
    SIT_CHAIR_ACTION_FEMALE = 300,
    SIT_CHAIR_ACTION_MALE = 301,
    CHAIR_LOOK_LEFT = 302,
    CHAIR_LOOK_RIGHT = 303,
    CHAIR_NOD = 304,
    CHAIR_EAT = 305,
    CHAIR_LOOK_LEFT_MALE = 306,
    CHAIR_LOOK_RIGHT_MALE = 307,
    CHAIR_NOD_MALE = 308,
    SIT_GROUND_ACTION = 400,
    SIT_GROUND_IDLE = 401,
    GROUND_LOOK_LEFT = 402,
    GROUND_LOOK_RIGHT = 403,
    GROUND_NOD = 404,
    GROUND_EAT = 405,
    GROUND_DOLL = 406,
    STAND_UP_FROM_GROUND_ACTION = 499,
    USE_CARD = 501,
    SOLO_USE_CARD = 502,
    SOLO_SECURE_01 = 503,
    SOLO_SECURE_02 = 504,
    SECURE = 505,
    CHANGE = 506,
    SOLO_CHANGE_01 = 507,
    SOLO_CHANGE_02 = 508,
    SOLO_CHANGE_03 = 509,
    RELEASE_CLEAR = 510,
    SOLO_RELEASE_CLEAR_01 = 511,
    SOLO_RELEASE_CLEAR_02 = 512,
    SOLO_RELEASE_CLEAR_03 = 513,
    SOLO_RELEASE_CLEAR_04 = 514,
    RELEASE_NELIA = 520,
    SOLO_RELEASE_NELIA_01 = 521,
    SOLO_RELEASE_NELIA_02 = 522,
    SOLO_RELEASE_NELIA_03 = 523,
    RELEASE_VESSIC = 530,
    SOLO_RELEASE_VESSIC_01 = 531,
    SOLO_RELEASE_VESSIC_02 = 532,
    SOLO_RELEASE_VESSIC_03 = 533,
    PUMO_FLOAT = 601,
    PUMO_GROUND = 602,
    PUMO_FLOAT_MOVE = 603,
    PUMO_FLOAT_ARMS = 604,
    PUMO_RISE_UP = 605,
    PUMO_GET_UP = 606,
    LUSANE_CAMERA = 701,
    LUSANE_SHOOTING = 702,
    KESTIN_SWORD = 703,
    BRELLON_FINGERS = 704,
    DORVIK_BOW = 705
};
DESCRIBED_ENUM(EStoryCharacterMotion)

// The kinds of missions.
enum class ETaskType { None = 0, Normal = 1, Story = 2, Card = 3, DayOfTheWeek = 4, Daily = 5, Weekly = 6 };
DESCRIBED_ENUM(ETaskType)

// What a mission's condition asks for.
enum class ETaskConditionType {
    Error = 0,
    PlayerRank = 100003,
    TimeSetting = 100004,
    ResItemHold = 100005,
    CallCharacter = 100006,
    GetPlayerExperienceValue = 100007,
    DivineWithCard = 100008,
    SpecifiedComsumptionBuyMultiItem = 100011,
    SpecifiedComsumptionBuyItem = 100012,
    ActivateNuvoPhoto = 100013,
    VisitCharacterRoom = 100100,
    ChangeCostume = 103001,
    FurnitureTypeMyRoom = 103011,
    TasteFurnitureMyRoom = 103012,
    CustomizeMyRoom = 103370,
    TasteFurnitureFloorMyRoom = 103371,
    TasteFurnitureWallMyRoom = 103372,
    TasteFurnitureFloorWallMyRoom = 103373,
    TownDecoSetting = 103380,
    VisitTownDecoration = 103390,
    GetPumoCoin = 106101,
    CreateCookingCount = 183001,
    CreateFurnitureCount = 183002,
    CreateCostumeCount = 183003,
    CraftCookingMaterialCount = 183101,
    CraftFurnitureMaterialCount = 183102,
    CraftCostumeMaterialCount = 183103,
    ClearTask = 200002,
    CreateCookingGoods = 213001,
    CreateCostume = 213002,
    CreateFurniture = 213003,
    EnhancedCardSpecifiedRarity = 221000,
    EnhancedCardSpecifiedCard = 221001,
    HelpCooking = 223001,
    SpecifiedProductionMaterialAndGoods = 230000,
    IllustCardHold = 251000,
    IllustCardAnyOneHold = 251002,
    MagicCardHold = 251100,
    CostumeHold = 253003,
    ReadStory = 253700,
    SpecifiedProduction = 273000,
    ProductionMaterial = 273100,
    IllustCardKind = 281000,
    MagicCardKind = 281100,
    GoodCount = 300001,
    DeliveryCookingGoods = 323001,
    DeliveryFurniture = 323003,
    DeliveryMaterial = 323100,
    VisitFriendRoom = 400001,
    PresentItemCountCharacter = 401001,
    PresentItemTimesCharacter = 401002,
    PresentSpecifiedItemCountCharacter = 401003,
    HoldMaterialVisitTownDecoration = 503100,
    HoldGoodsVisitTownDecoration = 503200
};
DESCRIBED_ENUM(ETaskConditionType)

// Who speaks a mission's hint.
enum class ETaskNotificationType { PumoAnime = 1 };
DESCRIBED_ENUM(ETaskNotificationType)

// How often an achievement starts anew.
enum class EAchievementType { Error = 0, Daily = 1, Weekly = 2, Infinity = 3 };
DESCRIBED_ENUM(EAchievementType)

// What an achievement counts. The server's counters carry the numbers in their names.
enum class EAchievementConditionType {
    Login = 100001,
    RegisterElapsedTime = 100002,
    Rank = 100003,
    FriendCount = 100010,
    HelpCooking = 100011,
    GetPumoCoin = 106101,
    DailyAchievementClearCount = 110001,
    WeeklyAchievementClearCount = 110002,
    PumoCoinGachaCount = 120001,
    GachaCount = 120002,
    MaterialProductionCount = 173100,
    CookingMaterialProductionCount = 173101,
    FurenitureMaterialProductionCount = 173102,
    CostumeMaterialProductionCount = 173103,
    CraftCOunt = 183000,
    CookingCraftCount = 183001,
    FurnitureCraftCount = 183002,
    CostumeCraftCount = 183003,
    IllustCardKindAcquisition = 191001,
    SSR_IllustCardEvolutionCount = 191002,
    SR_IllustCardEvolutionCount = 191003,
    R_IllustCardEvolutionCount = 191004,
    MagicCardKindAcquisition = 191101,
    CookingKindAcquisition = 193001,
    FurnitureKindAcquisition = 193002,
    CostumeKindAcquisition = 193003,
    TaskClearCount = 200001,
    StoryClear = 213700,
    GoodsDo = 300001,
    GoodsToBe = 300002,
    FriendIntimacy = 400101,
    FriendsIntimacyMax = 400102,
    CharacterImtimacy = 400201,
    CharactersIntimacyMax = 400202,
    CharacterID01Intimacy = 400301,
    CharacterID02Intimacy = 400302,
    CharacterID03Intimacy = 400303,
    CharacterID04Intimacy = 400304,
    CharacterID05Intimacy = 400305,
    CharacterID06Intimacy = 400306,
    CharacterID07Intimacy = 400307,
    CharacterID08Intimacy = 400308,
    CharacterID09Intimacy = 400309,
    CharacterID10Intimacy = 400310,
    CharacterID11Intimacy = 400311,
    CharacterID12Intimacy = 400312,
    CharacterID13Intimacy = 400313
};
DESCRIBED_ENUM(EAchievementConditionType)

// Where a character stands beside the login bonus.
enum class ELoginBonusPosition { Error = 0, Left = 1 };
DESCRIBED_ENUM(ELoginBonusPosition)

// The kinds of sounds; each has its own volume.
enum class ESoundType { Error = 0, Bgm = 1, Se = 2, Voice = 3, Jingle = 4 };
DESCRIBED_ENUM(ESoundType)

// The looks of a dialog's button: by colour, small (S) and medium (M).
enum class EBtnSprite { CLOSE = 0, PINK = 1, GOLD = 2, S_PINK = 11, S_GOLD = 12, M_PINK = 21, M_GOLD = 22 };
DESCRIBED_ENUM(EBtnSprite)

// What the client does about a refusal of the server.
enum class EErrorProcessType {
    Default = 0,
    Dlg = 1,
    ServerDlg = 2,
    Retry = 11,
    Downloading = 49,
    Store = 97,
    Review = 98,
    ReStart = 99
};
DESCRIBED_ENUM(EErrorProcessType)

// The features that the player can be led to. The hundreds give the scene: 2 the room, 3 the town, 4 the gacha list.
enum class EJump {
    None = 0,
    Shop = 1,
    Task = 2,
    Achievement = 3,
    CharacterCall = 4,
    Friend = 5,
    Event = 6,
    News = 7,
    Memorys = 8,
    NuvoPhoto = 9,
    Divine = 10,
    MyRoom = 200,
    ChangeCostume = 201,
    CustomizeMyRoom = 202,
    Town = 300,
    CreateCooking = 311,
    CreateFurniture = 312,
    CreateCostume = 313,
    CraftCookingMaterial = 321,
    CraftFurnitureMaterial = 322,
    CraftCostumeMaterial = 323,
    Gacha = 400
};
DESCRIBED_ENUM(EJump)

}  // namespace ZQ
