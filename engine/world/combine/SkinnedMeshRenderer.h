// One mesh whose corners follow several nodes: a whole figure in place of a mesh for each limb.
#pragma once
#include "engine/world/MeshRenderer.h"

namespace engine {

class SkinnedMeshRenderer : public MeshRenderer {
  public:
    struct Bone {
        Ref<Node> node;
        Mesh mesh;  // what follows it, in its own units
    };
    void SetBones(std::vector<Bone> all);
    const std::vector<Bone>& Bones() const { return bones; }

    // The mesh is made anew only when a bone has moved against the others.
    void OnLateUpdate() override;
    DESCRIBED

  private:
    std::vector<Bone> bones;
    std::vector<std::optional<Matrix>> pose;  // none for a bone that is gone or switched off
};

}  // namespace engine
