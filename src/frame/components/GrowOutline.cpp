/*
 * Builds a swollen copy of each visible mesh as a child named "Glow", and switches the original
 * off unless the node has a camera. Disabling undoes both, from the two lists kept meanwhile.
 */
#include "frame/components/GrowOutline.h"

#include "engine/world/Camera.h"

using namespace engine;

DESCRIBE_LAYOUT(GrowOutline, Component, FIELDS(color, width), ACTIONS())

static MeshPtr Swollen(const Mesh& mesh, float width) {
    auto swollen = std::make_shared<Mesh>(mesh);
    for (Vertex& v : swollen->vertices) v = {v.at + v.normal * width, v.normal, {}, 1};
    // The glow has a single material, at index 0, whatever number the mesh used.
    for (Triangle& triangle : swollen->triangles) triangle.material = 0;
    return swollen;
}

void GrowOutline::OnEnable() {
    const auto blur = MakeMaterial({Shader::Veil, color});
    const bool hides = !node->Get<Camera>();
    for (auto& renderer : node->GetAllInChildren<MeshRenderer>(Inactive::Include)) {
        // One that is already off must not get into `hidden`, or OnDisable would switch it on.
        if (!renderer->model.mesh || !renderer->IsEnabled() || renderer->IsDying()) continue;
        Node& glow = renderer->node->AddChild("Glow");
        glow.layer = renderer->node->layer;
        glow.Add<MeshRenderer>()->model = {{}, Swollen(*renderer->model.mesh, width), {blur}};
        glows.push_back(glow);
        if (!hides) continue;
        renderer->SetEnabled(false);
        hidden.push_back(renderer);
    }
}

void GrowOutline::OnDisable() {
    for (auto& renderer : std::exchange(hidden, {}))
        if (renderer) renderer->SetEnabled(true);
    for (auto& glow : std::exchange(glows, {}))
        if (glow) glow->Destroy();
}
