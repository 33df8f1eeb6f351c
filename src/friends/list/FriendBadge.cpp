#include "friends/list/FriendBadge.h"

#include <algorithm>

#include "content/PlayerState.h"

namespace ZQ::Friend {

DESCRIBE_ENUM(EFriendBadge, Friend, Approval, Visited_Like, Visited_Help)
DESCRIBE_LAYOUT(FriendBadge, Nuvo::UI::UIComponent, FIELDS(friendBadge), ACTIONS(OnBtn))

FriendBadgeBroadcaster::FriendBadgeBroadcaster() {
    API::ZQGameModel::OnUpdateInfo().Connect(scope, [this](auto&) { checkBadges(); });
    checkBadges();
}

// Each entry counts one, whatever its own count says.
void FriendBadgeBroadcaster::checkBadges() {
    using enum EFriendPushInfo;
    static constexpr EFriendPushInfo actions[] = {PushFriendAgree, PushFriendApply, PushFriendAttention,
                                                  PushFriendHelp};
    const auto entries = PlayerState().PushInfo;
    for (std::size_t badge = 0; badge < badgeStates.size(); ++badge)
        badgeStates[badge].Set(int(
            std::count_if(entries.begin(), entries.end(), [&](auto& e) { return e->Action == int(actions[badge]); })));
}

void FriendBadge::OnCreate() {
    FriendBadgeBroadcaster::Instance().Count(friendBadge).Observe(*this, [this](int count) {
        node->SetActive(count > 0);
    });
}

}  // namespace ZQ::Friend
