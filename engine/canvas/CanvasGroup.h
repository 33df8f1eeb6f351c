// Widgets that fade, and are switched off, together.
#pragma once
#include "engine/canvas/Canvas.h"

namespace engine {

class CanvasGroup : public CanvasPart {
  public:
    float alpha = 1;
    bool interactable = true;
    bool blocksRaycasts = true;  // off: touches go through the whole group
    bool ignoreParentGroups = false;
    void Join(Canvas&, Placed& place) override { place.group = this; }
    DESCRIBED
};

}  // namespace engine
