/*
 * Carries an actor's fixed-point position and heading over to its node at each update, and works
 * out from that node where the actor is on the screen.
 */
#include "townsfolk/fsm/ActorViever.h"

#include "engine/world/Camera.h"

namespace Graywick::AI {

using engine::Camera;

DESCRIBE_LAYOUT(ActorViever, Component, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(UnitDataModel, Component, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(BaseUnitUI, Component, FIELDS(), ACTIONS())

void ActorViever::OnUpdate() {
    // Until Init has given an actor with a transform, the node stays put.
    if (!mActorCore || !mActorCore->transform) return;
    node->SetPosition(mActorCore->transform->position.ToVector3());
    node->SetRotation(engine::LookRotation(mActorCore->transform->forward.ToVector3()));
}

engine::Vec2 ActorViever::ScreenPosition() const {
    return Camera::Main() ? Camera::Main()->ToScreen(node->Position()) : engine::Vec2();
}

bool ActorViever::IsInScreen() const {
    return Camera::Main() && engine::Box{{}, Camera::Main()->PixelSize()}.Contains(ScreenPosition());
}

}  // namespace Graywick::AI
