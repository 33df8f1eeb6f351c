// A button in a list. A drag in its own direction calls OnDragEvent; every other one scrolls the list.
#pragma once
#include "engine/canvas/ScrollView.h"
#include "ui/widgets/Buttons.h"

namespace Nuvo::UI {

class ManufactureOrderIconButton : public Nuvo_Button,
                                   public engine::CatchHandler,
                                   public engine::BeginDragHandler,
                                   public engine::DragHandler,
                                   public engine::EndDragHandler {
  public:
    enum class DragMode { x = 0, y = 1, xy = 2 };  // x: only to the right
    engine::Event<> OnDragEvent;
    std::function<void()> OnPointerExitDragingCallback;  // once, when the finger leaves the button
    DragMode dragMode = DragMode::x;
    Ref<engine::ScrollView> scrollRect;  // the one above unless it is set

    void OnEnable() override;
    void OnDisable() override;
    void OnPointerClick(engine::PointerEvent& event) override;
    void OnPointerUp(engine::PointerEvent& event) override;
    void OnPointerExit(engine::PointerEvent& event) override;
    void OnPointerCatch(engine::PointerEvent& event) override;
    void OnPointerBeginDrag(engine::PointerEvent& event) override;
    void OnPointerDrag(engine::PointerEvent& event) override;
    void OnPointerEndDrag(engine::PointerEvent& event) override;
    DESCRIBED

  private:
    bool Qualifies(engine::Vec2 moved) const;
    // In the layout's units, so that a drag is as long on every screen.
    engine::Vec2 At(const engine::PointerEvent& event) const;
    engine::Vec2 originPosition, listPosition;  // where the drag began, and where the list was then
    float DIST_X_DRAG_EVENT = 70, DIST_Y_DRAG_EVENT = 50, DIST_XY_DRAG_EVENT = 80;
    float angleRange = 75;  // degrees around the way to the right
    bool isInvokedDragEvent = false;
};
DESCRIBED_ENUM(ManufactureOrderIconButton::DragMode)

}  // namespace Nuvo::UI
