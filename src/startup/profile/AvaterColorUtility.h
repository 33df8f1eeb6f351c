// An avatar as it is shown everywhere: its own colour, a pattern over it, and the portrait on top.
#pragma once
#include "engine/canvas/Image.h"
#include "protocol/Enums.h"

namespace ZQ {

struct AvaterColorUtility {
    // White, and a line in the log, for a character that the tables don't know.
    static engine::Color ToAvaterBgColor(EPlayerAvatar avatar);
    static engine::Color ToFriendAvaterBgColor(EPlayerAvatar avatar);
};

// The three layers of an avatar. A layout may leave out any of them.
struct AvaterLayers {
    Ref<engine::Image> base, pattern, portrait;
    void Show(EPlayerAvatar avatar) const;
    // As the avatar of another player.
    void ShowFriend(EPlayerAvatar avatar) const;
};

}  // namespace ZQ
