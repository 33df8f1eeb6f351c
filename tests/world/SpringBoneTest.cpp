/*
 * Checks how a strand of hair follows its model: it lags, swings past, settles, keeps out of
 * colliders and behaves alike at different frame rates and scales. Each test builds its app first
 * and then a Model, whose nodes are added to that app's world. It then moves the model's node,
 * lets frames run and reads the tip's place in the world. The tip hangs half a unit below the root
 * of the hair, so an expected place at rest is the model's own place less 0.5 in height, times the
 * scale.
 */
#include "engine/scene/Copy.h"
#include "engine/scene/World.h"
#include "engine/world/SpringBone.h"
#include "support/TestApp.h"

using namespace engine;

// The place is evaluated again for the message when the check fails, so it should be an expression
// without side effects. The three coordinates are passed as variable arguments and stand together
// in the braces.
#define EXPECT_AT(place, ...) EXPECT_LT(((place)-Vec3{__VA_ARGS__}).Length(), 0.01f) << (place).x << ' ' << (place).y

namespace {

// Half a metre of hair, hanging down from a model.
struct Model {
    // The order of these members matters: each node is added to the one before it, and the bone
    // sits on the hair.
    Node& node = The<World>().Root().AddChild("Model");
    Node &hair = node.AddChild("Hair"), &tip = hair.AddChild("Tip");
    Ref<SpringBone> bone = hair.Add<SpringBone>();

    Model() {
        // The tip's offset and the bone's axis must point the same way, here straight down.
        tip.SetLocalPosition({0, -0.5f, 0});
        bone->child = tip, bone->boneAxis = {0, -1, 0};
        const auto manager = node.Add<SpringManager>();
        manager->stiffnessForce = 0.035f, manager->dragForce = 0.16f;
    }
};

}  // namespace

TEST(SpringBones, LagBehindSwingPastAndComeToRest) {
    TestApp app;
    Model model;
    app.Frames(2);
    EXPECT_AT(model.tip.Position(), 0, -0.5f, 0);

    // Ten steps of 0.02 bring the model to x = 0.2. The tip must then be at least 0.03 behind.
    for (int i = 1; i <= 10; ++i) {
        model.node.SetPosition({0.02f * float(i), 0, 0});
        app.Frames();
    }
    EXPECT_LT(model.tip.Position().x, 0.17f);
    float farthest = 0;
    // Watches for the farthest point while the hair settles. More than 0.21 means that it swung
    // past the model's 0.2 before it came to rest there.
    for (int i = 0; i < 120; ++i) app.Frames(), farthest = std::max(farthest, model.tip.Position().x);
    EXPECT_GT(farthest, 0.21f);
    EXPECT_AT(model.tip.Position(), 0.2f, -0.5f, 0);

    // One that is put elsewhere does not trail its hair through the town.
    model.node.SetPosition({50, 0, 0});
    // One frame is enough: a leap of almost fifty units carries the hair along at rest instead of
    // setting it swinging.
    app.Frames();
    EXPECT_AT(model.tip.Position(), 50, -0.5f, 0);

    // A copy of one that is swinging hangs as the original will, and so does a copy of that.
    model.node.SetPosition({50.2f, 0, 0});
    // A move of 0.2 is small enough to be a swing again, and after four frames the tip is still
    // more than 0.03 behind. The copies are made in this state.
    app.Frames(4);
    EXPECT_LT(model.tip.Position().x, 50.17f);
    // Were the swung pose taken for the rest pose, the copy would hang crooked, and the copy of
    // the copy more so.
    const auto copy = Instantiate(*Instantiate(model.node, The<World>().Root()), The<World>().Root());
    app.Frames();
    EXPECT_AT(copy->FindDeep("Tip")->Position(), 50.2f, -0.5f, 0);

    // Switched off, it hangs still.
    model.bone->SetEnabled(false);
    // No frame runs in between, so switching off must itself put the hair back to rest.
    EXPECT_AT(model.tip.Position(), 50.2f, -0.5f, 0);
}

TEST(SpringBones, KeepOutOfTheBody) {
    struct Case {
        Vec3 middle, axis;
        // A length of 0 means a ball; anything above makes a cylinder along the axis.
        float length = 0, size = 1;
    };
    // In the third case the ball's middle lies exactly on the resting tip, so there is no
    // direction in which to push it out, and one has to be found. The fourth is a slanting
    // cylinder, the last a model of double size.
    for (const auto& [middle, axis, length, size] : {Case{{0.1f, -0.5f, 0}},
                                                     {{0.05f, -0.3f, 0}},
                                                     {{0, -0.5f, 0}},
                                                     {{0.1f, -0.3f, 0}, {0.5f, 1, 0}, 2},
                                                     {{0.1f, -0.5f, 0}, {}, 0, 2}}) {
        TestApp app;
        Model model;
        model.node.SetLocalScale({size, size, size});
        const auto body = model.node.Add<SpringCollider>();
        body->pivotShift = middle, body->radius = 0.2f;
        body->isCylinder = length > 0, body->cylinderVector = axis, body->cylinderLength = length;
        model.bone->colliders = {body};
        app.Frames(2);
        // Dividing by the size brings the tip back to the model's own units, in which the collider
        // is given. For a cylinder the part along the axis is taken away and the distance from the
        // axis is left; a ball has no axis, and the whole way counts.
        const Vec3 way = model.tip.Position() * (1 / size) - middle, across = way - axis.Unit() * Dot(way, axis.Unit());
        // Touching is asked for, neither deeper nor farther off: the distance equals both radii
        // together.
        EXPECT_NEAR(across.Length(), body->radius + model.bone->radius, 0.001f) << middle.x << ' ' << middle.y;
        // Being pushed aside must not stretch or shorten the hair.
        EXPECT_NEAR(model.tip.Position().Length(), 0.5f * size, 0.001f);
    }
}

TEST(SpringBones, SwingTheSameInLongFramesAndOnLargeModels) {
    struct Case {
        int framesPerSecond;
        float size, turn = 0;
    };
    std::vector<float> behind;
    for (const auto [rate, size, turn] : {Case{60, 1}, {30, 1}, {10, 1}, {60, 4}, {60, 1, 90}}) {
        TestApp app;
        Model model;
        model.node.SetLocalRotation(Quat::Euler({0, turn, 0}));
        model.node.SetLocalScale({size, size, size});
        // A frame without time lets the bone start from its resting place before the model moves.
        The<Loop>().Frame(0);
        // A fifth of a second in each case: 12 frames at 60, 6 at 30 and 2 at 10. The model ends
        // at 0.4 times its size, so the lag is divided by the size to compare them.
        for (int i = 1; i <= rate / 5; ++i) {
            model.node.SetPosition({2.f * size * float(i) / float(rate), 0, 0});
            The<Loop>().Frame(1.0 / rate);
        }
        behind.push_back(0.4f - model.tip.Position().x / size);
    }
    // Without this, hair that did not lag at all would pass the comparison below.
    EXPECT_GT(behind[0], 0.05f);
    for (const float one : behind) EXPECT_NEAR(one, behind[0], 0.01f);
}

// In a light wind, and while the model begins to lean.
TEST(SpringBones, FeelWhatIsGentleHoweverShortTheFrames) {
    std::vector<float> blown, behind;
    for (const int rate : {120, 60, 20}) {
        TestApp app;
        Model model;
        model.bone->springForce = {0, 0, 0.0015f};
        The<Loop>().Frame(0);
        for (int i = 0; i < rate; ++i) {
            // The path grows with the square of time, so the first steps are tiny: at 120 frames a
            // second the first is about 0.000007. Such a step must add to the motion and not be
            // lost, or short frames would give less lag than long ones.
            const float time = float(i + 1) / float(rate);
            model.node.SetPosition({0.1f * time * time, 0, 0});
            The<Loop>().Frame(1.0 / rate);
        }
        blown.push_back(model.tip.Position().z), behind.push_back(model.node.Position().x - model.tip.Position().x);
    }
    for (const float one : blown) EXPECT_NEAR(one, 0.019f, 0.002f);
    for (const float one : behind) EXPECT_NEAR(one, behind[0], 0.0005f);
    // Makes sure that there is a lag to compare.
    EXPECT_GT(behind[0], 0.0005f);
}
