// Shows a mesh at its node, to the cameras that see the node's layer. What does not change costs nothing to draw, so
// there is no need to say what stands still. A copy of the node shares the mesh and the materials.
#pragma once
#include <string>

#include "engine/scene/Node.h"
#include "engine/world/Material.h"
#include "engine/world/Mesh.h"

namespace engine {

// A mesh with its materials. A layout names it by the path of a recipe, of which it is the root's own shapes.
struct Model {
    std::string path;
    MeshPtr mesh;
    std::vector<MaterialPtr> materials;  // a triangle whose material is not among them is a plain solid

    static bool Read(std::string_view path, Model& model);
    DESCRIBED
};

class MeshRenderer : public Component {
  public:
    Model model;
    Color tint;             // multiplied with its materials' colours; its opacity makes solids into ghosts
    bool casts = false;     // a flat shadow on the ground
    bool joined = false;    // a limb of the nearest renderer above it: only faint lines are drawn between them
    bool seamless = false;  // not even those between it and the limb before it, where their parts are the same

    void SetMesh(MeshPtr mesh) { model.mesh = std::move(mesh); }
    // The material in that place, made this renderer's alone if it was shared or missing: to be changed freely.
    Material& OwnMaterial(std::size_t index = 0);
    // Without a mesh, the node's place.
    Bounds WorldBounds() const;
    DESCRIBED
};

// Around the meshes on and below a node that are switched on; none when there are none.
std::optional<Bounds> MeshBounds(const Node& node);
// Of all renderers on and below a node, also those that are switched off.
void SetTints(Node& node, Color tint);

}  // namespace engine
