// Any requests, written a line each as the server's tests write them: whatever they ask for, the server has an answer.
#include <cstdlib>
#include <optional>
#include <sstream>

#include "standin/TestServer.h"
#include "standin/server/Endpoints.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    static std::optional<standin::Server> server;
    static int players = 0;
    if (players++ % 1000 == 0)
        server.emplace(
            standin::Settings{.tables = "resources/MasterCsvs", .tutorialDone = true, .testRequests = true, .seed = 1});
    TestPlayer player(*server);
    player.SignUp();

    std::istringstream lines(std::string(reinterpret_cast<const char*>(data), size));
    for (std::string line; std::getline(lines, line);) {
        const std::size_t begin = std::min(line.find("game/"), line.size());
        if (!standin::FindEndpoint(line.substr(begin, line.find(' ', begin) - begin))) continue;
        if (const int answer = player.Ask(line.substr(begin)); answer < 0 || answer == 500) std::abort();
    }
    return 0;
}
