// Requests of features that have no rules here yet: they are answered in the right form with the player's state as it
// is.
#include "standin/Endpoints.h"

namespace standin {

// Shows these parts of the state, named in one text, and the members of "ApiInfo" that the client reads.
static std::function<void(Call&)> Shows(std::string_view parts, Json results = Json::object()) {
    std::vector<std::string> names;
    for (std::size_t end = 0; !parts.empty(); parts.remove_prefix(std::min(end + 1, parts.size()))) {
        end = std::min(parts.find(' '), parts.size());
        names.emplace_back(parts.substr(0, end));
    }
    return [names, results](Call& call) {
        call.shown.insert(names.begin(), names.end());
        call.results.update(results);
    };
}

Endpoints UnchangedEndpoints() {
    return {{"player/queryInfoBySns", "snsId:text",
             [](Call&) {
                 throw Refused{UserNotExist, "no such account"};
             }},
            {"player/getRoleClothing", "mCharacterId", Shows("PlayerCharacterClothes")},
            {"game/player/bindSns", "isUnBind:text snsId:text snsIconUrl:text", Shows("Player")},
            {"game/player/queryTitle", "", Shows("Player")}};
}

}  // namespace standin
