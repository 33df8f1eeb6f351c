// Every request that the server answers: its path, its fields, and the rule that carries it out.
#pragma once
#include <functional>
#include <string>
#include <vector>

#include "standin/Call.h"

namespace standin {

// Fields are named in one text: "mId productionCount?" are whole numbers, the second may be missing; other kinds follow
// a colon: "name:text ids:list isMaterial:flag".
struct Endpoint {
    std::string path, fields;
    std::function<void(Call&)> act;
};
using Endpoints = std::vector<Endpoint>;

// Refuses a request whose fields are missing or ill formed.
void CheckFields(const Endpoint& endpoint, const Call& call);
// The endpoint of that path below "/api/", or none.
const Endpoint* FindEndpoint(const std::string& path);

// By feature; Endpoints.cpp joins them.
Endpoints ProfileEndpoints();
Endpoints ProductionEndpoints();
Endpoints MaterialBoxEndpoints();
Endpoints RoomEndpoints();
Endpoints CardEndpoints();
Endpoints GachaEndpoints();
Endpoints EventEndpoints();
Endpoints BoxGachaEndpoints();
Endpoints DivinationEndpoints();
Endpoints MissionEndpoints();
Endpoints AchievementEndpoints();
Endpoints GiftEndpoints();
Endpoints PresentEndpoints();
Endpoints PictureBookEndpoints();
Endpoints StoryEndpoints();
Endpoints ShopEndpoints();
Endpoints NewsEndpoints();
Endpoints FriendEndpoints();
Endpoints LikeEndpoints();
Endpoints VisitEndpoints();
Endpoints TogetherEndpoints();

}  // namespace standin
