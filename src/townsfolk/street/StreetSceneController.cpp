/*
 * Follows the first touch from press to release and moves either a walker or the camera with it.
 * Press settles what is held, Hold moves it by the ground under the finger, and Release lets it
 * go. They share the last ground point, which may be empty when the finger is off the ground.
 */
#include "townsfolk/street/StreetSceneController.h"

#include "ai/scene/Layers.h"
#include "engine/canvas/Input.h"
#include "engine/world/Camera.h"
#include "frame/CommonStatics.h"
#include "townsfolk/street/SimpleAvator.h"

namespace ZQ {

using namespace engine;

DESCRIBE_LAYOUT(StreetSceneController, OrvelUI::OrvelUISceneController, FIELDS(camMoveRate), ACTIONS())

void StreetSceneController::OnUpdate() {
    if (The<CommonStatics>().onSceneChanging) return;
    const Touch* touch = The<Input>().Find(0);
    // Asked before the blocking test, so a finger lifted over blocked input still lets the walker
    // go.
    if (!touch || !touch->IsDown()) return Release();
    if (ShouldBlockSceneInput()) return;
    if (touch->phase == TouchPhase::Began)
        Press();
    else if (onDrag)
        Hold();
}

void StreetSceneController::Press() {
    // A press on a building starts no drag.
    if (CommonStatics::GetClickedObject(SceneLayer::Building)) return;
    onDrag = true;
    preHitPos = CommonStatics::GetClickedGrobalPosition(SceneLayer::Ground);
    avator = CommonStatics::GetClickedObject(SceneLayer::Character);
    if (!avator) return;
    // Before the node is raised, as this switches off the agent that would hold it down.
    if (const auto carried = avator->Get<SimpleAvator>()) carried->startDrag();
    avator->SetPosition(avator->Position() + Vec3{0, 0.5f, 0});
    // Keeps the walker from jumping under the finger: pressed at x 2 with the walker at 2.3, it
    // stays 0.3 ahead.
    offset = preHitPos ? avator->Position() - *preHitPos : Vec3();
}

void StreetSceneController::Hold() {
    const auto ground = CommonStatics::GetClickedGrobalPosition(SceneLayer::Ground);
    if (!ground) return;
    const Vec3 now = *ground;
    const auto before = std::exchange(preHitPos, now);
    // The first ground after a press off it is just noted, as there is nothing to measure from.
    if (!before) return;
    Node& camera = *Camera::Main()->node;
    // The walker keeps its raised height. The camera goes against the finger: 1 along the ground
    // at rate 0.6 moves it by -0.6.
    if (avator)
        avator->SetPosition({now.x + offset.x, avator->Position().y, now.z + offset.z});
    else
        camera.SetPosition(camera.Position() - (now - *before) * camMoveRate);
}

void StreetSceneController::Release() {
    onDrag = false;
    if (const auto carried = avator ? avator->Get<SimpleAvator>() : nullptr) carried->endDrag();
    avator = nullptr;
}

}  // namespace ZQ
