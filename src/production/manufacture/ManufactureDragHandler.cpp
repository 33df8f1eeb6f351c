/*
 * Tells an upward pick from a sideways scroll on the same list. The first clear movement settles
 * it for the rest of the drag; a pick takes the drag away from the list, and Carry then follows
 * that finger until it lifts and reports a drop on a target.
 */
#include "production/manufacture/ManufactureDragHandler.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Input.h"
#include "ui/panels/InputGuard.h"

namespace ZQ {

using engine::Vec2;

DESCRIBE_LAYOUT(ManufactureDragTarget, Component, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(ManufactureDragHandler, Nuvo::UI::UIComponent, FIELDS(dragIconObject, dragTargetsContainer), ACTIONS())

void ManufactureDragHandler::OnPointerBeginDrag(engine::PointerEvent& event) {
    dragReferenceMousePosition = event.position;
    isDirectionKnown = false;
}

void ManufactureDragHandler::OnPointerDrag(engine::PointerEvent& event) {
    if (isDirectionKnown) return;
    const Vec2 moved = event.position - dragReferenceMousePosition;
    // Sideways wins when both thresholds are passed: (120, 5) scrolls, while (30, 5) picks. A move
    // of (30, -5) settles nothing yet.
    const bool isSideways = std::abs(moved.x) > HORIZONTAL_SWIPE_THRESHOLD;
    isDirectionKnown = isSideways || moved.y > VERTICAL_SWIPE_THRESHOLD;
    if (!isDirectionKnown || isSideways) return;

    const auto icon = event.pressHit ? event.pressHit->GetInParents<ManufactureOptionIcon>() : nullptr;
    if (!icon || icon->isLock()) return;
    // The list is told that its drag has ended before the event lets go of it, as it gets no
    // further moves afterwards.
    if (const auto list = node->Get<engine::ScrollView>()) list->OnPointerEndDrag(event);
    event.dragged = nullptr;
    Go(Carry(icon, event.finger));
}

Task<> ManufactureDragHandler::Carry(Ref<ManufactureOptionIcon> icon, int finger) {
    // Taken before the first wait, so the material can still be reported if the cell is gone by
    // then.
    const auto material = icon->MMaterial();
    const auto picture = icon->MaterialIcon();
    Node& carried = *dragIconObject->node;
    picture->SetIconActive(false);
    carried.SetActive(true);
    dragIconObject->Show(EResourceType::Material, material->id, {.isFrame = false});
    dragTargetsContainer->SetActive(true);
    // Grows from half size at t = 0 to full size at t = 1.
    engine::Tween::Of(*this, 0.2, [&carried](float t) { carried.SetLocalScale({0.5f + t / 2, 0.5f + t / 2, 1}); });

    const auto& input = engine::The<engine::Input>();
    const engine::Touch* touch;
    // The pointer outlives the loop on purpose: null means that the touch vanished, otherwise its
    // phase tells a lift from a cancel.
    while ((touch = input.Find(finger)) && touch->IsDown()) {
        carried.GetRect()->SetLocalPosition(engine::Canvas::ToLocal(*carried.Parent(), touch->position));
        co_await engine::Frames{1};
    }
    // Must be worked out before the targets are hidden below, while they can still be hit. An
    // input guard raised meanwhile voids the drop.
    const bool isDropped =
        touch && touch->phase == engine::TouchPhase::Ended && !InputGuard::Stands() &&
        std::ranges::any_of(engine::The<engine::Pointers>().HitAll(touch->position),
                            [](const Ref<Node>& hit) { return bool(hit->Get<ManufactureDragTarget>()); });
    if (picture) picture->SetIconActive(true);
    carried.SetActive(false);
    dragTargetsContainer->SetActive(false);
    if (isDropped) OnDraggedMaterialToTarget.Emit(material);
}

}  // namespace ZQ
