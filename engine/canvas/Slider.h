// A value that is dragged along a track. Without parts of its own it makes them in the theme's look.
#pragma once
#include "engine/canvas/Control.h"

namespace engine {

class Slider : public Control, public DragHandler {
  public:
    float minValue = 0, maxValue = 1;
    bool wholeNumbers = false, vertical = false;
    float Value() const { return value; }
    void SetValue(float v) { Set(v, true); }
    virtual void Set(float input, bool tell);
    float NormalizedValue() const;

    // Both hang on a track that is their parent: the first reaches to the value, the second stands on it.
    Ref<Rect> fillRect, handleRect;
    Event<float> onValueChanged;

    void OnCreate() override;
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerDrag(PointerEvent& event) override;
    DESCRIBED

  private:
    void Furnish();
    void Show();
    void Follow(const PointerEvent& event);
    float value = 0;
};

}  // namespace engine
