/*
 * Moves a content rectangle behind a viewport by drag, wheel, scroll bars and its own momentum.
 * Along measures both on one axis in the viewport's units, and the moves are reckoned from the
 * bounds it gives. A drag places the content directly while OnLateUpdate measures its speed; after
 * the release OnLateUpdate lets Glide carry it on or pull it back. Tell then brings the bars and
 * the listeners up to date. The bars report back to the view, so the flag `telling` keeps the two
 * from driving each other.
 */
#include "engine/canvas/ScrollView.h"

#include "engine/canvas/Build.h"
#include "engine/canvas/Layout.h"
#include "engine/canvas/Mask.h"
#include "engine/core/Clock.h"

namespace engine {

DESCRIBE_ENUM(Movement, Unrestricted, Elastic, Clamped)
DESCRIBE_LAYOUT(ScrollView, Component,
                FIELDS(content, viewport, horizontal, vertical, movementType, elasticity, inertia, decelerationRate,
                       scrollSensitivity, horizontalScrollbar, verticalScrollbar, onValueChanged),
                ACTIONS(StopMovement))

void ScrollView::OnCreate() {
    // Comes before the listeners are added, since Furnish makes the bars they hang on.
    if (!content && node->Children().empty()) Furnish();
    if (!viewport && content && content->node->Parent()) viewport = content->node->Parent()->GetRect();
    if (content) last = content->AnchoredPosition();
    for (auto& [bar, axis] : {std::pair{horizontalScrollbar, 0}, std::pair{verticalScrollbar, 1}})
        if (bar)
            bar->onValueChanged.AddListener(*this, [this, axis = axis](float v) {
                // Tell moves the bars too, and that arrives here as well. Taken for a finger on
                // the bar, it would stop a throw as soon as the bar follows it.
                if (telling) return;
                Vec2 to = NormalizedPosition();
                Part(to, axis) = v;
                StopMovement();
                SetNormalizedPosition(to);
            });
}

// A viewport that clips, a content that hangs from its top, and a bar beside it.
void ScrollView::Furnish() {
    const float bar = The<Theme>().barWidth;
    Rect& view = AddRect(*node, "Viewport");
    view.node->Add<Mask>();
    view.node->Add<HitArea>();
    view.SetOffsets({}, {vertical ? -bar * 1.5f : 0, horizontal ? bar * 1.5f : 0});
    Rect& inside = AddRect(*view.node, "Content");
    inside.SetAnchors({0, vertical ? 1.0f : 0.0f}, {vertical ? 1.0f : 0.0f, 1});
    inside.SetPivot({0, 1});
    inside.SetOffsets({}, {});
    viewport = view;
    content = inside;
    if (vertical) {
        Rect& side = AddRect(*node, "VerticalBar");
        side.SetAnchors({1, 0}, {1, 1});
        side.SetOffsets({-bar, 0}, {0, 0});
        verticalScrollbar = side.node->Add<ScrollBar>();
    }
    if (horizontal) {
        Rect& side = AddRect(*node, "HorizontalBar");
        side.SetAnchors({0, 0}, {1, 0});
        side.SetOffsets({0, 0}, {0, bar});
        horizontalScrollbar = side.node->Add<ScrollBar>();
        horizontalScrollbar->vertical = false;
    }
}

// ---- bounds ----

ScrollView::Bounds ScrollView::Along(int axis) const {
    const Box view = viewport->Local();
    const Vec3 scale = content->node->LocalScale();
    const float size = Part(content->Size(), axis) * (axis ? scale.y : scale.x);
    const float pivot = Part(content->Pivot(), axis), from = Part(content->LocalPosition(), axis) - size * pivot;
    // Example for the step below: a content of 300 with pivot 1 at the top of a view from 0 to 500
    // lies from 200 to 500. The room of 200 is added below it, so it counts as 0 to 500 and Back
    // asks for no move.
    Bounds b{Part(view.min, axis), Part(view.Max(), axis), from, from + size};
    // A content that is smaller than the view rests where its pivot is.
    if (const float room = -b.Hidden(); room > 0) b.from -= room * pivot, b.to += room * (1 - pivot);
    return b;
}

Vec2 ScrollView::NormalizedPosition() const {
    Vec2 position;
    if (!content || !viewport) return position;
    for (int axis : {0, 1}) {
        const Bounds b = Along(axis);
        // A content of 1500 that lies from -1000 to 500 in a view from 0 to 500 hides 1000, which
        // gives 1000 / 1000 = 1, its upper end. Where nothing is hidden the answer is the left or
        // the upper end, and nothing is divided by zero.
        Part(position, axis) = b.Hidden() > 0.01f ? (b.viewFrom - b.from) / b.Hidden() : float(axis);
    }
    return position;
}

void ScrollView::SetNormalizedPosition(Vec2 position) {
    if (!content || !viewport) return;
    for (int axis : {0, 1}) {
        const Bounds b = Along(axis);
        // The reverse of NormalizedPosition: the content's start belongs at viewFrom - position *
        // Hidden, and the shift is what is missing to that.
        if (b.Hidden() > 0.01f) Shift(axis, b.viewFrom - Part(position, axis) * b.Hidden() - b.from);
    }
    Tell();
}

void ScrollView::SetContentPosition(Vec2 anchored) { content->SetAnchoredPosition(anchored); }

void ScrollView::Shift(int axis, float by) {
    Vec2 at = content->AnchoredPosition();
    Part(at, axis) += by;
    if (by != 0) SetContentPosition(at);
}

// ---- fingers ----

void ScrollView::OnPointerCatch(PointerEvent&) { StopMovement(); }

// A list across a page: what goes along the page moves the page.
Ref<ScrollView> ScrollView::OuterFor(const PointerEvent& event) const {
    // The longer part of the way since the press decides the axis. A view that moves along it
    // keeps the drag; otherwise the nearest ScrollView above gets it, if that one is active and
    // moves that way.
    const Vec2 way = event.position - event.start;
    const int axis = std::abs(way.y) > std::abs(way.x) ? 1 : 0;
    if (Moves(axis) || !node->Parent()) return nullptr;
    auto outer = node->Parent()->GetInParents<ScrollView>();
    return outer && outer->IsActive() && outer->Moves(axis) ? outer : nullptr;
}

void ScrollView::OnPointerBeginDrag(PointerEvent& event) {
    if (!content || !viewport) return;
    if (auto outer = OuterFor(event)) {
        // The outer view moves along this axis, so its own OuterFor finds nothing and the call
        // goes no further up. Here `dragging` stays false.
        event.dragged = outer->node;
        return outer->OnPointerBeginDrag(event);
    }
    dragging = true;
    held = Canvas::ToLocal(*viewport->node, event.position);
    start = last = content->AnchoredPosition();
}

// Beyond its bounds the content follows less and less, up to half a view.
static float Stretched(float beyond, float view) {
    const float far = std::abs(beyond);
    return view > 0 ? std::copysign(far * view / (2 * far + view), beyond) : 0;
}

void ScrollView::OnPointerDrag(PointerEvent& event) {
    if (!dragging || !content || !viewport) return;
    const Vec2 moved = Canvas::ToLocal(*viewport->node, event.position) - held;
    Vec2 to = content->AnchoredPosition();
    for (int axis : {0, 1}) {
        if (!Moves(axis)) continue;
        Bounds b = Along(axis);
        // Reckoned from where the drag began and not from the last event; else the stretch would
        // be applied again to a place that is already stretched.
        const float go = Part(start, axis) + Part(moved, axis) - Part(to, axis);
        b.from += go;
        b.to += go;
        const float back = movementType == Movement::Unrestricted ? 0 : b.Back();
        // First back to the bound, then out again by the softened way. Pulled 100 beyond in a view
        // of 500, `back` is -100 and Stretched gives -71, so the content stands 71 beyond.
        Part(to, axis) += go + back;
        if (movementType == Movement::Elastic) Part(to, axis) -= Stretched(back, b.viewTo - b.viewFrom);
    }
    SetContentPosition(to);
}

void ScrollView::OnPointerEndDrag(PointerEvent&) { dragging = false; }

void ScrollView::OnPointerWheel(PointerEvent& event) {
    if (!content || !viewport) return;
    for (int axis : {0, 1}) {
        if (!Moves(axis)) continue;
        // A list that only goes sideways takes the wheel for its own way too.
        const float lines = axis ? event.wheel.y : (vertical ? 0 : event.wheel.y) - event.wheel.x;
        Bounds b = Along(axis);
        const float go = (axis ? -lines : lines) * scrollSensitivity;
        b.from += go;
        b.to += go;
        // The bounds have already moved by `go`, so Back is the overshoot. The wheel thus stops at
        // the bounds even when the movement is elastic.
        Shift(axis, go + (movementType == Movement::Unrestricted ? 0 : b.Back()));
    }
}

// A view that is switched off during a drag may miss its end; with `dragging` left true, Glide
// would not run again.
void ScrollView::OnDisable() {
    dragging = false;
    StopMovement();
}

// ---- what goes on by itself ----

// Exact for any length of a frame: a damped spring back to the bounds, or a speed that fades.
void ScrollView::Glide(int axis, float seconds) {
    float& v = Part(velocity, axis);
    const float back = movementType == Movement::Unrestricted ? 0 : Along(axis).Back();
    if (std::abs(back) > 0.01f && movementType == Movement::Elastic) {
        const float w = 2 / std::max(0.01f, elasticity), fade = std::exp(-w * seconds);
        // A critically damped spring, solved for the distance from the bound and for the speed.
        // Two short frames give the same as one long one. With elasticity 0.1, w is 20, and a
        // content let go at rest has 3 * exp(-2), about 0.41, of its distance left after 0.1
        // seconds.
        const float from = -back, push = v + w * from;
        const float to = (from + push * seconds) * fade;
        v = (v - w * push * seconds) * fade;
        // The spring would come closer without ever arriving, so the last half unit is taken in
        // one step.
        if (std::abs(to) < 0.5f && std::abs(v) < 20) {
            Shift(axis, back);
            v = 0;
        } else {
            Shift(axis, to - from);
        }
        return;
    }
    if (!inertia || std::abs(v) < 1) {
        v = 0;
    } else {
        // The clamp keeps the logarithm finite and below 0, as it is a divisor in the next step.
        // That step is the integral of the fading speed: 1000 units a second at a rate of 0.135 go
        // about 432 units in the first second.
        const float rate = std::log(std::clamp(decelerationRate, 0.0001f, 0.9999f)), fade = std::exp(rate * seconds);
        Shift(axis, v * (fade - 1) / rate);
        v *= fade;
    }
    if (movementType == Movement::Clamped)
        if (const float beyond = Along(axis).Back(); beyond != 0) {
            Shift(axis, beyond);
            v = 0;
        }
}

void ScrollView::OnLateUpdate() {
    if (!content || !viewport) return;
    const auto seconds = float(The<Clock>().UnscaledDelta());
    if (seconds > 0) {
        for (int axis : {0, 1}) {
            if (dragging && inertia) {
                const float speed = (Part(content->AnchoredPosition(), axis) - Part(last, axis)) / seconds;
                // Smoothed over about a tenth of a second, so that one uneven frame doesn't decide
                // the throw. A finger that rests before it lets go brings the speed down towards
                // 0.
                Part(velocity, axis) += (speed - Part(velocity, axis)) * std::min(1.0f, seconds * 10);
            } else if (!dragging && Moves(axis)) {
                Glide(axis, seconds);
            }
        }
    }
    last = content->AnchoredPosition();
    Tell();
}

void ScrollView::ShowBar(const Ref<ScrollBar>& bar, int axis) {
    if (!bar) return;
    const Bounds b = Along(axis);
    const float view = b.viewTo - b.viewFrom, whole = b.to - b.from;
    // A view of 500 on a content of 2000 gives 0.25, and 0.2 while the content is pulled 100
    // beyond its end. The lower limit keeps a handle that can still be held.
    bar->SetSize(whole > 0 ? std::clamp((view - std::abs(b.Back())) / whole, 0.05f, 1.0f) : 1);
    bar->Set(Part(NormalizedPosition(), axis), true);
}

void ScrollView::Tell() {
    // Listeners of the bars or of the view may set the position again, which calls Tell while it
    // runs. The inner call returns at once, and the next OnLateUpdate shows the bars what came of
    // it. Callers have checked that content and viewport are set.
    if (std::exchange(telling, true)) return;
    ShowBar(horizontalScrollbar, 0);
    ShowBar(verticalScrollbar, 1);
    const Vec2 now = NormalizedPosition();
    if (std::exchange(lastNormal, now) != now) onValueChanged.Invoke(now);
    telling = false;
}

}  // namespace engine
