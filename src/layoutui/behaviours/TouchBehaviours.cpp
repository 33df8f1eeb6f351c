/*
 * Connects an item's touch signals to commands, dragging, panels and tooltips. Init subscribes to
 * the press or the activation, and what takes longer than a moment runs as a coroutine that looks
 * at the pointer once a frame. State kept between touches, such as the time of the last press or
 * the panel now open, decides whether the next touch counts. Dragging and tooltips change things
 * outside their coroutine, so their undo steps are also called from Cleanup and may run twice
 * without harm.
 */
#include "layoutui/behaviours/TouchBehaviours.h"

#include "frame/OrvelUIEngine.h"
#include "frame/log/GDebug.h"
#include "layoutui/LayoutEngine.h"
#include "layoutui/behaviours/OrvelUI_Animations.h"
#include "layoutui/items/TouchBox.h"

namespace OrvelUI {

namespace {

constexpr int sortingOrderAdjust = 10;
constexpr Uint GlideHomeMs = 100;
constexpr float RestingSquare = 10;  // how far a finger that rests may stray, squared

double Now() { return engine::The<engine::Clock>().Unscaled(); }

// True for the first of each interval.
bool Passes(double& last, double interval) {
    // A refusal leaves `last` alone, so the interval runs from the last success. With 0.5 and a
    // success at 10.0, a call at 10.3 fails and one at 10.5 passes. Starting from Never, the first
    // call passes.
    if (Now() - last < interval) return false;
    last = Now();
    return true;
}

}  // namespace

// ---- commands ----

void OrvelUI_CmdBehaviour::Init() {
    UIElement->OnStartInteract.Connect(*this, [this] { interactStartTime = Now(); });
    if (stamp.isDialogCmd) return;
    UIElement->OnActivate.Connect(*this, [this] {
        // The length is tested first, so a tap that is too short doesn't use up the interval. The
        // limiter is in milliseconds, the clock in seconds.
        if (WasLongEnough() && Passes(sentAt, stamp.limiter / 1000.0)) LayoutEngine::Current().Command.Emit(Command());
    });
}

Task<> OrvelUI_CmdBehaviour::StartStream() {
    if (!stamp.isDialogCmd) co_return;
    UIElement->OnActivate.Connect(*this, [this] {
        if (!WasLongEnough()) return;
        // Has to precede Command(), which reads stamp.param.
        FillFromCustom(stamp.param, UIElement->LogicalParent());
        if (const auto agent = UIElement->TemplateAgent()) agent->COMMAND().Emit(Command());
    });
}

// The comparison is strict: even with a longTapTime of 0 the clock must have moved on since the
// press.
bool OrvelUI_CmdBehaviour::WasLongEnough() const { return Now() - interactStartTime > stamp.longTapTime; }

// ---- dragging ----

void OrvelUI_DraggableBehaviour::Init() {
    UIElement->GetOrAdd<TouchBox>();
    // A destination needs its touch box to be hit by a drop, but can't be picked up itself.
    if (stamp.isDestination) return;
    UIElement->OnStartInteract.Connect(*this, [this] {
        const auto condition = Ask(&ITemplateAgent::BOOL, stamp.condition, stamp.param);
        if (condition && condition->Value() && !isAway) Go(Drag());
    });
}

// Carries the item while the pointer is held, then looks at what lies beneath and brings the item
// home, dropped or not. Home is kept twice: as a local position for the exact return, and as a
// screen position for the glide.
Task<> OrvelUI_DraggableBehaviour::Drag() {
    FillFromCustom(stamp.param, UIElement->ParentItem());
    const Vec3 home = node->LocalPosition();
    const Vec2 seenAt = UIElement->ScreenPosition();
    isAway = true;  // caught on its way home, it would take that place for its own
    Lift();
    for (Vec2 last = Pointer::Position(); Pointer::IsHeld(); co_await engine::Frames{1}) {
        const Vec2 now = Pointer::Position();
        // Moves by the pointer's step since the last frame, so the item keeps its distance from
        // the finger: from 100 to 108 it shifts by 8 pixels.
        UIElement->MoveInWorld(PxToWorldOffset(now - std::exchange(last, now)));
    }

    GDebug::Trace.LogFormat("OrvelUI_DraggableBehaviour.checkDrop( ({0:F1}, {1:F1}) )", seenAt.x, seenAt.y);
    // Must come before PutDown, which turns the item's own touch box on again; the hit could then
    // be the carried item.
    const auto hit = Pointer::Hit();
    const auto found = hit ? hit->FindAttachedBehaviour<OrvelUI_DraggableBehaviour>(true) : nullptr;
    // Another draggable that is no destination counts as a miss.
    const bool isDropped = found && found->stamp.isDestination;
    PutDown();
    if (!isDropped) {
        GDebug::Trace.Log("OrvelUI_DraggableBehaviour.reset()");
        co_await OrvelUI_Animations::MoveTo(UIElement, nullptr, seenAt - UIElement->ScreenPosition(), GlideHomeMs);
    }
    // Ends the glide exactly at home; after a drop it is the whole way back, done at once before
    // the command goes out.
    node->SetLocalPosition(home);
    isAway = false;
    if (isDropped) draggedTo();
}

void OrvelUI_DraggableBehaviour::Lift() {
    for (auto& part : node->GetAllInChildren<OrvelUI_Item>(engine::Inactive::Include)) {
        // Masking is lifted so that the parts stay visible outside their mask; the old value is
        // kept for PutDown.
        lifted.emplace_back(part, std::exchange(part->IsMasked, false));
        part->AddSortingOrder(sortingOrderAdjust);
    }
    UIElement->GetOrAdd<TouchBox>()->SetEnabled(false);
    OrvelUIEngine::Instance()->IsDragging.Emit(true);
}

void OrvelUI_DraggableBehaviour::PutDown() {
    // An empty list means nothing is lifted. This keeps a later call from Cleanup or OnDestroy
    // from lowering the sorting order twice.
    if (lifted.empty()) return;
    for (auto& [part, wasMasked] : std::exchange(lifted, {})) {
        part->AddSortingOrder(-sortingOrderAdjust);
        part->IsMasked = wasMasked;
    }
    // Get, not GetOrAdd: an item being torn down should not gain a new box.
    if (const auto box = node->Get<TouchBox>()) box->SetEnabled(true);
    if (const auto shell = OrvelUIEngine::Instance()) shell->IsDragging.Emit(false);
}

void OrvelUI_DraggableBehaviour::draggedTo() {
    GDebug::Trace.Log("OrvelUI_DraggableBehaviour.draggedTo()");
    const auto dialog = node->GetInParents<OrvelUI_Dialog>();
    if (!dialog) return GDebug::Error.Log("Draggable behaviour may only be used inside a dialog.");
    dialog->Command.Emit({stamp.cmdId, stamp.param, stamp.option, UIElement});
}

// ---- panels ----

void OrvelUI_PanelBehaviour::Init() {
    parent = node->GetInParents<OrvelUI_Panel>();
    if (!parent) return GDebug::Error.Log("parent panel not found.");
    UIElement->OnActivate.Connect(*this, [this] { Go(Toggle()); });
}

// Whether `panel` is set decides between closing and opening. Closing doesn't clear it here; the
// DidFinish handler does, which also covers a panel closed by something else.
Task<> OrvelUI_PanelBehaviour::Toggle() {
    auto& layouts = LayoutEngine::Current();
    if (panel) {
        if (layouts.FindPanel(stamp.panelId)) Go(layouts.ClosePanel(stamp.panelId));  // or it is closing already
        co_return;
    }
    const auto opened = co_await layouts.OpenPanel(stamp.panelId, parent->node->name);
    // `panel` stays empty after a failed opening, so the next tap tries again.
    if (!opened) co_return;
    panel = opened;
    panel->DidFinish.changed.Once(*this, [this](bool) { panel = nullptr; });
}

// ---- tooltips ----

void OrvelUI_TooltipBehaviour::Init() {
    GDebug::Trace.Log("OrvelUI_TooltipBehaviour.Init()");
    UIElement->OnStartInteract.Connect(*this, [this] {
        // Passes also stamps pressedAt, from which the delay is counted.
        if (!tooltipPanel && Passes(pressedAt, 1)) Go(showTooltipPanelAfterDelay());
    });
}

Task<> OrvelUI_TooltipBehaviour::showTooltipPanelAfterDelay() {
    GDebug::Trace.Log("OrvelUI_TooltipBehaviour.showTooltipPanelAfterDelay()");
    const Vec2 noted = Pointer::Position();
    do {
        co_await engine::Frames{1};
        const Vec2 moved = Pointer::Position() - noted;
        // Measured from the first touch, not the last frame, so slow drift adds up. A move of 3
        // and 1 gives 10 and still rests; 3 and 2 gives 13 and ends the wait.
        if (!Pointer::IsHeld() || moved.x * moved.x + moved.y * moved.y > RestingSquare) co_return;
    } while (Now() - pressedAt < stamp.delay / 1000.0);
    showTooltipPanel();
    while (Pointer::IsHeld()) co_await engine::Frames{1};
    hideTooltipPanel();
}

void OrvelUI_TooltipBehaviour::showTooltipPanel() {
    GDebug::Trace.Log("OrvelUI_TooltipBehaviour.showTooltipPanel()");
    auto& layouts = LayoutEngine::Current();
    // A panel already open under this id isn't taken over, so hideTooltipPanel leaves it open.
    if (layouts.FindPanel(stamp.panelId)) return;
    const Vec2 at = stamp.posAtCursor ? Pointer::Position() : UIElement->ScreenPosition();
    Go(layouts.OpenPanelWithOffset(stamp.panelId,
                                   at + Vec2{float(stamp.offsetX), float(stamp.offsetY)} * ScreenSizeFactor(),
                                   layouts.TopmostDialog(), UIElement->LogicalParent()));
    // Looked up at once instead of awaited, so that it can be hidden while its opening is still
    // running.
    tooltipPanel = layouts.FindPanel(stamp.panelId);
}

void OrvelUI_TooltipBehaviour::hideTooltipPanel() {
    const auto shown = std::exchange(tooltipPanel, nullptr);
    if (!shown) return;
    GDebug::Trace.Log("OrvelUI_TooltipBehaviour.hideTooltipPanel()");
    auto& layouts = LayoutEngine::Current();
    // The id may by now belong to a different panel, which must stay.
    if (layouts.FindPanel(stamp.panelId) == shown) Go(layouts.ClosePanel(shown));
}

}  // namespace OrvelUI
