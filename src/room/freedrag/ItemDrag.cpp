/*
 * Lets a finger drag a node over the ground and drop it on a lattice. Held watches touch 0 and
 * hands it to Follow, where ItemDrag moves the node and SnappingtoTile rounds its place at the
 * end. The menu's buttons switch ItemDrag's observing on and off.
 */
#include "room/freedrag/ItemDrag.h"

#include "ai/scene/Layers.h"
#include "engine/scene/World.h"
#include "engine/world/Camera.h"
#include "engine/world/Collider.h"
#include "frame/CommonStatics.h"
#include "room/freedrag/Grids.h"

using engine::Camera;

DESCRIBE_LAYOUT(FacingMenu, Component, FIELDS(), ACTIONS(SwitchActive))
DESCRIBE_LAYOUT(ItemDrag, Component, FIELDS(), ACTIONS(SetDragItemObserver, DisposeDragItemObserver))
DESCRIBE_LAYOUT(SwitchMovingFurniture, Component, FIELDS(OtherButtons), ACTIONS())
DESCRIBE_LAYOUT(OffMovingFurniture, SwitchMovingFurniture, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(SnappingtoTile, Component, FIELDS(), ACTIONS())

void FacingMenu::OnUpdate() {
    if (const auto camera = Camera::Main()) node->SetRotation(camera->node->LocalRotation());
}

void Held::OnUpdate() {
    const engine::Touch* finger = engine::The<engine::Input>().Find(0);
    if (!finger) return void(isHeld = false);
    // Decided only as the finger goes down, so one that slides onto the collider later does not
    // take hold.
    if (finger->phase == engine::TouchPhase::Began)
        isHeld = node->Get<engine::Collider>()->Raycast(Camera::Main()->ToRay(finger->position)).has_value();
    if (isHeld) Follow(*finger);
}

void ItemDrag::Follow(const engine::Touch& finger) {
    // A tap without movement leaves both the node and its menu as they are.
    if (!isObserving || finger.phase != engine::TouchPhase::Moved) return;
    if (const auto ground = CommonStatics::GetClickedGrobalPosition(SceneLayer::Ground)) node->SetPosition(*ground);
    if (const auto menu = node->GetInChildren<FacingMenu>()) menu->node->SetActive(false);
}

void SwitchMovingFurniture::OnStart() {
    const auto own = node->Get<engine::Button>();
    own->onClick.AddListener(*this, [this, own] {
        own->SetInteractable(false);
        for (const auto& other : OtherButtons) other->SetInteractable(true);
        // The button must sit below an ItemDrag; the subclass decides whether observing starts or
        // ends.
        Tell(*node->GetInParents<ItemDrag>());
        if (const auto menu = node->GetInParents<FacingMenu>()) menu->node->SetActive(false);
    });
}

void SnappingtoTile::OnStart() {
    const auto grids = engine::The<engine::World>().Find<Grids>();
    // With left at -9.5 the offset is 0.5, so x = 3.3 becomes round(3.8) - 0.5 = 3.5. The y here
    // belongs to z.
    offsetCordinate = {std::fmod(-grids->left, 1.f), std::fmod(-grids->top, 1.f)};
}

void SnappingtoTile::Follow(const engine::Touch& finger) {
    const engine::Vec3 at = node->Position();
    // ItemDrag ignores this phase, so it does not matter which of the two components updates
    // first.
    if (finger.phase == engine::TouchPhase::Ended)
        node->SetPosition({offsetRound(at.x, offsetCordinate.x), at.y, offsetRound(at.z, offsetCordinate.y)});
}
