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

// Until a message is shown it has a ticket, a file; then a note beside that tells how the desktop can be asked to take
// it back. Whoever withdraws the message deletes the ticket, and so does the process that has shown it: the later one
// finds it gone, and goes by the note.
static std::string Tickets() { return engine::The<engine::Folders>().data + "/Notifications"; }

// Texts are arguments, never a part of the script. It goes by the date, because the machine may sleep. Another desktop,
// such as that of the next day, uses the same numbers again: so the note also names the bus and the service on it.
static constexpr const char* script = R"sh(
    ask() {
        echo $(dbus-send --print-reply=literal --dest=org.freedesktop.DBus /org/freedesktop/DBus \
            "org.freedesktop.DBus.$@")
    }
    show() {
        ticket=$1 at=$2; shift 2
        while [ -e "$ticket" ] && [ "$(date +%s)" -lt "$at" ]; do sleep 5; done
        [ -e "$ticket" ] && number=$(notify-send --print-id "$@") &&
            echo "$(ask GetId) $(ask GetNameOwner string:org.freedesktop.Notifications) $number" >"$ticket.shown"
        rm "$ticket" || withdraw "$ticket.shown"
    }
    withdraw() {
        read -r bus service number <"$1"
        rm "$1" && [ "$number" ] && [ "$bus" = "$(ask GetId)" ] &&
            dbus-send --type=method_call --dest="$service" /org/freedesktop/Notifications \
                org.freedesktop.Notifications.CloseNotification "uint32:$number"
    }
    "$@")sh";

// By a process of its own. Gives the ticket.
static std::string Show(const MobileNotification& n, std::int64_t at) {
    static int issued = 0;  // two senders may use the same id
    const auto& app = engine::The<Application>();
    const std::string ticket = engine::Format("{0}/{1}-{2}", Tickets(), int(getpid()), ++issued);
    if (engine::MakeFolders(Tickets()) && engine::WriteFile(ticket, ""))
        Detach({"sh", "-c", script, "sh", "show", ticket, std::to_string(at), "--app-name=" + app.productName,
                "--icon=" + engine::The<engine::Folders>().made + '/' + app.icon, "--", n.title, n.message});
    return ticket;
}

static void Withdraw(const std::string& ticket) {
    const std::string note = ticket + ".shown";
    if (!engine::DeleteFile(ticket) && engine::FileExists(note)) Detach({"sh", "-c", script, "sh", "withdraw", note});
}

// What an earlier game has left.
DesktopNotification::DesktopNotification() {
    for (const std::string& name : engine::ListFiles(Tickets()))
        Withdraw(Tickets() + '/' + name.substr(0, name.find(".shown")));
}

void DesktopNotification::Send(const MobileNotification& n) {
    Cancel(n.Id);
    const double delay = double(n.TriggerUtcDate.seconds) - engine::The<engine::Clock>().Utc();
    waiting[n.Id] = {n, engine::After(*this, std::max(0.0, delay), [this, n] {
                         waiting.erase(n.Id);
                         GDebug::Info.LogFormat("notification: {0} - {1}", n.title, n.message);
                         if (CanShow()) shown[n.Id] = Show(n, 0);
                     })};
}

void DesktopNotification::Outlive() {
    if (waiting.empty() || !CanShow()) return;
    for (auto& [id, entry] : std::exchange(waiting, {})) {
        entry.timer.Disconnect();
        Show(entry.notification, entry.notification.TriggerUtcDate.seconds);
    }
}

void DesktopNotification::Cancel(int id) {
    if (const auto ticket = shown.extract(id)) Withdraw(ticket.mapped());
    if (auto found = waiting.find(id); found != waiting.end()) {
        found->second.timer.Disconnect();
        waiting.erase(found);
    }
}

void DesktopNotification::CancelAll() {
    while (!waiting.empty()) Cancel(waiting.begin()->first);
    while (!shown.empty()) Cancel(shown.begin()->first);
}

}  // namespace Nuvo::LocalMobileNotification
