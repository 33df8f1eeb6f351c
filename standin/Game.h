// The game behind the server, without the network: players, their sessions, and the rules that requests set to work.
#pragma once
#include <cstdio>
#include <deque>
#include <map>
#include <memory>
#include <mutex>
#include <optional>
#include <string>

#include "standin/server/Endpoints.h"

namespace standin {

struct Settings {
    std::string tables;         // folder of the table files
    std::string players;        // file that keeps the players; none: they are forgotten
    std::string content;        // folder of the content store; none: the content is empty
    bool tutorialDone = false;  // new players have the tutorial behind them
    bool testRequests = false;  // players may change themselves at will, as the tools of developers do
    int port = 0;               // 0: any free one
    std::uint64_t seed = 0;     // of all draws, for tests; 0: by chance
    std::string controlSecret;  // whoever knows it may use "/control"; none: nobody may
};

struct GameRequest {
    std::string path;  // below "/api/"
    std::map<std::string, std::string> fields;
    std::string uuid, token;
};

class Game {
  public:
    // Throws when another server keeps its players in the same file.
    explicit Game(const Settings& settings);

    bool Knows(const std::string& path) const { return FindEndpoint(path); }
    // The text of the answer. The same request with the same token gets the same answer again, and is carried out once.
    // What it tells is on the disk; when that fails it throws, and nothing has happened.
    std::string Answer(const GameRequest& request);
    // An answer that refuses with this code and does nothing else.
    std::string Refusal(const GameRequest& request, int code, const std::string& why);

    // For tests: moves the clock, changes parameters and players. Gives what is asked for, or "ok"; throws what is
    // wrong.
    std::string Command(const std::string& line);
    // Lets the clock stand still but for these steps, so that it keeps up with a client on a stepped clock.
    void Advance(double seconds);
    void SetParameter(const std::string& key, const std::string& text);
    // Where the clock stands still, if it does.
    std::optional<double> Held();

  private:
    Time Now() const;
    Account* Find(const std::string& uuid);
    Json CarryOut(const GameRequest& request, Account* account, const std::string& token);
    void StartNewDay(Account& account) const;
    std::string Text(const Json& results, const Json& changes, const std::string& token) const;
    void Enter(const GameRequest& request, const std::string& outcome);
    void Remember(const std::string& request, const std::string& answer);

    std::string ClockCommand(std::istream& words);
    std::string PlayerCommand(const std::string& verb, std::istream& words);

    void Load();
    void Save() const;

    std::mutex mutex;  // guards everything below
    World world;
    Time offset = 0;             // of the clock to the system's
    std::optional<double> held;  // where it stands still
    std::deque<std::pair<std::string, std::string>> answered;
    std::string lastPlayer;
    std::optional<std::string> book;  // of requests and their outcomes; kept once somebody has asked for it

    const std::string file;
    const bool takesTestRequests;
    std::unique_ptr<std::FILE, int (*)(std::FILE*)> claim{nullptr, std::fclose};  // on the file, while it is open
};

}  // namespace standin
