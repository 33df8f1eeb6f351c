// Areas of the screen that react to fingers without being buttons.
#pragma once
#include "engine/canvas/Pointer.h"
#include "engine/scene/Rect.h"

// A tap on it shows or hides another object.
class ShowAndHideMenu : public Component, public engine::ClickHandler {
  public:
    void OnPointerClick(engine::PointerEvent& event) override;
    DESCRIBED

  private:
    Ref<Node> _canvas;
};

// Base of areas that are swiped.
class SwipeCanvasBase : public Component {
  public:
    // Whether the first finger is within the area, its edges excepted.
    bool CheckCanvasInside() const;
    DESCRIBED

  protected:
    Ref<engine::Rect> rectTransform;
    float swipePos = 0, swipeValue = 0;
};
