#include <algorithm>
#include <cstdlib>
#include <fcntl.h>
#include <spawn.h>
#include <string_view>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/core/Clock.h"
#include "engine/core/Files.h"
#include "engine/core/Loop.h"
#include "frame/Application.h"
#include "frame/log/GDebug.h"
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
    GDebug::Warning.Log("No notifications: notify-send is not installed (Debian: libnotify-bin)");
    return false;
}

// It goes on by itself, so that a desktop that does not answer cannot hold up the game, and holds nothing of ours open.
static void Detach(std::vector<std::string> words) {
    words.insert(words.begin(), {"setsid", "-f"});
    std::vector<char*> arguments;
    for (auto& word : words) arguments.push_back(word.data());
    arguments.push_back(nullptr);
    posix_spawn_file_actions_t apart;
    posix_spawn_file_actions_init(&apart);
    for (int file : {STDIN_FILENO, STDOUT_FILENO, STDERR_FILENO})
        posix_spawn_file_actions_addopen(&apart, file, "/dev/null", O_RDWR, 0);
    posix_spawn_file_actions_addclosefrom_np(&apart, STDERR_FILENO + 1);
    pid_t child = 0;
    if (posix_spawnp(&child, arguments[0], &apart, nullptr, arguments.data(), environ) == 0) waitpid(child, nullptr, 0);
    posix_spawn_file_actions_destroy(&apart);
}

static std::vector<std::string> Showing(const MobileNotification& n) {
    return {"notify-send", "--app-name=" + engine::The<Application>().productName, "--", n.title, n.message};
}

// A file for each process that waits; it gives up when its file is gone.
static std::string Tickets() { return engine::The<engine::Folders>().data + "/Notifications"; }

DesktopNotification::DesktopNotification() { engine::DeleteFolder(Tickets()); }

void DesktopNotification::Send(const MobileNotification& n) {
    Cancel(n.Id);
    const double delay = double(n.TriggerUtcDate.seconds) - engine::The<engine::Clock>().Utc();
    waiting[n.Id] = {n, engine::After(*this, std::max(0.0, delay), [this, n] {
                         waiting.erase(n.Id);
                         GDebug::Info.LogFormat("notification: {0} - {1}", n.title, n.message);
                         if (CanShow()) Detach(Showing(n));
                     })};
}

void DesktopNotification::Outlive() {
    // The texts are arguments, never a part of the script. It goes by the date, because the machine may sleep.
    constexpr const char* script = R"sh(ticket=$1 at=$2; shift 2
        while [ -e "$ticket" ] && [ "$(date +%s)" -lt "$at" ]; do sleep 5; done
        rm "$ticket" && exec "$@")sh";
    if (waiting.empty() || !CanShow() || !engine::MakeFolders(Tickets())) return;
    static int issued = 0;  // two senders may use the same id
    for (auto& [id, entry] : waiting) {
        const std::string ticket = engine::Format("{0}/{1}-{2}", Tickets(), int(getpid()), ++issued);
        std::vector<std::string> words{"sh", "-c",   script,
                                       "sh", ticket, std::to_string(entry.notification.TriggerUtcDate.seconds)};
        std::ranges::move(Showing(entry.notification), std::back_inserter(words));
        if (engine::WriteFile(ticket, "")) Detach(std::move(words));
    }
    CancelAll();
}

void DesktopNotification::Cancel(int id) {
    if (auto found = waiting.find(id); found != waiting.end()) {
        found->second.timer.Disconnect();
        waiting.erase(found);
    }
}

void DesktopNotification::CancelAll() {
    while (!waiting.empty()) Cancel(waiting.begin()->first);
}

}  // namespace Nuvo::LocalMobileNotification
