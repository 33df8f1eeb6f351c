// Small helpers for whoever lays out a scene. Those with `load` do their work once whenever it is set.
#pragma once
#include "engine/scene/Node.h"

namespace ZQ {

// Logs where its children stand.
class CreateCharacterPositions : public Component {
  public:
    bool load = false;
    void OnUpdate() override;
    DESCRIBED
};

// Makes a building of the town out of every box on and below it.
class SetBuildings : public Component {
  public:
    bool load = false;
    void OnUpdate() override;
    DESCRIBED
};

// Its node outlives the scene.
class CrossSceneObj : public Component {
  public:
    void OnStart() override;
    DESCRIBED
};

}  // namespace ZQ
