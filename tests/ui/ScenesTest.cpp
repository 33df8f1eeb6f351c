// From scene to scene behind the loading screen, and back.
#include "engine/canvas/Input.h"
#include "engine/canvas/Widgets.h"
#include "engine/scene/ComponentTypes.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "master/MasterDataManage.h"
#include "protocol/requests/APIManager.h"
#include "support/TestApp.h"
#include "ui/Hooks.h"
#include "ui/Register.h"
#include "ui/scenes/AutoSceneLoad.h"
#include "ui/scenes/BackKeyController.h"
#include "ui/scenes/SceneSwitcher.h"

using Nuvo::SceneManagement::SceneSwitcher;
using Nuvo::SceneManagement::SceneSwitcherInfo;

namespace {

// Switches between three empty scenes and follows the order of events in a journal. To builds a
// switch whose actions write down the scene active when they run, not when the switch was made.
// Play starts a row of switches at once, lets time pass for all of them, checks that the loading
// screen and the block on the back key are gone, and hands over the journal. The hooks replace the
// request state and the restart offer, so that failures can be staged.
struct ScenesApp : TestApp {
    ScenesApp() {
        engine::AddWidgets(engine::The<engine::ComponentTypes>());
        RegisterUi();
        MasterDataManage::InitAllCSV(true);
        PanelController::Init();
        for (auto name : {"Room", "Town", "Shop"}) engine::The<engine::Scenes>().Register(name, [](Node&) {});
        // Reads the member at each call, so a test can let requests fail in the middle of a
        // switch.
        engine::The<UiHooks>().requests = [this] { return requests; };
        engine::The<UiHooks>().isTutorialOver = [] { return true; };
        engine::The<UiHooks>().offerRestart = [this] { journal += "restart? "; };
        // Holds for every scene loaded in these tests: the loading screen has to be up at that
        // moment.
        engine::The<engine::Scenes>().loaded.Connect(engine::The<engine::World>().Root(), [](auto&) {
            auto curtain = PanelController::Get<ZQ::Loading::SceneLoading>();
            EXPECT_TRUE(curtain && curtain->IsShow());
        });
    }
    SceneSwitcherInfo To(const std::string& scene) {
        return SceneSwitcherInfo(scene).OnStart([=, this] { journal += "from:" + Here() + " "; }).OnComplete([=, this] {
            journal += "at:" + Here() + " ";
        });
    }
    std::string Here() { return engine::The<engine::Scenes>().ActiveName(); }
    // Until everything is over; the loading screen is gone and the back key works again.
    std::string Play(const std::vector<SceneSwitcherInfo>& switches) {
        engine::InScope in(engine::The<engine::World>().Root().scope);
        for (auto& info : switches) info.Play();
        // The switches wait for one another, so the time allowed grows with their number.
        Seconds(12 * double(switches.size()));
        EXPECT_FALSE(PanelController::IsLongLoading());
        EXPECT_FALSE(Nuvo::BackKeyController::Instance().IsBlocked());
        // Empties the journal as well, so that each Play returns its own entries alone.
        return std::exchange(journal, {});
    }
    RequestState requests = RequestState::Idle;
    std::string journal;
};

TEST(SceneSwitching, SwitchesTakeTurnsAndReturnTheWayTheyCame) {
    ScenesApp app;
    EXPECT_EQ(app.Play({app.To("Room"), app.To("Town")}), "from: at:Room from:Room at:Town ");
    EXPECT_EQ(app.Play({SceneSwitcherInfo::Return().OnComplete([&] { app.journal += "back "; })}), "back ");
    EXPECT_EQ(app.Here(), "Room");
    // Room was the first scene and has nothing before it, so this return does nothing and its
    // action doesn't run.
    EXPECT_EQ(app.Play({SceneSwitcherInfo::Return().OnComplete([&] { app.journal += "title? "; })}), "");
    EXPECT_EQ(app.Here(), "Room");
    // The second plain OnComplete replaces the one from To, which is why "at:Town" is missing
    // below. A task, as in the case further down, runs in addition to the plain action.
    auto to = app.To("Town").BlockHideLoading().OnComplete([&] {
        PanelController::HideLongLoading();
        app.To("Room").Play();
    });
    EXPECT_EQ(app.Play({to}), "from:Room from:Town at:Room ");
    EXPECT_EQ(app.Play({app.To("Room")}), "from:Room at:Room ");  // it is there already: only the actions run
    EXPECT_EQ(app.Play({app.To("Shop"), SceneSwitcherInfo::Return(), app.To("Town"), SceneSwitcherInfo::Return()}),
              "from:Room at:Shop from:Room at:Town ");
    EXPECT_EQ(app.Here(), "Room");
    const auto task = [&]() -> Task<> { return app.journal += "task ", engine::Finished<>(); };
    EXPECT_EQ(app.Play({app.To("Room").OnStart(task).OnComplete(task)}), "from:Room task at:Room task ");
    // A story is entered unrecorded, through a scene in between.
    app.Play({app.To("Town"), app.To("Shop").OnTransition(false), SceneSwitcherInfo::Return()});
    // OnTransition(false) keeps Town out of the way back, so a single return from Shop leads to
    // Room.
    EXPECT_EQ(app.Here(), "Room");
    // Only the way there left the loading screen to the caller.
    app.Play({app.To("Town").BlockHideLoading(), app.To("Shop"), SceneSwitcherInfo::Return()});
}

TEST(SceneSwitching, AFailureLeavesTheSceneTheWayBackAndNoLoadingScreen) {
    ScenesApp app;
    app.Play({app.To("Room"), app.To("Town")});
    auto& queue = GameEngine::API::APIManager::Instance();
    // The request fails while the switch is starting, so Town stays active and Room must remain
    // recorded for a later return.
    auto back = SceneSwitcherInfo::Return().OnStart([&] { ++queue.asked, app.requests = RequestState::Failed; });
    app.Play({back});
    EXPECT_EQ(app.Here(), "Town");
    app.requests = RequestState::Idle;
    const auto giveUp = [&] { ++queue.asked, ++queue.givenUp; };
    // The caller asked to hide the loading screen itself, but its OnComplete never runs after a
    // failure. Play checks that the screen goes away all the same.
    EXPECT_EQ(app.Play({app.To("Shop").OnStart(giveUp).BlockHideLoading()}), "");
    // A start that was cut off ends quietly, whereas the ordinary exception below leads to the
    // restart offer.
    EXPECT_EQ(app.Play({app.To("Shop").OnStart([] { throw engine::CutOffError("its owner went"); })}), "");
    EXPECT_EQ(app.Play({SceneSwitcherInfo("Shop").OnStart([] { throw std::runtime_error("no answer"); })}),
              "restart? ");
    EXPECT_EQ(app.Here(), "Town");
    // None of the failed switches may have used up or added to the way back: one return still
    // leads to Room.
    app.Play({SceneSwitcherInfo::Return()});
    EXPECT_EQ(app.Here(), "Room");
}

TEST(SceneSwitching, ASceneThatLeadsOnIsNoPlaceToReturnTo) {
    using Onward = Nuvo::SceneManagement::AutoSceneLoad;
    for (const char* when : {"Awake", "Start"}) {
        ScenesApp app;
        engine::The<engine::ComponentTypes>().Add<Onward>();
        // The doubled braces are Format's way of writing single ones, and {0} takes the moment of
        // loading.
        engine::The<engine::Templates>().Read(
            "Sign", engine::Format(R"({{ "AutoSceneLoad": {{ "m_LoadType": "{0}", "sceneName": "Town" }} }})", when));
        engine::The<engine::Scenes>().Register(
            "Lane", [](Node& lane) { engine::The<engine::Templates>().Instantiate("Sign", lane); });
        app.Play({app.To("Room"), app.To("Lane")});
        EXPECT_EQ(app.Here(), "Town");
        // Lane moved on to Town by itself. Had it been recorded, this return would lead to Lane
        // and from there straight to Town again.
        app.Play({SceneSwitcherInfo::Return()});
        EXPECT_EQ(app.Here(), "Room");
    }
}

TEST(SceneSwitching, TheBackKeyReturnsOnceASecondAndThenAsksToQuit) {
    ScenesApp app;
    int asked = 0;
    engine::The<UiHooks>().askToQuit = [&] { ++asked; };
    // Brings the controller into being before time starts to count for the first press.
    Nuvo::BackKeyController::Instance();
    auto press = [&] {
        engine::The<engine::Input>().Strike(engine::Key::Back);
        app.Frames(2);
    };
    app.Seconds(1.1);
    press();
    // Follows only two frames after the first press, within the same second, and must be ignored.
    // No scene has been entered, so the press that counts asks to quit.
    press();
    EXPECT_EQ(asked, 1);
    {
        // Two blocks held at once. The wait of 2 seconds rules out the one-second limit as the
        // reason why the press has no effect.
        Nuvo::BackKeyController::Block one, two;
        app.Seconds(2);
        press();
    }
    EXPECT_EQ(asked, 1);
    app.Seconds(1.1);
    press();
    EXPECT_EQ(asked, 2);
}

}  // namespace
