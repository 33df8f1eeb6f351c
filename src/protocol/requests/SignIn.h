// The short way in, for a scene that is opened without the title: who has no account yet gets one.
#pragma once
#include "engine/core/Task.h"

namespace ZQ::API {

// False when there is no server, or a request failed.
Task<bool> SignInWithoutTitle();

}  // namespace ZQ::API
