// A tool for models with many small pictures: packs those of the materials that share a shader into one.
#pragma once
#include <map>

#include "engine/world/MeshRenderer.h"

namespace engine {

struct MaterialCombineUtility {
    static constexpr int COMBINE_TEXTURE_MAX_SIZE = 2048;

    // Each in the order in which they were given.
    static std::map<Shader, std::vector<MaterialPtr>> GroupMaterials(const std::vector<MaterialPtr>& materials);
    // For each material one that looks the same from its shader's shared picture, on meshes that stay within their own.
    // A material stands for itself when it has no picture, when that repeats, or when there is no room left.
    static std::map<MaterialPtr, MaterialPtr> Combine(const std::vector<MaterialPtr>& materials);
    // The meshes of the nodes, by the picture of their first material.
    static std::map<PicturePtr, std::vector<MeshPtr>> GetTextureMeshDictionary(const std::vector<Ref<Node>>& objects);
};

}  // namespace engine
