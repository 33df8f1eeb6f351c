/*
 * Turns the primary pointer into signals on the item under it. Touch boxes report through Press
 * and Click, and OnUpdate then emits drag-over for the item that is hit, interact only if it is
 * also the pressed one, and activate if a click came in too. Press also notes the place, by which
 * a starting scroll decides whether to drop the item.
 */
#include "layoutui/PointerMonitor.h"

#include "engine/canvas/Pointer.h"
#include "frame/OrvelUIEngine.h"
#include "layoutui/LayoutEngine.h"

namespace OrvelUI {

using engine::The;

static const engine::Touch* Primary() {
    const auto& touches = The<engine::Input>().Touches();
    return touches.empty() ? nullptr : &touches.front();
}

static Vec2 Pixel() { return Primary() ? Primary()->position : The<engine::Input>().Now().pointer; }

bool Pointer::Is(const engine::PointerEvent& event) { return Primary() && Primary()->finger == event.finger; }
bool Pointer::WentDown() { return Primary() && Primary()->phase == engine::TouchPhase::Began; }
bool Pointer::IsHeld() { return Primary() && Primary()->IsDown(); }
bool Pointer::WentUp() { return Primary() && !Primary()->IsDown(); }
Vec2 Pointer::Position() { return LayoutEngine::Current().FromScreen(Pixel()); }

Ref<OrvelUI_Item> Pointer::Hit() {
    if (Primary() && Primary()->phase == engine::TouchPhase::Cancelled) return nullptr;
    const auto hit = The<engine::Pointers>().Hit(Pixel());
    return hit && hit->tag == TAG ? hit->Get<OrvelUI_Item>() : nullptr;
}

void PointerMonitor::OnCreate() {
    // A list's items move with the finger, so the end of every scroll would be a tap on one.
    OrvelUIEngine::Instance()->IsScrolling.Connect(*this, [this](bool isScrolling) {
        // A scroll that starts within the drag threshold leaves the press alone; beyond it the
        // item gets no interact or activate until it is pressed again.
        if (isScrolling && (Pixel() - pressedAt).Length() >= float(The<engine::Pointers>().DragThreshold()))
            tracked = nullptr;
    });
}

void PointerMonitor::Press(Ref<OrvelUI_Item> item) {
    if (!OrvelUIEngine::Instance()->canInteract()) return;
    tracked = item;
    pressedAt = Pixel();
    item->OnStartInteract.Emit();
}

void PointerMonitor::OnUpdate() {
    const auto shell = OrvelUIEngine::Instance();
    if (Primary() && shell->canInteract())
        if (const auto hit = Pointer::Hit()) {
            shell->IsHandlingInput.Emit(true);
            Hold(hit);
        }
    // A frame late, so that the scene does not take the release for its own.
    if (std::exchange(wasReleased, Pointer::WentUp()) && !wasReleased) shell->IsHandlingInput.Emit(false);
    // After Hold, so that a click in the frame of the release still finds its item tracked.
    if (wasReleased) tracked = nullptr;
    isClicked = false;
}

void PointerMonitor::Hold(const Ref<OrvelUI_Item>& hit) {
    hit->OnDragOver.Emit();
    OnDragOver.Emit(hit);
    // A finger that slides from the pressed item onto another gives the second one drag-over only.
    if (hit != tracked) return;
    hit->OnInteract.Emit();
    OnInteract.Emit(hit);
    if (!isClicked) return;
    hit->OnActivate.Emit();
    OnActivate.Emit(hit);
}

void PointerMonitor::OnDestroy() {
    // Without this, listeners would go on believing in a touch that was under way.
    if (const auto shell = OrvelUIEngine::Instance()) shell->IsHandlingInput.Emit(false);
}

}  // namespace OrvelUI
