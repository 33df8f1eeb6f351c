// Requests that change a player at will, for the tools of developers. They are refused unless the server was started
// with them.
#pragma once
#include "standin/server/Endpoints.h"

namespace standin {

inline bool IsTestRequest(const std::string& path) { return path.starts_with("game/test/"); }
Endpoints TestEndpoints();

// Of the gifts' rules: as gifts worth so many points would, the rewards going to the present box.
void AddAffection(Call& call, int characterId, int points);

}  // namespace standin
