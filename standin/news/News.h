// The town's notice board.
#pragma once
#include "standin/server/Endpoints.h"

namespace standin {

// When the latest notice was put up.
Time LastNoticeAt(const World& world);
// Puts up a notice with these members; it is dated now, and stands first.
void AddNotice(World& world, Json notice, Time now);

}  // namespace standin
