// The game restarts in its own process, whatever it is doing just then.
#include <malloc.h>

#include "app/Game.h"
#include "engine/core/Files.h"
#include "engine/device/Device.h"
#include "engine/scene/Scenes.h"
#include "frame/Application.h"
#include "frame/Run.h"
#include "frame/notification/MobileNotificationManager.h"
#include "protocol/Hooks.h"
#include "protocol/requests/Requests.h"
#include "standin/server/Server.h"
#include "support/TestApp.h"
#include "ui/application/AppSettingController.h"

using engine::The;

// What the sanitizer's allocator has given out, where there is one.
extern "C" std::size_t __sanitizer_get_current_allocated_bytes() __attribute__((weak));

// The weak symbol is null where no sanitizer is linked in; then malloc's own count of bytes in use
// answers.
static std::size_t Taken() {
    return __sanitizer_get_current_allocated_bytes ? __sanitizer_get_current_allocated_bytes() : mallinfo2().uordblks;
}

// A game with a server and files of its own, which stay until it has ended. Its player has had the lessons.
struct Surroundings {
    // The process id keeps the folders of tests that run side by side apart.
    const std::string data = "/tmp/restart." + std::to_string(getpid());
    standin::Server server{{.tables = "resources/MasterCsvs", .tutorialDone = true}};
    ~Surroundings() { engine::DeleteFolder(data); }
};
// The order of the bases matters: Surroundings is built first and destroyed last, so the folder is
// deleted and the server ends only after TestApp has gone.
struct PlayedApp : Surroundings, TestApp {
    PlayedApp() {
        // Folders and server address are set before Start, so that the game begins with them and
        // not with its defaults.
        The<engine::Folders>().data = data + "/data";
        The<engine::Folders>().cache = data + "/cache";
        The<Application>().server = server.Address();
        The<Game>().Start();
    }
};

TEST(Restart, LeavesNothingBehindWithWorkInFlight) {
    PlayedApp app;
    int run = 0, late = 0;
    // Tied to the game's scope and not to a run's, because the count has to go on through all 200
    // restarts.
    The<ZQ::AppSettingController::Life>().Ending.Connect(The<Game>().scope, [&] { ++run; });
    const auto play = [&](int runs) {
        for (; runs > 0; --runs) {
            // The waits vary so that restarts hit different moments: 0 to 2.4 seconds here and 0
            // to 2 frames after the request. Run 8, for example, waits 0.4 seconds and then 2
            // frames; the pair repeats after 21 runs.
            app.Seconds(run % 7 * 0.4);
            {
                engine::InScope in(Run::Current().scope);
                // The callback holds the run's number by value as sent, and run itself by
                // reference. An answer that comes in after a restart finds the two different and
                // counts as late.
                ZQ::API::ZQApiLogic::Get<ZQ::API::SystemInfoLogic>([&, sent = run] { late += sent != run; })->Send();
            }
            app.Frames(run % 3);
            ZQ::AppSettingController::ReStart();
            app.Frames(8);
        }
        return std::int64_t(Taken());
    };
    // The first 60 runs fill whatever is kept for good, and the next 140 may add less than 100,000
    // bytes, about 700 a run. The two are initialised in the order written, so before is measured
    // first.
    const std::int64_t before = play(60), after = play(140);
    EXPECT_LT(after - before, 100'000);
    EXPECT_EQ(late, 0);
    EXPECT_EQ(The<engine::Scenes>().ActiveName(), "Start");
    EXPECT_TRUE(app.reports.empty()) << app.reports.size() << " " << app.reports.front();
}

TEST(Restart, AfterAnErrorSendsNothingThatStillWaits) {
    using namespace ZQ::API;
    PlayedApp app;
    app.Seconds(2);
    std::optional<ErrorQuestion> question;
    // The hook keeps the question instead of showing it, so the test can press the button at a
    // moment of its choice.
    The<ProtocolHooks>().AskAboutError = [&](ErrorQuestion asked) { question = std::move(asked); };
    app.server.Command("next game/friend/queryAll status 500");
    {
        engine::InScope in(Run::Current().scope);
        // The friends' request is the one to fail. The news are sent after it and must not go out
        // once the button has been pressed.
        ZQApiLogic::Get<QueryAllFriendApi>()->Send();
        ZQApiLogic::Get<NewsQueryApiLogic>()->Send();
    }
    app.Seconds(1);
    ASSERT_TRUE(question);
    app.server.Command("book");
    question->onPressed();
    question->buttons.at(0).press();
    app.Seconds(2);
    const std::string served = app.server.Command("book");
    // Finding the sign-in proves that the game did start again; otherwise the missing notification
    // request below could just mean that nothing was sent at all.
    EXPECT_NE(served.find("signIn"), served.npos) << served;
    EXPECT_EQ(served.find("sysNotification"), served.npos) << served;
}

struct Recorder : Nuvo::LocalMobileNotification::SilentNotification {
    void Send(const Nuvo::LocalMobileNotification::MobileNotification&) override { ++sent; }
    void CancelAll() override { ++withdrawals; }
    int sent = 0, withdrawals = 0;

    // The manager's smart pointer takes the recorder over, so the reference is good only until
    // that pointer is reset or destroyed. No test may delete it.
    static Recorder& Install() {
        auto& recorder = *new Recorder;
        Nuvo::LocalMobileNotification::MobileNotificationManager::Instance().iMobileNotification.reset(&recorder);
        return recorder;
    }
};

TEST(Quitting, WhileThePlayerIsAwayWithdrawsNoMessage) {
    PlayedApp app;
    auto& recorder = Recorder::Install();
    app.Seconds(3);
    auto& device = The<engine::Device>();
    device.focused.Set(false);
    EXPECT_EQ(recorder.withdrawals, 1) << "of what was planned before";
    // Planned while the player is away, so a second withdrawal on quitting would take this message
    // with it. The count therefore has to stay at 1.
    Nuvo::LocalMobileNotification::MobileNotificationManager::Instance().SendMessage("the soup is ready", 60, 1);
    device.quits.Emit();
    EXPECT_EQ(recorder.withdrawals, 1);
}

TEST(Quitting, PlansTheMessagesOfWhoWentAwayBeforeTheGameHadSignedIn) {
    PlayedApp app;
    auto& recorder = Recorder::Install();
    app.Seconds(3);
    app.server.Command(R"(part PlayerProductionInfo [{"ID":900,"MMaterialId":1001,"Category":1,"EndAt":4000000000}])");
    ZQ::AppSettingController::ReStart();
    // No frame passes between the restart and the loss of focus, so the new run has had no time to
    // sign in. Nothing is sent during the three seconds away; the one message goes out on
    // quitting.
    The<engine::Device>().focused.Set(false);
    app.Seconds(3);
    EXPECT_EQ(recorder.sent, 0);
    The<engine::Device>().quits.Emit();
    EXPECT_EQ(recorder.sent, 1);
}
