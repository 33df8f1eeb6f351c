// The event channel, and the log with a switch.
#include <gtest/gtest.h>

#include "engine/scene/World.h"
#include "frame/events/AbsEventBase.h"
#include "frame/log/Debuger.h"
#include "frame/log/GDebug.h"
#include "support/TestApp.h"

using namespace GameEngine;
using namespace GameEngine::Events;

namespace {

// Works with either base that can subscribe, AbsEventBase or EventComponent. The event carries a
// pointer to the sender's string, and appending the name there records both who was called and in
// what order.
template <class Base>
struct Ear : Base {
    void Hear(const EngineEvent& event) {
        *std::any_cast<std::string*>(event.eventParams) += name;
        // Runs after the name is written, so a listener that removes another in mid-dispatch has
        // already left its own trace.
        if (then) then();
    }
    EventCallback Callback() { return EventCallback::Of<&Ear::Hear>(*this); }
    std::string name = "?";
    std::function<void()> then;
};

struct EventsTest : TestApp, testing::Test {
    EventsTest() { a.name = "a", b->name = "b"; }
    // Who has heard it; "nobody" when the channel says so.
    std::string Send(const char* type) {
        std::string heard;
        return EngineEventManager::DispatchEvent(type, &heard) ? heard : "nobody";
    }
    Ear<AbsEventBase> a;
    // Held by pointer so that a test can destroy it while a dispatch is running.
    std::unique_ptr<Ear<AbsEventBase>> b = std::make_unique<Ear<AbsEventBase>>();
};

TEST_F(EventsTest, AListenerIsCalledOnceInTheOrderOfItsLatestSubscription) {
    a.AddEventListener("rain", a.Callback());
    b->AddEventListener("rain", b->Callback());
    // Subscribing again moves a behind b and adds no second call: the result is "ba", not "ab" or
    // "aba".
    a.AddEventListener("rain", a.Callback());
    a.AddEventListener("sun", a.Callback());
    EXPECT_EQ(Send("rain"), "ba");
    b->RemoveEventListener("rain", b->Callback());
    EXPECT_EQ(Send("rain"), "a");
    // Drops both of a's subscriptions, rain and sun, without naming them.
    a.RemoveEvent();
    EXPECT_EQ(Send("rain") + Send("sun"), "nobodynobody");
}

TEST_F(EventsTest, OneWhoLeavesDuringADispatchStillHearsItUnlessHeIsGone) {
    a.AddEventListener("rain", a.Callback());
    b->AddEventListener("rain", b->Callback());
    a.then = [&] { b->RemoveEvent(); };
    EXPECT_EQ(Send("rain"), "ab");
    EXPECT_EQ(Send("rain"), "a");
    b->AddEventListener("rain", b->Callback());
    // Unlike RemoveEvent above, destruction has to take effect within the running dispatch, as
    // calling b afterwards would touch freed memory.
    a.then = [&] { b = nullptr; };
    EXPECT_EQ(Send("rain"), "a");
}

TEST_F(EventsTest, AComponentLeavesWithItsNode) {
    const auto ear = engine::The<engine::World>().Root().AddChild("ear").Add<Ear<EventComponent>>();
    ear->AddEventListener("rain", ear->Callback());
    EXPECT_EQ(Send("rain"), "?");
    ear->node->Destroy();
    Frames();
    EXPECT_EQ(Send("rain"), "nobody");
}

TEST(Debuger, IsSilentUntilSwitchedOnAndThenKeepsTheLastLines) {
    TestApp app;
    Debuger::LogError("unheard");
    GDebug::Error.Log("early");
    EXPECT_EQ(app.reports, std::vector<std::string>{"early"});
    EXPECT_EQ(Debuger::logMsg(), "");

    Debuger::SetEnabled(true);
    // Eleven warnings and the LogFormat line below make twelve. The newest stands first and line0
    // has dropped out, so eleven remain. The dot in the text keeps line1 from being mistaken for
    // line10.
    for (int i = 0; i < 11; ++i) GDebug::Warning.LogFormat("line{0}.", i);
    Lumeria::ILog::LogOutput::Current().Level = Lumeria::ILog::LogOutput::Nothing;
    Debuger::LogFormat({1, std::nullopt, "a"});
    const std::string kept = Debuger::logMsg();
    EXPECT_TRUE(kept.starts_with("condition = <color=#00ff00>1 <--> null <--> a <--</color> \n")) << kept;
    EXPECT_NE(kept.find("<color=#EDFF44>condition = line1. "), kept.npos);
    EXPECT_EQ(kept.find("line0."), kept.npos);
}

}  // namespace
