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

// Writes each message as title#badge@time. The test clock starts at 1'700'000'000, so the
// remainder by 10'000 is the number of seconds since the start: 1'700'000'600 becomes 600. The
// journal belongs to the caller, who must keep it for as long as messages may come.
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

// The manager keeps messages to itself until the focus is lost, then hands them over with the
// soonest first and the badge counting up. The last argument works as a key: "early" takes the
// place of "replaced", as both have 1. Getting the focus back withdraws everything, and losing it
// again sends nothing twice.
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
    // Long enough for "over", due after one second, to be past when the focus goes; it is never
    // handed over.
    app.Seconds(2);
    EXPECT_EQ(journal, "");
    device.focused.Set(false);
    EXPECT_EQ(journal, "early#1@600;late#2@3600;");
    device.focused.Set(true);
    device.focused.Set(false);
    EXPECT_EQ(journal, "early#1@600;late#2@3600;none;");
}

// Without a session bus the message comes out as a report. Both are due after 5 seconds: nothing
// may be seen after 4, and after 6 only the one that was not cancelled.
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

// A desktop that writes down what it is asked.
struct RecordingDesktop {
    // Puts two shell scripts in front of the PATH, so that programs started by name are these and
    // not the real ones. It needs a TestApp made before it, since folder is read from the app's
    // folders. The old PATH is kept in a member, filled before this body changes it.
    RecordingDesktop() {
        engine::MakeFolders(folder);
        // The scripts only append, so lines left by an earlier test would be read as this one's.
        engine::DeleteFile(folder + "/told");
        // Skips the options up to "--", so that $2 is the title and $3 the text. The 7 it prints
        // is the id by which the note is closed later.
        Add("notify-send", "while [ \"$1\" != -- ]; do shift; done; echo \"show $2|$3\" >>\"$told\"; echo 7");
        // Answers a question with the name :1.5 and writes down any other call. Only the
        // destination, the method and the id are kept; $1 and $3 are left out.
        Add("dbus-send", "case $1 in --print-reply*) echo :1.5;; *) echo \"$2 $4 $5\" >>\"$told\";; esac");
        setenv("PATH", (folder + ":" + path).c_str(), true);
        setenv("DBUS_SESSION_BUS_ADDRESS", "none", true);
    }
    ~RecordingDesktop() {
        setenv("PATH", path.c_str(), true);
        unsetenv("DBUS_SESSION_BUS_ADDRESS");
    }
    void Add(const std::string& program, const std::string& script) {
        engine::WriteFile(folder + '/' + program, "#!/bin/sh\ntold='" + folder + "/told'\n" + script + "\n");
        std::filesystem::permissions(folder + '/' + program, std::filesystem::perms::owner_all);
    }
    // Waits in real time, up to 30 seconds, because the scripts are processes of their own and do
    // not follow the app's clock. It returns without a word when time runs out, so the caller must
    // still check the result.
    static void Wait(const std::function<bool()>& test) {
        for (int i = 0; i < 3000 && !test(); ++i) std::this_thread::sleep_for(std::chrono::milliseconds(10));
    }
    // Then the note of the earliest message stands in the place of its ticket.
    void WaitUntilShown() const {
        Wait([this] {
            const auto files = engine::ListFiles(folder + "/Notifications");
            return !files.empty() && files.front().ends_with(".shown");
        });
    }
    std::string Told() const { return engine::ReadFile(folder + "/told").text; }

    const std::string folder = engine::The<engine::Folders>().data, path = std::getenv("PATH");
};

// The first message is already past by the machine's clock and is shown at once; the second lies
// far ahead and must never appear in the file. $(soup) and the quotes arrive letter for letter, so
// no shell has expanded them. Making the next DesktopNotification is enough to take the shown note
// away.
TEST(MobileNotification, ComeAfterTheEndOfTheGameAndGoWithTheNextStart) {
    TestApp app;
    RecordingDesktop recorder;
    const std::string shown = "show ready|$(soup) 'hot'\n";
    {
        DesktopNotification desktop;
        desktop.Send({1, "ready", "$(soup) 'hot'", {}, {1'700'000'060}});  // by the machine's clock long ago
        desktop.Send({2, "late", "", {}, {4'000'000'000}});
        desktop.Outlive();
    }
    // The next start may only come after this, or there would be no shown note for it to close.
    recorder.WaitUntilShown();
    EXPECT_EQ(recorder.Told(), shown);
    DesktopNotification next;
    recorder.Wait([&] { return recorder.Told() != shown; });
    EXPECT_EQ(recorder.Told(), shown + "--dest=:1.5 org.freedesktop.Notifications.CloseNotification uint32:7\n");
}

// The same closing, but within one run: CancelAll also takes back what is already on the desktop,
// not just what is still waiting.
TEST(MobileNotification, IsGoneFromTheDesktopWhenThePlayerIsBack) {
    TestApp app;
    RecordingDesktop recorder;
    const std::string shown = "show ready|the soup\n";
    DesktopNotification desktop;
    desktop.Send({1, "ready", "the soup", {}, {1'700'000'001}});
    // The message is due one second after the clock's start, so two seconds pass it.
    app.Seconds(2);
    recorder.WaitUntilShown();
    EXPECT_EQ(recorder.Told(), shown);
    desktop.CancelAll();
    recorder.Wait([&] { return recorder.Told() != shown; });
    EXPECT_EQ(recorder.Told(), shown + "--dest=:1.5 org.freedesktop.Notifications.CloseNotification uint32:7\n");
}

}  // namespace
