// The components that scenes place by themselves, and what scene controllers share.
#include <gtest/gtest.h>

#include "debug/samples/ActionTestScripts.h"
#include "engine/canvas/Input.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/world/Camera.h"
#include "engine/world/Collider.h"
#include "engine/world/MeshBuilder.h"
#include "frame/CommonStatics.h"
#include "frame/components/DelayTime.h"
#include "frame/components/GrowOutline.h"
#include "frame/components/LogoSplash.h"
#include "frame/components/Removers.h"
#include "support/TestApp.h"

using namespace engine;

namespace {

// The test is itself the app, so Frames, Seconds and reports can be used directly. TestApp is the
// first base and is therefore ready before anything else of the test.
struct SmallComponents : TestApp, testing::Test {
    Node& New() { return The<World>().Root().AddChild("thing"); }
    // A blue box with sides of 2, so it reaches 1 to each side of the given point.
    Ref<MeshRenderer> Cube(Vec3 at) {
        MeshBuilder builder;
        builder.Paint(Rgb(0x2040FF)).Box({2, 2, 2});
        const auto cube = New().Add<MeshRenderer>();
        cube->SetMesh(builder.Take());
        cube->node->SetPosition(at);
        return cube;
    }
};

// Each group of two letters is one look at both items: after two frames, then after each of three
// seconds. Without single, one time holds for both; with it each has its own, so 2.5 and 0.5 bring
// the second back first. A time of 0 or lists of unequal length give a warning and switch nothing
// off.
TEST_F(SmallComponents, ADelaySwitchesOffAndOnAgain) {
    const struct {
        bool single;
        float time;
        std::vector<float> times;
        const char *seen, *warning;  // which of two are on, after a moment and each second
    } cases[] = {
        {false, 1.5f, {}, "-- -- xx xx ", ""},
        {true, 0, {2.5f, 0.5f}, "-- -x -x xx ", ""},
        {false, 0, {}, "xx xx xx xx ", "delay time must bigger than 0"},
        {true, 0, {1}, "xx xx xx xx ", "scripts and scripts time must be pair"},
        {true, 0, {1, 0}, "xx xx xx xx ", "Scripts time must bigger than 0"},
    };
    for (auto& c : cases) {
        reports.clear();
        const auto delay = New().Add<DelayTime>();
        const std::vector<Ref<Component>> items{New().Add<BoxCollider>(), New().Add<BoxCollider>()};
        delay->single = c.single, delay->time = c.time, delay->scripts = items, delay->scriptsTime = c.times;
        // Setting this flag starts the delay. The component takes it back by itself, even when it
        // refuses the times.
        delay->delayStart = true;
        std::string seen;
        for (Frames(2); seen.size() < 12; Seconds(1)) {
            for (auto& item : items) seen += item->IsEnabled() ? 'x' : '-';
            seen += ' ';
        }
        EXPECT_EQ(seen, c.seen);
        EXPECT_EQ(reports.empty() ? "" : reports[0], c.warning);
        EXPECT_FALSE(delay->delayStart);
    }
}

// The timer removes the nodes in its list, passes over the null one and stays, since thisObject is
// false. A negative time removes nothing and gives the only report.
TEST_F(SmallComponents, NodesAreRemovedInGameTime) {
    const Ref<Node> other = New();
    const auto timer = New().Add<DestroyGameobjectInTime>(), wrong = New().Add<DestroyGameobjectInTime>();
    timer->time = 1, timer->otherGameObjects = {other, nullptr}, timer->thisObject = false, timer->destroyStart = true;
    wrong->time = -1, wrong->destroyStart = true;
    const auto self = New().Add<AutoRemove>();
    self->Delay = 1;
    // At half speed 1.5 seconds are 0.75 of game time, too early for a delay of 1; with 0.7 more
    // it is 1.1, and both are gone.
    The<Clock>().SetTimeScale(0.5);
    Seconds(1.5);
    EXPECT_TRUE(other && self);
    Seconds(0.7);
    EXPECT_FALSE(other || self);
    EXPECT_TRUE(timer && wrong);
    EXPECT_EQ(reports, std::vector<std::string>{"destroy time must bigger than 0"});
}

TEST_F(SmallComponents, TheSplashTakesItsTimeAndUnloadsItsScene) {
    using GameEngine::UI::LogoSplash;
    InScope in(The<Loop>().scope);
    The<Scenes>().Register("Logos", [](Node& scene) {
        scene.AddChild("Canvas").Add<LogoSplash>()->logos = {{"", 1, 2, 1, false}, {"", 0, 1, 0, false}};
    });
    int finished = 0;
    LogoSplash::finishEvent().Connect(The<Loop>().scope, [&] { ++finished; });
    Go(The<Scenes>().Load("Logos", SceneMode::Additive));
    // Finds the image anew at each look, which only works while the scene is loaded.
    const auto alpha = [] { return The<World>().Find<RawImage>()->color.a; };
    for (auto [wait, expected] : {std::pair(0.55, 0.5f), {1.5, 1.0f}, {1.5, 0.5f}, {0.7, 1.0f}}) {
        Seconds(wait);
        EXPECT_NEAR(alpha(), expected, 0.1f);
    }
    EXPECT_EQ(finished, 0);
    Seconds(1.2);
    EXPECT_EQ(finished, 1);
    EXPECT_FALSE(The<Scenes>().IsLoaded("Logos"));
}

// With the glow on, the middle of the picture is not blue although the mesh is; switched off, the
// mesh is back after a frame and no helper node is left under it.
TEST_F(SmallComponents, AGlowIsSeenInPlaceOfTheMesh) {
    const auto camera = New().Add<Camera>();
    camera->background = Rgb(0);
    const auto cube = Cube({0, 0, 10});
    // Red is in the lowest byte and blue in the third. The background is black, so a pixel other
    // than 0 proves that something was drawn at all.
    const auto isBlue = [&] {
        const auto pixel = camera->TakePicture(64, 64)->Row(32)[32];
        EXPECT_NE(pixel & 0xFFFFFF, 0u);
        return (pixel >> 16 & 255) > (pixel & 255);
    };
    const auto glow = cube->node->Add<GrowOutline>();
    EXPECT_FALSE(isBlue());
    glow->SetEnabled(false);
    Frames();
    EXPECT_TRUE(isBlue());
    EXPECT_TRUE(cube->node->Children().empty());
}

// Both cubes lie on the same ray and the near one covers the far one, but only layer 10 is asked.
// The hit is at 9.5, not 9, as the collider's sides are 1 and not the mesh's 2; a layer without a
// hit gives nothing.
TEST_F(SmallComponents, PicksAskOneLayerAndBoundsEncloseTheOrigin) {
    New().Add<Camera>();
    const auto near = Cube({0, 0, 5}), far = Cube({0, 0, 10});
    near->node->Add<BoxCollider>(), far->node->Add<BoxCollider>();
    far->node->layer = 10;
    The<Input>().Press({960, 540});
    Frames();
    EXPECT_EQ(CommonStatics::GetClickedObject(10), far->node);
    EXPECT_NEAR(CommonStatics::GetClickedGrobalPosition(10)->z, 9.5f, 1e-3);
    EXPECT_FALSE(CommonStatics::GetClickedGrobalPosition(9));
    // The mesh reaches from 9 to 11, yet the box begins at 0, because it always takes in the
    // origin.
    const Bounds bounds = CommonStatics::getMeshBounds(*far->node);
    EXPECT_NEAR(bounds.Min().z, 0, 1e-3);
    EXPECT_NEAR(bounds.Max().z, 11, 1e-3);

    using Place = CommonStatics::PlaceEnum;
    // Name and place lead back to each other. An unknown name gives NONE and a number that is no
    // place gives an empty name.
    EXPECT_EQ(CommonStatics::getPlaceOfSceneName(CommonStatics::getSceneNameOfPlace(Place::REVANE)), Place::REVANE);
    EXPECT_EQ(CommonStatics::getPlaceOfSceneName("street"), Place::NONE);
    EXPECT_EQ(CommonStatics::getSceneNameOfPlace(Place(5)), "");
}

// A single component must report the empty list exactly twice, with no other report beside it.
TEST_F(SmallComponents, TheCallbackListIsFoundEmptyTwice) {
    New().Add<ActionTestScripts>();
    Frames();
    EXPECT_EQ(reports, std::vector<std::string>(2, "--- Null ---"));
}

}  // namespace
