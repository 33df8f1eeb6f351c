/*
 * Finds the rows and image paths that belong to a card by following the ids in its master rows. A
 * card's levels are the rows of its base group, which the searches for a level, the top level,
 * stories and skills go through. A row that isn't found comes back as null, and the path helpers
 * that accept a missing row or card answer with an empty string.
 */
#include "content/CardLookups.h"

#include "content/ImagePathFactory.h"
#include "master/RowsBy.h"

namespace ZQ::CsvClassExtensions {

using Lumeria::IMaster::IMasterDataManager;

Row<ZQ::MCardRarity> MCardRarity(const ZQ::MCard& self) {
    return IMasterDataManager::Get<ZQ::MCardRarity>(self.m_card_rarity_id);
}

Row<ZQ::MCardBase> MCardBase(const ZQ::MCard& self, int level) {
    for (auto& row : RowsBy<ZQ::MCardBase>(self.m_card_base_group_id))
        if (row->level == level) return row;
    return nullptr;
}

Row<ZQ::MCardBase> MaxUpperLevelCard(const ZQ::MCard& self) {
    Row<ZQ::MCardBase> highest;
    // The strict comparison keeps the first row among equal levels; an empty group gives null.
    for (auto& row : RowsBy<ZQ::MCardBase>(self.m_card_base_group_id))
        if (!highest || row->level > highest->level) highest = row;
    return highest;
}

std::string GetIconPath(const ZQ::MCard& self) { return ImagePathFactory::IllustCardIcon(self.id); }

std::string ThumbPath(const ZQ::MCard& self, bool isMaxUpperLevel, int level) {
    return ImagePathFactory::GetIllustCardThumb(self.id, isMaxUpperLevel, level);
}

std::string GetThumbPath(const MCardInfo& self, bool isMaxUpperLevel) {
    return self.mCard ? ThumbPath(*self.mCard, isMaxUpperLevel, 1) : std::string();
}

std::string GetIllustCardPath(const Row<ZQ::MCardBase>& self) {
    return self ? ImagePathFactory::GetIllustCard(self->id) : std::string();
}

std::vector<MCardStoryInfo> GetCardStoryInfoList(const ZQ::MCard& self) {
    std::vector<MCardStoryInfo> stories;
    std::set<int> taken;
    // Rows go by id, so the lowest id that names a story supplies its task and level: if rows 10
    // and 11 both name story 7, only row 10 counts. Ids of 0 or below never enter the set.
    for (auto& row : Sorted(RowsBy<ZQ::MCardBase>(self.m_card_base_group_id), &IMData::id))
        if (row->collection_m_story_id > 0 && taken.insert(row->collection_m_story_id).second)
            stories.emplace_back(row->collection_m_story_id, row->m_task_id, true, row->level);
    return stories;
}

std::vector<MCardSkillInfo> GetCardSkillEffectStrList(const ZQ::MCard& self, bool isLast) {
    std::vector<MCardSkillInfo> skills;
    // Skills come from one level row alone, not from the sum of all levels.
    const auto row = isLast ? MaxUpperLevelCard(self) : MCardBase(self, 1);
    if (!row) return skills;
    // Empty slots are skipped, so the second skill moves to the front when the first id is 0.
    for (int id : {row->m_card_skill_id_1, row->m_card_skill_id_2})
        if (id != 0) skills.emplace_back(id);
    return skills;
}

Row<ZQ::MStory> MStory(const ZQ::MMagicCard& self) { return IMasterDataManager::Get<ZQ::MStory>(self.m_story_id); }

std::string GetIconPath(const ZQ::MMagicCard& self) { return ImagePathFactory::MagicCardIcon(self.id); }

}  // namespace ZQ::CsvClassExtensions
