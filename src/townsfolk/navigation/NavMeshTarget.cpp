/*
 * Registers a node as navigation ground or obstacle when it is enabled, and hands over its shape
 * when the manager builds. A box collider goes before the model's mesh; a node with neither adds
 * nothing.
 */
#include "townsfolk/navigation/NavMeshTarget.h"

#include "engine/world/Collider.h"
#include "engine/world/MeshRenderer.h"
#include "townsfolk/navigation/NavMeshManager.h"

namespace ZQ {

using namespace engine;

DESCRIBE_LAYOUT(NavMeshTarget, Component, FIELDS(isWalkable), ACTIONS())

void NavMeshTarget::OnEnable() { NavMeshManager::AddNavMeshTarget(this); }

void NavMeshTarget::AddTo(NavSources& sources) const {
    if (const auto box = node->Get<BoxCollider>()) {
        const auto placed = box->InWorld();
        // The source takes full sizes: extents of 1, 2, 3 go in as 2, 4, 6.
        sources.boxes.push_back({placed.center, placed.extents * 2, placed.rotation, isWalkable});
    } else if (const auto renderer = node->Get<MeshRenderer>(); renderer && renderer->model.mesh) {
        const Mesh& mesh = *renderer->model.mesh;
        // Vertices are in the model's own space and are put into the world here. Each triangle
        // adds three corners, so 12 triangles give 36.
        const Matrix place = WorldMatrix(*node);
        auto& corners = sources.meshes.emplace_back(NavTriangles{.isWalkable = isWalkable}).corners;
        for (const Triangle& t : mesh.triangles)
            for (int corner : {t.a, t.b, t.c}) corners.push_back(place(mesh.vertices[std::size_t(corner)].at));
    }
}

}  // namespace ZQ
