/*
 * Registers component classes with the given ComponentTypes and connects recipes to the templates,
 * whose derive function asks Recipes for a document.
 */
#include "engine/world/Parts.h"

#include "engine/scene/ComponentTypes.h"
#include "engine/scene/Templates.h"
#include "engine/world/Animator.h"
#include "engine/world/Camera.h"
#include "engine/world/Collider.h"
#include "engine/world/Light.h"
#include "engine/world/ParticleSystem.h"
#include "engine/world/Recipes.h"
#include "engine/world/SpringBone.h"
#include "engine/world/SpriteRenderer.h"
#include "engine/world/combine/StaticMeshCombineUtility.h"
#include "engine/world/effects/BBBEffect.h"

namespace engine {

void AddWorldParts(ComponentTypes& types) {
    types.Add<Animator, StateBehaviour, Camera, ParticleSystem, SpriteRenderer>();
    types.Add<BoxCollider, CapsuleCollider, Light, MeshRenderer>();
    types.Add<SpringManager, SpringBone, SpringCollider>();
    types.Add<PostEffects::BBBEffect, StaticMeshCombine>();
    // Recipes is looked up at the time of the call, so nothing is cooked here. A path without a
    // recipe gives an empty FileContent.
    The<Templates>().derive = [](const std::string& path) { return The<Recipes>().Document(path); };
}

}  // namespace engine
