// On the list of the plain screen, which scrolls sideways: a drag upward picks the material under the finger, and tells
// when it is dropped on a target.
#pragma once
#include "engine/canvas/Pointer.h"
#include "production/manufacture/MaterialCells.h"

namespace ZQ {

// What a material can be dropped on.
class ManufactureDragTarget final : public Component {
  public:
    DESCRIBED
};

class ManufactureDragHandler final : public Nuvo::UI::UIComponent,
                                     public engine::BeginDragHandler,
                                     public engine::DragHandler {
  public:
    static constexpr float HORIZONTAL_SWIPE_THRESHOLD = 100, VERTICAL_SWIPE_THRESHOLD = 4;  // pixels
    Signal<const Row<MMaterial>&> OnDraggedMaterialToTarget;

    void OnPointerBeginDrag(engine::PointerEvent& event) override;
    void OnPointerDrag(engine::PointerEvent& event) override;
    DESCRIBED

  private:
    Task<> Carry(Ref<ManufactureOptionIcon> icon, int finger);

    Ref<IconPlace> dragIconObject;
    Ref<Node> dragTargetsContainer;
    engine::Vec2 dragReferenceMousePosition;
    bool isDirectionKnown = false;
};

}  // namespace ZQ
