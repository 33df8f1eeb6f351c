// The error codes with which the server refuses a request.
#pragma once
#include <string>

namespace standin {

enum Code {
    Success = 0,
    BadRequest = 1,
    Unauth = 3,
    OneTimeToken = 6,
    RequestParamError = 90,
    DateTimeInvalid = 97,
    LackCoin = 100,
    LackDiamond = 102,
    LackClothingTicket = 103,
    LackGachaTicket = 104,
    UserOrPasswordError = 105,
    UserNotExist = 106,
    BirthdayForPayAlreadyExist = 109,
    MaxCoinLimit = 111,
    MaxDiamondLimit = 112,
    LackGachaPoint = 113,
    ResourceTypeError = 200,
    ResourceCountError = 201,
    ResourceIdError = 202,
    ResourceNotEnough = 203,
    ClothesMaterialCapUpperLimit = 301,
    CookingMaterialCapUpperLimit = 303,
    BuildingMaterialCapUpperLimit = 305,
    ClothesGridUpperLimit = 306,
    ClothesMaterialGridUpperLimit = 307,
    CookingGridUpperLimit = 308,
    CookingMaterialGridUpperLimit = 309,
    BuildingGridUpperLimit = 310,
    BuildingMaterialGridUpperLimit = 311,
    ClothesMaterialCapLack = 313,
    CookingMaterialCapLack = 315,
    BuildingMaterialCapLack = 317,
    ClothesGridLack = 318,
    ClothesMaterialGridLack = 319,
    CookingGridLack = 320,
    CookingMaterialGridLack = 321,
    BuildingGridLack = 322,
    BuildingMaterialGridLack = 323,
    MaterialLack = 324,
    ProductionAlready = 325,
    ProductionNotReady = 326,
    CannotProduction = 327,
    NotReachRequiredRank = 328,
    ResourceUpperLimit = 329,
    ProductionLimit = 330,
    GoodsLack = 333,
    CardDeckGroupMax = 400,
    CardDeckType = 401,
    CardDeckNotCoolDown = 402,
    CardDeckCardRepeatSet = 403,
    CardDeckSkillsAlreadyExpire = 404,
    CardDeckSkillsNotExpire = 405,
    CardDeckNotIncludedSkills = 406,
    CardEvolutionMaxLimit = 450,
    GachaLimitAfterRegister = 550,
    GachaLimitCount = 551,
    GachaStepError = 552,
    GachaStepNotFirst = 553,
    ReceiptIsAlreadyUsed = 560,
    BadSignature = 570,
    BadPlatform = 572,
    ExceededPurchasesTimes = 573,
    PreShopNotReachUpperLimit = 574,
    NotUnlock = 580,
    SysPresentRepeatReceive = 690,
    SysPresentInvalid = 691,
};

// Thrown by a rule that refuses: nothing of the request is carried out.
struct Refused {
    int code;
    std::string why;  // for whoever develops the client
};

}  // namespace standin
