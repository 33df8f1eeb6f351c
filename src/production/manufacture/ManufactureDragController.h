// Follows the finger over the slots: with a material, over those that are free; or from one finished slot over others.
#pragma once
#include "engine/canvas/Image.h"
#include "production/manufacture/NewProductionSlot.h"
#include "production/slots/SlotRow.h"

namespace ZQ {

enum class DragControllerState { None = 1, DragingIconToProduce, SelectingFinishedSlot, WaitGetingEffectOver };

class ManufactureDragController final : public Nuvo::UI::UIComponent {
  public:
    using Slots = std::vector<Ref<NewProductionSlot>>;

    DragControllerState State() const { return state; }
    // Until the finger lifts; gives how many slots it has passed. They show the material until they are set again.
    Task<int> DragMaterial(Row<MMaterial> material, engine::SpritePtr picture);
    // When the finger has lifted from a sweep, and the last of its slots has sparkled.
    std::function<void(Slots)> OnDragEndGetFinishedSlots;

    void OnLateUpdate() override;
    DESCRIBED

  private:
    Task<> Sweep(Ref<NewProductionSlot> first);
    Ref<NewProductionSlot> SlotAt(engine::Vec2 pixel, ProductionSlotState wanted) const;

    Ref<SlotRow> slots;
    Ref<engine::Image> dragIcon;
    float SET_SLOT_DIST = 110;  // from a slot's middle, in the layout's units
    DragControllerState state = DragControllerState::None;
};

}  // namespace ZQ
