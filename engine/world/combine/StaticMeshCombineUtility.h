// Merges meshes that stand still into one for each material. The sources stay, unseen.
#pragma once
#include "engine/scene/Component.h"

namespace engine {

struct StaticMeshCombineUtility {
    // All on and below the root, also of nodes that are switched off, into new children of it.
    static void Combine(Node& root, bool destoryMeshCollider);
    // The own mesh of each node, into new nodes at the top of the scene. The sources' nodes are switched off.
    static void Combine(const std::vector<Ref<Node>>& combineList);
};

// Merges what is on and below its node, on its first frame. The colliders stay.
class StaticMeshCombine : public Component {
  public:
    void OnStart() override { StaticMeshCombineUtility::Combine(*node, false); }
    DESCRIBED
};

}  // namespace engine
