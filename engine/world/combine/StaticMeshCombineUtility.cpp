#include "engine/world/combine/StaticMeshCombineUtility.h"

#include "engine/core/App.h"
#include "engine/scene/Scenes.h"
#include "engine/world/Collider.h"
#include "engine/world/combine/MeshCombine.h"

namespace engine {

DESCRIBE_LAYOUT(StaticMeshCombine, Component, FIELDS(), ACTIONS())

// A child of the parent for each material, in the order in which they are met. Materials have no names, so it is named
// after the first node that has it. Meshes that differ in their layer or their shadow stay apart.
static void Merge(const std::vector<Ref<MeshRenderer>>& renderers, Node& parent) {
    struct Group {
        Ref<MeshRenderer> renderer;
        std::shared_ptr<Mesh> mesh;
    };
    std::map<std::tuple<MaterialPtr, int, bool>, Group> groups;
    const Vec3 origin = parent.ToLocal({});
    const auto axis = [&](Vec3 v) { return parent.ToLocal(v) - origin; };
    const Matrix intoParent{axis({1, 0, 0}), axis({0, 1, 0}), axis({0, 0, 1}), origin};
    for (auto& source : renderers)
        for (const SubMesh& piece : SubMeshes(*source)) {
            Group& group = groups[{piece.material, source->node->layer, source->casts}];
            if (!group.mesh) {
                Node& merged = parent.AddChild(source->node->name + " (Combined)");
                merged.layer = source->node->layer;
                group = {merged.Add<MeshRenderer>(), std::make_shared<Mesh>()};
                group.renderer->casts = source->casts;
                group.renderer->SetMesh(group.mesh);
                if (piece.material) group.renderer->model.materials = {piece.material};
            }
            AppendMesh(*group.mesh, piece.mesh, intoParent * WorldMatrix(*source->node));
        }
}

void StaticMeshCombineUtility::Combine(Node& root, bool destoryMeshCollider) {
    auto renderers = root.GetAllInChildren<MeshRenderer>(Inactive::Include);
    std::erase_if(renderers, [](auto& renderer) { return !renderer->IsEnabled(); });  // merged before, maybe
    Merge(renderers, root);
    for (auto& renderer : renderers) renderer->SetEnabled(false);
    if (destoryMeshCollider)
        for (auto& collider : root.GetAllInChildren<Collider>(Inactive::Include))
            if (collider->node->Get<MeshRenderer>()) collider->Destroy();  // others stand for no mesh
}

void StaticMeshCombineUtility::Combine(const std::vector<Ref<Node>>& combineList) {
    for (auto& object : combineList)
        if (const auto renderer = object ? object->Get<MeshRenderer>() : nullptr) {
            Merge({renderer}, The<Scenes>().Active());
            object->SetActive(false);
        }
}

}  // namespace engine
