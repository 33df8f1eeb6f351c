/*
 * Turns a horizontal list page by page. A plain list has a cell for each item, and currentIndex is
 * the page. A loop has at most three cells: currentIndex is 0 at rest and -1 or 1 during a turn,
 * while LoopListIndex is the row in view. Drag, wheel and SetIndex lead to CurrentIndex, which
 * chooses the target and calls MoveTo; EndMove then settles the state and emits OnIndexChanged.
 * Fill has to run before pages can turn, as MaxIndexNum is set there.
 */
#include "ui/lists/SnapScrollView.h"

#include "engine/canvas/LinearGroup.h"

namespace Nuvo::UI {

using engine::Vec2;

DESCRIBE_LAYOUT(SnapScrollView, CellGrid, FIELDS(ScrollableDistance, scrollSpeed, scrollEase), ACTIONS())

void SnapScrollView::OnStart() {
    if (MaxIndexNum == 0) resizeContent();
}

// ---- cells ----

void SnapScrollView::Fit() {
    // A running turn is brought to its end first, because Fill kills the tween and clears IsMove
    // without a signal.
    if (IsMove) tween.Complete();
    if (MaxIndexNum > 0) Fill();
}

void SnapScrollView::Fill() {
    if (!content || !viewport || !m_ItemPrototype) return;
    MaxIndexNum = TotalItemCount();
    currentIndex = std::clamp(currentIndex, 0, std::max(0, MaxIndexNum - 1));
    LoopListIndex = std::clamp(LoopListIndex, 0, std::max(0, MaxIndexNum - 1));
    skipListIndex = -1;
    tween.Kill();
    IsMove = false;
    DestroyCells();
    if (IsLoop()) {  // the pages stand a view apart and never end
        movementType = engine::Movement::Unrestricted;
        // Makes cell and gap as wide as the view: a view of 400 and cells of 300 give a gap of
        // 100.
        m_Spacing.x = std::trunc(viewportSize()) - std::trunc(itemSize.x);
        if (auto group = content->node->Get<engine::LinearGroup>()) group->spacing = m_Spacing.x;
        // A single item gets one cell and no neighbours. Otherwise the cells -1, 0 and 1 stand at
        // the places 0, 1 and 2.
        const int side = MaxIndexNum > 1 ? 1 : 0;
        for (int i = -side; i <= side && MaxIndexNum > 0; ++i) AddCell(i, i + side);
    } else {
        for (int i = 0; i < MaxIndexNum; ++i) AddCell(i, i);
    }
    Refresh();
}

void SnapScrollView::Refresh(bool) {
    setConstraintCountFitter();
    resizeContent();
    SetContentPosition({PageAt(currentIndex), content->AnchoredPosition().y});
    BindAll();
}

void SnapScrollView::BindAll() {
    // Three cells start at -1. One cell starts at 0, as -1 / 2 is cut towards zero.
    int index = IsLoop() ? -int(m_Containers.size()) / 2 : 0;
    for (auto& cell : m_Containers) {
        Bind(*cell, index, IsLoop() ? GetAddIndex(index) : index);
        ++index;
    }
}

float SnapScrollView::PageAt(int page) {
    const float step = itemSize.x + m_Spacing.x;
    if (!IsLoop()) return -step * float(page);
    const int middle = int(m_Containers.size()) / 2;
    // Puts the cell in the middle of the view: with cells of 300, a gap of 100 and no padding,
    // page 0 of three cells is at 50 - 400 = -350. The middle cell's centre at 550 then lies at
    // 200 in a view of 400.
    return m_Spacing.x / 2 - m_Padding.left - step * float(middle + page);
}

// ---- pages ----

void SnapScrollView::CurrentIndex(int value) {
    if (MaxIndexNum == 0) return;
    if (IsLoop()) {
        currentIndex = m_Containers.size() > 1 ? std::clamp(value, -1, 1) : 0;
        // The row changes when the turn begins; the cells are bound to it in EndMove. A row set by
        // skipList goes before the plain neighbour, and for one turn only.
        LoopListIndex = Wrapped(skipListIndex != -1 ? skipListIndex : LoopListIndex + currentIndex);
        skipListIndex = -1;
    } else {
        currentIndex = std::clamp(value, 0, MaxIndexNum - 1);
    }
    MoveTo(PageAt(currentIndex), scrollSpeed);
}

void SnapScrollView::InitializeIndex(int index) {
    if (MaxIndexNum == 0) return;
    index = std::clamp(index, 0, MaxIndexNum - 1);
    (IsLoop() ? LoopListIndex : currentIndex) = index;
    Refresh();
    // Refresh has already placed the page. The move of no length is there for EndMove and its
    // signal.
    MoveTo(PageAt(currentIndex), 0);
}

void SnapScrollView::SetIndex(int index) {
    if (IsLoop())
        skipList(index);
    else
        CurrentIndex(index);
}

// The neighbour shows the wanted row at once, and the view glides to it.
void SnapScrollView::skipList(int row) {
    if (row == LoopListIndex || row < 0 || row >= MaxIndexNum || m_Containers.size() < 3) return;
    // From row 1 to row 4 the right cell is bound to row 4 and the view glides a single page.
    // EndMove then binds all three cells around row 4.
    const int side = row > LoopListIndex ? 1 : -1;
    skipListIndex = row;
    Bind(side > 0 ? *m_Containers.back() : *m_Containers.front(), side, row);
    CurrentIndex(side);
}

// ---- movement ----

void SnapScrollView::MoveTo(float x, float seconds) {
    tween.Kill();
    StopMovement();
    IsMove = true;
    auto move = [this](float to) { SetContentPosition({to, content->AnchoredPosition().y}); };
    tween = engine::Tween::Of<SnapScrollView, float>(*this, seconds, content->AnchoredPosition().x, x, move)
                .SetEase(scrollEase)
                .OnComplete([this] { EndMove(); });
}

void SnapScrollView::EndMove() {
    // In a loop the content goes back to the middle cell, which is bound to the row that has just
    // come in, so the same page stays in view. currentIndex has to be 0 before PageAt is asked.
    if (IsLoop()) currentIndex = 0;
    SetContentPosition({PageAt(currentIndex), content->AnchoredPosition().y});
    if (IsLoop()) BindAll();
    // Cleared before the signal, so that a listener may start the next turn at once.
    IsMove = false;
    OnIndexChanged.Emit();
}

// A finger may take the page while it still moves: the movement counts as done, and the page stays where it is seen.
void SnapScrollView::OnPointerBeginDrag(engine::PointerEvent& event) {
    if (IsMove) {
        const Vec2 at = content->AnchoredPosition();
        // On the way from -350 to -750 and seen at -550, the rest is 200. Completing sets a loop
        // back to -350, and -350 + 200 = -150 shows the new page just where it was.
        const float rest = at.x - PageAt(currentIndex);
        tween.Complete();
        SetContentPosition({PageAt(currentIndex) + rest, at.y});
    }
    ScrollView::OnPointerBeginDrag(event);
    dragStart = content->AnchoredPosition().x;
}

bool SnapScrollView::HasPage(int step) const {
    return IsLoop() ? MaxIndexNum > 1 : currentIndex + step >= 0 && currentIndex + step < MaxIndexNum;
}

// Only the finger's own way counts, wherever it took the page.
void SnapScrollView::OnPointerEndDrag(engine::PointerEvent& event) {
    // Asked before the base class handles the end of the drag.
    const bool dragged = IsDragging();
    ScrollView::OnPointerEndDrag(event);
    if (!dragged || MaxIndexNum == 0) return;
    StopMovement();
    const float pulled = dragStart - content->AnchoredPosition().x;
    // A larger ScrollableDistance asks for a shorter pull: cells of 300 and a value of 3 need 100.
    // Below that the page glides back.
    if (std::abs(pulled) < itemSize.x / ScrollableDistance) return CurrentIndex(currentIndex);
    const int side = pulled >= 0 ? 1 : -1;
    if (IsLoop() || HasPage(side)) CurrentIndex(currentIndex + side);
}

// A line turns one page. On a touchpad it comes in parts, and what follows without a pause belongs to the same swipe.
void SnapScrollView::OnPointerWheel(engine::PointerEvent& event) {
    constexpr double pause = 0.15;
    const float lines = event.wheel.x - event.wheel.y;
    const auto& clock = engine::The<engine::Clock>();
    const double lastFrame = clock.Unscaled() - clock.UnscaledDelta();  // a frame that takes long is no pause
    // The pause is measured up to the frame before this one: after a single frame of 0.5 seconds
    // the difference is 0, and the swipe goes on. A change of direction starts a new sum.
    if (lastFrame - std::exchange(wheeledAt, clock.Unscaled()) > pause || lines * wheeled < 0) wheeled = 0;
    const float before = std::exchange(wheeled, wheeled + lines);
    // Only the event that brings the sum to a whole line turns the page: of four parts of 0.4 it
    // is the third, at 1.2, and the fourth does nothing.
    if (std::abs(before) >= 1 || std::abs(wheeled) < 1) return;
    const int side = lines > 0 ? 1 : -1;
    if (horizontal && !IsMove && !IsDragging() && HasPage(side)) CurrentIndex(currentIndex + side);
}

}  // namespace Nuvo::UI
