// A value that is dragged along a track. Without parts of its own it makes them in the theme's look.
#pragma once
#include "engine/canvas/Control.h"

namespace engine {

class Slider : public Control, public BeginDragHandler, public DragHandler, public EndDragHandler {
  public:
    float minValue = 0, maxValue = 1, value = 0;
    bool wholeNumbers = false, vertical = false;
    void SetValue(float v) { Set(v, true); }
    virtual void Set(float input, bool tell);
    float NormalizedValue() const;
    Ref<Rect> fillRect, handleRect;  // both hang on the track that is their parent
    Event<float> onValueChanged;

    void OnCreate() override;
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerBeginDrag(PointerEvent& event) override;
    void OnPointerDrag(PointerEvent& event) override;
    void OnPointerEndDrag(PointerEvent&) override {}
    DESCRIBED

  private:
    void Follow(const PointerEvent& event);
    void Show();
};

}  // namespace engine
