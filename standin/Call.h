// One request while the rules carry it out: who asks, with which fields, and what the answer will tell.
#pragma once
#include <list>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "engine/core/Random.h"
#include "standin/Codes.h"
#include "standin/Parameters.h"
#include "standin/Tables.h"
#include "standin/account/Account.h"

namespace standin {

// What all players share. Handlers run one at a time.
struct World {
    Tables tables;
    Parameters parameters;
    engine::Random random;
    bool tutorialDone = false;  // new players need no tutorial
    int lastId = 0;
    Json notices = Json::array();            // put up while the server runs, the latest last
    std::map<std::string, Account> players;  // by Uuid

    int NewId() { return ++lastId; }
    // A value of the client configuration; 0 when absent.
    int Config(std::string_view key) const;
    // The player whom others know by that id, or none.
    const Account* FindByFriendId(const std::string& friendId) const;
};

class Call {
  public:
    Call(World& world, Account player, Time now) : world(world), player(std::move(player)), now(now) {}

    World& world;
    Account player;  // a copy, which replaces the original when nothing is refused
    Time now;
    std::map<std::string, std::string> fields;
    Json results = Json::object();  // members of "ApiInfo"
    std::set<std::string> shown;    // parts of the state that the answer carries even if unchanged
    std::int64_t earnedExp = 0;     // also what the highest rank has no use for

    // The fields of the request. The catalogue has checked that they are there and well formed.
    int Int(const std::string& field) const;
    int Int(const std::string& field, int otherwise) const { return Has(field) ? Int(field) : otherwise; }
    bool Flag(const std::string& field) const;
    const std::string& Text(const std::string& field) const;
    // A password that was noted down and is typed again: its letters, small and half as wide, and its digits.
    std::string Plain(const std::string& field) const;
    // The same for a player's public id: its digits. The title writes "ID : " before them.
    std::string PublicId(const std::string& field) const;
    std::vector<int> Ints(const std::string& field) const;
    bool Has(const std::string& field) const { return fields.contains(field); }

    const Table& Rows(std::string_view table) const { return world.tables[table]; }
    // The row of that id, or a refusal.
    Row Need(std::string_view table, int id, Code code = ResourceIdError) const;
    // From the start on, up to but not including the end; a blank date is no limit.
    bool IsWithin(const Row& row, std::string_view start = "start_at", std::string_view end = "end_at") const;

    // The same moment for another player, whom a rule may then change like the one who asks. Refuses an unknown id, and
    // the player's own.
    Call& Other(const std::string& friendId);
    // Takes over what happened to the others. They learn of it with their next answer.
    void CommitOthers();

  private:
    std::list<Call> others;
};

// Whole numbers joined by commas; a piece that is none is refused.
std::vector<int> Numbers(std::string_view text);
std::string Joined(const std::vector<int>& numbers);

// The entry for which `member` has that value, or none.
template <class List, class T, class M>
auto Find(List& list, M T::*member, const M& value) -> decltype(list.data()) {
    for (auto& entry : list)
        if (entry.*member == value) return &entry;
    return nullptr;
}
template <class T>
T& Need(std::vector<T>& list, int T::*member, int value, Code code) {
    if (T* found = Find(list, member, value)) return *found;
    throw Refused{code, "the player has no record " + std::to_string(value)};
}

}  // namespace standin
