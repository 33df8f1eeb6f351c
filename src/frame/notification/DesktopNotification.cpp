#include <algorithm>
#include <cstdlib>
#include <spawn.h>
#include <string_view>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/core/Clock.h"
#include "engine/core/Loop.h"
#include "frame/GDebug.h"
#include "frame/notification/IMobileNotification.h"

extern char** environ;

namespace Nuvo::LocalMobileNotification {

static bool CanShow() {
    if (!std::getenv("DBUS_SESSION_BUS_ADDRESS")) return false;
    const char* setting = std::getenv("PATH");
    std::string_view folders = setting ? setting : "";
    while (!folders.empty()) {
        const auto folder = folders.substr(0, folders.find(':'));
        if (access((std::string(folder) + "/notify-send").c_str(), X_OK) == 0) return true;
        folders.remove_prefix(std::min(folders.size(), folder.size() + 1));
    }
    return false;
}

static void Show(const std::string& title, const std::string& message) {
    GDebug::Info.LogFormat("notification: {0} - {1}", title, message);
    if (!CanShow()) return;
    // setsid goes on by itself, so that a desktop that does not answer cannot hold up the game.
    const char* const arguments[] = {"setsid", "-f",          "notify-send",   "--app-name=House",
                                     "--",     title.c_str(), message.c_str(), nullptr};
    pid_t child = 0;
    if (posix_spawnp(&child, "setsid", nullptr, nullptr, const_cast<char* const*>(arguments), environ) == 0)
        waitpid(child, nullptr, 0);
}

void DesktopNotification::Send(const MobileNotification& n) {
    Cancel(n.Id);
    const double delay = double(n.TriggerUtcDate.seconds) - engine::The<engine::Clock>().Utc();
    waiting[n.Id] = engine::After(*this, std::max(0.0, delay), [n] { Show(n.title, n.message); });
}

void DesktopNotification::Cancel(int id) {
    if (auto found = waiting.find(id); found != waiting.end()) {
        found->second.Disconnect();
        waiting.erase(found);
    }
}

void DesktopNotification::CancelAll() {
    while (!waiting.empty()) Cancel(waiting.begin()->first);
}

}  // namespace Nuvo::LocalMobileNotification
