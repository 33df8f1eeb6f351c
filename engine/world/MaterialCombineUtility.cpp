/*
 * Packs the pictures of materials into one shared picture per shader, so that their meshes can be
 * shown from the same one. Combine groups the materials, sorts out those that cannot be packed,
 * fills an Atlas and returns a map from each material to its replacement, or to itself.
 * GetTextureMeshDictionary separately lists meshes by their first material's picture.
 */
#include "engine/world/MaterialCombineUtility.h"

namespace engine {

namespace {

// Is filled shelf by shelf, with no space between the pictures.
class Atlas {
  public:
    static constexpr int Size = MaterialCombineUtility::COMBINE_TEXTURE_MAX_SIZE;
    const PicturePtr picture = std::make_shared<Picture>(Size, Size);

    // Where it lies; none when it does not fit.
    std::optional<Vec2> Add(const Picture& more) {
        // Materials that share a picture also share its one copy.
        if (const auto known = places.find(more.id); known != places.end()) return known->second;
        // With 40 columns left, a picture 64 wide goes to the left edge, below everything placed
        // so far.
        const bool isNewShelf = x + more.Width() > Size;
        const int left = isNewShelf ? 0 : x, top = isNewShelf ? bottom : y;
        // Returns before anything is changed, so a smaller picture can still be added later.
        if (more.Width() > Size || top + more.Height() > Size) return std::nullopt;
        for (int row = 0; row < more.Height(); ++row)
            std::copy_n(more.Row(row), more.Width(), picture->Row(top + row) + left);
        x = left + more.Width(), y = top, bottom = std::max(bottom, top + more.Height());
        return places[more.id] = {float(left), float(top)};
    }

  private:
    std::map<int, Vec2> places;
    int x = 0, y = 0, bottom = 0;
};

}  // namespace

std::map<Shader, std::vector<MaterialPtr>> MaterialCombineUtility::GroupMaterials(
    const std::vector<MaterialPtr>& materials) {
    std::map<Shader, std::vector<MaterialPtr>> groups;
    for (const MaterialPtr& material : materials)
        if (material) groups[material->shader].push_back(material);
    return groups;
}

std::map<MaterialPtr, MaterialPtr> MaterialCombineUtility::Combine(const std::vector<MaterialPtr>& materials) {
    std::map<MaterialPtr, MaterialPtr> combined;
    for (auto& [shader, group] : GroupMaterials(materials)) {
        // Every material first stands for itself, so those left out or without room keep an entry.
        for (const MaterialPtr& material : group) combined[material] = material;
        // A repeating picture would run into its neighbours in the atlas.
        std::erase_if(group, [](auto& m) { return !m->picture || !m->picture->IsReady() || m->repeats; });
        if (group.empty()) continue;
        // The tallest come first, so that pictures of like height share a shelf and waste little
        // room.
        std::stable_sort(group.begin(), group.end(),
                         [](auto& a, auto& b) { return a->picture->Height() > b->picture->Height(); });
        Atlas atlas;
        for (const MaterialPtr& material : group) {
            const auto place = atlas.Add(*material->picture);
            if (!place) continue;
            // Scale and offset shrink to the picture's share of the atlas, then move to its place.
            // At a quarter of the width, placed halfway across, an offset of 0.4 becomes 0.4 *
            // 0.25 + 0.5 = 0.6.
            const Vec2 share = material->picture->Size() * (1.0f / Atlas::Size);
            combined[material] = MakeMaterial({shader, material->color, atlas.picture, material->pictureScale * share,
                                               material->pictureOffset * share + *place * (1.0f / Atlas::Size)});
        }
    }
    return combined;
}

std::map<PicturePtr, std::vector<MeshPtr>> MaterialCombineUtility::GetTextureMeshDictionary(
    const std::vector<Ref<Node>>& objects) {
    std::map<PicturePtr, std::vector<MeshPtr>> meshes;
    for (auto& object : objects) {
        const auto renderer = object->Get<MeshRenderer>();
        if (!renderer || !renderer->model.mesh) continue;
        const auto& materials = renderer->model.materials;
        // Meshes without a first material, or whose first has no picture, are gathered under the
        // null key.
        meshes[materials.empty() || !materials[0] ? nullptr : materials[0]->picture].push_back(renderer->model.mesh);
    }
    return meshes;
}

}  // namespace engine
