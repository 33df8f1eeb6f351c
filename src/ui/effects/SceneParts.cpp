// Components that no code asks for: a scene's author places them.
#include "ui/effects/SceneParts.h"

#include "content/gameassets/MouseClickEffect.h"
#include "engine/scene/ComponentTypes.h"
#include "frame/components/DelayTime.h"
#include "frame/components/GrowOutline.h"
#include "frame/components/LogoSplash.h"
#include "frame/components/Removers.h"
#include "ui/effects/ScaleTweenAnimation.h"

// Enters the listed types in the shared ComponentTypes without creating any of them. A further
// component that only scenes place has to be added to this list.
void RegisterSceneParts() {
    engine::The<engine::ComponentTypes>()
        .Add<AutoRemove, DelayTime, DestroyGameobjectInTime, GrowOutline, ScaleTweenAnimation,
             GameEngine::UI::LogoSplash, GameEngine::UI::MouseClickEffect>();
}
