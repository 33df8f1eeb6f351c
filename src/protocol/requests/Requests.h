// All requests that the game server knows, by area: the class, its path and its fields (see ZQApiLogic for how they
// take the arguments), and what it does without.
#pragma once
#include "protocol/requests/ZQApiLogic.h"

// Writes a request class that adds only its path and its list of fields to ZQApiLogic.
// SetTitleAPI, for example, becomes a class whose constructor hands on the key,
// "game/player/setTitle" and the list {"mPlayerTitleId"}; without further arguments the list is
// {}. A request that needs its own InitParams or OnSuccess is written out by hand, because the
// macro leaves no room for members. The closing semicolon is part of the macro, so its uses have
// none.
#define REQUEST(Name, path, ...)                                         \
    class Name : public ZQApiLogic {                                     \
      public:                                                            \
        explicit Name(Key key) : ZQApiLogic(key, path, {__VA_ARGS__}) {} \
    };
// The flags stand first, because the fields take up the open end of the arguments. Several are
// joined with |, as in WaitUI | ApiInfoClean: after a comma the second flag would be taken for the
// class name. Some classes differ from another only in their flags, such as DivineLogic and
// IllustCardDivineApi, which share path and fields.
#define REQUEST_WITHOUT(without, Name, path, ...)                                 \
    class Name : public ZQApiLogic {                                              \
      public:                                                                     \
        explicit Name(Key key) : ZQApiLogic(key, path, {__VA_ARGS__}, without) {} \
    };

namespace ZQ::API {

// ---- account, system, profile ----

REQUEST_WITHOUT(WaitUI | ApiInfoClean, SystemInfoLogic, "system_info")
// Keeps the new account's id before anything else happens.
class SignUpAPI : public ZQApiLogic {
  public:
    explicit SignUpAPI(Key key) : ZQApiLogic(key, "player/signUp", {"platform=3", "birthday=1-1"}) {}

  protected:
    // True when there is nothing to store or the new id was stored. False only when storing
    // failed, and then the question with the restart has already been handed to the hooks.
    bool OnSuccess() override;
};
// Fails without a player: there would be nothing to do for whoever has signed in.
class SignInAPI : public ZQApiLogic {
  public:
    // ErrorRoutes compares this path as text: an ErrorCodeUnauth here is left to the caller
    // instead of going the way of the table. A new path has to be changed there too.
    explicit SignInAPI(Key key) : ZQApiLogic(key, "player/signIn") {}

  protected:
    // Sets isSignedIn from the merged answer. Without a player it calls OnError itself with
    // BrokenAnswer and returns false, so that an exchange that went well still ends as a failure.
    bool OnSuccess() override;
};
// The paths of QueryInfoByPassApi and SetPasswordApi also stand as text in ErrorRoutes, where
// ErrorCodeRequestParamError is final for these two, so path and check have to change together.
// The empty first entry in GetRoleClothingAPI holds a place: mCharacterId stays second in the
// list.
REQUEST(QueryInfoByPassApi, "player/queryInfoByPass", "migrationPw", "friendId")
REQUEST(GetPlayerInfoBySNSTokenApi, "player/queryInfoBySns", "snsId")
REQUEST(GetRoleClothingAPI, "player/getRoleClothing", "", "mCharacterId")
REQUEST(BindSNSApi, "game/player/bindSns", "isUnBind", "snsId", "snsIconUrl=")
REQUEST(SetPasswordApi, "game/player/setPassword", "migrationPw")
REQUEST_WITHOUT(WaitUI, UpdateBaseInfoAPI, "game/player/playerUpdateBaseInfo", "name", "birthday", "comment",
                "profilePhoto")
REQUEST(PlayerUpdateBirthdayForPay, "game/player/playerUpdateBirthdayForPay", "birthdayForPay")
REQUEST(SetTitleAPI, "game/player/setTitle", "mPlayerTitleId")
REQUEST_WITHOUT(WaitUI, QueryTitleAPI, "game/player/queryTitle")
REQUEST_WITHOUT(ApiInfoClean, UpdateTutorialStep, "game/player/updateTutorialStep", "step")
REQUEST_WITHOUT(WaitUI, ChangeClothingAPI, "game/player/changeClothing", "mGoodsId", "mCharacterId")
REQUEST_WITHOUT(WaitUI, SetFavouriteClothingApi, "game/player/setFavouriteClothing", "mGoodsId", "isFavourite#")

// ---- production ----

REQUEST(ProductionCookingApiLogic, "game/production/cooking", "mGoodsRecipeId")
REQUEST(ProductionFurnitureApiLogic, "game/production/building", "mGoodsRecipeId")
REQUEST_WITHOUT(WaitUI, ProductionClothingApiLogic, "game/production/clothing", "mCostumeRecipeId")
// Takes a material, and how often it is to be made if the player has chosen that.
class ProductionMaterialApiLogic : public ZQApiLogic {
  public:
    explicit ProductionMaterialApiLogic(Key key) : ZQApiLogic(key, "game/production/material", {"mId"}) {}

  protected:
    // Lets the base take the arguments first, then adds productionCount if there are exactly two:
    // material 7 with a count of 3 sends the count, material 7 alone does not.
    void InitParams(const ApiArgs& args) override;
};
// GetMaterialApiLogic and GetMaterialApiLogicHideWaitUI go to one path, and the queue compares
// paths, not classes or fields: while one is last in the queue the other is refused, even for
// different ids. The same holds for the three sell requests and the deck updates further down.
REQUEST(CancelProductionApiLogic, "game/production/cancelProduct", "productionInfoDBId")
REQUEST_WITHOUT(WaitUI, FastFinishApiLogic, "game/production/fastFinishProduct", "productionInfoDBId")
REQUEST(GetGoodsApiLogic, "game/production/getGoods", "productionInfoDBId")
REQUEST(GetMaterialApiLogic, "game/production/getMaterial", "productionInfoDBIds")
REQUEST_WITHOUT(WaitUI, GetMaterialApiLogicHideWaitUI, "game/production/getMaterial", "productionInfoDBIds")
REQUEST(ExpandSlotApiLogic, "game/production/expandSlot", "category", "isMaterial#")

// ---- material box ----

REQUEST(BuyCapacityApi, "game/materialBag/buyCap", "goodsCategory", "isGoods")
REQUEST(BuyMaterialCapacityApi, "game/materialBag/buyCap", "goodsCategory", "isGoods=0")
REQUEST(SellItemApi, "game/materialBag/sell", "resType", "mid", "count")
REQUEST(SellMaterialApi, "game/materialBag/sell", "resType=31", "mid", "count")
REQUEST(SellRecipeApi, "game/materialBag/sell", "resType=32", "mid", "count")

// ---- cooking together ----

namespace PariCooking {

// Paths and field names are part of what the server is asked, so a spelling such as
// queryShareGirdInfo can be changed only together with the server. The class names matter on this
// side alone.
REQUEST(ShareCooking, "game/together/shareCooking", "mPartyRecipeId", "friendCost", "friendId")
REQUEST(GetShareCooking, "game/together/getShareCooking", "playerShareCookingInfoId")
REQUEST(FastFinishShareCooking, "game/together/fastFinishShareCooking", "playerShareCookingInfoDBId")
REQUEST(ExpandShareSlot, "game/together/expandShareSlot")
REQUEST(GetShareSlotInfo, "game/together/queryShareGirdInfo")
REQUEST(QueryOtherShareCookingAndGirdInfo, "game/together/queryOtherShareCookingAndGirdInfo", "friendId")
REQUEST(GetShareBox, "game/together/queryShareBox", "friendId")
REQUEST(SetShareBox, "game/together/setToShareBox", "resType", "resId", "resCount")
REQUEST(BackShareBoxToBag, "game/together/backShareBoxToBag", "playerShareBoxId", "resCount")
REQUEST(GetPlayerSkillInfo, "game/together/querySkillInfo")

}  // namespace PariCooking

REQUEST(QueryTogetherCookingLog, "game/together/queryTogetherCookingLog")

// ---- cards, decks, divination ----

REQUEST(UpdateDeckApi, "game/card/updateDeck", "deckId", "cardIds", "showUpperLevel")
REQUEST(UpdateTownDeckApi, "game/card/updateDeck", "deckId", "cardIds", "showUpperLevel")
REQUEST_WITHOUT(WaitUI, UpdateAppealDeckApi, "game/card/updateDeck", "deckId", "cardIds", "showUpperLevel")
REQUEST(TownDeckResetApi, "game/card/updateDeck", "deckId", "cardIds=0,0,0,0", "showUpperLevel=0,0,0,0")
REQUEST(ApealDeckResetApi, "game/card/updateDeck", "deckId", "cardIds=0,0,0,0,0,0", "showUpperLevel=0,0,0,0,0,0")
REQUEST(UnlockTownDeckSlotApi, "game/card/buyDeck")
REQUEST(DeckActivateSkills, "game/card/activateSkills", "deckId")
REQUEST(DeckInterruptSkills, "game/card/interruptSkills", "deckId")
REQUEST(DeckUseEffectItem, "game/effect/use", "deckId", "mEffectId")
REQUEST(IllustCardSetFavouriteApi, "game/card/setFavourite", "cardId", "isFavourite#")
REQUEST(IllustCardTraningApi, "game/card/training", "cardId", "addExp")
REQUEST_WITHOUT(WaitUI | SeePictureBook, DivineLogic, "game/card/divine")
REQUEST(IllustCardDivineApi, "game/card/divine")
REQUEST_WITHOUT(WaitUI | SeePictureBook, ReceiveDivineLogic, "game/card/receiveDivine", "divineId")
REQUEST(IllustCardReceiveDivineApi, "game/card/receiveDivine", "divineId")

// The arguments of a deck's update, from the cards' ids in the tables.
struct DeckApiUtility {
    // Format fills the members by place, so their order counts: with the two texts swapped it
    // would still compile, and the card ids would end up in showUpperLevel.
    struct Deck {
        int deckId;
        std::string cardIds, showUpperLevel;
    };
    // Asks the hooks for the id that belongs to each table id, in order, and joins the results;
    // showLevels is joined as it is. If the hook gives 51 and 52 for cards 7 and 8, Format(2, {7,
    // 8}, {1, 0}) returns 2, "51,52" and "1,0". The lengths are not compared, so the caller keeps
    // both lists in step.
    static Deck Format(int deckId, const std::vector<int>& mCardIds, const std::vector<int>& showLevels = {});
};

// ---- room and characters ----

REQUEST_WITHOUT(WaitUI, GetRoomApiLogic, "game/room/queryRoom")
REQUEST(GetRoomBagApiLogic, "game/room/queryBag")
REQUEST(PlaceFurnitureApiLogic, "game/room/setBuilding", "mGoodsId", "playerFloorId", "posX", "posY", "posZ",
        "rotateAngle", "parentId")
REQUEST(MoveFurnitureApiLogic, "game/room/move", "playerRoomBuildingId", "posX", "posY", "posZ", "rotateAngle",
        "parentId")
REQUEST(RemoveFurnitureApiLogic, "game/room/backToBag", "playerRoomBuildingId")
REQUEST(RemoveFurnitureAllApiLogic, "game/room/backAllToBag")
REQUEST(RoomDressUpApiLogic, "game/room/dressUp", "floorId", "mGoodsFloorId", "mGoodsWallpaperId")
REQUEST(RoomDressUpFloorApiLogic, "game/room/dressUpFloor", "floorId", "jsons")
REQUEST(RoomDressUpWallApiLogic, "game/room/dressUpWall", "floorId", "jsons")
REQUEST(RoomDressUpFloorBackApiLogic, "game/room/dressUpFloorBack", "floorId", "xPos", "yPos")
REQUEST(RoomDressUpWallBackApiLogic, "game/room/dressUpWallBack", "floorId", "xPos", "yPos")
REQUEST(RoomExpandApiLogic, "game/room/expend", "floorId")
REQUEST(QueryCharacterApi, "game/character/query")
REQUEST(SendGiftCharacterApi, "game/character/sendGift", "mCharacterId", "mLovingCharacterGiveItemId")

// ---- friends ----

REQUEST(QueryAllFriendApi, "game/friend/queryAll")
REQUEST(SearchFriendApi, "game/friend/search", "friendId")
REQUEST(RecommendFriendApi, "game/friend/recommend")
REQUEST(ApplyFriendApi, "game/friend/apply", "friendId")
REQUEST(CancelFriendApi, "game/friend/cancel", "friendId")
REQUEST(AgreeFriendApi, "game/friend/agree", "applicantId")
REQUEST(RefuseFriendApi, "game/friend/refuse", "applicantId")
REQUEST(DeleteFriendApi, "game/friend/delete", "friendId")
REQUEST(AttentionFriendApi, "game/friend/attention", "friendId")
REQUEST(HelpFriendApi, "game/friend/help", "friendId", "productionInfoId")
REQUEST(QueryCookingInfoApi, "game/friend/queryCookingInfo", "friendId")
REQUEST(QueryRankingFriendApi, "game/friend/queryRanking")
REQUEST(BeingVisitedListFriendApi, "game/friend/beVisitedList")
REQUEST(ObtainAllFriendApi, "game/friend/obtainAll")
REQUEST(BlockListFriendApi, "game/friend/blocklist")
REQUEST(SetBlockListFriendApi, "game/friend/setBlocklist", "friendId", "isDelete")
REQUEST(NpcAttentionApi, "game/friend/npcAttention")
REQUEST(NpcHelpApi, "game/friend/npcHelp")
REQUEST(ViewRoomApiLogic, "game/friend/visitMyRoom", "friendId")
REQUEST(VisitKitchenFriendApi, "game/friend/visitKitchen", "friendId")
REQUEST(VisitTownFriendApi, "game/friend/visitTown", "friendId")
REQUEST(SentGiftFriendApi, "game/friend/sendGift", "friendId", "resType", "resId", "resCount")

// ---- gacha, events, shop, payment ----

REQUEST_WITHOUT(WaitUI, GachaDoApi, "game/gacha/do", "mGachaCostId")
REQUEST(ExecBoxGachaApi, "game/gacha/event", "mEventBoxGachaCostId")
REQUEST(GetBoxGachaInfo, "game/gacha/queryEventRemainRewards", "mEventId")
REQUEST(EventQueryApiLogic, "game/event/query")
REQUEST(EventStepRewardApiLogic, "game/event/stepReward", "m_event_id")
REQUEST(EventExchangeShopApiLogic, "game/event/exchangeShop", "m_event_id", "m_event_shop_id")
REQUEST(EventFirstGiveStoryApiLogic, "game/event/firstGiveStory", "mEventPrologueId")
REQUEST(BuyShopApi, "game/shop/buy", "mShopId")
REQUEST(GetBuyCountInfo, "game/shop/getBuyCountInfo")
REQUEST(PaymentLimit, "game/payment/limit")
REQUEST(UpdateDiamondMobile, "game/payment/updateDiamondMobile", "receiptData")

// ---- missions, achievements, presents, picture book, stories, news ----

namespace MissionApi {

// The namespace keeps names as plain as Request and Complete apart from the rest of ZQ::API, where
// ErrorRoutes.cpp uses Request for a shared pointer. Complete names its field mTaskIds; the others
// that take a task use mTaskId.
REQUEST(QueryList, "game/task/queryMission")
REQUEST(Request, "game/task/acceptMission", "mTaskId")
REQUEST(Complete, "game/task/completeMission", "mTaskIds")
REQUEST(GetReward, "game/task/acceptMissionReward", "mTaskId")
REQUEST(Retire, "game/task/cancelMission", "mTaskId")
REQUEST(UpdateIsShowWhenFailed, "game/task/updateIsShowWhenFailed", "mTaskId")

}  // namespace MissionApi

// The three achievement rewards take the same field but have different paths, so the queue accepts
// them one behind the other. A second daily one straight behind the first is refused while the
// first is still in the queue.
REQUEST(AchievementAcceptDailyReward, "game/achievement/acceptDailyReward", "mAchievementIds")
REQUEST(AchievementAcceptWeeklyReward, "game/achievement/acceptWeekReward", "mAchievementIds")
REQUEST(AchievementAcceptReward, "game/achievement/acceptReward", "mAchievementIds")
REQUEST(LoginBonusCrossDay, "game/loginBonus/crossDay")
REQUEST(PresentMultiReciveApiLogic, "game/present/multi")
REQUEST(PresentSingleReciveApiLogic, "game/present/single", "uuid")
REQUEST(PresentQueryLogApiLogic, "game/present/queryLog")
// Its first argument says whether the player sees that something is being sent.
class AddPictureBookLogic : public ZQApiLogic {
  public:
    // The empty first entry holds the place of the argument that InitParams reads for
    // isShowWaitUI. WaitUI is therefore not among the flags here: it is decided for each call.
    explicit AddPictureBookLogic(Key key)
        : ZQApiLogic(key, "game/pictureBook/addBook", {"", "resType", "mIds"}, ApiInfoClean) {}

  protected:
    // Needs at least one argument, since it reads the first without asking for the count. Only
    // true, in any mix of capitals, turns isShowWaitUI on; another text, such as 1, turns it off.
    void InitParams(const ApiArgs& args) override;
};
// The macros are undefined after these last entries, so that a name as common as REQUEST does not
// reach whoever includes this header. A new request has to stand above that.
REQUEST(GetPictureBookLogic, "game/pictureBook/getAllBook")
REQUEST_WITHOUT(WaitUI, StoryQueryApi, "game/story/query")
REQUEST_WITHOUT(WaitUI, StoryReadFinishApi, "game/story/finishedReading", "mStoryId")
REQUEST(NewsQueryApiLogic, "game/sysNotification/query")

}  // namespace ZQ::API

#undef REQUEST
#undef REQUEST_WITHOUT
