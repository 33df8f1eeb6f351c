// While it is enabled, the meshes on and below its node are seen as a soft glow of their shape. On a camera's node they
// are seen themselves too, inside the glow.
#pragma once
#include "engine/world/MeshRenderer.h"

class GrowOutline : public Component {
  public:
    engine::Color color{1, 0.86f, 0.35f, 0.6f};
    float width = 0.04f;  // how far it reaches beyond a mesh, in that one's units

    void OnEnable() override;
    void OnDisable() override;
    DESCRIBED

  private:
    std::vector<Ref<engine::MeshRenderer>> hidden;
    std::vector<Ref<Node>> glows;
};
