// Particles come and go by the clock, with nobody looking.
#include "engine/core/Random.h"
#include "engine/scene/World.h"
#include "engine/world/ParticleSystem.h"
#include "support/TestApp.h"

using namespace engine;

namespace {

struct Case {
    const char* name;
    // Runs while the parent is still switched off, so the system starts with these settings
    // already in place.
    std::function<void(ParticleSystem&)> set;
    std::function<void(ParticleSystem&)> at;  // after a second
    double end;                               // seconds until it has stopped; 0: never
    int most;
};

const Case cases[] = {
    {"a rate", [](auto& p) { p.SetRate(20, 20); }, nullptr, 2, 20},
    {"a burst, after a delay",
     [](auto& p) {
         p.SetRate(0, 0);
         p.delay = 0.5f;
         p.bursts = {{0.5f, 7}};
     },
     nullptr, 2, 7},
    {"for ever", [](auto& p) { p.looping = true; }, nullptr, 0, 10},
    {"stopped: the last ones fly on", [](auto& p) { p.looping = true; }, [](auto& p) { p.Stop(); }, 2, 10},
    {"cleared", [](auto& p) { p.looping = true; }, [](auto& p) { p.Stop(true, true); }, 1, 10},
    {"switched off", [](auto& p) { p.looping = true; }, [](auto& p) { p.node->SetActive(false); }, 1, 10},
    {"no more than its most", [](auto& p) { p.SetRate(900, 900), p.maxParticles = 30; }, nullptr, 1, 30},
};

TEST(Particles, StopWhenTheLastHasGone) {
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        // Stays 0 if the signal does not come, which is what the looping case with an end of 0
        // expects.
        double stopped = 0;
        TestApp app;
        Node& above = The<World>().Root().AddChild("above");
        // With the parent off, settings and listener are both in place before the system begins.
        // Switching it on further down is the start from which the ends are measured.
        above.SetActive(false);
        auto particles = above.AddChild("p").Add<ParticleSystem>();
        c.set(*particles);
        int most = 0;
        particles->stopped.Connect(above, [&] { stopped = The<Clock>().Scaled(); });
        above.SetActive(true);
        // Sixty frames make a second, so this watches for five. The longest end in the table is 2,
        // which leaves time to see a system that wrongly goes on.
        for (int frame = 0; frame < 60 * 5; ++frame) {
            if (frame == 60 && c.at) c.at(*particles);
            app.Frames();
            most = std::max(most, particles->Count());
        }
        EXPECT_NEAR(stopped, c.end, 0.06);
        EXPECT_EQ(particles->IsAlive(), c.end == 0);
        EXPECT_NEAR(most, c.most, 1);
        // Where something is done to the system after a second, the factor 0 makes this hold for
        // whatever length it gives. Only those left to run out by themselves are measured against
        // Length().
        if (c.end > 0) EXPECT_GE(particles->Length() + 0.06, c.end * (c.at ? 0 : 1));
    }
}

TEST(Particles, PlayWithThoseBelow) {
    TestApp app;
    Node& node = The<World>().Root().AddChild("p");
    auto upper = node.Add<ParticleSystem>(), lower = node.AddChild("q").Add<ParticleSystem>();
    // Each is stopped and cleared by itself, so if the lower one emits afterwards, that can only
    // come from playing the upper one.
    for (auto& p : {upper, lower}) p->Stop(false, true);
    upper->Play();
    EXPECT_TRUE(lower->IsEmitting());
    app.Frames(30);
    upper->Stop();
    EXPECT_FALSE(lower->IsEmitting());
    upper->Simulate(0.5);
    EXPECT_NEAR(upper->Count(), 5, 1);

    // What has come stays where it is when the node goes on.
    upper->followNode = false;
    upper->velocity = {0, 0};
    upper->Simulate(0.5);
    app.Seconds(3);
    EXPECT_FALSE(upper->IsAlive());
}

}  // namespace
