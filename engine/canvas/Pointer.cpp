/*
 * Turns each frame of input into events for the nodes under the pointer. Read updates a Finger for
 * each touch, lets Follow report what it left and entered, and then calls Begin, Move and End as
 * the touch's phase demands. Begin settles who is pressed and who is dragged, and later events go
 * to these nodes even when the finger has moved off them. Handlers are looked for on the node that
 * was hit and then upward through its parents.
 */
#include "engine/canvas/Pointer.h"

#include <climits>

#include "engine/canvas/Aim.h"
#include "engine/canvas/Canvas.h"

namespace engine {

// ---- who gets an event ----

template <class H>
static std::vector<Ref<Component>> HandlersOn(const Node& node) {
    std::vector<Ref<Component>> found;
    for (auto& c : node.Components())
        if (c->IsActive() && dynamic_cast<H*>(c.get())) found.emplace_back(c.get());
    return found;
}

template <class H>
static Ref<Node> Nearest(const Ref<Node>& from) {
    // The node itself comes first, so a touch on a button's label finds the button when the label
    // has no such handler.
    for (Node* n = from.Get(); n; n = n->Parent())
        if (!HandlersOn<H>(*n).empty()) return n;
    return nullptr;
}

template <class H>
static void Tell(const Ref<Node>& node, PointerEvent& event, void (H::*method)(PointerEvent&)) {
    if (!node) return;
    // A handler may destroy or switch off the next one, so each is held by a Ref and tested again
    // just before its call.
    for (auto& c : HandlersOn<H>(*node))
        if (c && c->IsActive())
            Guarded("pointer", c->scope.state, [&] { (dynamic_cast<H*>(c.Get())->*method)(event); });
}

// ---- what lies where ----

Pointers::Pointers() {
    The<Input>().arrived.Connect(scope, [this](const InputFrame& frame) { Read(frame); });
}

std::vector<Ref<Node>> Pointers::HitAll(Vec2 pixel) const {
    // Reversed first, so that the stable sort leaves the later of two canvases with equal order in
    // front. Hit relies on the first entry being the uppermost.
    std::vector<Canvas*> all(canvases.rbegin(), canvases.rend());
    std::stable_sort(all.begin(), all.end(), [](Canvas* a, Canvas* b) { return a->order > b->order; });
    std::vector<Ref<Node>> hits;
    for (Canvas* canvas : all)
        if (!canvas->IsDying())
            for (auto& hit : canvas->Hit(pixel)) hits.push_back(hit);
    return hits;
}

Ref<Node> Pointers::Hit(Vec2 pixel) const {
    const auto hits = HitAll(pixel);
    return hits.empty() ? nullptr : hits.front();
}

Ref<Node> Pointers::Target(Vec2 pixel) const {
    const auto hit = Hit(pixel);
    const auto target = Nearest<ClickHandler>(hit);
    return target ? target : hit;
}

bool Pointers::IsOver(int finger) const {
    const auto found = fingers.find(finger);
    return found != fingers.end() && found->second.over;
}

// ---- from touches to events ----

void Pointers::Read(const InputFrame& frame) {
    constexpr int Mouse = INT_MIN;  // while nothing is pressed
    // A finger that was lifted stays until the input no longer knows it, so IsOver can still
    // answer for it.
    std::erase_if(fingers, [&](auto& f) { return f.first != Mouse && !The<Input>().Find(f.first); });
    auto& mouse = fingers[Mouse];
    // The exchange stores the new position while comparing the old one. Any touch ends the mouse's
    // hovering, as the finger then reports enter and exit itself.
    if (std::exchange(mouse.position, frame.pointer) != frame.pointer || !frame.touches.empty())
        Follow(mouse, frame.touches.empty() ? Hit(frame.pointer) : nullptr);
    // Goes over a copy, so the loop does not depend on what handlers do to the frame's list.
    for (auto& touch : std::vector(frame.touches)) {
        // A new touch may reuse a number, and must not inherit the press or drag of the last one.
        if (touch.phase == TouchPhase::Began) fingers[touch.finger] = {};
        auto& finger = fingers[touch.finger];
        finger.finger = touch.finger;
        finger.position = touch.position;
        finger.delta = touch.delta;
        if (touch.phase == TouchPhase::Began) finger.start = touch.position;
        Follow(finger, Hit(touch.position));
        if (touch.phase == TouchPhase::Began) Begin(finger);
        // A touch that ends is moved first, so its last step still counts for a drag.
        if (touch.phase == TouchPhase::Moved || touch.phase == TouchPhase::Ended) Move(finger);
        if (!touch.IsDown()) End(finger, touch.phase == TouchPhase::Cancelled);
    }
    if (frame.wheel != Vec2{}) {
        PointerEvent event;
        event.position = frame.pointer;
        event.wheel = frame.wheel;
        event.hit = Hit(frame.pointer);
        Tell(Nearest<WheelHandler>(event.hit), event, &WheelHandler::OnPointerWheel);
    }
}

// Tells those that the finger has left, from the innermost outward, then those that it has come to.
void Pointers::Follow(Finger& finger, Ref<Node> hit) {
    finger.hit = hit;
    finger.over = bool(hit);
    std::vector<Ref<Node>> now;
    for (Node* n = hit.Get(); n; n = n->Parent()) now.emplace_back(n);
    // Moving from one button to another on the same panel tells the first that it was left and the
    // second that it was entered. The panel is in both lists and hears nothing.
    const auto before = std::exchange(finger.inside, now);
    auto has = [](const std::vector<Ref<Node>>& list, const Ref<Node>& node) {
        return std::find(list.begin(), list.end(), node) != list.end();
    };
    for (auto& node : before)
        if (node && !has(now, node)) Tell(node, finger, &ExitHandler::OnPointerExit);
    for (auto& node : now)
        if (node && !has(before, node)) Tell(node, finger, &EnterHandler::OnPointerEnter);
}

void Pointers::Begin(Finger& finger) {
    finger.pressHit = finger.hit;
    // A press on something that cannot be clicked counts as a miss. Otherwise Aim decides whether
    // this press may become a click, also when nothing was hit and the target is null.
    if (const auto target = Nearest<ClickHandler>(finger.hit); target || !finger.hit)
        finger.mayClick = The<Aim>().IsMeant(target, finger.position);
    else
        The<Aim>().Miss(finger.position);
    finger.pressed = Nearest<DownHandler>(finger.hit);
    // Without a DownHandler the click target is kept as pressed, since End clicks only if the node
    // under the lifted finger is this same one.
    if (!finger.pressed) finger.pressed = Nearest<ClickHandler>(finger.hit);
    selected = finger.pressed ? finger.pressed : finger.hit;
    finger.dragged = Nearest<DragHandler>(finger.hit);
    Tell(finger.pressed, finger, &DownHandler::OnPointerDown);
    Tell(finger.dragged, finger, &CatchHandler::OnPointerCatch);
}

// A drag takes the press away from whoever else has it.
void Pointers::Loosen(Finger& finger) {
    // A node that is both pressed and dragged keeps its press, and can still be clicked after the
    // drag.
    if (finger.pressed == finger.dragged) return;
    Tell(finger.pressed, finger, &UpHandler::OnPointerUp);
    finger.pressed = nullptr;
    finger.mayClick = false;
}

void Pointers::Move(Finger& finger) {
    if (!finger.dragged || finger.delta == Vec2{}) return;
    // Counts the straight distance from the start, not the path: with a threshold of 10, 6 across
    // and 8 down are just enough.
    if (!finger.dragging && (finger.position - finger.start).Length() >= float(dragThreshold)) {
        finger.dragging = true;
        Loosen(finger);
        Tell(finger.dragged, finger, &BeginDragHandler::OnPointerBeginDrag);
    }
    if (!finger.dragging) return;
    Loosen(finger);
    Tell(finger.dragged, finger, &DragHandler::OnPointerDrag);
}

// The order is up, click, end of drag, exit. A cancelled touch gets all but the click, so handlers
// can rely on each press being let go.
void Pointers::End(Finger& finger, bool cancelled) {
    Tell(finger.pressed, finger, &UpHandler::OnPointerUp);
    const auto clickedNode = Nearest<ClickHandler>(finger.hit);
    if (!cancelled && finger.mayClick && clickedNode && clickedNode == finger.pressed) {
        Tell(clickedNode, finger, &ClickHandler::OnPointerClick);
        clicked.Emit(finger);
    }
    if (finger.dragging) Tell(finger.dragged, finger, &EndDragHandler::OnPointerEndDrag);
    const bool over = finger.over;
    Follow(finger, nullptr);
    finger.over = over;  // readers of this frame may still ask
}

}  // namespace engine
