// Merges the limbs of a figure into one mesh that still follows them, with one picture for all.
#pragma once
#include "engine/world/combine/SkinnedMeshRenderer.h"

namespace engine {

struct SkinnedMeshCombineUtility {
    // The result takes the place of a merged one that the skeleton has. The sources are switched off, and their meshes
    // stay as they are. All solids share the first material; what cannot, such as a veil, keeps its own.
    static Ref<SkinnedMeshRenderer> Combine(Node& skeleton, const std::vector<Ref<MeshRenderer>>& skinnedMeshRenderers);
    // All on and below the root but that of a node named "head", whose face changes. The result casts no shadow.
    static Ref<SkinnedMeshRenderer> Combine(Node& meshRoot);
};

}  // namespace engine
