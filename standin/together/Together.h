// What the rules of visits and of shared kitchens have in common.
#pragma once
#include "standin/server/Endpoints.h"

namespace standin {

// The player of the field "friendId", who lets this one in.
Call& NeedHost(Call& call);
// With that one of the host's own dishes which takes longest, unless somebody has helped there today.
void HelpUnasked(Call& helper, Call& host);

Endpoints SharedDishEndpoints();

}  // namespace standin
