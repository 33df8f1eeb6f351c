// When the cards of a draw are revealed. The player can have the opening at double speed.
#pragma once
#include "protocol/Enums.h"

namespace ZQ::EnumExtensions {

// The opening effect's look.
inline int GetSelectNum(EGachaRarity rarity) { return int(rarity); }

// Seconds until the first reveal, and until it has ended.
float GetPreOpenRarityTime(EGachaRarity rarity);
float GetFinishPreOpenAnimeTime(EGachaRarity rarity);

// The moment of the reveal as a share of the clip, which is so many seconds long.
float GetOpenRarityTime(EGachaRarity rarity, float length, bool isRarityUp);
float GetOpenRarityTimeAsSkip(EGachaRarity rarity, float length, bool isRarityUp);
void SetNotSkipFrame();
void SetSkipFrame();

}  // namespace ZQ::EnumExtensions
