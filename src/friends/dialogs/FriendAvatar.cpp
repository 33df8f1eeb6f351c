/*
 * Draws a player's picture by lending its three images to the avatar layers, which treat the
 * player's own differently from a friend's.
 */
#include "friends/dialogs/FriendAvatar.h"

#include "startup/profile/AvaterColorUtility.h"

namespace ZQ::Friend {

DESCRIBE_LAYOUT(FriendAvatar, Nuvo::UI::UIComponent, FIELDS(IconBase, IconPattern, Icon), ACTIONS())

void FriendAvatar::Show(EPlayerAvatar avatar, bool isPlayer) {
    const AvaterLayers layers{IconBase, IconPattern, Icon};
    isPlayer ? layers.Show(avatar) : layers.ShowFriend(avatar);
}

}  // namespace ZQ::Friend
