// Small components that a scene can put on any node.
#pragma once
#include "engine/scene/Node.h"

namespace Graywick {

// Its node outlives all scenes.
class DoNotDestroyGameObject : public Component {
  public:
    void OnCreate() override;
    DESCRIBED
};

// Makes one mesh, in the world's own space, of all on and below its node. It leaves it there, switched off.
class MeshCombine : public Component {
  public:
    bool isLoad = false;  // in the next frame
    void OnUpdate() override;
    DESCRIBED
};

// Keeps its node at a point.
class FixedPointMoveAgentView : public Component {
  public:
    engine::Vec3 targetPosition;
    void OnUpdate() override { node->SetPosition(targetPosition); }
    DESCRIBED
};

}  // namespace Graywick
