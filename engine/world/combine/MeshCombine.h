// What the ways of merging meshes share: taking a renderer's mesh apart by its materials, and putting meshes together.
#pragma once
#include "engine/world/MeshRenderer.h"

namespace engine {

struct SubMesh {
    MaterialPtr material;  // none: a plain solid
    Mesh mesh;             // its triangles all have material 0, and its corners the renderer's tint
};
std::vector<SubMesh> SubMeshes(const MeshRenderer& renderer);

// The triangles keep their materials. Their parts stay apart from those that were there.
void AppendMesh(Mesh& to, const Mesh& more, const Matrix& place = {});

}  // namespace engine
