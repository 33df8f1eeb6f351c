/*
 * Merges several renderers into one skinned renderer with a bone for each of them. The materials
 * are packed first; then each mesh is split by material, each piece is rewritten for the shared
 * list of materials, and the pieces are put together again in the units of their own node. The
 * sources are switched off, and the skeleton's renderer gets the materials and the bones.
 */
#include "engine/world/combine/SkinnedMeshCombineUtility.h"

#include "engine/scene/Node.h"
#include "engine/world/MaterialCombineUtility.h"
#include "engine/world/combine/MeshCombine.h"

namespace engine {

namespace {

// The materials of the result; the first has the atlas.
class Materials {
  public:
    explicit Materials(const std::vector<Ref<MeshRenderer>>& renderers) {
        std::vector<MaterialPtr> solids;
        // Every solid has to be in here, because Adopt looks them up with `at`, which throws for
        // one that is absent.
        for (auto& renderer : renderers)
            for (auto& material : renderer->model.materials)
                if (material && material->shader == Shader::Solid) solids.push_back(material);
        packed = MaterialCombineUtility::Combine(solids);
    }

    // Rewrites the piece so that it looks the same with these materials.
    void Adopt(SubMesh& piece) {
        // Sharing takes an opaque solid, or no material at all. A picture that packing left where
        // it was, so that the material maps to itself, cannot be shared either.
        const MaterialPtr& own = piece.material;
        const bool shares =
            !own || (own->shader == Shader::Solid && own->color.a >= 1 && (!own->picture || packed.at(own) != own));
        if (!shares) {
            // Index 0 is the shared material, so those that stay on their own start at 1. One that
            // is not found gets the index at which it is then added.
            const auto index = std::find(list.begin(), list.end(), own) - list.begin();
            if (index == std::ssize(list)) list.push_back(own);
            for (Triangle& triangle : piece.mesh.triangles) triangle.material = int(index);
            return;
        }
        const Material look = own ? *packed.at(own) : Material();
        if (look.picture) list.front()->picture = look.picture;
        // One material has one colour and one picture, so what differed moves into the corners.
        // With scale 0.5 and offset 0.5, a coordinate of 0.5 becomes 0.75. The triangles already
        // have material 0.
        for (Vertex& vertex : piece.mesh.vertices) {
            vertex.color = vertex.color * look.color;
            vertex.uv = look.picture ? vertex.uv * look.pictureScale + look.pictureOffset : beyondThePicture;
        }
    }

    std::vector<MaterialPtr> list{MakeMaterial()};

  private:
    static constexpr Vec2 beyondThePicture{-1, -1};
    std::map<MaterialPtr, MaterialPtr> packed;
};

}  // namespace

Ref<SkinnedMeshRenderer> SkinnedMeshCombineUtility::Combine(
    Node& skeleton, const std::vector<Ref<MeshRenderer>>& skinnedMeshRenderers) {
    Materials materials(skinnedMeshRenderers);
    std::vector<SkinnedMeshRenderer::Bone> bones;
    bool casts = false;
    for (auto& renderer : skinnedMeshRenderers) {
        auto& bone = bones.emplace_back();
        bone.node = renderer->node;
        for (SubMesh& piece : SubMeshes(*renderer)) {
            materials.Adopt(piece);
            AppendMesh(bone.mesh, piece.mesh);
        }
        casts |= renderer->casts;
        // Only the renderer goes off. Its node stays active, so the bone still counts in the pose.
        renderer->SetEnabled(false);
    }
    const auto result = skeleton.GetOrAdd<SkinnedMeshRenderer>();
    result->model.materials = std::move(materials.list);
    result->casts = casts;
    result->SetBones(std::move(bones));
    // One that was there before may have been switched off.
    result->SetEnabled(true);
    return result;
}

Ref<SkinnedMeshRenderer> SkinnedMeshCombineUtility::Combine(Node& meshRoot) {
    auto limbs = meshRoot.GetAllInChildren<MeshRenderer>(Inactive::Include);
    // An earlier result must not be merged into itself. Limbs that an earlier call switched off
    // are taken again, so the call can be repeated.
    std::erase_if(
        limbs, [](auto& limb) { return limb->node->name == "head" || dynamic_cast<SkinnedMeshRenderer*>(limb.Get()); });
    const auto result = Combine(meshRoot, limbs);
    result->casts = false;
    return result;
}

}  // namespace engine
