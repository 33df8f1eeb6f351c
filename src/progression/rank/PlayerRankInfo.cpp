/*
 * Works out from the master tables what reaching a rank opens. The constructor takes the rise from
 * RankUpDC, which must be set by then, and keeps the new characters and whether the friend limit
 * has grown. GetUnlockItems adds affection locks, missions, recipes and materials, and turns it
 * all into icons. The static lookups take a rank of their own, so that the detail dialogs can run
 * the same query for a single kind.
 */
#include "progression/rank/PlayerRankInfo.h"

#include <algorithm>

#include "content/ImagePathFactory.h"
#include "frame/log/GDebug.h"
#include "master/AffectionRows.h"
#include "master/MasterDataManage.h"
#include "master/PlayerRows.h"
#include "master/RecipeRows.h"
#include "production/MaterialUtility.h"
#include "progression/missions/MissionUtility.h"
#include "progression/rank/RankUpDC.h"

namespace ZQ::Rank {

using enum ERankUpDetailType;

// The flag is written into the shared icon data, so other holders of the same pointer see it too.
// Null data is only logged: the item then has neither a resource nor a path, and IsRes() is false.
RankUpPanelItemData::RankUpPanelItemData(ResIcon::Data data, ERankUpDetailType detailType, bool isAmount)
    : m_ResIconData(std::move(data)), DetailType(detailType) {
    if (m_ResIconData)
        m_ResIconData->Param.IsAmount = isAmount;
    else
        GDebug::Error.Log(" null RankUpPanelItemData");
}

std::optional<int> PlayerRankInfo::MaxFriendNum(int rank) {
    const auto row = MasterDataManage::Get<MPlayerRank>([&](auto& r) { return r.rank == rank; });
    return row ? std::optional(row->max_friend_num) : std::nullopt;
}

// Needs an MPlayerRank row for the new rank and for the one the rise began at. The first check
// that fails is logged and hasRows stays false: no characters, no friend icon, no recipes or
// materials. Missions and affection locks are looked up without it.
PlayerRankInfo::PlayerRankInfo() : PlayerRank(RankUpDC::Instance().To) {
    const int from = RankUpDC::Instance().From;
    const auto friends = MaxFriendNum(PlayerRank), friendsBefore = MaxFriendNum(from);
    if (!friends)
        GDebug::Error.LogFormat("Error MPlayerRank fot UpdateInfo.Player.Rank {0}", PlayerRank);
    else if (PlayerRank < 1)
        GDebug::Error.LogFormat("Error! RankUp value  {0}", PlayerRank);
    else if (!friendsBefore)
        GDebug::Error.LogFormat("Error MPlayerRank fot UpdateInfo.Player.Rank -1 {0}", from);
    else
        hasRows = true;
    if (!hasRows) return;
    // Compares the two ends of the rise, not neighbouring ranks. From rank 4 to 7, limits of 30
    // and 35 give an icon; 30 and 30 give none.
    isNextFriendNumUp = *friendsBefore < *friends;
    // Characters without an MLovingCharacter row are left out.
    mCharacterList = MasterDataManage::GetList<MCharacter>([&](auto& row) {
        return row.open_player_rank == PlayerRank && MasterDataManage::Get<MLovingCharacter>(row.m_loving_character_id);
    });
}

// A mission counts when its play condition names exactly this rank, so one that opened at a lower
// rank is not listed again.
std::vector<Row<MTask>> PlayerRankInfo::GetMTaskList(int rank) {
    auto tasks = MasterDataManage::GetList<MTask>([&](auto& task) {
        if (task.task_type != ETaskType::Normal && task.task_type != ETaskType::Story) return false;
        const auto condition = MasterDataManage::Get<MTaskCondition>(task.play_m_task_condition_id);
        return condition && condition->condition_type == ETaskConditionType::PlayerRank && condition->arg1 == rank &&
               Mission::MissionUtility::CanView(task.id, true);
    });
    // order_index decides, and the id settles ties, so the list comes out the same each time: (2,
    // 9) stands before (3, 1) and (3, 4).
    std::ranges::sort(tasks, {}, [](auto& task) { return std::pair(task->order_index, task->id); });
    return tasks;
}

// With locks at 5, 10 and 15, rank 10 gives 5, rank 5 gives 0 and rank 7 gives none. A row whose
// unlock_player_rank is 0 has no lock and is passed over.
std::optional<int> PlayerRankInfo::PrevLovingUnlock(int rank) {
    std::vector<int> locks;
    for (auto& row : MasterDataManage::GetList<MLovingCharacterRank>())
        if (row->unlock_player_rank != 0) locks.push_back(row->unlock_player_rank);
    if (locks.empty())
        GDebug::Error.LogFormat(
            "アンロックランクが設定されている初期データがありません。(MLovingCharacterRank) Player Rank {0}", rank);
    // This also returns for an empty list, so front() below has an element to read.
    if (!std::ranges::count(locks, rank)) {
        GDebug::Info.LogFormat("Not Null LovingCharacterRank : : Rank {0}", rank);
        return std::nullopt;
    }
    // The first lock is the first in table order, so the rows have to rise for 0 to mean that no
    // lower lock exists.
    if (locks.front() == rank) return 0;
    // Removes this rank, its duplicates and all higher ones. Of 5, 10, 10 and 15 at rank 10 only 5
    // is left.
    std::erase_if(locks, [&](int lock) { return lock >= rank; });
    if (!locks.empty()) return std::ranges::max(locks);
    GDebug::Error.LogFormat("Not Null prevLovingCharacterRank : : Rank {0}", rank);
    return std::nullopt;
}

std::vector<ResIcon::Data> PlayerRankInfo::Things(ERankUpDetailType type, int rank) {
    std::vector<ResIcon::Data> things;
    const auto add = [&](EResourceType kind, int id) {
        things.emplace_back(std::make_shared<ResIconData>(kind, id, 0))->Param.IsAmount = false;
    };
    // Renumbering either enum would break this comparison. A recipe whose goods have no row is
    // dropped silently.
    const auto addGoods = [&](int id) {  // the first three kinds are numbered like the categories
        const auto goods = MasterDataManage::Get<MGoods>(id);
        if (goods && int(goods->category) == int(type)) add(EResourceType::Goods, id);
    };
    // Cooking and furniture share one recipe table; the category check in addGoods tells them
    // apart.
    if (type == ProductionCooking || type == ProductionFurniture) {
        for (auto& recipe : MasterDataManage::GetList<MGoodsRecipe>())
            if (recipe->unlock_at_rank == rank) addGoods(recipe->m_goods_id);
    } else if (type == ProductionCostume) {
        for (auto& recipe : MasterDataManage::GetList<MCostumeRecipe>())
            if (recipe->unlock_at_rank == rank) addGoods(recipe->costume_1);
    } else {
        // Whatever is not cooking or furniture is taken for costume here, so callers must pass no
        // kind beyond the first six.
        const auto fits = type == ManufactureCooking     ? MaterialUtility::IsCookingType
                          : type == ManufactureFurniture ? MaterialUtility::IsFurnitureType
                                                         : MaterialUtility::IsCostumeType;
        for (auto& material : MasterDataManage::GetList<MMaterial>())
            if (material->unlock_at_rank == rank && fits(material->client_type))
                add(EResourceType::Material, material->id);
    }
    return things;
}

// A kind gets its icon only if Things finds something for it, so the list behind the icon has rows
// to show. The order of the table below is the order on the panel.
std::vector<RankUpPanelItemData> PlayerRankInfo::GetNewElementItems() const {
    using Paths = ImagePathFactory;
    const std::pair<ERankUpDetailType, std::string> kinds[] = {
        {ProductionCooking, Paths::GetRankUpProductionCategoryIcon(EProductionCategory::Cooking)},
        {ProductionFurniture, Paths::GetRankUpProductionCategoryIcon(EProductionCategory::Furniture)},
        {ProductionCostume, Paths::GetRankUpProductionCategoryIcon(EProductionCategory::Costume)},
        {ManufactureCooking, Paths::GetRankUpMaterialIcon(EMaterialType::CookingSpice)},
        {ManufactureFurniture, Paths::GetRankUpMaterialIcon(EMaterialType::FurnitureParts)},
        {ManufactureCostume, Paths::GetRankUpMaterialIcon(EMaterialType::CostumeFabric)}};
    std::vector<RankUpPanelItemData> items;
    for (const auto& [type, path] : kinds)
        if (hasRows && !Things(type, PlayerRank).empty())
            items.emplace_back(std::make_shared<ResIconData>(path, 0), type, false);
    GDebug::Important.LogFormat(" resIconDataList.Count {0}", items.size());
    return items;
}

// One icon stands for all new characters and shows the first of them; the detail dialog lists them
// one by one.
std::vector<RankUpPanelItemData> PlayerRankInfo::GetUnlockItems() const {
    std::vector<RankUpPanelItemData> items;
    if (!mCharacterList.empty())
        items.emplace_back(ImagePathFactory::GetTownSquareIconPath(mCharacterList[0]->id), Character);
    if (IsLovingCaharacterIcon()) items.emplace_back(ImagePathFactory::GetRankUpLovingIcon(), Loving);
    if (isNextFriendNumUp) items.emplace_back(ImagePathFactory::GetRankUpFriendIcon(), ERankUpDetailType::Friend);
    if (!GetMTaskList(PlayerRank).empty()) items.emplace_back(ImagePathFactory::GetRankUpTrophyIcon(), Trophy);
    for (auto& item : GetNewElementItems()) items.push_back(item);
    return items;
}

}  // namespace ZQ::Rank
