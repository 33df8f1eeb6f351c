/*
 * Turns an account into JSON and back, and works out which of its parts an answer has to carry.
 * The typed parts are walked through EachPart, so a part added there is covered by State, Changes
 * and SetPart at once, while Others is handled by name beside it. The stored form adds the secrets
 * to the state but leaves out untold.
 */
#include "standin/account/Account.h"

namespace standin {

// The names entered here are the only ones in Others that SetPart accepts, as it does not add new
// ones.
Account::Account() {
    for (const char* list :
         {"PlayerCardDivine", "PlayerShareBox", "PlayerShareCookingInfo", "PlayerFriends", "PlayerFriendApplies",
          "PlayerFriendBeApplies", "PlayerFriendBlocklist", "PlayerFriendBeVisitedAttentionList",
          "PlayerFriendBeVisitedAttentionHelpList", "PushInfo", "SysNotification"})
        Others[list] = Json::array();
}

Json State(const Account& account) {
    Json state = Json::object();
    EachPart([&](const char* name, const auto& part) { state[name] = part; }, account);
    for (const auto& [name, part] : account.Others) state[name] = part;
    return state;
}

// Both accounts need the same names in Others, because a name that `before` lacks makes at()
// throw.
Json Changes(const Account& before, const Account& now, const std::set<std::string>& shown) {
    Json changes = Json::object();
    EachPart(
        [&](const char* name, const auto& old, const auto& part) {
            if (part != old || shown.contains(name)) changes[name] = part;
        },
        before, now);
    for (const auto& [name, part] : now.Others)
        if (before.Others.at(name) != part || shown.contains(name)) changes[name] = part;
    if (changes.contains("Player") && !shown.contains("Player")) {
        const Json old = before.Player;
        Json& player = changes["Player"];
        // If only Coin went from 100 to 150, {"Coin": 150} is left. erase already returns the next
        // member, so the loop steps on by itself only when one is kept.
        for (auto member = player.begin(); member != player.end();)
            member = old[member.key()] == member.value() ? player.erase(member) : std::next(member);
    }
    return changes;
}

bool SetPart(Account& account, const std::string& name, const Json& value) {
    bool found = false;
    const auto set = [&](const char* part, auto& target) {
        if (name != part) return;
        found = true;
        value.get_to(target);
    };
    // EachPart copies the lambda, but it captures by reference, so found is set here.
    EachPart(set, account);
    if (!found && account.Others.contains(name)) {
        found = true;
        account.Others[name] = value;
    }
    return found;
}

void to_json(Json& json, const Account& account) { json = {{"State", State(account)}, {"Secrets", account.secrets}}; }

// Names that no part has are ignored, and parts that are missing keep what the account held.
// Without "State" or "Secrets" it throws.
void from_json(const Json& json, Account& account) {
    for (const auto& [name, part] : json.at("State").items()) SetPart(account, name, part);
    json.at("Secrets").get_to(account.secrets);
}

}  // namespace standin
