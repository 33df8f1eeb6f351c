/*
 * Gives the room its own versions of the steps that CharacterController calls. Characters are made
 * through Create and spread at random over an area that follows the current floor. That area has
 * two sizes: DragBegin narrows it for carrying, and DragEnd widens it again for walking.
 */
#include "townsfolk/control/RoomCharacterController.h"

#include "ai/Hooks.h"
#include "ai/scene/Layers.h"
#include "engine/world/Collider.h"
#include "frame/log/GDebug.h"
#include "master/IMasterDataManager.h"
#include "master/RoomRows.h"
#include "townsfolk/Hooks.h"
#include "townsfolk/actions/MoveTarget.h"
#include "townsfolk/animation/JHUnitAnimation.h"
#include "townsfolk/config/RoomConfig.h"
#include "townsfolk/control/RoomMainCharacter.h"
#include "townsfolk/furniture/UsableFurniture.h"
#include "townsfolk/unit/UnitAsset.h"

namespace ZQ::Character {

using namespace engine;
using Config::RoomConfig;

RoomCharacterController::RoomCharacterController() {
    The<TownsfolkHooks>().selectionRegistered.Connect(
        *this, [this](const std::vector<int>& ids) { InitOtherCharacters(ids); });
}

Ref<UnitCore> RoomCharacterController::Create(int id, const Config::TransformEntity& transform) {
    constexpr float Radius = 0.8f;
    const auto unit = Equip(mUnitSpawnService.CreateRoomCharacter(id, transform), Radius);
    if (!unit) return nullptr;
    // The body gets the same radius as the agent that Equip has set up.
    unit->node->Get<CapsuleCollider>()->radius = Radius;
    // Replaces the angle from the transform by one of those in which the character may stop.
    unit->node->SetRotation(Quat::Euler(unit->unitAnimationNew->GetRandomStopEulerAngle()));
    return unit;
}

void RoomCharacterController::InitMainCharacter() {
    const auto& main = RoomConfig::Single().characters.mainCharacter;
    // The node is also put into RoomMainCharacter, where code without this controller finds it. On
    // failure both keep what they had.
    if (const auto unit = Create(main.charaId, main.transform))
        RoomMainCharacter() = mMainCharacter = unit->node;
    else
        GDebug::Error.Log("mMainCharacter Null");
}

void RoomCharacterController::InitOtherCharacter(int id) {
    // The first entry gives angle and scale to all the others, so the configuration needs at least
    // one; at throws if there is none.
    auto transform = RoomConfig::Single().characters.otherCharacters.at(0).transform;
    if (mPinchArea) transform.position = MoveTargetAtRoom::RandomPos(*mPinchArea->node);
    AddOtherCharacter(Create(id, transform));
}

void RoomCharacterController::SetCharactersActive(bool isShow) {
    // The area is fitted first, since the floor may have changed while the characters were hidden.
    if (isShow) ResetInitPinchArea();
    CharacterController::SetCharactersActive(isShow);
}

// ---- the area ----

void RoomCharacterController::ResetInitPinchArea() { FitPinchArea({0.3f, 0, 0.3f}, {}); }

void RoomCharacterController::InitPinchArea() {
    // The shift is half of what is taken off, so the whole loss falls on the low sides. A unit box
    // on a floor of 8 by 6 then covers x from 0.75 to 8 and z from 1 to 6.
    constexpr Vec3 smaller{0.75f, 0, 1};
    FitPinchArea(smaller, smaller * 0.5f);
}

void RoomCharacterController::FitPinchArea(Vec3 smaller, Vec3 shift) {
    const auto floor = Lumeria::IMaster::IMasterDataManager::Get<MRoomFloor>(The<TownsfolkHooks>().roomFloorId());
    // Without an area or a row for the floor, the old size stays.
    if (!mPinchArea || !floor) return;
    const float length = float(floor->length), width = float(floor->width);
    mPinchArea->node->SetLocalScale(Vec3{length, 1, width} - smaller);
    // The floor's corner is at the origin, so its middle is at half its length and width.
    mPinchArea->node->SetPosition(Vec3{length / 2, 0, width / 2} + shift);
}

Ref<UsableFurniture> RoomCharacterController::CheckFocusFurniture(Vec3 point) {
    const auto hit = Raycast({point + Vec3{0, 100, 0}, {0, -1, 0}}, SceneLayer::Mask(SceneLayer::Furniture));
    // The collider that was hit may belong to a child of the piece, hence the search upwards.
    return hit ? hit->node->GetInParents<UsableFurniture>() : nullptr;
}

// ---- touches ----

void RoomCharacterController::InitCharacterPinch() {
    CharacterController::InitCharacterPinch();
    // The base has set the drag up; the offset and the area are the room's own. Init calls this
    // before it makes characters, so their random places fit the floor.
    dragOffset = {5.5f, 0, 3.3f};
    ResetInitPinchArea();
}

void RoomCharacterController::OnTouch(const Graywick::EventData& event) {
    // Outside the fitting view the touch itself turns the main character; OnControllUpdate serves
    // the fitting view.
    if (The<AiHooks>().isFittingModeToggleEnd() && !The<AiHooks>().isFitting()) mNeliaRotate.Rotate(event);
}

static void RaiseShadow(UnitCore& unit, float by) {
    // The change is relative, so the 0.01 added at the start of a drag must be taken off at its
    // end.
    if (const auto shadow = unit.unitAsset->shadow) shadow->SetLocalPosition(shadow->LocalPosition() + Vec3{0, by, 0});
}

void RoomCharacterController::DragBegin(UnitCore& unit) {
    CharacterController::DragBegin(unit);
    InitPinchArea();
    RaiseShadow(unit, 0.01f);
}

void RoomCharacterController::Drag(UnitCore& unit) {
    CharacterController::Drag(unit);
    // A second finger ends the carrying.
    if (The<Input>().Touches().size() > 1) mGameObjectDragService.CancelDrag();
}

void RoomCharacterController::DragEnd(UnitCore& unit) {
    CharacterController::DragEnd(unit);
    The<TownsfolkHooks>().enableCameraControll();
    ResetInitPinchArea();
    RaiseShadow(unit, -0.01f);
}

}  // namespace ZQ::Character
