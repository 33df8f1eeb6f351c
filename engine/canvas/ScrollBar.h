// Shows which part of a list is seen, and moves it.
#pragma once
#include "engine/canvas/Control.h"

namespace engine {

class ScrollBar : public Control, public DragHandler {
  public:
    bool vertical = true;  // 0 is below
    // Both 0 to 1: where the seen part stands in what is left, and how large it is.
    float Value() const { return value; }
    float Size() const { return size; }
    void SetValue(float v) { Set(v, true); }
    void SetSize(float s);
    void Set(float v, bool tell);
    Ref<Rect> handleRect;
    Event<float> onValueChanged;

    void OnCreate() override;
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerDrag(PointerEvent& event) override;
    DESCRIBED

  private:
    void Show();
    float Along(const PointerEvent& event) const;
    float value = 0, size = 1;
    float grip = 0;  // where the finger holds the handle
};

}  // namespace engine
