// The sun, the moon, or a room's light. It shines along its node's z. A camera takes the first one that is active and
// shines on a layer that it sees; without one there is plain daylight.
#pragma once
#include "engine/scene/Component.h"
#include "engine/world/Lighting.h"

namespace engine {

class Light : public Component {
  public:
    Color color;
    float intensity = 1;
    Color ambient{0, 0, 0};            // what the sky adds to it
    Color shade = Lighting{}.shade;    // the share of it all that reaches what is turned away
    float shadow = Lighting{}.shadow;  // how dark things make the ground behind them
    float lamps = 0;                   // 0 to 1: how much windows and lamplight glow
    float ground = 0;                  // the height of the plane that shadows fall on
    int cullingMask = -1;

    Lighting Now() const;
    DESCRIBED
};

}  // namespace engine
