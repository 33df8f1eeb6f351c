/*
 * Holds the reveal times in seconds and divides them by the clip's length to get a share of it.
 * Only the ordinary reveal is shared state, switched by SetSkipFrame and SetNotSkipFrame.
 */
#include "gacha/OpeningTimes.h"

#include "engine/core/App.h"

namespace ZQ::EnumExtensions {

namespace {
struct OpeningTimes {
    float reveal = 1.5f;
};
}  // namespace

constexpr float RarityUp = 7.5f, Skipped = 0.75f, SkippedRarityUp = 3.75f;

float GetPreOpenRarityTime(EGachaRarity rarity) { return rarity == EGachaRarity::R ? 3.0f : 3.5f; }
float GetFinishPreOpenAnimeTime(EGachaRarity rarity) { return rarity == EGachaRarity::R ? 4.0f : 5.0f; }

float GetOpenRarityTime(EGachaRarity, float length, bool isRarityUp) {
    // In a clip of 3 seconds an ordinary card is revealed at 1.5 / 3 = 0.5, or at 0.75 / 3 = 0.25
    // after SetSkipFrame.
    return (isRarityUp ? RarityUp : engine::The<OpeningTimes>().reveal) / length;
}
float GetOpenRarityTimeAsSkip(EGachaRarity, float length, bool isRarityUp) {
    return (isRarityUp ? SkippedRarityUp : Skipped) / length;
}

void SetNotSkipFrame() { engine::The<OpeningTimes>() = {}; }
void SetSkipFrame() { engine::The<OpeningTimes>().reveal = Skipped; }

}  // namespace ZQ::EnumExtensions
