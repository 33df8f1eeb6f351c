// What this folder asks of later features. Each fills in its part when the app starts it; until then these hold.
#pragma once
#include <functional>

#include "engine/core/App.h"
#include "protocol/Records.h"

namespace ZQ::Friend {
struct MLovingFriendIds;
}

struct ProgressionHooks {
    // A mission's story has ended. True when the lessons take that as their next step.
    std::function<bool()> onEndStory = [] { return false; };
    // The ranks of the player's friendships, as the server has last named them.
    std::function<Records<ZQ::Friend::MLovingFriendIds>()> lovingFriendIdList = [] {
        return Records<ZQ::Friend::MLovingFriendIds>();
    };
};
