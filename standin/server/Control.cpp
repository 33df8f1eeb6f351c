// What tests may do to the game besides playing it.
#include <sstream>
#include <stdexcept>

#include "standin/Game.h"
#include "standin/Holdings.h"
#include "standin/friends/Friends.h"
#include "standin/news/News.h"

namespace standin {

// Reads one word as a T. A missing or unfit word throws, with `what` naming what was expected.
template <class T>
static T Next(std::istream& words, const char* what) {
    T value;
    if (!(words >> value)) throw std::invalid_argument(std::string("expected ") + what);
    return value;
}

// Skips leading blanks and keeps the inner ones, so a title may have several words. With nothing
// left it gives an empty text and does not throw.
static std::string Rest(std::istream& words) {
    std::string rest;
    std::getline(words >> std::ws, rest);
    return rest;
}

static std::string ShowPlayer(const Account& account, const std::string& part) {
    const Json state = State(account);
    if (part.empty()) return state.dump();
    if (!state.contains(part)) throw std::invalid_argument("no such part: " + part);
    return state.at(part).dump();
}

// Copying and writing go down a value by recursion, so its depth has a limit.
static bool Shallow(int depth, Json::parse_event_t, Json&) {
    // Thrown from the callback, this passes through the parser even where its own exceptions are
    // turned off.
    if (depth > 32) throw std::invalid_argument("nested too deeply");
    return true;
}

// 500 becomes a number, while a bare word is no JSON and stays text. Input nested too deeply
// throws and is not taken as text.
static Json JsonOrText(const std::string& text) {
    const Json json = Json::parse(text, Shallow, false);
    return json.is_discarded() ? Json(text) : json;
}

// Whatever has come between them.
static void Befriend(Call& call, Call& other) {
    // Run in both directions, because each player's ledger holds its own side of a block or an
    // application.
    const auto forget = [](Call& one, Call& two) {
        FriendLedger& ledger = LedgerOf(one);
        for (auto* ties : {&ledger.Blocked, &ledger.Applies, &ledger.BeApplies}) Untie(*ties, IdOf(two));
    };
    forget(call, other);
    forget(other, call);
    if (AreFriends(call.player, IdOf(other))) return;
    // Goes the ordinary way of an application that the other player accepts.
    Apply(call, other);
    Agree(other, call);
}

// "give TYPE ID AMOUNT", "present TYPE ID AMOUNT TITLE", "set Coin 500", "part PlayerTask [...]", "befriend 123456789".
static void ChangePlayer(Call& call, const std::string& verb, std::istream& words) {
    if (verb == "give" || verb == "present") {
        // The words are read in the order written: declarators are initialized from left to right,
        // and so are the values in the braces below.
        const int type = Next<int>(words, "a resource type"), id = Next<int>(words, "an id");
        const Resource resource{type, id, Next<int>(words, "an amount")};
        if (verb == "present") return SendPresent(call, resource, Rest(words));
        // A present is sent without this check; a direct gift that does not fit is refused before
        // anything is given.
        if (const Code code = Fits(call, resource)) throw std::invalid_argument("refused: " + std::to_string(code));
        Give(call, resource);
    } else if (verb == "set") {
        const std::string member = Next<std::string>(words, "a member of the player");
        // The player takes a detour through JSON so that a member can be found by its name.
        Json player = call.player.Player;
        if (!player.contains(member)) throw std::invalid_argument("no such member: " + member);
        const Json value = JsonOrText(Rest(words));
        // A text member stays text: given 500, it becomes "500" and not a number.
        player[member] = player[member].is_string() && !value.is_string() ? Json(value.dump()) : value;
        player.get_to(call.player.Player);
    } else if (verb == "befriend") {
        // A refusal is turned into the kind of exception that the other commands throw for bad
        // input.
        try {
            Befriend(call, call.Other(Next<std::string>(words, "a friend id")));
        } catch (const Refused& refused) {
            throw std::invalid_argument("refused: " + refused.why);
        }
        // Reached only if Befriend went through, so a refusal commits nothing for the other
        // player.
        call.CommitOthers();
    } else if (verb == "part") {
        const std::string part = Next<std::string>(words, "a part of the state");
        // Unlike in "set", text that is not valid JSON throws here.
        if (!SetPart(call.player, part, Json::parse(Rest(words), Shallow)))
            throw std::invalid_argument("no such part: " + part);
    } else {
        throw std::invalid_argument("no such command: " + verb);
    }
}

std::string Game::Command(const std::string& line) {
    std::istringstream words(line);
    const std::string verb = Next<std::string>(words, "a command");
    if (verb == "parameter") {
        const std::string key = Next<std::string>(words, "a parameter");
        SetParameter(key, Rest(words));
        return "ok";
    }
    std::lock_guard lock(mutex);
    // Hands the text out once and leaves an empty one in its place.
    if (verb == "book") return std::exchange(book, "").value_or("");
    if (verb == "news") {  // news {"Title": "...", "Content": "..."}
        AddNotice(world, Json::parse(Rest(words), Shallow), Now());
        Save();
        return "ok";
    }
    // A command that throws does not reach Save.
    const std::string answer = verb == "clock" ? ClockCommand(words) : PlayerCommand(verb, words);
    Save();
    return answer;
}

// "clock +3600" and "clock -60" move it, "clock 1700000000" sets it, "clock hold" stops it until "clock run".
std::string Game::ClockCommand(std::istream& words) {
    const std::string to = Next<std::string>(words, "a time, +SECONDS, hold or run");
    if (to == "hold") {
        held = double(Now());
    } else if (to == "run") {
        // Read while the clock is still held. Once it is released, the offset takes up the
        // difference: held at 1000 while the running clock shows 1060, it changes by -60, and time
        // goes on from 1000.
        const Time was = Now();
        held.reset();
        offset += was - Now();
    } else {
        const bool relative = to.starts_with('+') || to.starts_with('-');
        // A signed number is the step itself, a plain one a time to reach: 1700000000 at
        // 1699999000 gives a step of 1000.
        const Time step = std::stoll(to) - (relative ? 0 : Now());
        if (held)
            *held += double(step);
        else
            offset += step;
    }
    return std::to_string(Now());
}

// They act on the player who was served last, or on the one of a friend id: "player 123456789 give 61 1 500".
std::string Game::PlayerCommand(const std::string& verb, std::istream& words) {
    if (verb == "player") {
        const std::string id = Next<std::string>(words, "a friend id");
        // The player found becomes the last player and stays so for later commands without
        // "player".
        for (const auto& [uuid, account] : world.players)
            if (account.Player.FriendId == id) lastPlayer = uuid;
        const Account* account = Find(lastPlayer);
        // If no account has the id, lastPlayer is still the former one; comparing the id keeps the
        // command from reaching that player.
        if (!account || account->Player.FriendId != id) throw std::invalid_argument("no player " + id);
        return PlayerCommand(Next<std::string>(words, "a command"), words);
    }
    Account* account = Find(lastPlayer);
    if (!account) throw std::invalid_argument("no player yet");
    if (verb == "show") return ShowPlayer(*account, Rest(words));

    // The command works on the call's own account, which replaces the stored one at the end. If it
    // throws, the stored account stays as it was.
    Call call(world, *account, Now());
    ChangePlayer(call, verb, words);
    // Compared before the move below, while both states still exist. The names of the changed
    // parts go into `untold`.
    const Json changes = Changes(*account, call.player);
    for (const auto& [part, value] : changes.items()) call.player.untold.insert(part);
    *account = std::move(call.player);
    return "ok";
}

}  // namespace standin
