/*
 * Draws 20000 values from each generator after a fixed seed and checks their averages; the 4 is
 * the square of the deviation 2 given to normal.
 */
#include "debug/samples/Seeds.h"
#include "engine/core/Random.h"
#include "support/TestApp.h"

TEST(Seeds, SpreadAroundWhatIsExpected) {
    TestApp app;
    engine::The<engine::Random>().Seed(1);
    double events = 0, values = 0, squares = 0;
    const int samples = 20000;
    for (int i = 0; i < samples; ++i) {
        events += Seeds::possion(2);
        const double value = Seeds::normal(10, 2) - 10;
        values += value;
        squares += value * value;
    }
    EXPECT_NEAR(events / samples, 2, 0.05);
    EXPECT_NEAR(values / samples, 0, 0.1);
    EXPECT_NEAR(squares / samples, 4, 0.2);
}
