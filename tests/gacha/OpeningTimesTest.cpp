/*
 * Checks that the skip switch halves an opening of 0.5 seconds, that a rise keeps its 0.5 unless
 * asked for as a skip, and that switching back restores it.
 */
#include "gacha/OpeningTimes.h"
#include "support/TestApp.h"

using namespace ZQ;

TEST(OpeningTimes, SkippingHalvesAllButTheRise) {
    TestApp app;
    using namespace EnumExtensions;
    EXPECT_EQ(GetOpenRarityTime(EGachaRarity::SR, 3, false), 0.5f);
    SetSkipFrame();
    EXPECT_EQ(GetOpenRarityTime(EGachaRarity::SR, 3, false), 0.25f);
    EXPECT_EQ(GetOpenRarityTime(EGachaRarity::SR, 15, true), 0.5f);
    EXPECT_EQ(GetOpenRarityTimeAsSkip(EGachaRarity::SR, 15, true), 0.25f);
    SetNotSkipFrame();
    EXPECT_EQ(GetOpenRarityTime(EGachaRarity::SR, 3, false), 0.5f);
}
