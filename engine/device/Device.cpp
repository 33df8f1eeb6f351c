#include "engine/device/Device.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/core/Log.h"

extern char** environ;

namespace engine {

// Hands the address over as one argument and never to a shell. The opener goes on by itself.
static bool OpenInBrowser(const std::string& address) {
    const char* const arguments[] = {"setsid", "--fork", "xdg-open", address.c_str(), nullptr};
    posix_spawn_file_actions_t quiet;
    posix_spawn_file_actions_init(&quiet);
    posix_spawn_file_actions_addopen(&quiet, STDOUT_FILENO, "/dev/null", O_WRONLY, 0);
    posix_spawn_file_actions_addopen(&quiet, STDERR_FILENO, "/dev/null", O_WRONLY, 0);
    pid_t child = 0;
    const int failed = posix_spawnp(&child, arguments[0], &quiet, nullptr, const_cast<char**>(arguments), environ);
    posix_spawn_file_actions_destroy(&quiet);
    int status = 0;
    return !failed && waitpid(child, &status, 0) == child && status == 0;
}

Device::Device() : browser(OpenInBrowser) {}

void Device::Quit() {
    if (std::exchange(quitting, true)) return;
    quits.Emit();
}

bool Device::OpenAddress(const std::string& address) {
    auto isPlain = [](unsigned char c) { return c > ' ' && c != 0x7f; };
    const bool web = address.starts_with("https://") || address.starts_with("http://");
    if (!web || !std::all_of(address.begin(), address.end(), isPlain)) {
        Report(Severity::Warning, "not an address for a browser: " + address);
        return false;
    }
    return browser(address);
}

}  // namespace engine
