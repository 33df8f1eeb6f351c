// Tasks, timers and subscriptions end with whoever owns them, in every order of events.
#include "engine/scene/World.h"
#include "support/TestApp.h"

using namespace engine;

namespace {

// Shared by all tests here, so each one clears it before it starts.
std::string journal;
void Note(const std::string& line) { journal += line + ";"; }

// As a local of a coroutine it writes "+" when the body starts and "-" when the body's frame is
// released, whether the task finished, failed or was ended from outside. It can't be copied, so
// each "+" has one "-".
struct Guard {
    explicit Guard(std::string n) : name(std::move(n)) { Note("+" + name); }
    Guard(const Guard&) = delete;
    ~Guard() { Note("-" + name); }
    std::string name;
};

struct Dialog : Component {
    std::string text = "text on the heap, long enough to be there";
    Task<int> Ask(int frames) {
        Guard guard("ask");
        for (int i = 0; i < frames; ++i) co_await Frames{1};
        Note(text.substr(0, 4));
        co_return frames;
    }
    // Destroying its own node does not cut the body off: "going" is still noted. The task ends at
    // the next co_await, after the dialog's OnDestroy, so "never" is not reached.
    Task<> EndMyself() {
        Guard guard("self");
        co_await Frames{1};
        node->Destroy();
        Note("going");
        co_await Frames{5};
        Note("never");
    }
    // Ending the scope stops the other tasks in it at once, but the one that is running goes on to
    // its next co_await. With an Ask beside it, "-ask" therefore comes before "ended" and "-scope"
    // after it.
    Task<> EndScope() {
        Guard guard("scope");
        co_await Frames{1};
        scope.End();
        Note("ended");
        co_await Frames{1};
        Note("never");
    }
    // Each level awaits the one below and holds a guard while it waits. The failure of level 0
    // goes up through the awaits, so the guards close from 0 to n.
    Task<int> Level(int n) {
        Guard guard(std::to_string(n));
        if (n == 0) {
            co_await Frames{1};
            throw std::runtime_error("deep");
        }
        co_return co_await Level(n - 1);
    }
    // Ending a waiting task releases its frame and throws nothing into it, so the catch has
    // nothing to catch and the loop can't keep the task alive.
    Task<> Stubborn() {
        for (;;) {
            try {
                co_await Frames{1};
            } catch (...) {
                Note("caught");
            }
        }
    }
    void OnDestroy() override { Note("destroy " + text.substr(0, 4)); }
};

struct Flow : Component {
    // The name is taken by value, since it is read again after the task has been suspended.
    // GoneError tells that the awaited task ended with its owner, and the flow itself then goes
    // on.
    Task<> Await(Task<int> task, std::string name) {
        try {
            Note(name + std::to_string(co_await task));
        } catch (const GoneError&) {
            Note(name + " gone");
        }
        co_await Frames{1};
        Note(name + " on");
    }
    Task<> Catch(Ref<Dialog> dialog) {
        try {
            Note(std::to_string(co_await dialog->Level(3)));
        } catch (const std::exception& e) {
            Note(e.what());
        }
    }
    // Destroys the victim and closes the frame while the other waiters of the same task may still
    // stand in line. It does not catch GoneError, so if the awaited task is ended, this flow ends
    // as well.
    Task<> Kill(Task<int> task, Ref<Node> victim) {
        const int v = co_await task;
        Note("kill " + std::to_string(v));
        victim->Destroy();
        The<World>().EndFrame();
        Note("killed");
    }
    Task<> WaitForEver() {
        Guard guard("ever");
        try {
            co_await Until([] { return false; });
        } catch (...) {
            Note("caught");
        }
    }
    // Makes a task from a callback. With 0 it is called before anyone awaits, with a positive
    // count a timer calls it that many sixtieths of a second later, and with a negative count
    // nobody keeps it.
    Task<> Calls(int frames) {  // 0: at once; below: never
        auto task = FromCallback<int>([&](Callback<int> call) {
            // The first call decides the result and the second is ignored, so this gives 1 and the
            // timer below gives 3.
            if (frames == 0) call(1), call(2);
            if (frames > 0) After(*this, frames / 60.0, [call] { call(3), call(4); });
        });
        try {
            Note("got " + std::to_string(co_await task));
        } catch (const std::exception& e) {
            Note(e.what());
        }
    }
};

Task<> Free(std::string name) {
    Guard guard(name);
    co_await Frames{2};
    Note(name + " done");
}
Task<> FailAfter(int frames) {
    co_await Frames{frames};
    throw std::runtime_error("fail " + std::to_string(frames));
}

// One scenario with the full journal it must leave. The report is compared with the first one of
// the app, and an empty text means that there must be none.
struct Case {
    const char* name;
    void (*run)(Node& root, TestApp& app);
    const char* journal;
    const char* report = "";
};

const Case cases[] = {
    {"a dialog dies under a wider flow",
     [](Node& root, TestApp& app) {
         auto& n = root.AddChild("d");
         Go(root.Add<Flow>()->Await(n.Add<Dialog>()->Ask(9), "f"));
         app.Frames();
         // Ask wants 9 frames, so it is still waiting here. The dialog hears OnDestroy first, then
         // its guard closes, and then the flow learns that the task is gone.
         n.Destroy();
         app.Frames(3);
     },
     "+ask;destroy text;-ask;f gone;f on;"},
    {"a flow that nobody awaits ends with the dialog that it waits for, and that is no fault",
     [](Node& root, TestApp& app) {
         auto& n = root.AddChild("d");
         // The victim, root, is not touched by this flow, because the wait for the task fails
         // first. GoneError in a task that nobody awaits is not reported.
         Go(root.Add<Flow>()->Kill(n.Add<Dialog>()->Ask(9), root));
         app.Frames();
         n.Destroy();
         app.Frames(3);
     },
     "+ask;destroy text;-ask;"},
    {"three await one task; one of them dies, then the task",
     [](Node& root, TestApp& app) {
         auto& n = root.AddChild("d");
         auto& m = root.AddChild("m");
         auto a = root.Add<Flow>();
         auto task = n.Add<Dialog>()->Ask(9);
         Go(a->Await(task, "a"));
         Go(m.Add<Flow>()->Await(task, "b"));
         Go(a->Await(task, "c"));
         app.Frames();
         // Only b lives on this node, and it leaves without a line. The waiters a and c belong to
         // root and are told later, in the order in which they began to wait.
         m.Destroy();
         app.Frames();
         n.Destroy();
         app.Frames(2);
     },
     "+ask;destroy text;-ask;a gone;c gone;a on;c on;"},
    {"one waiter kills another one",
     [](Node& root, TestApp& app) {
         auto& m = root.AddChild("m");
         auto f = root.Add<Flow>();
         auto task = root.AddChild("d").Add<Dialog>()->Ask(1);
         // Kill waits first, so it is resumed first. It takes m away before g has its turn, hence
         // no line from g, and f after it still gets the 1.
         Go(f->Kill(task, m));
         Go(m.Add<Flow>()->Await(task, "g"));
         Go(f->Await(task, "f"));
         app.Frames(3);
     },
     "+ask;text;-ask;kill 1;killed;f1;f on;destroy text;"},
    {"destroyed by its own task",
     [](Node& root, TestApp& app) {
         auto d = root.AddChild("d").Add<Dialog>();
         Go(d->EndMyself());
         app.Frames(2);
         EXPECT_FALSE(d);
         // The Ref is empty by now, and calling through it throws GoneError instead of touching a
         // dead component.
         EXPECT_THROW(Go(d->Ask(1)), GoneError);
     },
     "+self;going;destroy text;-self;"},
    {"a task ends its own scope",
     [](Node& root, TestApp& app) {
         auto d = root.AddChild("d").Add<Dialog>();
         Go(d->Ask(9));
         Go(d->EndScope());
         app.Frames(2);
     },
     "+ask;+scope;-ask;ended;-scope;destroy text;"},
    {"a task that catches everything ends all the same",
     [](Node& root, TestApp& app) {
         auto& n = root.AddChild("d");
         Go(n.Add<Dialog>()->Stubborn());
         app.Frames();
         n.Destroy();
         app.Frames();
     },
     "destroy text;"},
    {"a task and the one that it awaits end together",
     [](Node& root, TestApp& app) {
         auto& n = root.AddChild("d");
         // The flow waits inside Until for a condition that never comes true. Destroying the node
         // ends both, and the catch around the await stays silent.
         Go(n.Add<Flow>()->WaitForEver());
         app.Frames(3);
         n.Destroy();
         app.Frames();
     },
     "+ever;-ever;"},
    {"a failure through four levels",
     [](Node& root, TestApp& app) {
         // Levels 3 to 0 make four guards, and the message reaches Catch unchanged after the last
         // of them has closed.
         Go(root.Add<Flow>()->Catch(root.AddChild("d").Add<Dialog>()));
         app.Frames();
     },
     "+3;+2;+1;+0;-0;-1;-2;-3;deep;destroy text;"},
    {"a failure nobody awaits",
     [](Node& root, TestApp& app) {
         // With no waiter to take it, the exception ends up among the app's reports.
         Go(FailAfter(1));
         app.Frames();
     },
     "", "task: fail 1"},
    {"a finished task goes on in the same call",
     [](Node& root, TestApp& app) {
         auto f = root.Add<Flow>();
         // A finished task does not suspend its waiter, so "x7" is written before Go returns and
         // "next" follows. Only "x on" needs another frame.
         Go(f->Await(Finished<int>(7), "x"));
         Note("next");
         app.Frames();
     },
     "x7;next;x on;"},
    {"callbacks: at once, later, never",
     [](Node& root, TestApp& app) {
         auto f = root.Add<Flow>();
         Go(f->Calls(0));
         Go(f->Calls(2));
         // The callback is dropped as soon as the function given to FromCallback is done, so this
         // message comes before the "got 3" of the timer that was started earlier.
         Go(f->Calls(-1));
         app.Frames(4);
     },
     "got 1;the callback was dropped;got 3;"},
    {"a free function lives where it is called",
     [](Node& root, TestApp& app) {
         auto& n = root.AddChild("f");
         // Go ties a task to the scope that is current. Here that is the scope of n, so "a" ends
         // with n before it is done, while "b" belongs to the scope of root and finishes.
         Guarded("test", n.scope.state, [] { Go(Free("a")); });
         Go(Free("b"));
         n.Destroy();
         app.Frames(3);
     },
     "+a;+b;-a;b done;-b;"},
    {"all of them, two fail",
     [](Node& root, TestApp& app) {
         // FailAfter(1) fails a frame before "a" is done, and "a" still runs to its end.
         Go(All({Free("a"), FailAfter(1), FailAfter(3)}));
         app.Frames(4);
     },
     "+a;a done;-a;", "task: fail 1"},
    {"a time limit",
     [](Node& root, TestApp& app) {
         auto d = root.AddChild("d").Add<Dialog>();
         // The limit of 2 frames runs out long before the 9 of Ask, and the late task is ended
         // too: just one "text" is noted, by the Ask below, although 12 frames pass.
         Go(Within(2 / 60.0, d->Ask(9)));
         Go(Within(9 / 60.0, d->Ask(1)));
         app.Frames(12);
     },
     "+ask;+ask;text;-ask;-ask;destroy text;", "task: took too long"},
    {"timers and subscriptions end with their owner",
     [](Node& root, TestApp& app) {
         auto& n = root.AddChild("d");
         Signal<int> signal;
         signal.Connect(n, [&n](int v) {
             Note("heard " + std::to_string(v));
             if (v == 2) {
                 // The owner goes while its own handler runs and the signal is still being sent.
                 // Root comes next in line and must hear 2 all the same, and 3 reaches root alone.
                 // The timer of n stops with it after two ticks.
                 n.Destroy();
                 The<World>().EndFrame();
             }
         });
         signal.Connect(root, [](int v) { Note("root " + std::to_string(v)); });
         Every(n, 1 / 60.0, [] { Note("tick"); });
         app.Frames(2);
         signal.Emit(1);
         signal.Emit(2);
         signal.Emit(3);
         app.Frames(2);
     },
     "tick;tick;heard 1;root 1;heard 2;root 2;root 3;"},
    {"a fault in a callback costs only that call",
     [](Node& root, TestApp& app) {
         struct Faulty : Component {
             // Throws in every frame, and yet OnLateUpdate of the same component is called in
             // both.
             void OnUpdate() override { throw std::runtime_error("burnt"); }
             void OnLateUpdate() override { Note("late"); }
         };
         root.Add<Faulty>();
         app.Frames(2);
     },
     "late;late;", "OnUpdate: burnt"},
};

TEST(Lives, EndInOrder) {
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        journal.clear();
        std::vector<std::string> reports;
        {
            TestApp app;
            Node& root = The<World>().Root().AddChild("root");
            // Makes the scope of root the current one, so that tasks a case starts with Go belong
            // to root.
            Guarded("test", root.scope.state, [&] { c.run(root, app); });
            // Whatever a case has left alive is destroyed here, which is where the closing
            // "destroy text" of several journals comes from.
            root.Destroy();
            app.Frames();
            // The reports are copied because the app is gone after this block. The journal is
            // compared later, so lines written during the teardown count too.
            reports = app.reports;
        }
        EXPECT_EQ(journal, c.journal);
        EXPECT_EQ(reports.empty() ? "" : reports.front(), c.report);
    }
}

TEST(Lives, WhoeverHidesItsNodeAsItIsMadeDoesNotRun) {
    journal.clear();
    struct Hidden : Component {
        // Runs when the parent is switched on, and switches its own node off before OnEnable would
        // have come.
        void OnCreate() override { node->SetActive(false); }
        void OnEnable() override { Note("enable"); }
        void OnUpdate() override { Note("update"); }
    };
    TestApp app;
    Node& off = The<World>().Root().AddChild("off");
    off.SetActive(false);
    off.AddChild("child").Add<Hidden>();
    off.SetActive(true);
    app.Frames(2);
    EXPECT_EQ(journal, "");
}

// The life of a component on nodes that are switched on and off, copied into an inactive place, and destroyed.
TEST(Lives, CallsFollowActivation) {
    journal.clear();
    struct Part : Component {
        void OnCreate() override { Note("create"); }
        void OnEnable() override { Note("enable"); }
        void OnStart() override { Note("start"); }
        void OnUpdate() override { Note("update"); }
        void OnDisable() override { Note("disable"); }
        void OnDestroy() override { Note("destroy"); }
    };
    TestApp app;
    Node& root = The<World>().Root();
    Node& off = root.AddChild("off");
    off.SetActive(false);
    Node& child = off.AddChild("child");
    auto part = child.Add<Part>();
    app.Frames();
    EXPECT_EQ(journal, "");
    EXPECT_FALSE(root.GetInChildren<Part>());
    // The component exists on the inactive node although none of its methods has been called yet.
    EXPECT_TRUE(root.GetInChildren<Part>(Inactive::Include));
    off.SetActive(true);
    app.Frames();
    off.SetActive(false);
    app.Frames();
    // OnEnable comes again, but create and start do not: they come once in a component's life. The
    // node is destroyed before the next frame, so no update follows.
    off.SetActive(true);
    child.Destroy();
    // Until the frame ends the Ref still holds, but searches no longer find the destroyed node.
    EXPECT_TRUE(part);
    EXPECT_FALSE(off.GetInChildren<Part>(Inactive::Include));
    app.Frames();
    EXPECT_FALSE(part);
    EXPECT_EQ(journal, "create;enable;start;update;disable;enable;disable;destroy;");
}

}  // namespace
