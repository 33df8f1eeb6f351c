/*
 * Keeps a darkened, swollen copy of a mesh on a child node, made anew only when the width or the
 * mesh's stamp differs.
 */
#include "engine/world/OutlineShell.h"

namespace engine {

OutlineShell::OutlineShell(MeshRenderer& around) : inner(&around) {
    Node& node = around.node->AddChild("Outline");
    node.layer = around.node->layer;
    shell = node.Add<MeshRenderer>();
}

void OutlineShell::SetWidth(float width) {
    constexpr float Darkness = -0.7f;
    if (!inner || !shell || !inner->model.mesh) return;
    const Mesh& from = *inner->model.mesh;
    if (width == madeWidth && from.Stamp() == madeFrom) return;
    madeWidth = width;
    madeFrom = from.Stamp();

    auto mesh = std::make_shared<Mesh>();
    for (const Vertex& v : from.vertices)
        mesh->vertices.push_back({.at = v.at + v.normal * width, .color = Tone(v.color, Darkness), .glow = 1});
    // Swapping two corners turns the front inwards: the near side of the shell is not drawn, so it
    // cannot cover the mesh.
    for (const Triangle& t : from.triangles) mesh->triangles.push_back({t.a, t.c, t.b});
    shell->SetMesh(std::move(mesh));
}

}  // namespace engine
