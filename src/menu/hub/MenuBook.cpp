/*
 * Animates the hub's book: a wide panel that unrolls, and a collection subpanel inside it. Each
 * has a flag for its target state and a tween that refuses further taps while it runs. Closing the
 * book also closes the subpanel, which can be opened only while the book is open.
 */
#include "menu/hub/MenuBook.h"

namespace ZQ {

using engine::Tween;
using engine::Vec2;

DESCRIBE_LAYOUT(MenuBook, Component, FIELDS(ExpandPanel, BookOpen, BookClosed, iconCollectionArrow, CollectionSubpanel),
                ACTIONS())

namespace {

constexpr Vec2 bookpanelOpenedSize{1250, 69}, bookpanelClosedSize{0, 69};
constexpr Vec2 subpanelOpenedSize{275, 127}, subpanelClosedSize{0, -127};

// Starts from the present size, so it serves for opening and closing alike.
Tween Resize(MenuBook& owner, Ref<engine::Rect> rect, Vec2 to, double seconds) {
    return Tween::Of<MenuBook, Vec2>(owner, seconds, rect->SizeDelta(), to,
                                     [rect](Vec2 size) { rect->SetSizeDelta(size); });
}

}  // namespace

void MenuBook::Toggle() {
    // isCloseLock holds an open book open but does not stop a closed one from opening.
    if (bookpanelTween.IsActive() || (isOpen && isCloseLock)) return;
    isOpen = !isOpen;
    BookOpen->SetActive(isOpen);
    BookClosed->SetActive(!isOpen);
    if (!isOpen) SubPanelForceClose();
    ExpandPanel->node->SetActive(true);
    bookpanelTween =
        Resize(*this, ExpandPanel, isOpen ? bookpanelOpenedSize : bookpanelClosedSize, BOOK_PANEL_ANIMATE_SPEED);
    // The panel stays active while it shrinks and is switched off only at the end.
    bookpanelTween.SetEase(engine::Ease::OutExpo).OnComplete([this] { ExpandPanel->node->SetActive(isOpen); });
}

void MenuBook::TurnArrow() { iconCollectionArrow->SetLocalScale({1, isSubpanelOpen ? -1.0f : 1.0f, 1}); }

void MenuBook::SubPanelForceClose() {
    // A running tween would go on changing the size and alpha that are set here at once.
    subpanelTween.Kill();
    isSubpanelOpen = false;
    TurnArrow();
    CollectionSubpanel->node->GetRect()->SetSizeDelta(subpanelClosedSize);
    CollectionSubpanel->alpha = 0;
    CollectionSubpanel->node->SetActive(false);
}

void MenuBook::ToggleSubpanel() {
    if (subpanelTween.IsActive() || !isOpen) return;
    isSubpanelOpen = !isSubpanelOpen;
    TurnArrow();
    const auto group = CollectionSubpanel;
    group->node->SetActive(true);
    subpanelTween = Tween::Sequence(*this);
    subpanelTween
        .Append(Resize(*this, group->node->GetRect(), isSubpanelOpen ? subpanelOpenedSize : subpanelClosedSize,
                       SUBPANEL_ANIMATE_SPEED))
        .Join(Tween::Of<MenuBook, float>(*this, SUBPANEL_ANIMATE_SPEED, group->alpha, isSubpanelOpen ? 1 : 0,
                                         [group](float alpha) { group->alpha = alpha; }))
        .AppendCallback([this, group] { group->node->SetActive(isSubpanelOpen); });
}

}  // namespace ZQ
