// What fingers do to press widgets and effects.
#include "engine/canvas/Widgets.h"
#include "engine/scene/ComponentTypes.h"
#include "engine/scene/World.h"
#include "support/TestApp.h"
#include "ui/Register.h"
#include "ui/touch/InputUtility.h"
#include "ui/touch/PressWidgets.h"
#include "ui/touch/TapAndSwipe.h"

using engine::The;
using engine::Vec2;

namespace {

// A canvas with one button of 200 by 200 in its middle, which is where Press puts the finger.
struct TouchApp : TestApp {
    TouchApp() {
        engine::AddWidgets(The<engine::ComponentTypes>());
        RegisterUi();
        Node& root = The<engine::World>().Root().AddChild("canvas");
        root.Add<engine::Rect>();
        root.Add<engine::Canvas>();
        button = root.AddChild("button");
        button->Add<engine::Rect>()->SetSizeDelta({200, 200});
        button->Add<engine::Image>();
    }
    void Press(double seconds) {
        const Vec2 middle = The<engine::Screen>().Size() * 0.5f;
        The<engine::Input>().Press(middle);
        Seconds(seconds);
        The<engine::Input>().Release(middle);
        // The rest after the release keeps one press from running into the next.
        Seconds(0.5);
    }
    Ref<Node> button;
};

TEST(Touch, AHeldButtonCountsAndATapIsATap) {
    TouchApp app;
    std::string told;
    auto hold = app.button->Add<ZQ::HoldButton>();
    hold->MaxVal = 3;
    hold->IsHolding.Connect(*hold, [&](bool on) { told += on ? "hold " : "end "; });
    hold->OnHold.Connect(*hold, [&](int value) { told += std::to_string(value) + " "; });
    hold->OnTap.Connect(*hold, [&](int value) { told += "tap" + std::to_string(value) + " "; });
    // 0.2 and 0.1 seconds are taps. 0.95 counts up to MaxVal, 3, and 0.45 gets as far as 1. The
    // last press repeats the one before to show that counting starts again at 1.
    app.Press(0.2);
    app.Press(0.95);
    app.Press(0.1);
    app.Press(0.45);
    app.Press(0.45);
    EXPECT_EQ(told, "tap1 hold 1 2 3 end tap1 hold 1 end hold 1 end ");
}

TEST(Touch, FingersLeaveSparklesThatGo) {
    TouchApp app;
    // Called only so that the instance exists; the node looked up next belongs to it.
    The<ZQ::TapAndSwipe>();
    auto effects = The<engine::World>().Root().Find("TapAndSwipe");
    auto& input = The<engine::Input>();
    input.Press({500, 500});
    app.Frames();
    // Twenty steps of 20 units with a frame after each, so the finger is seen travelling and not
    // jumping.
    for (int x = 500; x < 900; x += 20) {
        input.Move({float(x), 500});
        app.Frames();
    }
    EXPECT_EQ(effects->Children().size(), 2u);
    input.Release({900, 500});
    // Nothing is cleared by hand: within these four seconds the effects have to remove themselves.
    app.Seconds(4);
    EXPECT_EQ(effects->Children().size(), 0u);
    // After this a new press must leave no effect at all.
    The<ZQ::TapAndSwipe>().StopEffect();
    app.Press(0.1);
    EXPECT_EQ(effects->Children().size(), 0u);
}

TEST(Touch, AClickEndsWhereItBegan) {
    TouchApp app;
    auto& input = The<engine::Input>();
    auto& touch = ZQ::InputUtility::Instance();
    // Moving 5 units still makes a click, 300 doesn't. The 20 below merely tells these two apart.
    // The click shows in the frame after the release and not while the finger is down.
    for (float way : {5.0f, 300.0f}) {
        input.Press({500, 500});
        app.Frames();
        EXPECT_FALSE(touch.GetMouseClick());
        input.Move({500 + way, 500});
        app.Frames();
        EXPECT_TRUE(touch.GetMouseButton());
        input.Release({500 + way, 500});
        app.Frames();
        EXPECT_EQ(touch.GetMouseClick(), way < 20);
    }
}

}  // namespace
