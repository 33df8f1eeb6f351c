/*
 * Starts a building's spring motion once and samples its scale at four moments, to show that the
 * motion repeats by itself and returns to exactly its normal size in between.
 */
#include <gtest/gtest.h>

#include "engine/scene/World.h"
#include "support/TestApp.h"
#include "town/buildings/TownBuilding.h"

TEST(Building, SpringsAgainAndAgainAndComesToRestBetween) {
    TestApp app;
    const auto building = engine::The<engine::World>().Root().AddChild("Shop").Add<ZQ::Town::TownBuilding>();
    app.Frames(2);
    const engine::InScope in(building->scope);
    Go(building->_Spring());
    // The samples fall at about 1.1, 1.5, 2.1 and 2.5 seconds: stretched, at rest, stretched, at
    // rest.
    for (const double wait : {1.1, 0.6}) {
        app.Seconds(wait);
        EXPECT_GT(building->node->LocalScale().x, 1.05f);
        app.Seconds(0.4);
        EXPECT_EQ(building->node->LocalScale(), (engine::Vec3{1, 1, 1}));
    }
}
