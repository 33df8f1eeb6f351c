/*
 * Moves, zooms and tilts the main camera without the controller. Two of the components listen to a
 * publisher or pinch handler, which they add to their own node if it has none, and change the
 * camera with each event. The third glides by tweens when it is told to.
 */
#include "ai/camera/CameraHelpers.h"

#include "ai/input/DrugEventPublisher.h"
#include "ui/touch/PressWidgets.h"

using engine::Camera;
using engine::Vec3;

DESCRIBE_LAYOUT(CameraMover, Component, FIELDS(), ACTIONS(SetMoveCameraObserver, RemoveMoveCameraObserver))
DESCRIBE_LAYOUT(CameraPinch, Component, FIELDS(pinchMultiply, minZoom, maxZoom), ACTIONS())
DESCRIBE_LAYOUT(CameraEasing, Component, FIELDS(upDistance, overViewAngle, duration),
                ACTIONS(MoveOverView, MoveDefaultView))

void CameraMover::SetMoveCameraObserver() {
    dragAmount = node->GetOrAdd<DrugEventPublisher>()->DrugAmountSubject.Connect(*this, [](engine::Vec2 by) {
        Node& camera = *Camera::Main()->node;
        camera.SetPosition(camera.Position() + camera.Rotation() * Vec3{-by.x, -by.y, 0});
    });
}

void CameraPinch::OnStart() {
    node->GetOrAdd<ZQ::PinchEventHandler>()->OnPinch.Connect(*this, [this, camera = Camera::Main()](float spread) {
        // Spreading the fingers by 100 at the default 0.002 takes 0.2 off the size, so 2 becomes
        // 1.8 and the view comes closer.
        camera->orthographicSize = std::clamp(camera->orthographicSize - pinchMultiply * spread, minZoom, maxZoom);
    });
}

// By shares, so that a glide which begins during another one adds to it.
void CameraEasing::Ease(bool toOverView) {
    // A second call for the same view does nothing; its shares would be added on top of the first.
    if (std::exchange(isOverView, toOverView) == toOverView) return;
    const Ref<Node> camera = Camera::Main()->node;
    engine::Tween::Of(*this, duration, [this, camera, sign = toOverView ? 1.f : -1.f, done = 0.f](float t) mutable {
        // Only the progress since the last frame counts: from t = 0.5 to 0.7 with an upDistance of
        // 10, the camera rises by 2.
        const float share = sign * (t - std::exchange(done, t));
        camera->SetLocalPosition(camera->LocalPosition() + Vec3{0, upDistance * share, 0});
        camera->SetLocalRotation(camera->LocalRotation() * engine::Quat::Euler({overViewAngle * share, 0, 0}));
    }).SetEase(engine::Ease::OutQuint);
}
