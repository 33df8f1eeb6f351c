/*
 * Runs two finger gestures over the row of slots: carrying a material over open ones, and sweeping
 * over finished ones. Each is a task that looks at the finger once a frame and ends when it lifts.
 * The shared state marks which is running, so that a sweep can't begin during either.
 */
#include "production/manufacture/ManufactureDragController.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Input.h"
#include "production/manufacture/ManufactureScreen.h"
#include "ui/panels/InputGuard.h"
#include "ui/touch/TapAndSwipe.h"
#include "ui/widgets/DragButton.h"

namespace ZQ {

using engine::Canvas;
using engine::Vec2;

DESCRIBE_LAYOUT(ManufactureDragController, Nuvo::UI::UIComponent, FIELDS(slots, dragIcon, SET_SLOT_DIST), ACTIONS())

static std::optional<Vec2> Finger() {
    // Only the first touch counts. No value means that it is up or absent, and that ends the loops
    // below.
    const auto& touches = engine::The<engine::Input>().Touches();
    return !touches.empty() && touches.front().IsDown() ? std::optional(touches.front().position) : std::nullopt;
}

Ref<NewProductionSlot> ManufactureDragController::SlotAt(Vec2 pixel, ProductionSlotState wanted) const {
    // The distance is taken in the slot's own space. At 110, a finger 80 from the middle hits and
    // one at 110 exactly doesn't; where two slots overlap, the earlier wins.
    for (auto& slot : slots->Slots())
        if (slot->State() == wanted && Canvas::ToLocal(*slot->node, pixel).Length() < SET_SLOT_DIST)
            return slot->node->Get<NewProductionSlot>();
    return nullptr;
}

// ---- a material over free slots ----

Task<int> ManufactureDragController::DragMaterial(Row<MMaterial> material, engine::SpritePtr picture) {
    // Bound to the task's lifetime, so the trail comes back however the drag ends.
    struct NoTrail {
        NoTrail() { engine::The<TapAndSwipe>().StopEffect(); }
        ~NoTrail() { engine::The<TapAndSwipe>().StartEffect(); }
    } noTrail;
    InputGuard guard;
    state = DragControllerState::DragingIconToProduce;
    dragIcon->SetPicture(picture);
    Node& image = *dragIcon->node;

    int count = 0;
    while (const auto finger = Finger()) {
        image.GetRect()->SetLocalPosition(Canvas::ToLocal(*image.Parent(), *finger));
        // The first frame only places and shows the picture, so no slot is counted before the
        // second.
        if (!image.IsActiveSelf()) {
            image.SetActive(true);
        } else if (const auto slot = SlotAt(*finger, ProductionSlotState::Open)) {
            // The count relies on the slot leaving the Open state with its preview; otherwise a
            // resting finger would count it again each frame.
            slot->CreatePreviewSlotIcon(material->id);
            ManufactureScreen::ActionOrderPlaySE(material->category);
            ++count;
        }
        co_await engine::Frames{1};
    }
    image.SetActive(false);
    state = DragControllerState::None;
    co_return count;
}

// ---- a sweep over finished slots ----

// A press on a finished slot becomes a sweep when the finger leaves it; released there, it is a tap.
void ManufactureDragController::OnLateUpdate() {
    if (state != DragControllerState::None || !Finger()) return;
    const auto pressed = engine::The<engine::Pointers>().Selected();
    const auto slot = pressed ? pressed->GetInParents<NewProductionSlot>() : nullptr;
    const auto button = slot ? slot->node->Get<Nuvo::UI::ManufactureOrderIconButton>() : nullptr;
    // Set again on each frame of the press, and called only once the finger leaves the button.
    // Sweep therefore checks the state anew when it begins.
    if (button && button->IsPressed() && slot->State() == ProductionSlotState::Finished)
        button->OnPointerExitDragingCallback = [this, slot] { Go(Sweep(slot)); };
}

Task<> ManufactureDragController::Sweep(Ref<NewProductionSlot> first) {
    if (state != DragControllerState::None || InputGuard::Stands()) co_return;
    InputGuard guard;
    state = DragControllerState::SelectingFinishedSlot;
    // The pressed slot is in from the start, so a sweep that meets no other still collects it.
    Slots swept{first};
    std::vector<Task<>> effects{first->PlaySelectingEffect()};
    while (const auto finger = Finger()) {
        const auto slot = SlotAt(*finger, ProductionSlotState::Finished);
        // Keeps a slot from being added twice when the finger rests on it or comes back.
        if (slot && std::ranges::count(swept, slot) == 0)
            effects.push_back(swept.emplace_back(slot)->PlaySelectingEffect());
        co_await engine::Frames{1};
    }
    state = DragControllerState::WaitGetingEffectOver;
    co_await engine::All(effects);
    // Freed only after the last effect, but before the callback, which thus finds the controller
    // ready for a new gesture.
    state = DragControllerState::None;
    if (OnDragEndGetFinishedSlots) OnDragEndGetFinishedSlots(swept);
}

}  // namespace ZQ
