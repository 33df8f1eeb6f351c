/*
 * Keeps a node across scenes, merges meshes or holds a node in place, each as a component of its
 * own.
 */
#include "ai/tools/SceneHelpers.h"

#include "engine/scene/Scenes.h"
#include "engine/world/MeshBuilder.h"
#include "engine/world/MeshRenderer.h"
#include "frame/log/GDebug.h"

namespace Graywick {

DESCRIBE_LAYOUT(DoNotDestroyGameObject, Component, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(MeshCombine, Component, FIELDS(isLoad), ACTIONS())
DESCRIBE_LAYOUT(FixedPointMoveAgentView, Component, FIELDS(targetPosition), ACTIONS())

void DoNotDestroyGameObject::OnCreate() { engine::The<engine::Scenes>().Keep(*node); }

void MeshCombine::OnUpdate() {
    // The flag is cleared as it is read, so one request combines once.
    if (!std::exchange(isLoad, false)) return;
    engine::MeshBuilder combined;
    for (const auto& part : node->GetAllInChildren<engine::MeshRenderer>()) {
        // The world matrix is baked into the vertices, so parts under different parents fit
        // together. Parts without a mesh are switched off all the same.
        if (part->model.mesh) combined.Add(*part->model.mesh, engine::WorldMatrix(*part->node));
        part->SetEnabled(false);
    }
    GDebug::LogFormat("Count:{0}", combined.mesh.vertices.size());
    // Fetched only after the loop, so that a newly added renderer is not among the parts.
    node->GetOrAdd<engine::MeshRenderer>()->SetMesh(combined.Take());
    node->SetActive(false);
}

}  // namespace Graywick
