/*
 * Places and glides the scene's camera by two sets of views from InGameConfig, one for the room
 * and one for editing, each shifted by how far the room has outgrown its starting size. Sizes are
 * read from the room's floor record at each call, so after the room grows the move area and the
 * glide must both be asked for again. The move area and the glide are separate calls; neither
 * brings the other along.
 */
#include "room/scene/RoomCamera.h"

#include "townsfolk/config/InGameConfig.h"

namespace ZQ::Room {

using engine::Vec3;

static const Config::InGameConfig& Views() { return Config::InGameConfig::Single(); }

// Everything is set directly here, without a glide, so the first picture is already right.
RoomCamera::RoomCamera(const RoomDataManagerBase& data, Ref<Node> moveArea)
    : data(data), moveArea(std::move(moveArea)) {
    camera->MoveSpeed(Views().roomCameraMoveSpeed);
    camera->SetEulerAngle(Views().defaultCameraEulerAngles);
    camera->Camera()->node->SetPosition(InMiddle(Views().defaultCameraPosition));
    SetCameraMoveAreaAsDefault();
    camera->SetOrthoSize(RoomCurrentCameraSize());
    SetPinchLimits();
}

void RoomCamera::SetCameraMoveAreaAsDefault() {
    SetMoveArea(Views().defaultMoveArePoisition, Views().defaultMoveAreEulerAngles, Views().defaultMoveAreScale);
}

void RoomCamera::SetCameraMoveAreaAsEditMode() {
    SetMoveArea(Views().editModeMoveArePosition, Views().editModeMoveAreEulerAngles, Views().editModeMoveAreScale);
}

// Rooms grow away from the corner in which they begin, and their middle goes half as far.
Vec3 RoomCamera::InMiddle(Vec3 position) const {
    // With a starting size of 12, a width of 18 shifts the view by (18 - 12) / 2 = 3 along x and
    // z; y stays.
    return position + Vec3{1, 0, 1} * (float(data.GetRoomFloor()->width - Views().roomStartSize) / 2);
}

void RoomCamera::SetMoveArea(Vec3 position, Vec3 eulerAngles, Vec3 scale) {
    const auto floor = data.GetRoomFloor();
    const auto width = float(floor->width);
    // Set before the check below, so the camera knows the room's bounds even without a moveArea
    // node.
    camera->SetSubject(engine::Bounds::Between({}, {width, float(floor->height), width}));
    if (!moveArea) return;
    // One step for every 3 units of growth: from 12 to 18 that is 2, which moves the area by 2 and
    // adds 2 * 5 = 10 to its scale, in x and z only.
    const Vec3 steps = Vec3{1, 0, 1} * float((floor->width - Views().roomStartSize) / 3);
    moveArea->SetPosition(position + steps);
    moveArea->SetRotation(engine::Quat::Euler(eulerAngles));
    moveArea->SetLocalScale(scale + steps * ROOM_SCALE_INCREASE);
}

void RoomCamera::RotateUpToFurnitureEditMode(Done onComplete) {
    GlideTo(InMiddle(Views().editModeCameraPosition), Views().editModeCameraEulerAngles, std::move(onComplete));
}

void RoomCamera::RotateDownToDefaultMode(Done onComplete) {
    GlideTo(InMiddle(Views().defaultCameraPosition), Views().defaultCameraEulerAngles, std::move(onComplete));
}

void RoomCamera::GlideTo(Vec3 position, Vec3 eulerAngles, Done onComplete) {
    camera->DOOrthoSize(RoomCurrentCameraSize(), furnitureEditModeDuration);
    camera->DOVerticalRotate(position, eulerAngles, furnitureEditModeDuration, std::move(onComplete));
    SetPinchLimits();
}

void RoomCamera::SetPinchLimits() {
    // The record holds thousandths: 3500 becomes 3.5.
    camera->MinPinchSize(float(data.GetRoomFloor()->pinch_min) / 1000);
    camera->MaxPinchSize(float(data.GetRoomFloor()->pinch_max) / 1000);
}

void RoomCamera::EnableCameraControll(bool on) {
    camera->IsControllable(on);
    camera->IsMoveable(on);
}

}  // namespace ZQ::Room
