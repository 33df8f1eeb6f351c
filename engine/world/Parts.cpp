#include "engine/world/Parts.h"

#include "engine/scene/ComponentTypes.h"
#include "engine/world/Animator.h"
#include "engine/world/Camera.h"
#include "engine/world/ParticleSystem.h"
#include "engine/world/SpriteRenderer.h"

namespace engine {

void AddWorldParts(ComponentTypes& types) {
    types.Add<Animator, StateBehaviour, Camera, ParticleSystem, SpriteRenderer>();
}

}  // namespace engine
