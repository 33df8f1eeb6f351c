// One tab of the friend dialog: it has controls of its own, and while it is in force it fills the dialog's list.
#pragma once
#include "friends/list/FriendList.h"

namespace ZQ::Friend {

class FriendDialogStateBase : public Nuvo::UI::UIComponent {
  public:
    // Shows its controls, puts the list in its place and begins to fill it.
    void SetContent();
    virtual void HideContent() { controls->SetActive(false); }
    // The server has told anew what it lists. Its own tabs, and the place in the list, stay.
    virtual void Renew() {}
    DESCRIBED

  protected:
    virtual void OnEnter() = 0;
    virtual bool HasList() const { return true; }
    bool IsInForce() const { return controls->IsActiveSelf(); }
    // Nothing happens when another tab has taken over. The first rows after SetContent stand at the top.
    void ShowRows(const FriendRows& rows);

    bool mIsRefresh = false;

  private:
    Ref<Node> controls;
    Ref<FriendList> TableViewRect;
    Ref<engine::Rect> panelBase;  // the frame that the list fills
    engine::Vec2 framePosition, frameSize;
};

}  // namespace ZQ::Friend
