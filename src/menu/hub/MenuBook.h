// The book at the foot of the hub: its bar of buttons unrolls and rolls up, and the collections fold out above it.
#pragma once
#include "engine/canvas/CanvasGroup.h"
#include "engine/core/Tween.h"
#include "engine/scene/Rect.h"

namespace ZQ {

class MenuBook : public Component {
  public:
    static constexpr double BOOK_PANEL_ANIMATE_SPEED = 0.25, SUBPANEL_ANIMATE_SPEED = 0.15;  // seconds

    bool IsOpen() const { return isOpen; }
    // Dropped while the bar is moving, and an open book stays open while it is locked.
    void Toggle();
    // While things fly to one of its buttons.
    bool isCloseLock = false;

    // Dropped while it is moving, or the book is closed.
    void ToggleSubpanel();
    void SubPanelForceClose();
    bool IsSubpanelOpen() const { return isSubpanelOpen; }
    // Its buttons count only when it has faded in.
    bool IsSubpanelReady() const { return isSubpanelOpen && CollectionSubpanel->alpha >= 1; }
    DESCRIBED

  private:
    void TurnArrow();

    Ref<engine::Rect> ExpandPanel;
    Ref<Node> BookOpen, BookClosed, iconCollectionArrow;
    Ref<engine::CanvasGroup> CollectionSubpanel;
    bool isOpen = true, isSubpanelOpen = false;
    engine::Tween bookpanelTween, subpanelTween;
};

}  // namespace ZQ
