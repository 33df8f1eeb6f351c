/*
 * Lets the game end the app once and show web pages. OpenAddress checks the address and hands it
 * to `browser`, which starts out as an Opener that spawns xdg-open; whoever calls `browser`
 * directly goes without that check.
 */
#include "engine/device/Device.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/core/Log.h"

extern char** environ;

namespace engine {

namespace {

// Hands addresses over, each as one argument and never to a shell.
class Opener {
  public:
    bool operator()(const std::string& address) {
        if (last > 0) waitpid(last, nullptr, WNOHANG);  // the one before has long ended, or goes on by itself
        const char* const arguments[] = {"xdg-open", address.c_str(), nullptr};
        posix_spawn_file_actions_t quiet;
        posix_spawn_file_actions_init(&quiet);
        posix_spawn_file_actions_addopen(&quiet, STDOUT_FILENO, "/dev/null", O_WRONLY, 0);
        posix_spawn_file_actions_addopen(&quiet, STDERR_FILENO, "/dev/null", O_WRONLY, 0);
        const int failed = posix_spawnp(&last, arguments[0], &quiet, nullptr, const_cast<char**>(arguments), environ);
        posix_spawn_file_actions_destroy(&quiet);
        // True means only that the program was started, not that a page appeared.
        return !failed;
    }

  private:
    pid_t last = 0;
};

}  // namespace

Device::Device() : browser(Opener()) {}

void Device::Quit() {
    // The flag is set before the signal, so a listener that calls Quit again returns here.
    if (std::exchange(quitting, true)) return;
    quits.Emit();
}

bool Device::OpenAddress(const std::string& address) {
    // Unsigned, so that the bytes of UTF-8 above 0x7F pass as well.
    auto isPlain = [](unsigned char c) { return c > ' ' && c != 0x7f; };
    const bool web = address.starts_with("https://") || address.starts_with("http://");
    if (!web || !std::all_of(address.begin(), address.end(), isPlain)) {
        Report(Severity::Warning, "not an address for a browser: " + address);
        return false;
    }
    return browser(address);
}

}  // namespace engine
