// Whether the machine has a way to a server at all.
#pragma once
#include <string>

#include "engine/core/Scope.h"

namespace engine {

// Keeps Network::reachable true to the machine's connections for as long as the scope lives. A server on this machine
// can always be reached.
void FollowReachability(const Scope& scope, const std::string& serverAddress);

}  // namespace engine
