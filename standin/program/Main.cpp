// The game server as a program. Its first line tells the address; it runs until it is told to end, or until its
// standard input does when it was started with --attached. SALTMEADOW_CONTROL_SECRET opens "/control" to those who know
// it.
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <exception>
#include <string>
#include <thread>
#include <unistd.h>

#include "standin/server/Server.h"

static const char* const help =
    "game-server [--port N] [--players FILE] [--tables FOLDER] [--content FOLDER] [--tutorial-done] [--attached]\n"
    "            [--test-requests]\n";

static bool Read(int count, char** words, standin::Settings& settings, bool& attached) {
    for (int i = 1; i < count; ++i) {
        const std::string option = words[i];
        if (option == "--tutorial-done") {
            settings.tutorialDone = true;
        } else if (option == "--test-requests") {
            settings.testRequests = true;
        } else if (option == "--attached") {
            attached = true;
        } else if (i + 1 == count) {
            return false;
        } else if (option == "--port") {
            settings.port = std::atoi(words[++i]);
            if (settings.port < 0 || settings.port > 65'535) return false;
        } else if (option == "--players") {
            settings.players = words[++i];
        } else if (option == "--tables") {
            settings.tables = words[++i];
        } else if (option == "--content") {
            settings.content = words[++i];
        } else {
            return false;
        }
    }
    return true;
}

int main(int count, char** words) {
    standin::Settings settings;
    settings.tables = "resources/MasterCsvs";
    if (const char* secret = std::getenv("SALTMEADOW_CONTROL_SECRET")) settings.controlSecret = secret;
    bool attached = false;
    if (!Read(count, words, settings, attached)) {
        std::fputs(help, stderr);
        return 2;
    }
    sigset_t ends;  // blocked before any thread starts, so that only this one waits for them
    sigemptyset(&ends);
    sigaddset(&ends, SIGHUP);
    sigaddset(&ends, SIGINT);
    sigaddset(&ends, SIGTERM);
    pthread_sigmask(SIG_BLOCK, &ends, nullptr);
    std::signal(SIGPIPE, SIG_IGN);
    try {
        const standin::Server server(settings);
        std::printf("%s\n", server.Address().c_str());
        std::fflush(stdout);
        if (attached)
            std::thread([] {
                while (std::getchar() != EOF) {
                }
                kill(getpid(), SIGTERM);
            }).detach();
        int signal = 0;
        sigwait(&ends, &signal);
    } catch (const std::exception& fault) {
        std::fprintf(stderr, "%s\n", fault.what());
        return 1;
    }
}
