// Screens write down their calls; one table proves the order of hooks, actions and callbacks, also when hooks fail.
#include "content/TemplatePaths.h"
#include "engine/canvas/Image.h"
#include "engine/scene/World.h"
#include "master/IConfigManager.h"
#include "support/TestApp.h"
#include "ui/Hooks.h"
#include "ui/Light.h"
#include "ui/panels/PanelController.h"

using namespace Nuvo::UI;

namespace {

// Shared by the panels and the callbacks, so one string shows their order among each other.
// PanelsApp empties it at its start, and a test clears it again to look at a later part alone.
std::string journal;
void Note(const std::string& line) { journal += line + " "; }

// While this is true, the panels are told that requests are still running.
bool requestsRun = false;

// What the hooks of showing do wrong: throw at once, throw two frames later, wait practically for
// ever, or destroy the panel's own node.
enum class Fault { None, Throws, ThrowsLater, NeverEnds, DestroysItself };

// Adds the journal to any kind of panel. Each hook writes the panel's name and its own step, and
// OnShow tells a first show from a return. The fault comes only after that line is written, so the
// journal holds the show even when it fails.
template <class Kind>
struct Written : Kind {
    using Kind::node;
    Fault fault = Fault::None;
    virtual std::string Name() const = 0;
    void OnAwake() override { Note(Name() + ".awake"); }
    void OnInitApiReq() override { Note(Name() + ".ask"); }
    void OnInit() override { Note(Name() + ".init"); }
    void OnShow() override {
        Note(Name() + (this->isReturn() ? ".again" : ".show"));
        if (fault == Fault::Throws) throw std::runtime_error("hook");
        if (fault == Fault::DestroysItself) node->Destroy();
    }
    Task<> OnShowTask() override {
        // Far more frames than Play ever waits, so only the controller giving up on the hook can
        // end this.
        if (fault == Fault::NeverEnds) co_await engine::Frames{1'000'000};
        if (fault == Fault::ThrowsLater) {
            co_await engine::Frames{2};
            throw std::runtime_error("late hook");
        }
    }
    void OnHide() override { Note(Name() + ".hide"); }
};

// The hub of these tests and the only master panel among them.
struct Home : Written<ViewPanel> {
    static constexpr bool IsMasterPanel = true;
    Home() { m_MaskType = EPanelMaskType::None; }
    std::string Name() const override { return "Home"; }
    DESCRIBED
};
struct Shop : Written<ViewPanel> {
    std::string Name() const override { return "Shop"; }
    DESCRIBED
};
struct Bag : Written<DialogPanel> {
    std::string Name() const override { return "Bag"; }
    DESCRIBED
};
// A dialog without a mask, so it darkens nothing itself and leaves the light as the panels below
// it want it.
struct Notice : Written<DialogPanel> {
    Notice() { m_MaskType = EPanelMaskType::None; }
    std::string Name() const override { return "Notice"; }
    DESCRIBED
};
// Writes down whether it was outdated when it asked and when it was shown. That tells a renewal
// from a plain return.
struct Letters : Written<ViewPanel> {
    std::string Name() const override { return "Letters"; }
    void OnShowApiReq() override {
        if (IsOutdated()) Note("Letters.asks");
    }
    void OnShow() override { Note(IsOutdated() ? "Letters.renewed" : "Letters.again"); }
    DESCRIBED
};
struct Flash : Written<EffectPanel> {
    std::string Name() const override { return "Flash"; }
    DESCRIBED
};
// Holds the queue: a panel asked for later waits until this one closes. The ten frames of hiding
// give a test time to look at the moments between two panels.
struct Modal : Written<DialogPanel> {
    Modal() { m_IsNextPanelStay = true; }
    std::string Name() const override { return "Modal"; }
    Task<> OnHideTask() override { co_await engine::Frames{10}; }
    DESCRIBED
};
// The controller makes the panel itself, so a test cannot hand it a fault directly. It sets next
// beforehand, and the constructor picks it up. The value outlives the panel and the test.
struct Bad : Written<ViewPanel> {
    static inline Fault next = Fault::None;
    Bad() { fault = next; }
    std::string Name() const override { return "Bad"; }
    DESCRIBED
};
struct Busy : Written<ShortLoadingPanel> {
    std::string Name() const override { return "Busy"; }
    DESCRIBED
};
// Switches its node off only at the end of a slow hide, so a hide that went on after a newer show
// would make the bar vanish.
struct Bar : NavigationPanel {
    Task<> OnHideTask() override {
        co_await engine::Frames{10};
        node->SetActive(false);
    }
    DESCRIBED
};
DESCRIBE_LAYOUT(Bar, NavigationPanel, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(Home, ViewPanel, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(Shop, ViewPanel, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(Bag, DialogPanel, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(Notice, DialogPanel, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(Letters, ViewPanel, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(Flash, EffectPanel, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(Modal, DialogPanel, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(Bad, ViewPanel, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(Busy, ShortLoadingPanel, FIELDS(), ACTIONS())

template <class T>
void Show() {
    // The callback is given no panel when the show failed, which is written as "got-none".
    PanelController::Show<T>([](Ref<T> panel) { Note(panel ? "got-" + panel->Name() : "got-none"); });
}
void Return(PanelController::ReturnOptions options = {}) {
    PanelController::Return(options, [](bool shown) { Note(shown ? "returned" : "at-the-bottom"); });
}

// A fresh controller with an empty journal and no reports for each test or case. The panels are
// given their template paths before the controller starts.
struct PanelsApp : TestApp {
    PanelsApp() {
        Lumeria::IMaster::Config::IConfigManager::Init();
        reports.clear();  // it has no tables
        journal.clear();
        requestsRun = false;
        // The flag is read at each call, so a test can begin and end requests in the middle of a
        // show.
        engine::The<UiHooks>().requests = [] { return requestsRun ? RequestState::Running : RequestState::Idle; };
        ZQ::TemplatePaths::Add<Home>("Test/Home");
        ZQ::TemplatePaths::Add<Shop>("Test/Shop");
        ZQ::TemplatePaths::Add<Bag>("Test/Bag");
        ZQ::TemplatePaths::Add<Notice>("Test/Notice");
        ZQ::TemplatePaths::Add<Letters>("Test/Letters");
        ZQ::TemplatePaths::Add<Flash>("Test/Flash");
        ZQ::TemplatePaths::Add<Modal>("Test/Modal");
        ZQ::TemplatePaths::Add<Bad>("Test/Bad");
        ZQ::TemplatePaths::Add<Busy>("Test/Busy");
        ZQ::TemplatePaths::Add<Bar>("Test/Bar");
        PanelController::Init();
    }
    // What one request after another brings about. Nothing may be left waiting behind the guard.
    std::string Play(std::vector<std::function<void()>> requests) {
        // After each request frames run until no action is queued and the guard is gone, 4000 at
        // most so that a lock fails the test instead of hanging it. Calls inside one request have
        // no frame between them and so meet each other in flight. The result is the whole journal
        // since it was last cleared.
        for (auto& request : requests) {
            request();
            for (int i = 0; i < 4000 && (PanelController::StackActionCount() > 0 || PanelController::IsGuard()); ++i)
                Frames();
            Frames(4);
        }
        EXPECT_FALSE(PanelController::IsGuard());
        return journal;
    }
};

struct Case {
    const char* name;
    std::vector<std::function<void()>> requests;
    std::string journal;
    // How many panels the controller must still count at the end, the one on screen included.
    int records;
};

TEST(Panels, OrderOfHooksActionsAndCallbacks) {
    const std::string first = "Home.awake Home.ask Home.init Home.show got-Home ";
    // The screen before hides first, and only then is the new one made.
    const std::string shop = "Home.hide Shop.awake Shop.ask Shop.init Shop.show got-Shop ";
    const Case cases[] = {
        {"a screen over the hub, and back",
         {Show<Home>, Show<Shop>, [] { Return(); }},
         first + shop + "Shop.hide Home.again returned ",
         1},
        {"a return from the hub leaves it", {Show<Home>, [] { Return(); }}, first + "at-the-bottom ", 1},
        {"the back key finds nothing behind the hub",
         {Show<Home>, [] { Note(PanelController::Back() ? "?" : "quit?"); }},
         first + "quit? ",
         1},
        {"the same screen twice makes one record",
         {Show<Home>, Show<Shop>, Show<Shop>, [] { Return(); }},
         first + shop + "Shop.hide Shop.show got-Shop Shop.hide Home.again returned ",
         1},
        {"back to the hub through all screens",
         {Show<Home>, Show<Shop>, Show<Bag>,
          [] { PanelController::FullReturn([](bool shown) { Note(shown ? "?" : "home"); }); }},
         first + shop +
             "Shop.hide Bag.awake Bag.ask Bag.init Bag.show got-Bag Bag.hide Shop.again Shop.hide Home.again home ",
         1},
        {"two quick taps on one return button close one screen",
         {Show<Home>, Show<Shop>, Show<Bag>,
          [] {
              // The second call comes before the first return has had a frame and must be
              // swallowed. Otherwise Shop would close too, and one record would be left instead of
              // two.
              PanelController::Back();
              PanelController::Back();
          }},
         first + shop + "Shop.hide Bag.awake Bag.ask Bag.init Bag.show got-Bag Bag.hide Shop.again ",
         2},
        {"a panel that holds the queue lets the next one come after it",
         {Show<Home>, Show<Modal>,
          [] {
              // Shop is asked for first but has to wait for Modal to close. Home therefore comes
              // back for a moment and hides again before Shop is made.
              Show<Shop>();
              PanelController::Back();
          }},
         first + "Home.hide Modal.awake Modal.ask Modal.init Modal.show got-Modal Modal.hide Home.again "
                 "Home.hide Shop.awake Shop.ask Shop.init Shop.show got-Shop ",
         2},
        {"the back key does nothing while a screen is on its way",
         {Show<Home>,
          [] {
              // Back answers true although it closes nothing, so the caller does not take the hub
              // for the end of the way. "nothing" stands before the hooks of Shop because the show
              // is only queued here.
              Show<Shop>();
              Note(PanelController::Back() ? "nothing" : "quit?");
          }},
         first + "nothing " + shop,
         2},
        {"a clean-up ends the hold of a panel",
         {Show<Modal>,
          [] {
              // Home waits behind Modal. The clean-up takes Modal and its record away without a
              // hide hook, and the waiting Home still comes.
              Show<Home>();
              PanelController::Clean(true);
          }},
         "Modal.awake Modal.ask Modal.init Modal.show got-Modal " + first,
         1},
        {"while the layers are off only a loading panel comes",
         {Show<Home>,
          [] {
              // Busy overtakes Shop, which was asked for earlier but must wait for the layers.
              PanelController::ActiveLayer(false);
              Show<Shop>();
              Show<Busy>();
          },
          [] {
              // Written first, so the journal proves that no hook of Shop ran before the layers
              // came back.
              Note("on");
              PanelController::ActiveLayer(true);
          }},
         first + "Busy.awake Busy.ask Busy.init Busy.show got-Busy on " + shop,
         2},
        {"a loading panel is never a place to return to",
         {Show<Home>, Show<Busy>, [] { Return(); }},
         first + "Busy.awake Busy.ask Busy.init Busy.show got-Busy at-the-bottom ",
         1},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        PanelsApp app;
        EXPECT_EQ(app.Play(c.requests), c.journal);
        EXPECT_EQ(PanelController::TransitionPanelCount(), c.records);
        // None of these ways is a failure, so nothing may have been reported.
        EXPECT_TRUE(app.reports.empty()) << app.reports.front();
    }
}

// Whatever a hook does, the queue goes on and the screen that was there before is shown again.
TEST(Panels, NoFaultLocksTheGame) {
    for (auto fault : {Fault::Throws, Fault::ThrowsLater, Fault::NeverEnds, Fault::DestroysItself}) {
        SCOPED_TRACE(int(fault));
        PanelsApp app;
        Bad::next = fault;
        // The 4000 frames of Play are enough for the controller to give up even on the hook that
        // never ends.
        app.Play({Show<Home>, Show<Bad>});
        // The failed screen gives its callback nothing and loses its record, and Home is shown
        // again. The fault must also be reported, not just swallowed.
        EXPECT_NE(journal.find("Bad.show got-none Home.again"), std::string::npos) << journal;
        EXPECT_EQ(PanelController::TransitionPanelCount(), 1);
        EXPECT_FALSE(app.reports.empty());
        Bad::next = Fault::None;
        journal.clear();
        // The same screen now starts from awake, which proves that the failed one was not kept.
        EXPECT_EQ(app.Play({Show<Bad>}), "Home.hide Bad.awake Bad.ask Bad.init Bad.show got-Bad ");
    }
}

TEST(Panels, AScreenThatIsLostGivesWayToTheOneBeforeAndTheHubComesBack) {
    PanelsApp app;
    app.Play({Show<Home>, Show<Shop>});
    journal.clear();
    // The node is destroyed without asking the controller, which has to notice the loss by itself.
    // Home returns without a "returned", since nobody called Return.
    EXPECT_EQ(app.Play({[] { PanelController::Get<Shop>()->node->Destroy(); }}), "Home.again ");
    journal.clear();
    EXPECT_EQ(app.Play({[] { PanelController::Get<Home>()->node->Destroy(); }}),
              "Home.awake Home.ask Home.init Home.show ");  // the new one has nothing to return to
    EXPECT_EQ(PanelController::TransitionPanelCount(), 1);
}

TEST(Panels, AScreenThatIsLostAsItMakesWayDoesNotComeBackEmpty) {
    PanelsApp app;
    app.Play({Show<Home>, Show<Bag>});
    // Throws for a panel that is hiding, here Bag as it makes way for Shop, and lets the others
    // through.
    engine::The<UiHooks>().beforeHooks = [](Ref<Nuvo::UI::BaseViewPanel> panel) {
        if (panel->IsHide()) throw std::runtime_error("made to fail");
        return engine::Finished<>();
    };
    app.Play({Show<Shop>});
    // Taken away before the return, or the hiding of Shop would fail as well.
    engine::The<UiHooks>().beforeHooks = nullptr;
    journal.clear();
    // Bag has lost its record, so the way back leads from Shop straight to Home.
    EXPECT_EQ(app.Play({[] { Return(); }}), "Shop.hide Home.again returned ");
}

TEST(Panels, AScreenThatReturnsUnderAnotherIsSwitchedOff) {
    PanelsApp app;
    app.Play({Show<Home>, Show<Bag>, [] {
                  Show<Shop>();
                  // The button of Bag is pressed when Shop is already asked for but no frame has
                  // run. Bag must end switched off and may not turn up on the way back.
                  PanelController::Get<Bag>()->OnReturnBtn();
              }});
    EXPECT_FALSE(PanelController::Get<Bag>()->node->IsActive());
    journal.clear();
    EXPECT_EQ(app.Play({[] { Return(); }}), "Shop.hide Home.again returned ");
}

TEST(Panels, ADialogStaysInItsLightUnderANoticeAndMakesRoomForAFullScreen) {
    PanelsApp app;
    const auto light = [&] {
        // Gives the mask time to finish its fade. The pair then tells whether Bag is switched on
        // and whether the mask behind it is more than half opaque.
        app.Seconds(1);
        const auto layer = engine::The<engine::World>().FindNamed("Dialog");
        const auto mask = layer->Find("mask");
        const bool isDimmed = mask->IsActiveSelf() && mask->Get<engine::Image>()->color.a > 0.5f;
        return std::pair(layer->Find("Bag")->IsActiveSelf(), isDimmed);
    };
    const std::pair open{true, true}, away{false, false};
    app.Play({Show<Home>, Show<Bag>, Show<Notice>});
    // Notice brings no mask, so Bag keeps both its place and its darkness.
    EXPECT_EQ(light(), open);
    app.Play({[] { Return(); }});
    EXPECT_EQ(light(), open);
    app.Play({Show<Shop>});
    // A full screen sends the dialog and the mask away together, and the return from it brings
    // both back.
    EXPECT_EQ(light(), away);
    app.Play({[] { Return(); }});
    EXPECT_EQ(light(), open);
    app.Play({[] { Return(); }});
    EXPECT_EQ(light(), away);
}

TEST(Panels, NothingLightsUpWhileADialogReturnsToAnother) {
    PanelsApp app;
    app.Play({Show<Home>, Show<Bag>, Show<Modal>});
    app.Seconds(1);
    float lightest = 0;
    // Called outside Play, because each frame on the way has to be measured and not just the end.
    Return();
    for (int frame = 0; frame < 60; ++frame, app.Frames()) lightest = std::max(lightest, Light());
    // Both dialogs dim the light to 0.4. If the mask went with Modal and came back with Bag, some
    // frame between them would be brighter.
    EXPECT_FLOAT_EQ(lightest, 0.4f);
}

TEST(Panels, ItStaysDarkForADialogAndNotForANotice) {
    for (const bool isNotice : {false, true}) {
        PanelsApp app;
        app.Play({Show<Home>, Show<Bag>});
        app.Seconds(1);
        Return();
        // Asked for before the return has had a frame, so the controller can know what follows.
        // Modal wants the dark and keeps it at 0.4, while after Bag nothing under Notice needs it
        // and the light goes up to 1.
        isNotice ? Show<Notice>() : Show<Modal>();
        float lightest = 0;
        for (int frame = 0; frame < 30; ++frame, app.Frames()) lightest = std::max(lightest, Light());
        EXPECT_NEAR(lightest, isNotice ? 1 : 0.4f, 0.01f);
    }
}

TEST(Panels, TheLightBehindAnEffectChangesSmoothly) {
    PanelsApp app;
    app.Play({Show<Home>, Show<Bag>, Show<Flash>});
    app.Seconds(1);
    Return();
    Show<Modal>();
    float before = Light(), step = 0;
    for (int frame = 0; frame < 60; ++frame, before = Light()) {
        app.Frames();
        // The largest change between two neighbouring frames. A mask switched at once between 1
        // and 0.4 would make a step of 0.6, far over the limit of 0.05.
        step = std::max(step, std::abs(Light() - before));
    }
    EXPECT_LT(step, 0.05f);
    EXPECT_NEAR(Light(), 0.4f, 0.01f);
}

TEST(Panels, WhatIsHiddenWhileItAsksIsShownAnewAndAsksNoMore) {
    PanelsApp app;
    app.Play({Show<Home>, Show<Letters>});
    journal.clear();
    requestsRun = true;
    // Letters asks and then waits for the requests, so it is still outdated when Notice takes its
    // place. On the return it is shown as renewed without asking a second time.
    PanelController::UpdatePanel();
    app.Frames(5);
    Show<Notice>();  // of a refusal, perhaps
    app.Frames(5);
    requestsRun = false;
    EXPECT_EQ(app.Play({[] { Return(); }}),
              "Letters.asks Letters.hide Notice.awake Notice.ask Notice.init Notice.show got-Notice "
              "Notice.hide Letters.renewed returned ");
    journal.clear();
    // A later update asks exactly once more, so the interrupted one has left no trace.
    EXPECT_EQ(app.Play({PanelController::UpdatePanel}), "Letters.asks Letters.renewed ");
}

TEST(Panels, AHideThatAShowOvertakesEnds) {
    PanelsApp app;
    PanelController::Toggle<Bar>(true);
    app.Frames(5);
    PanelController::Toggle<Bar>(false);
    app.Frames(2);
    // Comes two frames into a hide of ten. The rest of that hide must not switch the node off any
    // more, and its early end is no fault to report.
    PanelController::Toggle<Bar>(true);
    app.Seconds(1);
    EXPECT_TRUE(PanelController::Get<Bar>()->node->IsActive());
    EXPECT_TRUE(app.reports.empty()) << app.reports.front();
}

TEST(Panels, ADeviceThatSleptCostsNoScreen) {
    PanelsApp app;
    Bad::next = Fault::NeverEnds;
    Show<Bad>();
    app.Frames(5);
    // One single frame with a step of 600. Such a leap must not use up the patience with a slow
    // hook, so Bad, whose hook is still waiting, has to survive it.
    engine::The<engine::Loop>().Frame(600);
    app.Frames(5);
    EXPECT_TRUE(PanelController::Get<Bad>());
}

TEST(Panels, AShowWaitsForRequestsAndLoadingPanelsDoNot) {
    PanelsApp app;
    requestsRun = true;
    Show<Shop>();
    app.Seconds(60);  // longer than the patience with a hook
    // Shop stops between asking and init for as long as requests run. This wait is not held
    // against it as a hook that hangs.
    EXPECT_EQ(journal, "Shop.awake Shop.ask ");
    // Busy must appear within one frame while the requests still run, since it is there to cover
    // just such a wait.
    PanelController::Toggle<Busy>(true);
    app.Frames();
    EXPECT_TRUE(PanelController::Get<Busy>()->IsShow());
    requestsRun = false;
    app.Seconds(1);
    EXPECT_TRUE(PanelController::Get<Shop>()->IsShow());
}

TEST(Panels, ARestartWithScreensInFlightLeavesNothingBehind) {
    // Each round destroys the controller a frame later than the last, from 0 to 11, to catch the
    // two shows at different steps.
    for (int frames = 0; frames < 12; ++frames) {
        PanelsApp app;
        Show<Home>();
        Show<Shop>();
        app.Frames(frames);
        PanelController::Destroy();
        // Gives whatever was still in flight the chance to go on without a controller, before a
        // new one is made.
        app.Frames(3);
        EXPECT_FALSE(PanelController::IsGuard());
        PanelController::Init();
        // The frames before the restart may have written hooks. From here on only Home may appear,
        // so a leftover show of Shop would be seen.
        journal.clear();
        EXPECT_EQ(app.Play({Show<Home>}), "Home.awake Home.ask Home.init Home.show got-Home ");
    }
}

}  // namespace
