// Animators lead from state to state by triggers, flags, numbers and ends, and call by name on the way.
#include "engine/scene/ComponentTypes.h"
#include "engine/scene/Rect.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "engine/world/Animator.h"
#include "support/TestApp.h"

using namespace engine;

namespace {

// Shared by the components and the tests; the fixture empties it after making its node, so each
// test starts without what was written on the way.
std::string journal;

// Clips reach these members by their names alone: alpha through a track, the functions through
// calls. That is why they are described below.
struct Hears : Component {
    float alpha = 1;
    void OnHalf() { journal += "half;"; }
    void OnText(std::string text) { journal += text + ";"; }
    void OnOff() { node->SetActive(false); }
    DESCRIBED
};
DESCRIBE_LAYOUT(Hears, Component, FIELDS(alpha), ACTIONS(OnHalf, OnText, OnOff))

struct Counts : StateBehaviour {
    int limit = 0;
    void OnStateMachineEnter(Animator&) override { journal += "machine;"; }
    void OnStateEnter(Animator& a) override { journal += "enter " + a.StateName() + ";"; }
    void OnStateUpdate(Animator& a) override {
        // The controller has no state called over; the animator takes the name all the same. The
        // change is made in the middle of an update, and the exit of the old state must still be
        // told.
        if (a.NormalizedTime() >= limit) a.Play("over");
    }
    void OnStateExit(Animator& a) override { journal += "exit " + a.StateName() + ";"; }
    DESCRIBED
};
DESCRIBE_LAYOUT(Counts, StateBehaviour, FIELDS(limit), ACTIONS())

const char* const chest = R"json({
    "Animator": { "controller": {
        "clips": [
            { "name": "lift", "length": 0.5, "calls": [[0.25, "OnHalf"], [0.5, "OnText", "open"]],
              "tracks": [["Lid", "position.y", { "keys": [[0, 0], [0.5, 40]] }],
                         ["", "Hears.alpha", "Linear"]] },
            { "name": "breath", "length": 0.2, "calls": [[0, "OnText", "in"], [0.15, "OnText", "out"]] },
            { "name": "off", "length": 0.1, "calls": [[0.05, "OnOff"], [0.06, "OnHalf"]] }
        ],
        "states": [
            { "name": "closed", "next": [{ "to": "lift", "when": "open & count > 2" }] },
            { "name": "lift", "next": [{ "to": "idle" }] },
            { "name": "idle", "clip": "breath", "loop": true,
              "next": [{ "to": "closed", "when": "!awake", "at": 2 }] },
            { "name": "count", "loop": true, "length": 0.1, "behaviours": [{ "type": "Counts", "fields": [["limit", 2]] }] }
        ],
        "any": [{ "to": "off", "when": "leave" }],
        "parameters": [["awake", 1]]
    } },
    "Hears": {},
    "children": [{ "name": "Lid", "size": [10, 10] }]
})json";

struct AnimatorTest : testing::Test {
    AnimatorTest() {
        // The types have to be known before the template that names them is made into a node.
        The<ComponentTypes>().Add<Animator, Hears, Counts>();
        The<Templates>().Read("Chest", chest);
        node = The<Templates>().Instantiate("Chest", The<World>().Root());
        animator = node->Get<Animator>();
        journal.clear();
    }
    // Frames of a tenth of a second.
    void Play(int frames) {
        while (frames--) The<Loop>().Frame(0.1);
    }
    // Declared first, so the app is there before the references and goes after them.
    TestApp app;
    Ref<Node> node;
    Ref<Animator> animator;
};

TEST_F(AnimatorTest, MovesByTriggersNumbersAndEnds) {
    EXPECT_TRUE(app.reports.empty()) << app.reports.front();
    animator->SetTrigger("open");
    // The trigger alone isn't enough, since count is not above 2. The state has no clip and counts
    // as one second long, so 1.5 seconds give 1.5.
    Play(15);
    EXPECT_TRUE(animator->IsName("closed"));
    EXPECT_NEAR(animator->NormalizedTime(), 1.5, 1e-6);  // it runs on
    // The trigger set earlier is still waiting, so the number alone completes the condition.
    animator->SetInteger("count", 3);
    Play(1);
    EXPECT_TRUE(animator->IsName("lift"));
    EXPECT_FALSE(animator->GetBool("open"));  // spent
    // The frame that changed the state already counts for the new one: four frames are 0.4 of 0.5
    // seconds, which is 0.8, and 0.8 of 40 puts the lid at 32.
    Play(3);
    EXPECT_EQ(journal, "half;");
    EXPECT_NEAR(animator->NormalizedTime(), 0.8, 1e-6);
    EXPECT_NEAR(node->Find("Lid")->GetRect()->AnchoredPosition().y, 32, 0.01);
    EXPECT_NEAR(node->Get<Hears>()->alpha, 0.4, 0.01);
    journal.clear();
    // The end of lift still makes its call at 0.5. Then breath, 0.2 long, runs through once: in at
    // 0, out at 0.15, and in again as the loop starts over.
    Play(4);  // two of them in the next state
    EXPECT_TRUE(animator->IsName("idle"));
    EXPECT_EQ(journal, "open;in;out;in;");
    animator->SetBool("awake", false);
    // The way out is open only from the end of the second round, 0.4 seconds into the state,
    // however early awake is cleared.
    Play(4);
    EXPECT_TRUE(animator->IsName("closed"));
}

TEST_F(AnimatorTest, StartsOverAndStops) {
    animator->Play("idle");
    animator->SetTrigger("leave");
    Play(3);  // the clip switches its own node off
    EXPECT_FALSE(node->IsActive());
    // Both calls, at 0.05 and 0.06, fall into the same frame. Once the first has switched the node
    // off, the second must not follow.
    EXPECT_EQ(journal.find("half"), journal.npos);
    // Coming back starts the animator over: the first state at time 0, not the place where it
    // stopped.
    node->SetActive(true);
    EXPECT_TRUE(animator->IsName("closed"));
    EXPECT_EQ(animator->NormalizedTime(), 0);
    animator->speed = 0;
    Play(5);
    EXPECT_EQ(animator->NormalizedTime(), 0);
    EXPECT_TRUE(app.reports.empty());
}

TEST_F(AnimatorTest, BehavioursGoAlong) {
    // The copy stays in its first state, so what the journal shows after being cleared comes from
    // the original alone.
    auto copy = Instantiate(*node, The<World>().Root());  // each has its own
    EXPECT_EQ(copy->GetAll<Counts>().size(), 1u);
    journal.clear();
    animator->Play("count");
    // Two rounds of 0.1 seconds reach the limit of 2 within these frames.
    Play(3);
    EXPECT_EQ(journal, "enter count;exit count;");
    EXPECT_TRUE(animator->IsName("over"));
}

TEST_F(AnimatorTest, TheEndComesWithoutClips) {
    auto bare = The<World>().Root().AddChild("bare").Add<Animator>();
    struct Waits {
        // The reference is a parameter because a coroutine keeps copies of its parameters, while
        // the captures of a lambda would be gone along with the lambda.
        static Task<> For(Ref<Animator> a) {
            co_await a->Ended();
            journal += "ended;";
        }
    };
    InScope in(bare->scope);
    Go(Waits::For(bare));
    // Without a controller a state counts as one second, so 1.2 seconds are enough for the end.
    Play(12);
    EXPECT_EQ(journal, "ended;");
    // With no controller to look the trigger up in, its name becomes the state.
    bare->SetTrigger("skip");
    EXPECT_TRUE(bare->IsName("skip"));
    Go(Waits::For(bare));
    Play(5);
    // Only about half of the state has passed. Switching the node off has to release the one who
    // waits, instead of leaving it hanging.
    bare->node->SetActive(false);
    Play(2);
    EXPECT_EQ(journal, "ended;ended;");
}

}  // namespace
