// What belongs to a card or a magic card: its levels, its rarity, its skills, its stories.
#pragma once
#include "master/CardRows.h"
#include "master/StoryRows.h"
#include "protocol/cards/MCardInfo.h"

// The look-ups are named like what they find, so they have a namespace of their own.
namespace ZQ::CsvClassExtensions {

Row<ZQ::MCardRarity> MCardRarity(const ZQ::MCard& self);
// The card at one of its levels; none where it has no such level.
Row<ZQ::MCardBase> MCardBase(const ZQ::MCard& self, int level);
Row<ZQ::MCardBase> MaxUpperLevelCard(const ZQ::MCard& self);
std::string GetIconPath(const ZQ::MCard& self);
std::string ThumbPath(const ZQ::MCard& self, bool isMaxUpperLevel, int level);
std::string GetThumbPath(const MCardInfo& self, bool isMaxUpperLevel);
std::string GetIllustCardPath(const Row<ZQ::MCardBase>& self);
// The stories that the card opens as it rises, each once.
std::vector<MCardStoryInfo> GetCardStoryInfoList(const ZQ::MCard& self);
// The skills at the card's highest level, or at its first.
std::vector<MCardSkillInfo> GetCardSkillEffectStrList(const ZQ::MCard& self, bool isLast);

Row<ZQ::MStory> MStory(const ZQ::MMagicCard& self);
std::string GetIconPath(const ZQ::MMagicCard& self);

}  // namespace ZQ::CsvClassExtensions
