// Marks its node as ground to walk on or as something in the way: by its box collider, or else by its model.
#pragma once
#include "engine/scene/Node.h"

namespace engine {
struct NavSources;
}

namespace ZQ {

class NavMeshTarget : public Component {
  public:
    bool isWalkable = false;

    void AddTo(engine::NavSources& sources) const;
    void OnEnable() override;
    DESCRIBED
};

}  // namespace ZQ
