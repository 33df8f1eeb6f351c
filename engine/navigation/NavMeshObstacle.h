// Keeps agents out of a circle round its node, wherever that is. The mesh stays as it is: they slide past.
#pragma once
#include "engine/scene/Component.h"

namespace engine {

class NavMeshObstacle : public Component {
  public:
    float radius = 0.5f;  // in units of the world

    void OnEnable() override;
    void OnDisable() override;
    DESCRIBED
};

}  // namespace engine
