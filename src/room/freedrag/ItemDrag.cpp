#include "room/freedrag/ItemDrag.h"

#include "ai/scene/Layers.h"
#include "engine/scene/World.h"
#include "engine/world/Camera.h"
#include "engine/world/Collider.h"
#include "room/freedrag/Grids.h"
#include "ui/touch/PressWidgets.h"

using engine::Camera;

DESCRIBE_LAYOUT(FacingMenu, Component, FIELDS(), ACTIONS(SwitchActive))
DESCRIBE_LAYOUT(ItemDrag, Component, FIELDS(), ACTIONS(SetDragItemObserver, DisposeDragItemObserver))
DESCRIBE_LAYOUT(SwitchMovingFurniture, Component, FIELDS(OtherButtons), ACTIONS())
DESCRIBE_LAYOUT(OffMovingFurniture, SwitchMovingFurniture, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(SnappingtoTile, Component, FIELDS(), ACTIONS())

void FacingMenu::OnUpdate() {
    if (const auto camera = Camera::Main()) node->SetLocalRotation(camera->node->LocalRotation());
}

void ItemDrag::OnUpdate() {
    const engine::Touch* touch = engine::The<engine::Input>().Find(0);
    if (!isObserving || !touch) return;
    const engine::Ray ray = Camera::Main()->ToRay(touch->position);
    if (touch->phase == engine::TouchPhase::Began) isHeld = node->Get<engine::Collider>()->Raycast(ray).has_value();
    if (!isHeld || touch->phase != engine::TouchPhase::Moved) return;
    if (const auto ground = engine::Raycast(ray, SceneLayer::Mask(SceneLayer::Ground)))
        node->SetPosition(ground->point);
    if (const auto menu = node->GetInChildren<FacingMenu>()) menu->node->SetActive(false);
}

void SwitchMovingFurniture::OnStart() {
    const auto own = node->Get<engine::Button>();
    own->onClick.AddListener(*this, [this, own] {
        own->SetInteractable(false);
        for (const auto& other : OtherButtons) other->SetInteractable(true);
        Tell(*node->GetInParents<ItemDrag>());
        if (const auto menu = node->GetInParents<FacingMenu>()) menu->node->SetActive(false);
    });
}

void SnappingtoTile::OnStart() {
    const auto grids = engine::The<engine::World>().Find<Grids>();
    const engine::Vec2 offset{std::fmod(-grids->left, 1.f), std::fmod(-grids->top, 1.f)};
    node->GetOrAdd<ZQ::TouchEventPublisher>()->touchEndSubject.Connect(*this, [offset](const engine::PointerEvent& e) {
        const engine::Vec3 at = e.pressed->Position();
        e.pressed->SetPosition({offsetRound(at.x, offset.x), at.y, offsetRound(at.z, offset.y)});
    });
}
