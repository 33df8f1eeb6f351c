// Marks that something has happened among friends. The server reports such events with its answers; one broadcaster
// counts them by kind, and a badge shows itself while its count is above 0.
#pragma once
#include <array>

#include "frame/single/DataController.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ::Friend {

enum class EFriendBadge { Friend, Approval, Visited_Like, Visited_Help };
DESCRIBED_ENUM(EFriendBadge)

enum class EFriendPushInfo {
    PushFriendApply = 1,
    PushFriendAgree,
    PushFriendAttention,
    PushFriendHelp,
    PushFriendCancel,
    PushFriendRefuse,
    PushFriendDelete,
    PushFriendSendGift,
};

class FriendBadgeBroadcaster : public Nuvo::DataController<FriendBadgeBroadcaster> {
  public:
    FriendBadgeBroadcaster();
    const Observable<int>& Count(EFriendBadge badge) const { return badgeStates.at(std::size_t(badge)); }

  private:
    void checkBadges();
    std::array<Observable<int>, 4> badgeStates;
};

class FriendBadge : public Nuvo::UI::UIComponent {
  public:
    void OnCreate() override;
    // Hides it until its count changes.
    void OnBtn() { node->SetActive(false); }
    DESCRIBED

  private:
    EFriendBadge friendBadge = EFriendBadge::Friend;
};

}  // namespace ZQ::Friend
