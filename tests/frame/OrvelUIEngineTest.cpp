// What other screens make of the interface's camera, and that there is only one.
#include "engine/canvas/Screen.h"
#include "engine/scene/World.h"
#include "frame/OrvelUIEngine.h"
#include "support/TestApp.h"

using namespace OrvelUI;

// 1920x1080 is the measure at which all factors are 1. The adjustment is the height over 1080 and
// the magic ratio its square: 720 gives 0.66667 and 0.44444. The aspect is 16:9 over the screen's
// own, for 2436x1125 1.77778 / 2.16533 = 0.82102. The centre is in whole pixels, so 562.5 becomes
// 562.
TEST(OrvelUIEngine, ConstantsFollowFromTheScreen) {
    struct Case {
        engine::Vec2 pixels;
        float adjustment, magic, aspect, factor;
        engine::Vec3 centre;
    };
    for (const Case& c : {Case{{1920, 1080}, 1, 1, 1, 1, {960, 540, 10}},
                          {{2436, 1125}, 1.04167f, 1.08507f, 0.82102f, 1.04167f, {1218, 562, 10}},
                          {{1280, 720}, 0.66667f, 0.44444f, 1, 0.66667f, {640, 360, 10}}}) {
        TestApp app;
        engine::The<engine::Screen>().Set(c.pixels, 160);
        ASSERT_TRUE(OrvelUIEngine::Begin());
        const auto& now = OrvelUIEngine::CONSTANTS();
        EXPECT_NEAR(now.PX_TO_WORLD, 0.01f, 1e-5);
        EXPECT_NEAR(now.ORTHOGRAPHIC_ADJUSTMENT, c.adjustment, 1e-4);
        EXPECT_NEAR(now.MAGIC_RATIO, c.magic, 1e-4);
        EXPECT_NEAR(now.ASPECT_ADJUSTMENT, c.aspect, 1e-4);
        EXPECT_NEAR(now.SCREEN_SIZE_FACTOR, c.factor, 1e-4);
        EXPECT_EQ(now.SCREEN_CENTER_PX, c.centre);
    }
}

// A scene cannot start the interface before an engine exists. A second engine gives way within a
// frame and leaves Instance alone; once the first is destroyed, Instance is empty at once, without
// a frame in between.
TEST(OrvelUIEngine, TheFirstOneStaysAndScenesHearOfIt) {
    TestApp app;
    Node& root = engine::The<engine::World>().Root();
    auto scene = root.Add<OrvelUISceneController>();
    EXPECT_FALSE(scene->StartOrvelUI());
    auto first = OrvelUIEngine::Begin();
    auto second = root.AddChild("Second").Add<OrvelUIEngine>();
    app.Frames();
    EXPECT_FALSE(second);
    EXPECT_EQ(OrvelUIEngine::Instance(), first);
    EXPECT_TRUE(scene->StartOrvelUI());
    first->IsDialogOpen.Emit(true);
    EXPECT_TRUE(scene->ShouldBlockSceneInput());
    first->node->Destroy();
    EXPECT_FALSE(OrvelUIEngine::Instance());
}
