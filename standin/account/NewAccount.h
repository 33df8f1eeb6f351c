// What a new player starts with.
#pragma once
#include "standin/Call.h"

namespace standin {

Account NewAccount(World& world, Time now);

}  // namespace standin
