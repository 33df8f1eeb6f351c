// What the visiting menu shows of a host, and what its buttons do for that kind of host.
#pragma once
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "ui/widgets/UIMaskDisable.h"

namespace ZQ {

enum class EFriendMenuType { Friend, NPC };

namespace Friend {

// The parts of the menu that a content fills.
class BaseFriendMenuContent : public Component {
  public:
    Ref<engine::Image> CharacterIconBase, CharacterIconPattern, CharacterIconImg;
    Ref<engine::Label> RankText, FriendNameText, RemaingLikeTxt, RemaingHelpTxt;
    Ref<Node> RemaingLikeIcon, RemaingHelpIcon, FriendOnlyUI, LovingState;
    Ref<UIMaskDisable> LikeBtnMask, HelpBtnMask, TogetherBtnMask, RandomVisitMask;
    DESCRIBED
};

class IFriendMenuContentData {
  public:
    virtual ~IFriendMenuContentData() = default;
    virtual void SetUp(Ref<BaseFriendMenuContent> view) = 0;
    virtual void LikeAction() {}
    virtual void HelpAction() {}
    virtual void RandomJumpAction() {}
    virtual void FriendProfileAction() {}
};

// Visits fill these in.
struct VisitHooks {
    std::function<std::shared_ptr<IFriendMenuContentData>(EFriendMenuType)> makeContent = [](auto) { return nullptr; };
    std::function<void()> leave = [] {};
};

inline VisitHooks& VisitSlots() { return engine::The<VisitHooks>(); }

}  // namespace Friend
}  // namespace ZQ
