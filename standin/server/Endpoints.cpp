/*
 * Joins the features' endpoint lists into one table keyed by path, and checks a call's fields
 * against the text its endpoint carries. The table is built once and not changed afterwards, so
 * the pointers that FindEndpoint hands out stay valid while the program runs.
 */
#include "standin/server/Endpoints.h"

#include <sstream>
#include <unordered_map>

#include "standin/debug/TestRequests.h"

namespace standin {

void CheckFields(const Endpoint& endpoint, const Call& call) {
    std::istringstream specs(endpoint.fields);
    for (std::string spec; specs >> spec;) {
        const bool optional = spec.ends_with('?');
        if (optional) spec.pop_back();
        // "name:text" splits into name and text. "productionCount?" has lost its mark by now and
        // has no colon, so the whole word is the name and the kind is number.
        const std::size_t colon = spec.find(':');
        const std::string name = spec.substr(0, colon);
        const std::string kind = colon == spec.npos ? "number" : spec.substr(colon + 1);
        if (optional && !call.Has(name)) continue;
        // The values are dropped: the getters are called only for their refusal.
        if (kind == "number") call.Int(name);
        if (kind == "list") call.Ints(name);
        if (kind == "flag") call.Flag(name);
        if (kind == "text") call.Text(name);
    }
}

// clang-format off
constexpr Endpoints (*features[])() = {
    AchievementEndpoints,
    BoxGachaEndpoints,
    CardEndpoints,
    DivinationEndpoints,
    EventEndpoints,
    FriendEndpoints,
    GachaEndpoints,
    GiftEndpoints,
    LikeEndpoints,
    MaterialBoxEndpoints,
    MissionEndpoints,
    NewsEndpoints,
    PictureBookEndpoints,
    PresentEndpoints,
    ProductionEndpoints,
    ProfileEndpoints,
    RoomEndpoints,
    ShopEndpoints,
    StoryEndpoints,
    TestEndpoints,
    TogetherEndpoints,
    VisitEndpoints,
};
// clang-format on

const Endpoint* FindEndpoint(const std::string& path) {
    static const std::unordered_map<std::string, Endpoint> all = [] {
        std::unordered_map<std::string, Endpoint> joined;
        for (const auto feature : features)
            for (Endpoint& endpoint : feature()) joined.emplace(endpoint.path, endpoint);
        return joined;
    }();
    const auto found = all.find(path);
    return found == all.end() ? nullptr : &found->second;
}

}  // namespace standin
