// Shows which part of a list is seen, and moves it.
#pragma once
#include "engine/canvas/Control.h"

namespace engine {

class ScrollBar : public Control, public BeginDragHandler, public DragHandler, public EndDragHandler {
  public:
    float value = 0, size = 1;  // both 0 to 1
    bool vertical = true;       // 0 is below
    void SetValue(float v) { Set(v, true); }
    void SetSize(float s);
    void Set(float v, bool tell);
    Ref<Rect> handleRect;
    Event<float> onValueChanged;

    void OnCreate() override;
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerBeginDrag(PointerEvent& event) override;
    void OnPointerDrag(PointerEvent& event) override;
    void OnPointerEndDrag(PointerEvent&) override {}
    DESCRIBED

  private:
    void Show();
    float grip = 0;
};

}  // namespace engine
