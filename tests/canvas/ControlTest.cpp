// Toggles that exclude each other, and sliders under the finger.
#include "CanvasApp.h"

using namespace engine;

namespace {

// Each test shows a small layout, acts on it with taps or a held finger, and checks two things:
// the state of the widgets and what their listeners heard. The listeners write into a local string
// or list, so the order of the calls and any call too many show up at the end.
TEST(Control, OneToggleOfAGroupIsOn) {
    CanvasApp app;
    std::string heard;
    Node& shown = app.Show(R"({"name":"g","HorizontalGroup":{},"children":[
        {"name":"a","size":[90,90],"Toggle":{"group":"Test","isOn":true}},
        {"name":"b","size":[90,90],"Toggle":{"group":"Test"}},
        {"name":"c","size":[90,90],"Toggle":{}}]})");
    std::vector<Ref<Toggle>> toggles = shown.GetAllInChildren<Toggle>();
    ASSERT_EQ(toggles.size(), 3u);
    for (auto& t : toggles)
        t->onValueChanged.AddListener(*t,
                                      [&heard, name = t->node->name](bool on) { heard += name + (on ? "+" : "-"); });
    // Gives one digit per toggle after the tap: 1 if it is on and its mark is shown, 0 if neither,
    // and ? if the two disagree.
    auto tap = [&](int i) {
        app.Tap(app.MiddleOf(*toggles[std::size_t(i)]->node));
        std::string now;
        for (auto& t : toggles)
            now += t->IsOn() && t->mark->IsActive() ? '1' : t->IsOn() || t->mark->IsActive() ? '?' : '0';
        return now;
    };
    EXPECT_EQ(tap(0), "100");  // one stays on
    EXPECT_EQ(tap(1), "010");
    EXPECT_EQ(tap(2), "011");
    EXPECT_EQ(tap(2), "010");
    toggles[1]->allowSwitchOff = true;
    EXPECT_EQ(tap(1), "000");
    // The tap on a, which was on already, told nobody. When b takes over, a hears of its end
    // before b hears of its start.
    EXPECT_EQ(heard, "a-b+c+c-b-");
}

TEST(Control, SlidersFollowTheFinger) {
    CanvasApp app;
    Node& shown = app.Show(R"({"children":[
        {"name":"a","size":[460,80],"Slider":{"maxValue":10,"wholeNumbers":true,"value":20}},
        {"name":"b","size":[80,460],"position":[400,0],"Slider":{"vertical":true,"value":0.5}}]})");
    auto level = shown.Find("a")->Get<Slider>(), up = shown.Find("b")->Get<Slider>();
    // The layout asks for 20, which is cut to maxValue.
    EXPECT_EQ(level->Value(), 10);
    std::vector<float> heard;
    level->onValueChanged.AddListener(*level, [&](float v) { heard.push_back(v); });
    auto& input = The<Input>();
    const Vec2 middle = app.MiddleOf(*level->node);
    input.Press(middle + Vec2{40, 0});  // the track is 400 long
    app.Frames();
    // 40 right of the middle is 0.5 + 40/400 = 0.6, so 6. 43 gives 6.075, which rounds to 6 again
    // and is not told; 90 gives 7.25, so 7; 300 is past the end, so 10.
    for (int x : {43, 90, 300}) {
        input.Move(middle + Vec2{float(x), 300});  // it keeps hold also beside the track
        app.Frames();
    }
    input.Release(middle + Vec2{300, 0});
    app.Frames(2);
    EXPECT_EQ(heard, (std::vector<float>{6, 7, 10}));
    EXPECT_NEAR(level->handleRect->node->Position().x - middle.x, 200, 1);
    level->maxValue = 20;
    level->SetValue(10);
    // 10 of 20 is half way, so the handle must move to the middle though the value stays.
    EXPECT_NEAR(level->handleRect->node->Position().x - middle.x, 0, 1);
    EXPECT_EQ(heard.size(), 3u) << "the value is the same";

    // 100 of 400 above the middle adds a quarter to 0.5.
    app.Tap(app.MiddleOf(*up->node) + Vec2{0, 100});
    EXPECT_NEAR(up->Value(), 0.75f, 0.01f);
    up->SetInteractable(false);
    // This would bring 0.5 if the slider still listened.
    app.Tap(app.MiddleOf(*up->node));
    EXPECT_NEAR(up->Value(), 0.75f, 0.01f);
}

}  // namespace
