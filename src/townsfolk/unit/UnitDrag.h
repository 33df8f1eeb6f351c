// Lifts a character's body for a drag, and sets the character down on ground that can be walked on.
#pragma once
#include "engine/scene/Node.h"

namespace Graywick::AI {

class UnitDrag : public Component {
  public:
    void OnStartDrag();
    void OnEndDrag();
    DESCRIBED
};

}  // namespace Graywick::AI
