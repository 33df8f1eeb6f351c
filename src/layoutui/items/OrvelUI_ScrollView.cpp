/*
 * Scrolls a masked list by moving its content node up and down. Init builds window and content and
 * lets the game fill them, and each added item may lengthen the scrolling range. OnUpdate then
 * takes the list through its phases: Held follows the finger, Running carries the last step on,
 * SnappingBack returns from beyond an end. All movement passes through Push, which leaves the step
 * it really made in inertia for the next frame.
 */
#include "layoutui/items/OrvelUI_ScrollView.h"

#include "frame/OrvelUIEngine.h"
#include "frame/log/GDebug.h"
#include "layoutui/LayoutEngine.h"
#include "layoutui/items/ItemStacking.h"

namespace OrvelUI {

namespace {

constexpr float MaxOverscroll = 100, ResistanceBase = 1.05f, SnapBackStep = 20, SnapBackEnd = 0.01f;
constexpr float InertiaDropOff = 0.8f, InertiaEnd = 0.1f, ReportedSquare = 2;
constexpr float ContentShare = 1 / 1.08f;  // of the window: the content begins a little inside its corner

Ref<OrvelUI_Item> AddPart(OrvelUI_Item& parent, const char* name) {
    auto part = parent.ChildItems.emplace_back(LayoutEngine::Current().Consign());
    part->node->name = name;
    part->node->SetParent(*parent.node, false);
    return part;
}

}  // namespace

void OrvelUI_ScrollView::Init(const OrvelUIItemScrollData& data, OrvelUI_Item& parent, int order) {
    GDebug::Trace.Log("OrvelUI_ScrollView.createScrollViewAndContent()");
    sortingOrder = order;
    scrollWindowSize = data.Size();
    scrollView = AddPart(parent, "SCROLL VIEW");
    scrollView->node->GetRect()->SetSize(scrollWindowSize);
    const auto mask = scrollView->GetOrAdd<SpriteMask>();
    // The items sort at order + 1, between these two bounds.
    mask->backSortingOrder = order;
    mask->frontSortingOrder = order + 2;
    scrollContent = AddPart(*scrollView, "SCROLL VIEW CONTENT");
    // Comes last, because filling the list needs the content node and the window size.
    LayoutEngine::Current().InjectScrollData(data.DataId, *this);
}

void OrvelUI_ScrollView::AddScrollItem(OrvelUI_Item& item, Vec2 offsetPx, float heightPx) {
    item.node->SetParent(*scrollContent->node, false);
    item.node->SetLocalRotation({});
    scrollContent->ChildItems.emplace_back(item);
    if (!item.Data) return;
    item.node->SetLocalPosition(PxToWorldOffset(offsetPx + AnchorPoint(1, scrollWindowSize) * ContentShare));
    // Offsets grow negative downwards: an item at -300 with a height of 120 needs 420. Keeping the
    // largest lets items arrive in any order.
    scrollContentHeight = std::max(scrollContentHeight, heightPx - offsetPx.y);
    for (auto& part : item.node->GetAllInChildren<OrvelUI_Item>(engine::Inactive::Include)) {
        part->SortingOrder(ScrollViewSortingOrder());
        part->IsMasked = true;
    }
}

// ---- following the finger ----

bool OrvelUI_ScrollView::IsCaught() const {
    // Content that fits the window is never caught, so it stays at rest.
    if (Range() <= 0 || !Pointer::WentDown()) return false;
    const auto top = LayoutEngine::Current().TopmostDialog();
    if (top && top->SortingOrder() > sortingOrder) return false;
    const engine::Box window{scrollView->ScreenPosition() - scrollWindowSize * 0.5f, scrollWindowSize};
    return window.Contains(Pointer::Position());
}

void OrvelUI_ScrollView::OnUpdate() {
    if (phase == Phase::Held) return Follow();
    if (IsCaught()) {
        phase = Phase::Held;
        previous = Pointer::Position();
        inertia = 0;
        return;
    }
    // These tests follow on in one frame, so a throw that has died down starts to snap back at
    // once. While it runs, each step is 0.8 of the last: 10, 8, 6.4.
    if (phase == Phase::Running && std::abs(inertia) <= InertiaEnd) phase = Phase::SnappingBack;
    if (phase == Phase::Running) Push(inertia * InertiaDropOff);
    if (phase == Phase::SnappingBack) {
        const float factor = OverscrollFactor();
        // Takes back a fifth of the overshoot, 50 to 40 to 32, and at most 20 a frame. Inside the
        // range the factor is 0, and the list comes to rest at once.
        Push(-SnapBackStep * factor);
        if (std::abs(factor) <= SnapBackEnd) phase = Phase::Resting;
    }
}

void OrvelUI_ScrollView::Follow() {
    auto& isScrolling = OrvelUIEngine::Instance()->IsScrolling;
    if (!Pointer::IsHeld()) {
        // The inertia of the last step becomes the throw, so a finger that paused before lifting
        // throws nothing.
        phase = Phase::Running;
        return isScrolling.Emit(false);
    }
    const Vec2 delta = Pointer::Position() - previous;
    previous = Pointer::Position();
    Push(delta.y);
    if (delta.x * delta.x + delta.y * delta.y > ReportedSquare) isScrolling.Emit(true);
}

float OrvelUI_ScrollView::OverscrollFactor() const {
    // With a range of 300, an offset of -50 gives -0.5, 350 gives 0.5, and from 400 on it stays 1.
    const float y = Offset(), beyond = y < 0 ? y : std::max(0.f, y - Range());
    return std::clamp(beyond / MaxOverscroll, -1.f, 1.f);
}

// Only the way further out is hard.
void OrvelUI_ScrollView::Push(float delta) {
    const float factor = OverscrollFactor();
    // Equal signs mean further out: at a factor of 0.5 a step of 10 becomes 5.5, and at 1 only
    // 0.5.
    inertia = delta * factor > 0 ? delta * (ResistanceBase - std::abs(factor)) : delta;
    scrollContent->Translate({0, inertia, 0});
}

}  // namespace OrvelUI
