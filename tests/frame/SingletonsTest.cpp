// What exists once, what outlives a screen, and countdowns.
#include "frame/MainThread.h"
#include "frame/nodes/TransformExtensions.h"
#include "frame/nodes/UniqueComponent.h"
#include "frame/single/Singletons.h"
#include "frame/time/DOUtility.h"
#include "support/TestApp.h"

using namespace engine;

namespace {

std::string journal;

// Counts nothing by itself; presses only tells one instance from another, and the journal shows
// for which of them OnInit ran.
struct BackKey : Nuvo::SingletonComponent<BackKey> {
    void OnInit() override { journal += "init;"; }
    int presses = 0;
    DESCRIBED
};
DESCRIBE_LAYOUT(BackKey, Component, , )

struct Town : SimpleSingleComponent<Town> {
    DESCRIBED
};
DESCRIBE_LAYOUT(Town, Component, , )

TEST(Singletons, OneOnItsOwnNodeAndOneForEachScene) {
    TestApp app;
    journal.clear();
    auto& root = The<World>().Root();
    // One added by hand is not taken for the instance. Its 9 is never seen, and only the two that
    // Instance made write "init;".
    root.AddChild("scene").Add<BackKey>()->presses = 9;
    BackKey::Instance().presses = 3;
    EXPECT_EQ(BackKey::Instance().presses, 3);
    BackKey::Instance().Destroy();
    // The destroyed one goes with the frame; after that Instance makes a fresh one, whose presses
    // are 0 again.
    app.Frames();
    EXPECT_EQ(BackKey::Instance().presses, 0);
    EXPECT_EQ(journal, "init;init;");

    // Unlike BackKey, a Town is not made on demand: Instance is empty until a scene has one.
    EXPECT_FALSE(Town::Instance());
    auto& scene = root.AddChild("scene");
    // The older one counts, not the one whose node comes first by name. When it goes, the other
    // takes its place without waiting for a frame.
    auto first = scene.AddChild("b").Add<Town>(), second = scene.AddChild("a").Add<Town>();
    EXPECT_EQ(Town::Instance(), first);
    first->node->Destroy();
    EXPECT_EQ(Town::Instance(), second);
    scene.Destroy();
    EXPECT_FALSE(Town::Instance());
}

Task<> SwitchScene() {
    co_await Seconds{1};
    journal += "switched;";
}
struct Door : Component {
    // Passes on a function that makes the task, not a task of the door's own. The lambda captures
    // nothing, so the work does not need the door once it runs.
    void Open() {
        Go(Nuvo::Threading::Tasks::MainThread::Run([] { return SwitchScene(); }));
    }
    // Awaits the same work directly, so it ends together with the door: neither its "switched;"
    // nor the line after it is written. That is why the journal holds the word once.
    Task<> Wait() {
        co_await SwitchScene();
        journal += "never;";
    }
    DESCRIBED
};
DESCRIBE_LAYOUT(Door, Component, , )

TEST(MainThread, WorkOutlivesWhoeverAskedForItButNotARestart) {
    TestApp app;
    journal.clear();
    auto door = The<World>().Root().AddChild("door").Add<Door>();
    door->Open();
    Go(door->Wait());
    door->node->Destroy();
    app.Seconds(2);
    EXPECT_EQ(journal, "switched;");
    Go(Nuvo::Threading::Tasks::MainThread::Run([] { return SwitchScene(); }));
    // Comes before the second is over, so the work just handed over ends with the run and adds
    // nothing.
    Run::Restart();
    app.Seconds(2);
    EXPECT_EQ(journal, "switched;");
}

// The countdown goes on although the time scale is 0. From 1'000 to 1'003 it tells 3, 2, 1 and 0.
TEST(DOUtility, CountsWholeSecondsDown) {
    using namespace Nuvo::VZ::TweenUtility::DOUtility;
    TestApp app;
    The<Clock>().SetTimeScale(0);
    GameEngine::GameTime::Init(1'000);
    std::vector<std::int64_t> seen;
    // Keeps a value only when it differs from the last, so it does not matter how often the same
    // second is told.
    auto note = [&](std::int64_t left) {
        if (seen.empty() || seen.back() != left) seen.push_back(left);
    };
    DOEndTimer(Run::Current(), 1'003, note);
    app.Seconds(5);
    EXPECT_EQ(seen, (std::vector<std::int64_t>{3, 2, 1, 0}));
    seen.clear();
    // An end that has passed gives 0 once, not a negative number.
    DOEndTimer(Run::Current(), 10, note);  // long past
    app.Frames(2);
    EXPECT_EQ(seen, (std::vector<std::int64_t>{0}));
}

// An axis that is not named keeps its value: {.y = 5} turns 1, 2, 3 into 1, 5, 3. The parent is
// turned by 90 degrees so that a mix-up of world and local values would show.
TEST(Transform, ChangesSingleAxes) {
    using namespace Nuvo::ExstensionForTransform;
    TestApp app;
    auto& parent = The<World>().Root().AddChild("root");
    auto& a = parent.AddChild("a");
    auto& b = a.AddChild("b");
    SetLocalEulerAngles(parent, {.y = 90});
    SetPosition(a, {1, 2, 3});
    SetPosition(a, {.y = 5});
    EXPECT_LT((a.Position() - Vec3{1, 5, 3}).Length(), 1e-4f);
    AddLocalScale(a, {0.5f, 0, 0});
    EXPECT_EQ(a.LocalScale(), (Vec3{1.5f, 1, 1}));
    SetEulerAngles(a, {.y = 30});
    EXPECT_LT((a.Rotation().Euler() - Vec3{0, 30, 0}).Length(), 1e-2f);
    SetLocalEulerAngles(b, {0, 0, 270});
    // 270 degrees read as -90, the nearer way round.
    EXPECT_NEAR(InspectorLocalAngle(b), -90, 1e-2);
    // Looking in 2D means that the node's up axis points at the target, here to the right.
    LookAt2D(b, b.Position() + Vec3{3, 0, 0});
    EXPECT_LT((b.Rotation() * Vec3{0, 1, 0} - Vec3{1, 0, 0}).Length(), 1e-4f);
    // With false only the direct children change: a gets 7, while the parent itself and b stay at
    // 0.
    SetChildLayers(parent, 7, false);
    EXPECT_EQ(std::vector({parent.layer, a.layer, b.layer}), (std::vector{0, 7, 0}));

    using Graywick::Utility::ComponentExtension::GetPath;
    // The node given first is left out of the path. With b given for both it is not met on the way
    // up, so the path runs from the topmost named node.
    EXPECT_EQ(GetPath(parent, b), "a/b");
    EXPECT_EQ(GetPath(b, b), "root/a/b");
    // The same text on two nodes must still give two different ids.
    EXPECT_NE(a.Add<Nuvo::UniqueComponent>()->Reset("x"), b.Add<Nuvo::UniqueComponent>()->Reset("x"));
}

}  // namespace
