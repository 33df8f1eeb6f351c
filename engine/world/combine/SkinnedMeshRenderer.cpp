/*
 * Keeps a mesh for each bone and joins them into one, in the skeleton's units. Each late update
 * works out where all bones stand and compares that with the last pose; only a difference leads to
 * a new mesh.
 */
#include "engine/world/combine/SkinnedMeshRenderer.h"

#include "engine/scene/Node.h"
#include "engine/world/combine/MeshCombine.h"

namespace engine {

DESCRIBE_LAYOUT(SkinnedMeshRenderer, MeshRenderer, FIELDS(), ACTIONS())

// Where the bone stands in the skeleton's units.
static std::optional<Matrix> PlaceOf(const Node* bone, const Node& skeleton) {
    if (!bone) return std::nullopt;
    Matrix place;
    for (; bone != &skeleton; bone = bone->Parent()) {
        if (!bone) {  // it hangs elsewhere
            // `place` has reached world space by now. ToLocal takes points, so an axis is the
            // difference of two of them.
            const Vec3 at = skeleton.ToLocal(place.at);
            const auto axis = [&](Vec3 v) { return skeleton.ToLocal(place.at + v) - at; };
            return Matrix{axis(place.x), axis(place.y), axis(place.z), at};
        }
        // A switched-off node anywhere between bone and skeleton hides the bone.
        if (!bone->IsActiveSelf()) return std::nullopt;
        place = LocalMatrix(*bone) * place;
    }
    return place;
}

void SkinnedMeshRenderer::SetBones(std::vector<Bone> all) {
    bones = std::move(all);
    // Otherwise new bones that stand just like the old ones would not get their mesh.
    pose.clear();
    OnLateUpdate();
}

void SkinnedMeshRenderer::OnLateUpdate() {
    std::vector<std::optional<Matrix>> now;
    for (auto& bone : bones) now.push_back(PlaceOf(bone.node.Get(), *node));
    if (now == pose) return;
    pose = std::move(now);
    auto posed = std::make_shared<Mesh>();
    for (std::size_t i = 0; i < bones.size(); ++i)
        if (pose[i]) AppendMesh(*posed, bones[i].mesh, *pose[i]);
    SetMesh(std::move(posed));
}

}  // namespace engine
