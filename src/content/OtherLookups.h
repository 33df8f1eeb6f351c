// The smaller joins: animations, divination, help, missions, stories, ranks.
#pragma once
#include <array>

#include "master/CardRows.h"
#include "master/CharacterRows.h"
#include "master/EventRows.h"
#include "master/MissionRows.h"
#include "master/PlayerRows.h"
#include "master/Row.h"
#include "master/StoryRows.h"
#include "master/SystemRows.h"

namespace ZQ::CsvClassExtensions {

// Who may play the animation: compared with the motion type of a character.
int GetGenderType(const ZQ::MAnimation& self);
Rows<ZQ::MAnimParameters> GetAnimParameters(const ZQ::MAnimation& self);
Row<ZQ::MAnimation> GetAnimation(const ZQ::MCharacterAnimation& self);

// One of the lines that the divination may say, by chance.
Row<ZQ::MDivineMessage> RandomMessage(const ZQ::MDivine& self);

std::vector<Row<ZQ::MHelpDescription>> Description(const ZQ::MHelp& self);
std::vector<Row<ZQ::MEventHelpDescription>> Description(const Row<ZQ::MEventHelp>& self);

std::array<int, 11> Args(const ZQ::MTaskCondition& self);
// Stands in while the player has no rank.
Row<ZQ::MPlayerRank> NewUserRank();

bool IsHave(const ZQ::MCard& self);
bool IsHave(const ZQ::MMagicCard& self);
bool IsHave(const ZQ::MStory& self);
bool IsRead(const ZQ::MStory& self);
bool IsView(const ZQ::MStory& self);
bool IsLock(const ZQ::MStoryEpisode& self);
std::string GetIconPath(const ZQ::MStory& self);
std::string GetMemorysStoryChapterThumbPath(const Row<ZQ::MStory>& self);

}  // namespace ZQ::CsvClassExtensions
