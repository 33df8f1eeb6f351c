// Calls its listeners when it is clicked.
#pragma once
#include "engine/canvas/Control.h"

namespace engine {

class Button : public Control, public ClickHandler {
  public:
    Event<> onClick;
    void OnPointerClick(PointerEvent& event) override;
    // As if it was clicked, when it can be.
    void Press();
    DESCRIBED
};

}  // namespace engine
