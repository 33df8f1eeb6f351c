// Notices, jumps and badges.
#include "engine/canvas/Widgets.h"
#include "engine/scene/ComponentTypes.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "frame/time/GameTime.h"
#include "master/MasterDataManage.h"
#include "protocol/GameModel.h"
#include "support/TestApp.h"
#include "ui/Hooks.h"
#include "ui/Register.h"
#include "ui/notices/AutoDialog.h"
#include "ui/notices/Badge.h"
#include "ui/notices/JumpController.h"
#include "ui/panels/PanelController.h"
#include "ui/scenes/SceneSwitcher.h"

using namespace ZQ;

namespace {

// Everything the notices, jumps and badges here lean on is set up before a test begins, and the
// tutorial counts as over.
struct NoticesApp : TestApp {
    NoticesApp() {
        engine::AddWidgets(engine::The<engine::ComponentTypes>());
        RegisterUi();
        MasterDataManage::InitAllCSV(true);
        engine::The<UiHooks>().isTutorialOver = [] { return true; };
        PanelController::Init();
        API::ZQGameModel::Create();
    }
};

TEST(Notices, CloseByThemselvesOrByATap) {
    NoticesApp app;
    int closed = 0;
    AutoDialog::Show("Saved", [&] { ++closed; });
    // The notice is still there after 1.5 seconds and has gone by itself after 4, with its
    // callback run once.
    app.Seconds(1.5);
    EXPECT_TRUE(AutoDialog::IsDisplayDialog());
    app.Seconds(2.5);
    EXPECT_EQ(closed, 1);
    EXPECT_FALSE(AutoDialog::IsDisplayDialog());
    EXPECT_EQ(PanelController::TransitionPanelCount(), 0);

    // A second one has its own time.
    int begun = 0;
    AutoDialog::ShowAction() = [&] { ++begun; };
    AutoDialog::Show("Sent", [&] { ++closed; });
    app.Seconds(2);
    // Shown two seconds after the first. At four seconds one panel is left, and at six none, so
    // the later notice does not inherit the time of the earlier one.
    AutoDialog::Show("Received", [&] { ++closed; });
    app.Seconds(2);
    EXPECT_EQ(PanelController::TransitionPanelCount(), 1);
    app.Seconds(2);
    EXPECT_EQ(PanelController::TransitionPanelCount(), 0);
    // Two notices were shown but the action ran once, while both callbacks of closing ran.
    EXPECT_EQ(begun, 1);
    EXPECT_EQ(closed, 3);

    // A press ends the reading.
    AutoDialog::Show("Read", [&] { ++closed; });
    app.Seconds(0.6);
    // The notice would stay longer than 1.5 seconds by itself, so an end within 1.2 must come from
    // this press.
    engine::The<engine::Input>().Press({500, 300});
    app.Seconds(0.6);
    EXPECT_EQ(closed, 4);

    // The back key ends it with all that waits for its end.
    AutoDialog::Show("Read", [&] { ++closed; });
    app.Seconds(0.3);
    PanelController::Back();
    app.Seconds(1);
    EXPECT_EQ(PanelController::TransitionPanelCount(), 0);
    EXPECT_EQ(closed, 5);
}

TEST(Jumps, GoThroughTheSceneToThePlaceAndEndInAnyCase) {
    NoticesApp app;
    std::string way;
    engine::The<engine::Scenes>().Register("NeliaTown2D", [&](Node&) { way += "town "; });
    JumpController::Register(EJump::CreateCooking, [&](int arg1, int) {
        way += "kitchen" + std::to_string(arg1) + " ";
        return engine::Finished<>();
    });
    // This throws at the call itself, before there is a task to wait for. The callback of the jump
    // has to run all the same.
    JumpController::Register(EJump::Shop, [](int, int) -> Task<> { throw std::runtime_error("closed"); });
    const auto end = [&] { way += "end "; };
    JumpController::Jump(EJump::CreateCooking, end, 7);
    // Asked for before the first jump has had a frame. Both run in order, and the town is entered
    // once because the second jump finds itself there already.
    JumpController::Jump(EJump::CreateCooking, end, 8);
    app.Seconds(12);
    EXPECT_EQ(std::exchange(way, {}), "town kitchen7 end kitchen8 end ");
    // A scene that is just changing changes first.
    engine::The<engine::Scenes>().Register("NeliaRoom", [&](Node&) { way += "room "; });
    SceneSwitch(ESceneName::NELIA_ROOM).Play();
    // The jump waits for the room to be entered and then still goes to the town, so its handler
    // does not run in the wrong scene.
    JumpController::Jump(EJump::CreateCooking, end, 9);
    app.Seconds(16);
    EXPECT_EQ(std::exchange(way, {}), "room town kitchen9 end ");
    JumpController::Jump(EJump::Shop, end);
    app.Seconds(2);
    JumpController::Jump(EJump::News, end);  // nobody has built it yet
    app.Seconds(2);
    // Each of the two failed jumps has called its end once. Jumping must stay possible, and the
    // guard must be gone when the notice is.
    EXPECT_EQ(way, "end end ");
    EXPECT_TRUE(AutoDialog::IsDisplayDialog());
    EXPECT_TRUE(JumpController::CanJump());
    app.Seconds(4);
    EXPECT_FALSE(PanelController::IsGuard());
}

TEST(Badges, FollowTheAnswersAndTheClock) {
    NoticesApp app;
    Node& mark = engine::The<engine::World>().Root().AddChild("mark");
    // A reference to the live count, so each reading below sees its present value.
    auto& cooking = BadgeBroadcaster::Instance().Count(EBadge::ProductionFinishedCooking);
    mark.Add<Badge>();  // of the present box
    EXPECT_FALSE(mark.IsActive());
    const auto now = GameEngine::GameTime::Timestamp();
    // Both end times are counted from the time the answer itself gives: one dish is ready after 5
    // seconds, the other after 15. No second answer follows, so the clock alone brings the count
    // to 1 at 8 seconds and to 2 at 18.
    API::ZQGameModel::Parse(R"({"SystemInfo":{"CurrentTime":)" + std::to_string(now) +
                            R"(},"UpdateInfo":{"PlayerPresent":[{}],"PlayerProductionInfo":[)" +
                            R"({"ID":1,"MGoodsRecipeId":1,"Category":1,"EndAt":)" + std::to_string(now + 5) +
                            R"(},{"ID":2,"MGoodsRecipeId":1,"Category":1,"EndAt":)" + std::to_string(now + 15) +
                            "}]}}");
    EXPECT_TRUE(mark.IsActive());
    EXPECT_EQ(cooking.Value(), 0);
    app.Seconds(8);
    EXPECT_EQ(cooking.Value(), 1);
    app.Seconds(10);
    EXPECT_EQ(cooking.Value(), 2);
}

}  // namespace
