/*
 * Evaluates small curves at chosen times and compares the results with values worked out by hand.
 * The cases cover times between keys, beyond both ends under different wraps, and curves with one
 * key or none.
 */
#include <gtest/gtest.h>

#include "engine/core/Curve.h"

using namespace engine;

TEST(Curve, RunsThroughItsKeys) {
    Curve line({{1, 10}, {3, 20}}), hill({{0, 0, 0, 0}, {1, 1, 0, 0}, {2, 0, 0, 0}}), eased;
    Curve loop = line, swing = line;
    // The keys span 1 to 3, so time 4 loops to 2 and gives 15, while 3.5 swings back to 2.5 and
    // gives 17.5.
    loop.after = loop.before = Wrap::Loop;
    swing.after = swing.before = Wrap::PingPong;
    ASSERT_TRUE(Curve::Read("InQuad", eased));
    EXPECT_FALSE(Curve::Read("Sideways", eased));
    const struct {
        const char* name;
        const Curve& curve;
        float time, value;
    } cases[] = {
        {"between", line, 2.5f, 17.5f},
        {"before", line, 0, 10},
        {"after", line, 9, 20},
        {"at the end", line, 3, 20},
        {"again", loop, 4, 15},
        {"again, before", loop, 0, 15},
        {"back", swing, 3.5f, 17.5f},
        {"back, before", swing, 0, 15},
        {"flat at the top", hill, 1, 1},
        {"smooth", hill, 0.5f, 0.5f},
        {"starts flat", hill, 0.1f, 0.028f},
        {"by an ease's name", eased, 0.5f, 0.25f},
        {"no keys, long after", eased, 7, 1},
        {"one key", Curve({{5, 3}}), 1, 3},
        {"no keys", Curve(), 0.3f, 0.3f},
    };
    // With flat tangents, 0.1 gives 3 * 0.01 - 2 * 0.001 = 0.028.
    for (auto& c : cases) EXPECT_NEAR(c.curve.Evaluate(c.time), c.value, 1e-4) << c.name;
}
