/*
 * Answers questions about a master row by following its ids or names to other tables, or by asking
 * the running game. Joins to groups go through RowsBy and may come back empty, and joins to one
 * row may give null. What the player has, has read or has locked is not in the rows, so those
 * questions go to ResEnable and ContentHooks, and picture paths go to ImagePathFactory.
 */
#include "content/OtherLookups.h"

#include "content/Hooks.h"
#include "content/ImagePathFactory.h"
#include "content/ResEnable.h"
#include "engine/core/Random.h"
#include "master/RowsBy.h"

namespace ZQ::CsvClassExtensions {

using Lumeria::IMaster::IMasterDataManager;

int GetGenderType(const ZQ::MAnimation& self) {
    // The first matching prefix wins, and no prefix begins another, so their order is free. A name
    // such as "9801" gives 1, while "1000" is too short for "10000" and gives 0.
    for (auto [prefix, type] : {std::pair("97", 2), std::pair("98", 1), std::pair("02", 3), std::pair("10000", 4)})
        if (self.anim_name.starts_with(prefix)) return type;
    return 0;
}
Rows<ZQ::MAnimParameters> GetAnimParameters(const ZQ::MAnimation& self) {
    return RowsBy<MAnimParameters, &MAnimParameters::m_animation_id>(self.id);
}
Row<ZQ::MAnimation> GetAnimation(const ZQ::MCharacterAnimation& self) {
    return IMasterDataManager::Get<MAnimation>([&](const MAnimation& row) { return row.anim_name == self.anim_name; });
}

Row<ZQ::MDivineMessage> RandomMessage(const ZQ::MDivine& self) {
    const auto lines = RowsBy<MDivineMessage>(self.m_divine_message_group_id);
    // A group without lines gives null, so callers must check before they read the message.
    return lines.empty() ? nullptr : lines[std::size_t(engine::The<engine::Random>().Range(0, int(lines.size())))];
}

std::vector<Row<ZQ::MHelpDescription>> Description(const ZQ::MHelp& self) {
    return Sorted(RowsBy<MHelpDescription>(self.m_help_description_group_id), &MHelpDescription::order_index);
}
std::vector<Row<ZQ::MEventHelpDescription>> Description(const Row<ZQ::MEventHelp>& self) {
    if (!self) return {};
    // Sorting by id first and then stably by order_index keeps ties in id order: ids 7 and 3 with
    // order 2 and id 5 with order 1 come out as 5, 3, 7.
    auto rows = Sorted(RowsBy<MEventHelpDescription>(self->m_event_help_description_group_id), &IMData::id);
    std::ranges::stable_sort(rows, {}, [](auto& row) { return row->order_index; });
    return rows;
}

std::array<int, 11> Args(const ZQ::MTaskCondition& self) {
    return {self.arg1, self.arg2, self.arg3, self.arg4,  self.arg5, self.arg6,
            self.arg7, self.arg8, self.arg9, self.arg10, self.arg11};
}
Row<ZQ::MPlayerRank> NewUserRank() {
    auto row = std::make_shared<ZQ::MPlayerRank>();
    // The row is built anew on each call and is in no table, so its id of -1 must not be used for
    // a look-up.
    row->id = -1;
    row->exp = row->total_exp = 999;
    return row;
}

bool IsHave(const ZQ::MCard& self) { return ResEnable::IsIllustCard(self.id, 1); }
bool IsHave(const ZQ::MMagicCard& self) { return ResEnable::IsMagicCard(self.id, 1); }
bool IsHave(const ZQ::MStory& self) { return engine::The<ContentHooks>().IsHaveStory(self); }
bool IsRead(const ZQ::MStory& self) { return engine::The<ContentHooks>().IsReadStory(self); }
bool IsView(const ZQ::MStory& self) { return engine::The<ContentHooks>().IsViewStory(self); }
bool IsLock(const ZQ::MStoryEpisode& self) { return engine::The<ContentHooks>().IsLockEpisode(self); }
std::string GetIconPath(const ZQ::MStory& self) { return ImagePathFactory::StoryIcon(self.id); }
std::string GetMemorysStoryChapterThumbPath(const Row<ZQ::MStory>& self) {
    return ImagePathFactory::MemorysStoryChapterThumb(self ? self->id : 0);
}

}  // namespace ZQ::CsvClassExtensions
