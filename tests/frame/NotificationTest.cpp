// Messages for a player who is away.
#include <filesystem>
#include <thread>

#include "app/Game.h"
#include "engine/core/Files.h"
#include "engine/device/Device.h"
#include "frame/notification/MobileNotificationManager.h"
#include "support/TestApp.h"

using namespace Nuvo::LocalMobileNotification;

namespace {

struct Noted : IMobileNotification {
    explicit Noted(std::string& j) : journal(j) {}
    void Send(const MobileNotification& n) override {
        journal +=
            n.title + "#" + std::to_string(n.badge) + "@" + std::to_string(n.TriggerUtcDate.seconds % 10'000) + ";";
    }
    void Cancel(int) override {}
    void CancelAll() override { journal += "none;"; }
    std::string& journal;
};

TEST(MobileNotification, HandedOverInTheBackgroundAndWithdrawnAfterwards) {
    TestApp app;
    Game game;
    game.Start("Blank");
    auto& device = engine::The<engine::Device>();
    std::string journal;
    auto& manager = MobileNotificationManager::Instance();
    manager.iMobileNotification = std::make_unique<Noted>(journal);
    manager.SendMessage("late", "", "m", 3600, 2);
    manager.SendMessage("replaced", "", "m", 60, 1);
    manager.SendMessage("early", "", "m", 600, 1);
    manager.SendMessage("over", "", "m", 1, 3);
    app.Seconds(2);
    EXPECT_EQ(journal, "");
    device.focused.Set(false);
    EXPECT_EQ(journal, "early#1@600;late#2@3600;");
    device.focused.Set(true);
    device.focused.Set(false);
    EXPECT_EQ(journal, "early#1@600;late#2@3600;none;");
}

TEST(MobileNotification, TheDesktopShowsThemInTime) {
    unsetenv("DBUS_SESSION_BUS_ADDRESS");  // not on the desktop of whoever runs the tests
    TestApp app;
    std::vector<std::string> lines;
    engine::The<engine::Reports>().sink = [&](engine::Severity, std::string_view text) { lines.emplace_back(text); };
    const DateTime now{1'700'000'000};
    DesktopNotification desktop;
    desktop.Send({1, "ready", "the soup", now, {now.seconds + 5}});
    desktop.Send({2, "gone", "", now, {now.seconds + 5}});
    desktop.Cancel(2);
    app.Seconds(4);
    EXPECT_TRUE(lines.empty());
    app.Seconds(2);
    EXPECT_EQ(lines, (std::vector<std::string>{"notification: ready - the soup"}));
}

TEST(MobileNotification, ComeAfterTheEndOfTheGame) {
    TestApp app;
    const std::string folder = engine::The<engine::Folders>().data, path = std::getenv("PATH");
    engine::MakeFolders(folder);
    engine::WriteFile(folder + "/notify-send", "#!/bin/sh\necho \"$3|$4\" >\"$0.new\"; mv \"$0.new\" \"$0.shown\"\n");
    std::filesystem::permissions(folder + "/notify-send", std::filesystem::perms::owner_all);
    setenv("PATH", (folder + ":" + path).c_str(), true);
    setenv("DBUS_SESSION_BUS_ADDRESS", "none", true);
    {
        DesktopNotification desktop;
        desktop.Send({1, "ready", "$(soup) 'hot'", {}, {1'700'000'060}});  // by the machine's clock long ago
        desktop.Outlive();
    }
    setenv("PATH", path.c_str(), true);
    unsetenv("DBUS_SESSION_BUS_ADDRESS");
    for (int i = 0; i < 3000 && !engine::FileExists(folder + "/notify-send.shown"); ++i)
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    EXPECT_EQ(engine::ReadFile(folder + "/notify-send.shown").text, "ready|$(soup) 'hot'\n");
}

}  // namespace
