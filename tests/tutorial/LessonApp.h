// The overlay over an empty room, for a player at some step, with no server.
#pragma once
#include "engine/canvas/Button.h"
#include "engine/canvas/Widgets.h"
#include "engine/scene/ComponentTypes.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "frame/SceneName.h"
#include "master/MasterDataManage.h"
#include "protocol/GameModel.h"
#include "support/TestApp.h"
#include "tutorial/Register.h"
#include "tutorial/TutorialFlow.h"
#include "tutorial/overlay/TutorialMarks.h"
#include "tutorial/overlay/TutorialTargetReceiver.h"
#include "ui/Register.h"
#include "ui/panels/PanelController.h"

using namespace ZQ;
using namespace ZQ::Tutorial;
using engine::The;
using enum ETutorialStep;

// Brings up widgets, master data, model and room in the order in which they lean on each other,
// then creates the overlay and sets the step. GoogleTest builds a new fixture for each test, so
// the constructor runs again before each one.
struct LessonApp : testing::Test {
    LessonApp() {
        engine::AddWidgets(The<engine::ComponentTypes>());
        RegisterUi();
        RegisterTutorial();
        MasterDataManage::InitAllCSV(true);
        PanelController::Init();
        API::ZQGameModel::Create();
        Answer(R"("Player":{"TutorialStep":4})");
        const std::string room = SceneName::GetSceneName(ESceneName::NELIA_ROOM);
        // Registered before Load asks for it by name; the empty builder adds nothing to the room.
        The<engine::Scenes>().Register(room, [](Node&) {});
        Go(The<engine::Scenes>().Load(room));
        Flow().CreatetReceiver();
        Overlay().node->Get<TutorialMarks>()->SetEnabled(false);  // each test brings its own targets
        At(TS21_ChallengeOrder_Menu);
        app.Frames(5);
    }
    // Takes the members of UpdateInfo without their braces. The server time is the same in each
    // answer, so an EndAt of 1700000004 means four seconds left.
    static void Answer(const std::string& state) {
        GameEngine::API::Model::ModelBase::Parse(R"({"SystemInfo":{"CurrentTime":1700000000},"UpdateInfo":{)" + state +
                                                 "}}");
    }
    static TutorialFlow& Flow() { return TutorialFlow::Instance(); }
    // Valid from CreatetReceiver until the lessons end; after that TargetReceiver is empty and
    // must not be dereferenced.
    static TutorialTargetReceiver& Overlay() { return *Flow().TargetReceiver; }
    static void At(ETutorialStep step) { TutorialManager::InitStep(int(step)); }
    static ETutorialStep Step() { return TutorialManager::Instance().CurrentStep(); }

    // On a screen below the overlay.
    Ref<Node> Show(std::string_view layout) {
        // The counter gives each layout of a test a template name of its own: Shown1, Shown2 and
        // so on.
        const auto original = The<engine::Templates>().Read("Shown" + std::to_string(++shown), layout);
        return engine::Instantiate(*original, *The<engine::World>().FindNamed("View"));
    }
    // In the layout's units from the middle of the screen.
    void Tap(engine::Vec2 at) {
        const engine::Vec2 pixel = engine::Canvas::Where(*Overlay().node)(at);
        The<engine::Input>().Press(pixel);
        // The press gets a frame to itself before the release, and the three frames after it let
        // the click take effect before a test looks.
        app.Frames(1);
        The<engine::Input>().Release(pixel);
        app.Frames(3);
    }

    // Must stay above the scope, which is entered on the loop after the app is built and left
    // before the app is torn down.
    TestApp app;
    engine::InScope in{The<engine::Loop>().scope};
    int shown = 0;
};
