#include "townsfolk/street/StreetSceneController.h"

#include "ai/scene/Layers.h"
#include "engine/canvas/Input.h"
#include "engine/world/Collider.h"
#include "frame/CommonStatics.h"
#include "townsfolk/street/SimpleAvator.h"

namespace ZQ {

using namespace engine;

DESCRIBE_LAYOUT(StreetSceneController, OrvelUI::OrvelUISceneController, FIELDS(camMoveRate), ACTIONS())

static std::optional<RayHit> Pick(const Ray& ray, int layer) { return Raycast(ray, SceneLayer::Mask(layer)); }

void StreetSceneController::OnUpdate() {
    if (The<CommonStatics>().onSceneChanging) return;
    const Touch* touch = The<Input>().Find(0);
    if (!touch || !touch->IsDown()) return Release();
    if (ShouldBlockSceneInput() || !Camera::Main()) return;
    const Ray ray = Camera::Main()->ToRay(touch->position);
    if (touch->phase == TouchPhase::Began)
        Press(ray);
    else if (onDrag)
        Hold(ray);
}

void StreetSceneController::Press(const Ray& ray) {
    if (Pick(ray, SceneLayer::Building)) return;
    onDrag = true;
    const auto walker = Pick(ray, SceneLayer::Character), ground = Pick(ray, SceneLayer::Ground);
    preHitPos = ground ? std::optional(ground->point) : std::nullopt;
    avator = walker ? walker->node : nullptr;
    if (!avator) return;
    if (const auto carried = avator->Get<SimpleAvator>()) carried->startDrag();
    avator->SetPosition(avator->Position() + Vec3{0, 0.5f, 0});
    offset = preHitPos ? avator->Position() - *preHitPos : Vec3();
}

void StreetSceneController::Hold(const Ray& ray) {
    const auto ground = Pick(ray, SceneLayer::Ground);
    if (!ground) return;
    const Vec3 now = ground->point;
    const auto before = std::exchange(preHitPos, now);
    if (!before) return;
    Node& camera = *Camera::Main()->node;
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
