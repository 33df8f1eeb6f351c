/*
 * When `load` is set, the next update clears it, deletes earlier copies by their name, and puts a
 * scaled copy of the template beside each sprite, which it hides.
 */
#include "town/buildings/TreeBatching.h"

#include "engine/scene/Copy.h"
#include "engine/world/MeshRenderer.h"
#include "engine/world/SpriteRenderer.h"

namespace ZQ::Town {

DESCRIBE_LAYOUT(TreeBatching, Component, FIELDS(load, tree), ACTIONS())

void TreeBatching::OnUpdate() {
    if (!std::exchange(load, false) || !tree) return;
    const std::string copyName = "circle_mesh(Clone)";
    for (auto& old : node->GetAllInChildren<engine::MeshRenderer>(engine::Inactive::Include))
        if (old->node->name == copyName) old->node->Destroy();
    // Inactive sprites count too: an earlier run switched them off, and they still mark where the
    // trees stand.
    for (auto& flat : node->GetAllInChildren<engine::SpriteRenderer>(engine::Inactive::Include)) {
        Node& place = *flat->node;
        const auto copy = engine::Instantiate(*tree, *place.Parent());
        copy->name = copyName;
        copy->SetLocalPosition(place.LocalPosition());
        copy->SetLocalRotation(place.LocalRotation());
        copy->SetLocalScale(place.LocalScale() * 0.3f);
        place.SetActive(false);
        copy->SetActive(true);
    }
}

}  // namespace ZQ::Town
