/*
 * Finds models by path, lets a renderer have materials of its own, and measures or tints the
 * renderers on and below a node.
 */
#include "engine/world/MeshRenderer.h"

#include "engine/core/App.h"
#include "engine/world/Recipes.h"

namespace engine {

DESCRIBE(Model, path)
DESCRIBE_LAYOUT(MeshRenderer, Component, FIELDS(model, tint, casts, joined, seamless), ACTIONS())

bool Model::Read(std::string_view path, Model& model) {
    auto found = The<Recipes>().FindModel(path);
    if (found) model = std::move(*found);
    return found.has_value();
}

Material& MeshRenderer::OwnMaterial(std::size_t index) {
    if (model.materials.size() <= index) model.materials.resize(index + 1);
    MaterialPtr& material = model.materials[index];
    // A count of 1 means that this slot alone holds the material. An empty slot counts 0 and gets
    // a new one; a shared one is copied, so the others that hold it see no change.
    if (material.use_count() != 1) material = MakeMaterial(material ? *material : Material{});
    return *material;
}

Bounds MeshRenderer::WorldBounds() const {
    return (model.mesh ? model.mesh->LocalBounds() : Bounds{}).Placed(WorldMatrix(*node));
}

std::optional<Bounds> MeshBounds(const Node& node) {
    std::optional<Bounds> all;
    auto add = [&](const Bounds& more) { all = all ? all->With(more) : more; };
    for (auto& renderer : node.GetAll<MeshRenderer>())
        if (renderer->IsEnabled() && renderer->model.mesh) add(renderer->WorldBounds());
    // A child that is switched off is passed over with everything below it.
    for (auto& child : node.Children())
        if (auto below = child->IsActiveSelf() ? MeshBounds(*child) : std::nullopt) add(*below);
    return all;
}

void SetTints(Node& node, Color tint) {
    for (auto& renderer : node.GetAllInChildren<MeshRenderer>(Inactive::Include)) renderer->tint = tint;
}

}  // namespace engine
