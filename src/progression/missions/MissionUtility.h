// The rules of missions: which are offered, which can be taken, and how far one is. Missing rows make a test false or
// give no cell.
#pragma once
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/core/Math.h"
#include "master/MissionRows.h"
#include "master/Row.h"
#include "progression/missions/ConditionData.h"

struct PlayerTaskInfo;

namespace ZQ::Mission {

class MissionUtility {
  public:
    using Record = std::shared_ptr<PlayerTaskInfo>;

    // ---- what is offered; `isPlayOnly`: and can be taken now ----
    static bool CanView(int mTaskId, bool isPlayOnly);
    static std::vector<int> GetShowTaskIdList(bool isPlayOnly);  // ascending
    static bool IsShowTask(bool isPlayOnly);
    // An id below 1 asks for nothing.
    static bool IsPlayOrViewCondtion(int mTaskConditionId);
    // By the device's own calendar.
    static bool IsOpenDayOfTheWeekMission(int mTaskWeeklyId);

    // ---- what the player holds and has done ----
    static std::vector<int> GetPlayerPlayTaskIds();
    static int ClearCount(int mTaskId);
    static bool IsClear(const std::vector<int>& mTaskIds);

    // ---- how far a mission is; without a record the one that the player holds counts ----
    static std::vector<MissionClearConditionProperty> GetConditionPropertys(int mTaskId, Record taskInfo = nullptr);
    // Only as many as a mission shows and counts.
    static std::vector<ConditionData> ConditionCellData(int mTaskId, Record info = nullptr);
    static bool IsPlayerTaskClears(const Record& self);
    static std::shared_ptr<ResIconData> GetClearNeedResIcon(int mTaskId);

    // ---- arguments as pairs of an id and an amount ----
    static std::vector<GiveItemDetailData> SplitGiveItemData(EResourceType mType, std::span<const int> args);
    static std::vector<ItemDetailData> SplitItemListData(EResourceType mType, std::span<const int> args,
                                                         std::span<const int> argsCount);
    static bool IsClearForGiveItem(const std::vector<GiveItemDetailData>& itemList);
    // The first item of which the player has too few.
    static std::shared_ptr<ResIconData> GetEnableResIcon(const std::vector<GiveItemDetailData>& self);

    static int getFunctionJumpId(const Rows<MTaskJump>& mTaskJumpList, int cellIndex);
    static std::string getCharacterNickName(int characterId);
    static engine::Color GetMissionCharaIconBackImageColor(int mTaskCharacterId);

    // The player has come into that character's room.
    static void VisitNpcRoom(int mCharacterId);
    static bool IsVisitNpcRoomClear(int mTaskId, int visitNpcId);
};

}  // namespace ZQ::Mission
