/*
 * Plays fingers on a test scene and checks what the input layer and the services on top of it make
 * of them. Gestures are compared as one string of event names, so a wrong order fails as much as a
 * missing event. The drag, swipe, rotation and selection tests feed the same kind of movement and
 * look at positions, counts or sums. Timing is made of simulated frames, which makes the limits
 * for holds and double taps repeatable.
 */
#include "ai/Hooks.h"
#include "ai/SceneApp.h"
#include "ai/input/GameObjectDragService.h"
#include "ai/input/NeliaRotate.h"
#include "ai/input/ScreenSelectService.h"
#include "ai/input/SwipeDetector.h"
#include "engine/device/Desktop.h"
#include "engine/scene/Scenes.h"

using namespace Graywick;

namespace {

// Writes down every kind of event, a row of the same one once.
struct Listening : SceneApp {
    Listening() {
        for (const auto& kind : NamesOf(TouchType()))
            EasyInput::Instance()->AddGlobalListener(scope, TouchType(kind.value), [this, kind](auto&) {
                // The word is compared with a space on both sides, so a Click after a DoubleClick
                // is not taken for a repetition. That is also why the text begins with a space.
                const std::string word = std::string(kind.name) + ' ';
                if (TouchType(kind.value) != TouchType::Touch && !heard.ends_with(' ' + word)) heard += word;
            });
    }
    Scope scope;
    std::string heard = " ";
};

}  // namespace

TEST(Touches, GesturesAreToldInTheirOrder) {
    constexpr engine::Vec2 a{500, 500}, near{518, 500}, far{520, 500};  // 3 mm are 18.9 pixels
    const struct {
        std::function<void(Listening&)> play;
        const char* heard;
    } cases[] = {
        {[=](auto& app) { app.Drag(a, near); }, " TouchBegin TouchEnd Click "},
        {[=](auto& app) { app.Press(a), app.Move(far), app.Seconds(2), app.Release(far); }, " TouchBegin TouchEnd "},
        {[=](auto& app) { app.Press(a), app.Seconds(2), app.Release(a); },
         " TouchBegin LongPressBegin LongPress TouchEnd Click LongPressEnd "},
        {[=](auto& app) {
             // The second tap comes soon enough for a double click. The third comes as soon after
             // the second, but that one is already used up, and the fourth is too late after 0.5
             // seconds.
             for (const double pause : {0.2, 0.2, 0.5, 0.0}) app.Tap(a), app.Seconds(pause);
         },
         " TouchBegin TouchEnd Click TouchBegin TouchEnd Click DoubleClick TouchBegin TouchEnd Click"
         " TouchBegin TouchEnd Click "},
        {[=](auto& app) {
             // The first finger is released through input without a frame, so both fingers go up
             // in the same one.
             app.Press(a), app.Press({}, 1), app.input.Release(far), app.Release({50, 0}, 1);
         },
         " TouchBegin TwoFingerBegin TwoFinger TouchEnd TwoFingerEnd TouchEnd "},
        // What has moved the view is no tap when it comes back, nor is the finger that rests while the other zooms.
        {[=](auto& app) { app.Press(a), app.Move(far), app.Move(a), app.Seconds(2), app.Release(a); },
         " TouchBegin TouchEnd "},
        {[=](auto& app) {
             app.Press(a), app.Press({}, 1), app.Move({50, 0}, 1), app.Release({50, 0}, 1), app.Seconds(2);
             app.Release(a);
         },
         " TouchBegin TwoFingerBegin TwoFinger TouchEnd TwoFingerEnd TouchEnd "},
        {[=](auto& app) { app.Press(a), app.input.Cancel(), app.Frames(); }, " TouchBegin TouchEnd "},
        // A finger that went down or up while nobody listened is no half of a pinch, and no long press.
        {[=](auto& app) {
             app.Press(a), EasyInput::Instance()->Mute(0.1), app.Release(a), app.Press(a);
             app.Seconds(2), app.Press({}, 1);
         },
         " TouchBegin "},
    };
    for (const auto& c : cases) {
        Listening app;
        app.Seconds(1);
        c.play(app);
        EXPECT_EQ(app.heard, c.heard);
    }
}

TEST(Touches, ListenersEndWithTheirOwnerAndGlobalOnesWithAnyScene) {
    Listening app;
    int clicks = 0;
    auto owner = std::make_unique<Scope>();
    EasyInput::Instance()->AddListener(*owner, TouchType::Click, 0, [&](auto&) { ++clicks; });
    EasyInput::Instance()->AddListener(*owner, TouchType::TwoFinger, 0, [](auto&) {});
    // A global listener goes when any scene is unloaded, while one with an owner stays until the
    // owner is gone. So the first tap is counted but not written down, and the second is neither.
    engine::The<engine::Scenes>().unloaded.Emit("Other");
    app.Tap(app.middle);
    owner.reset();
    app.Tap(app.middle);
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(app.heard, " ");
}

TEST(DragService, CarriesTheNearestUnitAndKeepsItWhereThereIsNoGround) {
    SceneApp app;
    app.ShowWidget();
    app.ground->size = {4, 1, 4};
    // The camera looks along the line through both boxes, so they lie under the same pixel and the
    // nearer one must be taken.
    const auto behind = app.Box({0, 0, 0}, {1, 1, 1}, 9), front = app.Box({0, 1, -1.7f}, {1, 1, 1}, 9);
    GameObjectDragService service;
    service.groundLayer = 10, service.unitLayer = 9;
    int ends = 0;
    service.onDragEnd = [&](Node&) { ++ends; };
    service.Init();

    app.Press(app.middle);
    app.Seconds(0.9);
    EXPECT_FALSE(service.IsDraging());
    app.Seconds(0.2);
    for (const engine::Vec2 to : {engine::Vec2{1095, 540}, {1900, 540}, {100, 100}}) {
        // The pixel 1095 is 135 to the right of the middle, which is 1 unit. 1900 would be almost
        // 7 units out, beyond the ground's edge at 2, and the last place is covered by the widget,
        // so the unit stays where it was.
        app.Move(to);
        EXPECT_AT(front->node->Position(), 1, 0.02f, 0);
    }
    app.Release({100, 100});
    service.CancelDrag();
    EXPECT_EQ(ends, 1);
    EXPECT_AT(behind->node->Position(), 0, 0, 0);
}

TEST(DragService, HoldsWhoeverWasTouchedThoughItHasWalkedOn) {
    SceneApp app;
    const auto walker = app.Box({0, 0.5f, 0}, {1, 1, 1}, 9);
    GameObjectDragService service;
    service.groundLayer = 10, service.unitLayer = 9;
    service.Init();
    app.Press(app.middle);
    // At 0.02 a frame the walker, half a unit wide to each side, has left the finger after about
    // 25 frames, long before the hold of one second is over. It must still be the one that is
    // carried.
    for (int i = 0; i < 70; ++i) walker->node->SetPosition({float(i) * 0.02f, 0.5f, 0}), app.Frames();
    EXPECT_TRUE(service.IsDraging());

    service.CancelDrag();
    app.Release(app.middle);
    walker->node->SetPosition({0, 0.5f, 0});
    app.Press(app.middle);
    walker->node->SetActive(false);
    app.Frames(70);
    EXPECT_FALSE(service.IsDraging()) << "it is hidden by now";
}

TEST(Swipes, StartSidewaysInTheirAreaAndGlideToAnEnd) {
    SceneApp app;
    SwipeDetector swipe;
    swipe.Init(app.scene);
    swipe.SetSwipeArea({{0, 200}, {1920, 600}});
    int starts = 0, ends = 0;
    float moved = 0;
    swipe.IsSwiping.Connect(app.scene, [&](bool on) { starts += on; });
    swipe.FinishedInertia.Connect(app.scene, [&](bool) { ++ends; });
    swipe.ScrollMovementPx.Connect(app.scene, [&](engine::Vec2 by) { moved += by.x; });

    // This drag begins above the area, and the next one begins inside it but runs mostly
    // downwards. Neither may count as a swipe.
    app.Drag({500, 100}, {900, 100});
    app.Drag({500, 300}, {510, 700});
    app.Frames(3);
    EXPECT_EQ(starts, 0);

    ends = 0;
    app.Press({500, 500});
    for (float x = 550; x <= 700; x += 50) app.Move({x, 500});
    app.Release({700, 500});
    const float dragged = moved;
    app.Seconds(1);
    EXPECT_EQ(starts, 1);
    EXPECT_EQ(ends, 1);
    // The full series 50 × 0.88 + 50 × 0.88² and so on would add up to about 367. The glide ends
    // before that, once its steps are small.
    EXPECT_NEAR(moved - dragged, 358, 5);  // 50 pixels, fading by 0.88
}

TEST(TurningACharacter, ADragAgainstTheSpinCountsThreeTimes) {
    SceneApp app;
    Utility::NeliaRotateVer3 rotate;
    rotate.rotateTarget = app.scene.AddChild("Figure");
    TouchData finger;
    EventData drag;
    drag.currentTouch = &finger;
    // A fifth of the pixels becomes degrees: 250 gives 50 and 10 gives 2. The -10 runs against the
    // spin and counts three times, so it takes 6 away and leaves 46.
    for (const float pixels : {250.f, 10.f, -10.f}) finger.touch.delta.x = pixels, rotate.Rotate(drag);
    rotate.Rotate();
    EXPECT_EQ(rotate.rotateTarget->Rotation(), engine::Quat());  // not in the fitting view
    engine::The<AiHooks>().isFittingModeToggleEnd = [] { return true; };
    for (int i = 0; i < 200; ++i) rotate.Rotate();
    EXPECT_NEAR(std::remainder(rotate.rotateTarget->Rotation().Euler().y, 360), -(50 + 2 - 6), 0.1);
}

TEST(ScreenSelection, NeedsTheKeyAndGivesTheSameBoxBothWays) {
    SceneApp app;
    SceneControl::ScreenSelectService service;
    std::vector<engine::Box> boxes;
    service.onSelected = [&](engine::Box box) { boxes.push_back(box); };
    app.Drag({100, 400}, {300, 100});
    engine::The<engine::Desktop>().isLeftControlHeld = true;
    app.Drag({100, 400}, {300, 100});
    app.Drag({300, 100}, {100, 400});
    // The first drag leaves no box, as the key was not held. A box is a corner and a size, so both
    // directions have to be brought to the smaller corner.
    EXPECT_EQ(boxes, std::vector(2, engine::Box{{100, 100}, {200, 300}}));
}
