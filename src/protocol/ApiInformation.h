// What the last request came to. It begins anew with each answer, unless the request asked to keep it.
#pragma once
#include "protocol/BoxRecords.h"
#include "protocol/CardRecords.h"
#include "protocol/EventRecords.h"
#include "protocol/FriendRecords.h"
#include "protocol/ProductionRecords.h"
#include "protocol/ProgressRecords.h"
#include "protocol/ResourceRecords.h"
#include "protocol/TownRecords.h"

namespace GameEngine::API::Model {

// Holds what an answer brings in two layers: a base with the general result, and a derived class
// with the error and the game's own records. Nearly everything is a plain public field, so a
// reader sees whatever was written last. The initialisers decide what is found in a field that
// nothing has filled: zero, an empty text, NoItems, a ready-made record or a null pointer. IsError
// looks at the derived layer alone.
struct APIInformation {
    std::string DeviceId, ServerTitle, ServerText;
    bool IsGreatSuccess = false;
    int ResultCode = 0;
    List<std::string> ErrorParams;
    std::string BtnTxt, DebugMessage;
    DESCRIBED
};

}  // namespace GameEngine::API::Model

namespace ZQ::API {

class ZQAPIInformation : public GameEngine::API::Model::APIInformation {
  public:
    std::string Uuid, ReviewUrl;
    int ErrorCode = 0;  // 0: it went well
    std::string ErrorTitle, ErrorText;
    int NeedReadMStoryId = 0;
    // Null until it is filled, unlike SearchFriend and ChargeLimitInfo below, so test it before
    // use. The same goes for CurrentFriendHelpCookingInfo, PresentResult and EventGachaRewardInfo.
    std::shared_ptr<ResourceInfo> ProductionInfo;
    int PlayerRoomBuildingId = 0;
    Records<LoginBonusHistoryInfo> LoginBonusCountInfo;
    // The member bears the name of its type, and the leading :: makes sure that the type outside
    // the class is meant.
    Records<::LoginBonusDaysInfo> LoginBonusDaysInfo;
    int LoginCount = 0;
    std::string LastLogin;
    // Lists start either as NoItems or default-constructed. A List can be tested with !, as
    // m_DoDiamondRange does, so check the readers before changing one start into the other.
    List<int> RealRewardStories = NoItems;
    Records<Friend::FriendRecommends> FriendRecommends = NoItems;
    std::shared_ptr<Friend::SearchFriend> SearchFriend = std::make_shared<Friend::SearchFriend>();
    int AddFriendLovingPoint = 0;
    Records<Friend::TogetherCookingLog> TogetherCookingLog = NoItems;
    std::string FriendCookingHelpPlayerIds;
    Records<Shop::BuyCountInfo> BuyCountInfo = NoItems;
    // Starts as a record and not as null, but with ChargeLimit 0, which is a limit of nothing; a
    // negative value means no limit.
    std::shared_ptr<Shop::ChargeLimitInfo> ChargeLimitInfo = std::make_shared<Shop::ChargeLimitInfo>();
    Records<Shop::PaymentCountInfo> PaymentCountInfo = NoItems;
    Records<Friend::PlayerFriendPointRankings> PlayerFriendPointRankings = NoItems;
    Records<PlayerProductionInfo> FriendCookingProductionInfo = NoItems;
    std::shared_ptr<PlayerProductionInfo> CurrentFriendHelpCookingInfo;
    List<std::string> FriendAttentionInfo = NoItems, FriendHelpInfo = NoItems, FriendGiftInfo = NoItems;
    int FriendTodayObtainCount = 0;
    Records<Friend::MLovingFriendIds> MLovingFriendIds = NoItems;
    int FriendPointOwnRanking = 0;
    Records<Rank::RankRewardResChange> RankRewardResourceChange = NoItems;
    Records<RoomFurniture> PlayerRoomBuilding;
    Records<PlayerCostumeInfo> PlayerCharacterClothes = NoItems;
    Records<RoomFloor> PlayerRoomFloor;
    Records<MissionClearInfo> TaskClearLimitCount = NoItems;
    Records<GachaFailInfo> GachaFailInfos;
    Records<ZQ::GachaBonusFailInfo> GachaBonusFailInfo;
    Records<ResourceChangeInfo> GachaBonusResourceChange;
    bool GachaBonusRewardFlag = false;
    Records<ResourceChangeInfo> ResourceChange = NoItems;
    Records<ZQ::GachaStatus> GachaStatus;
    std::shared_ptr<PlayerPresentMultiInfo> PresentResult;
    Records<EventShopLimitCountInfo> EventShopLimitCount;
    Records<PlayerMaterialProductionLimitInfo> MaterialProductionLimitDaily, MaterialProductionLimitWeek;
    int AlreadyOneDayUsedGirdNum = 0, CookingShareGrid = 0;
    Records<::PlayerShareCookingInfo> PlayerShareCookingInfo;
    Records<PlayerSkillInfo> TogetherSkillInfo;
    Records<PlayerShareBoxInfo> PlayerShareBox;
    std::shared_ptr<EventBoxGachaInfo> EventGachaRewardInfo;
    Records<EventBoxGachaInfo> EventGachaRemainRewardInfo;
    List<int> OwnedGoods, OwnedMaterials, OwnedRecipes, SeenGoods, SeenMaterials, SeenRecipes;
    List<int> SuccessMAchievementIds;

    // ResultCode and the error texts play no part: a text without a code is no error.
    bool IsError() const { return ErrorCode != 0; }
    DESCRIBED

  private:
    void SetTaskClearLimitCount(Records<MissionClearInfo> counts);
};

}  // namespace ZQ::API
