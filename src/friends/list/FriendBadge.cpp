/*
 * Counts the player's push entries by kind and shows or hides badges accordingly. The broadcaster
 * recounts whenever the game model reports an update and sets one observable per badge; a
 * FriendBadge watches the one for its own kind.
 */
#include "friends/list/FriendBadge.h"

#include <algorithm>

#include "content/PlayerState.h"
#include "frame/log/GDebug.h"

namespace ZQ::Friend {

DESCRIBE_ENUM(EFriendBadge, Friend, Approval, Visited_Like, Visited_Help)
DESCRIBE_LAYOUT(FriendBadge, Nuvo::UI::UIComponent, FIELDS(friendBadge), ACTIONS(OnBtn))

FriendBadgeBroadcaster::FriendBadgeBroadcaster() {
    API::ZQGameModel::OnUpdateInfo().Connect(scope, [this](auto&) { checkBadges(); });
    // Counts what is already there, which would otherwise wait for the next update.
    checkBadges();
}

// Each entry counts one, whatever its own count says.
void FriendBadgeBroadcaster::checkBadges() {
    using enum EFriendPushInfo;
    // The position is the badge's number, so the order must follow EFriendBadge: PushFriendApply
    // at 1 belongs to Approval. Three entries with that action set its count to 3.
    static constexpr EFriendPushInfo actions[] = {PushFriendAgree, PushFriendApply, PushFriendAttention,
                                                  PushFriendHelp};
    const auto entries = PlayerState().PushInfo;
    GDebug::LogFormat("FriendBadgeBroadcaster.checkBadges() {0}", entries.size());
    for (std::size_t badge = 0; badge < badgeStates.size(); ++badge)
        badgeStates[badge].Set(int(
            std::count_if(entries.begin(), entries.end(), [&](auto& e) { return e->Action == int(actions[badge]); })));
    GDebug::LogFormat("visitedLikeCount {0} ]] visitedHelpCount {1}", Count(EFriendBadge::Visited_Like).Value(),
                      Count(EFriendBadge::Visited_Help).Value());
}

void FriendBadge::OnCreate() {
    FriendBadgeBroadcaster::Instance().Count(friendBadge).Observe(*this, [this](int count) {
        node->SetActive(count > 0);
    });
}

}  // namespace ZQ::Friend
