#include "standin/Game.h"

#include <chrono>
#include <cstdio>
#include <stdexcept>
#include <sys/file.h>

#include "engine/core/Files.h"
#include "standin/Calendar.h"
#include "standin/account/ClockAhead.h"
#include "standin/debug/TestRequests.h"
#include "standin/friends/Friends.h"
#include "standin/news/News.h"
#include "standin/production/Production.h"
#include "standin/progression/Progress.h"
#include "standin/server/Secret.h"

namespace standin {

Game::Game(const Settings& settings) : file(settings.players), takesTestRequests(settings.testRequests) {
    world.tables = Tables(settings.tables);
    world.parameters = Parameters(world.tables["sys_parameter"]);
    world.tutorialDone = settings.tutorialDone;
    if (settings.seed) world.random.Seed(settings.seed);
    if (file.empty()) return;
    claim.reset(std::fopen((file + ".lock").c_str(), "we"));
    if (!claim) throw std::runtime_error("cannot write beside " + file);
    if (flock(fileno(claim.get()), LOCK_EX | LOCK_NB) != 0)
        throw std::runtime_error("The game is running already: another server keeps its players in " + file);
    Load();
}

std::optional<double> Game::Held() {
    std::lock_guard lock(mutex);
    return held;
}

Time Game::Now() const {
    if (held) return Time(*held);
    return std::chrono::duration_cast<std::chrono::seconds>(std::chrono::system_clock::now().time_since_epoch())
               .count() +
           offset;
}

Account* Game::Find(const std::string& uuid) {
    const auto found = world.players.find(uuid);
    return found == world.players.end() ? nullptr : &found->second;
}

static std::string Key(const GameRequest& request) {
    if (request.token.empty()) return {};
    Json key{request.token, request.uuid, request.path, request.fields};
    return key.dump(-1, ' ', false, Json::error_handler_t::replace);
}

// A session goes on from token to token. Whoever comes late with an old one does not end that of the valid one.
static bool IsLate(const GameRequest& request, const Account* account) {
    return account && request.path != "player/signIn" && request.token != account->secrets.Token;
}

std::string Game::Answer(const GameRequest& request) {
    std::lock_guard lock(mutex);
    const std::string key = Key(request);
    for (const auto& [earlier, answer] : answered)
        if (!key.empty() && earlier == key) return answer;

    auto before = file.empty() ? decltype(world.players)() : world.players;
    Account* account = Find(request.uuid);
    const std::string token = NewSecret();
    std::string text;
    try {
        const bool playing = request.path.starts_with("game/");
        if (!account && (playing || request.path == "player/signIn")) throw Refused{Unauth, "unknown player"};
        if (playing && IsLate(request, account)) throw Refused{OneTimeToken, "an old token"};
        const Json answer = CarryOut(request, account, token);
        text = Text(answer.at(0), answer.at(1), token);
        Enter(request, "0");
    } catch (const Refused& refused) {
        if (account && !IsLate(request, account)) account->secrets.Token = token;
        Enter(request, std::to_string(int(refused.code)));
        text = Text({{"ErrorCode", refused.code}, {"DebugMessage", refused.why}}, Json::object(), token);
    }
    try {
        Save();
    } catch (...) {
        world.players = std::move(before);
        throw;
    }
    Remember(key, text);
    return text;
}

// The rule works on a copy of the player, which is taken over when nothing was refused. Gives the results of the
// request and what the player's state has new.
Json Game::CarryOut(const GameRequest& request, Account* account, const std::string& token) {
    Call call(world, account ? *account : Account(), Now());
    if (account) BringBack(call);
    if (account) StartNewDay(call.player);
    if (account && call.player.secrets.Day != account->secrets.Day) TellLimits(call);  // they have begun anew
    call.fields = request.fields;
    const Endpoint* endpoint = FindEndpoint(request.path);
    if (!endpoint || (IsTestRequest(request.path) && !takesTestRequests)) throw Refused{BadRequest, "no such request"};
    CheckFields(*endpoint, call);
    call.shown = std::exchange(call.player.untold, {});
    CatchUp(call, request.path);
    CatchUpWithFriends(call, request.path);
    endpoint->act(call);
    if (account) TellFriends(call);
    if (account) CountProgress(call, request.path, *account);

    Json changes = Changes(account ? *account : Account(), call.player, call.shown);
    call.CommitOthers();
    if (const std::string uuid = call.player.Player.Uuid; !uuid.empty()) {
        if (uuid != request.uuid || !IsLate(request, account)) call.player.secrets.Token = token;
        world.players[uuid] = std::move(call.player);
        lastPlayer = uuid;
    }
    call.results["ErrorCode"] = Success;
    return Json::array({call.results, changes});
}

std::string Game::Refusal(const GameRequest& request, int code, const std::string& why) {
    std::lock_guard lock(mutex);
    const std::string token = NewSecret();
    if (Account* account = Find(request.uuid)) account->secrets.Token = token;
    Enter(request, "ordered");
    return Text({{"ErrorCode", code}, {"DebugMessage", why}}, Json::object(), token);
}

std::string Game::Text(const Json& results, const Json& changes, const std::string& token) const {
    const auto text = [](const Json& json) { return json.dump(-1, ' ', false, Json::error_handler_t::replace); };
    return R"({"ApiInfo":)" + text(results) + R"(,"UpdateInfo":)" + text(changes) + R"(,"SystemInfo":{"CurrentTime":)" +
           std::to_string(Now()) + R"(,"OneTimeToken":")" + token + R"(","ServerStatus":0,"LastNotificationAt":)" +
           std::to_string(LastNoticeAt(world)) + R"(,"SystemParameter":)" + world.parameters.Text() + "}}";
}

void Game::Enter(const GameRequest& request, const std::string& outcome) {
    if (book) *book += request.path + " " + outcome + "\n";
}

void Game::Remember(const std::string& request, const std::string& answer) {
    if (request.empty()) return;
    answered.emplace_back(request, answer);
    if (answered.size() > 32) answered.pop_front();
}

void Game::StartNewDay(Account& account) const {
    const Calendar calendar(world.parameters, world.Config("AchievementDayOfTheWeek"));
    Secrets& secrets = account.secrets;
    const auto begin = [](Time& period, Time now, std::map<int, int>& made) {
        if (now <= period) return;
        period = now;
        made.clear();
    };
    begin(secrets.Day, calendar.Day(Now()), secrets.MadeToday);
    begin(secrets.Week, calendar.Week(Now()), secrets.MadeThisWeek);
}

void Game::Advance(double seconds) {
    std::lock_guard lock(mutex);
    held = held.value_or(double(Now())) + seconds;
}

void Game::SetParameter(const std::string& key, const std::string& text) {
    std::lock_guard lock(mutex);
    if (!world.parameters.Set(key, text)) throw std::invalid_argument("no such parameter, or a wrong value: " + key);
}

void Game::Load() {
    const engine::FileContent content = engine::ReadFile(file);
    if (content.state == engine::FileState::Missing) return;
    if (content.state == engine::FileState::Unreadable) throw std::runtime_error("cannot read " + file);
    try {
        const Json kept = Json::parse(content.text);
        world.lastId = kept.at("LastId");
        offset = kept.at("ClockOffset");
        for (const Json& player : kept.at("Players")) {
            Account account = player.get<Account>();
            const std::string uuid = account.Player.Uuid;
            world.players.emplace(uuid, std::move(account));
        }
    } catch (const Json::exception& fault) {
        throw std::runtime_error("The players' file is damaged, and stays as it is: " + file +
                                 "\nPut a copy of it back, or move it away to begin with new players. (" +
                                 fault.what() + ")");
    }
}

void Game::Save() const {
    if (file.empty()) return;
    Json kept = {{"LastId", world.lastId}, {"ClockOffset", offset}, {"Players", Json::array()}};
    for (const auto& [uuid, account] : world.players) kept["Players"].push_back(account);
    if (!engine::WriteFile(file, kept.dump(-1, ' ', false, Json::error_handler_t::replace), true))
        throw std::runtime_error("The players could not be written to " + file);
}

}  // namespace standin
