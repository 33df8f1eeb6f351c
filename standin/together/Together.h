// What the rules of visits and of shared kitchens have in common.
#pragma once
#include "standin/server/Endpoints.h"

namespace standin {

// The player of the field "friendId", who lets this one in.
Call& NeedHost(Call& call);

Endpoints SharedDishEndpoints();

}  // namespace standin
