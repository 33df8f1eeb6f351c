// Components that take nodes away after a while of game time.
#pragma once
#include "engine/scene/Node.h"

// Its own node, counted from its first frame.
class AutoRemove : public Component {
  public:
    float Delay = 0;
    void OnStart() override;
    DESCRIBED
};

// Its own node and others, counted from when `destroyStart` is set.
class DestroyGameobjectInTime : public Component {
  public:
    bool destroyStart = false;
    float time = 0;
    bool thisObject = true;
    std::vector<Ref<Node>> otherGameObjects;

    void OnFixedUpdate() override;
    DESCRIBED
};
