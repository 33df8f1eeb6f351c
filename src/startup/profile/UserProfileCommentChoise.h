// The three comments that a player can choose from.
#pragma once
#include "protocol/Enums.h"
#include "startup/profile/PickItem.h"

namespace ZQ::UserProfile {

class UserProfileCmtItem : public PickLine {
  public:
    EPlayerComment Comment{};
    DESCRIBED
};

class UserProfileCommentChoise : public Nuvo::UI::UIComponent {
  public:
    // Builds the items, or clears the highlights of those that are there.
    void Set();
    // Highlights the chosen comment.
    void ChockCurrentCmtColor(EPlayerComment chosen);
    void Close();

    Signal<EPlayerComment> CommentSubject;
    DESCRIBED

  private:
    Ref<Node> content;
    std::vector<Ref<UserProfileCmtItem>> commentList;
};

}  // namespace ZQ::UserProfile
