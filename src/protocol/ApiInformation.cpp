/*
 * Names the fields of the answer's information records, first the general ones and then those that
 * the game adds. TaskClearLimitCount is listed together with a setter, because new counts must
 * also reach the mission cache through ProtocolHooks.
 */
#include "protocol/ApiInformation.h"

#include "engine/core/App.h"
#include "protocol/Hooks.h"

namespace GameEngine::API::Model {

DESCRIBE(APIInformation, DeviceId, ServerTitle, ServerText, IsGreatSuccess, ResultCode, ErrorParams, BtnTxt,
         DebugMessage)

}  // namespace GameEngine::API::Model

namespace ZQ::API {

// A pair in brackets names a field and the method that sets it; the others are listed by name
// alone.
DESCRIBE_MORE(ZQAPIInformation, GameEngine::API::Model::APIInformation, Uuid, ReviewUrl, ErrorCode, ErrorTitle,
              ErrorText, NeedReadMStoryId, ProductionInfo, PlayerRoomBuildingId, LoginBonusCountInfo,
              LoginBonusDaysInfo, LoginCount, LastLogin, RealRewardStories, FriendRecommends, SearchFriend,
              AddFriendLovingPoint, TogetherCookingLog, FriendCookingHelpPlayerIds, BuyCountInfo, ChargeLimitInfo,
              PaymentCountInfo, PlayerFriendPointRankings, FriendCookingProductionInfo, CurrentFriendHelpCookingInfo,
              FriendAttentionInfo, FriendHelpInfo, FriendGiftInfo, FriendTodayObtainCount, MLovingFriendIds,
              FriendPointOwnRanking, RankRewardResourceChange, PlayerRoomBuilding, PlayerCharacterClothes,
              PlayerRoomFloor, (TaskClearLimitCount, SetTaskClearLimitCount), GachaFailInfos, GachaBonusFailInfo,
              GachaBonusResourceChange, GachaBonusRewardFlag, ResourceChange, GachaStatus, PresentResult,
              EventShopLimitCount, MaterialProductionLimitDaily, MaterialProductionLimitWeek, AlreadyOneDayUsedGirdNum,
              CookingShareGrid, PlayerShareCookingInfo, TogetherSkillInfo, PlayerShareBox, EventGachaRewardInfo,
              EventGachaRemainRewardInfo, OwnedGoods, OwnedMaterials, OwnedRecipes, SeenGoods, SeenMaterials,
              SeenRecipes, SuccessMAchievementIds)

void ZQAPIInformation::SetTaskClearLimitCount(Records<MissionClearInfo> counts) {
    // Without counts the former ones stay, and the mission cache is left alone.
    if (!counts) return;
    TaskClearLimitCount = std::move(counts);
    // Comes after the assignment and passes the member, since the parameter has been moved from
    // and no longer holds the counts.
    engine::The<ProtocolHooks>().ClearMissionCache(TaskClearLimitCount);
}

}  // namespace ZQ::API
