/*
 * Lets finger 0 drag a unit over the ground. Its beginning finds the unit under it, a long press
 * starts the drag, each further touch event moves the unit, and the end of the touch finishes it.
 * Init needs the EasyInput instance to exist, and its listeners end with scope.
 */
#include "ai/input/GameObjectDragService.h"

#include "ai/camera/CameraController.h"
#include "ai/input/EasyInput.h"
#include "ai/scene/Layers.h"

namespace Graywick {

using CameraControl::CameraController;

static constexpr float dragHeight = 0.02f;

void GameObjectDragService::Init() {
    EasyInput& input = *EasyInput::Instance();
    input.AddListener(scope, TouchType::TouchBegin, 0, [this](auto&) {
        touched = UnitUnderTouch();
        if (touched && onTouchBegin) onTouchBegin(*touched);
    });
    input.AddListener(scope, TouchType::LongPressBegin, 0, [this](auto&) {
        if (const auto unit = Pressed()) OnDragBegin(*unit);
    });
    input.AddListener(scope, TouchType::Touch, 0, [this](auto&) { OnDrag(); });
    input.AddListener(scope, TouchType::TouchEnd, 0, [this](auto&) { CancelDrag(); });
}

bool GameObjectDragService::IsBlockByUI() { return EasyInput::CheckOverGameObject(); }

Ref<Node> GameObjectDragService::UnitUnderTouch() const {
    // A beginning over the interface yields none, which also clears the unit of the touch before.
    if (!isDragable || IsBlockByUI()) return nullptr;
    const auto hit = CameraController::Instance()->RaycastByDefaultTouch(SceneLayer::Mask(unitLayer));
    return hit ? hit->node : nullptr;
}

void GameObjectDragService::OnDragBegin(Node& object) {
    if (!isDragable || IsBlockByUI()) return;
    mDraging = true;
    mDragGameObject = object;
    // Until the ray first meets the ground, the object's own place stands in for it.
    lastGround = object.Position();
    if (isTargetEulerAngle) object.SetRotation(engine::Quat::Euler(targetEulerAngle));
    if (onDragBegin) onDragBegin(object);
}

engine::Vec3 GameObjectDragService::GetDragPosition() {
    if (const auto hit = CameraController::Instance()->RaycastByDefaultTouch(SceneLayer::Mask(groundLayer)))
        lastGround = hit->point;
    // When the ray misses the ground, the last point is given again and the object stays where it
    // was.
    return lastGround;
}

void GameObjectDragService::OnDrag() {
    if (!mDraging || !mDragGameObject || IsBlockByUI()) return;
    const engine::Vec3 ground = GetDragPosition();
    // Only x and z follow the ground; the height stays fixed even where the ground rises.
    mDragGameObject->SetPosition({ground.x, dragHeight, ground.z});
    if (onDrag) onDrag(*mDragGameObject);
}

void GameObjectDragService::CancelDrag() {
    // The flag falls even when the object has died meanwhile. A touch that never became a drag, or
    // a second call, reports nothing.
    if (std::exchange(mDraging, false) && mDragGameObject && onDragEnd) onDragEnd(*mDragGameObject);
}

}  // namespace Graywick
