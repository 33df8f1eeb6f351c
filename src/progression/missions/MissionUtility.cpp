/*
 * Turns the clear condition of a mission into cells and answers questions about them.
 * GetConditionPropertys is the root: it finds the rows and the player's record and has
 * ConditionCells make the properties. ConditionCellData cuts these down to the number shown, and
 * IsPlayerTaskClears judges by that shorter list. The helpers for items read flat arguments as
 * pairs of an id and an amount and compare them with what PlayerFacts::Spare reports. Room visits
 * are matched against the missions that the player holds.
 */
#include "progression/missions/MissionUtility.h"

#include <algorithm>

#include "content/PlayerState.h"
#include "frame/log/GDebug.h"
#include "master/CharacterRows.h"
#include "master/IConfig.h"
#include "master/MasterDataManage.h"
#include "progression/missions/ConditionCells.h"
#include "progression/missions/PlayerFacts.h"
#include "protocol/PersistentUserTask.h"
#include "ui/resources/ResIcon.h"
#include "ui/widgets/ColorUtility.h"

namespace ZQ::Mission {

// Takes a null task, so callers can pass on the result of a lookup and test just the condition.
static Row<MTaskCondition> ClearConditionOf(const Row<MTask>& task) {
    return task ? MasterDataManage::Get<MTaskCondition>(task->clear_m_task_condition_id) : nullptr;
}

std::vector<MissionClearConditionProperty> MissionUtility::GetConditionPropertys(int mTaskId, Record taskInfo) {
    const auto task = MasterDataManage::Get<MTask>(mTaskId);
    const auto condition = ClearConditionOf(task);
    if (!condition) return {};
    // A record given by the caller wins over the held one. If neither exists, the cells are made
    // with a null record.
    if (!taskInfo)
        for (auto& held : PlayerState().PlayerPlayTask())
            if (held->MTaskId == mTaskId) taskInfo = held;
    return ConditionCells(*task, *condition, taskInfo.get()).Make();
}

std::vector<ConditionData> MissionUtility::ConditionCellData(int mTaskId, Record info) {
    // The limit is 2 unless the client setting says otherwise. It also decides what has to be met,
    // since IsPlayerTaskClears looks at these cells alone.
    const int most = ClientConfig("MissionMaxCellCount").ToInt(2);
    std::vector<ConditionData> cells;
    for (auto& property : GetConditionPropertys(mTaskId, std::move(info)))
        if (int(cells.size()) < most) cells.push_back(std::move(property.conditionData));
    return cells;
}

bool MissionUtility::IsPlayerTaskClears(const Record& self) {
    if (!self) return false;
    const auto cells = ConditionCellData(self->MTaskId, self);
    // The test for empty is needed because all_of is true for an empty list, which would make a
    // mission without cells count as cleared.
    return !cells.empty() && std::ranges::all_of(cells, [](auto& cell) { return BaseOf(cell).IsCheck; });
}

// Goes through the full list of properties, without the limit of ConditionCellData. Null means
// that no open condition has an icon.
std::shared_ptr<ResIconData> MissionUtility::GetClearNeedResIcon(int mTaskId) {
    for (auto& property : GetConditionPropertys(mTaskId))
        if (!property.isClear && property.resIconData) return property.resIconData;
    return nullptr;
}

std::vector<GiveItemDetailData> MissionUtility::SplitGiveItemData(EResourceType mType, std::span<const int> args) {
    std::vector<GiveItemDetailData> items;
    // Writing i + 1 < size keeps an empty span from wrapping round and ignores an odd last value.
    // The arguments 5, 3, 0, 0, 7, 2 give 3 of item 5 and 2 of item 7.
    for (std::size_t i = 0; i + 1 < args.size(); i += 2)
        if (args[i] != 0)
            items.push_back({mType, args[i], args[i + 1], PlayerFacts::Spare(mType, args[i]) >= args[i + 1]});
    return items;
}

std::vector<ItemDetailData> MissionUtility::SplitItemListData(EResourceType mType, std::span<const int> args,
                                                              std::span<const int> argsCount) {
    std::vector<ItemDetailData> items;
    for (std::size_t k = 0; 2 * k + 1 < args.size(); ++k)
        if (args[2 * k] != 0)
            items.push_back({mType, args[2 * k], args[2 * k + 1], k < argsCount.size() ? argsCount[k] : 0});
    return items;
}

// Asks for the holdings again instead of using isEnable, which dates from when the item was built.
// An empty list counts as met.
bool MissionUtility::IsClearForGiveItem(const std::vector<GiveItemDetailData>& itemList) {
    return std::ranges::all_of(itemList,
                               [](auto& item) { return PlayerFacts::Spare(item.mType, item.mId) >= item.mAmount; });
}

std::shared_ptr<ResIconData> MissionUtility::GetEnableResIcon(const std::vector<GiveItemDetailData>& self) {
    // Goes by the stored isEnable, so the answer is as old as the list.
    for (auto& item : self)
        if (!item.isEnable) return std::make_shared<ResIconData>(item.mType, item.mId, item.mAmount);
    return nullptr;
}

int MissionUtility::getFunctionJumpId(const Rows<MTaskJump>& mTaskJumpList, int cellIndex) {
    for (auto& row : mTaskJumpList)
        if (row->cell_number == cellIndex + 1) return row->m_function_jump_id;
    return 0;
}

std::string MissionUtility::getCharacterNickName(int characterId) {
    const auto row = MasterDataManage::Get<MCharacter>(characterId);
    return row ? row->nickname : std::string();
}

engine::Color MissionUtility::GetMissionCharaIconBackImageColor(int mTaskCharacterId) {
    if (const auto row = MasterDataManage::Get<MTaskCharacter>(mTaskCharacterId))
        return Nuvo::UI::Utility::ColorUtility::ToColor(row->background_color);
    // A missing row is logged and gives opaque white, so the caller has a usable colour.
    GDebug::Error.LogFormat("Error ! mTaskCharacterId {0}", mTaskCharacterId);
    return {1, 1, 1, 1};
}

void MissionUtility::VisitNpcRoom(int mCharacterId) {
    GDebug::LogFormat("VisitNpcRoom: {0}", mCharacterId);
    auto ids = GetPlayerPlayTaskIds();
    // Keeps the held missions that ask for a visit to this very character. The ids that are left,
    // possibly none, are then recorded.
    std::erase_if(ids, [&](int id) { return !IsVisitNpcRoomClear(id, mCharacterId); });
    PersistentUserTask::VisitNpcRoomAdds(ids);
}

bool MissionUtility::IsVisitNpcRoomClear(int mTaskId, int visitNpcId) {
    const auto condition = ClearConditionOf(MasterDataManage::Get<MTask>(mTaskId));
    return condition && condition->condition_type == ETaskConditionType::VisitCharacterRoom &&
           condition->arg1 == visitNpcId;
}

}  // namespace ZQ::Mission
