// Scaling along curves.
#include <gtest/gtest.h>

#include "engine/scene/World.h"
#include "support/TestApp.h"
#include "ui/effects/ScaleTweenAnimation.h"

using namespace engine;

// Plays a scale animation with one setting changed per case and compares the size at two moments,
// whether it still plays, and the first report. All cases start from a growth from 1 to 2 within
// one second.
TEST(ScaleTween, FollowsItsCurvesAndEndsWithThem) {
    using Tweak = void (*)(ScaleTweenAnimation&);
    const struct {
        Tweak tweak;
        // Halfway the size is 1 + 0.5 = 1.5. At 1.25 seconds a looping curve is 0.25 into its
        // second round, hence 1.25, while the others rest at their end.
        Vec3 half, late;  // after 0.5 and 1.25 seconds
        bool playsOn;
        const char* warning = "";
    } cases[] = {
        {[](auto&) {}, {1.5f, 1.5f, 1.5f}, {2, 2, 2}, false},
        {[](auto& a) { a.scaleCurve.after = Wrap::Loop; }, {1.5f, 1.5f, 1.5f}, {1.25f, 1.25f, 1.25f}, true},
        {[](auto& a) { a.separate = true, a.xScaleCurve = a.scaleCurve; }, {1.5f, 1, 1}, {2, 1, 1}, false},
        {[](auto& a) { a.useStopTime = true, a.stopTime = 0.5f; }, {1.5f, 1.5f, 1.5f}, {1.5f, 1.5f, 1.5f}, false},
        {[](auto& a) { a.useStopTime = true; }, {1.5f, 1.5f, 1.5f}, {2, 2, 2}, false, "stop time must bigger than 0"},
        {[](auto& a) {
             a.endSize = {1, 1, 1};
         },
         {1, 1, 1},
         {1, 1, 1},
         false,
         "did not scale!!"},
        {[](auto& a) { a.scaleCurve = {}; }, {1, 1, 1}, {1, 1, 1}, false, "have no enough keys in scale curve!"},
    };
    for (auto& c : cases) {
        // Adds the index of the case to failure messages.
        SCOPED_TRACE(&c - cases);
        TestApp app;
        const auto animation = The<World>().Root().AddChild("thing").Add<ScaleTweenAnimation>();
        animation->play = animation->fromThis = true;
        animation->endSize = {2, 2, 2};
        animation->scaleCurve.keys = {{0, 0, 1, 1}, {1, 1, 1, 1}};
        c.tweak(*animation);
        app.Seconds(0.5);
        // Frames needn't fall exactly on the half second, hence the tolerance.
        EXPECT_LT((animation->node->LocalScale() - c.half).Length(), 0.08f);
        app.Seconds(0.75);
        EXPECT_LT((animation->node->LocalScale() - c.late).Length(), 0.08f);
        EXPECT_EQ(animation->play, c.playsOn);
        EXPECT_EQ(app.reports.empty() ? "" : app.reports[0], c.warning);
    }
}
