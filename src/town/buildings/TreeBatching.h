// A tool for laying out a scene: once `load` is set, every flat tree below it is replaced by a copy of a model.
#pragma once
#include "engine/scene/Node.h"

namespace ZQ::Town {

class TreeBatching final : public Component {
  public:
    bool load = false;
    Ref<Node> tree;  // the template

    void OnUpdate() override;
    DESCRIBED
};

}  // namespace ZQ::Town
