// Makes the window 960 x 540 when its scene starts.
#pragma once
#include "engine/scene/Component.h"

namespace Graywick::PathFinding {

class ScreenSize : public Component {
  public:
    void OnStart() override;
    DESCRIBED
};

}  // namespace Graywick::PathFinding
