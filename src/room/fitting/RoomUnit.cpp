/*
 * Poses a character by tweening its node's rotation, and holds a sign over its head by projecting
 * a world point through the main camera onto the sign's canvas.
 */
#include "room/fitting/RoomUnit.h"

#include "engine/world/Camera.h"
#include "engine/world/Collider.h"
#include "townsfolk/animation/JHUnitAnimation.h"
#include "townsfolk/unit/UnitCore.h"

using engine::Quat;
using engine::Vec3;
using ZQ::UnitCore;

DESCRIBE_LAYOUT(RoomUnit, Component, FIELDS(uiRoomUnit), ACTIONS())
DESCRIBE_LAYOUT(RoomUnitUI, Component, FIELDS(widget), ACTIONS())

void RoomUnit::ChangeToEditMode(Vec3 targetForward, float duration) {
    UnitCore& unit = *node->Get<UnitCore>();
    unit.isEditor = true;
    unit.unitAnimationNew->ForcePlayStandIdle();
    TurnTo(Quat::Euler(targetForward), duration);
}

void RoomUnit::TurnTo(Quat to, float duration) {
    // Otherwise two tweens would write the rotation in the same frames. The new one starts from
    // wherever the old one had got to.
    turn.Kill();
    turn = engine::Tween::Of(
        *this, duration, [this, from = node->Rotation(), to](float t) { node->SetRotation(Quat::Slerp(from, to, t)); });
}

Vec3 RoomUnit::MoveTargetPos() const { return node->Get<UnitCore>()->MoveTargetPos(); }

void RoomUnit::ShowUI(bool isShow) {
    if (uiRoomUnit) uiRoomUnit->node->SetActive(isShow);
}

void RoomUnitUI::OnLateUpdate() {
    const auto camera = engine::Camera::Main();
    // The lines below use the camera and the character unchecked, and rely on the return that
    // follows when either is missing.
    widget->SetActive(camera && mRoomUnit && mRoomUnit->node->IsActive());
    if (!widget->IsActiveSelf()) return;
    const auto capsule = mRoomUnit->node->Get<engine::CapsuleCollider>();
    // A capsule of height 1.6 puts the sign 1.8 above the node's position; without a capsule it is
    // 0.2.
    const Vec3 above = mRoomUnit->node->Position() + Vec3{0, 0.2f + (capsule ? capsule->height : 0), 0};
    widget->GetRect()->SetLocalPosition(engine::Canvas::ToLocal(*node, camera->ToScreen(above)));
}
