/*
 * Adds a child camera that sees the fitting layer alone and ranks one above the main camera, then
 * copies the main camera's pose, scale and orthographic settings to it in each late update.
 */
#include "ai/camera/FittingRoomCamera.h"

#include "ai/scene/Layers.h"

DESCRIBE_LAYOUT(FittingRoomCamera, Component, FIELDS(), ACTIONS())

void FittingRoomCamera::OnStart() {
    mainCamera = engine::Camera::Main();
    Node& eye = node->AddChild("FittingRoomCamera");
    engine::SetLayers(*node, SceneLayer::Fitting);
    // Off while the camera is added and set, so that it does not become active half-made.
    eye.SetActive(false);
    fittingRoomCamera = eye.Add<engine::Camera>();
    fittingRoomCamera->cullingMask = SceneLayer::Mask(SceneLayer::Fitting);
    fittingRoomCamera->order = mainCamera->order + 1;
    eye.SetActive(true);
}

void FittingRoomCamera::OnLateUpdate() {
    if (!mainCamera || !fittingRoomCamera) return;
    Node& eye = *fittingRoomCamera->node;
    eye.SetPosition(mainCamera->node->Position());
    eye.SetRotation(mainCamera->node->Rotation());
    eye.SetLocalScale(mainCamera->node->LocalScale());
    fittingRoomCamera->orthographic = mainCamera->orthographic;
    fittingRoomCamera->orthographicSize = mainCamera->orthographicSize;
}
