/*
 * Runs state machines from small JSON texts and compares the exact order in which their actions
 * enter, update and exit. The fixture replaces the reader of the templates, so the brain loads
 * these texts instead of files. Its actions write into one shared string, which each step hands
 * out and empties. Configuration errors are looked up in the reports of the test app, and the
 * machine is expected to run on in spite of them.
 */
#include "ai/fsm/FSMActionTypes.h"
#include "ai/fsm/FiniteStateMachineLoader.h"
#include "ai/fsm/UnitBaseAI.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "support/TestApp.h"

using namespace Graywick::AI::FSM;
using engine::The;
using State = FiniteStateConstant;
using enum FiniteConditionConstant;

namespace {

// Writes down its steps: a+ a. a-
struct Diary : FSMAction {
    Diary(std::string* pages, std::string name) : pages(*pages), name(name) {}
    // Handing out the address lets a configuration overwrite the name, which is how one kind of
    // action can sign as x in one state and as y in another.
    ParameterList Parameters() override { return {{"name", &name}}; }
    void OnEnter() override { pages += name + '+'; }
    void OnUpdate() override { pages += name + '.'; }
    void OnExit() override { pages += name + '-'; }
    std::string &pages, name;
};

// With the short forms of the records: a state is [sub-machine, name, actions], a transition [conditions, from, to].
struct Machines : TestApp {
    explicit Machines(const std::string& first, const std::string& last = "") {
        for (const char* name : {"a", "b", "c", "d"}) The<FSMActionTypes>().Add<Diary>(name, &pages, name);
        // The texts are captured by value because the reader is still called after the
        // constructor's arguments are gone. It has to be in place before the brain is added.
        The<engine::Templates>().read = [=](const std::string& path) {
            const std::string machines = path.ends_with("j_fsm") ? first : path.ends_with("others") ? last : "";
            return engine::FileContent{engine::FileState::There, R"({"finiteStateMachineArray": [)" + machines + "]}"};
        };
        brain = The<engine::World>().Root().AddChild("Unit").Add<UnitBaseAI>();
    }
    std::string Step() { return Frames(), std::exchange(pages, {}); }
    FiniteStateMachine& Main() { return brain->Machine(); }

    std::string pages;
    Ref<UnitBaseAI> brain;
};

// The Walk state names 7 as its sub-machine, which is the second record. A state can be given by
// number, as "2" is for Run, and a transition with an empty start applies in whatever state the
// machine is.
const std::string walker = R"([1, "walker", ["Walk", "Run", "Pinch", "Jump"],
    [[0, "StandBy", ["a", "unknown"]], [7, "Walk", ["b"]], [0, "2", ["c"]], [0, "Pinch", ["d"]]],
    [[[["Walk", 2]], "StandBy", "Walk"], [[["Run", 1]], "StandBy", "Run"], [[["Walk", 0]], "Walk", "StandBy"],
     [[["Pinch", 1]], "", "Pinch"], [[["Jump", 1]], "", "Run"]]],
    [7, "steps", ["Jump"], [[0, "Skill", [], [["a", [["name", "x"]]]]], [0, "Jump", [], [["a", [["name", "y"]]]]]],
     [[[["Jump", 1]], "Skill", "Jump"]]])";

}  // namespace

TEST(StateMachine, ASubMachineRunsWithinItsStateAndBeginsAnewEachTime) {
    Machines app(walker);
    EXPECT_EQ(app.Step(), "a+a.");
    app.brain->SetCondition(FiniteConditionConstant::Run, true), app.brain->SetCondition(Walk, true),
        app.brain->SetCondition(Angry, true);
    EXPECT_EQ(app.Step(), "a.a-b+x+");
    app.Main().GetState(State::Walk)->SubFiniteStateMachine().SetCondition(Jump, true);
    EXPECT_EQ(app.Step(), "b.x.x-y+");
    app.brain->ResetConditions();
    // The sub-machine is dropped without an exit of its own, so there is no "y-". When Walk is
    // entered again it begins with x, not with y where it stopped.
    EXPECT_EQ(app.Step(), "b.y.b-a+");
    app.brain->SetCondition(Walk, true);
    EXPECT_EQ(app.Step(), "a.a-b+x+");
    app.Main().GetState(State::Walk)->actions[0]->IsEnable = false;
    EXPECT_EQ(app.Step(), "b-x.");
    EXPECT_EQ(app.Step(), "x.");
    EXPECT_TRUE(app.reports.empty());
}

TEST(StateMachine, CommonTransitionsComeLastAndOneThatLeadsHereHolds) {
    Machines app(walker);
    app.Main().GetState(State::Walk)->onEnter = [&](FSMState&) { app.pages += '!'; };
    for (const auto condition : {Walk, Pinch, Jump}) app.brain->SetCondition(condition, true);
    // The state's own transition to Walk goes first, and the common one to Pinch follows in the
    // same frame. The sub-machine's start and the onEnter callback of Walk come after both,
    // although Walk has been left by then.
    EXPECT_EQ(app.Step(), "a+a.a-b+b-d+x+!");
    // Pinch leads to the state that is already current. That keeps the machine there and also
    // keeps the later Jump from being taken.
    EXPECT_EQ(app.Step(), "d.");
    app.brain->SetCondition(Pinch, false);
    EXPECT_EQ(app.Step(), "d.d-c+");
}

TEST(StateMachine, DuringALongTransitionNothingRuns) {
    Machines app(walker);
    auto& transition = app.Main().GetState(State::StandBy)->transitions[1];
    transition.transitionDuration = 0.5;
    app.brain->SetCondition(FiniteConditionConstant::Run, true);
    // The first frame still runs and leaves the state. The other 15 make 0.25 seconds, half of the
    // duration.
    app.Frames(16);
    EXPECT_EQ(std::exchange(app.pages, {}), "a+a.a-");
    EXPECT_NEAR(transition.CurrentProgress(), 0.5, 0.01);
    app.Frames(16);
    EXPECT_EQ(app.Main().CurrentState(), State::Run);
}

TEST(StateMachine, WhatIsWrongInAConfigurationIsReportedAndHarmsNothing) {
    const auto machine = [](std::string states, std::string transitions = "") {
        return R"([1, "", ["Run"], [[0, "StandBy", ["a"]])" + states + "], [" + transitions + "]]";
    };
    const std::tuple<std::string, std::string, std::string> cases[] = {
        {machine(""), machine(R"(, [0, "Run", ["b"]])"), "1 is existing."},
        {machine(R"(, [1, "Run", ["b"]])"), "", "lies within itself"},
        {machine(R"(, [0, "Runn", ["b"]])"), "", "Runn"},
        {machine(R"(, [0, "Run", [], [["e"]]])"), "", "no action is called"},
        {machine(R"(, [0, "Run", [], [["b", [], [["name", 3]]]]])"), "", "no parameter name"},
        {machine(R"(, [0, "Run", []])", R"([[["Walk", 0]], "StandBy", "Run"])"), "", "does not declare Walk"},
        {machine("", R"([[], "StandBy", "Run"])"), "", "there is no condition for StandBy -> Run."},
        {machine("", R"([[["Run", 0]], "StandBy", "StandBy"])"), "", "StartStateId:StandBy == targetState:StandBy"},
    };
    for (const auto& [first, last, complaint] : cases) {
        Machines app(first, last);
        EXPECT_EQ(app.Step(), "a+a.") << complaint;
        ASSERT_EQ(app.reports.size(), 1u) << complaint;
        EXPECT_NE(app.reports[0].find(complaint), std::string::npos) << app.reports[0];
    }
    EXPECT_EQ(Machines("").Step(), "");
    // A sub-machine number of 0 stands for none just as long as no record has that number. Here
    // one does, so StandBy runs it inside itself.
    EXPECT_EQ(Machines(machine(""), R"([0, "", [], [[0, "Run", ["b"]]], []])").Step(), "a+b+a.b.");
    Machines circle(
        machine(R"(, [0, "Run", ["b"]])", R"([[["Run", 0]], "StandBy", "Run"], [[["Run", 0]], "Run", "StandBy"])"));
    circle.brain->SetCondition(FiniteConditionConstant::Run, true);
    circle.Step();
    // Both transitions hold at once, yet a frame must come to an end: the second one writes a
    // single entry of two characters.
    EXPECT_EQ(circle.Step().size(), 2u);
}
