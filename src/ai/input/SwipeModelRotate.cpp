/*
 * Applies each frame's movement of the first listed touch directly to the node's rotation, with no
 * easing.
 */
#include "ai/input/SwipeModelRotate.h"

#include "engine/canvas/Input.h"

DESCRIBE_LAYOUT(SwipeModelRotate, Component, FIELDS(), ACTIONS())

void SwipeModelRotate::OnUpdate() {
    const auto& touches = engine::The<engine::Input>().Touches();
    if (touches.empty() || !touches.front().IsDown()) return;
    // 50 pixels give -10 degrees.
    swipeRotPower = touches.front().delta.x * -0.2f;
    node->SetRotation(engine::Quat::Euler({0, swipeRotPower, 0}) * node->Rotation());
}
