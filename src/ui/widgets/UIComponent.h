// Base of the game's interface components.
#pragma once
#include "engine/scene/Rect.h"

namespace Nuvo::UI {

class UIComponent : public Component {
  public:
    // The rectangle that it lies on; it gets one when it has none.
    engine::Rect& rectTransform();
    DESCRIBED
};

}  // namespace Nuvo::UI
