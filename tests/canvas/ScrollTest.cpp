// Lists under the finger: they follow it, go on when they are thrown, and come back from beyond their ends.
#include "CanvasApp.h"
#include "engine/canvas/Build.h"

using namespace engine;

namespace {

// A view of 400 x 400 units on a content of 400 x 2000.
struct ScrollTest : testing::Test {
    ScrollTest() {
        view = app.Show(R"({"children":[{"name":"v","size":[400,400],"ScrollView":{"content":"c"},"children":[
                {"name":"p","HitArea":{},"Mask":{},"children":[
                    {"name":"c","anchor":"top wide","size":[0,2000]}]}]}]})")
                   .Find("v")
                   ->Get<ScrollView>();
        middle = app.MiddleOf(*view->node);
    }
    float Y() { return view->content->AnchoredPosition().y; }
    // Moves the finger by so many pixels in some frames, and waits a while before it lets go.
    void Drag(float by, int frames, int wait = 0, double step = 1 / 60.0) {
        auto& input = The<Input>();
        input.Press(middle);
        Frame(step);
        for (int i = 1; i <= frames; ++i) {
            input.Move(middle + Vec2{0, by * float(i) / float(frames)});
            Frame(step);
        }
        for (int i = 0; i < wait; ++i) Frame(step);
        input.Release(middle + Vec2{0, by});
        Frame(step);
    }
    void Frame(double step) { The<Loop>().Frame(step); }
    void Turn(Vec2 lines) {
        The<Input>().Move(middle);
        The<Input>().Turn(lines);
        app.Frames();
    }
    // A list that goes sideways and fills the content.
    Ref<ScrollView> AddAcross() {
        auto across = AddRect(*view->content->node, "Across").node->Add<ScrollView>();
        across->vertical = false;
        across->horizontal = true;
        across->content->SetAnchors({0, 0}, {0, 1});
        across->content->SetSizeDelta({3000, 0});
        return across;
    }
    CanvasApp app;
    Ref<ScrollView> view;
    Vec2 middle;
};

TEST_F(ScrollTest, FollowsTheFinger) {
    Drag(20, 4);  // too short for a drag
    EXPECT_EQ(Y(), 0);
    Drag(300, 10, 60);
    EXPECT_NEAR(Y(), 300 - 60, 61);  // less what it took to begin
    const float rest = Y();
    app.Seconds(1);
    EXPECT_NEAR(Y(), rest, 3);  // a finger that stood still throws nothing
    EXPECT_NEAR(view->NormalizedPosition().y, 1 - Y() / 1600, 0.001f);
}

TEST_F(ScrollTest, GoesOnAndStopsAtTheSamePlaceAtAnyFrameRate) {
    float ends[2];
    for (int i : {0, 1}) {
        view->SetNormalizedPosition({0, 1});
        view->StopMovement();
        view->velocity = {0, 900};
        const int rate = i ? 20 : 120;
        for (int n = 0; n < rate * 4; ++n) Frame(1.0 / rate);
        ends[i] = Y();
    }
    EXPECT_NEAR(ends[0], 900 / 2.0f, 5);  // the speed halves about every third of a second
    EXPECT_NEAR(ends[0], ends[1], 2);
    Drag(400, 8);
    const float free = Y();
    app.Frames(10);
    EXPECT_GT(Y(), free + 20);
    The<Input>().Press(middle);  // a finger on it holds it
    app.Frames();
    const float held = Y();
    app.Frames(10);
    EXPECT_EQ(Y(), held);
}

TEST_F(ScrollTest, ComesBackFromBeyondItsEnds) {
    Drag(-380, 10, 30);
    EXPECT_LT(Y(), -60);  // it stretches, but less than the finger goes
    EXPECT_GT(Y(), -240);
    app.Seconds(1);
    EXPECT_NEAR(Y(), 0, 0.01f);

    view->velocity = {0, 20000};
    app.Seconds(3);
    EXPECT_NEAR(Y(), 1600, 0.01f);

    view->movementType = Movement::Clamped;
    Drag(380, 10);
    EXPECT_NEAR(Y(), 1600, 0.01f);
    view->vertical = false;
    Drag(-380, 10);
    EXPECT_NEAR(Y(), 1600, 0.01f);
}

TEST_F(ScrollTest, AListAcrossAPageLeavesItThePage) {
    auto across = AddAcross();
    Drag(300, 10, 30);
    EXPECT_GT(Y(), 200);
    EXPECT_EQ(across->content->AnchoredPosition().x, 0);
    auto& input = The<Input>();
    input.Press(middle);
    app.Frames();
    for (int x = 20; x <= 200; x += 20) {
        input.Move(middle - Vec2{float(x), 0});
        app.Frames();
    }
    EXPECT_LT(across->content->AnchoredPosition().x, -100);
}

TEST_F(ScrollTest, TheWheelGoesOnDownwardAndToTheRight) {
    const float line = view->scrollSensitivity;
    Turn({0, -2});
    EXPECT_EQ(Y(), 2 * line);
    Turn({5, 1});
    EXPECT_EQ(Y(), line);

    auto across = AddAcross();
    const auto x = [&] { return across->content->AnchoredPosition().x; };
    Turn({0, -1});
    EXPECT_EQ(x(), -line);
    Turn({2, 0});  // two fingers on a touchpad
    EXPECT_EQ(x(), -3 * line);
    Turn({-1, 1});
    EXPECT_EQ(x(), -line);
    EXPECT_EQ(Y(), line);
}

TEST_F(ScrollTest, BarsAndListenersFollow) {
    auto bar = AddRect(*view->node, "Bar").node->Add<ScrollBar>();
    view->verticalScrollbar = bar;
    std::vector<float> heard;
    view->onValueChanged.AddListener(*view, [&](Vec2 v) { heard.push_back(v.y); });
    view->SetNormalizedPosition({0, 0.25f});
    app.Frames(3);
    EXPECT_EQ(heard, std::vector{0.25f});
    EXPECT_NEAR(bar->Value(), 0.25f, 0.001f);
    EXPECT_NEAR(bar->Size(), 0.2f, 0.001f);
    EXPECT_NEAR(Y(), 1200, 0.1f);

    view->content->SetSizeDelta({0, 300});  // all of it can be seen
    app.Seconds(1);
    EXPECT_NEAR(Y(), 0, 0.01f);
    EXPECT_EQ(bar->Size(), 1);
    Drag(200, 5);
    app.Seconds(1);
    EXPECT_NEAR(Y(), 0, 0.01f);
}

}  // namespace
