// Nobody lives here without a name.
#pragma once
#include "engine/core/Task.h"

namespace ZQ::UserRegist {

// Asks a player who has none, once the room has been seen, and ends when there is one.
Task<> AskNewcomersName();

}  // namespace ZQ::UserRegist
