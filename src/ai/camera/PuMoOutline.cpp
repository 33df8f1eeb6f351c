/*
 * Gathers a shell for each mesh renderer below the node shortly after the start, then sets the
 * width of them all from the camera's size in each update.
 */
#include "ai/camera/PuMoOutline.h"

#include "ai/camera/CameraController.h"

namespace ZQ {

DESCRIBE_LAYOUT(PuMoOutline, Component, FIELDS(mScale), ACTIONS())

Ref<engine::Camera> PuMoOutline::GetPuMoCamera() {
    const auto controller = Graywick::CameraControl::CameraController::Instance();
    return controller ? controller->Camera() : engine::Camera::Main();
}

void PuMoOutline::OnStart() { Go(Collect()); }

Task<> PuMoOutline::Collect() {
    co_await engine::Seconds{0.2};  // the model may still be put together
    for (auto& renderer : node->GetAllInChildren<engine::MeshRenderer>(engine::Inactive::Include))
        shells.emplace_back(*renderer);
}

void PuMoOutline::OnUpdate() {
    // No camera is sought before Collect has found a renderer. A size of 5 and a scale of 3 give
    // 0.015.
    if (const auto camera = shells.empty() ? nullptr : GetPuMoCamera())
        for (auto& shell : shells) shell.SetWidth(camera->orthographicSize * mScale / 1000);
}

}  // namespace ZQ
