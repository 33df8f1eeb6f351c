/*
 * Plays touches, wheel turns and passing time into a SceneApp and checks where the scene camera
 * ends up. A gesture goes in through the app, frames or seconds are run so that the camera can
 * follow, and then the ground point it looks at, the eye or the lens size is compared. The tests
 * build their own app, so limits and hooks set on its camera do not reach the next one. The last
 * test leaves the camera's movement aside and checks the order in which a scene controller sets
 * itself up.
 */
#include "ai/Hooks.h"
#include "ai/SceneApp.h"
#include "ai/scene/BaseSceneController.h"
#include "ai/scene/Framer.h"

using engine::Vec2;
using engine::Vec3;

namespace {

// The fingers start 200 pixels apart, and the second moves by the spread: 100 makes the gap 300.
// Frames run while both are down, as the camera has to see the wider gap, and both are lifted at
// the end so that the next gesture starts afresh.
void Pinch(SceneApp& app, float spread) {
    app.Press({800, 540}), app.Press({1000, 540}, 1);
    app.Move({1000 + spread, 540}, 1), app.Frames();
    app.Release({1000 + spread, 540}, 1), app.Release({800, 540});
}

}  // namespace

TEST(SceneCamera, FollowsADragByThirdsAndStopsAtOnceWhenSwitchedOff) {
    SceneApp app;
    // With a lens size of 4 the view is 8 units high over 1080 pixels, so 270 pixels are 2 units,
    // and the factor 0.70711 leaves about 1.414. Along z it is twice that, because a view sloping
    // at 30 degrees stretches the ground by 1 / sin 30.
    const float whole = 2 * 0.70711f * 270 * 4 / 1080;
    app.Press(app.middle), app.Move(app.middle + Vec2{270, 270});
    EXPECT_AT(app.camera->GetCameraForwardPosition(), -whole / 3, 0, -whole * 2 / 3);
    app.Seconds(1);
    EXPECT_AT(app.camera->GetCameraForwardPosition(), -whole, 0, -whole * 2);

    // Going back to the start leaves a way to glide. Switching off must drop that rest, not just
    // pause it, or the eye would move on during the second after switching on.
    app.Move(app.middle);
    const Vec3 stopped = app.eye->Position();
    app.camera->IsMoveable(false), app.Frames(), app.camera->IsMoveable(true), app.Seconds(1);
    EXPECT_EQ(app.eye->Position(), stopped);

    // A slow frame covers what is left, and no more.
    const Vec3 before = app.camera->GetCameraForwardPosition();
    // Goes to the input directly, so that the first frame to see the move is the slow one of 0.3
    // seconds.
    app.input.Move(app.middle + Vec2{270, 0});
    engine::The<engine::Loop>().Frame(0.3);
    app.Seconds(1);
    EXPECT_NEAR((app.camera->GetCameraForwardPosition() - before).Length(), whole, 0.01);
}

TEST(SceneCamera, ASmallViewStaysOnItsSubject) {
    SceneApp app;
    app.camera->SetCameraMoveArea(app.Box({}, {40, 0, 60}, 0));
    app.camera->SetSubject(engine::Bounds::Between({-3, 0, -3}, {3, 2, 3}));
    // The view is now 4 units high and the subject 6 wide, so it cannot show the whole subject.
    // The middle of the view is then held to the subject's edges, and x stops at -3.
    app.lens->orthographicSize = 2;
    const auto drag = [&](Vec2 by) {
        for (int i = 0; i < 4; ++i) app.Drag(app.middle - by, app.middle + by), app.Seconds(1);
    };
    drag({900, 0});
    EXPECT_AT(app.camera->GetCameraForwardPosition(), -3, 0, 0);
    // Its top is seen as far behind it as a slope of 30 degrees takes it.
    drag({0, -500});
    // The top is 2 high, and 2 / tan 30 is about 3.46, which is added to the far edge at 3.
    EXPECT_AT(app.camera->GetCameraForwardPosition(), -3, 0, 3 + 2 * std::sqrt(3.f));
}

TEST(SceneCamera, SomeTouchesDoNotMoveIt) {
    // Each case gets a fresh app and must leave position, size and control untouched.
    const std::function<void(SceneApp&)> cases[] = {
        [](auto& app) {
            app.ShowWidget(), app.Drag({100, 100}, app.middle);
        },
        [](auto& app) {
            // A second finger has come and gone, and the first one, still down, must not start
            // dragging afterwards.
            app.Press({9, 9}), app.Press({99, 9}, 1), app.Release({99, 9}, 1), app.Move(app.middle);
        },
        [](auto& app) {
            app.camera->isLimiterTouching = [] { return false; }, app.Drag({9, 9}, app.middle);
        },
        [](auto& app) {
            app.camera->isFollowerMoving = [] { return true; }, app.Drag({9, 9}, app.middle);
        },
        [](auto& app) {
            // Turns the camera to where it already is, so any change would come from the drag or
            // the pinch made during those 0.3 seconds.
            app.camera->DOVerticalRotate(app.eye->Position(), Vec3{30, 0, 0}, 0.3f);
            app.Drag({9, 9}, app.middle), Pinch(app, 100);
        },
    };
    for (const auto& play : cases) {
        SceneApp app;
        play(app);
        app.Seconds(1);
        EXPECT_AT(app.camera->GetCameraForwardPosition(), 0, 0, 0) << " in case " << &play - cases;
        EXPECT_EQ(app.lens->orthographicSize, 4);
        // The turn is long over by now, and its lock on the controls must have gone with it.
        EXPECT_TRUE(app.camera->IsControllable() && app.camera->IsMoveable());
    }
}

TEST(SceneCamera, SpringsBackIntoItsAreaAndComesToRest) {
    SceneApp app;
    app.camera->SetCameraMoveArea(app.Box({}, {20, 0, 40}, 0));
    app.Drag({1900, 540}, {0, 540});
    app.Seconds(3);
    // The area reaches to x = 10, and half the view is 4 * 16 / 9, about 7.11 wide, so the middle
    // rests at about 2.89.
    EXPECT_AT(app.camera->GetCameraForwardPosition(), 10 - 4 * 16.f / 9, 0, 0);
    const Vec3 rest = app.eye->Position();
    app.Frames();
    // Compared exactly: a spring that keeps creeping by tiny steps would fail here.
    EXPECT_EQ(app.eye->Position(), rest);

    app.camera->IsScreenEdgeMoveable(true);
    // Holding 10 pixels from the left edge moves the view left. The two seconds after the release
    // let it spring back to the mirrored place.
    app.Press({10, 540}), app.Seconds(3), app.Release({10, 540}), app.Seconds(2);
    EXPECT_AT(app.camera->GetCameraForwardPosition(), -10 + 4 * 16.f / 9, 0, 0);
}

TEST(SceneCamera, ZoomsWithinItsLimits) {
    SceneApp app;
    const auto size = [&] { return app.lens->orthographicSize; };
    Pinch(app, 100);
    EXPECT_NEAR(size(), 3.1, 0.001);
    Pinch(app, 500);
    // 100 pixels took off 0.9, so 500 would take off 4.5 and lead below zero; the size stops at 2.
    EXPECT_EQ(size(), 2);

    // The wheel alone does nothing. It zooms while the middle button is held, here by 0.9 for one
    // turn.
    app.input.Turn({0, -1}), app.Frames();
    EXPECT_EQ(size(), 2);
    app.Press(app.middle, engine::MiddleButton), app.input.Turn({0, -1}), app.Frames();
    EXPECT_NEAR(size(), 2.9, 0.001);
    app.ShowWidget();
    app.Move({100, 100}), app.input.Turn({0, -1}), app.Frames(), app.Release({100, 100}, engine::MiddleButton);
    EXPECT_NEAR(size(), 2.9, 0.001) << "over the interface";

    // A second finger that joins a long drag changes nothing by itself.
    app.Press({100, 540}), app.Move({900, 540}), app.Press({1000, 540}, 1), app.Frames(3);
    // The first finger has gone 800 pixels before the second lands. A gap measured from where the
    // first was pressed would make the size jump.
    EXPECT_NEAR(size(), 2.9, 0.001);
    app.Release({}, 1), app.Release({});

    engine::The<AiHooks>().isDressUpPanelActive = [] { return true; };
    Pinch(app, 100);
    app.Press(app.middle, engine::MiddleButton), app.input.Turn({0, -1}), app.Frames();
    EXPECT_NEAR(size(), 2.9, 0.001);
}

TEST(SceneCamera, WithPerspectiveItChangesItsDistance) {
    SceneApp app(false);
    EXPECT_NEAR(app.eye->Position().Length(), 30, 0.01);
    Pinch(app, 5000);
    EXPECT_NEAR(app.eye->Position().Length(), 10, 0.01);
    app.Press(app.lens->ToScreen({1, 0, 2}));
    EXPECT_AT(app.camera->RaycastByDefaultTouch(1 << 10)->point, 1, 0, 2);
}

TEST(SceneCamera, TurnsAndGlidesAboutTheGround) {
    SceneApp app;
    // From a tilt of 30, 40 more would be 70 and is held at 55; 60 less would then be -5 and is
    // held at 20. The ground point looked at stays put.
    for (const auto& [by, to] : {std::pair{40.f, 55.f}, {-60.f, 20.f}}) {
        app.camera->Rotation().VerticalRotate(by);
        EXPECT_NEAR(app.camera->Rotation().CurrentVerticalAngle(), to, 0.01);
        EXPECT_AT(app.camera->GetCameraForwardPosition(), 0, 0, 0);
    }
    bool isThere = false;
    app.camera->DOMove({1, 0, 0}, 1, 0.9f, 0.3f, [&] { isThere = true; });
    // A little longer than the glide of 0.3 seconds, so the callback must have come.
    app.Seconds(0.4);
    EXPECT_TRUE(isThere);
    EXPECT_AT(app.camera->GetCameraForwardPosition(), 1 + 6.4f, 0, 4);
}

namespace {

// Writes one letter per step. The camera's is a capital if the area is already known by then.
struct Steps : BaseSceneController<Steps> {
    void InitEnviroment() override { done += 'e'; }
    void InitBuildingGrid() override { done += 'g'; }
    void InitBuildings() override { done += 'b'; }
    void InitInput() override { done += 'i'; }
    void InitUnits() override { done += 'u'; }
    void InitCamera() override { done += mCameraMoveArea ? "C" : "c"; }
    std::string done;
};

}  // namespace

TEST(SceneController, SetsUpInOrderAndCountsItsOwnFrames) {
    SceneApp app;
    // The box is handed over nowhere; its name is all that leads the controller to it.
    app.Box({}, {1, 1, 1}, 0)->node->name = "CameraMoveArea";
    // The second round shows that a new controller counts its frames from the start again.
    for (int scene = 0; scene < 2; ++scene) {
        const auto steps = app.scene.AddChild("Controller").Add<Steps>();
        EXPECT_EQ(steps->done, "egbiuC");
        app.Seconds(1);
        EXPECT_NEAR(Graywick::SceneControl::Framer::CurrentFrame(), 1 / engine::The<engine::Clock>().FixedStep(), 2);
        steps->node->Destroy();
        app.Frames();
    }
}
